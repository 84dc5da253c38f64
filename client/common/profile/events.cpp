// The game events and the battle-points road.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "common/clamped.h"
#include "common/data/battle_points.h"
#include "common/required.h"

namespace Kestrova::Client {

void ProfileController::HearOfEvents() {
    using Me = ProfileController;
    _profile->OnSetEventRatesPrice.Add(this, &Me::SetEventRatesPrice);
    _profile->OnSetGameEventData.Add(this, &Me::UpdateGameEventData);
    _profile->OnSetNewEvent.Add(this, &Me::SetNewEvent);
    _profile->OnUpdateBattlePointsRewardProfile.Add(this, &Me::UpdateBattlePointsRewardProfile);
    _profile->OnGameResultEventDeathTime.Add(this, &Me::PlayerGetEventDeathTimeReward);
    _profile->OnGameResultEventAlps.Add(this, &Me::GameResultEventAlps);
    _profile->OnGameResultEventRates.Add(this, &Me::GameResultEventRates);
    _profile->OnUpdateDtBestTimes.Add(this, &Me::UpdateDtBestTimes);
}

void ProfileController::SetNewEvent(Ref<SetNewEventArgs> args) {
    profileData->playerEventProfile = args->playerEventProfile;
    profileData->eventRewardList = args->rewardList.Copy();
    OnSetNewEvent(args);
}

void ProfileController::UpdateGameEventData(Ref<SetGameEventDataArgs> args) {
    profileData->gameEvent = args->gameEvent;
}

void ProfileController::SetEventRatesPrice(List<int> prices) { playerData->eventPriceList = prices; }

// A result may come when the event it belongs to has been replaced.
bool ProfileController::IsCurrentEvent(Ref<PlayerEventInfoProfile> event) {
    auto current = profileData->playerEventProfile ? profileData->playerEventProfile->eventInfo : nullptr;
    return event && current && current->eventId == event->eventId && current->timeUpdateEvent == event->timeUpdateEvent;
}

void ProfileController::PlayerGetEventDeathTimeReward(Ref<GameResultEventDeathTimeArgs> args) {
    if (!IsCurrentEvent(args->eventInfo)) return;
    auto& event = *profileData->playerEventProfile;
    auto stages = event.eventRewardStateList;
    for (int stage : args->stagesUnlockList) Require(stages[stage]);
    for (int stage : args->stagesUnlockList) stages[stage]->state = EventRewardState::Unlocked;
    event.bestTime = args->bestTime;
}

void ProfileController::GameResultEventAlps(Ref<GameResultEventAlpsArgs> args) {
    if (!IsCurrentEvent(args->eventInfo)) return;
    auto& event = *profileData->playerEventProfile;
    if (args->result == GameResults::Win) {
        auto& state = event.eventRewardStateList[args->stage - 1]->state;
        if (state != EventRewardState::Taken) state = EventRewardState::Unlocked;
    } else {
        event.eventRewardStateList[args->stage]->state = EventRewardState::Failed;
        if (args->stage > 0) AddOfferToShow("offer_alps");
    }
    event.currentStage = args->stage;
    event.tryEventCost = args->tryEventCost;
}

void ProfileController::GameResultEventRates(Ref<GameResultEventRatesArgs> args) {
    bool isCurrent = IsCurrentEvent(args->eventInfo);
    int& streak = playerData->ratesStrick;
    if (args->result == GameResults::Win) {
        streak = streak < 0 ? 1 : streak + 1;
        if (args->medals == 0 && args->stage == 1) AddOfferToShow("offer_bet_liga");
    } else {
        streak = streak >= 1 ? -1 : streak - 1;
        if (streak == -2) AddOfferToShow("offer_bet_lose");
    }

    SetDogTags(args->dogTagsAll, "Event");
    Log::Debug("[GameResultEventRates] DOGTAGS RATES REWARD: {0}; profileData.dogTags = {1}",
               args->dogTagsReward, profileData->dogTags);
    if (args->dogTagsReward > 0)
        _analyticsController->SendReceiptCurrency("hard", "event_reward_Rates", args->dogTagsReward,
                                                  profileData->dogTags);

    if (!isCurrent) return;
    auto& event = *profileData->playerEventProfile;
    _globalController->SetEventRatesMedalData(event.medals, Clamped(int64_t(args->medals) - event.medals),
                                              event.currentStage, Clamped(int64_t(args->stage) - event.currentStage));
    event.tryEventCost = args->tryCost;
    event.currentStage = args->stage;
    event.medals = args->medals;
}

void ProfileController::UpdateDtBestTimes(Ref<UpdateDtBestTimesArgs> args) {
    profileData->dtBestTimes = args->dtBestTimes.Copy();
}

void ProfileController::UpdateBattlePointsRewardProfile(Ref<BattlePointsRewardProfile> profile, int) {
    auto& stored = profileData->battlePointsRewardProfile->battlePointsRewardStateMap;
    for (auto& [id, element] : profile->battlePointsRewardStateMap) {
        auto* old = stored.Find(id);  // a reward that is new to this profile counts as not taken
        if (!element->state || (old && (*old)->state)) continue;
        AddIdBattlePointsRewardNeedShow(id);
        _analyticsController->SendBattlePointBar(id);
    }
    profileData->battlePointsRewardProfile = profile;
}

}
