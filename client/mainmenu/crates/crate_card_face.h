#pragma once
#include <optional>
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Engine {
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;
class CardVisualizer;

// A card out of a loot: its look, how many copies came, and how far they take it towards its next level.
class CrateCardFace : public BaseBehaviour {
public:
    CLASS(CrateCardFace, BaseBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class CardRarityController*) _cardRarityController,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<CardVisualizer>) card,
        (Link<SceneObject>) info,  // has the next three
        (Link<SceneObject>) newIcon,
        (Link<Text>) countText,
        (Link<Text>) nameText,
        (Link<ButtonClickHandler>) chooseButton)  // takes this card where there is a choice

    // surplus: how many of these copies turned into ammo, if the player's profile counts them already
    void Show(CardInfo::CardType type, int count, std::optional<int> surplus = {});
    void ShowInfo();           // with the progress as it was before
    void ShowFillAnimation();  // up to what it is now
    void ShowFinalFill();

    bool IsNew() const;  // the player never had it, or never looked at it

private:
    struct FillAnimData {
        int beginCount, endCount;  // copies before and after
        int maxCount;              // for the next level
        int powerCard, ammo, price;
    };
    FillAnimData GetFillData(int kept, bool isInProfile) const;
    void Fill(int count);
    void ShowProgress(float count);

    CardInfo::CardType _cardType = CardInfo::CardType::None;
    FillAnimData _animData = {};
};

}
