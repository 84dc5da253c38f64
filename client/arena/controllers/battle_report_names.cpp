#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/player_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/rpc/profile/battle_result.h"
#include "common/content/references_containers.h"
#include "common/data/event.h"
#include "common/data/raid.h"
#include "common/data/treasure.h"
#include "common/lists/cards_list.h"

// Who has played, with which cards, in what kind of battle: as analytics calls them.

namespace Kestrova::Client {

BattleType BattleReports::Kind(BattleType type) const {
    return type == BattleType::None ? _profileController->playerData->typeLastBattle : type;
}

// Fewer than three battles since the last card got better
int BattleReports::GetUpgrader() const { return _profileController->GetBattleCountWithoutUpgrade() < 3; }

void BattleReports::LookUpEvent() {
    auto event = _profileController->profileData->playerEventProfile;
    if (_eventIdAnalytic != "" || !event || !event->eventInfo) return;
    _eventIdAnalytic = event->eventInfo->eventId;
    _eventLevelAnalytic = event->currentStage + 1;
}

String BattleReports::GetEnemyName() {
    if (ArenaLoader::IsEvent()) {
        LookUpEvent();
        return Format("{0}_{1}", _eventIdAnalytic, _eventLevelAnalytic);
    }
    auto& bot = _profileController->botDifficultyName;
    if (ArenaLoader::isWithBot && !bot.IsNullOrEmpty()) return bot;
    return std::to_string(ProfileController::GetLevelByBattlePointsForAnalytics(_playerController->enemyBattlePoints));
}

String BattleReports::GetEnemyNameAF(BattleType type) {
    auto& profile = *_profileController->profileData;
    auto who = [](String name, String grade) {
        return AnalyticsController::DictToJson({{"name", name}, {"grade", grade}});
    };
    if (ArenaLoader::IsEvent()) {
        LookUpEvent();
        return who(_eventIdAnalytic, std::to_string(_eventLevelAnalytic));
    }
    type = Kind(type);
    if (type == BattleType::TreasureBattle && profile.treasureProfile)
        return who(profile.treasureProfile->treasureId, Format("{0}_{1}", profile.treasureProfile->treasureStage,
                                                               _profileController->GetTreasureBattleTryCount()));
    if (type == BattleType::RaidBattle && profile.raidProfile) {
        auto& last = *_raidProfileController;
        return who(last.oldRaidId == "" ? profile.raidProfile->raidId : last.oldRaidId,
                   std::to_string(last.oldRaidStage < 0 ? profile.raidProfile->raidStage : last.oldRaidStage));
    }
    if (type == BattleType::ClanBattle) return who(ArenaLoader::isWithBot ? "bot" : "real", "");
    if (ArenaLoader::isWithBot) return AnalyticsController::DictToJson(_profileController->botDifficultyDataList);
    int level = ProfileController::GetLevelByBattlePointsForAnalytics(_playerController->enemyBattlePoints);
    return who(std::to_string(level), "real");
}

String BattleReports::GetDeckCode(bool isAF) const {
    if (ArenaLoader::IsTrialDeck()) return "offer_german_deck";
    auto& ids = *_referencesContainers->cardIdContainer;
    std::string code;
    List<Texts> cards;
    for (auto card : _profileController->GetCurrentDeck()) {
        auto own = _profileController->profileData->cards.Get(card);
        auto data = _cardsList->cardList.IsNull() ? nullptr : _cardsList->cardList.Get(card);
        auto level = std::to_string(own ? own->cardLevel + 1 : 1);
        code += (code.empty() ? "" : "_") + ids.GetMiniId(card).Text() + level;
        cards.Add({{"name", ids.GetMiniId(card)}, {"level", level}, {"usage", std::to_string(UseCount(card))},
                   {"rarity", data ? NameOf(data->cardRarity) : ""}});
    }
    return isAF ? AnalyticsController::DictToJsonList(cards) : String(code);
}

String BattleReports::GetDeckOpponentCode(List<Ref<UsageCardDeckElement>> deck) const {
    List<Texts> cards;
    for (auto& card : deck) {
        auto data = _cardsList->cardList.IsNull() ? nullptr : _cardsList->cardList.Get(card->nameCard);
        cards.Add({{"name", _referencesContainers->cardIdContainer->GetMiniId(card->nameCard)},
                   {"level", std::to_string(card->level + 1L)}, {"usage", std::to_string(card->usage)},
                   {"rarity", data ? NameOf(data->cardRarity) : ""}});
    }
    return AnalyticsController::DictToJsonList(cards);
}

String BattleReports::GetBattleType(BattleType type) const {
    if (ArenaLoader::IsEvent()) return "event";
    if (ArenaLoader::IsTrialDeck()) return "try_german_deck";
    if (_globalController->isFriendlyBattle) return "call";
    switch (Kind(type)) {
        case BattleType::ClanBattle: return "clan";
        case BattleType::RaidBattle: return "raid";
        case BattleType::TreasureBattle: return "bounty_hunt";
        case BattleType::FriendlyBattle: return "call";
        default: return "main";
    }
}

}
