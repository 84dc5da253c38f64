#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Core;
struct Record;
}

namespace Kestrova::Client {

// One of the server's possible answers to a request, and who hears it. Without a listener it only ends the wait.
class Answer {
public:
    template <class... Args> explicit Answer(Event<Args...>& event, Event<Args...> listeners = {}) {
        expect = [&event, listeners](auto isOver, auto end) {
            event.AddUntil(isOver, [=](Args... args) {
                end();
                listeners(args...);
            });
        };
    }
    template <class... Args, class T, class Method>
    Answer(Event<Args...>& event, T* listener, Method method) : Answer(event, Only<Args...>(listener, method)) {}

    std::function<void(std::shared_ptr<const bool> isOver, std::function<void()> end)> expect;

private:
    template <class... Args, class T, class Method> static Event<Args...> Only(T* listener, Method method) {
        Event<Args...> listeners;
        listeners.Add(listener, method);
        return listeners;
    }
};

// The one way to ask the server for something. The screen is covered until it answers:
//
//     _server->Ask("profile", "getMailMessage", New<GetMailMessageArgs>(id), {
//         Answer(_profile->OnSendMailMessage, this, &MailPage::ShowMessage),
//         Answer(_profile->OnMailMessageRefused)});
//
// The first answer ends the request, so that no other is heard; and so does a new login, after which none comes. Should
// the screen stay covered for too long, there is one. An answer on which somebody fails frees the screen, too.
class ServerRequests : public Object {
public:
    CLASS(ServerRequests, Object)
    NEEDS(
        (Core*) _core,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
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
    template <class T, class Method>
    bool Deliver(String component, String method, Ref<Record> args, T* listener, Method onArrived) {
        Event<> arrived;
        arrived.Add(listener, onArrived);
        return Deliver(component, method, args, arrived);
    }

private:
    bool Deliver(String component, String method, Ref<Record> args, Event<> arrived);
    bool Send(String component, String method, Ref<Record> args, Answers answers, bool covers);
    std::function<void()> Expect(Answers answers, bool covers);  // the result ends it
};

}
