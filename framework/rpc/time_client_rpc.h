#pragma once
#include <functional>

namespace Vantrel {

// Asks for the server's time, by which the Time service then runs.
class TimeClientRpc {
public:
    virtual ~TimeClientRpc() = default;

    // The server answers in the order of the questions. So when this one is answered, all that was sent before it has
    // arrived. After a new login it isn't answered any more.
    virtual void GetServerTime(std::function<void()> onAnswer = nullptr) = 0;
    virtual void PingStop() = 0;  // no more questions until the next GetServerTime
};

}
