#include "client/arena/ui/arena_timer.h"
#include "base/log/log.h"
#include "client/arena/ui/event_clocks.h"
#include "client/arena/ui/victory_panel.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/ui/game_timer.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr Color White, Alarm = {1, 0.157f, 0.039f}, AddedTime = {0.98f, 0.784f, 0.118f};

void ArenaTimer::OnWake() {
    BuildUp();
    _timerText = Get<Text>();
}

void ArenaTimer::OnEnabled() {
    Hear(_gameTimer->Tick, &ArenaTimer::OnTick);
    Hear(_battleUser->OnGetMatchAddTime, [this](auto args) { if (_isRunning) OnGetMatchAddTime(args); });
    // These battles have clocks of their own, also when they go on after a lost line.
    auto giveWay = [this](auto&&...) { _isReplaced = true, Stop(); };
    Hear(_battleUser->OnInitTimeReward, giveWay);
    Hear(_battleUser->OnInitTreasureBattleData, giveWay);
}

void ArenaTimer::GameStart(int tickCount) {
    _tickCounter = tickCount;
    _isRunning = !_isReplaced;
    if (_isRunning) _timerText->text = ClockText(tickCount / 10);  // no tick may follow
}

void ArenaTimer::SetTimesAndStage(List<int> timeTickMatchByStage, int stage) {
    _timeTickMatchByStage = timeTickMatchByStage;
    _curMatchStage = stage;
    if (timeTickMatchByStage.Count() - 2 < stage)
        Log::Warning("Stage {0} has no length among {1}", stage, timeTickMatchByStage.Count());
}

void ArenaTimer::OnTick() {
    if (_isRunning && --_tickCounter >= 0) ShowTime(_tickCounter);
}

void ArenaTimer::ShowTime(int ticks) {
    int seconds = ticks / 10;
    _timerText->text = ClockText(seconds);
    bool isNewSecond = ticks % 10 == 9;
    if (isNewSecond && seconds <= 12) CountDown(seconds);
}

void ArenaTimer::CountDown(int seconds) {
    // From the tenth last second to the last
    static constexpr Color colors[] = {{1, 0.78f, 0.35f}, {1, 0.78f, 0.35f}, {1, 0.78f, 0.35f}, {1, 0.55f, 0.24f},
                                       {1, 0.55f, 0.24f}, {1, 0.55f, 0.24f}, {1, 0.39f, 0},     {1, 0.39f, 0},
                                       {1, 0.16f, 0.04f}, {1, 0.16f, 0.04f}};
    _timerText->color = seconds % 2 == 0 ? Alarm : White;
    if (seconds == 12) {
        TimeEnding(_victoryPanel->GetLosing());
        endText->size = 60;
        ShowBanner(Strings::Get("str_game_finish_start"), White, "victory_timer_start");
    } else if (seconds == 0) {
        endText->size = 80;
        ShowBanner(Strings::Get("str_game_finish_end"), White, "victory_timer_start");
    } else if (seconds <= 10) {
        endText->size = 90;
        ShowBanner(std::to_string(seconds), colors[10 - seconds], "victory_timer_end");
    }
}

void ArenaTimer::ShowBanner(const String& text, Color color, const char* animation) {
    endText->text = text;
    endText->color = color;
    endTextAnimator->Play(animation);
}

void ArenaTimer::OnGetMatchAddTime(Ref<GetMatchAddTimeArgs> args) {
    Log::Debug("[OnGetMatchAddTime] args.matchStage = {0} time = {1}", args->matchStage, args->time);
    _curMatchStage = args->matchStage;
    if (args->matchStage != 0 && args->matchStage != 1) return;
    _tickCounter = args->time;
    LearnLength(args->matchStage + 1, args->time);
    timeOverImage->SetActive(true);
    if (args->matchStage == 1) return ShowBanner(Strings::Get("str_game_time_sudden_death"), White, "sign_start");
    _timerText->color = White;
    textTimeType->text = Strings::Get("str_time_left_over");
    textTimeType->color = AddedTime;
    ShowBanner(Strings::Get("str_game_time_add", args->time / 10), White, "sign_end");
}

// The list comes with the match, when nobody may know yet that there will be more stages.
void ArenaTimer::LearnLength(int position, int ticks) {
    if (_timeTickMatchByStage.Count() != position) return;
    _timeTickMatchByStage = _timeTickMatchByStage.Copy();
    _timeTickMatchByStage.Add(ticks);
}

int ArenaTimer::GetAllMatchTime() const {
    int seconds = 0;
    for (int ticks : _timeTickMatchByStage) seconds += ticks / 10;
    return seconds;
}

int ArenaTimer::GetTimeMatch() const {
    int begun = std::min(std::clamp(_curMatchStage, -1, 1) + 2, _timeTickMatchByStage.Count());
    int64_t ticks = -_tickCounter;
    for (int i = 0; i < begun; ++i) ticks += _timeTickMatchByStage[i];
    return begun == 0 ? 0 : int(ticks / 10);
}

}
