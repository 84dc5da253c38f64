#pragma once
#include <set>
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Core;
class TimeClientRpc;
struct Record;
}

namespace Kestrova::Client {

// One of the server's possible answers to a request, and who hears it. Without a listener it only ends the wait.
class Answer {
public:
    template <class... Args> explicit Answer(Event<Args...>& event, Event<Args...> listeners = {}) {
        expect = [&event, listeners](auto isOver, auto end) {
            event.AddUntil(isOver, [=](Args... args) {
                auto cover = end();  // goes last: what the answer opens comes before the windows that wait
                listeners(args...);
            });
        };
    }
    template <class... Args, class T, class Method>
    Answer(Event<Args...>& event, T* listener, Method method) : Answer(event, Only<Args...>(listener, method)) {}

    std::function<void(std::shared_ptr<const bool> isOver, std::function<std::shared_ptr<void>()> end)> expect;

private:
    template <class... Args, class T, class Method> static Event<Args...> Only(T* listener, Method method) {
        Event<Args...> listeners;
        listeners.Add(listener, method);
        return listeners;
    }
};

// The way to the server for what the player has pressed: he sees that it is under way, and what has become of it. What
// is shown at once, such as a changed deck, and what the game says by itself go by ClientRpcController::Send, since the
// next login tells all of it, unless it would be lost for good. The screen is covered until the server answers:
//
//     _server->Ask("profile", "getMailMessage", New<GetMailMessageArgs>(id), {
//         Answer(_profile->OnSendMailMessage, this, &MailPage::ShowMessage),
//         Answer(_profile->OnMailMessageRefused)});
//
// The first answer ends the request, so that no other is heard; and so does a new login, after which none comes. If the
// server keeps silent for too long, there is one. Should that be in vain, the next wait for the same answer is short,
// and then the screen is free. So it is when a call of the server fails, since that may have been the answer. If it
// wasn't, the answer is still heard, until the player asks for something else.
//
// A window that closes with its question asks first, and hides then: no other comes while the screen is covered.
class ServerRequests : public Object {
public:
    CLASS(ServerRequests, Object)
    NEEDS(
        (Core*) _core,
        (class ClientRpcController*) _clientRpcController,
        (TimeClientRpc*) _time,
        (Reference<class StatusServerChecker>) _statusServerChecker,
        (Reference<class WaitingWindow>) _waitingWindow)
    using Answers = const std::vector<Answer>&;

    // False if it can't be sent now: then nothing was asked, and no answer will be heard.
    bool Ask(String component, String method, Ref<Record> args, Answers answers);
    bool AskQuietly(String component, String method, Ref<Record> args, Answers answers);  // without a cover
    // For a reward, since the server says nothing when there is none: after some seconds the wait is over by itself.
    bool Claim(String component, String method, Ref<Record> args, Answers answers);
    void Cover(Answers answers);  // until one comes to what somebody else asks
    // For what the server takes without a word. That it has arrived is known once the server has answered a question
    // right behind it: until then nothing is done, since a line may be dead for seconds before anybody knows.
    template <class T, class Then>
    bool Deliver(String component, String method, Ref<Record> args, T* listener, Then onArrived, bool covers = true) {
        Event<> arrived;
        if constexpr (std::is_member_function_pointer_v<Then>) arrived.Add(listener, onArrived);
        else arrived.AddUntil(listener->GoneFlag(), onArrived);
        return Deliver(component, method, args, arrived, covers);
    }
    bool Deliver(String component, String method, Ref<Record> args, Event<> arrived = {}, bool covers = true);

private:
    bool Send(String component, String method, Ref<Record> args, Answers answers, bool covers);
    std::function<void()> Expect(String request, Answers answers, bool covers);  // the result ends it

    Event<> _onNextCover;
    std::set<String> _unanswered;  // what has brought a new login, until it is answered after all
};

}
