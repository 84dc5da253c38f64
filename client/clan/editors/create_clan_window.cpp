#include "client/clan/editors/create_clan_window.h"
#include "base/log/log.h"
#include "client/clan/editors/clan_card_editor.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_color.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/bad_words.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void CreateClanWindow::OnWake() {
    BuildUp();
    priceText->text = std::to_string(Price());
}

void CreateClanWindow::OnEnabled() {
    Hear(_profileController->OnChangeAmmo, &CreateClanWindow::UpdateCreatePriceText);
    UpdateCreatePriceText();
}

void CreateClanWindow::PreOpen() {
    UpdateCreatePriceText();
    TrySendAnalytics();
}

int CreateClanWindow::Price() const { return _clanParamsList->clanParamsData->priceCreatingClan; }
bool CreateClanWindow::HasAmmo() const { return _profileController->profileData->ammo >= Price(); }

void CreateClanWindow::UpdateCreatePriceText() { btnCreate->SetButtonIsColored(HasAmmo()); }

void CreateClanWindow::TrySendAnalytics() {
    if (!HasAmmo()) _analyticsController->SendNeed("currency", "soft", "union_create", 0, 0, false, "");
}

void CreateClanWindow::OnCreateClick() {
    if (_profileController->profileData->InClan()) return;  // the second of two quick taps
    auto& name = clanNameField->Value();
    if (!HasAmmo()) {
        Log::Debug("[Create Clan Window] Tried to create clan, but player has no enough ammo: {0}  , but required: {1}",
                   _profileController->profileData->ammo, Price());
        _lineTextInfoStack->Tell("str_clan_not_enough_ammo");
    } else if (name.IsNullOrEmpty()) {
        Log::Debug("[Create Clan Window] Tried to create clan with no name");
        _lineTextInfoStack->Tell("str_clan_input_clan_name");
    } else if (BadWords::AreIn(name)) {
        Log::Debug("[Create Clan Window] Tried to create clan with name contained badword");
        _lineTextInfoStack->Tell("str_clan_input_clan_name_bad_words");
    } else {
        CreateClan();
    }
}

void CreateClanWindow::CreateClan() {
    auto clan = New<ClanCreateArgs>(clanNameField->Value(), card->badge, card->Description(), card->joiningType,
                                    card->Trophies(), card->location);
    auto& refused = _clanUser->OnClanCreateUnsuccessfully;
    _server->AskQuietly("clanUser", "createClan", clan,
                        {Answer(_profileController->OnClanCreateSuccessfully),
                         Answer(refused, this, &CreateClanWindow::CreateClanUnsuccessfully)});
}

void CreateClanWindow::CreateClanUnsuccessfully(Ref<ClanCreateUnsuccessfullyArgs> args) {
    switch (args->clanCreateResult) {
        case ClanCreateResult::ErrorInsufficientFunds: return _lineTextInfoStack->Tell("str_clan_not_enough_ammo");
        case ClanCreateResult::ErrorAlreadyExist:
            return _lineTextInfoStack->Tell("str_clan_input_clan_name_already_exists");
        default: return _lineTextInfoStack->Tell("str_clan_create_error_internal");
    }
}

}
