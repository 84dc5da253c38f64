#include "client/clan/friends/friendly_battle_panel.h"
#include "client/clan/friends/friend_list_window.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/data/friendly_battle.h"
#include "common/strings.h"
#include "engine/frame/frame.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void FriendlyBattlePanel::OnWake() {
    BuildUp();
    _pnlFriendListSize = friendList->rectangle->sizeDelta;
}

void FriendlyBattlePanel::OnEnabled() {
    auto& server = *_profile;
    Hear(server.OnShowRequestFriendlyBattle, [this](auto args) { ShowRequest(args->userIdOfferedFriendlyBattle); });
    Hear(server.OnHideRequestFriendlyBattle, [this] {
        _lineTextInfoStack->Tell("str_request_friendly_battle_end");
        HideRequest();
    });
    Hear(server.OnHideOfferFriendlyBattle, [this] {
        EndOffer();
        _lineTextInfoStack->Tell("str_offer_friendly_battle_end");
    });
    Hear(Frame::onFocus, &FriendlyBattlePanel::FollowFocus);
}

String FriendlyBattlePanel::Opponent(bool myOffer) const {
    auto& player = _profileController->profileData;
    auto battle = player ? player->friendlyBattleProfile : nullptr;
    return battle && battle->myOffer == myOffer ? battle->friendIdForFriendlyBattle : "";
}

void FriendlyBattlePanel::OfferFriendlyBattle(Ref<PlayerUserData> player) {
    _server->Ask("profile", "offerFriendlyBattle", New<OfferFriendlyBattleArgs>(player->userId, player->playerName),
                 {Answer(_profile->OnOfferFriendlyBattleSuccess, this, &FriendlyBattlePanel::AcceptOffer),
                  Answer(_profile->OnOfferFriendlyBattleUnSuccess),
                  Answer(_profile->OnShowRequestFriendlyBattle)});  // a friend was quicker
}

void FriendlyBattlePanel::AcceptOffer(Ref<OfferFriendlyBattleSuccessArgs> args) {
    auto& battle = *_profileController->profileData->friendlyBattleProfile;
    battle.friendIdForFriendlyBattle = args->friendUserId;
    battle.myOffer = true;
    FollowProfile();
}

void FriendlyBattlePanel::ShowOffer(String friendId) {
    AwaitMatch();
    _searchMatchController->OfferFriendlyMatch();
    auto* row = Get<FriendListWindow>()->FindRow(friendId);
    if (!row) return;
    MakeRoomFor(friendListContainerOffer);
    txtOfferFriendlyBattleTittleName->text =
        Strings::Get("str_offered_friendly_battle_tittle_wait") + row->playerUserData->playerName;
    ShowFriendOnline();
}

void FriendlyBattlePanel::ShowFriendOnline() {
    auto& battle = _profileController->profileData->friendlyBattleProfile;
    auto* row = battle ? Get<FriendListWindow>()->FindRow(battle->friendIdForFriendlyBattle) : nullptr;
    if (!row) return;
    txtOfferFriendOnline->text = Strings::Get(row->IsOnline() ? "str_offer_friendly_battle_friend_online"
                                                              : "str_offer_friendly_battle_friend_offline");
}

// The friend may have accepted by now: then the battle begins.
void FriendlyBattlePanel::EndOfferFriendlyBattle() {
    _server->Ask("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                 {Answer(_profile->OnEndOfferFriendlyBattleAnswer, this, &FriendlyBattlePanel::AnswerWithdrawal),
                  Answer(_profile->OnHideOfferFriendlyBattle)});  // the friend was quicker, and doesn't want to
}

// Without waiting for the server, which may be out of reach. If it still has the offer at the next login, the profile
// says so. What is shown counts, too: the profile forgets an offer when a friendly battle ends that he had left before.
void FriendlyBattlePanel::WithdrawOffer() {
    if (Opponent(true).IsNullOrEmpty() && !friendListContainerOffer->IsActiveSelf()) return;
    MakeRoomFor(nullptr);
    _profileController->HideRequestFriendlyBattle();
    auto& answer = _profile->OnEndOfferFriendlyBattleAnswer;
    _server->AskQuietly("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                        {Answer(answer, this, &FriendlyBattlePanel::AnswerWithdrawal)});
}

// Until now the battle could still begin. What has begun meanwhile goes on: a friend's request, or his battle that the
// player joins.
void FriendlyBattlePanel::AnswerWithdrawal(Ref<EndOfferFriendlyBattleAnswerArgs> args) {
    if (args->isMatchStarted) return;
    if (friendListContainerOffer->IsActiveSelf()) EndOffer();
    else if (!_searchMatchScreen->isShowing) StopAwaitingMatch();
}

void FriendlyBattlePanel::EndOffer() {
    MakeRoomFor(nullptr);
    _profileController->HideRequestFriendlyBattle();
    StopAwaitingMatch();
}

void FriendlyBattlePanel::SetMenuActive(bool isActive) {
    if (isActive) {
        _buttonsBottomAndMarksList->ActivateButtonsBottom();
        _panelClanTabs->ActivateButtonsBottom();
        _pager->ActivateScrollRect();
        _menuPanelTopAdditional->ActivateButtons();
        _menuPanelTop->ActivateButtons();
    } else {
        _buttonsBottomAndMarksList->DeactivateButtonsBottom();
        _panelClanTabs->DeactivateButtonsBottom();
        _pager->DeactivateScrollRect();
        _menuPanelTopAdditional->DeactivateButtons();
        _menuPanelTop->DeactivateButtons();
    }
    for (auto& button : buttonsColor) {
        button->SetButtonIsColored(isActive);
        button->Get<Button>()->interactable = isActive;
    }
}

void FriendlyBattlePanel::ShowRequest(String friendId) {
    MakeRoomFor(friendListContainerRequest);
    auto* row = Get<FriendListWindow>()->FindRow(friendId);
    if (!row) return;
    txtRequestFriendlyBattleTittleName->text =
        Strings::Get("str_request_friendly_battle_tittle_wait") + row->playerUserData->playerName;
    Get<FriendListWindow>()->UpdatePopup();
}

void FriendlyBattlePanel::AcceptFriendlyBattle() {
    if (!_clientRpcController->Send("profile", "acceptFriendlyBattle")) return;
    _searchMatchController->AcceptFriendlyBattle();
    AwaitMatch();
    _searchMatchScreen->Show();
    _globalController->isFriendlyBattle = true;
}

void FriendlyBattlePanel::DeclineFriendlyBattle() {
    if (_clientRpcController->Send("profile", "declineFriendlyBattle")) HideRequest();
}

void FriendlyBattlePanel::HideRequest() {
    MakeRoomFor(nullptr);
    EndArrangement();
}

void FriendlyBattlePanel::AwaitMatch() { _matchFinder->OnMatchStarted.AddIfMissed(this, &FriendlyBattlePanel::StartMatch); }

void FriendlyBattlePanel::StopAwaitingMatch() {
    _matchFinder->OnMatchStarted.Remove(this, &FriendlyBattlePanel::StartMatch);
    _searchMatchController->EndOfferFriendlyMatch();
}

void FriendlyBattlePanel::StartMatch() {
    _matchFinder->OnMatchStarted.Remove(this, &FriendlyBattlePanel::StartMatch);
    EndArrangement();
}

void FriendlyBattlePanel::EndArrangement() {
    _profileController->HideRequestFriendlyBattle();
    if (_globalController->isFriendlyBattle) _searchMatchScreen->Hide();
    _globalController->isFriendlyBattle = false;
}

// The list begins below the panel that is shown. The menu is locked exactly while that is the player's own offer, with
// which he can only wait or cancel it.
void FriendlyBattlePanel::MakeRoomFor(const SceneObject* panel) {
    bool isOffer = panel == friendListContainerOffer;
    if (isOffer || friendListContainerOffer->IsActiveSelf()) SetMenuActive(!isOffer);
    friendListContainerOffer->SetActive(isOffer);
    friendListContainerRequest->SetActive(panel == friendListContainerRequest);
    float height = panel ? SizeOf(*panel).y : 0;
    friendList->rectangle->anchoredPosition.y = -height / 2;
    friendList->rectangle->sizeDelta = _pnlFriendListSize - Vector2{0, height};
}

// While the line was down, the server may have ended what is shown, taken an offer whose answer was lost, or brought a
// friend's request.
void FriendlyBattlePanel::FollowProfile() {
    auto offer = Opponent(true), request = Opponent(false);
    if (!offer.IsNullOrEmpty()) {
        ShowOffer(offer);
    } else if (!request.IsNullOrEmpty()) {
        ShowRequest(request);
    } else if (friendListContainerOffer->IsActiveSelf()) {
        EndOffer();
        _lineTextInfoStack->Tell("str_offer_friendly_battle_end");
    } else if (friendListContainerRequest->IsActiveSelf()) {
        HideRequest();
        _lineTextInfoStack->Tell("str_request_friendly_battle_end");
    }
}

// Whoever left the game would have missed the battle.
void FriendlyBattlePanel::FollowFocus(bool hasFocus) {
    if (!hasFocus) return;
    if (!Opponent(false).IsNullOrEmpty()) DeclineFriendlyBattle();
    WithdrawOffer();
}

// Something may lead the player away from "Cancel", such as a clan that takes him in.
void FriendlyBattlePanel::OnFrame() {
    if (!_panelClanTabs->IsOpenAt(PanelClanTabsType::Friends)) WithdrawOffer();
}

}
