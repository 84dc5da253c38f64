#include "client/ui/popups/popup_clan_btn_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/button_color.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void PopupClanBtnWindow::Show(Buttons buttons, List<ColorType> colorBtn, SceneObject* rect, Position position,
                              Ref<TagSettings> tagSettings) {
    PopupCommonWindow::Show(rect, position, tagSettings);
    SetButtonClickHandler(buttons, {}, colorBtn.IsNull() ? List<ColorType>() : colorBtn);
}

void PopupClanBtnWindow::Show(Buttons buttons, List<int> disabledBtn, SceneObject* rect, Position position,
                              Ref<TagSettings> tagSettings) {
    PopupCommonWindow::Show(rect, position, tagSettings);
    SetButtonClickHandler(buttons, disabledBtn, {});
}

void PopupClanBtnWindow::ShowBelow(SceneObject* rect, Buttons buttons) {
    Buttons closing;
    for (auto& [key, action] : buttons)
        closing.Add(key, [this, action] {
            action();
            Hide();
        });
    Show(closing, rect, Position::Down, New<TagSettings>(TagType::Angle, Vector3{0, 180, 0}, Vector2{}));
}

void PopupClanBtnWindow::SetButtonClickHandler(const Buttons& buttons, const List<int>& disabledBtn,
                                               const List<ColorType>& colorBtn) {
    int i = 0;
    for (auto& button : buttonClickHandler) button->object->SetActive(false);
    for (auto& [key, action] : buttons) {
        auto& button = *buttonClickHandler[i];
        button.object->SetActive(true);
        button.Init();
        button.ButtonPressed.Clear();
        button.ButtonPressed.Add(action);
        button.GetBelow<Text>()->text = Strings::Get(key);
        button.Get<ButtonColor>()->SetButtonIsColored(!disabledBtn.Contains(i));
        auto color = i < colorBtn.Count() ? colorBtn[i] : ColorType::green;
        button.Get<Image>()->picture = buttonColorTypeSprite[int(color)];
        ++i;
    }
}

void PopupClanBtnWindow::Hide() {
    PopupCommonWindow::Hide();
    OnHide();
}

}
