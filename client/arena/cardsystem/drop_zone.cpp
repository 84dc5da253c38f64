#include "client/arena/cardsystem/drop_zone.h"
#include "client/arena/controllers/game_timer.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

Arena::CardVisualizer* DropZone::CardOf(const PointerEvent& event) const {
    auto* dragged = event.dragged ? event.dragged->Get<Arena::CardVisualizer>() : nullptr;
    return dragged ? dragged : _bottomPanelView->selectedCard.Get();
}

bool DropZone::IsLessonOver(const char* lesson) const { return _triggerSystem->IsTriggerDisposed(lesson); }

void DropZone::ResumeBattle(bool hidesTutorialAtOnce) {
    _lockPanel->Lock(false);
    _tutorialPanel->Hide(hidesTutorialAtOnce);
    _gameTimer->StartTimer();
    Tween::ResumeAll();
}

}
