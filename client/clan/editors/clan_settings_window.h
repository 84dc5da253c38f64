#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/clan.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class ClanCardEditor;
struct UpdateClanDataArgs;

// In which the leader changes his clan, all but its name.
class ClanSettingsWindow : public WindowBehaviour {
public:
    CLASS(ClanSettingsWindow, WindowBehaviour)
    NEEDS((class ClanUser*) _clanUser, (class ServerRequests*) _server)
    FIELDS((Link<Text>) clanNameText, (Link<ClanCardEditor>) card)
    CALLS(OnSaveClick)

    using WindowBehaviour::Show;
    void Show(Ref<ClanData> clan);

    void OnEnabled() override;

private:
    void UpdateClan(Ref<UpdateClanDataArgs> args);
    void OnSaveClick();

    Ref<ClanData> clanData;
};

}
