#include "client/init/loading_bar.h"
#include <cmath>
#include "client/common/display_resolution_controller.h"

namespace Kestrova::Client {

void LoadingBar::OnWake() {
    BuildUp();
    if (_displayResolutionController->typeAspectRatio >= TypeAspectRatio::LiteTall)
        object->rectangle->anchoredPosition.y += 60;
    SetProgressBar(0);
}

void LoadingBar::SetProgressBar(float progress) {
    fill->fill = progress / 100;
    percent->text = std::to_string(int(progress)) + "%";
}

void LoadingBar::LoadScene(String name) {
    loadProgress = std::round(fill->fill * 100);
    load = Scenes::LoadInBackground(name);
}

void LoadingBar::OnFrame() {
    if (load) SetProgressBar(std::ceil(loadProgress + load->Progress() * (100 - loadProgress)));
}

}
