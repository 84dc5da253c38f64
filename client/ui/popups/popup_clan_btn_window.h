#pragma once
#include "base/values/map.h"
#include "client/ui/popups/popup_common_window.h"

namespace Kestrova::Client {

class ButtonClickHandler;

// What can be done with a clan member, a friend or a player of a top list: a column of buttons.
class PopupClanBtnWindow : public PopupCommonWindow {
public:
    CLASS(PopupClanBtnWindow, PopupCommonWindow)
    MEMBER_PLAIN_ENUM(ColorType, green, yellow, red)
    FIELDS(
        (List<Link<ButtonClickHandler>>) buttonClickHandler,
        (List<const Picture*>) buttonColorTypeSprite)  // by ColorType

    using Buttons = Map<String, std::function<void()>>;  // by the keys of their texts, in the column's order

    Event<> OnHide;

    // The colours and the disabled ones go by the buttons' order. What is drawn as disabled can still be pressed.
    using PopupCommonWindow::Show;
    void Show(Buttons buttons, List<ColorType> colorBtn, SceneObject* rect, Position position,
              Ref<TagSettings> tagSettings);
    void Show(Buttons buttons, List<int> disabledBtn, SceneObject* rect, Position position,
              Ref<TagSettings> tagSettings);
    void Show(Buttons buttons, SceneObject* rect, Position position, Ref<TagSettings> tagSettings) {
        Show(buttons, List<int>(), rect, position, tagSettings);
    }
    void ShowBelow(SceneObject* rect, Buttons buttons);  // whichever is pressed, it closes
    void Hide() override;

private:
    void SetButtonClickHandler(const Buttons& buttons, const List<int>& disabledBtn, const List<ColorType>& colorBtn);
};

}
