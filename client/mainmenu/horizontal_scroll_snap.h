#pragma once
#include "base/values/event.h"
#include "base/values/list.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"
#include "framework/injection/reference.h"

namespace Engine { class ScrollView; }

namespace Kestrova::Client {

class MenuPanelBottomElement;

// The pager of the main menu: a strip of screens side by side, moved by swipes and by the buttons at the bottom.
// It stands on the object of a ScrollView, whose content is the strip. The screens are as large as its parent.
//
// What a screen hears, and when:
//
//               a button                  a finger
//     PreOpen   at the press              as it begins to drag: both neighbours, since either may come into sight
//     PreClose  at the press: all others  as it leaves beyond the middle: all but the one there
//     PostOpen  at the press              when the strip has nearly come to rest
//     PostClose just before another's PostOpen
class HorizontalScrollSnap : public BaseBehaviour, public IBeginDrag, public IDrag, public IEndDrag {
public:
    CLASS(HorizontalScrollSnap, BaseBehaviour)
    static constexpr int order = 1;  // the screens' tabs begin before
    NEEDS(
        (Reference<class ButtonsBottomAndMarksList>) _markList,
        (class DisplayResolutionController*) _displayResolutionController,
        (class GlobalController*) _globalController,
        (Reference<class PanelClanTabs>) _panelClanTabs,
        (class ProfileController*) _profileController)
    FIELDS((List<Link<MenuPanelBottomElement>>) buttons)  // one for each screen, to which a click on it leads
    CALLS(MoveToScreen, NextScreenCommand, PrevScreenCommand)

    // With the screen's number, together with what the screen itself hears
    Event<int> OnScreenPreOpen, OnScreenPostOpen, OnScreenPreClose, OnScreenPostClose;
    Event<int> OnScreenSelected;  // its button is lit: beyond the middle of the way there, or at the press
    Event<> OnScreenContainerInit;

    void MoveToScreen(int number);  // glides there
    void NextScreenCommand() { GlideTo(currentScreen + 1); }
    void PrevScreenCommand() { GlideTo(currentScreen - 1); }
    void FixPosScreen(int number);  // jumps there
    void ShowScreenAgain();  // as if the player had left the current one and come back
    void ActivateScrollRect();
    void DeactivateScrollRect();    // no swiping; the buttons still work

    int CurrentScreen() const;      // by where the strip stands just now
    bool IsCurrent(const SceneObject& thing) const;  // it is on the current one
    int currentScreen = 0;          // the last one that was told PostOpen
    float screenOffsetX = 40, screenOffsetY = 0;  // by how much a screen is wider and higher than what the player sees

    void OnWake() override;
    void OnBegin() override;
    void OnFrame() override;
    bool WantsDrag(const PointerEvent&) override { return false; }  // the ScrollView decides
    void OnBeginDrag(PointerEvent*) override;
    void OnDrag(PointerEvent*) override;
    void OnEndDrag(PointerEvent*) override;

private:
    void LayOutScreens();
    void OnPause(bool isPause);

    SceneObject& Strip() const;
    bool IsScreen(int number) const;
    Vector3 PositionOf(int screen) const;  // of the strip, when this screen is in the middle
    int NearestScreen() const;
    void GlideTo(int screen);
    void Glide();

    IOpenCloseScreen* Screen(int number) const;
    void Tell(int screen, void (IOpenCloseScreen::*call)(), const Event<int>& event);
    void PreOpen(int screen) { Tell(screen, &IOpenCloseScreen::PreOpen, OnScreenPreOpen); }
    void PostOpen(int screen) { Tell(screen, &IOpenCloseScreen::PostOpen, OnScreenPostOpen); }
    void PreClose(int screen) { Tell(screen, &IOpenCloseScreen::PreClose, OnScreenPreClose); }
    void PostClose(int screen) { Tell(screen, &IOpenCloseScreen::PostClose, OnScreenPostClose); }
    void MoveToScreenPreOpenPreClose(int number);  // which closes all others
    void ChangeScreen(int num);  // it is the current one from now on
    void CheckNewScreen(int number);
    void ChangeBulletsInfo(int screen);

    ScrollView* _scrollView = nullptr;
    Vector2 _coveredSize;
    int _selected = -1;  // whose button is lit
    bool _lerp = false;  // gliding to the target
    Vector3 _lerp_target;
    bool _isDragging = false;
    int _fastSwipeCounter = 0;  // frames of the drag
    Vector3 _startPosition;     // of the strip, when the drag began
};

}
