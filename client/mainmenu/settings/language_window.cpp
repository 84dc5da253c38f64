#include "client/mainmenu/settings/language_window.h"
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/ui/button_click_handler.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void LanguageElement::Set(String text, std::function<void()> onClick) {
    langText->text = text;
    auto* changeBtn = GetBelow<ButtonClickHandler>(true);
    changeBtn->ButtonPressed.Clear();
    changeBtn->ButtonPressed.Add(onClick);
    changeBtn->Get<Image>()->color = {1, 1, 1, 1};
}

void LanguageElement::SetSelected() { GetBelow<ButtonClickHandler>(true)->Get<Image>()->color = {0.74f, 0.92f, 1, 1}; }

void LanguageWindow::Init() {
    WindowBehaviour::Init();
    for (auto* element : elementParrent->GetAllBelow<LanguageElement>(true)) {
        auto language = element->GetLanguage();
        auto name = Strings::Get("str_common_language_" + _stringsInitializer->GetLocaleByLanguage(language));
        element->Set(name, [=, this] { Choose(language); });
        if (language == _stringsInitializer->CurrentLanguage()) element->SetSelected();
    }
}

void LanguageWindow::Choose(String language) {
    if (language == _stringsInitializer->CurrentLanguage()) return;
    _stringsInitializer->ChangeLanguage(language);
    _globalController->RestartGame();
}

}
