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

void CrateCardFace::Show(CardInfo::CardType type, int count, std::optional<int> surplus, int unseen) {
    BuildUp();
    Tween::StopAll(this);
    _cardType = type;
    int extra = surplus.value_or(_profileController->GetExtraCards(type, count));
    _animData = GetFillData(count - extra, surplus.has_value(), unseen);
    auto data = _cardDataListController->GetCardByType(type);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(type);
    auto colors = _referencesContainers->cardRarityContainer->Item(data->cardRarity);
    auto rarity = _cardRarityController->cardRarity[data->cardRarity];

    countText->text = "x" + std::to_string(count);
    if (extra)
        countText->text = Strings::Get("str_deck_extra_ammo") + " +" +
                          std::to_string(int64_t(extra) * rarity->priceForOneExtraCard);
    nameText->text = look ? Strings::Get(look->cardName) : "";
    rarityText->text = Strings::Get("str_crate_card_type", Strings::Get(colors->title));
    newIcon->SetActive(IsNew());
    info->SetActive(false);

    _cardLooks->Show(*card, type);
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

CrateCardFace::FillAnimData CrateCardFace::GetFillData(int kept, bool isInProfile, int unseen) const {
    auto& player = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(_cardType)->cardRarity;
    auto next = _cardRarityController->NextLevel(rarity, IsNew() ? 0 : player.GetCardLevel(_cardType));
    int owned = player.GetCardCount(_cardType) - unseen;
    return {.beginCount = isInProfile ? std::max(owned - kept, 0) : owned,
            .endCount = isInProfile ? owned : int(int64_t(owned) + kept),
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
