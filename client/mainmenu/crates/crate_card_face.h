#pragma once
#include <optional>
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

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
        (Link<SceneObject>) choice,  // is there only if he can choose, and has the next two
        (Link<Text>) rarityText,
        (Link<ButtonClickHandler>) chooseButton)  // takes this card

    // surplus: how many of these copies turned into ammo, if the player's profile counts them already
    // unseen: other copies that it counts, since they came with the same chest
    void Show(CardInfo::CardType type, int count, std::optional<int> surplus = {}, int unseen = 0);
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
    FillAnimData GetFillData(int kept, bool isInProfile, int unseen) const;
    void Fill(int count);
    void ShowProgress(float count);

    CardInfo::CardType _cardType = CardInfo::CardType::None;
    FillAnimData _animData = {};
};

}
