#pragma once
#include <functional>
#include "base/values/string.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// A question with two answers
struct NativeDialog {
    String title, message;
    String yesButton = "Yes", noButton = "No";
    String urlString;  // where the player can read more, if anywhere
};

// Asks by the phone's own pop-ups. Each answer has its action, or none.
class NativePopupController : public Object {
public:
    CLASS(NativePopupController, Object)
    using Action = std::function<void()>;

    void ShowRatePopUp(String title, String message, String yesText, String laterText, String noText, Action yesAction,
                       Action laterAction, Action noAction);  // in the store
    void ShowDialogPopUp(String title, String message, String yesText, String noText, Action yesAction, Action noAction,
                         String url = "");
    void ShowMessagePopUp(String title, String message, String okText, Action okAction);
};

}
