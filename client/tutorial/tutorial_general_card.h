#pragma once
#include <functional>
#include "client/ui/state_reporter.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The player's first commander, whose card flies into the deck when the guide has led him there.
class TutorialGeneralCard : public BaseBehaviour, public StateReporter::IStateExitHandler {
public:
    CLASS(TutorialGeneralCard, BaseBehaviour)
    NEEDS(
        (class TriggerSystem*) _triggerSystem,
        (class AnalyticsController*) _analyticsController)
    FIELDS((Link<SceneObject>) card)

    void Create() { card->SetActive(true); }
    void MoveToSlot(std::function<void()> onComplete);

    void OnWake() override;
    void OnStateExited(int nameHash) override;

private:
    void Arrive();

    std::function<void()> _onCompleteMoving;
};

}
