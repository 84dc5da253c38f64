#include "client/clan/battles/member_clan_battle_item.h"

namespace Kestrova::Client {

void MemberClanBattleItem::Init(Ref<PlayerUserData> data, int index, bool isMe, Color nameColor) {
    playerUserData = data;
    numberInList->text = std::to_string(index);
    for (int i = 0; i < pnlRarity.Count(); ++i) pnlRarity[i]->SetActive(i == index - 1);
    SetPlayerName(data->playerName);
    playerNameText->color = nameColor;
    auto& war = data->userClanWarData;
    UpdateCountBattlesAndInfluence(war ? war->countBattles : 0, war ? war->maxInfluencePoints : 0);
    background->color = isMe ? ownBackColor : defaultBackColor;
}

void MemberClanBattleItem::UpdateCountBattlesAndInfluence(int battles, int influencePoints) {
    countBattles->text = std::to_string(battles);
    maxInfluencePoints->text = std::to_string(influencePoints);
}

}
