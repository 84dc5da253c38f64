#pragma once
#include "common/content/data_container.h"
#include "engine/motion/motions.h"

namespace Kestrova::Client {

ENTRY(EmojiContainerData,
    (String) emojiId,
    (const Picture*) emojiArenaSprite,
    (const Template*) arenaPrefab,
    (Ref<Motions>) shopAnimationController,
    // Shown in place of the three above where they are set
    (const Picture*) emojiSpriteAlternativeAndroid,
    (const Template*) arenaAlternativeAndroidPrefab,
    (Ref<Motions>) shopAltAnimationController);

struct EmojiContainer : DataContainer {
    DATA(EmojiContainer, (List<Ref<EmojiContainerData>>) emojiContainerData)

    Ref<EmojiContainerData> Item(const String& emojiId) const {
        return FindBy(&EmojiContainerData::emojiId, emojiId, emojiContainerData);
    }
    Ref<EmojiContainerData> Item(int index) const;  // none past the end
    const Picture* GetEmojiSprite(const String& emojiId) const;
    const Template* GetArenaPrefab(const String& emojiId) const;
    Ref<Motions> GetShopAnimator(const String& emojiId) const;
};

}
