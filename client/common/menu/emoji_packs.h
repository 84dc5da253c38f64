#pragma once
#include "client/common/params/parameters.h"
#include "framework/values/record.h"

namespace Kestrova::Client {

MESSAGE(EmojiPacksData, (List<String>) emojisId);

// All emoji packs by their id.
MESSAGE(EmojiPacksParams, (Map<String, Ref<EmojiPacksData>>) emojiPacksData);
PARAMETERS(EmojiPacksListController, Ref<EmojiPacksParams>, emojiPacksData, SetEmojiPacksList);

}
