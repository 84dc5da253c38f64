#include "client/deck/cards/card_visualizer.h"
#include "common/content/references_containers.h"
#include "common/data/card_data.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

static String Ratio(int current, int max) { return std::to_string(current) + "/" + std::to_string(max); }
static float Part(int current, int max) {
    return max > 0 ? std::min(float(current) / max, CardVisualizer::FullSize) : CardVisualizer::FullSize;
}

void CardVisualizer::SetCard(const CardData& card, const ReferencesContainers& references) {
    auto rarity = references.cardRarityContainer->Item(card.cardRarity);
    auto look = references.cardContainer->GetCardContainerData(card.key);
    SetImage(references.cardContainer->GetCardBack(card.key));
    SetName(look ? Strings::Get(look->cardName) : "");
    SetType(NameOf(card.key));
    SetLegendary(card.cardRarity == CardInfo::CardRarity::Legendary);
    SetGeneral(card.isCommander);
    SetBackColor(rarity->colorCardBack);
    SetLevelBack(rarity->colorTextLine);
    SetLevelColor(rarity->colorText);
}

void CardVisualizer::SetRareType(const String& text, Color color) {
    cardRareType->text = text;
    cardRareType->color = color;
}

void CardVisualizer::SetType(const String& type) {
    typeCard->text = type;
    Show(typeCard, false);
}

void CardVisualizer::SetGeneral(bool isGeneralToSet) {
    isGeneral = isGeneralToSet;
    commonFrame->SetActive(!isGeneral);
    Show(generalFrame, isGeneral);
    cardStart->SetActive(isGeneral && isVisibleCardStart);
}

void CardVisualizer::SetLegendary(bool isLegendaryToSet) {
    isLegendary = isLegendaryToSet;
    Show(imgFrameLegendary, isLegendary);
    Show(imgFrameCommon, !isLegendary);
}

void CardVisualizer::SetBig(bool isBig) {
    IsBigSize = isBig;
    float scale = isBig ? bigSize : 1;
    look->SetLocalScale({scale, scale, 1});
}

void CardVisualizer::SetIsNoPrice(bool isNoPrice) {
    cardStart->SetActive(!isNoPrice);
    generalPassiveEffectIcon->object->rectangle->anchoredPosition = isNoPrice ? passiveEffectAlone : passiveEffectPlace;
}

void CardVisualizer::SetStartVisible(bool isVisible) {
    isVisibleCardStart = isVisible;
    SetGeneral(isGeneral);
}

void CardVisualizer::SetLevel(const String& text) {
    cardLevelText->text = _isMaxLevel ? Strings::Get("str_deck_max_level") : text;
}

void CardVisualizer::SetLevel(int level) {
    SetLevel(Strings::Get("str_deck_level") + " " + std::to_string(level + 1LL));
}

void CardVisualizer::SetGeryMaterial(Ref<Material> greyMaterial) {
    for (auto* part : {&cardImg, &generalFrame, &cardLevelBack, &imgFrameCommon, &imgFrameLegendary})
        (*part)->material = greyMaterial;
}

void CardVisualizer::SetSizeChooseBack(int buttonCount) {
    auto& room = *cardChooseBack->rectangle;
    room.SetSize({room.Size().x, chooseHeight + (buttonCount - 1) * chooseStep});
}

void CardVisualizer::Fill(int currentCount, int maxCount, int powerCardCount, float ammo, float upgradePrice) {
    _currentCount = currentCount;
    _maxCount = maxCount;
    _powerCardCount = powerCardCount;
    CardFillTextOnly(currentCount, maxCount);
    cardFillBlue->fill = Part(currentCount, maxCount);
    UpdateColorFill(currentCount, maxCount);
    CardReadyUpgrade(ammo, upgradePrice);
    CheckCardFillYellow(currentCount, maxCount, powerCardCount);
}

void CardVisualizer::CardFillTextOnly(int currentCount, int maxCount) {
    cardUpgradeText->text = Ratio(currentCount, maxCount);
}

void CardVisualizer::UpdateColorFill(int currentCount, int maxCount) {
    bool isFull = currentCount >= maxCount;
    Show(cardFillBlue, !isFull);
    Show(cardFillGreen, isFull);
    if (!isFull) return;
    Show(cardFillYellow, false);
    cardFillYellowArrow->SetActive(false);
}

void CardVisualizer::CheckCardFillYellow(int currentCount, int maxCount, int powerCount) {
    bool isCompleted = currentCount < maxCount && powerCount > 0 && float(currentCount) + powerCount >= maxCount;
    cardBlueArrow->SetActive(!isCompleted);
    cardFillYellowArrow->SetActive(isCompleted);
    Show(cardFillYellow, isCompleted);
    if (isCompleted) cardFillYellow->fill = FullSize;
}

void CardVisualizer::CardReadyUpgrade(float ammo, float upgradePrice) {
    _ammo = ammo;
    _upgradePrice = upgradePrice;
    SetReadyUpgradeAnim(ammo >= upgradePrice);
}

void CardVisualizer::SetReadyUpgradeAnim(bool isReadyUpgrade) {
    arrowAnimation->speed = isReadyUpgrade;
    if (arrowAnimation->IsOn()) arrowAnimation->Play("Ready");
}

void CardVisualizer::FillExtra(int currentCountExtra, int maxCountExtra) {
    _currentCountExtra = currentCountExtra;
    _maxCountExtra = maxCountExtra;
    cardUpgradeTextRed->text = Ratio(currentCountExtra, maxCountExtra);
    cardFillRed->fill = Part(currentCountExtra, maxCountExtra);
}

void CardVisualizer::SetMaxLevel(bool isMaxLevel) {
    _isMaxLevel = isMaxLevel;
    cardFillBlueGreen->SetActive(!isMaxLevel);
    cardFillExtra->SetActive(isMaxLevel);
    if (isMaxLevel) SetLevel("");
}

void CardVisualizer::SetGeneralPassiveEffectVisible(bool isVisible, bool withAnim) {
    auto* badge = generalPassiveEffectIcon->object;
    if (!isVisible) {
        if (!withAnim) badge->SetActive(false);
        else if (generalPassiveAnimator->IsOn()) generalPassiveAnimator->SetTrigger("StartRemoving");
        return;
    }
    badge->SetActive(true);
    if (!withAnim) return generalPassiveFx->Stop();
    if (generalPassiveAnimator->IsOn()) generalPassiveAnimator->SetTrigger("StartAdding");
    generalPassiveFx->Play();
    Sequence(this).Then(ScaleTo(object, 1.1f, 0.5f)).Then(ScaleTo(object, 1, 0.5f)).Start();
}

void CardVisualizer::SetVisualizer(const CardVisualizer& source) {
    auto isShown = [](auto& part) { return part->object->IsActiveSelf(); };
    SetName(source.cardName->text);
    SetNameVisible(isShown(source.cardName));
    SetImage(source.cardImg->picture);
    SetBackColor(source.cardBack->color);
    SetBackVisible(isShown(source.cardBack));
    SetNation(source.cardNation->picture);
    SetNationVisible(isShown(source.cardNation));
    SetType(source.typeCard->text);
    cardStartText->text = source.cardStartText->text;
    isVisibleCardStart = source.cardStart->IsActiveSelf();
    SetLegendary(source.isLegendary);
    SetGeneral(source.isGeneral);
    SetIsNoPrice(!cardStart->IsActiveSelf());  // which also places the effect's badge

    Fill(source._currentCount, source._maxCount, source._powerCardCount, source._ammo, source._upgradePrice);
    FillExtra(source._currentCountExtra, source._maxCountExtra);
    SetMaxLevel(source._isMaxLevel);
    SetUpgradeVisible(source.cardUpgrade->IsActiveSelf());
    SetBackBlackActive(source.backBlack->IsActiveSelf());

    SetLevel(source.cardLevelText->text);
    SetLevelColor(source.cardLevelText->color);
    SetLevelVisible(isShown(source.cardLevelText));
    SetLevelBack(source.cardLevelBack->color);
    SetLevelBackVisible(isShown(source.cardLevelBack));
    SetLevelAvailable(source.cardLevelAvailableText->text);
    SetLevelAvailableVisible(isShown(source.cardLevelAvailableText));
    SetNotFound(source.cardNotFound->text);
    SetNotFoundVisible(isShown(source.cardNotFound));

    SetRentedImageVisible(source.IsRentedCard());
    SetGeneralPassiveEffect(source.generalPassiveEffectIcon->picture);
    SetGeneralPassiveEffectVisible(isShown(source.generalPassiveEffectIcon), false);
}

}
