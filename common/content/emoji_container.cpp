#include "common/content/emoji_container.h"

namespace Kestrova::Client {

Ref<EmojiContainerData> EmojiContainer::Item(int index) const {
    return index >= 0 && index < emojiContainerData.Count() ? emojiContainerData[index] : nullptr;
}

template <class Look>
static Look Prefer(const Ref<EmojiContainerData>& emoji, Look EmojiContainerData::*first, Look EmojiContainerData::*second) {
    if (!emoji) return {};
    auto look = emoji.Get()->*first;
    return look ? look : emoji.Get()->*second;
}

const Picture* EmojiContainer::GetEmojiSprite(const String& emojiId) const {
    return Prefer(Item(emojiId), &EmojiContainerData::emojiSpriteAlternativeAndroid, &EmojiContainerData::emojiArenaSprite);
}

const Template* EmojiContainer::GetArenaPrefab(const String& emojiId) const {
    return Prefer(Item(emojiId), &EmojiContainerData::arenaAlternativeAndroidPrefab, &EmojiContainerData::arenaPrefab);
}

Ref<Motions> EmojiContainer::GetShopAnimator(const String& emojiId) const {
    return Prefer(Item(emojiId), &EmojiContainerData::shopAltAnimationController,
                  &EmojiContainerData::shopAnimationController);
}

}
