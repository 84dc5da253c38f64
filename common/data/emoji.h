#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

MESSAGE(EmojiPacks, (int) price, (String) dayOfWeek);  // dog tags for a pack, on this day: "Saturday"
MESSAGE(PlayerEmojiPacks, (List<String>) packList, (int64_t) lastBuy);
MESSAGE(EmojiProfile, (List<String>) emojiInHand, (List<String>) emoji);

}
