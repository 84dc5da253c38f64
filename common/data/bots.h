#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// The level of a bot's cards, by rarity, from so many battle points on.
MESSAGE(BotDataShort,
    (Map<String, int>) rarityLevel,
    (int) battlePoints);

MESSAGE(BotsConfParams, (List<Ref<BotDataShort>>) botDataShort);

}
