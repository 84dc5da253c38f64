#pragma once
#include "base/values/event.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/base_behaviour.h"
#include "engine/values/color.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct MemberListItemData;

// A clan's member in a list, ordered by battle points. Its file is widgets/member.
class MemberListItem : public BaseBehaviour {
public:
    CLASS(MemberListItem, BaseBehaviour)
    NEEDS((class ExpForLevelList*) _expForLevelList, (Reference<class PlayerProfileWindow>) _playerProfileWindow)
    FIELDS(
        (Link<Image>) back,
        (Color) ownBackColor,
        (Link<Image>) indexIcon,  // behind the first three places
        (List<Color>) topMembersColors,
        (Link<Text>) indexText,
        (Link<Text>) nameText,
        (Link<Text>) typeText,    // leader or member
        (Link<Text>) levelText,   // may be absent
        (Link<Text>) scoreText)

    Event<Ref<PlayerUserData>> OnShowClanMemberInfo;  // pressed
    Ref<PlayerUserData> playerUserData;

    virtual void Init(Ref<PlayerUserData> data, int index, bool isMe);  // places count from 1
    void ChangeMemberType(ClanInfo::MemberType memberType);
    void ShowMemberClanInfo();
    int BattlePoints() const { return playerUserData->battlePoints; }

    void OnWake() override;

protected:
    void ShowPlace(int index);
    void ShowType(ClanInfo::MemberType memberType);
};

// In the player's own clan one sees who was there when.
class ClanOwnMemberListItem : public MemberListItem {
public:
    CLASS(ClanOwnMemberListItem, MemberListItem)
    NEEDS((Time*) _time)
    FIELDS((Link<Text>) lastOnlineDateText)

    void Init(Ref<PlayerUserData> data, int index, bool isMe) override;
    void ShowLastOnline();
};

// Counts the medals that a member has won for the clan.
class MemberListItemMedals : public MemberListItem {
public:
    CLASS(MemberListItemMedals, MemberListItem)

    void Init(Ref<PlayerUserData> data, int index, bool isMe) override;
    void Init(const MemberListItemData& data);  // of whom no more is known
};

}
