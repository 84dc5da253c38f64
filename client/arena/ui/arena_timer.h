#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/motion/animator.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct GetMatchAddTimeArgs;

// The match's clock, as the player sees it: the time left of this stage, and a count of its last seconds that nobody
// can miss. After the regular time comes added time, and then sudden death. It stands on the label with the time.
class ArenaTimer : public BaseBehaviour {
public:
    CLASS(ArenaTimer, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class VictoryPanel>) _victoryPanel)
    FIELDS(
        (Link<Text>) endText,  // the big one in the middle of the screen
        (Link<Animator>) endTextAnimator,
        (Link<SceneObject>) timeOverImage,
        (Link<Text>) textTimeType)  // says below the time what it counts

    Event<WarringGroup> TimeEnding;  // with the side that loses

    // A restored match begins with these three, in this order.
    void GameStart(int tickCount);
    void SetTimesAndStage(List<int> timeTickMatchByStage, int stage);  // the regular time is stage -1
    void OnGetMatchAddTime(Ref<GetMatchAddTimeArgs> args);

    void Stop() { _isRunning = false; }
    void CallEnding(WarringGroup side) { TimeEnding(side); }

    // In seconds
    int GetAllMatchTime() const;
    int GetTimeMatch() const;  // how long the match has lasted

    void OnWake() override;
    void OnEnabled() override;

private:
    void OnTick();
    void ShowTime(int ticks);
    void CountDown(int seconds);
    void LearnLength(int position, int ticks);
    void ShowBanner(const String& text, Color color, const char* animation);

    Link<Text> _timerText;
    bool _isRunning = false, _isReplaced = false;
    int64_t _tickCounter = 0;  // left of this stage
    List<int> _timeTickMatchByStage;
    int _curMatchStage = -1;
};

}
