/*
 * Carries purchases and updates of emoji packs, swaps of an emoji in hand, and the player's whole
 * emoji data.
 */
#pragma once
#include "common/data/emoji.h"

namespace Kestrova::Client {

MESSAGE(ShopBuyEmojiPackArgs, (String) idPack);
MESSAGE(UpdateEmojiPackArgs, (String) idPack, (List<String>) idSmileList);
MESSAGE(ChangeEmojiInHandArgs, (String) oldEmojiInHand, (String) newEmojiInHand);
MESSAGE(UpdateEmojiDataArgs, (Ref<PlayerEmojiPacks>) packs, (Ref<EmojiProfile>) profile);

}
