#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"

namespace Kestrova::Client {

// Behind it the menu comes to where the bank stands.
void PiggyBankReadyWindow::Show() {
    WindowBehaviour::Show();
    PlayAnimators(animator, "bank_ready", true);
    if (_horizontalScrollSnap) _horizontalScrollSnap->MoveToScreen(int(PanelScreenType::Battle));
    if (_panelBattleTabs) _panelBattleTabs->SelectTab(0);
}

void PiggyBankReadyWindow::ShowOpen(Ref<LootFromChestData> loot) {
    _lootChest = loot;
    WindowBehaviour::Show();
    PlayAnimators(animator, "bank_open", true);
}

void PiggyBankReadyWindow::Close() {
    if (_lootChest) OnHideAndOpenChest();
    else Hide();
}

void PiggyBankReadyWindow::OnConfirmClick() {
    Hide();
    _buyPiggyBankWindow->btnOfferPiggyBank->UpdateProgress();
    _buyPiggyBankWindow->Show();
}

void PiggyBankReadyWindow::OnHideAndOpenChest() {
    _openCrateWindow->Show(ChestType::None, std::exchange(_lootChest, nullptr));
    Hide();
}

}
