#pragma once
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class InputField;
class Text;
}

namespace Kestrova::Client {

class ButtonColor;
class ClanCardEditor;
struct ClanCreateUnsuccessfullyArgs;

// Where a player founds a clan of his own. It costs ammo, which he pays once the server has agreed.
class CreateClanWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(CreateClanWindow, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class ClanUser*) _clanUser,
        (class ClanParamsList*) _clanParamsList,
        (class AnalyticsController*) _analyticsController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<InputField>) clanNameField,
        (Link<ClanCardEditor>) card,
        (Link<Text>) priceText,
        (Link<ButtonColor>) btnCreate)
    CALLS(OnCreateClick)

    void PreOpen() override;

    void OnWake() override;
    void OnEnabled() override;

private:
    int Price() const;
    bool HasAmmo() const;
    void UpdateCreatePriceText();
    void TrySendAnalytics();
    void OnCreateClick();
    void CreateClan();
    void CreateClanUnsuccessfully(Ref<ClanCreateUnsuccessfullyArgs> args);
};

}
