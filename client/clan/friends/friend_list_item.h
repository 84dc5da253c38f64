#pragma once
#include "base/values/date_time.h"
#include "base/values/event.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// A friend's line: his commander, his clan, his battle points and when he was last seen.
class FriendListItem : public BaseBehaviour {
public:
    CLASS(FriendListItem, BaseBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow)
    FIELDS(
        (Link<Image>) back,
        (Link<Image>) avatar,
        (Link<Image>) clanBadge,
        (Link<Text>) nameText,
        (Link<Text>) clanNameText,
        (Link<Text>) scoreText,
        (Link<Text>) lastOnlineText,
        (Link<SceneObject>) inBattleIcon)
    CALLS(ClickFriendItem)

    Event<Ref<PlayerUserData>> OnClickFriendItem;

    void Init(Ref<PlayerUserData> data, bool isMe, DateTime serverTime);
    void SetLastOnline(bool isOnline, DateTime serverTime);
    void SetIsInBattle(bool isInBattle);
    void SetFriendUserInClan(Ref<ClanData> clanData);  // none: he left it
    void SetFriendUserNoClan();
    void OnUpdateClanData(const ClanData& clanData);
    void ClickFriendItem() { OnClickFriendItem(playerUserData); }

    const String& UserId() const { return playerUserData->userId; }
    int GetBattlePoints() const { return playerUserData->battlePoints; }
    bool IsOnline() const { return playerUserData->isOnline; }

    Ref<PlayerUserData> playerUserData;

private:
    void ShowAvatar();
    void SetClan();
};

}
