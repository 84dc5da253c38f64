#pragma once
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
struct Picture;
class Text;
}

namespace Kestrova::Client {

// One thing in a row of rewards: a picture, and how much of it there is.
class RewardItem : public BaseBehaviour {
public:
    CLASS(RewardItem, BaseBehaviour)
    FIELDS((Link<Text>) txtCount, (Link<Image>) imgIcon)

    void SetText(int count);
    void EnabledText(bool enabled);
    void SetIcon(const Picture* icon);
    void Show() { object->SetActive(true); }
    void Hide() { object->SetActive(false); }
};

// A row that tells what there is to win: ammo, dog tags, a chest, cards and power cards by rarity. It shows a RewardData
// in widgets/reward_panel, whose items it knows by their names.
class RewardPanel : public BaseBehaviour {
public:
    CLASS(RewardPanel, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)

    struct RewardData {
        int ammo = 0;
        int dogTag = 0;
        ChestType chestType = ChestType::None;
        Map<String, int> rewardCardsRarity;  // by the rarity's name
        Map<String, int> powerCards;
    };

    void Show(const RewardData& rewardData);
    int GetRewardCount() const;  // items that are shown
    void SetRewardPanelSize(Vector2 size) { object->rectangle->SetSize(size); }

private:
    void ShowItem(const std::string& name, bool isShown, int count);
    void ShowCards(const std::string& kind, const Map<String, int>& counts);
    RewardItem* Item(const std::string& name) const;
};

}
