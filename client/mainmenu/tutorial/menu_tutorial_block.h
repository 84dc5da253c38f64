#pragma once
#include "client/tutorial/tutorial_block.h"

namespace Kestrova::Client {

enum class PanelScreenType : int;

// A lesson of the main menu. Each of its screens shows a thing that the player shall press or learn about, and comes
// when he can see that: on the present screen, at rest, and with no window over it. If this takes a while he is free.
class MenuTutorialBlock : public TutorialBlock {
public:
    CLASS(MenuTutorialBlock, TutorialBlock)
    NEEDS(
        (class ProfileController*) profileController,
        (Reference<class ArenasInfoWindow>) arenasInfoWindow,
        (Reference<class BattleController>) battleController,
        (Reference<class BattlePointsRewardController>) road,
        (Reference<class ChangeNameWindow>) changeNameWindow,
        (Reference<class DailyController>) dailyController,
        (Reference<class DeckController>) deckController,
        (Reference<class HorizontalScrollSnap>) horizontalScrollSnap,
        (Reference<class MenuChestController>) menuChestController,
        (Reference<class MenuTutorialController>) menuTutorialController,
        (Reference<class OfferSaleController>) offerSaleController,
        (Reference<class OfferStarterController>) offerStarterController,
        (Reference<class PanelBattleTabs>) panelBattleTabs,
        (Reference<class TutorialGeneralCard>) tutorialGeneralCard,
        (Reference<class UnlockCrateWindow>) unlockCrateWindow)

    // A lesson between the first battles counts until the next one is won.
    MenuTutorialBlock(String key, std::vector<TutorialTriggersList> steps, TriggerBoolParameters startFlag,
                      TriggerBoolParameters endFlag, std::optional<int> afterBattle = {})
        : TutorialBlock(key, std::move(steps), startFlag, endFlag), afterBattle(afterBattle) {}

protected:
    struct Spot {  // on the overlay
        SceneObject* target;
        Vector2 middle, size;
    };
    // The first may answer with nothing as long as there is nothing to show. The player's touches wait a little for
    // what should come at once.
    void WhenSeen(std::function<SceneObject*()> find, std::function<void(Spot)> show, bool isExpected = true);

    // Both are yet to be shown. The bubble says the step's text, and its tip points at the spot.
    Ref<TutorialBuilder> PointAt(const Spot& spot);
    Ref<TutorialBuilder> Explain(TutorialTriggersList step, const Spot& spot, bool isMirrored = false,
                                 float alpha = 0.5f);  // how dark all else is
    static void AddText(TutorialBuilder& screen, const String& text, const Spot& spot);
    static void AcceptAnyTouch(TutorialBuilder& screen);  // of whatever can be pressed

    static void LogStep(TutorialTriggersList step);
    void SendStep(TutorialTriggersList step, const char* name = "");
    void Set(TriggerBoolParameters flag, bool value = true);

    SceneObject* ButtonOfOther(PanelScreenType screen);  // at the bottom; none while the player is there
    bool IsOn(PanelScreenType screen);

    bool IsFinishedImpl() const override;

private:
    Routine AwaitSight(std::function<SceneObject*()> find, std::function<void(Spot)> show);
    std::optional<Spot> Look(SceneObject* target);
    bool IsCovered(const SceneObject& target);

    const std::optional<int> afterBattle;
};

}
