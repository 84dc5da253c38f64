#pragma once
#include <functional>
#include "server/player.h"

namespace Server {

// What a player asks for, and what comes of it. Each request is a few lines that read like the rule of the game:
//
//     REQUESTS(Cards) {
//         On("profile.sendCardIsNewFalse", [](Player& player, SendCardIsNewFalseArgs& seen) {
//             player.Card(seen.cardType).cardIsNew = false;
//         });
//     }
//
// What he can't have is refused: throw Refusal("slot 2 is empty"). What the client hears then stands in
// data/refusals.json. A request that needs no account is a line in data/answers.json, which also comes first.
using Request = std::function<void(Player&, Ref<Record>)>;
std::map<std::string, Request>& Requests();

template <class Args> void Add(const char* name, void (*request)(Player&, Args&)) {
    Requests()[name] = [=](Player& player, Ref<Record> argument) { request(player, *As<Args>(argument)); };
}
inline void Add(const char* name, void (*request)(Player&)) {
    Requests()[name] = [=](Player& player, Ref<Record>) { request(player); };
}
template <class Request> void On(const char* name, Request request) { Add(name, +request); }

#define REQUESTS(subject)                                                                \
    static void subject##Requests();                                                     \
    static const bool are##subject##RequestsKnown = (subject##Requests(), true);         \
    static void subject##Requests()

}
