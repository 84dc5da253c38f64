#pragma once
#include "common/base_behaviour.h"
#include "engine/scenes/scenes.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// The bar of a loading screen.
class LoadingBar : public BaseBehaviour {
public:
    CLASS(LoadingBar, BaseBehaviour)
    FIELDS((Link<Image>) fill, (Link<Text>) percent)

    void SetProgressBar(float progress);  // in percent
    void LoadScene(String name);          // and shows on the rest of the bar how far it is

    void OnWake() override { SetProgressBar(0); }
    void OnFrame() override;

private:
    float loadProgress = 0;  // before the scene began to load
    std::shared_ptr<SceneLoad> load;
};

}
