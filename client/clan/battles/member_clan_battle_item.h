#pragma once
#include "base/values/event.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/base_behaviour.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A clan member in the list of those who fight in the clan war.
class MemberClanBattleItem : public BaseBehaviour {
public:
    CLASS(MemberClanBattleItem, BaseBehaviour)
    FIELDS(
        (Link<Text>) numberInList,
        (List<Link<SceneObject>>) pnlRarity,  // behind the numbers of the first places
        (Link<Text>) playerNameText,
        (Link<Text>) countBattles,            // that he has fought
        (Link<Text>) maxInfluencePoints,
        (Link<Image>) background,
        (Color) ownBackColor,
        (Color) defaultBackColor)
    CALLS(ShowMemberClanInfo)

    void Init(Ref<PlayerUserData> data, int index, bool isMe, Color nameColor);  // places count from 1
    void SetPlayerName(String name) { playerNameText->text = name; }
    void UpdateCountBattlesAndInfluence(int battles, int influencePoints);
    void ShowMemberClanInfo() { OnShowClanMemberInfo(playerUserData); }

    Event<Ref<PlayerUserData>> OnShowClanMemberInfo;
    Ref<PlayerUserData> playerUserData;
};

}
