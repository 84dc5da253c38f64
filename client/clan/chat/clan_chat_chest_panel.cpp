#include "client/clan/chat/clan_chat_chest_panel.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/params/parameter_lists.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanChatChestPanel::Show(int levelChest) {
    BuildUp();
    auto& levels = _chestRangeDataController->clanChestData;
    auto& chest = *levels[std::min(levelChest, levels.Count() - 1)];
    countMedals->text = Format("{0} / {1}", levelChest, _clanParamsList->clanParamsData->medalsOnLevelChest.Count());
    countCards->text = Format("x {0}", chest.totalCards);
    countAmmo->text = std::to_string(chest.ammo);
    object->SetActive(true);
}

}
