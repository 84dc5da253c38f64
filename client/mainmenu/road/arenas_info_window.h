#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "client/ui/window_behaviour.h"
#include "common/data/arena.h"

namespace Engine { class ScrollView; }
namespace Kestrova::Common::Data { struct ChestData; }

namespace Kestrova::Client {

class AnalyticsController;
class ArenasChallengeParamsList;
class ArenasInfoList;
class CardDataListController;
class CardLooks;
class ChestRangeDataController;
class GameTimer;
class GlobalController;
class MenuTutorials;
class ProfileController;
class ReferencesContainers;
class TriggerSystem;

// An arena of the ladder: what it takes to get there, and which cards can be found from there on.
class ArenaInfoView : public BaseBehaviour {
public:
    CLASS(ArenaInfoView, BaseBehaviour)
    NEEDS(
        (ArenasChallengeParamsList*) _arenasChallengeParamsList,
        (CardDataListController*) _cardDataListController,
        (CardLooks*) _cardLooks,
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
        (Link<CardVisualizer>) card)    // the model of all others
    CALLS(ClickReward)

    Event<Ref<ArenasInfoElement>> RewardClicked;

    void Init(Ref<ArenasInfoElement> arena);
    void SetLock();  // by what the player has

private:
    void ClickReward() { RewardClicked(_arena); }

    Ref<ArenasInfoElement> _arena;
    std::vector<std::pair<CardInfo::CardType, CardVisualizer*>> _cards;
};

// What battles in an arena bring, and what its players may ask of their clan
class ArenaRewardWindow : public WindowBehaviour {
public:
    CLASS(ArenaRewardWindow, WindowBehaviour)
    NEEDS((ChestRangeDataController*) _chestRangeDataController, (Reference<ReferencesContainers>) _referencesContainers)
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
        (AnalyticsController*) _analyticsController,
        (ArenasInfoList*) _arenasInfoList,
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (TriggerSystem*) _triggerSystem,
        (Reference<ArenaRewardWindow>) _arenaRewardWindow,
        (Reference<GameTimer>) _gameTimer,
        (Reference<MenuTutorials>) _menuTutorials)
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
