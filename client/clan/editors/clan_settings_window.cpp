#include "client/clan/editors/clan_settings_window.h"
#include "base/log/log.h"
#include "client/clan/editors/clan_card_editor.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/server_requests.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanSettingsWindow::OnEnabled() { Hear(_clanUser->OnUpdateClanData, &ClanSettingsWindow::UpdateClan); }

void ClanSettingsWindow::Show(Ref<ClanData> clan) {
    WindowBehaviour::Show();
    clanData = clan;
    clanNameText->text = clan->name;
    card->Set(*clan);
}

// Others join or leave while the leader writes.
void ClanSettingsWindow::UpdateClan(Ref<UpdateClanDataArgs> args) {
    Log::Debug("обновлены данные по клану в [ClanSettingsWindow]");
    if (!isShowing || args->clanData->clanId != clanData->clanId) return;
    card->Update(*clanData, *args->clanData);
    clanData = args->clanData;
}

void ClanSettingsWindow::OnSaveClick() {
    if (!card->IsChanged(*clanData)) return Hide();
    Log::Debug("Вызвать на сервере метод смены данных по клану");
    auto wish = New<ClanChangeDataArgs>(clanData->clanId, card->Description(), int(card->joiningType), card->Trophies(),
                                        card->badge, card->location, card->joiningType);
    _server->Deliver("clanUser", "clanChangeData", wish, this, &ClanSettingsWindow::Hide);
}

}
