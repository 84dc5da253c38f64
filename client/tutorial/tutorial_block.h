#pragma once
#include <functional>
#include <optional>
#include "client/tutorial/tutorial_panel.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_keys.h"
#include "framework/core.h"

namespace Kestrova::Client {

// One tutorial: its steps, each with a trigger of the same name. When a trigger is ready, the step takes its turn:
//
//     class MenuTutorialEmoji : public TutorialBlock {
//     public:
//         MenuTutorialEmoji() : TutorialBlock("tutorial_emoji", {tutorial_emoji_0}, is_emoji_start, is_emoji_end) {}
//         void Run(TutorialTriggersList step) override;
//     };
//
// It remembers nothing itself. The trigger system keeps what is over, so a tutorial that was left half done begins
// again with its first step when the scene is next entered.
class TutorialBlock : public Object {
public:
    CLASS(TutorialBlock, Object)
    NEEDS(
        (Core*) core,
        (class TriggerSystem*) triggerSystem,
        (class AnalyticsController*) analyticsController,
        (Reference<TutorialPanel>) tutorialPanel,
        (Reference<class WindowLineController>) windowLineController,
        (Reference<class BottomPanelView>) bottomPanelView,
        (Reference<class VictoryPanel>) victoryPanel,
        (Reference<class GameTimer>) gameTimer)

    // The key is that of the block in the trigger database. Without the two flags, the block has started once its
    // first step is over, and is finished once its last one is.
    TutorialBlock(String key, std::vector<TutorialTriggersList> steps,
                  std::optional<TriggerBoolParameters> startFlag, std::optional<TriggerBoolParameters> endFlag);

    void Init();
    void CheckIfFinished();  // begins anew what was left half done, and silences what is over
    void CheckTriggers() { if (isActive) CheckTriggersImpl(); }
    bool IsFinished() const { return !isActive || IsFinishedImpl(); }
    void OnControllerDestroyed();  // nothing that waits happens any more

    // In a battle: the hand of cards and the points come in.
    static void SlidePanels(const BottomPanelView& hand, const VictoryPanel& points);

protected:
    // A step whose trigger was ready. The trigger is disposed already, because whatever a step tells the trigger system
    // makes all blocks look at their triggers again. To try once more later, force it ready.
    virtual void Run(TutorialTriggersList step) = 0;
    // A step that waits first may do so itself. Until then each look at the triggers runs it again.
    virtual bool DisposesItself(TutorialTriggersList) const { return false; }

    virtual void CheckTriggersImpl();
    virtual bool IsStartedImpl() const;
    virtual bool IsFinishedImpl() const;
    virtual bool LogsInit() const { return true; }
    virtual void Dispose();
    virtual void Rollback();

    void Start(Routine routine);  // ends with the scene at the latest
    void DoAfterDelay(float seconds, std::function<void()> action);
    bool IsSet(TriggerBoolParameters flag) const;

    static String TextOf(TutorialTriggersList step, const std::string& suffix = "");
    Ref<TutorialBuilder> Popup(TutorialTriggersList step, Vector2 place);  // with that step's text

    // In a battle
    std::shared_ptr<void> PauseGamePlay();  // for as long as somebody holds it
    void ShowPanels();

    using Mode = TutorialBuilder::Mode;
    const String key;
    const std::vector<TutorialTriggersList> steps;

private:
    const std::optional<TriggerBoolParameters> startFlag, endFlag;
    bool isActive = false;
    std::vector<RoutineHandle> delayRoutines;
};

}
