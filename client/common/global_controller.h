#pragma once
#include "base/values/map.h"
#include "common/data/card.h"
#include "common/data/deck.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"
#include "framework/injection/reference.h"

namespace Kestrova::Common::Data { struct ChestSlot; }

namespace Kestrova::Client {

struct CardProfile;

// The screens of the main menu, from left to right.
ENUM(PanelScreenType, Shop, Deck, Battle, Clans, Player)

// What a counter showed before, and what has come since: the next screen lets it fly in.
struct AddFlyData {
    int oldCount = 0;
    int addCount = 0;
};

struct ChestChargeTimeData {
    int64_t oldTime = 0;
    int64_t addTime = 0;
    int slot = -1;
};

// The game event that a battle belongs to, and how it went.
struct GameEventInArena {
    String nameEvent;
};
struct GameEventStatusInArena {
    String nameGameEvent;
    bool winGameEvent = false;
};

// What outlives a scene: the scene to load next, flags of the session, and what one screen hands to the next.
class GlobalController : public Object, public IDependent {
public:
    CLASS(GlobalController, Object)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (Reference<class StatusServerChecker>) _statusServerChecker)

    static String APP_URL();  // the game's page in the store

    bool isMainTutorialActive = false;
    bool isTutorialDirectControl = false;
    bool isRestoreMode = false;  // the next arena is a running battle
    int maxSlots = 9;            // cards in a full deck
    bool isAppPause = false;
    bool isConnectWithServer = false;
    int64_t minimizationAppTime = 0;
    String sceneLoadName;
    bool isNotSingleActiveChest = false;
    int newChestSlotNumber = -1;
    bool isShowNoReward = false;
    bool isBeginBattle = false;
    bool isFriendlyBattle = false;
    int maxWinPerDay = 20;  // wins that give rewards
    bool isCheaterFixInfoPanel = false;
    bool isCheaterIgnoreMonday = false;
    Map<PanelScreenType, int> innerTab;
    PanelScreenType currentExternalTab = PanelScreenType::Battle;
    int countConnectionInSession = 0;
    int countReconnectionInSession = 0;
    int64_t timeSession = 0;
    bool eventDTPlayed = false;
    int sessionNumberForOfferStarter = 0;
    int sessionNumberForOfferSale = 0;
    bool isShowBonusReward = false;
    GameEventStatusInArena gameEventStatusInArena;

    // The player's real belongings, while the main tutorial plays with its own
    Map<CardInfo::CardType, Ref<CardProfile>> cardsAfterTutorial = nullptr;
    Map<CardInfo::Nation, Ref<DecksData>> decksAfterTutorial = nullptr;
    List<Ref<ChestSlot>> slotsAfterTutorial = nullptr;
    int64_t experienceAfterTutorial = 0;

    void OnInjected() override;
    void Reset();
    void RestartGame();  // leaves the server and begins again with the scene "init"
    bool IsNetworkAvailable();
    void SetSceneLoadName(String name) { sceneLoadName = name; }
    void LoadScene(String name);  // by way of the scene "loading"
    String GetSceneLoadName() { return sceneLoadName; }
    void SetMinimizationAppTime(int64_t time) { minimizationAppTime = time; }
    int64_t GetMinimizationAppTime() { return minimizationAppTime; }
    void SetIsTutorialDirectControl(bool isActive) { isTutorialDirectControl = isActive; }
    void SetShowBonusReward(bool isShown) { isShowBonusReward = isShown; }
    void SetAddMedalData(int oldCount, int addCount) { addMedalData = {oldCount, addCount}; }
    AddFlyData GetAddMedalData() { return addMedalData; }
    void SetEventRatesMedalData(int oldMedal, int addMedal, int oldStage, int addStage);
    AddFlyData GetEventRatesMedalData() { return _eventRatesMedalData; }
    AddFlyData GetEventRatesStageData() { return _eventRatesStageData; }
    void SetChestChargeTime(int64_t old, int64_t add, int slotNumber) { chestChargeTime = {old, add, slotNumber}; }
    ChestChargeTimeData GetChestChargeTime() { return chestChargeTime; }
    void ResetChestChargeTime() { chestChargeTime = {}; }
    void UnloadUnusedResources();

private:
    void SetConnected(bool isConnected) { isConnectWithServer = isConnected; }

    AddFlyData addMedalData;
    AddFlyData _eventRatesMedalData;
    AddFlyData _eventRatesStageData;
    ChestChargeTimeData chestChargeTime;
};

}
