#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/common_chest_info.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class SpecialCrateInfo;

// How many cards of a rarity are sure to be in a chest
class BuyLootCardInfo : public BaseBehaviour {
public:
    CLASS(BuyLootCardInfo, BaseBehaviour)
    FIELDS((CardInfo::CardRarity) rarity, (Link<Text>) countText)

    void Init(int count);
};

// Tells what a chest can hold. The windows derived from it add what can be done about it.
class GetCrateWindow : public WindowBehaviour {
public:
    CLASS(GetCrateWindow, WindowBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) iconLoot,
        (Link<Text>) titleText,
        (Link<Text>) rangeText,             // the arena that it comes from
        (Link<SceneObject>) ammoObj,
        (Link<Text>) ammoText,
        (Link<SceneObject>) dogTagsObj,
        (Link<Text>) dogTagsText,
        (Link<SceneObject>) cardsObj,
        (Link<Text>) totalCardsText,
        (Link<SceneObject>) panelRarity,
        (List<Link<BuyLootCardInfo>>) rarities,
        (Link<SpecialCrateInfo>) pnlSpecialInfo)

    using WindowBehaviour::Show;
    void ShowCommonInfo(ChestType chestType, Ref<CommonChestInfo> chestInfo, int range);  // -1: from no arena
};

// Only that: what an offer or a reward brings
class ChestRewardPopupWindow : public GetCrateWindow {
public:
    CLASS(ChestRewardPopupWindow, GetCrateWindow)
};

}
