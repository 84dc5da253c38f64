#include "server/match.h"
#include <set>
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/match_finder/match_arguments.h"
#include "engine/frame/frame.h"
#include "engine/time/clock.h"
#include "framework/rpc/proto_rpc_protocol.h"

namespace Server {

using Engine::Clock;

constexpr double TimeToFind = 4;  // seconds

// The server may be gone by then.
void Match::Later(std::function<void(Match&)> action) {
    Engine::Frame::Post([match = weak_from_this(), action] {
        if (auto here = match.lock()) action(*here);
    });
}

void Match::Seek() {
    stage = Sought;
    Later([=](Match& match) { match.Find(Clock::Time() + TimeToFind); });
}

void Match::Find(double time) {
    if (Clock::Time() < time) return Later([=](Match& match) { match.Find(time); });
    Stage sought = Sought;
    if (stage.compare_exchange_strong(sought, Running)) Return();
}

void Match::Return() {
    isPlayerNew = true;
    Later([](Match& match) {
        match.tell({New<Invocation>(
            "matchFinder", "MatchFound", New<MatchFoundArgs>(match.arena, 0, true, match.type))});
    });
}

// Who loses his line is sought no more.
void Match::Reconnect(bool isResultLost) {
    GiveUp();
    isPlayerNew = true;
    if (isResultLost) stage = Running;
}

void Match::GiveUp() {
    Stage sought = Sought;
    stage.compare_exchange_strong(sought, Over);
}

// Threads can't share a record, so the main thread makes its own.
bool Match::Take(const Invocation& request) {
    static const std::set<String> others = {
        "readyGetRestoreData", "cheaterWin", "cheaterLose", "cheaterSkipAllCooldown", "cheaterUpdateCardsOnDeck"};
    if (request.methodName == "sendUpdateDailyTasks") isLeft = true;  // with which the menu begins
    if (request.methodName == "readyGetRestoreData") isLeft = false;
    if (stage != Running || (request.componentId != "battleUser" && !others.contains(request.methodName))) return false;
    Later([message = ProtoRpcProtocol().ToMessage({New<Invocation>(request)})](Match& match) {
        for (auto& call : ProtoRpcProtocol().FromMessage(message, nullptr)) match.Hear(*call);
    });
    return true;
}

void Match::Hear(const Invocation& request) {
    if (request.methodName == "readyGetRestoreData") {
        Join();
    } else if (request.methodName == "battleExit") {  // a spectator goes when he likes
        stage = Over;
    } else if (auto emoji = As<SendEmojiArgs>(request.arguments)) {
        tell({New<Invocation>("battleUser", "ShowEmoji", New<ShowEmojiArgs>(emoji->emojiId, WarringGroup::Player))});
    } else if (battle) {
        battle->Take(request);
    }
}

void Match::Join() {
    bool isFirst = !battle;
    if (isFirst) battle = begin();
    tell({New<Invocation>("battleUser", "GetRestoreMatchData", battle->Snapshot())});
    if (isPlayerNew.exchange(false)) battle->RepeatSpeeds();
    if (isFirst) began = time = Clock::Time();
    if (isFirst) GoOn();
    else if (battle->IsOver()) stage = Over;
}

void Match::GoOn() {
    if (stage != Running) return;
    for (; time + Battle::TickLength <= Clock::Time() && !battle->IsOver(); time += Battle::TickLength)
        if (auto calls = battle->Tick(); !calls.IsEmpty()) tell(calls);
    if (battle->IsOver()) stage = Over;
    else Later(&Match::GoOn);
}

}
