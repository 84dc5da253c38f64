#include "client/rpc/server_requests.h"
#include "client/init/status_server_checker.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/waiting_window.h"
#include "framework/core.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/time_client_rpc.h"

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
    _core->StartRoutine(_time->GiveUpAfter(TimeForAnswer, [noAnswer] { (*noAnswer)(); }));
    return true;
}

bool ServerRequests::Deliver(String component, String method, Ref<Record> args, Event<> arrived, bool covers) {
    auto isThere = std::make_shared<Event<>>();
    if (!Send(component, method, args, {Answer(*isThere, arrived)}, covers)) return false;
    _time->GetServerTime([isThere] { (*isThere)(); });
    return true;
}

void ServerRequests::Cover(Answers answers) { Expect("", answers, true); }

bool ServerRequests::Send(String component, String method, Ref<Record> args, Answers answers, bool covers) {
    auto end = Expect(component + "." + method, answers, covers);
    if (_clientRpcController->Send(component, method, args)) return true;
    end();
    return false;
}

std::function<void()> ServerRequests::Expect(String request, Answers answers, bool covers) {
    auto isOver = std::make_shared<bool>(false);
    auto cover = std::make_shared<std::shared_ptr<void>>();
    auto end = [=] {
        *isOver = true;
        return std::exchange(*cover, nullptr);
    };
    auto take = [=, this] {
        _unanswered.erase(request);
        return end();
    };
    for (auto& answer : answers) answer.expect(isOver, take);
    _clientRpcController->OnLogged.AddUntil(isOver, [=](String) { end(); });
    if (!covers) return end;
    _onNextCover.Take()();
    *cover = _waitingWindow->Cover();
    auto uncover = [=, this] {
        *cover = nullptr;
        _onNextCover.AddUntil(isOver, end);
    };
    // The call that failed may have been the answer. What else belongs to it has come a moment later.
    _clientRpcController->OnRpcError.AddUntil(isOver, [=, this](auto) { _core->StartRoutine(After(1, uncover)); });
    // A page may ask again as soon as the new login opens it. If that brought another one, nobody could leave the page.
    bool wasInVain = _unanswered.contains(request);
    _core->StartRoutine(_time->GiveUpAfter(wasInVain ? TimeForAnswer : LongestWait, [=, this] {
        if (!*cover) return;
        if (wasInVain) return uncover();
        _unanswered.insert(request);
        bool isLoggedIn = _clientRpcController->isLogin;  // else somebody logs in already, or may not
        if (isLoggedIn && _statusServerChecker) _statusServerChecker->HandOver();  // which brings a new login
    }));
    return end;
}

}
