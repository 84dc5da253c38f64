#pragma once
#include <condition_variable>
#include <set>
#include "common/data/battle.h"
#include "server/answers.h"
#include "server/bundles.h"
#include "server/listener.h"
#include "server/slow_line.h"

namespace Server {

class Battle;
class Match;
struct MatchPlan;
struct Player;

// Stands in for the game's server on this machine, so that the client runs without any other. It speaks the real
// protocol. What it says to a request is data (answers.h), or follows from the account of its one player (player.h).
// Safe to call from any thread.
class GameServer {
public:
    struct Options {
        std::string player = "regular";  // one of those in data/players/
        std::string folder;              // where his account is kept, beside server.log: what he asked and was told
        // In which he finds himself after the login: one of those in data/battles/, a number of squads that march and
        // shoot for ever, or "match" for one by the rules.
        std::string battle;
        int port = 0;                    // 0: a free one
        bool isTest = true;              // which may ask what was sent, and tells others when to do something
    };
    GameServer() : GameServer(Options()) {}
    explicit GameServer(Options options);
    ~GameServer();

    std::string Url() const { return "ws://127.0.0.1:" + std::to_string(listener.Port()); }
    std::string ContentUrl() const { return "http://127.0.0.1:" + std::to_string(listener.Port()) + "/content/"; }

    // For tests. Calls are given as in answers.json.
    void Answer(const std::string& request, const std::string& calls);
    void Call(const std::string& calls);
    void Pass(int seconds);  // which others use for what they do by themselves; outside of tests a second each second
    void SendAll(const std::string& message);
    void SendText(const std::string& text);
    // These get lost on their way, or only their answers do, until the line breaks.
    void Lose(std::set<std::string> requests, bool isHeard);
    // From now on whatever comes and goes takes up to so many seconds of the game's time, by chance and in order.
    void SlowDown(float seconds, int seed);
    // From now on the player is told so many bytes a second, a part of a message at a time. With next to none his line
    // is dead, and nobody tells him.
    void Narrow(float bytesPerSecond);
    void CutOff();  // breaks every line, and what is on its way is lost
    void CloseAll(const std::string& reason);

    // Waits until "auth.loginPvp" has come so many times.
    bool Await(const std::string& request, int times = 1, int seconds = 10);
    std::vector<std::string> TakeRequests();  // in the order in which they came; those of one message in one text
    const Battle* PlayedBattle();  // none between two; for the main thread, on which it lives

private:
    void Welcome(int visitor);
    void TakeLeave(int visitor);
    void Send(int visitor, const std::string& message);
    void Hear(int visitor, const std::string& message);
    List<Ref<Invocation>> AnswerTo(const Invocation& request);
    void EndMatch();
    void NewMatch(Ref<MatchPlan> plan);
    void NewMatch(const std::string& written);
    void Seek(const Invocation& request);
    void FollowFriend();
    Player& ThePlayer();
    void TellOfBattle(const List<Ref<Invocation>>& calls);
    void Note(const Invocation& request, const List<Ref<Invocation>>& answer) const;
    void Note(const std::string& cause, const List<Ref<Invocation>>& calls) const;
    void ForAll(const std::function<void(int visitor)>& action);

    const Options options;
    const Bundles bundles;
    std::mutex lock;  // of all below
    Answers answers;
    Ref<Player> player;  // none before his first request
    std::shared_ptr<Match> match;
    std::string result;  // of the last match
    std::atomic<bool> isResultAwaited = false;  // until it has reached the player
    std::condition_variable changed;
    std::set<int> visitors;
    int silence = 0;  // seconds for which others do nothing, since he has only just come
    std::map<std::string, int> requests;
    std::vector<std::string> messages;
    std::set<std::string> lost;  // requests
    bool isLostHeard = false;
    SlowLine fromPlayer, toPlayer;
    std::atomic<float> bytesPerSecond = 0;  // 0: all at once
    Listener listener;  // last: its thread ends first
};

}
