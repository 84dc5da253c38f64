#pragma once
#include <variant>
#include "base/values/map.h"
#include "base/values/string.h"

namespace Engine {

// The service that counts what players do.
class GameAnalytics {
public:
    using Value = std::variant<int, int64_t, double, String>;
    using Parameters = Map<String, Value>;

    static void StartSession();
    static void EndSession();
    static void SetUserId(const String& id);
    static void SetUserName(const String& name);
    static void SendEvent(const String& name, const Parameters& parameters);
    static void SendNow();

    static void LevelUp(int level, const Map<String, int>& balance);
    static void Tutorial(int step);
    static void SocialConnect(const String& network);
    static void CurrencyAccrual(const String& currency, int amount, bool isPurchased);
    static void InAppPurchase(const String& id, const String& type, int amount, int price, const String& currency);
    static void ProgressionEnd(const String& location, int difficulty, const String& source, bool isWon, int seconds,
                               const Map<String, int>& spent, const Map<String, int>& earned);
};

}
