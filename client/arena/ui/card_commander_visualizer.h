#pragma once
#include "client/arena/ui/card_visualizer.h"

namespace Kestrova::Client {

// The commander's card. It stays in its place and costs nothing, but rests after each use until the server calls it.
// While it is dragged only a picture of it moves.
class CardCommanderVisualizer : public Arena::CardVisualizer {
public:
    CLASS(CardCommanderVisualizer, Arena::CardVisualizer)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class GlobalController*) _globalController,
        (class ImprovementGeneralListController*) _improvementGeneralListController,
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem)
    FIELDS(
        (Link<Image>) uiCardImage,  // what moves
        (Link<Image>) uiCardIco)    // what the commander does when called

    void Init(Ref<CardData> info, int timeToRefill, int currentTick) override;
    void CommanderSetNotActive() override;
    void RestoreFill(int ticks);
    void RestoreFill();  // from the beginning
    float GetCurrentCooldown() const;  // seconds that are left

    void OnEnabled() override;

private:
    void OnCommanderRefill();
    void SetGrey(bool isGrey);
    void Rest(float from, float seconds);
    float Cooldown() const;  // seconds

    float _currentTicksCardCommander = 0;  // how long the present rest lasts in all
};

}
