// A card rises by copies of itself and ammo. Power cards stand in for missing copies, and dog tags for missing ammo if
// the server offers it.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/ui/notification_wnd.h"
#include "common/lists/shop_list.h"
#include "common/utils.h"

namespace Kestrova::Client {

constexpr Color Unpayable(1, 0, 0);

Ref<CardRarityData> DeckController::NextLevelOf(CardType cardType) const {
    return _cardRarityController->NextLevel(DataOf(cardType)->cardRarity,
                                            _profileController->profileData->GetCardLevel(cardType));
}

UpgradeStateCard DeckController::CanUpgrade(CardType cardType) const {
    auto& profile = *_profileController->profileData;
    if (!profile.cards.Contains(cardType)) return UpgradeStateCard::canNotUpgrade;
    if (_profileController->IsMaxLevel(cardType)) return UpgradeStateCard::maxLevel;
    int64_t copies = int64_t(profile.GetCardCount(cardType)) + _profileController->GetPowerCardsFor(cardType);
    bool isEnough = copies >= NextLevelOf(cardType)->countCardForNextLevel;
    return isEnough ? UpgradeStateCard::canUpgrade : UpgradeStateCard::canNotUpgrade;
}

void DeckController::CardFill(CardType cardType) {
    auto& look = *Found(cardType)->cardVisualizer;
    _cardLooks->FillProgress(look, cardType);
    look.SetLevel(_profileController->profileData->GetCardLevel(cardType));
    SetNewPanel(cardType);
}

void DeckController::FillAllCards() {
    for (auto& [type, card] : _cardInStore.cards) CardFill(type);
    deckEditor->RenewButtons();
}

// Its success is shown before the server has answered, so it has to hear the question.
bool DeckController::CanAskForUpgrade() const { return !_clickUpgrade && _clientRpcController->isLogin; }

// The window of the chosen card opens first, and shows what the upgrade brings.
void DeckController::OnUpgradeCard() {
    if (!deckEditor->chosenCard) return;
    auto type = deckEditor->chosenCard->cardType();
    bool isWindowOpen = _cardInfoWindow->isShow;
    if (isWindowOpen && !CanAskForUpgrade()) return;
    if (isWindowOpen && _profileController->IsEnoughAmmoForUpgrade(type)) return UpgradeByAmmo();
    bool isFirstLesson = _globalController->isMainTutorialActive &&
                         _profileController->playerData->completedStepBattleTutorial == 0 &&
                         type == CardType::DeployRookie;
    if (isFirstLesson) _analyticsController->SendTutorialToProductAnalytics(
        isWindowOpen ? "Tutorial_11.1_Upgrade" : "Tutorial_11.2_Upgrade");
    if (isWindowOpen) _shopController->HasAmmo(NextLevelOf(type)->priceForNextLevel);  // he hasn't, and is told
    else deckEditor->chosenCard->ShowCardInfoWindow();
}

void DeckController::ShowNotEnoughCristal() {
    _notificationWnd->Show("not_enougth_cristal", false, false);
    _notificationWnd->OnButtonCenter.Add([this] { _shopController->ScrollToTokens(); });
}

void DeckController::OnShowUpgradeForDogTags(Ref<ShowUpgradeForDogTagsArgs> offer) {
    _notificationWnd->Show("not_enougth_money", false, false);
    _notificationWnd->SetTextButton(std::to_string(offer->dogTags), true);
    if (_profileController->profileData->dogTags < offer->dogTags) {
        _notificationWnd->SetTextButtonGoldColor(Unpayable);
        _notificationWnd->OnButtonCenter.Add(this, &DeckController::ShowNotEnoughCristal);
    } else if (!_clickUpgrade) {
        _dogTags = offer->dogTags;
        _notificationWnd->OnButtonCenter.Add(this, &DeckController::UpgradeByDogTags);
    }
}

// Where the currencies went, for analytics: "upgrade_card_rook_3" to its third level.
static String SourceOf(const String& card, int level) { return "upgrade_" + card + "_" + std::to_string(level + 2); }

void DeckController::UpgradeByAmmo() {
    auto type = deckEditor->chosenCard->cardType();
    auto& profile = *_profileController->profileData;
    int price = NextLevelOf(type)->priceForNextLevel;
    auto source = SourceOf(_profileController->CardCurrency(type), profile.GetCardLevel(type));
    _profileController->AddAmmo(-price, "CardUpgrade");
    _analyticsController->SendExpendCurrency("soft", source, price, profile.ammo, 1, NameOf(type));
    SendUpgrade(type, false);
}

// The server takes the ammo that he has, and dog tags for the rest.
void DeckController::UpgradeByDogTags() {
    if (!CanAskForUpgrade() || !deckEditor->chosenCard) return;
    auto type = deckEditor->chosenCard->cardType();
    auto& profile = *_profileController->profileData;
    auto source = SourceOf(_profileController->CardCurrency(type), profile.GetCardLevel(type));
    int bought = Utils::GetAmmoByDogTag(_dogTags, _shopList->shopListData->ratioCurrency);
    int paid = NextLevelOf(type)->priceForNextLevel - bought, left = profile.ammo - paid;
    if (paid < 0) _analyticsController->SendReceiptCurrency("soft", source, -paid, left);
    else _analyticsController->SendExpendCurrency("soft", source, paid, left, 1, NameOf(type));
    _analyticsController->SendExpendCurrency("hard", source, _dogTags, profile.dogTags - _dogTags, 1, NameOf(type));
    SendUpgrade(type, true);
}

void DeckController::SendUpgrade(CardType type, bool isForDogTags) {
    _clickUpgrade = true;
    auto& profile = *_profileController->profileData;
    auto rarity = DataOf(type)->cardRarity;
    int held = profile.GetCardCount(type), level = profile.GetCardLevel(type);
    int missing = std::max(0, NextLevelOf(type)->countCardForNextLevel - held);
    int spent = NextLevelOf(type)->countCardForNextLevel - missing;

    int price = isForDogTags ? 0 : NextLevelOf(type)->priceForNextLevel;
    auto upgrade = std::make_shared<Upgrade>(type, level + 1, spent, price);
    _upgradesUnderWay.push_back(upgrade);
    auto send = [&](const char* method, Ref<Record> wish) {  // some servers say nothing unless they refuse
        _server->Deliver("profile", method, wish, this, [=, this] { std::erase(_upgradesUnderWay, upgrade); }, false);
    };
    if (isForDogTags && missing > 0) send("upgradePowerCardByDogTags", New<UpgradePowerCardByDogTagsArgs>(type));
    else if (isForDogTags) send("getUpgradeByDogTags", New<GetUpgradeByDogTagsArgs>(type));
    else if (missing > 0) send("upgradePowerCardByAmmo", New<UpgradePowerCardByAmmoArgs>(type));
    else send("getUpgradeByAmmo", New<GetUpgradeByAmmoArgs>(type));

    auto card = _profileController->CardCurrency(type), source = SourceOf("card", level);
    _analyticsController->SendExpendCurrency(card, source, spent, held - spent, 1, NameOf(type));
    _analyticsController->SendCardUpgradedToProductAnalytics(card, level);
    if (missing > 0) _analyticsController->SendExpendCurrency(AnalyticsController::GetPowerCardName(rarity), source,
        missing, profile.GetPowerCards(rarity) - missing, 1, NameOf(type));

    OnUpgradeCardEnd();
    _profileController->ResetBattleCountWithoutUpgrade();
}

// The server answers in order, so it means the oldest one.
void DeckController::UpgradeIsRefused() {
    Log::Debug("Карта прокачена не успешно, перезапустить клиент");
    if (_upgradesUnderWay.empty()) return;
    auto upgrade = _upgradesUnderWay.front();
    std::erase(_upgradesUnderWay, upgrade);
    auto& card = *_profileController->profileData->cards[upgrade->type];
    --card.cardLevel;
    card.cardCount += upgrade->copies;  // others may have come meanwhile
    _clickUpgrade = false;
    _profileController->AddAmmo(upgrade->ammo, "CardUpgrade");
    _profileController->OnChangeCardCount();
    CardFill(upgrade->type);
    TellOfFailure();
}

// What was under way when the line broke may have been lost. The new profile tells.
void DeckController::CheckUpgrades() {
    for (auto& upgrade : std::exchange(_upgradesUnderWay, {}))
        if (_profileController->profileData->GetCardLevel(upgrade->type) < upgrade->level) TellOfFailure();
}

void DeckController::TellOfFailure() {
    if (_upgradesUnderWay.empty()) _upgradeWindow->CallOff();  // else it speaks of a later one
    _notificationWnd->Show("undefined_error", false, false);
}

// The player sees his card risen before the server has answered.
void DeckController::OnUpgradeCardEnd() {
    auto type = deckEditor->chosenCard->cardType();
    auto& profile = *_profileController->profileData;
    auto last = NextLevelOf(type);
    int held = profile.GetCardCount(type), needed = last->countCardForNextLevel;
    _cardInfoWindow->Hide();
    ++profile.cards[type]->cardLevel;
    _oldPoints = profile.experience;
    _newPoints = _oldPoints + last->pointsForUpgrade;
    _upgradeWindow->Show(type, *Found(type)->cardVisualizer, profile.GetCardLevel(type), held, needed, _upgradesMetric);
    _profileController->ReduceCardFromProfile(type, needed);
    deckEditor->UnChooseCardBase();
    CardFill(type);
}

// What the card has brought comes out of it.
void DeckController::HideUpgradeWindow() {
    if (!_pointsFly) return;
    auto from = _pointsFly->StartAt(*_upgradeWindow->cardVisualizer->object);
    _pointsFly->FlyToUpMenuExperience(from, _oldPoints, _newPoints);
}

}
