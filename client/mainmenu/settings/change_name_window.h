#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class InputField;
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;

// In which the player chooses a name. It sends nothing: whoever opens it gets the name.
class ChangeNameWindow : public WindowBehaviour {
public:
    CLASS(ChangeNameWindow, WindowBehaviour)
    NEEDS((class ProfileController*) _profileController, (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<InputField>) nameField,
        (Link<ButtonClickHandler>) confirmBtn,
        (Link<Text>) confirmBtnText,
        (Link<SceneObject>) closeBtn,
        (Link<Text>) warningText,
        (Link<GroupFader>) changeCost)

    // A first name has to be chosen: the window can't be closed without one.
    void Show(std::function<void(String)> onConfirm, bool isChangeName);
    void ShowWndCustom();
    void Hide() override;

    void OnWake() override;

private:
    void ShowTerms();
    void OnValueChanged();
    void Confirm(const std::function<void(String)>& onConfirm, const String& oldName, bool isChangeName);

    bool mustChoose = false;
};

}
