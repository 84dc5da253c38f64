#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A button for the quests
class PlayerDailyQuestBtn : public BaseBehaviour {
public:
    CLASS(PlayerDailyQuestBtn, BaseBehaviour)
    FIELDS((Link<SceneObject>) objActive, (Link<SceneObject>) objMark)

    void SetActive(bool isActive) { objActive->SetActive(isActive); }
    void SetNewCount(int count) { objMark->SetActive(count > 0); }

    void OnWake() override { BuildUp(); }
};

}
