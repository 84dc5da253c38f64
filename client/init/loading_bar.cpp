#include "client/init/loading_bar.h"
#include <cmath>
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float Pace = 200;  // percent a second. A scene that is there at once would only let its picture flash up

void LoadingBar::SetProgressBar(float progress) {
    fill->fill = progress / 100;
    percent->text = std::to_string(int(progress)) + "%";
}

void LoadingBar::LoadScene(String name) {
    loadProgress = std::round(fill->fill * 100);
    load = Scenes::LoadInBackground(name);
    load->mayActivate = false;
}

void LoadingBar::OnFrame() {
    if (!load) return;
    float loaded = std::ceil(loadProgress + load->Progress() * (100 - loadProgress));
    float shown = std::min(loaded, fill->fill * 100 + Pace * Clock::UnscaledTime());
    SetProgressBar(shown);
    load->mayActivate = load->Progress() >= 0.9f && shown == loaded;
}

}
