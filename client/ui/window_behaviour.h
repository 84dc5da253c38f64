#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Base of every window that pops up over a scene. Its content file begins with use=widgets/window, which has the parts
// named below. Show opens it at once, ShowLine when no other window is open.
class WindowBehaviour : public BaseBehaviour {
public:
    CLASS(WindowBehaviour, BaseBehaviour)
    NEEDS((Reference<class AudioManager>) _audioManager, (Reference<class WindowLineController>) _windowLineController)
    FIELDS((bool) _showHideUseFade)  // in and out, where others come and go at once
    CALLS(Show, ShowLine, Hide, Close)

    Event<> OnHideWindow;
    bool isShowing = false;

    virtual void Init();
    virtual void Show() { ShowWnd(); }
    virtual void ShowWnd();   // the showing itself, for the queue as well; once more when the profile is a new one
    void ShowLine();
    virtual void Hide();      // an override calls it, since it lets the next window come
    // The player closes it, by its cross, a tap beside it or the phone's back key. One that has to ask, to go on or to
    // give its reward then overrides this: Hide is also called when something was bought or is over.
    // While it takes no touches, as until the server has what he sent by it, it can't be closed either.
    virtual void Close() { if (!groupFader || groupFader->isInteractable) Hide(); }

    void ShowWndAnim();  // lets the panel pop up, right after Show or ShowLine
    void HideWndAnim();  // lets it shrink, and then hides the window

    void RemoveFromShownList();  // stays open, but others may come over it
    void SetRootActive(bool isActive);
    void SetBackFadeBtnActive(bool isActive);

    void OnWake() override { if (!isShowing) Init(); }  // others may have shown it already

protected:
    Link<GroupFader> groupFader;      // on the window's own object
    Link<SceneObject> _windowRoot;    // Root: all that is to be seen
    Link<GroupFader> _blackFadeBack;  // Shade: darkens the screen behind the panel
    Link<Button> _blackFadeButton;    // on the shade
    Link<SceneObject> _mainBackObj;   // Panel
    float _fadeTime = 0.2f;           // seconds

private:
    void StopFading();
    void BecomeWhole();
    void PopTo(float size, float shade, Ease ease, std::function<void()> onComplete);
    bool HasShadedPanel() const { return groupFader && _blackFadeBack && _mainBackObj; }
    float TakePlace();

    RoutineHandle _backOpening = 0;
    bool popsUpLater = false;
    int64_t closedIn = 0;   // frame
    float shadeBefore = 0;  // of the window that it follows
};

}
