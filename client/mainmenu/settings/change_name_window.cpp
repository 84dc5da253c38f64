#include "client/mainmenu/settings/change_name_window.h"
#include "base/text/utf16.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/bad_words.h"
#include "common/strings.h"
#include "engine/ui/input_field.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

void ChangeNameWindow::OnWake() {
    WindowBehaviour::OnWake();
    nameField->onChange.Add([this](String) { OnValueChanged(); });
    nameField->onEnd.Add([this](String) { OnValueChanged(); });
}

void ChangeNameWindow::Show(std::function<void(String)> onConfirm, bool isChangeName) {
    SetRootActive(true);
    confirmBtn->Init();
    ShowTerms();
    closeBtn->SetActive(isChangeName);

    String oldName = _profileController->profileData->name;
    nameField->SetValue(isChangeName ? oldName : String(Format("Player#{0}", Random::Range(1, 100000))));
    nameField->isProposal = !isChangeName;
    confirmBtn->ButtonPressed.Clear();
    confirmBtn->ButtonPressed.Add([=, this] { Confirm(onConfirm, oldName, isChangeName); });
    OnValueChanged();
    if (isChangeName) WindowBehaviour::Show();
    else ShowWndCustom();
}

void ChangeNameWindow::ShowTerms() {
    int changes = _profileController->profileData->changeNameCounter;
    warningText->text = Strings::Get(changes == 0   ? "str_change_name_tip"
                                     : changes == 1 ? "str_change_name_warning"
                                                    : "str_change_name_dogtags");
    changeCost->object->SetActive(changes != 0 && changes != 1);
}

void ChangeNameWindow::ShowWndCustom() {
    ShowWnd();
    mustChoose = true;
}

void ChangeNameWindow::Hide() {
    if (!mustChoose) WindowBehaviour::Hide();
}

void ChangeNameWindow::OnValueChanged() {
    auto& name = nameField->Value();
    bool isNew = Utf16Length(name) > 1 && name != _profileController->profileData->name;
    confirmBtn->SetInteractable(isNew);
    confirmBtnText->color.a = isNew ? 1 : 2 / 3.f;
    changeCost->opacity = isNew ? 1 : 0.67f;
}

void ChangeNameWindow::Confirm(const std::function<void(String)>& onConfirm, const String& oldName,
                               bool isChangeName) {
    String name = nameField->Value();
    if (BadWords::AreIn(name)) return _lineTextInfoStack->Tell("str_change_name_bad_words");
    mustChoose = false;
    Hide();
    if (!name.IsNullOrEmpty() && (name != oldName || !isChangeName)) onConfirm(name);
}

}
