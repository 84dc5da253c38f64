#pragma once
#include "engine/time/routine.h"

namespace Vantrel {

// Asks for the server's time, by which the Time service then runs.
class TimeClientRpc {
public:
    virtual ~TimeClientRpc() = default;

    // The server answers in the order of the questions. So when this one is answered, all that was sent before it has
    // arrived. After a new login it isn't answered any more.
    virtual void GetServerTime(std::function<void()> onAnswer = nullptr) = 0;
    virtual void PingStop() = 0;  // no more questions until the next GetServerTime

    // For whoever awaits an answer: does this after so many seconds. On a slow line the answer may be on its way for
    // minutes, behind others: then it waits on, until nothing at all has come for as many seconds, or for two minutes.
    virtual Routine GiveUpAfter(float seconds, std::function<void()> action) = 0;
};

}
