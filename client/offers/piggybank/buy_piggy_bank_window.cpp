#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "client/rpc/profile/piggy_bank.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BuyPiggyBankWindow::OnEnabled() {
    Hear(_profile->OnOpenPiggyBankChestSuccess, &BuyPiggyBankWindow::OpenPiggyBankChestSuccess);
    Hear(ownTimer->OnTimerEnd, [this] { if (isShowing) Hide(); });
}

void BuyPiggyBankWindow::ShowWnd() {
    ShowData();
    WindowBehaviour::ShowWnd();
}

void BuyPiggyBankWindow::Hide() {
    WindowBehaviour::Hide();
    ownTimer->Stop();
}

void BuyPiggyBankWindow::ShowData() {
    auto& bank = *_profileController->profileData->piggyBankProfile;
    auto chest = _chestRangeDataController->GetPiggyBankDataByLevel(bank.level);
    bool isFull = bank.charging == 100;
    pnlTimer->SetActive(isFull);
    pnlProgressBar->SetActive(!isFull);
    buyBtn->SetActive(!isFull);
    percentSafe->text = Format("{0}%", bank.charging);
    progressBarSafe->fill = bank.charging / 100.f;
    if (isFull) ownTimer->StartTimer(bank.endCoolDown);

    auto dogTags = chest->dogTagsData ? chest->dogTagsData->limitsMinMax : nullptr;
    ammoText->text = "x " + std::to_string(chest->ammo);
    dogtagsText->text = "x " + std::to_string(dogTags ? dogTags->min : 0);
    for (auto& cards : cardInfos)
        cards->Init(chest->necessarilyDrop.IsNull() ? 0 : chest->necessarilyDrop.Get(NameOf(cards->rarity)));
    iconSafe->picture = spritesLevelSafe[std::clamp(bank.level, 0, spritesLevelSafe.Count() - 1)];
    for (int i = 0; i < objectChecks.Count(); ++i) {
        bool isDone = i < bank.level || (isFull && i == bank.level);
        objectChecks[i]->SetActive(isDone);
        objectNumbers[i]->SetActive(!isDone);
    }
}

void BuyPiggyBankWindow::TellToFill() {
    _lineTextInfoStack->ShowTextInfo(Strings::Get("str_buy_piggy_progressbar_empty"), {1, 1, 1}, buyBtn);
}

void BuyPiggyBankWindow::OpenPiggyBankChestSuccess(Ref<OpenPiggyBankChestSuccessArgs> args) {
    _analyticsController->SendReceiptCurrency("chest_PiggyBank", "menu", 1, 1);
    _analyticsController->SendChestActivity("chest_PiggyBank", "opened");
    _piggyBankReadyWindow->ShowOpen(args->loot);
    if (isShowing) ShowData();  // the bank is empty again
}

}
