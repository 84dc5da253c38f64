#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The line below a loading bar. A StringsGetter on the same object shows it.
class ProgressBarHint : public BaseBehaviour {
public:
    CLASS(ProgressBarHint, BaseBehaviour)
    FIELDS(
        (int, 16) hintCount,
        (Link<SceneObject>) defaultBackground,    // the last three hints are about power cards
        (Link<SceneObject>) powerCardBackground)  // and have a background of their own

    void ShowLoading();
    void ShowHint();  // any of them

    void OnBegin() override { if (last) Show(last); }  // the player may not have read it on the screen before

private:
    void Show(int number);
    inline static int last = 0;
};

}
