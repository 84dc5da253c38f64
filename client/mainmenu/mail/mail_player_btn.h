#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A button with the number of the messages that wait behind it.
class MailPlayerBtn : public BaseBehaviour {
public:
    CLASS(MailPlayerBtn, BaseBehaviour)
    FIELDS((Link<SceneObject>) objActive, (Link<SceneObject>) objMark, (Link<Text>) newsCountText)

    void SetActive(bool active) { objActive->SetActive(active); }
    void SetNewCount(int count) {
        objMark->SetActive(count >= 1);
        newsCountText->text = std::to_string(count);
    }

    void OnWake() override { BuildUp(); }
};

}
