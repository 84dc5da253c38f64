#pragma once
#include <functional>
#include <memory>
#include <string>
#include "base/values/exceptions.h"

namespace Engine {

struct NotOpenException : Exception { using Exception::Exception; };

// A connection to a WebSocket server at a ws:// or wss:// address; a wss:// server's certificate is checked.
// It is for one use: connect, exchange frames, close. Its events come on a thread of its own, and none any more
// once it is released. Each connect, successful or not, ends with exactly one OnClose.
class WebSocket {
public:
    struct Events {
        std::function<void()> onOpen;
        std::function<void(int code, const std::string& reason)> onClose;
        std::function<void(std::string)> onText;
        std::function<void(std::string)> onBinary;
        std::function<void(const std::string&)> onError;
    };

    struct Connection;

    WebSocket(const std::string& url, Events events);
    ~WebSocket();

    void ConnectAsync();
    void CloseAsync();
    void Send(std::string bytes);  // one binary frame; throws a NotOpenException
    bool IsOpen() const;           // or closing
    bool Ping();                   // waits up to 5 seconds for the server's answer
    bool HasReceived();            // anything since the last call, if only a part of a message

private:
    std::shared_ptr<Connection> connection;
};

}
