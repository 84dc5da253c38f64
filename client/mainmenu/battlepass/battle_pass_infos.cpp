#include "client/mainmenu/battlepass/battle_pass_infos.h"
#include "common/data/battle_pass.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

SlotInfoType BattlePassSlotInfoWindow::TypeOf(const BattlePassRewardSlot& reward) {
    if (!reward.powerCards.IsEmpty()) return SlotInfoType::Powercard;
    if (reward.uniqueReward == "chest_speedup") return SlotInfoType::Autoopen;
    if (reward.uniqueReward == "gold_name") return SlotInfoType::Goldname;
    if (reward.uniqueReward == "emoji") return SlotInfoType::Emoji;
    return SlotInfoType::None;
}

void BattlePassSlotInfoWindow::Init(SlotInfoType type) {
    std::string name = NameOf(type);
    name[0] = char(std::tolower(name[0]));
    header->text = Strings::Get(Format("str_battle_pass_slot_info_{0}_header", name));
    info->text = Strings::Get(Format("str_battle_pass_slot_info_{0}_info", name));
    for (auto& icon : icons) icon->SetActive(icon->name.Text() == name);
}

void BattlePassLevel0::OnWake() {
    WindowBehaviour::OnWake();
    medals->text = "+20";
    raid->text = "30 " + Strings::Get("str_common_minuts");
    treasure->text = "1 " + Strings::Get("str_common_hours");
}

}
