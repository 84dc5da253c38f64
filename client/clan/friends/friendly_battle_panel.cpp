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
    Hear(server.OnSetRestoreMainMenuData, &FriendlyBattlePanel::FollowProfile);
    Hear(Frame::onFocus, &FriendlyBattlePanel::FollowFocus);
}

String FriendlyBattlePanel::Opponent(bool myOffer) const {
    auto& battle = _profileController->profileData->friendlyBattleProfile;
    return battle && battle->myOffer == myOffer ? battle->friendIdForFriendlyBattle : "";
}

void FriendlyBattlePanel::OfferFriendlyBattle(Ref<PlayerUserData> player) {
    bool isOffered = _server->Ask(
        "profile", "offerFriendlyBattle", New<OfferFriendlyBattleArgs>(player->userId, player->playerName),
        {Answer(_profile->OnOfferFriendlyBattleSuccess, this, &FriendlyBattlePanel::AcceptOffer),
         Answer(_profile->OnOfferFriendlyBattleUnSuccess),
         Answer(_profile->OnShowRequestFriendlyBattle)});  // a friend was quicker
    if (isOffered) AwaitMatch();
}

void FriendlyBattlePanel::AcceptOffer(Ref<OfferFriendlyBattleSuccessArgs> args) { ShowOffer(args->friendUserId); }

void FriendlyBattlePanel::ShowOffer(String friendId) {
    auto* row = Get<FriendListWindow>()->FindRow(friendId);
    if (!row) return;
    auto& battle = *_profileController->profileData->friendlyBattleProfile;
    battle.friendIdForFriendlyBattle = friendId;
    battle.myOffer = true;
    MakeRoomFor(friendListContainerOffer);
    txtOfferFriendlyBattleTittleName->text =
        Strings::Get("str_offered_friendly_battle_tittle_wait") + row->playerUserData->playerName;
    ShowFriendOnline();
    _searchMatchController->OfferFriendlyMatch();
    SetMenuActive(false);
}

void FriendlyBattlePanel::ShowFriendOnline() {
    auto& battle = _profileController->profileData->friendlyBattleProfile;
    auto* row = battle ? Get<FriendListWindow>()->FindRow(battle->friendIdForFriendlyBattle) : nullptr;
    if (!row) return;
    txtOfferFriendOnline->text = Strings::Get(row->IsOnline() ? "str_offer_friendly_battle_friend_online"
                                                              : "str_offer_friendly_battle_friend_offline");
}

void FriendlyBattlePanel::EndOfferFriendlyBattle() {
    _server->Ask("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                 {Answer(_profile->OnEndOfferFriendlyBattleAnswer, this, &FriendlyBattlePanel::AnswerWithdrawal)});
}

void FriendlyBattlePanel::AnswerWithdrawal(Ref<EndOfferFriendlyBattleAnswerArgs> args) {
    if (!args->isMatchStarted) EndOffer();
}

void FriendlyBattlePanel::EndOffer() {
    MakeRoomFor(nullptr);
    _matchFinder->OnMatchStarted.Remove(this, &FriendlyBattlePanel::StartMatch);
    _profileController->HideRequestFriendlyBattle();
    SetMenuActive(true);
    _searchMatchController->EndOfferFriendlyMatch();
}

// Meanwhile the player can only wait or withdraw his offer.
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

void FriendlyBattlePanel::ShowPendingRequest() {
    if (auto friendId = Opponent(false); !friendId.IsNullOrEmpty()) ShowRequest(friendId);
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

void FriendlyBattlePanel::AwaitMatch() { _matchFinder->OnMatchStarted.AddOnce(this, &FriendlyBattlePanel::StartMatch); }

void FriendlyBattlePanel::StartMatch() {
    _matchFinder->OnMatchStarted.Remove(this, &FriendlyBattlePanel::StartMatch);
    EndArrangement();
}

void FriendlyBattlePanel::EndArrangement() {
    _profileController->HideRequestFriendlyBattle();
    if (_globalController->isFriendlyBattle) _searchMatchScreen->Hide();
    _globalController->isFriendlyBattle = false;
}

// The list begins below the panel that is shown.
void FriendlyBattlePanel::MakeRoomFor(const SceneObject* panel) {
    friendListContainerOffer->SetActive(panel == friendListContainerOffer);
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
        AwaitMatch();
        ShowOffer(offer);
    } else if (friendListContainerOffer->IsActiveSelf()) {
        EndOffer();
        _lineTextInfoStack->Tell("str_offer_friendly_battle_end");
    } else if (!request.IsNullOrEmpty()) {
        ShowRequest(request);
    } else if (friendListContainerRequest->IsActiveSelf()) {
        HideRequest();
        _lineTextInfoStack->Tell("str_request_friendly_battle_end");
    }
}

// Whoever left the game would have missed the battle.
void FriendlyBattlePanel::FollowFocus(bool hasFocus) {
    if (!hasFocus || !_profileController->profileData) return;
    if (!Opponent(false).IsNullOrEmpty()) DeclineFriendlyBattle();
    WithdrawOffer();
}

void FriendlyBattlePanel::WithdrawOffer() {
    if (!_profileController->profileData || Opponent(true).IsNullOrEmpty()) return;
    auto& answer = _profile->OnEndOfferFriendlyBattleAnswer;
    _server->AskQuietly("profile", "endOfferFriendlyBattle", New<EmptyArgs>(),
                        {Answer(answer, this, &FriendlyBattlePanel::AnswerWithdrawal)});
}

}
