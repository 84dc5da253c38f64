#include "client/offers/offer_sale_window.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/offers/offer_sale_info_window.h"
#include "client/rpc/profile/offers.h"
#include "client/ui/menu_timers.h"
#include "client/ui/notification_wnd.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

using OfferType = OfferSaleInfo::OfferType;

void OfferSaleWindow::OnEnabled() {
    Hear(_profileController->OnBuyOfferSaleSuccessfully, &OfferSaleWindow::OnBuyOfferSaleSuccessfully);
    Hear(labelTimer->OnTimerEnd, [this] { if (isShowing) Hide(); });
}

void OfferSaleWindow::Show(OfferType offerType, String source) {
    Log::Debug("[OfferSaleWindow] {0}, {1}", offerType, source);
    if (!_offerSaleParamsList->GetData(offerType))
        return Log::Error(Format("[InitPacks] Packs of '{0}' not found!", offerType));
    if (!isShowing && _next.empty() && _currentOfferType == OfferType::None) return Open(offerType);
    if (offerType != _currentOfferType && !std::count(_next.begin(), _next.end(), offerType)) _next.push_back(offerType);
}

void OfferSaleWindow::Open(OfferType offerType) {
    _currentOfferType = offerType;
    labelTimer->StartTimer(_profileController->profileData->offerSaleProfile->GetEndTime(NameOf(offerType)));
    if (labelTimer->IsEndPeriod()) return Hide();  // it was over before its turn came
    ShowLine();
    ShowWndAnim();
    ShowPacks();
    _analyticsController->SendWindow("offer", "opened");
}

// Its time may have ended while it waited for its turn.
void OfferSaleWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    if (_currentOfferType != OfferType::None && labelTimer->IsEndPeriod()) Hide();
}

void OfferSaleWindow::Hide() {
    _offerSaleInfoWindow->Hide();  // it may lie over this one when the time ends, or the pack has been bought
    WindowBehaviour::Hide();
    _currentOfferType = OfferType::None;
    if (_next.empty()) return;
    auto next = _next.front();
    _next.pop_front();
    Open(next);
}

CardInfo::CardRarity OfferSaleWindow::FeaturedRarity() const {
    auto card = _cardDataListController->GetCardByType(_profileController->playerData->cardOfferUpsaleThreeInOneCards);
    return card ? card->cardRarity : CardInfo::CardRarity::None;
}

int OfferSaleWindow::FirstPack(OfferType offerType) const {
    int rank = _profileController->playerData->rankPayer;
    bool isEpic = FeaturedRarity() == CardInfo::CardRarity::Epic;
    switch (offerType) {
        case OfferType::Axis: return rank <= 0 ? 1 : 3;
        case OfferType::Chests:
        case OfferType::UpsaleThreeInOneAmmo: return rank <= 0 ? 1 : rank <= 10 ? 4 : 7;
        case OfferType::UpsaleThreeInOneChest: return rank >= 1 && rank <= 5 ? 1 : rank >= 6 && rank <= 10 ? 4 : 7;
        case OfferType::UpsaleThreeInOneCards: return isEpic ? 4 : 1;
        case OfferType::StartSessionCards: return isEpic ? 2 : 1;
        default: return 1;
    }
}

Color OfferSaleWindow::GetColorByRarity(CardInfo::CardRarity rarity) const {
    if (rarity == CardInfo::CardRarity::Rare) return rareColor;
    return rarity == CardInfo::CardRarity::Epic ? epicColor : Color();
}

// A pack's dog tags and ammo look like a lot of the shop, as rich as the server says. One that this version doesn't know
// looks like the smallest.
template <class IconType> static int LotLike(IconType icon) { return icon == IconType::None ? 1 : int(icon) + 1; }

void OfferSaleWindow::ShowPacks() {
    auto offer = _offerSaleParamsList->GetData(_currentOfferType);
    offerName->text = Strings::Get(offer->offerNameId);
    Log::Debug("[InitPacks] Packs of '{0}': cardRarity {1} cardType {2}", _currentOfferType, FeaturedRarity(),
               _profileController->playerData->cardOfferUpsaleThreeInOneCards);
    int first = FirstPack(_currentOfferType);
    int count = _currentOfferType == OfferType::StartSessionCards ? 1 : _currentOfferType == OfferType::Axis ? 2 : 3;
    bool isOfChests = _currentOfferType == OfferType::Chests;
    _blackFadeButton->SetEnabled(!isOfChests);  // the cross alone closes the sale of chests
    for (int i = 0; i < lots.Count(); ++i) {
        auto pack = i < count ? offer->offerSalePacks.Get(std::to_string(first + i), nullptr) : nullptr;
        lots[i]->object->SetActive(bool(pack));
        if (!pack) continue;
        auto contents = ContentsOf(*pack);
        contents.isBestChoice = isOfChests && i == 1;
        lots[i]->Init(contents);
        std::function<void(const CommonChestInfo&)> tellInfo;
        if (!isOfChests) tellInfo = [=, this](auto& chestInfo) { ShowInfo(*pack, chestInfo); };
        for (auto& chest : lots[i]->chests) chest->tellInfo = tellInfo;
    }
}

bool OfferSaleWindow::IsAboutCard() const {
    return _currentOfferType == OfferType::StartSessionCards || _currentOfferType == OfferType::UpsaleThreeInOneCards;
}

OfferContents OfferSaleWindow::ContentsOf(const OfferSalePack& pack) const {
    auto& icons = *_referencesContainers->iconResourcesMenu;
    auto* ammoIcon = icons.GetAmmoLotSprite(LotLike(pack.iconAmmoType));
    bool isOfAmmo = _currentOfferType == OfferType::UpsaleThreeInOneAmmo;
    bool isOfCards = IsAboutCard() || _currentOfferType == OfferType::EarlyThreeInOneCards;
    OfferContents contents{.name = Strings::Get(pack.packNameId),
                           .dogtags = pack.dogtags,
                           .ammo = pack.ammo,
                           .cards = pack.cards,
                           .chests = OrEmpty(pack.crateTypeList),
                           .dogtagsIcon = icons.GetDogtagsLotSprite(LotLike(pack.iconGoldType)),
                           .ammoIcon = ammoIcon,
                           .areDogtagsApart = isOfAmmo,
                           .isAmmoApart = isOfAmmo || isOfCards,
                           .areCardsApart = true,
                           .saleRatio = pack.saleRatio};
    if (_currentOfferType != OfferType::Chests && !contents.chests.IsEmpty()) {
        auto chest = contents.chests[0];
        contents.chests = {chest};  // there is room for one
        if (icons.GetSpecialCrateInfo(NameOf(chest))) contents.chestName = OfferChest::Title(chest);
    }
    if (contents.chests.IsEmpty() && pack.ammo > 0) contents.picture = ammoIcon;
    if (!IsAboutCard()) return contents;
    contents.frameColor = GetColorByRarity(FeaturedRarity());
    auto card = _profileController->playerData->cardOfferUpsaleThreeInOneCards;
    if (card == CardInfo::CardType::None) {
        Log::Debug("[InitCardIcon] no card for {0}", _currentOfferType);
        return contents;
    }
    contents.picture = _referencesContainers->cardContainer->GetCardBack(card);
    return contents;
}

void OfferSaleWindow::ShowInfo(const OfferSalePack& pack, const CommonChestInfo& chestInfo) {
    _offerSaleInfoWindow->SetHeader(Strings::Get(pack.packNameId));
    _offerSaleInfoWindow->Rebuild(pack.iconGoldType, pack.iconAmmoType, pack.crateTypeList[0], IsAboutCard(), chestInfo);
    _offerSaleInfoWindow->Show();
}

// The card of a session comes only once, so he is asked.
void OfferSaleWindow::Close() {
    if (_currentOfferType != OfferType::StartSessionCards) return HideWndAnim();
    _notificationWnd->Show("close_offer", true, false);
    _notificationWnd->OnButtonLeft.Add(this, &OfferSaleWindow::HideWndAnim);
}

// The menu opens the chests.
void OfferSaleWindow::OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args) {
    if (!_offerSaleParamsList->GetData(args->offerType))
        return Log::Error(Format("[OnBuyOfferSaleSuccessfully] Offer packs '{0}' not found!", args->offerType));
    if (args->offerType == _currentOfferType) Hide();
}

}
