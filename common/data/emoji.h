#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

MESSAGE(EmojiPacks, (int) price, (String) dayOfWeek);  // dog tags for a pack, on this day: "Saturday"
struct PlayerEmojiPacks : Record {  // DERIVED, since RECORD makes the constructor itself
    DERIVED(PlayerEmojiPacks, Record, (List<String>) packList, (int64_t) lastBuy)  // milliseconds since 1970
    // Copies the list, which has to be there.
    PlayerEmojiPacks(const List<String>& packs, int64_t lastBuy) : packList(packs.Copy()), lastBuy(lastBuy) {}
};
MESSAGE(EmojiProfile, (List<String>) emojiInHand, (List<String>) emoji);

}
