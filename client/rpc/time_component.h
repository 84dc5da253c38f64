#pragma once
#include <vector>
#include "engine/time/stopwatch.h"
#include "framework/core.h"
#include "framework/rpc/handlers.h"
#include "framework/rpc/time.h"
#include "framework/rpc/time_client_rpc.h"

namespace Vantrel { struct SetServerTimeArguments; }

namespace Kestrova::Client {

class ClientRpcController;

// The server's clock: the component "time". It runs on with the frames. Each answer sets it anew and brings one more
// question after the configured period, so whoever asks while one is due starts a second chain of questions.
class TimeComponent : public Object, public Time, public TimeClientRpc, public ClientRpc, public IDependent,
                      public IUpdateListener {
public:
    CLASS(TimeComponent, Object)
    NEEDS((Core*) _core, (ClientRpcController*) _clientRpcController, (Config*) _config)
    void OnInjected() override;

    DateTime ServerNow() const override { return IsServerTimeValid() ? _now : ClientNow(); }
    DateTime ClientNow() const override;
    int64_t Timestamp() const override { return ServerNow().UnixSeconds(); }
    bool IsServerTimeValid() const { return _now != DateTime(); }

    void GetServerTime() override;
    void PingStop() override;
    void Update() override;

    HANDLERS(TimeComponent)
    HANDLES(setServerTime, SetServerTimeArguments)

private:
    void OnPause(bool isPaused);

    DateTime _now;                  // the start of the calendar: the server has not told it yet
    std::vector<double> questions;  // when the next ones are due
    Stopwatch _stopWatch;           // runs while an answer is awaited
};

}
