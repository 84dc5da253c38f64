// The services' start, who plays, and the way of an event to all of them.
#include "client/common/analytics/analytics_controller.h"
#include <atomic>
#include "base/log/log.h"
#include "base/text/utf16.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/global_scene_object.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/services/service_settings.h"
#include "common/data/event.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/outside/app_analytics.h"
#include "engine/outside/attribution.h"
#include "engine/outside/game_analytics.h"
#include "engine/scenes/find.h"
#include "framework/config/config.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

namespace {

std::atomic<bool> isAppAnalyticsReady = false;  // the service tells it on a thread of its own

std::string TextOf(const AnalyticsController::Value& value) {
    return std::visit([](auto& v) { return FormatArgument(v).text; }, value);
}

String FirstLetters(const std::string& text, int count) {
    size_t end = 0;
    for (int length = 0; end < text.size(); ++end) {
        length += Utf16Length(std::string_view(text).substr(end, 1));
        if (length > count) break;
    }
    return text.substr(0, end);
}

GameAnalytics::Value ForGameAnalytics(const AnalyticsController::Value& value) {
    if (auto* number = std::get_if<int>(&value)) return *number;
    if (auto* number = std::get_if<int64_t>(&value)) return *number;
    if (auto* number = std::get_if<double>(&value)) return *number;
    return FirstLetters(TextOf(value), 24);
}

}

void AnalyticsController::OnInjected() {
    auto& settings = ServiceSettings::Get();
    Attribution::onAccepted = [this](String result) { AttributionAcceptSdk(result); };
    Attribution::SetDebug(true);
    GDPR::SetAttribution(settings.attributionApiToken, settings.storeId);
    Attribution::Initialise(settings.attributionDevKey, settings.packageId);

    if (std::exchange(GlobalSceneObject::isStartSession, false)) GameAnalytics::StartSession();
    if (auto* global = FindFirst<GlobalSceneObject>()) global->OnAppQuit.Add([] { GameAnalytics::EndSession(); });

    isAppAnalyticsReady = false;
    AppAnalytics::Check([](String status) {
        if (status != AppAnalytics::Available) return Log::Error("App analytics stays off: {0}", status);
        isAppAnalyticsReady = true;
        AppAnalytics::Collect(15);
        Log::Debug("App analytics is ready");
    });
}

void AnalyticsController::SetUserID(String id) {
    _userId = id;
    GameAnalytics::SetUserId(id);
    AttributionAcceptSdk("accept sdk after set user id");
    if (!isAppAnalyticsReady) return;
    Log::Debug("App analytics: user {0}", id);
    AppAnalytics::SetUserId(id);
}

// The service starts with a player: at the later of its own consent and the login.
void AnalyticsController::AttributionAcceptSdk(String result) {
    Log::Debug("Attribution: {0}, user {1}", result, _userId);
    if (_isAttributionStarted) return Log::Debug("Attribution is already started");
    if (_userId.IsNullOrEmpty()) return;
    _isAttributionStarted = true;
    Attribution::SetCustomerId(_userId);
    Attribution::Start();
}

void AnalyticsController::SetUserName(String name) { GameAnalytics::SetUserName(name); }

void AnalyticsController::SetLevelUp(int level, int softCurrency, int hardCurrency) {
    GameAnalytics::LevelUp(level, {{"soft_currency", softCurrency}, {"hard_currency", hardCurrency}});
}

void AnalyticsController::SendBufferedEvents() { GameAnalytics::SendNow(); }

void AnalyticsController::SendEvent(String eventName, Parameters parameters, bool toAttribution, bool toGameAnalytics,
                                    bool toAppAnalytics) {
    Texts texts;
    GameAnalytics::Parameters typed;
    for (auto& [key, value] : parameters) {
        texts.Add(key, TextOf(value));
        typed.Add(key, ForGameAnalytics(value));
    }
    if (toAttribution) SendEventAttribution(eventName, texts.Copy());
    if (toGameAnalytics) {
        AddCommon(typed);
        GameAnalytics::SendEvent(eventName, typed);
    }
    if (toAppAnalytics && isAppAnalyticsReady) {
        AddCommon(texts);
        std::string name = eventName;
        std::replace(name.begin(), name.end(), '.', '_');
        AppAnalytics::SendEvent(name, texts);
    }
}

void AnalyticsController::SendEventAttribution(String eventName, Texts data, bool isAddParams) {
    if (isAddParams) {
        AddCommon(data);
        if (_profileController->profileData) _profileController->SetLastAnalyticTime(_time->Timestamp());
    }
    Attribution::SendEvent(eventName, data);
}

// What goes with every event, once the player is known.
void AnalyticsController::AddCommon(Texts& texts) {
    auto add = [&](const char* key, const FormatArgument& value) { texts.Set(key, value.text); };
    add("app_version", _config->Version->currentVersion);
    auto profile = _profileController->profileData;
    if (!profile) return;
    auto& player = *_profileController->playerData;
    add("player_id", profile->serverUserId);
    add("pvp_score", profile->battlePoints);
    add("level", GetLevelByBattle());
    add("session", player.sessionNumber);
    add("arena", "arena" + std::to_string(_arenasInfoList->GetArenaIndex(profile->arenaKey)));
    add("hard", profile->dogTags);
    add("soft", profile->ammo);
    add("union", profile->InClan() ? "yes" : "no");
    if (!profile->slots.IsNull()) add("chests", GetChestCount());
    add("opened_chest", player.lastOpenedChest);
    add("events", GetEventsState());
    auto& friends = profile->friendsId;
    add("friends", friends.IsNull() ? 0 : friends.Count() - friends.Contains(profile->serverUserId));
}

void AnalyticsController::AddCommon(GameAnalytics::Parameters& parameters) {
    parameters.Set("app_version", _config->Version->currentVersion);
    auto profile = _profileController->profileData;
    if (!profile) return;
    parameters.Set("pvp_score", profile->battlePoints);
    parameters.Set("level", GetLevelByBattle());
    parameters.Set("session_id", String(std::to_string(_profileController->playerData->sessionNumber)));
}

int AnalyticsController::GetLevelByBattle() {
    return _expForLevelList->GetLevelByExp(_profileController->profileData->experience) + 1;
}

int AnalyticsController::GetChestCount() {
    auto& slots = _profileController->profileData->slots;
    int count = 0;
    for (int i = 0; i < std::min(4, slots.Count()); ++i) count += slots[i] && slots[i]->chestType != ChestType::None;
    return count;
}

// Which of the game's events run for this player, and whether a large chest opens within a day.
String AnalyticsController::GetEventsState() {
    auto& profile = *_profileController->profileData;
    Texts state{{"Alps", "0"}, {"Rates", "0"}, {"DeathTime", "0"}, {"Glory", "0"}};
    auto unlock = _levelRewardParamsList->GetById("unlock_events");
    bool isUnlocked = unlock && GetLevelByBattle() >= unlock->level;
    auto event = profile.playerEventProfile ? profile.playerEventProfile->eventInfo : nullptr;
    if (isUnlocked && event && state.Contains(event->eventId)) state.Set(event->eventId, "1");
    if (!profile.slots.IsNull() && profile.slots.Count() > 5 && profile.slots[5]) {
        auto opens = DateTime::FromUnixMilliseconds(profile.slots[5]->timeToOpen);
        if (opens - _time->ServerNow() < TimeSpan::FromSeconds(24 * 60 * 60))
            state.Set(NameOf(profile.slots[5]->chestType), "1");
    }
    return DictToJson(state);
}

}
