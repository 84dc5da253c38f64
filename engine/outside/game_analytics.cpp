#include "engine/outside/game_analytics.h"
#include "base/json/json.h"
#include "base/text/format.h"
#include "engine/outside/recorder.h"

namespace Engine {

template <class... Args> static void Note(std::string_view call, const Args&... args) {
    Recorder::Note("game analytics", Format(call, args...));
}

static std::string TextOf(const GameAnalytics::Value& value) {
    return std::visit([](auto& v) { return FormatArgument(v).text; }, value);
}

void GameAnalytics::StartSession() { Note("session begins"); }
void GameAnalytics::EndSession() { Note("session ends"); }
void GameAnalytics::SetUserId(const String& id) { Note("user {0}", id); }
void GameAnalytics::SetUserName(const String& name) { Note("user name {0}", name); }
void GameAnalytics::SendNow() { Note("send now"); }

void GameAnalytics::SendEvent(const String& name, const Parameters& parameters) {
    Map<String, String> texts;
    for (auto& [key, value] : parameters) texts.Add(key, TextOf(value));
    Note("event {0} {1}", name, ToJson(texts));
}

void GameAnalytics::LevelUp(int level, const Map<String, int>& balance) {
    Note("level {0} {1}", level, ToJson(balance));
}
void GameAnalytics::Tutorial(int step) { Note("tutorial step {0}", step); }
void GameAnalytics::SocialConnect(const String& network) { Note("social network {0}", network); }

void GameAnalytics::CurrencyAccrual(const String& currency, int amount, bool isPurchased) {
    Note("{0} {1} {2}", isPurchased ? "purchased" : "earned", amount, currency);
}

void GameAnalytics::InAppPurchase(const String& id, const String& type, int amount, int price, const String& currency) {
    Note("bought {0} {1} of {2} for {3} {4}", amount, id, type, price, currency);
}

void GameAnalytics::ProgressionEnd(const String& location, int difficulty, const String& source, bool isWon,
                                   int seconds, const Map<String, int>& spent, const Map<String, int>& earned) {
    Note("progression {0} difficulty {1} against {2} {3} in {4} s spent {5} earned {6}", location, difficulty, source,
         isWon ? "won" : "lost", seconds, ToJson(spent), ToJson(earned));
}

}
