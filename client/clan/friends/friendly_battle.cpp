// A friendly battle is offered by the player or by a friend, and begins when the other one accepts.
#include "client/clan/friends/friend_list_window.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/mainmenu/tabs/panel_clan_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "common/strings.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

String FriendListWindow::Opponent(bool myOffer) const {
    auto& battle = _profileController->profileData->friendlyBattleProfile;
    return battle && battle->myOffer == myOffer ? battle->friendIdForFriendlyBattle : "";
}

void FriendListWindow::OfferFriendlyBattle(Ref<PlayerUserData> player) {
    bool isOffered = _server->Ask(
        "profile", "offerFriendlyBattle", New<OfferFriendlyBattleArgs>(player->userId, player->playerName),
        {Answer(_profile->OnOfferFriendlyBattleSuccess, this, &FriendListWindow::AcceptOffer),
         Answer(_profile->OnOfferFriendlyBattleUnSuccess),
         Answer(_profile->OnShowRequestFriendlyBattle)});  // a friend was quicker
    if (isOffered) AwaitMatch();
}

void FriendListWindow::AcceptOffer(Ref<OfferFriendlyBattleSuccessArgs> args) { ShowOffer(args->friendUserId); }

void FriendListWindow::ShowOffer(String friendId) {
    auto* row = FindRow(friendId);
    if (!row) return;
    auto& battle = *_profileController->profileData->friendlyBattleProfile;
    battle.friendIdForFriendlyBattle = friendId;
    battle.myOffer = true;
    MakeRoomFor(friendListContainerOffer);
    txtOfferFriendlyBattleTittleName->text =
        Strings::Get("str_offered_friendly_battle_tittle_wait") + row->playerUserData->playerName;
    ShowOnlineCount();
    _searchMatchController->OfferFriendlyMatch();
    SetMenuActive(false);
}

void FriendListWindow::EndOfferFriendlyBattle() {
    _server->Ask("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                 {Answer(_profile->OnEndOfferFriendlyBattleAnswer, this, &FriendListWindow::AnswerWithdrawal)});
}

void FriendListWindow::AnswerWithdrawal(Ref<EndOfferFriendlyBattleAnswerArgs> args) {
    if (!args->isMatchStarted) EndOffer();
}

void FriendListWindow::EndOffer() {
    MakeRoomFor(nullptr);
    _matchFinder->OnMatchStarted.Remove(this, &FriendListWindow::StartMatch);
    if (auto& battle = _profileController->profileData->friendlyBattleProfile) {
        battle->friendIdForFriendlyBattle = "";
        battle->myOffer = false;
    }
    SetMenuActive(true);
    _searchMatchController->EndOfferFriendlyMatch();
}

// Meanwhile the player can only wait or withdraw his offer.
void FriendListWindow::SetMenuActive(bool isActive) {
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

void FriendListWindow::ShowRequest(String friendId) {
    MakeRoomFor(friendListContainerRequest);
    auto* row = FindRow(friendId);
    if (!row) return;
    txtRequestFriendlyBattleTittleName->text =
        Strings::Get("str_request_friendly_battle_tittle_wait") + row->playerUserData->playerName;
    UpdatePopup();
}

void FriendListWindow::AcceptFriendlyBattle() {
    if (!_clientRpcController->Send("profile", "acceptFriendlyBattle", New<EmptyArgs>())) return;
    _searchMatchController->AcceptFriendlyBattle();
    AwaitMatch();
    _searchMatchScreen->Show();
    _globalController->isFriendlyBattle = true;
}

void FriendListWindow::DeclineFriendlyBattle() {
    if (_clientRpcController->Send("profile", "declineFriendlyBattle", New<EmptyArgs>())) HideRequest();
}

void FriendListWindow::HideRequest() {
    MakeRoomFor(nullptr);
    EndArrangement();
}

void FriendListWindow::AwaitMatch() { _matchFinder->OnMatchStarted.AddOnce(this, &FriendListWindow::StartMatch); }

void FriendListWindow::StartMatch() {
    _matchFinder->OnMatchStarted.Remove(this, &FriendListWindow::StartMatch);
    EndArrangement();
}

void FriendListWindow::EndArrangement() {
    _profileController->HideRequestFriendlyBattle();
    if (_globalController->isFriendlyBattle) _searchMatchScreen->Hide();
    _globalController->isFriendlyBattle = false;
}

// The list begins below the panel that is shown.
void FriendListWindow::MakeRoomFor(const SceneObject* panel) {
    friendListContainerOffer->SetActive(panel == friendListContainerOffer);
    friendListContainerRequest->SetActive(panel == friendListContainerRequest);
    float height = panel ? SizeOf(*panel).y : 0;
    friendList->rectangle->anchoredPosition.y = -height / 2;
    friendList->rectangle->sizeDelta = _pnlFriendListSize - Vector2{0, height};
}

// While the line was down, the server may have ended what is shown, taken an offer whose answer was lost, or brought a
// friend's request.
void FriendListWindow::FollowProfile() {
    auto offer = Opponent(true), request = Opponent(false);
    if (!offer.IsNullOrEmpty()) {
        AwaitMatch();
        ShowOffer(offer);
    } else if (friendListContainerOffer->IsActiveSelf()) {
        EndOffer();
        Tell("str_offer_friendly_battle_end");
    } else if (!request.IsNullOrEmpty()) {
        ShowRequest(request);
    } else if (friendListContainerRequest->IsActiveSelf()) {
        HideRequest();
        Tell("str_request_friendly_battle_end");
    }
}

// Whoever left the game would have missed the battle.
void FriendListWindow::FollowFocus(bool hasFocus) {
    if (!hasFocus || !_profileController->profileData) return;
    if (!Opponent(false).IsNullOrEmpty()) DeclineFriendlyBattle();
    if (!Opponent(true).IsNullOrEmpty())
        _server->AskQuietly("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                            {Answer(_profile->OnEndOfferFriendlyBattleAnswer, this, &FriendListWindow::AnswerWithdrawal)});
}

}
