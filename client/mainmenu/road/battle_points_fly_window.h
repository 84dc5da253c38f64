#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/battle_points.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

// Lies behind the dialog that tells of a reward, and lets its picture fly: from the road into the dialog, and from there
// to the button that the reward has unlocked.
class BattlePointsFlyWindow : public WindowBehaviour {
public:
    CLASS(BattlePointsFlyWindow, WindowBehaviour)
    NEEDS(
        (Reference<class BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class PanelBattleTabs>) _battleTabs,
        (Reference<class ReferencesContainers>) _references)
    FIELDS(
        (Link<Image>) background,
        (Link<Image>) icon)  // rests where the dialog shows its own

    using Action = std::function<void()>;
    using WindowBehaviour::Show;
    void ShowWnd() override;
    // Without a point on the road the picture is there at once.
    void Show(BattlePointsRewardType type, SceneObject* pointObj, SceneObject* dialogObj, Action flyInAction);
    void CompleteViewEvent(String eventId, Action flyOutAction);
    void FlyOutEnd();

private:
    void OpenDialog();
    void ScaleDialog(float size, Action onComplete);
    SceneObject* ButtonOf(const String& eventId);  // brought into sight; none if it has no button
    SceneObject* TabButton(int tab);
    void FlyOut(SceneObject* target);

    Link<SceneObject> _pointObj, _dialogObj;
    Action _flyInAction, _flyOutAction;
};

}
