#include "client/cheater/cheater_inspection.h"
#include "client/cheater/cheater.h"
#include "client/cheater/typed_number.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "common/strings.h"
#include "engine/effects/particle_system.h"
#include "engine/motion/animator.h"
#include "engine/objects/values.h"
#include "engine/scenes/find.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "framework/rpc/rpc_client_factory.h"

namespace Kestrova::Client {

void CheaterHierarchy::ReleaseFromContent() {
    for (auto* old : row->object->Parent()->Children())
        if (old != row->object) Destroy(old);
}

constexpr float Grey = 200 / 255.f;
constexpr Color IsOnColor = {0, 1, 0, 1}, IsOffColor = {1, 0, 0, 1}, UndeterminedColor = {Grey, Grey, Grey, 1};

CheaterBtnHierarchyObject& CheaterHierarchy::AddRow(const std::string& name, bool isActive) {
    auto* copy = Scenes::Copy(*row->object, row->object->Parent())->Get<CheaterBtnHierarchyObject>();
    copy->object->name = "Row_" + name;
    copy->object->SetActive(true);
    copy->name->text = name;
    copy->Get<Image>()->color = isActive ? IsOnColor : IsOffColor;
    copy->activate->GetBelow<Text>()->text = isActive ? "Выкл" : "Вкл";
    return *copy;
}

void CheaterHierarchy::OpenHierarchyChilds(SceneObject* parent) {
    ReleaseFromContent();
    _showsComponents = _showsPool = false;
    _currentOpenedParent = parent;
    btnBack->interactable = parent != nullptr;
    auto children = parent ? parent->Children() : Scenes::Tops();
    txtHierarchyLog->text = Format("Лог: \n{0}: {1}", parent ? parent->Path() : "/", children.size());
    for (Link<SceneObject> child : children) {
        auto& line = AddRow(child->name.Text(), child->IsActiveSelf());
        line.open->onClick.Add([this, child] { if (child) OpenHierarchyChilds(child); });
        line.components->onClick.Add([this, child] { if (child) ShowComponentsList(child); });
        line.activate->onClick.Add([this, child] {
            if (child) child->SetActive(!child->IsActiveSelf());
            ListAgain();
        });
        line.remove->onClick.Add([this, child] {
            if (child) Destroy(child.Get());
            ListAgain();
        });
    }
}

void CheaterHierarchy::GetObjectsPool() {
    ReleaseFromContent();
    if (auto* pool = FindByName("ObjectPool")) {
        OpenHierarchyChilds(pool);
        txtHierarchyLog->text = Format("Лог: \nВсего объектов в пуле: {0}", pool->ChildCount());
        _showsPool = true;
    }
    btnBack->interactable = false;
}

void CheaterHierarchy::DeleteObjectPool() {
    if (auto* pool = FindByName("ObjectPool")) Destroy(pool);
}

void CheaterHierarchy::ListAgain() {
    if (_showsPool) GetObjectsPool();
    else OpenHierarchyChilds(_currentOpenedParent);
}

void CheaterHierarchy::Back() {
    if (_showsComponents) ListAgain();
    else if (_currentOpenedParent) OpenHierarchyChilds(_currentOpenedParent->Parent());
}

void CheaterHierarchy::ShowComponentsList(SceneObject* shown) {
    ReleaseFromContent();
    _showsComponents = true;
    btnBack->interactable = true;
    Count(*shown);
    for (Link<Component> component : shown->Components()) {
        auto& line = AddRow(std::string(component->table->name), component->IsEnabled());
        line.open->object->SetActive(false);
        line.components->object->SetActive(false);
        if (!ComponentAs<Animator>(component) && !ComponentAs<BaseBehaviour>(component)) {
            line.Get<Image>()->color = UndeterminedColor;
            line.activate->object->SetActive(false);
        }
        line.activate->onClick.Add([this, component, owner = Link(shown)] {
            if (component) component->SetEnabled(!component->IsEnabled());
            if (owner) ShowComponentsList(owner);
        });
        line.remove->onClick.Add([this, component, owner = Link(shown)] {
            if (component) Destroy(component.Get());
            if (owner) ShowComponentsList(owner);
        });
    }
}

void CheaterHierarchy::Count(const SceneObject& tree) {
    auto count = [&]<class T>(T*) {
        auto all = tree.GetAllBelow<T>(true);
        return Format("{0} / {1}", std::ranges::count_if(all, [](auto* one) { return one->IsOn(); }), all.size());
    };
    txtHierarchyLog->text = Format("Лог: \n{0}\nAnimators: {1}\nParticles: {2}\nImages: {3}", tree.Path(),
                                   count((Animator*)nullptr), count((ParticleSystem*)nullptr),
                                   tree.IsActive() ? tree.GetAllBelow<Image>().size() : 0);
}

// The value is read into a component of its own first, so that a wrong one changes nothing.
void CheaterInspector::SetField() try {
    std::string path = objectPath->Value(), component = componentName->Value(), field = fieldName->Value();
    if (path.starts_with('/')) path.erase(0, 1);  // as the list of objects writes it
    auto* owner = FindByPath(path);
    if (!owner) throw KeyException("No active object is called that");
    auto components = owner->Components();
    auto found = std::ranges::find_if(components, [&](auto* one) { return one->table->name == component; });
    if (found == components.end()) throw KeyException("The object has no such component");
    auto& table = *(*found)->table;
    std::unique_ptr<Object> trial(table.create());
    std::vector<std::function<void()>> references;
    ReadField(*trial, field, {value->Value(), path, owner, &references});
    for (auto& set : references) set();
    table.FindField(field)->copy(*trial, **found, {});
    result->text = "OK";
} catch (const std::exception& wrong) {
    result->text = wrong.what();
}

void CheaterTraffic::OnEnabled() {
    bool isCounting = _rpcClientFactory->NeedCount();
    control->text = isCounting ? "Контроль траффика: Выкл" : "Контроль траффика: Вкл";
    if (_cheater->IsInGame()) ShowSession();
    Stop(_lastRoutine);
    if (isCounting) _lastRoutine = Start(OutData());
}

void CheaterTraffic::ShowSession() {
    int64_t played = (_globalController->timeSession + _cheater->watchSession.Milliseconds()) / 1000;
    session->text = Format("Коннекты: {0}\nРеконнекты: {1}\nВремя сессии: {2} сек",
                           _globalController->countConnectionInSession, _globalController->countReconnectionInSession,
                           played);
}

void CheaterTraffic::OnTrafficActive() {
    _rpcClientFactory->SetNeedCount(!_rpcClientFactory->NeedCount());
    OnEnabled();
}

Routine CheaterTraffic::OutData() {
    while (true) {
        amounts->text = Format("Отпр.: {0}\nПолуч.: {1}", Amount(_rpcClientFactory->TotalSentBytes()),
                               Amount(_rpcClientFactory->TotalReceiveBytes()));
        co_await Seconds(1);
    }
}

String CheaterTraffic::Amount(int64_t bytes) {
    auto rounded = [](double amount) { return std::nearbyint(amount * 100) / 100; };
    if (std::abs(bytes) < 1024) return Format("{0} Байт", bytes);
    if (bytes < 1024 * 1024) return Format("{0} КБайт", rounded(bytes / 1024.0));
    return Format("{0} МБайт", rounded(bytes / 1024.0 / 1024));
}

struct TestNotice {
    const char *key, *text;
};
constexpr TestNotice Notices[] = {
    {"medal_boost", "str_local_notification_boost_medal"},
    {"player_not_in_game_long", "str_local_notification_player_not_in_game_long"},
    {"greeting_player", "str_local_notification_greeting_player"},
    {"not_single_active_chest", "str_local_notification_player_offline_bp_not_opening"},
    {"tutorial_not_end", "str_local_notification_tutorial_not_end"},
    {"new_event", "str_local_notification_new_event"},
    {"magic_friday", "str_local_notification_magic_friday"},
    {"daily_task", "str_local_notification_daily_task_new_task"},
    {"daily_bonus", "str_local_notification_daily_bonus_reward_ready"},
    {"offer_common_1", "str_local_notification_offer_common_1"},
    {"offer_try_german_deck", "str_local_notification_offer_try_german_deck"},
    {"season_end", "str_local_notification_season"}};

void CheaterSetPushNotification::OnWake() {
    CheaterWindow::OnWake();
    List<String> keys;
    for (auto& notice : Notices) keys.Add(notice.key);
    ddList->SetOptions(keys);
}

void CheaterSetPushNotification::SetNewData() {
    auto seconds = inputFieldTime->Value().IsNullOrEmpty() ? 10 : TypedNumber(*inputFieldTime);
    if (!seconds) return;
    auto& notice = Notices[ddList->Value()];
    _notificationController->Send(notice.key, Strings::Get(notice.text), *seconds, true);
}

}
