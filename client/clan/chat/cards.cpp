// Asking the clan for cards, and giving them
#include "base/log/log.h"
#include "client/clan/chat/card_donations.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr Vector2 RewardWithoutLine = {-126, -379};  // where it flies from when its line is gone

void ClanChatWindow::SetClanTimerRequestCard(int64_t clanTimerRequestCard) {
    bool mayAsk = _time->Until(clanTimerRequestCard) < TimeSpan::FromSeconds(1);  // a new member may, from now on
    btnRequestCards->SetButtonIsColored(mayAsk);
    if (mayAsk) return timeRequestCardForClan->HideTimer();
    timeRequestCardForClan->StartTimer(clanTimerRequestCard);
    timeRequestCardForClan->ShowTimer();
}

void ClanChatWindow::OnRequestCardsClick() {
    auto& own = _profileController->profileData->userInClanDynamicData;
    if (own && _time->Until(own->timeRequestCardForClan) > TimeSpan())
        return _lineTextInfoStack->Tell("str_clan_request_cards_time_wait");
    OnRequestCardsClickTest();
}

void ClanChatWindow::OnRequestCardsClickTest() {
    _clanChooseRequestCard->Show();
    _clanChooseRequestCard->OnClickOnCard.AddIfMissed(this, &ClanChatWindow::ChooseCard);
}

void ClanChatWindow::ChooseCard(CardInfo::CardType cardType) {
    if (cardType == CardInfo::CardType::None) return;
    if (_server->Deliver("clanUser", "requestCardToClan", New<RequestCardToClanArgs>(cardType),
                         _clanChooseRequestCard.Value(), &ClanChooseRequestCard::Hide, false))
        _clanChooseRequestCard->Get<GroupFader>()->isInteractable = false;  // so that he asks once
}

void ClanChatWindow::AddOwnRequest(Ref<SendNewCardRequestingMessageArgs> args) {
    ShowNewLines();
    if (IsOwn(*args->cardRequestingMessage)) SetClanTimerRequestCard(args->timeRequestCardForClan);
}

void ClanChatWindow::DonateCard(String messageId) {
    auto request = _currentClanChat->cardRequestingMessages.Get(messageId);
    if (!request) return Log::Debug("[ClanChatWindow][DonateCard] no request {0}", messageId);
    auto obstacle = _donations->Obstacle(*request);
    if (!obstacle.IsNullOrEmpty()) return _lineTextInfoStack->ShowTextInfo(obstacle);
    _server->Deliver("profile", "donateCardToClan", New<DonateCardToClanArgs>(messageId), {}, false);
}

void ClanChatWindow::ShowDonation(Ref<UpdateCardRequestingMessageArgs> args) {
    if (args->fromUserId == _profileController->profileData->serverUserId)
        FlyReward(args->messageId, args->cardRequestingMessage->cardType);
    ShowLines();  // a request that has got all its cards leaves
}

void ClanChatWindow::FlyReward(const String& messageId, CardInfo::CardType cardType) {
    auto& player = *_profileController->profileData;
    auto reward = _donations->RulesOf(cardType);
    auto line = _lines.Get(messageId);
    auto start = line ? _pointsFly->StartAt(*line->object) : RewardWithoutLine;
    _pointsFly->FlyToUpMenuExperience(start, player.experience - reward->experience, player.experience);
    _pointsFly->FlyToUpMenuAmmo(start, player.ammo - reward->ammo, player.ammo, 1);
}

}
