#include "client/clan/search/clan_list_item.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanListItem::SetClanData(const ClanData& clan, const Picture* badge) {
    clanId = clan.clanId;
    icon->Show(badge);
    nameText->text = clan.name;
    membersText->text = Format("{0}/{1}", clan.currentMembers, clan.maxMembers);
    scoreText->text = std::to_string(clan.totalBattlePoints);
}

}
