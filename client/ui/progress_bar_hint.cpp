#include "client/ui/progress_bar_hint.h"
#include "client/common/localisation/strings_getter.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

void ProgressBarHint::ShowLoading() {
    last = 0;  // OnBegin would show it instead
    Get<StringsGetter>()->SetNewTextWithoutId("Content loading...");
}

void ProgressBarHint::ShowHint() { Show(last = Random::Range(1, hintCount + 1)); }

void ProgressBarHint::Show(int number) {
    Get<StringsGetter>()->SetNewText("str_progress_bar_hint_" + std::to_string(number));
    bool isAboutPowerCards = number >= 14;
    if (powerCardBackground) powerCardBackground->SetActive(isAboutPowerCards);
    if (defaultBackground) defaultBackground->SetActive(!isAboutPowerCards);
}

}
