#include "client/arena/ui/new_card_view.h"
#include <cmath>
#include "base/text/format.h"
#include "client/arena/controllers/player_controller.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

void NewCardView::Init(Ref<CardData> cardInfo, int ticks) {
    _cardInfo = cardInfo;
    cardBack->picture = _referencesContainers->cardContainer->GetCardBack(cardInfo->key);
    Start(CountDown(PlayerController::tickLength * ticks));
}

Routine NewCardView::CountDown(float time) {
    for (float wait = time - std::floor(time); time > 0; wait = 1) {
        timeLeftText->text = Format("{0:0.#}", time);
        co_await Seconds(wait);
        time -= wait;
    }
    timeLeftText->text = "0";
}

}
