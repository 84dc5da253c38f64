#include "client/deck/card_info_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/screen/deck_controller.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr float ButtonsHeight = 146;  // with the space above them

void CardInfoWindow::Init() {
    WindowBehaviour::Init();
    generalPassiveEffectMetric->Init();
    metricContent->Init();
}

void CardInfoWindow::Show(DeckCardReference& reference, CardType cardType, CardType generalEffect,
                          UpgradeStateCard isNeedUpgrade, Ref<CardProfile> cardSave, Ref<ICardInfoWindowBtn> buttons) {
    WindowBehaviour::Show();
    isShow = true;
    _generalEffect = generalEffect;
    auto card = _cardDataListController->GetCardByType(cardType);
    auto rarity = _referencesContainers->cardRarityContainer->Item(card->cardRarity);
    auto texts = _referencesContainers->cardContainer->GetCardContainerData(cardType);
    nameCard->text = Strings::Get(texts->cardName);
    cardDescription->text = Strings::Get(texts->cardDescription);
    typeCard->color = rarity->color;
    typeCardRarity->text = Strings::Get(rarity->title);
    typeCardType->text = TypeOf(*card);
    generalPassiveEffectMetric->Show(generalEffect);
    cardVisualizer->SetVisualizer(*reference.tempCardVisualizer);
    cardVisualizer->SetNameVisible(false);
    cardVisualizer->SetBackVisible(false);

    auto metrics = metricContent->Show(card, ShowExperience(*card, isNeedUpgrade), isNeedUpgrade, false);
    int rows = int(metrics.size() + 1) / 2 + generalPassiveEffectMetric->object->IsActiveSelf();
    std::erase_if(metrics, [](auto* metric) { return !metric->isNeedUpgradeInWindowUpgrade; });
    _deckController->SetMetrics(metrics);

    cardBtn->SetDeckCardRef(reference);
    cardBtn->SetType(CardBtnType::use, cardType);
    buttons->ShowBtn(*cardBtn, isNeedUpgrade,
                     cardSave ? _profileController->GetPriceForUpgrade(cardType) : New<UpgradePriceForMetric>());
    if (!cardSave || _profileController->RentedCardOutsideDeck() == cardType) cardBtn->HideBtn(CardBtnType::upgarde);

    // Without buttons the window ends where they would begin.
    bool hasButtons = std::ranges::any_of(cardBtn->object->Children(), &SceneObject::IsActiveSelf);
    float height = startSize + stepSize * rows - (hasButtons ? 0 : ButtonsHeight);
    panel->rectangle->SetSize({panel->rectangle->Size().x, height});
    generalPassiveEffectMetric->object->rectangle->anchoredPosition.y = hasButtons ? ButtonsHeight : 0;
}

void CardInfoWindow::Hide() {
    metricContent->Hide();
    WindowBehaviour::Hide();
    isShow = false;
}

void CardInfoWindow::ShowGeneralEffect() { _deckController->ShowGeneralEffect(_generalEffect); }

String CardInfoWindow::TypeOf(const CardData& card) const {
    if (card.isCommander) return Strings::Get("str_type_general");
    if (card.isTactical) return Strings::Get("str_type_tactical");
    auto squad = _cardToSquadController->cardToSquadListList.Get(card.key, SquadInfo::SquadType::None);
    auto stats = _improvementSquadListController->improvementSquadList.Get(squad);
    return stats ? Strings::Get(_referencesContainers->squadContainer->GetSquadTypeText(stats->GetUnitType())) : "";
}

int CardInfoWindow::ShowExperience(const CardData& card, UpgradeStateCard isNeedUpgrade) {
    auto owned = _profileController->profileData->cards.Get(card.key);
    bool hasLevel = owned && _profileController->RentedCardOutsideDeck() != card.key;
    pnlUpgradeGives->SetActive(hasLevel && isNeedUpgrade == UpgradeStateCard::canUpgrade);
    if (!hasLevel) return 0;
    auto& levels = _cardRarityController->cardRarity[card.cardRarity]->cardRarity;
    int level = std::min(owned->cardLevel, levels.Count() - 1);
    txtUpgradeGives->text = "+" + std::to_string(levels[level]->pointsForUpgrade) + " " + Strings::Get("str_deck_xp");
    return level;
}

}
