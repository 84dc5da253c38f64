#pragma once
#include "client/common/profile/player_data.h"
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }
namespace Kestrova::Common::Data { struct ChestSlot; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Offers notifications when they would be of use: once a day for each occasion, on a few days, and never again after a
// yes.
class NotificationSubscriberWindow : public WindowBehaviour {
public:
    CLASS(NotificationSubscriberWindow, WindowBehaviour)
    NEEDS(
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class NotificationController*) _notificationController,
        (Time*) _time)
    FIELDS(
        (Link<Text>) questionTxt,
        (List<String>) notificationStringIds)  // the questions, by SourceType
    CALLS(OnAcceptBtnClick)

    void OnFreeChestsOpened();
    void CheckAndResetState();  // a new day allows to ask anew

    void OnWake() override;
    void OnEnabled() override;

private:
    NotificationSubscriberData& Asked() const;
    void OnPause(bool isPause);
    void ChestCharge(Ref<Kestrova::Common::Data::ChestSlot> slot);
    using WindowBehaviour::Show;
    void Show(SourceType type);
    void OnAcceptBtnClick();
};

}
