#include "client/mainmenu/clan/clan_pool.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr int LinesOfAKind = 50;

void ClanPool::CreatePool() {
    for (auto& line : {selfMessage, anotherMessage, selfAchievementsMessage, anotherAchievementsMessage, joinedMessage,
                       leftMessage, removedMessage, cardRequestingMessage})
        ObjectPool::Make(line.Get(), LinesOfAKind);
}

}
