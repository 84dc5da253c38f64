#include "engine/outside/game_analytics.h"
#include "base/json/json.h"
#include "base/text/format.h"
#include "engine/outside/recorder.h"

namespace Engine {

constexpr Recorder gameAnalytics("game analytics");

static std::string TextOf(const GameAnalytics::Value& value) {
    return std::visit([](auto& v) { return FormatArgument(v).text; }, value);
}

void GameAnalytics::StartSession() { gameAnalytics.Note("session begins"); }
void GameAnalytics::EndSession() { gameAnalytics.Note("session ends"); }
void GameAnalytics::SetUserId(const String& id) { gameAnalytics.Note("user {0}", id); }
void GameAnalytics::SetUserName(const String& name) { gameAnalytics.Note("user name {0}", name); }
void GameAnalytics::SendNow() { gameAnalytics.Note("send now"); }

void GameAnalytics::SendEvent(const String& name, const Parameters& parameters) {
    Map<String, String> texts;
    for (auto& [key, value] : parameters) texts.Add(key, TextOf(value));
    gameAnalytics.Note("event {0} {1}", name, ToJson(texts));
}

void GameAnalytics::LevelUp(int level, const Map<String, int>& balance) {
    gameAnalytics.Note("level {0} {1}", level, ToJson(balance));
}
void GameAnalytics::Tutorial(int step) { gameAnalytics.Note("tutorial step {0}", step); }
void GameAnalytics::SocialConnect(const String& network) { gameAnalytics.Note("social network {0}", network); }

void GameAnalytics::CurrencyAccrual(const String& currency, int amount, bool isPurchased) {
    gameAnalytics.Note("{0} {1} {2}", isPurchased ? "purchased" : "earned", amount, currency);
}

void GameAnalytics::InAppPurchase(const String& id, const String& type, int amount, int price, const String& currency) {
    gameAnalytics.Note("bought {0} {1} of {2} for {3} {4}", amount, id, type, price, currency);
}

void GameAnalytics::ProgressionEnd(const String& location, int difficulty, const String& source, bool isWon,
                                   int seconds, const Map<String, int>& spent, const Map<String, int>& earned) {
    gameAnalytics.Note("progression {0} difficulty {1} against {2} {3} in {4} s spent {5} earned {6}",
                       location, difficulty, source, isWon ? "won" : "lost", seconds, ToJson(spent), ToJson(earned));
}

}
