#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A button that explains what stands beside it.
class ShowPopupButton : public BaseBehaviour {
public:
    CLASS(ShowPopupButton, BaseBehaviour)
    FIELDS((String) _key)  // of the text, without "str_popup_"

    std::function<void()> OnPopupButtonClick;

    void SetKey(String newKey) { _key = newKey; }
};

}
