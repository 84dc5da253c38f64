#include "framework/core_object.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "framework/core.h"

namespace Vantrel {

CoreObject* CoreObject::Make(Core& core) {
    auto* object = Scenes::Make("vantrelCoreObject");
    object->Keep();
    object->endsLast = true;
    auto* component = object->Add<CoreObject>();
    component->core = &core;
    Frame::onFocus.Add(component, &CoreObject::OnFocus);
    Frame::onPause.Add(component, &CoreObject::OnPause);
    Frame::onQuit.Add(component, &CoreObject::OnQuit);
    Scenes::onLoaded.Add(component, &CoreObject::OnSceneLoaded);
    return component;
}

void CoreObject::OnFrame() {
    if (!isOver) core->Update();
}

void CoreObject::OnFocus(bool isGained) {
    if (isGained) core->onApplicationFocus();
}

void CoreObject::OnPause(bool isPaused) {
    core->onApplicationPause(isPaused);
    core->onApplicationPauseLate();
}

void CoreObject::OnQuit() { core->onApplicationQuit(); }

void CoreObject::OnSceneLoaded() { core->onSceneLoaded(); }

}
