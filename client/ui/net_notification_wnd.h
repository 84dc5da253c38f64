#pragma once
#include "client/common/localisation/strings_getter.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// The notice of a network or server condition, "no_internet" or "error_server_stopped". It appears without a fade,
// since all motion stops when the line breaks. Its OK button starts the game again, unless somebody else listens to it.
class NetNotificationWnd : public WindowBehaviour {
public:
    CLASS(NetNotificationWnd, WindowBehaviour)
    NEEDS((class FreshStart*) _freshStart, (class GlobalController*) _globalController)
    FIELDS(
        (Link<StringsGetter>) nameText,
        (Link<StringsGetter>) descriptionText,
        (Link<SceneObject>) buttonOk)
    CALLS(Show, ButtonOkAction)

    virtual void Show(String id, bool isShowButton);
    void ShowLogout(const String& reason);  // as the server calls it
    void Hide() override;
    // Once, in place of the new start. It belongs to the notice that is shown.
    void SetListener(std::function<void()> action) { _buttonOkAction = action; }

private:
    void ButtonOkAction();

    std::function<void()> _buttonOkAction;
};

}
