#include "client/rpc/server_requests.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/status_server_checker.h"
#include "client/ui/waiting_window.h"
#include "framework/core.h"

namespace Kestrova::Client {

constexpr float TimeForAnswer = 7, LongestWait = 20;  // seconds

bool ServerRequests::Ask(String component, String method, Ref<Record> args, Answers answers) {
    return Send(component, method, args, answers, true);
}

bool ServerRequests::AskQuietly(String component, String method, Ref<Record> args, Answers answers) {
    return Send(component, method, args, answers, false);
}

static Routine After(float seconds, std::function<void()> action) {
    co_await Seconds(seconds);
    action();
}

bool ServerRequests::Claim(String component, String method, Ref<Record> args, Answers answers) {
    auto noAnswer = std::make_shared<Event<>>();
    auto all = answers;
    all.emplace_back(*noAnswer);
    if (!Ask(component, method, args, all)) return false;
    // The core's routines go on when the scene changes.
    _core->StartRoutine(After(TimeForAnswer, [noAnswer] { (*noAnswer)(); }));
    return true;
}

void ServerRequests::Cover(Answers answers) { Expect(answers, true); }

bool ServerRequests::Send(String component, String method, Ref<Record> args, Answers answers, bool covers) {
    auto end = Expect(answers, covers);
    if (_clientRpcController->Send(component, method, args)) return true;
    end();
    return false;
}

std::function<void()> ServerRequests::Expect(Answers answers, bool covers) {
    auto isOver = std::make_shared<bool>(false);
    auto end = [=, this] {
        *isOver = true;
        if (covers) Uncover();
    };
    for (auto& answer : answers) answer.expect(isOver, end);
    // Whoever logs in anew has covered the screen himself, until all is there again.
    _clientRpcController->OnLogged.AddUntil(isOver, [=, this](String) {
        *isOver = true;
        _covering -= covers;
    });
    if (!covers) return end;
    ++_covering;
    _waitingWindow->Show();
    _core->StartRoutine(After(LongestWait, [=, this] {
        bool isLoggedIn = _clientRpcController->isLogin;  // else somebody logs in already, or may not
        if (!*isOver && isLoggedIn && _statusServerChecker) _statusServerChecker->HandOver();  // which brings a new login
    }));
    return end;
}

void ServerRequests::Uncover() {
    if (--_covering == 0 && _waitingWindow) _waitingWindow->Hide();
}

}
