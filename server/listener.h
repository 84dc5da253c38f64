#pragma once
#include <functional>
#include <memory>
#include <string>

namespace Server {

struct WebAnswer {
    int status = 200;
    std::string body;
    size_t cutAfter = std::string::npos;  // the line breaks after so many bytes of the body
};

// Takes WebSocket connections and plain web requests on one port of this machine's loopback address.
// Its events come on a thread of its own; the other calls are for any thread.
class Listener {
public:
    struct Events {
        std::function<void(int visitor)> onOpen;
        std::function<void(int visitor, std::string frame)> onFrame;
        std::function<void(int visitor)> onLeave = [](int) {};
        std::function<WebAnswer(const std::string& target, const std::string& body)> onRequest;
        std::function<void()> onSecond;  // once in each
    };

    Listener(int port, Events events);  // port 0: a free one
    ~Listener();

    int Port() const;
    void Send(int visitor, std::string bytes, bool isLast = true);  // else the message goes on with the next
    void SendText(int visitor, std::string text);
    void Close(int visitor, std::string reason);
    void Cut(int visitor);  // without a word, as when the line breaks

private:
    struct Worker;
    std::unique_ptr<Worker> worker;
};

}
