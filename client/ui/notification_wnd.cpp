#include "client/ui/notification_wnd.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/deck/card_info_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/shop_controller.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/ui/game_timer.h"
#include "client/ui/price_label.h"

namespace Kestrova::Client {

void NotificationWnd::OnEnabled() { Hear(_profile->OnNotificationShow, &NotificationWnd::ShowFromServer); }

void NotificationWnd::ShowFromServer(String id, bool isTwoButtons, bool withCenterEffect) {
    Show(id, isTwoButtons, withCenterEffect);
}

void NotificationWnd::Show(String id, bool isTwoButtons, bool withCenterEffect) {
    if (isShowing) ForgetHandlers();  // of the message that this one replaces: they answer another question
    SetRootActive(true);
    if (_globalController->isMainTutorialActive && _gameTimer) pause = _gameTimer->Hold();
    if (_audioManager) _audioManager->PlaySound("common_light_popup");

    auto key = "str_notification_" + id;
    nameText->SetNewText(key + "_name");
    descriptionText->SetNewText(key + "_desc");
    buttonLeft->SetActive(isTwoButtons);
    buttonRight->SetActive(isTwoButtons);
    buttonCenter->SetActive(!isTwoButtons);
    if (isTwoButtons) {
        LabelOf(buttonLeft).SetNewText(key + "_button_left");
        LabelOf(buttonRight).SetNewText(key + "_button_right");
        bool isRedLeft = redLeft.Contains(id);
        buttonLeft->Get<Image>()->picture = FindPicture(isRedLeft ? "button_red" : "button_green");
        buttonRight->Get<Image>()->picture = FindPicture(isRedLeft ? "button_green" : "button_red");
    } else LabelOf(buttonCenter).SetNewText(key + "_button_center");

    if (id == "dogtags") {
        if (_shopController) OnButtonCenter.Add(_shopController.Value(), &ShopController::ScrollToTokens);
        if (_settingsWindow) OnButtonCenter.Add(_settingsWindow.Value(), &SettingsWnd::Hide);
    }
    if (id == "end_rent_card") _isRentCardEnd = true;
    SetCenterEffect(withCenterEffect);
    WindowBehaviour::Show();
}

void NotificationWnd::Hide() {
    if (!isShowing) return;
    WindowBehaviour::Hide();
    SetCenterEffect(false);
    ForgetHandlers();
    pause = nullptr;
    if (std::exchange(_isRentCardEnd, false)) CloseRentedCard();
}

void NotificationWnd::CloseRentedCard() {
    if (_cardInfoWnd && _cardInfoWnd->isShow && _cardInfoWnd->IsRentedCardInfo()) _cardInfoWnd->Hide();
    if (_buyCardsWnd && _buyCardsWnd->isShowing && _buyCardsWnd->IsRentCard) _buyCardsWnd->Hide();
}

// The window is hidden first, so that an answer may show the next message.
void NotificationWnd::Answer(Event<>& button) {
    auto pressed = button.Take();
    Hide();
    pressed();
}

void NotificationWnd::ForgetHandlers() {
    for (auto* button : {&OnButtonLeft, &OnButtonCenter, &OnButtonRight}) button->Clear();
}

void NotificationWnd::SetCenterEffect(bool value) {
    if (buttonCenterEffect) buttonCenterEffect->SetActive(value);
    ShowPrice(false);
}

void NotificationWnd::SetTextButton(String text, bool isGold) {
    LabelOf(buttonCenter).SetNewTextWithoutId(text);
    buttonCenterPrice->text = text;
    if (isGold) buttonCenterPrice->color = {1, 1, 1, 1};
    ShowPrice(isGold);
}

void NotificationWnd::SetTextButtonGoldColor(Color color) { buttonCenterPrice->color = color; }

void NotificationWnd::ShowPrice(bool isPrice) {
    buttonCenterPrice->object->SetActive(isPrice);
    LabelOf(buttonCenter).object->SetActive(!isPrice);
    ColorForPrice(*buttonCenter, isPrice);
}

}
