// One sender for each thing that happens in the game.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "engine/outside/facebook.h"
#include "engine/outside/game_analytics.h"
#include "framework/config/config.h"

namespace Kestrova::Client {

namespace {

// Lines that developers follow through a tutorial or a battle's start.
void Highlight(const std::string& line) { Log::Debug("<color=magenta>{0}</color>", line); }

// "ws://host.domain.com/path" is host.domain.com; a url without the piece "com" is sent whole.
std::string ServerName(std::string url) {
    const std::string whole = url;
    if (auto at = url.find("://"); at != std::string::npos) url.erase(0, at + 3);
    std::string name, piece;
    for (size_t i = 0; i <= url.size(); ++i) {
        if (i < url.size() && url[i] != '.' && url[i] != '/') {
            piece += url[i];
            continue;
        }
        name += (name.empty() ? "" : ".") + piece;
        if (piece == "com") return name;
        piece.clear();
    }
    return whole;
}

}

void AnalyticsController::SendEmptyEvent(String eventName) { SendEvent(eventName, {}); }

void AnalyticsController::SendTimeoutConnection(int64_t timeout, bool isConnect) {
    SendEvent("timeout_connection", {{"time_out", timeout}, {"is_connect", isConnect}});
}

void AnalyticsController::SendServerName() {
    Parameters parameters{{"server_name", String(ServerName(_config->MainWsRpcClient->url))}};
    if (auto profile = _profileController->profileData) parameters.Add("userId", profile->serverUserId);
    SendEvent("server_name", parameters);
}

void AnalyticsController::SendAppInitEvent() { SendEmptyEvent("game_initialized"); }
void AnalyticsController::SendAppStartEvent() { SendEmptyEvent("game_started"); }

void AnalyticsController::SendAppReconnectionEvent(String eventType, String step) {
    SendEvent("game_reconnection", {{"type", eventType}, {"step", step}});
}

void AnalyticsController::SendBackgroundReconnection(bool isFast) {
    SendEvent("background_reconnection", {{"type", String(isFast ? "reconnect" : "slow_reconnect")},
                                          {"fast_reconnect", isFast}, {"medium_reconnect", !isFast}});
}

void AnalyticsController::SendConnectingSocialNetwork(String name) {
    if (name != "vk" && name != "fb") return;
    String network = name == "vk" ? "vkontakte" : "facebook";
    SendEvent("social_connection", {{"social_name", network}, {"action", String("connection")}});
    GameAnalytics::SocialConnect(network);
}

void AnalyticsController::SendTutorial(TutorialTriggersList name) {
    std::string text = NameOf(name);
    for (size_t at; (at = text.find("tutorial_")) != std::string::npos;) text.erase(at, 9);
    SendEvent("tutorial", {{"name", String(text)}, {"step", int(name)}});
    Highlight("[TUTORIAL] Name: " + text + " Step: " + std::to_string(int(name)));
    GameAnalytics::Tutorial(int(name));
}

void AnalyticsController::SendTutorialStart() {
    GameAnalytics::Tutorial(-1);
    Facebook::SendEvent("StartTutorial");
    SendEventAttribution("event_tutorial_start", {});
}

void AnalyticsController::SendTutorialEnd() {
    GameAnalytics::Tutorial(-2);
    Facebook::SendEvent("CompletedTutorial");
    SendEventAttribution("event_tutorial_finish", {});
    SendEventAttribution("tutorial_finish", {});
}

void AnalyticsController::SendSkipTutorial() {
    Highlight("Send Skip Tutorial");
    SendEmptyEvent("skip_tutorial");
}

void AnalyticsController::SendBattle(String eventName, int number, String type) {
    SendEvent(eventName, {{"number", number}, {"type", type}});
}
void AnalyticsController::SendBattleClick(int number, String type) { SendBattle("battle_click", number, type); }
void AnalyticsController::SendMatchMaking(int number, String type) { SendBattle("match_making", number, type); }
void AnalyticsController::SendBattleCancel(int number, String type) {
    Highlight("Send Battle Cancel");
    SendBattle("battle_cancel", number, type);
}

void AnalyticsController::SendStartBattle(int enemy, String enemyName, String, float, String streak, String deckCode,
                                          String, int numberBattle, String, String, int upgrader) {
    SendEvent("battle_start", {{"isRealEnemy", enemy}, {"enemy", enemyName}, {"streak", streak}, {"deck", deckCode},
                               {"number", numberBattle}, {"upgrader", upgrader}});
}

void AnalyticsController::SendEndBattle(String enemyName, String, int result, float timeBattle, int dragSquad,
                                        int useSquad, String deckCode, String, int numberBattle, String, int upgrader,
                                        float hpBase, String, String arenaName) {
    bool isWin = result == 1;
    SendEvent(isWin ? "battle_win" : "battle_loss",
              {{"enemy", enemyName}, {"time", timeBattle}, {"drag", dragSquad}, {"card", useSquad}, {"deck", deckCode},
               {"number", numberBattle}, {"upgrader", upgrader}, {"hp", hpBase}});
    SendEventAttribution("progress",
                         {{"level", arenaName},
                          {"level_sub", std::to_string(_profileController->GetMaxBattlePointsCap())},
                          {"status", isWin ? "win" : "lose"}}, false);
}

void AnalyticsController::SendEndBattleProcessing(int enemy, String enemyName, int result, float timeBattle,
                                                  Map<String, int> cards, Map<String, int> erned, String nameBattle) {
    GameAnalytics::ProgressionEnd(nameBattle, enemy, enemyName, result == 1, int(timeBattle), cards, erned);
}

void AnalyticsController::SendBattleProcess(String, BattleType typeBattle, int battlepointsEnemy,
                                            int battlepointsPlayer, List<Texts> combatantsEnemy,
                                            List<Texts> combatantsPlayer,
                                            List<String> cardsDeck, List<Texts> cardsInHand, int mobilePoints, int time,
                                            Texts general, float hpBasePlayer, float hpBaseEnemy,
                                            List<Texts> cardsEnemyList, Texts cardDeploy) {
    std::string deck;
    for (auto& card : cardsDeck) deck += (deck.empty() ? "" : ",") + card.Text();
    SendEvent("battle_process",
              {{"type_battle", String(NameOf(typeBattle))}, {"battlepoints_enemy", battlepointsEnemy},
               {"battlepoints_player", battlepointsPlayer}, {"combatant_enemy", DictToJsonList(combatantsEnemy)},
               {"combatant_player", DictToJsonList(combatantsPlayer)}, {"cards_deck", String(deck)},
               {"cards_hand", DictToJsonList(cardsInHand)}, {"mob_points", mobilePoints}, {"time_battle", time},
               {"general", DictToJson(general)}, {"hp_base_player", hpBasePlayer}, {"hp_base_enemy", hpBaseEnemy},
               {"card_enemy", DictToJsonList(cardsEnemyList)}, {"card_deploy", DictToJson(cardDeploy)}});
}

void AnalyticsController::SendFirstSessionBattleEnd(int battleNumber) {
    static constexpr const char* names[] = {"fb_mobile_level_achieved", "fb_mobile_complete_registration",
                                            "fb_mobile_initiated_checkout"};
    if (battleNumber >= 1 && battleNumber <= 3) Facebook::SendEvent(names[battleNumber - 1]);
    SendEmptyEvent("first_session_battle_end_" + std::to_string(battleNumber));
}

void AnalyticsController::SendItemChanged(String currencyName, String sourceName, int value, int newCount) {
    SendEventAttribution("item_changed",
                         {{"item_name", GetJsonName(currencyName)}, {"value", std::to_string(value)},
                          {"source", GetJsonSource(sourceName)}, {"count_item", std::to_string(newCount)}});
    SendEvent("item_changed", {{"item_name", currencyName}, {"value", value}, {"source", sourceName},
                               {"count_item", newCount}}, false);
}

void AnalyticsController::SendReceiptCurrency(String currencyName, String sourceName, int count, int newCount) {
    if (count < 1) return;
    SendItemChanged(currencyName, sourceName, count, newCount);
    GameAnalytics::CurrencyAccrual(currencyName, count, false);
}

void AnalyticsController::SendExpendCurrency(String currencyName, String sourceName, int value, int newCount,
                                             int countProduct, String nameProduct) {
    if (value < 1) return;
    if (currencyName == "hard") Facebook::SendEvent("SpentCredits", value);
    SendItemChanged(currencyName, sourceName, -value, newCount);
    GameAnalytics::CurrencyAccrual(currencyName, -value, true);
    GameAnalytics::InAppPurchase(nameProduct, sourceName, countProduct, -value, currencyName);
}

void AnalyticsController::SendNeed(String name, String grade, String type, int count, int countUpgrade, bool inDeck,
                                   String replaceCard) {
    Texts item{{"name", name}, {"grade", grade}, {"count", std::to_string(count)},
               {"count_upgrade", std::to_string(countUpgrade)}, {"in_deck", inDeck ? "1" : "0"},
               {"replace_card", replaceCard}};
    SendEventAttribution("need", {{"item_name", DictToJson(item)}, {"type", type}});
}

void AnalyticsController::SendChestActivity(String name, String action) {
    SendEventAttribution("chest_activity", {{"name", name}, {"action", action}});
}

void AnalyticsController::SendShopClick(String step) { SendEvent("shop_click", {{"step", step}}); }

void AnalyticsController::SendWindow(String name, String action) {
    SendEventAttribution("window", {{"name", name}, {"action", action}});
}

void AnalyticsController::SendPostAction(String idPost, String action) {
    SendEvent("post", {{"id", idPost}, {"action", action}});
}

void AnalyticsController::SendBattlePointBar(String name) { SendEvent("progression_bar", {{"name", name}}); }

void AnalyticsController::SendDeckChange(String oldCard, String newCard) {
    SendEvent("deck_change", {{"old_card", oldCard}, {"new_card", newCard}});
}

void AnalyticsController::SendClanAction(String name, String action, String warGroupId, String warCards, int place) {
    Parameters parameters{{"name", name}, {"action", action}};
    if (!warGroupId.IsNullOrEmpty()) parameters.Add("war_group", warGroupId);
    if (!warCards.IsNullOrEmpty()) parameters.Add("war_cards", warCards);
    if (place != -1) parameters.Add("place", place);
    SendEvent("union", parameters);
}

void AnalyticsController::SendPromoOfferShow(String name) { SendEvent("special_offer_show", {{"name", name}}); }
void AnalyticsController::SendPromoOfferBuy(String name) { SendEvent("special_offer_buy", {{"name", name}}); }

void AnalyticsController::SendAdsView(String adType, String step) {
    SendEvent("ad_view", {{"adType", adType}, {"step", step}});
}

void AnalyticsController::SendAdsViewFinish(String adPlacement) {
    SendEvent("rv_finish", {{"placement", adPlacement}});
}

void AnalyticsController::SendTimerAttribution(int minutes) {
    SendEventAttribution("timer", {{"time", std::to_string(minutes)}});
}

}
