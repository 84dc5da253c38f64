#pragma once
#include <variant>
#include "base/values/map.h"
#include "common/data/battle.h"
#include "common/data/card.h"
#include "engine/objects/class_table.h"
#include "engine/outside/game_analytics.h"
#include "framework/injection/dependent.h"

namespace Vantrel {
struct Config;
class Time;
}

namespace Kestrova::Client {

enum class TutorialTriggersList : int;

// The game's single door to the analytics services: one sender for each thing that happens in the game.
// analytics_events.cpp holds the senders, analytics_names.cpp the names that the services expect.
class AnalyticsController : public Object, public IDependent {
public:
    CLASS(AnalyticsController, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ExpForLevelList*) _expForLevelList,
        (class LevelRewardParamsList*) _levelRewardParamsList,
        (Config*) _config,
        (class ArenasInfoList*) _arenasInfoList,
        (Time*) _time)

    using Value = std::variant<String, int, int64_t, float, double, bool>;
    using Parameters = Map<String, Value>;
    using Texts = Map<String, String>;

    // Begins the source of everything that a promo offer grants.
    static constexpr const char* PromoOfferSource = "special_offer_";

    void OnInjected() override;

    void SendEvent(String eventName, Parameters parameters, bool toAttribution = true, bool toGameAnalytics = true,
                   bool toAppAnalytics = true);
    void SendEmptyEvent(String eventName);
    void SendBufferedEvents();

    // Who plays
    void SetUserID(String id);
    void SetUserName(String name);
    void SetLevelUp(int level, int softCurrency, int hardCurrency);

    // Connection, session and start-up
    void SendTimeoutConnection(int64_t timeout, bool isConnect);
    void SendServerName();
    void SendAppInitEvent();
    void SendAppStartEvent();
    void SendAppReconnectionEvent(String eventType, String step);
    void SendBackgroundReconnection(bool isFast);
    void SendConnectingSocialNetwork(String name);

    // Tutorial
    void SendTutorial(TutorialTriggersList name);
    void SendTutorialStart();
    void SendTutorialEnd();
    void SendSkipTutorial();

    // Battles and matchmaking
    void SendBattleClick(int number, String type);
    void SendMatchMaking(int number, String type);
    void SendBattleCancel(int number, String type);
    void SendStartBattle(int enemy, String enemyName, String enemyNameAf, float timeSearch, String streak,
                         String deckCode, String deckCodeAF, int numberBattle, String typeBattle, String nameBattle,
                         int upgrader);
    void SendEndBattle(String enemyName, String enemyNameAF, int result, float timeBattle, int dragSquad, int useSquad,
                       String deckCode, String deckCodeAF, int numberBattle, String typeBattle, int upgrader,
                       float hpBase, String deckOpponentCode, String arenaName);
    void SendEndBattleProcessing(int enemy, String enemyName, int result, float timeBattle, Map<String, int> cards,
                                 Map<String, int> erned, String nameBattle);
    void SendBattleProcess(String arena, BattleType typeBattle, int battlepointsEnemy, int battlepointsPlayer,
                           List<Texts> combatantsEnemy, List<Texts> combatantsPlayer, List<String> cardsDeck,
                           List<Texts> cardsInHand, int mobilePoints, int time, Texts general, float hpBasePlayer,
                           float hpBaseEnemy, List<Texts> cardsEnemyList, Texts cardDeploy);
    void SendFirstSessionBattleEnd(int battleNumber);

    // Economy
    void SendReceiptCurrency(String currencyName, String sourceName, int count, int newCount);
    void SendExpendCurrency(String currencyName, String sourceName, int value, int newCount, int countProduct,
                            String nameProduct);
    void SendNeed(String name, String grade, String type, int count, int countUpgrade, bool inDeck, String replaceCard);
    void SendChestActivity(String name, String action);
    void SendShopClick(String step);

    // Menu, windows, offers, clans
    void SendWindow(String name, String action);
    void SendPostAction(String idPost, String action);
    void SendBattlePointBar(String name);
    void SendDeckChange(String oldCard, String newCard);
    void SendClanAction(String name, String action, String warGroupId = "", String warCards = "", int place = -1);
    void SendPromoOfferShow(String name);
    void SendPromoOfferBuy(String name);
    void SendAdsView(String adType, String step);
    void SendAdsViewFinish(String adPlacement);
    void SendTimerAttribution(int minutes);

    // For a service that receives nothing yet
    void SendUserPropertiesToProductAnalytics(Texts) {}
    void SendBattleNormalStartToProductAnalytics(String, int) {}
    void SendBattleNormalEndToProductAnalytics(String, int, int, int, String, int, int) {}
    void SendBattleHuntStartToProductAnalytics() {}
    void SendBattleRaidStartToProductAnalytics() {}
    void SendBattleEventsStartToProductAnalytics() {}
    void SendBattleUnionStartToProductAnalytics() {}
    void SendBattleHuntEndToProductAnalytics(String) {}
    void SendBattleRaidEndToProductAnalytics(String) {}
    void SendBattleEventsEndToProductAnalytics(String) {}
    void SendBattleUnionEndToProductAnalytics(String) {}
    void SendAdShownToProductAnalytics(String) {}
    void SendAdButtonShownToProductAnalytics(String) {}
    void SendOfferShowToProductAnalytics(String, String) {}
    void SendOfferBuyToProductAnalytics(String, String, String) {}
    void SendOpenCrateToProductAnalytics(String) {}
    void SendAddGoldToProductAnalytics(int, String) {}
    void SendSinkGoldToProductAnalytics(int, String) {}
    void SendAddAmmoToProductAnalytics(int, String) {}
    void SendSinkAmmoToProductAnalytics(int, String) {}
    void SendCardNewToProductAnalytics(String) {}
    void SendCardUseInDeckToProductAnalytics(String, int) {}
    void SendCardUpgradedToProductAnalytics(String, int) {}
    void SendTutorialToProductAnalytics(String) {}
    void SendTutorialWithParamToProductAnalytics(String, Parameters) {}

    // Names and states as the services expect them
    int GetLevelByBattle();
    int GetChestCount();
    String GetEventsState();
    static String DictToJson(Texts map);
    static String DictToJsonList(List<Texts> maps);
    static String GetJsonName(String currencyName);
    static String GetJsonSource(String sourceName);
    static String GetPowerCardName(CardInfo::CardRarity rarity);

private:
    void AttributionAcceptSdk(String result);
    void SendEventAttribution(String eventName, Texts data, bool isAddParams = true);
    void AddCommon(Texts& texts);
    void AddCommon(GameAnalytics::Parameters& parameters);
    void SendBattle(String eventName, int number, String type);
    void SendItemChanged(String currencyName, String sourceName, int value, int newCount);

    String _userId;  // of the server, once it is known
    bool _isAttributionStarted = false;
};

}
