#include "client/arena/cardsystem/lane_drop_zone.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/ui/card_visualizer.h"

namespace Kestrova::Client {

void LaneDropZone::PlayCard(Arena::CardVisualizer* card) {
    if (!card || !card->canBePlayed || !card->IsPaid() || !_playerController->isBattle) return;
    card->Pay();
    _playerController->ActivateCardAtLane(card->cardInfo->key, lane);
    card->PlayCard();
    if (_arenaTutorialController) _arenaTutorialController->OnCardAtLane();
}

}
