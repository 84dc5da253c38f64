#include "client/mainmenu/chests/get_crate_window.h"
#include "client/mainmenu/crates/special_crate_info.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BuyLootCardInfo::Init(int count) {
    object->SetActive(count > 0);
    countText->text = Format("x {0}", count);
}

// A part without anything to tell hides.
static void ShowAmount(SceneObject* part, Text& label, const String& amount) {
    part->SetActive(amount != "");
    label.text = amount;
}

static String AmountOf(int count) { return count >= 1 ? std::to_string(count) : ""; }
static String AmountOf(const Ref<LimitsMinMax>& range) {
    if (!range) return "";
    return range->min == range->max ? std::to_string(range->min) : Format("{0}-{1}", range->min, range->max);
}

void GetCrateWindow::ShowCommonInfo(ChestType chestType, Ref<CommonChestInfo> chestInfo, int range) {
    auto chest = NameOf(chestType);
    auto& icons = *_referencesContainers->iconResourcesCommon;
    iconLoot->picture = icons.GetChestSprite(chest);
    titleText->text = Strings::Get(icons.GetChestNameId(chest));
    rangeText->object->SetActive(range != -1);
    rangeText->text = Strings::Get("str_chest_range_description", range);

    ShowAmount(ammoObj, *ammoText, chestInfo->ammo >= 1 ? AmountOf(chestInfo->ammo) : AmountOf(chestInfo->ammoRange));
    ShowAmount(dogTagsObj, *dogTagsText, AmountOf(chestInfo->dogTagsRange));
    ShowAmount(cardsObj, *totalCardsText, AmountOf(chestInfo->totalCard));
    for (auto& line : rarities) line->Init(chestInfo->necessaryDrop.Get(NameOf(line->rarity)));
    panelRarity->SetActive(rarities.FindIndex([](auto& line) { return line->object->IsActiveSelf(); }) >= 0);
    pnlSpecialInfo->Show(chestType);
    Show();
}

}
