#pragma once

namespace Vantrel {

// Asks for the server's time, by which the Time service then runs.
class TimeClientRpc {
public:
    virtual ~TimeClientRpc() = default;

    virtual void GetServerTime() = 0;
    virtual void PingStop() = 0;  // no more questions until the next GetServerTime
};

}
