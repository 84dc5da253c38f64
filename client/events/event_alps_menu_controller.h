#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/event.h"
#include "common/data/reward.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class EventTimer;

// One of the passes: with its number, and with its chest while there is one to win
class EventAlpsStageElement : public BaseBehaviour {
public:
    CLASS(EventAlpsStageElement, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) chestObject,
        (Link<SceneObject>) notActiveObj,  // its three looks; done lies over the others
        (Link<SceneObject>) activeObj,
        (Link<SceneObject>) doneObj,
        (Link<Text>) notActiveNumberTxt,
        (Link<Text>) activeNumberTxt)

    void Init(int stage, bool isAttack, bool isRetry, bool isChest, bool isDone);
};

// "Alps": a way over five passes, each held by an enemy of its own. Who fails at one tries again for dog tags, or begins
// anew at the first.
class EventAlpsMenuController : public BaseBehaviour {
public:
    CLASS(EventAlpsMenuController, BaseBehaviour)
    NEEDS((Reference<class EventController>) _eventController, (Reference<class PopupWindow>) _popupWindow)
    FIELDS(
        (List<Link<EventAlpsStageElement>>) stageElements,
        (Link<SceneObject>) stagePlayButton,
        (Link<SceneObject>) stageRetryButton,
        (Link<Text>) retryPrice,
        (Link<EventTimer>) eventTimer,
        (Link<ScrollView>) scrollView,
        (Link<SceneObject>) alpsInfo,
        (Link<SceneObject>) upperArrow,   // they point to the current pass when it is out of sight
        (Link<SceneObject>) bottomArrow,
        (Vector2, 0, -140) playBtnOffset)  // from its pass
    CALLS(Play, Retry, ShowPopupAlpsInfo)

    void Init(const PlayerEventProfileFixed& event, const List<Ref<RewardElement>>& rewardList, TimeSpan left, int64_t end);

    void OnWake() override;

private:
    void SetPlayBtn(bool isRetry);
    void SnapBtnToStage(SceneObject& button, int stageIndex);
    void SnapTo(int stageIndex);
    int StageElementRelativeToViewport() const;
    void OnScrollChanged();
    void Play();
    void Retry();
    void ShowPopupAlpsInfo();

    int _currentStage = 0;
    int _stageToPlay = 0;
};

}
