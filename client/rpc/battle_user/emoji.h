#pragma once
#include "common/data/battle.h"

namespace Kestrova::Client {

MESSAGE(SendEmojiArgs, (String) emojiId);
MESSAGE(ShowEmojiArgs, (String) emojiId, (WarringGroup) warringGroup);

// Those of the spectators.
MESSAGE(SendEmojiSpecArgs, (String) emojiId);
MESSAGE(ShowEmojiSpecArgs, (String) emojiId);

}
