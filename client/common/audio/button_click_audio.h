#pragma once
#include "client/common/audio/audio_manager.h"
#include "engine/ui/button.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lets a button click.
class ButtonClickAudio : public BaseBehaviour {
public:
    CLASS(ButtonClickAudio, BaseBehaviour)
    NEEDS((Reference<AudioManager>) audioManager)
    FIELDS(
        (String, "common_simple_click") audioKey,
        (Link<Button>) button)  // the one of its own object unless set

    void OnWake() override {
        BuildUp();
        if (!button) button = Get<Button>();
        if (button) button->onClick.Add(this, &ButtonClickAudio::PlayClick);
    }

private:
    void PlayClick() {
        if (audioManager) audioManager->PlaySound(audioKey);
    }
};

}
