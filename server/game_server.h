#pragma once
#include <condition_variable>
#include <set>
#include "server/answers.h"
#include "server/bundles.h"
#include "server/listener.h"

namespace Server {

// Stands in for the game's server on this machine, so that the client runs without any other. It speaks the real
// protocol but knows no rules: what it says to each request is data (see answers.h). Safe to call from any thread.
class GameServer {
public:
    explicit GameServer(int port = 0, const std::string& folder = "server/data");

    std::string Url() const { return "ws://127.0.0.1:" + std::to_string(listener.Port()); }
    std::string ContentUrl() const { return "http://127.0.0.1:" + std::to_string(listener.Port()) + "/content/"; }

    // For tests. Calls are given as in answers.json.
    void Answer(const std::string& request, const std::string& calls) { answers.Set(request, calls); }
    void Call(const std::string& calls) { SendAll(answers.MessageOf(calls)); }
    void SendAll(const std::string& message);
    void SendText(const std::string& text);
    void CutOff();  // breaks every line
    void CloseAll(const std::string& reason);

    // Waits until "auth.loginPvp" has come so many times.
    bool Await(const std::string& request, int times = 1, int seconds = 10);
    std::vector<std::string> TakeRequests();  // in the order in which they came; those of one message in one text

private:
    void Welcome(int visitor);
    void Hear(int visitor, const std::string& message);
    void ForAll(const std::function<void(int visitor)>& action);

    Answers answers;
    const Bundles bundles;
    std::mutex lock;
    std::condition_variable changed;
    std::set<int> visitors;
    std::map<std::string, int> requests;
    std::vector<std::string> messages;
    Listener listener;  // last: its thread ends first
};

}
