#include "client/mainmenu/menu_notices.h"
#include "base/log/log.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/notices/all_changed_window.h"
#include "client/mainmenu/notices/news_banner_window.h"
#include "client/mainmenu/notices/rate_us_window.h"
#include "client/mainmenu/progress/season_reward_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/weekly_packs.h"
#include "common/data/arenas_challenge.h"
#include "common/data/event.h"
#include "common/data/friendly_battle.h"
#include "common/data/offer.h"
#include "common/data/rented_card.h"
#include "common/data/update_reward.h"
#include "common/lists/shop_list.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MenuNotices::OnEnabled() {
    Hear(_profile->OnShowArenasChallengeTimeEnd, [this](auto args) { CheckArenasChallenge(args->isReward); });
}

// After a victory, and ever more seldom.
void MenuNotices::CheckRateUs() {
    Log::Debug("[CheckRateUs]");
    auto& player = *_profileController->playerData;
    if (player.rateUsDone || player.rateUsMatchCounter != 0 || !player.lastMatchIsWin) return;
    int shift = player.rateUsShiftCount, next = shift == 10 ? 20 : shift == 20 ? -1 : 10;
    _rateUsWindow->Show([this] { _profileController->SetRateUsDone(true); },
                        [=, this] {
                            if (shift == -1) _profileController->SetRateUsDone(true);
                            else _profileController->SetRateUsData(shift, next, false);
                        });
}

void MenuNotices::CheckAllChangeUpdate() {
    auto& reward = _profileController->profileData->rewardForUpdateProfile;
    if (_triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end) == true && reward && !reward->rewardReceived &&
        !reward->idUpdate.IsNullOrEmpty())
        _allChangedWindow->Show();
}

void MenuNotices::CheckArenasChallenge() {
    auto& challenge = *_profileController->profileData->arenasChallengeProfile;
    if (challenge.isEndArenasChallenge) CheckArenasChallenge(challenge.IsReward());
}
void MenuNotices::CheckArenasChallenge(bool isReward) { _seasonRewardWindow->Show(isReward); }

void MenuNotices::CheckClanWarStatus() {
    if (_menuUnlocks->IsOpen("unlock_clan_war"))
        _clientRpcController->Send("clanUser", "getClanWarStartupCheck");
}

// Whoever has played his rented card is asked whether he wants to keep it.
void MenuNotices::CheckRentedCard() {
    auto& rented = _profileController->profileData->rentedCard;
    if (!rented || !rented->cardElement || rented->cardElement->cardType == CardInfo::CardType::None) return;
    if (rented->isInDeck || !rented->playedThisCard || rented->offerToBuy) return;
    _profileController->SetRentedCardOfferToBuy(true);
    _clientRpcController->Send("profile", "setRentedCardOfferToBuy");
}

void MenuNotices::CheckNewsBanner() {
    if (_triggerSystem->GetBoolValue(TriggerBoolParameters::is_list_arenas_end) != true) return;
    FindNews();
    if (!_profileController->profileData->friendlyBattleProfile->friendIdForFriendlyBattle.IsNullOrEmpty()) return;
    if (_newsBannerWindow->IsBusy()) return;
    for (auto& [id, banner] : _profileController->GetNewsBannerList()) {
        if (banner->isShown || !LastsUntil(banner->timeEnd)) continue;
        String shown = id;
        _profileController->SetNewsBannerIsShown(shown, true);
        _newsBannerWindow->Show(shown);
        return;
    }
}

void MenuNotices::FindNews() {
    auto& profile = *_profileController->profileData;
    auto now = _time->ServerNow();
    auto tomorrow = WeeklyPacks::EndOfDay(now);
    auto tellOfPack = [&](const char* id, bool isToday, int64_t lastBuy) {
        if (!WeeklyPacks::IsDue(lastBuy, now)) _profileController->RemoveNewsBanner(id);  // he has it already
        else if (isToday) UpdateNewsBanner(id, tomorrow);
    };

    auto event = profile.playerEventProfile ? profile.playerEventProfile->eventInfo : nullptr;
    if (event && !event->eventId.IsNullOrEmpty() && _menuUnlocks->IsOpen("unlock_events"))
        UpdateNewsBanner(event->eventId, event->timeUpdateEvent);
    bool hasEmoji = !_panelShopEmoji->GetAllowPackList(false).IsEmpty();
    tellOfPack("Emoji", hasEmoji && WeeklyPacks::IsToday(_shopList->shopListData->emojiPacks->dayOfWeek, now),
               profile.emojiPacks->lastBuy);
    for (auto& offer : profile.playerOffers->weeklyOffers) {
        if (offer->offerId != "offer_2") continue;
        tellOfPack("PowerCards", WeeklyPacks::IsToday(offer->dayOfWeek, now), offer->lastBuy);
        break;
    }
}

bool MenuNotices::LastsUntil(int64_t end) const {
    return DateTime::FromUnixMilliseconds(end) > _time->ServerNow();
}

void MenuNotices::UpdateNewsBanner(String idNews, int64_t timeEnd) {
    auto banner = _profileController->GetNewsBannerList().Get(idNews, nullptr);
    if (!banner || !LastsUntil(banner->timeEnd)) AddNewsBannerNewEvent(idNews, timeEnd);
}

void MenuNotices::AddNewsBannerNewEvent(String idNews, int64_t timeEnd) {
    _profileController->SetNewsBannerTimeEnd(idNews, timeEnd);
}

// An hour before the month ends. In its last hour the time lies in the past, and the phone shows nothing.
void MenuNotices::UpdateSeasonEndNotification() {
    auto now = _time->ServerNow();
    auto left = Calendar::StartOfNextMonth(now) - now - TimeSpan::FromSeconds(3600);
    _notificationController->Send("season_end", Strings::Get("str_local_notification_season"),
                                  int64_t(left.TotalSeconds()));
}

}
