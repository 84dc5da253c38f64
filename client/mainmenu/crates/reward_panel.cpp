#include "client/mainmenu/crates/reward_panel.h"
#include "common/content/references_containers.h"
#include "common/data/card.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void RewardItem::SetText(int count) { txtCount->text = "+" + std::to_string(count); }
void RewardItem::EnabledText(bool enabled) { txtCount->SetEnabled(enabled); }
void RewardItem::SetIcon(const Picture* icon) { imgIcon->picture = icon; }

void RewardPanel::Show(const RewardData& rewardData) {
    BuildUp();
    ShowItem("Ammo", rewardData.ammo > 0, rewardData.ammo);
    ShowItem("DogTags", rewardData.dogTag > 0, rewardData.dogTag);
    bool hasChest = rewardData.chestType != ChestType::None;
    ShowItem("Chest", hasChest, 1);
    Item("Chest")->EnabledText(false);
    if (hasChest)
        Item("Chest")->SetIcon(
            _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(rewardData.chestType)));
    ShowCards("Cards", rewardData.rewardCardsRarity);
    ShowCards("PowerCards", rewardData.powerCards);
}

void RewardPanel::ShowCards(const std::string& kind, const Map<String, int>& counts) {
    for (auto rarity : {CardInfo::CardRarity::Common, CardInfo::CardRarity::Rare, CardInfo::CardRarity::Epic,
                        CardInfo::CardRarity::Legendary})
        ShowItem(kind + NameOf(rarity), counts.Contains(NameOf(rarity)), counts.Get(NameOf(rarity)));
}

void RewardPanel::ShowItem(const std::string& name, bool isShown, int count) {
    auto* item = Item(name);
    item->SetText(count);
    isShown ? item->Show() : item->Hide();
}

RewardItem* RewardPanel::Item(const std::string& name) const { return object->Child(name)->Get<RewardItem>(); }

int RewardPanel::GetRewardCount() const {
    return int(std::ranges::count_if(object->ChildList(), &SceneObject::IsActiveSelf));
}

}
