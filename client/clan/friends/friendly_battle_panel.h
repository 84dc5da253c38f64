#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class ButtonColor;
struct EndOfferFriendlyBattleAnswerArgs;
struct OfferFriendlyBattleSuccessArgs;
struct PlayerUserData;

// Above the list of friends: a battle that the player or a friend has offered. It begins when the other one accepts.
// While the player's own offer waits, the rest of the menu is locked.
class FriendlyBattlePanel : public BaseBehaviour {
public:
    CLASS(FriendlyBattlePanel, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class MatchFinder*) _matchFinder,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class ButtonsBottomAndMarksList>) _buttonsBottomAndMarksList,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class MenuPanelTop>) _menuPanelTop,
        (Reference<class MenuPanelTopAdditional>) _menuPanelTopAdditional,
        (Reference<class PanelClanTabs>) _panelClanTabs,
        (Reference<class SearchMatchController>) _searchMatchController,
        (Reference<class SearchMatchScreen>) _searchMatchScreen)
    FIELDS(
        (Link<SceneObject>) friendList,  // makes room for the two panels
        (Link<SceneObject>) friendListContainerOffer,
        (Link<Text>) txtOfferFriendlyBattleTittleName,
        (Link<Text>) txtOfferFriendOnline,
        (Link<SceneObject>) friendListContainerRequest,
        (Link<Text>) txtRequestFriendlyBattleTittleName,
        (List<Link<ButtonColor>>) buttonsColor)  // locked with the menu
    CALLS(EndOfferFriendlyBattle, AcceptFriendlyBattle, DeclineFriendlyBattle)

    void OfferFriendlyBattle(Ref<PlayerUserData> player);
    void EndOfferFriendlyBattle();  // which the player has offered
    void AcceptFriendlyBattle();    // which a friend has offered
    void DeclineFriendlyBattle();
    void FollowProfile();     // once the list knows all friends
    void ShowFriendOnline();  // for whom the player waits

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override { WithdrawOffer(); }  // from before a restart: nobody waits for that any more
    void OnFrame() override;

private:
    String Opponent(bool myOffer) const;  // with whom one is being arranged; "" when there is none
    void AcceptOffer(Ref<OfferFriendlyBattleSuccessArgs> args);
    void ShowOffer(String friendId);
    void WithdrawOffer();  // since something leads the player away from it
    void AnswerWithdrawal(Ref<EndOfferFriendlyBattleAnswerArgs> args);
    void EndOffer();
    void ShowRequest(String friendId);
    void HideRequest();
    void AwaitMatch();
    void StopAwaitingMatch();
    void StartMatch();
    void EndArrangement();
    void MakeRoomFor(const SceneObject* panel);
    void SetMenuActive(bool isActive);
    void FollowFocus(bool hasFocus);

    Vector2 _pnlFriendListSize;
};

}
