#pragma once
#include "client/arena/cardsystem/drop_zone.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

// A lane, for the cards of squads.
class LaneDropZone : public DropZone, public IPointerClick {
public:
    CLASS(LaneDropZone, DropZone)
    FIELDS((BattleInfo::Lane) lane)

    void OnPointerEnter(PointerEvent*) override { animator->SetFlag("ShowLanes", true); }
    void OnPointerExit(PointerEvent*) override { animator->SetFlag("ShowLanes", false); }
    void OnDrop(PointerEvent* event) override { PlayCard(CardOf(*event)); }
    void OnPointerClick(PointerEvent* event) override { PlayCard(CardOf(*event)); }

private:
    void PlayCard(Arena::CardVisualizer* card);
};

}
