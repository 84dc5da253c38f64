#pragma once
#include <deque>
#include <limits>
#include "engine/time/stopwatch.h"
#include "framework/core.h"
#include "framework/rpc/handlers.h"
#include "framework/rpc/time.h"
#include "framework/rpc/time_client_rpc.h"

namespace Vantrel { struct SetServerTimeArguments; }

namespace Kestrova::Client {

// The server's clock: the component "time". It runs on with the frames, and each answer sets it anew. After the
// configured period the next question follows, whoever asked the last one: a silent server is a dead line. One whose
// answer waits behind a long message isn't silent.
class TimeComponent : public Object, public Time, public TimeClientRpc, public ClientRpc, public IDependent,
                      public IUpdateListener {
public:
    CLASS(TimeComponent, Object)
    NEEDS((Core*) _core, (class ClientRpcController*) _clientRpcController, (Config*) _config)
    void OnInjected() override;

    DateTime ServerNow() const override { return IsServerTimeValid() ? _now : ClientNow(); }
    DateTime ClientNow() const override;
    int64_t Timestamp() const override { return ServerNow().UnixSeconds(); }
    bool IsServerTimeValid() const { return _now != DateTime(); }

    // The time as stored records hold it. Whoever sets it to that of a record lets CorrectTime tell, once the game is
    // ready, how long ago that was.
    int CurTime() const { return int(Timestamp()); }
    void SetCurTime(int seconds) { _savedNow = DateTime::FromUnixSeconds(seconds); }

    void GetServerTime(std::function<void()> onAnswer = nullptr) override;
    void PingStop() override;
    Routine GiveUpAfter(float seconds, std::function<void()> action) override;
    void Update() override;

    HANDLERS(TimeComponent)
    HANDLES(setServerTime, SetServerTimeArguments)

private:
    void OnPause(bool isPaused);
    void Ready();
    bool MayAnswerCome(double secondsSince, float patience) const;

    static constexpr double Never = std::numeric_limits<double>::infinity();

    DateTime _now;                 // the start of the calendar: the server has not told it yet
    DateTime _savedNow;            // the same while nobody has set it
    double _nextQuestion = Never;  // when it is due
    Stopwatch _stopWatch;          // runs while an answer is awaited
    double _lastWord = 0;          // when anything last came from the server

    struct Question {
        double time;
        std::function<void()> onAnswer;
    };
    std::deque<Question> _questions;  // of this line, without an answer yet
    double _answered = 0;             // the time of the last one with an answer
};

}
