#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class InputField; }

namespace Kestrova::Client {

// Fills the clan's chat as its window would: with short texts, and with requests for any card of the player's.
class ClanChatWindowTest : public BaseBehaviour {
public:
    CLASS(ClanChatWindowTest, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class ClanChooseRequestCard>) _clanChooseRequestCardWindow)
    FIELDS((Link<InputField>) inputField)  // seconds between two steps
    CALLS(StartChat, StopChat, SetDuration)

    void StartChat();  // or ends it
    void StopChat();
    void SetDuration();

    void OnWake() override { BuildUp(); }

private:
    Routine ShowMessageRoutine();
    void SendMessageRequestCardsEnd();

    Link<class ClanChatWindow> clanChatWindow;  // also while another page lies in its place
    float durationInSeconds = 0.5f;
    RoutineHandle chatRoutine = 0;
    bool isWindowShown = false;  // a request waits for its card
};

}
