#include "client/init/privacy_policy.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/services/service_settings.h"
#include "client/init/facebook_handler.h"
#include "client/init/init_scene_controller.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/moves.h"
#include "engine/outside/device.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using enum TutorialTriggersList;

void InitTutorialController::SetBlocks() { tutorialBlocks.push_back(std::make_unique<InitTutorialPrivacyPolicy>()); }

InitTutorialPrivacyPolicy::InitTutorialPrivacyPolicy()
    : TutorialBlock("tutorial_privacy_policy", {tutorial_privacy_policy_show}, is_privacy_policy_start,
                    is_privacy_policy_end) {}

void InitTutorialPrivacyPolicy::Run(TutorialTriggersList step) {
    Log::Debug("[InitTutorialPrivacyPolicy] {0}", step);
    auto screen = tutorialPanel->CreateBuilder();
    DoAfterDelay(1, [=, this] {
        screen->mode = Mode::Empty;
        screen->typeImageInPanel = "privacyPolicyShow";
        screen->textBigPanel = Strings::Get("str_tutorial_quick_tip");
        screen->isDarkBackEnable = true;
        screen->Show();
        analyticsController->SendTutorial(step);
    });
}

void PrivacyPolicyPanel::OnEnabled() {
    if (initSceneController) Fade(initSceneController->logo.Get(), 0, 0.2f);
}

void PrivacyPolicyPanel::PrivacyPolicyAccept() {
    triggerSystem->SetBoolParameter(is_privacy_policy_end, true);
    analyticsController->SendTutorial(tutorial_privacy_policy_accept);
    analyticsController->SendTutorialToProductAnalytics("Tutorial_01_Start");
    tutorialPanel->Hide(false);
    initSceneController->StartConnectToServer();
    facebookHandler->FbStart();
}

void PrivacyPolicyPanel::PrivacyPolicyGotoWebTerms() {
    ThisDevice::OpenUrl(ServiceSettings::Get().termsUrl);
    analyticsController->SendTutorial(tutorial_privacy_policy_terms);
}

void PrivacyPolicyPanel::PrivacyPolicyGotoWebPrivacy() {
    ThisDevice::OpenUrl(ServiceSettings::Get().privacyPolicyUrl);
    analyticsController->SendTutorial(tutorial_privacy_policy_privacy);
}

}
