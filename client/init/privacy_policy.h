#pragma once
#include "client/tutorial/tutorial_controller.h"

// Before its first connection the game asks the player to accept the privacy policy and the terms of use. Until then
// InitSceneController waits. The answer is the flag is_privacy_policy_end, which the trigger system keeps.
namespace Kestrova::Client {

class InitTutorialController : public TutorialController {
public:
    CLASS(InitTutorialController, TutorialController)
    void SetBlocks() override;
};

// Brings up the question.
class InitTutorialPrivacyPolicy : public TutorialBlock {
public:
    InitTutorialPrivacyPolicy();
    void Run(TutorialTriggersList step) override;
};

// The buttons below the policy. Reading either document is no consent.
class PrivacyPolicyPanel : public BaseBehaviour {
public:
    CLASS(PrivacyPolicyPanel, BaseBehaviour)
    NEEDS(
        (TriggerSystem*) triggerSystem,
        (AnalyticsController*) analyticsController,
        (class FacebookHandler*) facebookHandler,
        (Reference<TutorialPanel>) tutorialPanel,
        (Reference<class InitSceneController>) initSceneController)
    CALLS(PrivacyPolicyAccept, PrivacyPolicyGotoWebTerms, PrivacyPolicyGotoWebPrivacy)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void PrivacyPolicyAccept();
    void PrivacyPolicyGotoWebTerms();
    void PrivacyPolicyGotoWebPrivacy();
};

}
