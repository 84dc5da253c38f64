#pragma once
#include "client/ui/state_reporter.h"
#include "client/ui/window_behaviour.h"
#include "common/data/loot.h"

namespace Kestrova::Client {

class CrateVisualizer;
class OpenCrateReward;
class SpecialCrateInfo;

// Opens everything that the player gets before his eyes: a crate bursts open, and its cards come out. It only shows.
// The profile has to hold the loot already, which it does for all that the server grants.
//
//     openCrateWindow->Show(args->chestType, args->lootFromChest);
//
// Further ones wait until the player has closed those before. HideOpenCrateWindow is raised after each; who goes on then
// adds a handler beside his Show and removes it in there.
class OpenCrateWindow : public WindowBehaviour, public StateReporter::IStateEnterHandler {
public:
    CLASS(OpenCrateWindow, WindowBehaviour)
    NEEDS(
        (class TriggerSystem*) _triggerSystem,
        (class AnalyticsController*) _analyticsController)
    FIELDS(
        (Link<OpenCrateReward>) reward,
        (Link<CrateVisualizer>) crate,
        (Link<SceneObject>) vignette,
        (Link<SpecialCrateInfo>) pnlSpecialInfo)

    Event<> HideOpenCrateWindow;

    using WindowBehaviour::Show;
    void Show(ChestType type, Ref<LootFromChestData> lootData);  // a loot without a chest: ChestType::None
    void Hide() override;
    void Close() override;
    void SetRewardLootData(Ref<LootFromChestData> lootData);  // lays it out, unseen

    void Init() override;
    void OnStateEntered(int nameHash) override;

private:
    void OpenNext();
    void LayOut();
    void ShowReward();
    void CheckTutorial();

    std::vector<OpenChestRewardInfo> _openChestRewardInfoList;  // the first one is on the screen
    RoutineHandle _next = 0;  // what comes next on the screen
};

}
