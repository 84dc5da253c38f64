#include "server/match.h"
#include "client/rpc/battle_user/squad_control.h"
#include "engine/frame/frame.h"
#include "engine/time/clock.h"

namespace Server {

using Engine::Clock;

// The server may be gone by then.
void Match::Later(std::function<void(Match&)> action) {
    Engine::Frame::Post([match = weak_from_this(), action] {
        if (auto here = match.lock()) action(*here);
    });
}

bool Match::Take(const Invocation& request) {
    if (isOver) return false;
    if (request.methodName == "readyGetRestoreData") {
        Later(&Match::Join);
    } else if (auto order = As<SquadEndDragArgs>(request.arguments)) {
        Later([id = order->squadId, place = order->squadMovePosition](Match& match) { match.battle.Order(id, place); });
    } else {
        return false;
    }
    return true;
}

void Match::Join() {
    tell({New<Invocation>("battleUser", "GetRestoreMatchData", battle.Snapshot())});
    if (std::exchange(isPlaying, true)) return;
    time = Clock::Time();
    GoOn();
}

void Match::GoOn() {
    for (; time + Battle::TickLength <= Clock::Time() && !battle.IsOver(); time += Battle::TickLength)
        if (auto calls = battle.Tick(); !calls.IsEmpty()) tell(calls);
    isOver = battle.IsOver();
    if (!isOver) Later(&Match::GoOn);
}

}
