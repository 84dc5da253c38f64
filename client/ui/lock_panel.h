#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Covers the screen, so that no touch disturbs what is going on. Nobody counts: the last call of Lock holds.
class LockPanelBehaviour : public BaseBehaviour {
public:
    CLASS(LockPanelBehaviour, BaseBehaviour)
    FIELDS((Link<SceneObject>) lockImg)  // catches the touches; it may be a button

    Event<> OnClicked;
    bool isLock = false;

    void Lock(bool islock);
    virtual void LockHandler([[maybe_unused]] bool isLock) {}

    void OnWake() override;
};

// For the tutorial and for requests on their way.
class LockPanel : public LockPanelBehaviour {
public:
    CLASS(LockPanel, LockPanelBehaviour)
    NEEDS((Reference<class TutorialPanel>) _tutorialPanel)
    void LockHandler(bool isLock) override;
};

// For buttons and pop-ups while they move.
class LockAdditionalPanel : public LockPanelBehaviour {
public:
    CLASS(LockAdditionalPanel, LockPanelBehaviour)
};

}
