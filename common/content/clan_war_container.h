#pragma once
#include "common/content/data_container.h"
#include "common/data/clan_war.h"

namespace Kestrova::Client {

ENTRY(HexRewardSpriteItem, (String) type, (const Picture*) icon);

// The clan war's map.
struct ClanWarContainer : DataContainer {
    DATA(ClanWarContainer,
        (List<const Picture*>) hexIconSprites,   // by HexType
        (List<const Picture*>) hexFrameSprite,   // of the capital, the cities, the players' base
        (List<const Picture*>) hexPlayerChoose,  // by the clan's place in its group, like its colours
        (List<Color>) hexplayerColor,
        (List<Ref<HexRewardSpriteItem>>) rewardSprites)  // "ammo", "dogtag", "Rare", "powerCards_Rare"

    const Picture* GetIconByType(HexType hexType) const;
    const Picture* GetFrameByType(HexType hexType) const;
    const Picture* GetHexPlayerChoose(int index) const;
    Color GetHexplayerColor(int index) const;
    const Picture* GetRewardSprite(const String& type) const {
        return FindBy(&HexRewardSpriteItem::type, type, rewardSprites, &HexRewardSpriteItem::icon);
    }
};

}
