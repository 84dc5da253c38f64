#include "client/rpc/time_component.h"
#include "base/log/log.h"
#include "client/rpc/client_rpc_controller.h"
#include "framework/config/config.h"
#include "framework/rpc/session_arguments.h"

namespace Kestrova::Client {

HANDLERS_OF(TimeComponent)

constexpr int TimeOutLimit = 5000;  // milliseconds

void TimeComponent::OnInjected() {
    _core->onReady.Add(this, &TimeComponent::Ready);
    _core->AddListener(this);
    _core->WatchForReadiness([this] { return IsServerTimeValid(); });
    _core->onApplicationPause.Add(this, &TimeComponent::OnPause);
    _clientRpcController->OnLogged.Add([this](String) { _questions.clear(); });
}

void TimeComponent::Ready() {
    auto saved = std::exchange(_savedNow, {});
    if (saved != DateTime()) CorrectTime(float((ServerNow() - saved).TotalSeconds()));
}

DateTime TimeComponent::ClientNow() const { return DateTime{Clock::LocalTicks()}; }

void TimeComponent::GetServerTime(std::function<void()> onAnswer) {
    _nextQuestion = Never;  // until this one is answered
    _stopWatch.Start();
    auto question = New<GetServerTimeArguments>(New<Callback>("time", "setServerTime"));
    if (_clientRpcController->Send("time", "getServerTime", question)) _questions.push_back(onAnswer);
    else Log::Debug("<color=olive>[Time][GetServerTime] No connection to server</color>");
}

void TimeComponent::setServerTime(Ref<SetServerTimeArguments> args) {
    int ping = _stopWatch.Milliseconds();
    _stopWatch.Reset();
    auto now = DateTime::FromUnixSeconds(args->serverTime);
    if (IsServerTimeValid()) CorrectTime(float((now - _now).TotalSeconds()));
    _now = now;
    _nextQuestion = Clock::RealTime() + _config->MainWsRpcClient->period;
    std::function<void()> onAnswer;
    if (!_questions.empty()) {
        onAnswer = std::move(_questions.front());
        _questions.pop_front();
    }
    OnPingAndServerTime(_now, ping);
    if (onAnswer) onAnswer();
}

void TimeComponent::PingStop() {
    _nextQuestion = Never;
    _stopWatch.Reset();
}

void TimeComponent::Update() {
    if (IsServerTimeValid()) _now = _now + TimeSpan::FromSeconds(Clock::UnscaledTime());
    if (Clock::RealTime() >= _nextQuestion) GetServerTime();
    if (_stopWatch.IsRunning()) OnPingDelay(_stopWatch.Milliseconds() < TimeOutLimit);
}

void TimeComponent::OnPause(bool isPaused) {
    if (isPaused) return _stopWatch.Stop();
    PingStop();
    GetServerTime();
}

}
