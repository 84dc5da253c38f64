#include "client/events/event_rates_menu_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/ui/menu_timers.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

constexpr float START_SIZE_Y = 114, END_SIZE_Y = 462;

void EventRatesMenuLeaguePnl::SetRatesInfo(const List<int>& eventRatesPriceList) {
    if (eventRatesPriceList.IsNull()) return;
    for (int i = 0; i < std::min(priceList.Count(), eventRatesPriceList.Count()); ++i) {
        priceList[i]->text = std::to_string(eventRatesPriceList[i]);
        priceList[i]->object->Parent()->Get<Text>()->text = Format("{0} {1}", Strings::Get("str_event_rates_league"), i + 1);
    }
}

void EventRatesMenuLeaguePnl::Click() {
    _isOpened = !_isOpened;
    Resize(object, {object->rectangle->Size().x, _isOpened ? END_SIZE_Y : START_SIZE_Y}, 0.5f);
    Fade(Get<Image>(), _isOpened ? 1 : 0.6f, 0.5f);
    Fade(rows.Get(), _isOpened ? 1 : 0, _isOpened ? 0.5f : 0.2f);
    Turn(showBtnArrow, {0, 0, _isOpened ? 180.f : 0.f}, 0.3f);
}

void EventRatesMenuController::Init(const PlayerEventProfileFixed& event, TimeSpan left, int64_t end) {
    BuildUp();
    SetMedal(event.medals);
    SetStage(event.currentStage);
    _globalController->SetEventRatesMedalData(0, 0, 0, 0);  // the last battle's result can be seen now
    startPlayPriceText->text = std::to_string(event.tryEventCost);
    leaguePnl->SetRatesInfo(_profileController->playerData->eventPriceList);
    eventTimer->StartTimer(left, end);
}

void EventRatesMenuController::SetMedal(int medals) { medalsCountText->text = Format("{0}/{1}", medals, MAX_MEDALS_COUNT); }

void EventRatesMenuController::SetStage(int stage) {
    leagueText->text = Format("{0} {1}", Strings::Get("str_event_rates_league"), stage + 1);
    chestLevelText->text = Format("{0}/7 {1}", stage, Strings::Get("str_event_rates_level_achieved"));
}

}
