// How currencies, sources and events are called towards the analytics services.
#include <optional>
#include "base/values/list.h"
#include "client/common/analytics/analytics_controller.h"

namespace Kestrova::Client {

namespace {

using Name = std::pair<std::string, std::string>;  // name and grade

std::string Without(std::string text, const std::string& part) {
    for (size_t at; (at = text.find(part)) != std::string::npos;) text.erase(at, part.size());
    return text;
}

std::vector<std::string> Split(const std::string& text) {
    std::vector<std::string> pieces{""};
    for (char c : text) c == '_' ? void(pieces.emplace_back()) : void(pieces.back() += c);
    return pieces;
}

// "chest_Glory" with the word "chest" is {chest, Glory}.
std::optional<Name> Replace(const std::string& text, const std::string& word) {
    if (text.find(word + "_") == std::string::npos) return {};
    return Name{word, Without(text, word + "_")};
}

std::optional<Name> SplitWhole(const std::string& text, const std::string& pattern) {
    if (text.find(pattern) == std::string::npos) return {};
    auto words = Split(pattern);
    return Name{words[0], words[1]};
}

std::optional<Name> WithoutGrade(const std::string& text, const std::string& word) {
    if (text.find(word) == std::string::npos) return {};
    return Name{word, ""};
}

std::optional<Name> Upgrade(const std::string& text) {
    if (text.find("upgrade_card_") == std::string::npos) return {};
    return Name{"upgrade", Split(text)[2]};
}

std::optional<Name> Hunt(const std::string& text, const std::string& word, size_t pieces) {
    if (text.find(word) == std::string::npos) return {};
    auto parts = Split(Without(text, word));
    parts.resize(std::max(parts.size(), pieces));
    return Name{parts[0], pieces == 3 ? parts[1] + "_" + parts[2] : parts[1]};
}

std::optional<Name> Mail(const std::string& text) {
    if (text.find("mail") == std::string::npos) return {};
    return Name{"mail", "message"};
}

String ToJsonName(const Name& name) {
    return AnalyticsController::DictToJson({{"name", name.first}, {"grade", name.second}});
}

}

// Texts stand as they are, without escapes: the services' own reports rely on it.
String AnalyticsController::DictToJson(Texts map) {
    std::string json = "{";
    for (auto& [key, value] : map)
        json += (json.size() > 1 ? ",\"" : "\"") + key.Text() + "\":\"" + value.Text() + "\"";
    return json + "}";
}

String AnalyticsController::DictToJsonList(List<Texts> maps) {
    std::string json = "[";
    for (auto& map : maps) json += (json.size() > 1 ? "," : "") + DictToJson(map).Text();
    return json + "]";
}

String AnalyticsController::GetJsonName(String currencyName) {
    for (auto word : {"chest", "card"})
        if (auto name = Replace(currencyName, word)) return ToJsonName(*name);
    return ToJsonName({"currency", currencyName});
}

// The first rule that fits decides.
String AnalyticsController::GetJsonSource(String sourceName) {
    const std::string& s = sourceName;
    std::optional<Name> name;
    auto found = [&](std::optional<Name> match) { return (name = std::move(match)).has_value(); };
    std::string offer = PromoOfferSource;
    offer.pop_back();
    found(Replace(s, "shop_lot")) || found(SplitWhole(s, "shop_free")) || found(SplitWhole(s, "shop_buy")) ||
        found(Replace(s, "unlock_chest")) || found(Replace(s, "chest")) || found(Replace(s, "daily_bonus")) ||
        found(Replace(s, "daily_task")) || found(Replace(s, "daily_quest")) || found(Upgrade(s)) ||
        found(SplitWhole(s, "promo_buy")) || found(WithoutGrade(s, "promo")) || found(Replace(s, "union")) ||
        found(Replace(s, offer)) || found(WithoutGrade(s, "clan_war")) || found(WithoutGrade(s, "clan_battle")) ||
        found(Hunt(s, "treasure_", 3)) || found(Hunt(s, "raid_", 2)) || found(Replace(s, "clan_building")) ||
        found(Replace(s, "donate_clan")) || found(WithoutGrade(s, "win")) || found(Replace(s, "add_attempt")) ||
        found(Mail(s));
    return ToJsonName(name ? *name : Name{"currency", s});
}

String AnalyticsController::GetPowerCardName(CardInfo::CardRarity rarity) {
    static constexpr const char* names[] = {"card_pcm", "card_prr", "card_pep", "card_plg"};
    return size_t(rarity) < std::size(names) ? names[size_t(rarity)] : "card_";
}

}
