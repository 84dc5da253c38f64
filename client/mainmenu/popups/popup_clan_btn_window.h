#pragma once
#include "base/values/map.h"
#include "client/mainmenu/popups/popup_common_window.h"

namespace Kestrova::Client {

// What can be done with a clan member, a friend or a player of a top list.
class PopupClanBtnWindow : public PopupCommonWindow {
public:
    CLASS(PopupClanBtnWindow, PopupCommonWindow)
    MEMBER_PLAIN_ENUM(ColorType, green, yellow, red)

    using Buttons = Map<String, std::function<void()>>;  // by the key of their text, in the order of the column

    Event<> OnHide;

    using PopupCommonWindow::Show;
    void Show(Buttons, List<ColorType>, SceneObject* /*rect*/, Position, Ref<TagSettings>) {}
    void Show(Buttons, SceneObject* /*rect*/, Position, Ref<TagSettings>) {}
    void Show(Buttons, List<int> /*disabledBtn*/, SceneObject* /*rect*/, Position, Ref<TagSettings>) {}
};

}
