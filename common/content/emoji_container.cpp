#include "common/content/emoji_container.h"

namespace Kestrova::Client {

Ref<EmojiContainerData> EmojiContainer::Item(int index) const {
    return index >= 0 && index < emojiContainerData.Count() ? emojiContainerData[index] : nullptr;
}

using Data = EmojiContainerData;

template <class Look> static Look Prefer(const Ref<Data>& emoji, Look Data::*first, Look Data::*second) {
    if (!emoji) return {};
    auto look = emoji.Get()->*first;
    return look ? look : emoji.Get()->*second;
}

const Picture* EmojiContainer::GetEmojiSprite(const String& emojiId) const {
    return Prefer(Item(emojiId), &Data::emojiSpriteAlternativeAndroid, &Data::emojiArenaSprite);
}

const Template* EmojiContainer::GetArenaPrefab(const String& emojiId) const {
    return Prefer(Item(emojiId), &Data::arenaAlternativeAndroidPrefab, &Data::arenaPrefab);
}

Ref<Motions> EmojiContainer::GetShopAnimator(const String& emojiId) const {
    return Prefer(Item(emojiId), &Data::shopAltAnimationController, &Data::shopAnimationController);
}

}
