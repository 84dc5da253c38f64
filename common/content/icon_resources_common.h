#pragma once
#include "common/content/data_container.h"
#include "common/data/chest.h"
#include "common/data/clan.h"

namespace Kestrova::Client {

ENTRY(IconItem, (String) chestType, (const Picture*) icon, (String) nameId);
ENTRY(DefaultItem, (String) key, (const Picture*) icon, (String) nameId);
ENTRY(BadgeItem, (ClanInfo::BadgeType) key, (const Picture*) icon);

// Chests, ranks and clan badges, for menu and battle.
struct IconResourcesCommon : DataContainer {
    DATA(IconResourcesCommon,
        (List<Ref<IconItem>>) iconChests,    // by the name of their ChestType
        (List<Ref<DefaultItem>>) iconRangs,  // by the arena's key
        (List<Ref<BadgeItem>>) iconBadges)

    const Picture* GetChestSprite(const String& type) const {
        return FindBy(&IconItem::chestType, type, iconChests, &IconItem::icon);
    }
    String GetChestNameId(const String& type) const {
        return FindBy(&IconItem::chestType, type, iconChests, &IconItem::nameId, "");
    }
    const Picture* GetRangSprite(const String& arenaKey) const {
        return FindBy(&DefaultItem::key, arenaKey, iconRangs, &DefaultItem::icon);
    }
    String GetRangId(const String& arenaKey) const {
        return FindBy(&DefaultItem::key, arenaKey, iconRangs, &DefaultItem::nameId);
    }
    const Picture* GetBadgeIcon(ClanInfo::BadgeType badge) const {
        return FindBy(&BadgeItem::key, badge, iconBadges, &BadgeItem::icon);
    }
};

}
