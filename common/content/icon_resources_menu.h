#pragma once
#include "common/content/icon_resources_common.h"
#include "engine/effects/material.h"

namespace Kestrova::Client {

ENTRY(DefaultLot, (int) number, (const Picture*) icon);
ENTRY(PrefabItem, (String) key, (const Template*) prefab, (const Picture*) icon);
ENTRY(SpecialInfoItem, (String) key, (const Picture*) iconBig, (const Picture*) iconSmall, (String) nameId);
ENTRY(NewsBannerItem, (String) key, (const Picture*) iconBig, (Vector2) pos, (String) nameId);

// Pictures of the main menu.
struct IconResourcesMenu : DataContainer {
    DATA(IconResourcesMenu,
        (List<Ref<DefaultLot>>) iconAmmo,  // the shop's lots, numbered from 1
        (List<Ref<DefaultLot>>) iconDogTags,
        (List<Ref<PrefabItem>>) previewArenas,
        (List<Ref<DefaultItem>>) iconScreens,  // of screens that are still locked
        (List<Ref<SpecialInfoItem>>) iconSpecialCrateInfo,
        (List<Ref<NewsBannerItem>>) iconNewsBanner,
        (Ref<Material>) grayMaterial,
        (const Picture*) chestIconActiveSpr,
        (const Picture*) chestIconNoActiveSpr,
        (List<Color>) topMembersColors)  // of the first three places

    const Picture* GetAmmoLotSprite(int numberLot) const {
        return FindBy(&DefaultLot::number, numberLot, iconAmmo, &DefaultLot::icon);
    }
    const Picture* GetDogtagsLotSprite(int numberLot) const {
        return FindBy(&DefaultLot::number, numberLot, iconDogTags, &DefaultLot::icon);
    }
    const Template* GetPreviewArenaPrefab(const String& arenaKey) const {
        return FindBy(&PrefabItem::key, arenaKey, previewArenas, &PrefabItem::prefab);
    }
    const Picture* GetPreviewArenaSprite(const String& arenaKey) const {
        return FindBy(&PrefabItem::key, arenaKey, previewArenas, &PrefabItem::icon);
    }
    const Picture* GetScreenSprite(const String& screenKey) const {
        return FindBy(&DefaultItem::key, screenKey, iconScreens, &DefaultItem::icon);
    }
    Ref<SpecialInfoItem> GetSpecialCrateInfo(const String& type) const {
        return FindBy(&SpecialInfoItem::key, type, iconSpecialCrateInfo);
    }
    Ref<NewsBannerItem> GetNewsBannerInfo(const String& id) const {
        return FindBy(&NewsBannerItem::key, id, iconNewsBanner);
    }
};

}
