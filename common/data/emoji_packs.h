#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

MESSAGE(EmojiPacksData, (List<String>) emojisId);

// All emoji packs by their id.
MESSAGE(EmojiPacksParams, (Map<String, Ref<EmojiPacksData>>) emojiPacksData);

}
