#include "client/mainmenu/tops/top_players_slot.h"
#include "common/data/clan.h"
#include "client/ui/button_click_handler.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void TopPlayersSlot::OnWake() {
    clickHandler->ButtonPressed.Add([this] { OnClickSlot(clickId); });
}

void TopPlayersSlot::SetSlotPlayers(const TopUser& user, const Picture* clanIcon, int level, Color nameColor) {
    String clanName = user.clanData ? user.clanData->clanName : "";
    clickId = user.userId;
    ShowPartsOf(false);
    SetCommonParams(int64_t(user.positionInTop) + 1, user.moving);
    SetClanParams(clanName, clanIcon, user.battlePoints);
    playerNameText->text = user.playerName;
    playerNameText->color = nameColor;
    clanNameText->text = GetClanName(clanName);
    levelText->text = std::to_string(level);
}

void TopPlayersSlot::SetSlotClans(const TopClan& clan, const Picture* clanIcon) {
    clickId = clan.clanId;
    ShowPartsOf(true);
    SetCommonParams(int64_t(clan.positionInTop) + 1, clan.moving);
    SetClanParams(clan.clanName, clanIcon, clan.battlePoints);
    SetOnlyClansParams(clan.clanName, clan.memberCount, clan.memberCountMax);
}

void TopPlayersSlot::UpdateSlotClans(const ClanData& clan, const Picture* clanIcon) {
    SetClanParams(clan.name, clanIcon, clan.totalBattlePoints);
    SetOnlyClansParams(clan.name, clan.currentMembers, clan.maxMembers);
}

static String NumberText(int64_t number) {
    if (number == 0) return "n/a";
    if (number < 10000) return std::to_string(number);
    return Format("{0}k+", number < 100000 ? number / 1000 : 99);
}

void TopPlayersSlot::SetCommonParams(int64_t number, int64_t moving) {
    bool hasPrize = number >= 1 && number <= prizeColorList.Count();
    numberText->text = NumberText(number);
    numberImg->object->SetActive(hasPrize);
    if (hasPrize) numberImg->color = prizeColorList[number - 1];
    moveUpObj->SetActive(moving > 0);
    moveDownObj->SetActive(moving < 0);
    moveEquallyObj->SetActive(moving == 0);
    moveUpText->text = moveDownText->text = std::to_string(std::abs(moving));
}

void TopPlayersSlot::SetClanParams(const String& clanName, const Picture* clanIcon, int battlePoints) {
    clanIconImg->object->SetActive(!clanName.IsNullOrEmpty() && clanIcon);
    clanIconImg->picture = clanIcon;
    battlePointsText->text = std::to_string(battlePoints);
}

void TopPlayersSlot::SetOnlyClansParams(const String& clanName, int memberCount, int memberMaxCount) {
    clanOnlyNameText->text = GetClanName(clanName);
    memberCountText->text = Format("{0}/{1}", memberCount, memberMaxCount);
}

void TopPlayersSlot::ShowPartsOf(bool isClan) {
    playerNameText->object->SetActive(!isClan);
    clanNameText->object->SetActive(!isClan);
    levelObj->SetActive(!isClan);
    clanOnlyNameText->object->SetActive(isClan);
    memberObj->SetActive(isClan);
}

String TopPlayersSlot::GetClanName(const String& clanName) {
    return clanName.IsNullOrEmpty() ? Strings::Get("str_player_no_clan") : clanName;
}

void TopPlayersSlot::SetSpecialBack() { backImg->color = ownBackColor; }
void TopPlayersSlot::SetDefaultBack() { backImg->color = defaultBackColor; }

}
