#pragma once
#include "client/rpc/profile/player_user_data.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class PlayerProfileContent;
struct SendPlayerUserDataByUserIdArgs;

// What everybody can see of a player: of this one, of another whom the server knows by his id, or of one whose data is
// there already.
class PlayerProfileWindow : public WindowBehaviour {
public:
    CLASS(PlayerProfileWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile)
    FIELDS(
        (Link<PlayerProfileContent>) pnlPlayerProfileContent,
        (Color, 0.2f, 0.16f, 0.12f, 1) colorNameDefault,
        (Color, 0.88f, 0.54f, 0.07f, 1) colorNameGold)

    void Show() override;
    void Show(String userId);  // as soon as the server has answered
    void Show(Ref<PlayerUserData> playerUserData);
    void ShowWnd() override;
    void Hide() override;

    Color NameColor(Ref<PlayerNameMode> mode) const;  // golden for whoever has earned it

    void OnEnabled() override;

private:
    void OnSendPlayerUserDataByUserId(Ref<SendPlayerUserDataByUserIdArgs> args);

    String _userId = "";  // who is shown, or expected
};

}
