#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Brings the menu up to date when the player comes back to it, or the line to the server.
class MainMenuRestoreController : public BaseBehaviour {
public:
    CLASS(MainMenuRestoreController, BaseBehaviour)
    NEEDS((class ClientRpcController*) _clientRpcController, (Reference<class HorizontalScrollSnap>) _pager)
    FIELDS((List<Link<SceneObject>>) displays)  // all that shows something of the profile is below them

    // Each login makes a new profile. Then everything that can be seen comes into sight once more, and so fills itself.
    void ShowNewProfile();
    // Asks for the server's time. The countdowns listen to the answer, Profile::OnSetRestoreMainMenuData.
    void SendRestoreMainMenu();

    void OnWake() override;

private:
    void OnPause(bool isPause);
};

}
