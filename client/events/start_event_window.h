#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/card_profile.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class EventCardVisualiser;

// Shows who holds a pass of the Alps, before the player attacks it.
class StartEventWindow : public WindowBehaviour {
public:
    CLASS(StartEventWindow, WindowBehaviour)
    NEEDS((class CardDataListController*) _cardDataListController, (Reference<class MenuBattles>) _menuBattles)
    FIELDS(
        (List<Link<EventCardVisualiser>>) cards,  // the first place is the commander's
        (Link<Text>) eventStageName,
        (Link<Text>) eventStageInfo)
    CALLS(PlayEvent)

    using WindowBehaviour::Show;
    void Show(const Map<String, Ref<CardProfile>>& botsDeck, int currentStage);
    void PlayEvent();

private:
    int stage = 0;
};

}
