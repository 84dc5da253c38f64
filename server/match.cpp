#include "server/match.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/match_finder/match_arguments.h"
#include "client/rpc/profile/battle_result.h"
#include "engine/frame/frame.h"
#include "engine/time/clock.h"

namespace Server {

using Engine::Clock;

constexpr double TimeToFind = 4;  // seconds

// The server may be gone by then.
void Match::Later(std::function<void(Match&)> action) {
    Engine::Frame::Post([match = weak_from_this(), action] {
        if (auto here = match.lock()) action(*here);
    });
}

void Match::Seek(BattleType type) {
    stage = Sought;
    Later([=](Match& match) { match.Find(Clock::Time() + TimeToFind, type); });
}

void Match::Find(double time, BattleType type) {
    if (Clock::Time() < time) return Later([=](Match& match) { match.Find(time, type); });
    Stage sought = Sought;
    if (stage.compare_exchange_strong(sought, Running))
        tell({New<Invocation>("matchFinder", "MatchFound", New<MatchFoundArgs>(arena, 0, true, type))});
}

void Match::GiveUp() {
    Stage sought = Sought;
    stage.compare_exchange_strong(sought, Over);
}

bool Match::Take(const Invocation& request) {
    if (stage != Running) return false;
    if (request.methodName == "readyGetRestoreData") {
        Later(&Match::Join);
    } else if (request.methodName == "battleExit") {
        Later(&Match::Leave);
    } else if (auto order = As<SquadEndDragArgs>(request.arguments)) {
        Later([id = order->squadId, place = order->squadMovePosition](Match& match) { match.battle.Order(id, place); });
    } else if (auto touched = As<SquadDoubleTouchArgs>(request.arguments)) {
        Later([id = touched->squadId](Match& match) { match.battle.Halt(id); });
    } else if (auto lane = As<ActivateCardAtLaneArgs>(request.arguments)) {
        Later([card = lane->cardInfo](Match& match) { match.battle.Play(card->cardType, card->lane); });
    } else if (auto place = As<ActivateCardAtPosArgs>(request.arguments)) {
        Later([card = place->cardInfo](Match& match) { match.battle.Play(card->cardType, card->pos); });
    } else if (auto emoji = As<SendEmojiArgs>(request.arguments)) {
        Later([id = emoji->emojiId](Match& match) { match.battle.ShowEmoji(id); });
    } else if (request.methodName == "hideFogOfWar") {
        Later([](Match& match) { match.battle.HideFog(); });
    } else if (request.methodName == "battleExit") {
        stage = Over;  // for who has left it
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

// A spectator goes when he likes.
void Match::Leave() {
    stage = Over;
    tell({New<Invocation>("profile", "FinishBattle", New<FinishBattleArgs>())});
}

void Match::GoOn() {
    if (stage != Running) return;
    for (; time + Battle::TickLength <= Clock::Time() && !battle.IsOver(); time += Battle::TickLength)
        if (auto calls = battle.Tick(); !calls.IsEmpty()) tell(calls);
    if (battle.IsOver()) stage = Over;
    else Later(&Match::GoOn);
}

}
