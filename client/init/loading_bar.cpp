#include "client/init/loading_bar.h"
#include <cmath>

namespace Kestrova::Client {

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
