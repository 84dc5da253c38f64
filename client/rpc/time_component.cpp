#include "client/rpc/time_component.h"
#include "base/log/log.h"
#include "client/rpc/client_rpc_controller.h"
#include "framework/config/config.h"
#include "framework/rpc/session_arguments.h"

namespace Kestrova::Client {

HANDLERS_OF(TimeComponent)

constexpr float TimeOutLimit = 5, LongestPatience = 120;  // seconds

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
    bool isSent = _clientRpcController->Send("time", "getServerTime", question);
    if (isSent) _questions.push_back({Clock::RealTime(), onAnswer});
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
        onAnswer = std::move(_questions.front().onAnswer);
        _answered = _questions.front().time;
        _questions.pop_front();
    }
    OnPingAndServerTime(_now, ping);
    if (onAnswer) onAnswer();
}

void TimeComponent::PingStop() {
    _nextQuestion = Never;
    _stopWatch.Reset();
}

// A slow line brings it late, behind others. But a server that speaks of others only won't answer any more.
bool TimeComponent::MayAnswerCome(double secondsSince, float patience) const {
    return secondsSince < LongestPatience && Clock::RealTime() - _lastWord < patience;
}

// The server answers in order. So once it has told a time that was asked for later, the awaited answer isn't on its way.
Routine TimeComponent::GiveUpAfter(float seconds, std::function<void()> action) {
    double begin = Clock::RealTime();
    co_await Seconds(seconds);
    while (_answered <= begin && MayAnswerCome(Clock::RealTime() - begin, seconds)) co_await NextFrame();
    action();
}

void TimeComponent::Update() {
    if (_clientRpcController->HasReceived()) _lastWord = Clock::RealTime();
    if (IsServerTimeValid()) _now = _now + TimeSpan::FromSeconds(Clock::UnscaledTime());
    if (Clock::RealTime() >= _nextQuestion) GetServerTime();
    double waited = _stopWatch.Milliseconds() / 1000.;
    if (_stopWatch.IsRunning()) OnPingDelay(waited < TimeOutLimit || MayAnswerCome(waited, TimeOutLimit));
}

void TimeComponent::OnPause(bool isPaused) {
    if (isPaused) return _stopWatch.Stop();
    PingStop();
    GetServerTime();
}

}
