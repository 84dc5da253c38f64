#include "client/mainmenu/crates/crate_card_face.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

void CrateCardFace::Show(CardInfo::CardType type, int count, bool isInProfile) {
    BuildUp();
    Tween::StopAll(this);
    _cardType = type;
    _count = count;
    _isInProfile = isInProfile;
    _animData = GetFillData();
    auto data = _cardDataListController->GetCardByType(type);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(type);
    auto colors = _referencesContainers->cardRarityContainer->Item(data->cardRarity);
    auto rarity = _cardRarityController->cardRarity[data->cardRarity];

    int surplus = Surplus();
    countText->text = "x" + std::to_string(count);
    if (surplus)
        countText->text = Strings::Get("str_deck_extra_ammo") + " +" +
                          std::to_string(int64_t(surplus) * rarity->priceForOneExtraCard);
    nameText->text = look ? Strings::Get(look->cardName) : "";
    newIcon->SetActive(IsNew());
    info->SetActive(false);

    _cardLooks->Show(*card, type);
    card->SetNationVisible(true);
    card->SetUpgradeVisible(true);
    card->SetBackBlackActive(true);
    card->SetBackColor(colors->color);
    card->FillExtra(_profileController->GetExtraCards(type), rarity->extraCards);
    card->SetMaxLevel(_profileController->IsMaxLevel(type));
    card->SetLevel(IsNew() ? 0 : _profileController->profileData->GetCardLevel(type));
    Fill(_animData.beginCount);
}

void CrateCardFace::ShowInfo() { info->SetActive(true); }

bool CrateCardFace::IsNew() const {
    auto owned = _profileController->profileData->cards.Get(_cardType);
    return !owned || owned->cardIsNew;
}

// Copies that turned into ammo, since the card can't use them. While there is room for one more, none did.
int CrateCardFace::Surplus() const {
    bool hasRoom = _isInProfile && !_profileController->GetExtraCards(_cardType, 1);
    return hasRoom ? 0 : std::min(_profileController->GetExtraCards(_cardType, _count), _count);
}

CrateCardFace::FillAnimData CrateCardFace::GetFillData() const {
    auto& player = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(_cardType)->cardRarity;
    auto next = _cardRarityController->NextLevel(rarity, IsNew() ? 0 : player.GetCardLevel(_cardType));
    int owned = player.GetCardCount(_cardType);
    return {.beginCount = _isInProfile ? std::max(owned - _count, 0) : owned,
            .endCount = _isInProfile ? owned : int(int64_t(owned) + _count),
            .maxCount = next->countCardForNextLevel,
            .powerCard = player.GetPowerCards(rarity),
            .ammo = player.ammo,
            .price = next->priceForNextLevel};
}

void CrateCardFace::Fill(int count) {
    card->Fill(count, _animData.maxCount, _animData.powerCard, _animData.ammo, _animData.price);
}

void CrateCardFace::ShowFinalFill() {
    Tween::StopAll(this);
    ShowInfo();
    Fill(_animData.endCount);
}

void CrateCardFace::ShowFillAnimation() {
    ShowInfo();
    auto [begin, end, max, powerCard, ammo, price] = _animData;
    Tween::Between(this, [=] { return float(begin); }, [this](float count) { ShowProgress(count); }, float(end),
                   std::min((end - begin) * 0.05f, 0.8f), {.onComplete = [this] { ShowFinalFill(); }});
}

// A bar that was full before stays so; only its number grows.
void CrateCardFace::ShowProgress(float count) {
    card->CardFillTextOnly(int(count), _animData.maxCount);
    if (_animData.beginCount >= _animData.maxCount || count > _animData.maxCount) return;
    card->cardFillBlue->fill = count / _animData.maxCount;
    card->UpdateColorFill(int(count), _animData.maxCount);
}

}
