#include "client/cheater/cheater_device.h"
#include "base/log/log.h"
#include "client/cheater/cheater.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "engine/effects/particle_system.h"
#include "engine/effects/renderer.h"
#include "engine/outside/rewarded_ads.h"
#include "engine/scenes/find.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/config/config.h"

namespace Kestrova::Client {

void CheaterDevice::ClickArena(String name) {
    _menuBattles->ChooseArena(name);
    _menuBattles->Play();
    _cheater->ClosePanel();
}

void CheaterDevice::OpenMediationDebugger() { RewardedAds::ShowDebugger(); }

void CheaterDevice::SetSmallTimeForNotification() {
    Log::Debug("[Cheater][SetSmallTimeForNotification]");
    _notificationController->CheaterFixTime();
}

void CheaterDevice::ShowDeviceNotificationList() {
    auto names = _notificationController->GetDeviceNotificationList();
    std::string list;
    for (char c : names.Text()) list.append(c == '\n' ? 2 : 1, c);
    output->text = list.empty() ? "<Empty>" : list;
}

static void CollectTree(const SceneObject& top, std::vector<const SceneObject*>& all) {
    all.push_back(&top);
    for (auto* child : top.ChildList()) CollectTree(*child, all);
}

void CheaterDevice::OnGetCountsObjects() {
    std::vector<const SceneObject*> all;
    for (auto* top : Scenes::Tops()) CollectTree(*top, all);
    int active = 0, images = 0, models = 0, particles = 0;
    for (auto* one : all) {
        if (!one->IsActiveSelf()) continue;
        ++active;
        images += one->Get<Image>() != nullptr;
        if (one->Get<ParticleSystem>()) ++particles;
        else models += one->Get<Renderer>() != nullptr;
    }
    output->text = Format("All objects in 'root' = {0};\nActive objects in 'root' = {1};\n    images = {2};\n    models = {3};\n    particles = {4};",
                          all.size(), active, images, models, particles);
}

void CheaterDevice::ShowWndInspector() {
    if (!inspector) return Log::Error("[ShowWndInspector] Cheater Inspector not found!");
    if (!_windowRuntimeInspector) _windowRuntimeInspector = Scenes::Copy(inspector->Top(), _cheater->object);
    _windowRuntimeInspector->SetActive(true);
}

void CheaterDevice::UnloadResources() { _globalController->UnloadUnusedResources(); }

void CheaterDevice::LeaderboardShow() {
    if (_config->GameSettings->androidTarget != AndroidTarget::GooglePlay) return;
    _cheater->ClosePanel();
    _socialPlatformsHandler->ShowLeaderboard();
}

void CheaterDevice::LoadAchievements() {
    _cheater->ClosePanel();
    Log::Debug("[LoadAchievements] call");
    _socialPlatformsHandler->LoadAchievements([](List<Ref<PlatformAchievement>> achievements) {
        Log::Debug("[LoadAchievements] Achievements length {0}", achievements.Count());
        for (int i = 0; i < achievements.Count(); ++i)
            Log::Debug("[LoadAchievements] {0}) {1} {2} {3}", i, achievements[i]->id, achievements[i]->lastReportedDate,
                       achievements[i]->percentCompleted);
    });
    _socialPlatformsHandler->ShowAchievements();
}

void CheaterDevice::ReportAchievement() {
    Log::Debug("[ReportAchievement] call");
    _socialPlatformsHandler->ReportProgressAchievement("top100", 100, [](bool isReported) {
        Log::Debug("[ReportAchievement] success {0}", isReported);
    });
}

void CheaterDevice::ShopShowNextEmojiPack() { _panelShopEmoji->ShowNextPackCheater(); }

}
