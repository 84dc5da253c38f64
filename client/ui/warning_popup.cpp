#include "client/ui/warning_popup.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void WarningPopup::Display(String idText, bool withAnswer, std::function<void(bool)> onClose, String textButton) {
    object->SetActive(true);
    popupText->text = Strings::Get(idText);
    _onClose = std::move(onClose);
    okButton->SetActive(!withAnswer);
    answers->SetActive(withAnswer);
    okButton->GetBelow<Text>(true)->text = textButton;
}

void WarningPopup::Close(bool value) {
    object->SetActive(false);
    if (auto onClose = std::exchange(_onClose, nullptr)) onClose(value);  // it may show the next warning
}

}
