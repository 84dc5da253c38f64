#include "server/game_server.h"
#include <fstream>
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/values/codec.h"
#include "base/values/or_empty.h"
#include "client/rpc/match_finder/match_arguments.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/battle_result.h"
#include "engine/frame/frame.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"
#include "framework/rpc/session_arguments.h"
#include "framework/rpc/string_argument.h"
#include "server/battles/watched_battle.h"
#include "server/battles/written_battle.h"
#include "server/match.h"
#include "server/player.h"

namespace Server {

GameServer::GameServer(Options given)
    : options(std::move(given)),
      listener(options.port, {.onOpen = [this](int visitor) { Welcome(visitor); },
                      .onFrame = [this](int visitor, std::string message) {
                          fromPlayer.Carry([=, this] { Hear(visitor, message); });
                      },
                      .onLeave = [this](int visitor) { TakeLeave(visitor); },
                      .onRequest = [this](auto& target, auto&) {
                          bool isContent = target.starts_with("/content/");
                          return isContent ? bundles.Answer(target.substr(9)) : WebAnswer{404, "Nothing is here."};
                      },
                      .onSecond = [this] { if (!options.isTest && --silence < 0) Pass(1); }}) {
    std::lock_guard guard(lock);
    if (!options.folder.empty()) std::ofstream(options.folder + "/server.log");  // an empty one
    if (options.battle == "match") NewMatch(MatchKind::Plan(ThePlayer(), BattleType::MainBattle));
    else if (!options.battle.empty()) NewMatch(options.battle);
}

// On the main thread, where its records are
void GameServer::EndMatch() {
    isResultAwaited = false;
    Engine::Frame::Post([old = std::exchange(match, nullptr)] {});
}

void GameServer::NewMatch(Ref<MatchPlan> plan) {
    EndMatch();
    WireWriter out;
    Codec<MatchPlan>::Write(out, plan);
    auto begin = [bytes = std::string(out.Bytes())] {
        WireReader in(bytes);
        auto plan = Codec<MatchPlan>::Read(in);
        return plan->isWatched ? std::make_unique<WatchedBattle>(plan) : std::make_unique<OnlineBattle>(plan);
    };
    match = std::make_shared<Match>(plan->type, plan->arena.Text(), begin, [this](auto& calls) { TellOfBattle(calls); });
}

void GameServer::NewMatch(const std::string& written) {
    EndMatch();
    bool isNumber = std::isdigit(written[0]);
    auto arena = ReadData("battles/" + (isNumber ? "quiet" : written) + ".json").at("arena").get<std::string>();
    auto begin = [=] {
        return isNumber ? std::make_unique<WrittenBattle>(std::stoi(written)) : std::make_unique<WrittenBattle>(written);
    };
    match = std::make_shared<Match>(BattleType::MainBattle, arena, begin, [this](auto& calls) { TellOfBattle(calls); });
}

// The others are against the game itself, which is always ready.
static bool IsAgainstPlayers(const Player& player, const String& request) {
    if (request == "findMatchEvent") return player.playerEventProfile->eventInfo->eventId == "Rates";
    return request != "findMatchRaidBattle" && request != "findMatchTreasureBattle";
}

// Whatever battle the player seeks, he first returns to the one that he has left.
void GameServer::Seek(const Invocation& request) {
    static const std::map<std::string, BattleType> types = {
        {"findMatch", BattleType::MainBattle}, {"findMatchClanBattle", BattleType::ClanBattle},
        {"findMatchRaidBattle", BattleType::RaidBattle}, {"findMatchTreasureBattle", BattleType::TreasureBattle},
        {"findMatchEvent", BattleType::EventBattle}, {"findMatchTryGermanDeck", BattleType::TryGermanDeck}};
    if (match) match->GiveUp();
    if (request.methodName == "closeSearchMatch") return;
    if (match && match->State()) return match->Return();
    auto wish = As<Kestrova::Client::FindFriendMatchArgs>(request.arguments);
    if (wish && wish->friendId != ThePlayer().fightingFriend) return;  // it has just ended
    NewMatch(wish ? WatchedBattle::Plan(ThePlayer(), wish->friendId)
                  : MatchKind::Plan(ThePlayer(), types.at(request.methodName)));
    IsAgainstPlayers(ThePlayer(), request.methodName) ? match->Seek() : match->Return();
}

// The friend waits in the arena already. But a match that the player has left can't be escaped through him.
void GameServer::FollowFriend() {
    if (!std::exchange(ThePlayer().isCalledToBattle, false)) return;
    if (!match || !match->State()) NewMatch(MatchKind::Plan(ThePlayer(), BattleType::FriendlyBattle));
    ThePlayer().friendlyBattleProfile = New<Kestrova::Client::FriendlyBattleProfile>("", "", false, "");
    match->Return();
}

GameServer::~GameServer() = default;

// The first call of a connection. The client may call no component that it doesn't name.
static std::string SessionInfo() {
    List<String> components;
    for (auto& component : ProtocolRegistry().infoByName) components.Add(component.first);
    return ProtoRpcProtocol().ToMessage(
        {New<Invocation>("system", "setSessionInfo", New<SetSessionInfoArguments>("", components, false))});
}

void GameServer::Welcome(int visitor) {
    {
        std::lock_guard guard(lock);
        visitors.insert(visitor);
        if (match) match->Reconnect(isResultAwaited);
    }
    silence = 5;
    Send(visitor, SessionInfo());
}

// What nobody awaits any more would take its time on a narrow line, and each new one would be slower than the last.
void GameServer::TakeLeave(int visitor) {
    std::lock_guard guard(lock);
    visitors.erase(visitor);
    if (visitors.empty()) toPlayer.Lose();
}

void GameServer::Send(int visitor, const std::string& message) {
    float speed = bytesPerSecond;
    size_t at = 0, size = speed ? size_t(speed / 10) + 1 : message.size();
    do {
        auto part = message.substr(at, size);
        at += part.size();
        toPlayer.Carry([=, this] { listener.Send(visitor, part, at == message.size()); }, speed ? part.size() / speed : 0);
    } while (at < message.size());
}

void GameServer::Hear(int visitor, const std::string& message) {
    auto calls = ProtoRpcProtocol().FromMessage(message, nullptr);
    std::lock_guard guard(lock);
    if (options.isTest) {
        auto& names = messages.emplace_back();
        for (auto& call : calls) names += (names.empty() ? "" : " ") + CallName(*call);
    }
    for (auto& call : calls) {
        ++requests[CallName(*call)];
        bool isLost = lost.contains(CallName(*call));
        if (isLost && !isLostHeard) continue;
        auto answer = AnswerTo(*call);
        if (isLost || answer.IsNull() || answer.IsEmpty()) continue;
        Send(visitor, ProtoRpcProtocol().ToMessage(answer));
    }
    changed.notify_all();
}

// The main thread writes the log, as it does for all that the game says.
static void Report(void (*log)(const LogText&), const std::string& line) {
    Engine::Frame::Post([=] { log(line); });
}

List<Ref<Invocation>> GameServer::AnswerTo(const Invocation& request) {
    List<Ref<Invocation>> answer = nullptr;
    if (match && match->Take(request)) return answer;
    try {
        try {
            answer = answers.To(request);
            if (answer.IsNull() && Player::Knows(request)) {
                answer = ThePlayer().Answer(request);
                answer.AddRange(ThePlayer().Progress(request));
                FollowFriend();
                if (request.methodName == "deleteUser") EndMatch();
            }
            if (request.componentId == "matchFinder") {
                Seek(request);
                if (answer.IsNull()) answer = {};
            }
            if (answer.IsNull()) throw Refusal("there is no answer to it yet");
        } catch (const Refusal& refusal) {
            Report(&Log::Warning<>, "The stand-in server refuses " + CallName(request) + ": " + refusal.what());
            answer = refusal.told;
            answer.AddRange(OrEmpty(answers.ToRefused(request)));
        }
    } catch (const std::exception& fault) {
        Report(&Log::Error<>, "The stand-in server failed at " + CallName(request) + ": " + fault.what());
    }
    Note(request, answer);
    return answer;
}

Player& GameServer::ThePlayer() {
    if (!player) player = Player::Load(options.player, options.folder.empty() ? "" : options.folder + "/account.json");
    player->lastBattle = match ? match->State() : nullptr;
    return *player;
}

// Whoever has left the battle for the menu sees no result of it.
static Ref<Invocation> NoticeOf(GameResults end) {
    auto* id = end == GameResults::Win ? "left_battle_win" : end == GameResults::Lose ? "left_battle_lose" : "left_battle_draw";
    return New<Invocation>("profile", "NotificationShow", New<Kestrova::Client::NotificationShowArgs>(id, false));
}

void GameServer::TellOfBattle(const List<Ref<Invocation>>& calls) {
    std::string news, rewards, lostResult;
    {
        std::lock_guard guard(lock);
        if (isResultAwaited) {
            lostResult = result;
            rewards = ProtoRpcProtocol().ToMessage(ThePlayer().Balances());  // the login had them: they count once
        }
        for (auto& call : calls) {
            auto end = As<GameResultArgs>(call->arguments);
            if (!end) continue;
            if (end->battleType == BattleType::EventBattle) call = ThePlayer().FinishEvent(*end, match->Seconds());
            auto told = ThePlayer().Finish(*end);
            if (match->IsLeft()) told.Add(NoticeOf(end->gameResults));
            rewards = ProtoRpcProtocol().ToMessage(told);
            result = ProtoRpcProtocol().ToMessage({call});
            isResultAwaited = true;
        }
        news = ProtoRpcProtocol().ToMessage(calls);
    }
    SendAll(news);
    if (!lostResult.empty()) SendAll(lostResult);
    if (isResultAwaited) ForAll([this](int) { toPlayer.Carry([this] { isResultAwaited = false; }); });
    if (!rewards.empty()) SendAll(rewards);
}

// What a call says, as far as it fits on a line and is no secret.
static std::string Told(const Invocation& call) {
    std::string argument = call.arguments ? ToJson(*call.arguments) : "";
    if (As<StringArgument>(call.arguments) || argument.find("oken\"") != argument.npos) return call.ToString();
    return CallName(call) + " " + argument.substr(0, 300);
}

void GameServer::Note(const Invocation& request, const List<Ref<Invocation>>& answer) const {
    if (request.componentId == "time") return;  // which is asked every other second
    Note(Told(request), answer);
}
void GameServer::Note(const std::string& cause, const List<Ref<Invocation>>& calls) const {
    if (options.folder.empty()) return;
    std::ofstream file(options.folder + "/server.log", std::ios::app);
    file << cause << "\n";
    if (!calls.IsNull())
        for (auto& call : calls) file << "    " << Told(*call) << "\n";
}

void GameServer::Answer(const std::string& request, const std::string& calls) {
    std::lock_guard guard(lock);
    answers.Set(request, calls);
}
void GameServer::Call(const std::string& calls) { SendAll(ProtoRpcProtocol().ToMessage(Answers::Calls(calls))); }

void GameServer::Pass(int seconds) {
    std::string news;
    {
        std::lock_guard guard(lock);
        if (!player) return;
        auto calls = player->Pass(seconds);
        FollowFriend();
        if (calls.IsEmpty()) return;
        Note("(others)", calls);
        news = ProtoRpcProtocol().ToMessage(calls);
    }
    SendAll(news);
}

void GameServer::ForAll(const std::function<void(int)>& action) {
    std::lock_guard guard(lock);
    for (int visitor : visitors) action(visitor);
}
void GameServer::SendAll(const std::string& message) {
    ForAll([&](int visitor) { Send(visitor, message); });
}
void GameServer::SendText(const std::string& text) {
    ForAll([&](int visitor) { listener.SendText(visitor, text); });
}
void GameServer::Lose(std::set<std::string> requests, bool isHeard) {
    std::lock_guard guard(lock);
    lost = std::move(requests);
    isLostHeard = isHeard;
}
void GameServer::SlowDown(float seconds, int seed) {
    fromPlayer.SlowDown(seconds, seed);
    toPlayer.SlowDown(seconds, seed + 1);
}
void GameServer::Narrow(float speed) {
    bytesPerSecond = speed;
    toPlayer.SlowDown(0, 1);
}
void GameServer::CutOff() {
    Lose({}, false);
    fromPlayer.Lose();
    toPlayer.Lose();
    ForAll([&](int visitor) { listener.Cut(visitor); });
}
void GameServer::CloseAll(const std::string& reason) {
    ForAll([&](int visitor) { listener.Close(visitor, reason); });
}

bool GameServer::Await(const std::string& request, int times, int seconds) {
    std::unique_lock guard(lock);
    return changed.wait_for(guard, std::chrono::seconds(seconds), [&] { return requests[request] >= times; });
}

std::vector<std::string> GameServer::TakeRequests() {
    std::lock_guard guard(lock);
    return std::exchange(messages, {});
}

const Battle* GameServer::PlayedBattle() {
    std::lock_guard guard(lock);
    return match ? match->Played() : nullptr;
}

}
