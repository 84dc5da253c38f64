#pragma once
#include "base/values/event.h"
#include "client/ui/shared_hold.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Covers the screen, so that no touch disturbs what is going on, as long as somebody holds it:
//
//     touches = _lockPanel->Hold();  // std::shared_ptr<void> touches;
class LockPanelBehaviour : public BaseBehaviour {
public:
    CLASS(LockPanelBehaviour, BaseBehaviour)
    FIELDS((Link<SceneObject>) lockImg)  // catches the touches; it may be a button

    Event<> OnClicked;
    bool isLock = false;  // to be read only

    std::shared_ptr<void> Hold();

    void OnWake() override;

protected:
    virtual void LockHandler([[maybe_unused]] bool isLock) {}

private:
    void Lock(bool islock);
    SharedHold holds;
};

// For the tutorial and for requests on their way.
class LockPanel : public LockPanelBehaviour {
public:
    CLASS(LockPanel, LockPanelBehaviour)
    NEEDS((Reference<class TutorialPanel>) _tutorialPanel)

protected:
    void LockHandler(bool isLock) override;
};

// For buttons and pop-ups while they move.
class LockAdditionalPanel : public LockPanelBehaviour {
public:
    CLASS(LockAdditionalPanel, LockPanelBehaviour)
};

}
