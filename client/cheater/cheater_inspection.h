#pragma once
#include "client/cheater/cheater_window.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Engine {
class DropDown;
class InputField;
}
namespace Vantrel { class RpcClientFactory; }

namespace Kestrova::Client {

// An object of the scene or one of its components, to look into, switch and delete
class CheaterBtnHierarchyObject : public BaseBehaviour {
public:
    CLASS(CheaterBtnHierarchyObject, BaseBehaviour)
    FIELDS((Link<Text>) name, (Link<Button>) open, (Link<Button>) components, (Link<Button>) activate, (Link<Button>) remove)
};

// Browses the running scene.
class CheaterHierarchy : public CheaterWindow {
public:
    CLASS(CheaterHierarchy, CheaterWindow)
    FIELDS(
        (Link<CheaterBtnHierarchyObject>) row,  // the model of all others
        (Link<Text>) txtHierarchyLog,
        (Link<Button>) btnBack)
    CALLS(GetObjectsRoot, GetObjectsPool, DeleteObjectPool, Back)

    void GetObjectsRoot() { OpenHierarchyChilds(nullptr); }
    void GetObjectsPool();
    void DeleteObjectPool();
    void OpenHierarchyChilds(SceneObject* parent);  // none: the scene's top objects
    void ShowComponentsList(SceneObject* shown);
    void Back();

    void OnEnabled() override { GetObjectsRoot(); }

private:
    void ReleaseFromContent();
    void ListAgain();
    CheaterBtnHierarchyObject& AddRow(const std::string& name, bool isActive);
    void Count(const SceneObject& tree);

    Link<SceneObject> _currentOpenedParent;
    bool _showsComponents = false;  // of one of its children
    bool _showsPool = false;
};

// Sets a field of any component while the game runs. Its value is written as in the files below content/.
class CheaterInspector : public CheaterWindow {
public:
    CLASS(CheaterInspector, CheaterWindow)
    FIELDS(
        (Link<InputField>) objectPath,
        (Link<InputField>) componentName,
        (Link<InputField>) fieldName,
        (Link<InputField>) value,
        (Link<Text>) result)  // or what is wrong
    CALLS(SetField)

    void SetField();
};

// What the connection has carried since counting was switched on.
class CheaterTraffic : public BaseBehaviour {
public:
    CLASS(CheaterTraffic, BaseBehaviour)
    NEEDS(
        (class GlobalController*) _globalController,
        (RpcClientFactory*) _rpcClientFactory,
        (Reference<class Cheater>) _cheater)
    FIELDS((Link<Text>) amounts, (Link<Text>) session, (Link<Text>) control)  // what the switch will do
    CALLS(OnTrafficActive)

    void OnTrafficActive();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

    static String Amount(int64_t bytes);

private:
    void ShowSession();
    Routine OutData();

    RoutineHandle _lastRoutine = 0;
};

// Any of the game's notices, a few seconds from now.
class CheaterSetPushNotification : public CheaterWindow {
public:
    CLASS(CheaterSetPushNotification, CheaterWindow)
    NEEDS((class NotificationController*) _notificationController)
    FIELDS((Link<DropDown>) ddList, (Link<InputField>) inputFieldTime)
    CALLS(SetNewData)

    void SetNewData();

    void OnWake() override;
};

}
