#pragma once
#include "client/ui/window_behaviour.h"
#include "client/common/localisation/strings_getter.h"

namespace Kestrova::Client {

// Tells the player something, or asks. The message's id chooses its texts, "str_notification_leave_clan_name" and so
// on. Whoever wants to hear of a button adds a handler after Show:
//
//     notification->Show("leave_clan", true, false);
//     notification->OnButtonLeft.Add(this, &ClanPanel::LeaveClan);
class NotificationWnd : public WindowBehaviour {
public:
    CLASS(NotificationWnd, WindowBehaviour)
    NEEDS(
        (Reference<class ShopController>) _shopController,
        (Reference<class SettingsWnd>) _settingsWindow,
        (class GlobalController*) _globalController,
        (Reference<class GameTimer>) _gameTimer,
        (class Profile*) _profile,
        (Reference<class CardInfoWindow>) _cardInfoWnd,
        (Reference<class BuyCardsWindow>) _buyCardsWnd)
    FIELDS(
        (Link<StringsGetter>) nameText,
        (Link<StringsGetter>) descriptionText,
        (Link<SceneObject>) buttonLeft,          // for a question
        (Link<SceneObject>) buttonCenter,        // for a message
        (Link<SceneObject>) buttonRight,
        (Link<SceneObject>) buttonClose,
        (Link<Text>) buttonCenterPrice,          // in place of the label, with the currency beside it
        (Link<SceneObject>) buttonCenterEffect,  // shines around the button
        (List<String>) redLeft)                  // questions whose right answer invites, not the left one
    CALLS(Show, SetTextButton, SetButtonClose, ButtonLeftClk, ButtonCenterClk, ButtonRightClk)

    // The player's answer. They hold until the window hides or tells something else.
    Event<> OnButtonLeft, OnButtonCenter, OnButtonRight;

    void Show(String id, bool isTwoButtons, bool withCenterEffect);
    void Hide() override;

    // After Show, in place of what the id gave
    void SetTextButton(String text, bool isGold);  // the text itself, maybe a price
    void SetTextButtonGoldColor(Color color);
    void SetTextButtonLeft(String key) { LabelOf(buttonLeft).SetNewText(key); }
    void SetTextButtonRight(String key) { LabelOf(buttonRight).SetNewText(key); }
    void SetTextName(String key) { nameText->SetNewText(key); }
    template <class... Args> void SetTextDesc(String key, const Args&... args) {
        descriptionText->SetNewText(key, args...);
    }
    void SetButtonClose(bool isActive) { buttonClose->SetActive(isActive); }
    void SetCenterEffect(bool value);

    void OnEnabled() override;

private:
    static StringsGetter& LabelOf(SceneObject* button) { return *button->GetBelow<StringsGetter>(true); }
    void ShowFromServer(String id, bool isTwoButtons, bool withCenterEffect);
    void ButtonLeftClk() { Answer(OnButtonLeft); }
    void ButtonCenterClk() { Answer(OnButtonCenter); }
    void ButtonRightClk() { Answer(OnButtonRight); }
    void Answer(Event<>& button);
    void ForgetHandlers();
    void ShowPrice(bool isPrice);
    void CloseRentedCard();

    bool _isRentCardEnd = false;
    std::shared_ptr<void> pause;  // of a training battle
};

}
