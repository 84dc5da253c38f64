#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/particle_system.h"
#include "engine/motion/animator.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class ReferencesContainers;
struct CardData;

// A card as every screen of the menu shows it: picture, price, level, progress and marks. widgets/card is its look;
// what it shows comes from an ICardFactory, or from the screen itself, which then begins with SetCard.
class CardVisualizer : public BaseBehaviour {
public:
    CLASS(CardVisualizer, BaseBehaviour)
    FIELDS(
        (Link<Image>) cardImg,
        (Link<Image>) cardBack,
        (Link<SceneObject>) backBlack,  // lets the progress be read
        (Link<Text>) cardName,
        (Link<Text>) cardRareType,
        (Link<Text>) typeCard,

        (Link<SceneObject>) cardStart,  // the price's badge
        (Link<Text>) cardStartText,
        (Link<Image>) cardNation,
        (Link<SceneObject>) rentedImg,
        (Link<SceneObject>) newBadge,

        (Link<Text>) cardLevelText,
        (Link<Image>) cardLevelBack,
        (Link<Text>) cardLevelAvailableText,
        (Link<Text>) cardNotFound,

        (Link<SceneObject>) cardUpgrade,         // all progress
        (Link<SceneObject>) cardFillBlueGreen,   // to the next level
        (Link<Image>) cardFillBlue,              // copies that are there
        (Link<Image>) cardFillYellow,            // and with power cards
        (Link<Image>) cardFillGreen,             // they suffice
        (Link<SceneObject>) cardBlueArrow,
        (Link<SceneObject>) cardFillYellowArrow,
        (Link<Text>) cardUpgradeText,
        (Link<SceneObject>) cardFillExtra,       // beyond the last level
        (Link<Image>) cardFillRed,
        (Link<Text>) cardUpgradeTextRed,
        (Link<Animator>) arrowAnimation,

        (Link<SceneObject>) cardChooseBack,      // around the chosen card and its buttons
        (Link<Image>) generalFrame,
        (Link<SceneObject>) commonFrame,         // has the next two
        (Link<Image>) imgFrameCommon,
        (Link<Image>) imgFrameLegendary,

        (Link<Image>) generalPassiveEffectIcon,  // of the commander who helps this card
        (Link<Animator>) generalPassiveAnimator,
        (Link<ParticleSystem>) generalPassiveFx,
        (Link<SceneObject>) look,                // all that grows in big size
        (Link<Animator>) animator,

        (float, 1.1f) bigSize,
        (float) chooseHeight,                    // around one button
        (float) chooseStep,                      // for each further one
        (Vector2) passiveEffectPlace,
        (Vector2) passiveEffectAlone)            // where there is no price

    // A card as such: picture, name, frame and the colours of its rarity. For a screen that says itself what the player
    // has of it.
    void SetCard(const CardData& card, const ReferencesContainers& references);

    void SetImage(const Picture* picture) { cardImg->picture = picture; }
    void SetName(const String& name) { cardName->text = name; }
    void SetNameVisible(bool isVisible) { Show(cardName, isVisible); }
    void SetRareType(const String& text, Color color);
    void SetRareTypeActive(bool isVisible) { Show(cardRareType, isVisible); }
    void SetType(const String& type);  // nobody sees it
    void SetNation(const Picture* flag) { cardNation->picture = flag; }
    void SetNationVisible(bool isVisible) { Show(cardNation, isVisible); }
    void SetGeneral(bool isGeneralToSet);
    void SetLegendary(bool isLegendaryToSet);
    void SetBigSize() { SetBig(true); }
    void SetSmallSize() { SetBig(false); }

    // The price. A commander has none; whichever of these comes last decides.
    void SetPrice(int price) { cardStartText->text = std::to_string(price); }
    void SetIsNoPrice(bool isNoPrice);
    void SetStartVisible(bool isVisible);

    void SetBackVisible(bool isVisible) { Show(cardBack, isVisible); }
    void SetBackColor(Color color) { cardBack->color = color; }
    void SetBackBlackActive(bool isActive) { backBlack->SetActive(isActive); }
    void SetUpgradeVisible(bool isVisible) { cardUpgrade->SetActive(isVisible); }
    void SetNewMarkVisible(bool isActive) { newBadge->SetActive(isActive); }
    void SetRentedImageVisible(bool isVisible) { rentedImg->SetActive(isVisible); }
    bool IsRentedCard() const { return rentedImg->IsActiveSelf(); }

    void SetLevel(const String& text);
    void SetLevel(int level);  // counted from 0
    void SetLevelVisible(bool isVisible) { Show(cardLevelText, isVisible); }
    void SetLevelColor(Color color) { cardLevelText->color = color; }
    void SetLevelTextFontSize(float size) { cardLevelText->size = size; }
    void SetLevelBack(Color color) { cardLevelBack->color = color; }
    void SetLevelBackVisible(bool isVisible) { Show(cardLevelBack, isVisible); }
    void SetLevelAvailable(const String& text) { cardLevelAvailableText->text = text; }
    void SetLevelAvailableVisible(bool isVisible) { Show(cardLevelAvailableText, isVisible); }
    void SetNotFound(const String& text) { cardNotFound->text = text; }
    void SetNotFoundVisible(bool isVisible) { Show(cardNotFound, isVisible); }

    void SetGeryMaterial(Ref<Material> greyMaterial);
    void SetNormalMaterial() { SetGeryMaterial(nullptr); }
    void SetChooseBackVisible(bool isActive) { cardChooseBack->SetActive(isActive); }
    void SetSizeChooseBack(int buttonCount);
    void SetAnimator(bool isUse) { animator->SetFlag("isUse", isUse); }

    // How far the copies go to the next level, and whether the player can pay it. Bars are full at 1.
    void Fill(int currentCount, int maxCount, int powerCardCount, float ammo, float upgradePrice);
    void CardFillTextOnly(int currentCount, int maxCount);
    void UpdateColorFill(int currentCount, int maxCount);
    void CheckCardFillYellow(int currentCount, int maxCount, int powerCount);
    void CardReadyUpgrade(float ammo, float upgradePrice);
    void SetReadyUpgradeAnim(bool isReadyUpgrade);
    void FillExtra(int currentCountExtra, int maxCountExtra);
    void SetMaxLevel(bool isMaxLevel);
    static constexpr float FullSize = 1;
    static float GetFillFullSize() { return FullSize; }

    // The badge of a commander's effect on this card
    void SetGeneralPassiveEffect(const Picture* icon) { generalPassiveEffectIcon->picture = icon; }
    void SetGeneralPassiveEffectVisible(bool isVisible, bool withAnim);

    void SetVisualizer(const CardVisualizer& source);  // shows the same card

    // To be read only
    bool IsBigSize = false;
    bool isGeneral = false;
    bool isLegendary = false;
    bool isVisibleCardStart = true;  // a commander's price may be shown

private:
    template <class Part> static void Show(const Link<Part>& part, bool isVisible) {
        part->object->SetActive(isVisible);
    }
    void SetBig(bool isBig);

    int _currentCount = 0, _maxCount = 1, _powerCardCount = 0;
    float _ammo = 0, _upgradePrice = 0;
    int _currentCountExtra = 0, _maxCountExtra = 1;
    bool _isMaxLevel = false;
};

}
