#pragma once
#include "client/arena/ui/victory_panel.h"
#include "client/common/localisation/strings_getter.h"
#include "client/ui/window_behaviour.h"
#include "common/data/chest.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

struct EndClanBattleArgs;
struct GameResultArgs;

// The result of a battle: who has won, what it brings, and the way out.
class ChestRewardPanel : public WindowBehaviour {
public:
    CLASS(ChestRewardPanel, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (class RaidParamsList*) _raidParamsList,
        (Reference<ReferencesContainers>) _referencesContainers,
        (Reference<class TutorialArenaLoader>) _tutorialArenaLoader,
        (Reference<VictoryPanel>) _victoryPanel)
    FIELDS(
        (Link<Animator>) initialScreen,  // moves by the states "Win", "Lose" and "Draw"
        (Link<StringsGetter>) resultText,
        (Link<BattlePlayerView>) player,
        (Link<BattlePlayerView>) enemy,
        (Link<Text>) battlepointsText,
        (List<Link<SceneObject>>) medals,
        (Link<SceneObject>) pnlReward,
        (Link<SceneObject>) chest,
        (Link<SceneObject>) chestLocked,
        (Link<Image>) chestIco,
        (Link<StringsGetter>) chestText,
        (Link<SceneObject>) chestAccel,
        // Each of these has a label for its number.
        (Link<SceneObject>) ammo,
        (Link<SceneObject>) dogTags,
        (Link<SceneObject>) noneReward,
        (Link<SceneObject>) influencePoints,
        (Link<SceneObject>) cardShards,
        (List<Link<SceneObject>>) cardsReward,  // by rarity
        (Link<GroupFader>) btnClickOk,
        (Link<Image>) btnClickOkImage,
        (Link<StringsGetter>) btnClickOkText,
        (const Picture*) btnBlueSprite,
        (const Picture*) btnYellowSprite)
    CALLS(OnChestClick)

    using WindowBehaviour::Show;
    // The text stands in place of a chest.
    void Show(const GameResultArgs& result, const String& enemyName, int dogTagsCount = 0,
              const String& noneRewardChestText = "");
    void ShowWinnerPanel(GameResults result, std::function<void()> onComplete);
    void OnChestClick();

    void OnEnabled() override;

private:
    void SetCommonParameters(const GameResultArgs& result, const String& enemyName);
    void SetWinParameters(const GameResultArgs& result, int dogTagsCount, const String& noneRewardChestText);
    void ShowRaidCards();
    void ShowClanReward();
    void ShowBtnOk();
    void OnEndClanBattle(Ref<EndClanBattleArgs> args);

    int _influencePoints = 0, _cardShards = 0;
    bool _isClanReward = false;
};

// Lets medals appear one after another.
class ChestRewardMedal : public BaseBehaviour {
public:
    CLASS(ChestRewardMedal, BaseBehaviour)
    FIELDS((float) animDelayFactor)  // its place among them

    void OnWake() override;
    void OnEnabled() override;

private:
    Animator* _animator = nullptr;
};

}
