#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/arena.h"

namespace Engine {
class Image;
class ScrollView;
class Text;
struct Picture;
}

namespace Kestrova::Client {

struct CardData;

// A card of an arena. There are so many that the tile of other screens, with all that it can tell, would be too heavy.
class ArenaInfoCardView : public BaseBehaviour {
public:
    CLASS(ArenaInfoCardView, BaseBehaviour)
    NEEDS((class ProfileController*) _profileController, (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) plate,
        (Link<Image>) rarity,
        (Link<Image>) frame,
        (const Picture*) commanderFrame,
        (Link<Image>) icon)

    void Init(const CardData& card);
    void SetLock();  // grey until the player has it
    CardInfo::CardType GetCardType() const { return _type; }

private:
    CardInfo::CardType _type = CardInfo::CardType::None;
};

// An arena of the ladder: what it takes to get there, and which cards can be found from there on.
class ArenaInfoView : public BaseBehaviour {
public:
    CLASS(ArenaInfoView, BaseBehaviour)
    NEEDS(
        (class ArenasChallengeParamsList*) _arenasChallengeParamsList,
        (class CardDataListController*) _cardDataListController,
        (ProfileController*) _profileController,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) nameText,
        (Link<Text>) rankText,
        (Link<Image>) rankIcon,
        (Link<Text>) scoreText,
        (Link<Image>) preview,
        (Link<SceneObject>) lineImage,  // to the arena before
        (Link<SceneObject>) battlePointElevationPanel,
        (Link<Text>) battlePointCount,
        (Link<ArenaInfoCardView>) card)  // the model of all others
    CALLS(ClickReward)

    Event<Ref<ArenasInfoElement>> RewardClicked;

    void Init(Ref<ArenasInfoElement> arena);
    void SetLock();  // by what the player has

private:
    void ClickReward() { RewardClicked(_arena); }

    Ref<ArenasInfoElement> _arena;
    std::vector<ArenaInfoCardView*> _cards;
};

// What battles in an arena bring, and what its players may ask of their clan
class ArenaRewardWindow : public WindowBehaviour {
public:
    CLASS(ArenaRewardWindow, WindowBehaviour)
    NEEDS(
        (class ChestRangeDataController*) _chestRangeDataController,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) titleText,
        (Link<SceneObject>) crate,  // the model of all others
        (Link<Text>) victoryRewardCountText,
        (Link<Text>) clanRequestsTitle,
        (Link<Text>) clanRequestsCommonCountText,
        (Link<Text>) clanRequestsRareCountText,
        (Link<Text>) clanDonateCommonCountText,
        (Link<Text>) clanDonateRareCountText)

    using WindowBehaviour::Show;
    void Show(const ArenasInfoElement& arena);

private:
    std::vector<SceneObject*> _crates;
};

// All arenas, with what each of them brings. The main tutorial ends here, when the player has chosen his name.
class ArenasInfoWindow : public WindowBehaviour {
public:
    CLASS(ArenasInfoWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ArenasInfoList*) _arenasInfoList,
        (class GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<ArenaRewardWindow>) _arenaRewardWindow,
        (Reference<class MenuTutorials>) _menuTutorials)
    FIELDS((Link<ArenaInfoView>) arena, (Link<ScrollView>) scroll)  // the model of all arenas

    Event<> OnChangePlayerNameInTutorial;

    void Show() override;
    void ShowWnd() override;
    void Hide() override;
    void Close() override;

private:
    bool IsGuided() const;  // the tutorial shows all arenas
    void GenerateArenas();
    Routine ScrollToPos(int index);

    std::vector<ArenaInfoView*> _arenas;
};

}
