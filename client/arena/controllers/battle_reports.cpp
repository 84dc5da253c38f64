#include "client/arena/controllers/battle_reports.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/game_state.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/event_clocks.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/rpc/profile/battle_result.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/cards_list.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Lane = BattleInfo::Lane;
using SquadType = SquadInfo::SquadType;

constexpr int HardWin = 180;  // seconds

static String AsText(int number) { return std::to_string(number); }
static String AsText(Vector3 place) { return Format("({0:0.00}, {1:0.00}, {2:0.00})", place.x, place.y, place.z); }
static const char* Opponent() { return ArenaLoader::isWithBot ? "Bot" : "Player"; }

// Without its family, and cut, since the service takes no long names
static std::string ShortName(CardType card) {
    std::string name = NameOf(card);
    for (std::string_view family : {"Deploy", "Tactical", "Commander"})
        if (size_t at = name.find(family); at != name.npos) name.erase(at, family.size());
    return name.substr(0, 24);
}

// Cards

int BattleReports::UseCount(CardType type) const {
    auto known = std::ranges::find(_cardsAnalyticList, type, &CardAnalyticData::type);
    return known == _cardsAnalyticList.end() ? 0 : known->useCount;
}

int BattleReports::GetUseCardsCount() const {
    int count = 0;
    for (auto card : _profileController->GetCurrentDeck()) count += UseCount(card);
    return count;
}

void BattleReports::CardAnalyticsUpdateList(CardType type, Lane lane, Vector3 pos) {
    auto known = std::ranges::find(_cardsAnalyticList, type, &CardAnalyticData::type);
    auto card = _profileController->profileData->cards.Get(type);
    if (known != _cardsAnalyticList.end()) ++known->useCount;
    else _cardsAnalyticList.push_back({type, 1, card ? card->cardLevel + 1 : 0});
    _profileController->SetUseSquadAnalytic(_profileController->GetUseSquadAnalytic() + 1);
    bool isMain = _profileController->playerData->typeLastBattle == BattleType::MainBattle;
    if (isMain && type != CardType::DeployBase) SendBattleProcess(type, lane, pos);
}

void BattleReports::AddCardEnemyToAnalytic(Ref<SquadSpawnData> squadData) {
    String type = NameOf(_cardToSquadController->GetCardTypeBySquadType(squadData->squadType));
    auto isIt = [&](auto& card) { return card["card_enemy_type"] == type; };
    if (_cardsEnemyList.FindIndex(isIt) < 0)
        _cardsEnemyList.Add({{"card_enemy_type", type}, {"card_enemy_level", AsText(squadData->squadLvl)}});
}

// The whole field, as it was when the player played the card
void BattleReports::SendBattleProcess(CardType type, Lane lane, Vector3 pos) {
    Log::Debug("[SendBattleProcess] type: {0}, lane: {1}, pos: {2}", type, lane, AsText(pos));
    List<String> deck;
    for (auto card : _profileController->GetCardInHand()) deck.Add(NameOf(card));
    Texts general;
    if (auto& commander = _bottomPanelView->cardCommanderVisualizer) {
        auto card = commander->cardInfo->key;
        general = {{"general_type", NameOf(card)}, {"general_level", LevelOf(card, "generalType={0} for generalLevel")},
                   {"general_cooldown", Format("{0}", commander->GetCurrentCooldown())}};
    }
    Texts played = {{"card_deploy_type", NameOf(type)},
                    {"card_deploy_level", LevelOf(type, "type={0} for cardDeployLevel")},
                    {"card_deploy_pos", lane == Lane::None ? AsText(pos) : String(NameOf(lane))}};
    _analyticsController->SendBattleProcess(
        ArenaLoader::arenaName, BattleType::MainBattle, _playerController->enemyBattlePoints,
        _profileController->profileData->battlePoints, Combatants(WarringGroup::Enemy),
        Combatants(WarringGroup::Player), deck, Hand(), _bottomPanelView->mobilePoints, _arenaTimer->GetTimeMatch(),
        general, HpOfBase(WarringGroup::Player), HpOfBase(WarringGroup::Enemy), _cardsEnemyList, played);
}

List<BattleReports::Texts> BattleReports::Combatants(WarringGroup side) const {
    List<Texts> found;
    std::string key = side == WarringGroup::Enemy ? "combatant_enemy_" : "combatant_player_";
    for (auto& squad : _squadsController->squads) {
        if (!squad || squad->warringGroup != side || squad->squadType == SquadType::Base) continue;
        for (auto& one : squad->combatants)
            if (one) found.Add({{key + "type", NameOf(squad->squadType)}, {key + "hp", Format("{0}", one->currentHp)},
                                {key + "level", AsText(squad->level)}, {key + "pos", AsText(squad->Position())}});
    }
    return found;
}

float BattleReports::HpOfBase(WarringGroup side) const {
    auto* base = _squadsController->GetSquadByTypeAndWarringGroup(SquadType::Base, side);
    return base && !base->combatants.empty() && base->combatants[0] ? base->combatants[0]->currentHp : 0;
}

// Empty, and a warning, for a card that the player doesn't have
String BattleReports::LevelOf(CardType card, const char* what) const {
    if (auto own = _profileController->profileData->cards.Get(card)) return AsText(own->cardLevel);
    Log::Warning(Format("[SendBattleProcess] Card {0} not found in profileData.cards!", Format(what, NameOf(card))));
    return "";
}

List<BattleReports::Texts> BattleReports::Hand() const {
    List<Texts> hand;
    for (auto card : _bottomPanelView->cardsInHandList) {
        auto level = card == CardType::None ? "" : LevelOf(card, "{0}");
        if (level == "") continue;
        auto data = _cardsList->cardList.Get(card);
        hand.Add({{"cards_hand_type", NameOf(card)}, {"cards_hand_level", level},
                  {"cards_hand_price", AsText(data ? data->price : 0)}});
    }
    return hand;
}

// The beginning

void BattleReports::SendMatchStart() {
    _eventIdAnalytic = "";
    _eventLevelAnalytic = 0;
    _battleIdAnalytic = "rank_" + AsText(_profileController->profileData->rank);
    _analyticsController->SendStartBattle(
        !ArenaLoader::isWithBot, GetEnemyName(), GetEnemyNameAF(BattleType::None),
        _profileController->GetSearchMatchTime(), AsText(_profileController->playerData->strick), GetDeckCode(false),
        GetDeckCode(true), _profileController->GetBattleNumber(), GetBattleType(BattleType::None), _battleIdAnalytic,
        GetUpgrader());
    _analyticsController->SendBufferedEvents();
    CountStart();
}

void BattleReports::CountStart() {
    auto& player = *_profileController->playerData;
    auto& analytics = *_analyticsController;
    switch (player.typeLastBattle) {
        case BattleType::MainBattle:
            analytics.SendBattleNormalStartToProductAnalytics(Opponent(), player.maxArenaIndex);
            return CheckTutorialBattleStart();
        case BattleType::ClanBattle:
            ++player.battleUnionNumber;
            return analytics.SendBattleUnionStartToProductAnalytics();
        case BattleType::RaidBattle:
            ++player.battleRaidNumber;
            return analytics.SendBattleRaidStartToProductAnalytics();
        case BattleType::TreasureBattle:
            ++player.battleHuntNumber;
            return analytics.SendBattleHuntStartToProductAnalytics();
        case BattleType::EventBattle:
            ++player.battleEventNumber;
            return analytics.SendBattleEventsStartToProductAnalytics();
        default: return;
    }
}

void BattleReports::CheckTutorialBattleStart() {
    static const std::vector<const char*> milestones[] = {{"Tutorial_33_Battle", "Tutorial_34_BattleStart4"},
                                                          {"Tutorial_37_BattleStart5"},
                                                          {"Tutorial_40_BattleStart6"},
                                                          {"Tutorial_43_End"}};
    int battles = _profileController->GetCompletedBattlesCount();
    if (battles < 0 || battles >= int(std::size(milestones))) return;
    for (auto* name : milestones[battles]) _analyticsController->SendTutorialToProductAnalytics(name);
}

// The end

void BattleReports::SendBattleEnd(const GameResultArgs& end, int matchTime) {
    auto& profile = *_profileController;
    auto result = end.gameResults;
    auto battleType = Kind(end.battleType);
    if (battleType == BattleType::TreasureBattle && _treasureArenaTimer)
        matchTime = _treasureArenaTimer->GetTimeMatch();
    if (matchTime == TimeOfTheClock) matchTime = _arenaTimer->GetTimeMatch();
    bool isWin = result == GameResults::Win, isLoss = result == GameResults::Lose;
    if (isWin && matchTime > HardWin) profile.AddOfferToShow("offer_hardwin");
    int code = int(isWin) - int(isLoss);
    if (isWin) ++profile.playerData->battleWinNumber;

    Map<String, int> spent;
    for (auto& card : _cardsAnalyticList) spent.Set(ShortName(card.type), card.useCount);
    Map<String, int> earned = {{"soft_currency", end.ammo}, {"battle_points", end.battlePoints},
                               {NameOf(end.chestType), 1}, {"medals", end.playerMedals}};
    auto enemyName = GetEnemyName(), enemyNameAF = GetEnemyNameAF(battleType);
    _raidProfileController->oldRaidId = "";
    _raidProfileController->oldRaidStage = -1;
    float hpBase = isLoss ? HpOfBase(WarringGroup::Enemy) : isWin ? HpOfBase(WarringGroup::Player) : 0;
    RaiseBattlePointsCap();
    _analyticsController->SendEndBattleProcessing(!ArenaLoader::isWithBot, enemyName, code, matchTime, spent, earned,
                                                  _battleIdAnalytic);
    int number = profile.GetBattleNumber();
    _analyticsController->SendEndBattle(
        enemyName, enemyNameAF, code, matchTime, profile.GetDragSquadAnalytic(), profile.GetUseSquadAnalytic(),
        GetDeckCode(false), GetDeckCode(true), number, GetBattleType(battleType), GetUpgrader(), hpBase,
        GetDeckOpponentCode(end.opponentDeck), ArenaLoader::arenaName);
    if (number >= 1 && number <= 3 && profile.GetSessionNumber() == 1)
        _analyticsController->SendFirstSessionBattleEnd(number);
    _analyticsController->SendBufferedEvents();
    CountEnd(battleType, NameOf(result), matchTime);
    profile.SetTypeLastBattle(int(BattleType::None));
}

void BattleReports::CountEnd(BattleType battleType, const String& result, int matchTime) {
    auto& analytics = *_analyticsController;
    if (battleType == BattleType::ClanBattle) analytics.SendBattleUnionEndToProductAnalytics(result);
    if (battleType == BattleType::RaidBattle) analytics.SendBattleRaidEndToProductAnalytics(result);
    if (battleType == BattleType::TreasureBattle) analytics.SendBattleHuntEndToProductAnalytics(result);
    if (battleType == BattleType::EventBattle) analytics.SendBattleEventsEndToProductAnalytics(result);
    if (battleType != BattleType::MainBattle) return;
    auto player = _gameState->GetPlayer(WarringGroup::Player);
    int cards = GetUseCardsCount(), flags = player ? player->countCapturedFlag : 0;
    analytics.SendBattleNormalEndToProductAnalytics(result, matchTime, cards, flags, Opponent(),
                                                    player ? player->countRadarUse : 0,
                                                    _profileController->playerData->maxArenaIndex);
    CheckTutorialBattleEnd(result, cards, flags);
}

void BattleReports::CheckTutorialBattleEnd(const String& result, int cards, int flagTanks) {
    static constexpr const char* milestones[] = {"Tutorial_35_BattleEnd4", "Tutorial_38_BattleEnd5",
                                                 "Tutorial_41_BattleEnd6"};
    int battles = _profileController->GetCompletedBattlesCount();
    if (battles < 0 || battles > int(std::size(milestones))) return;
    if (battles < int(std::size(milestones)))
        _analyticsController->SendTutorialWithParamToProductAnalytics(
            milestones[battles], {{"Cards", cards}, {"FlagTanks", flagTanks}, {"Result", result}});
    _profileController->SetCompletedBattlesCount(battles + 1);
}

// How far the player has come on the ladder of arenas, in tenths of each. It never falls.
void BattleReports::RaiseBattlePointsCap() {
    constexpr int Steps = 10;
    int points = _profileController->profileData->battlePoints, cap = 0;
    auto& arenas = _arenasInfoList->arenasInfoList;
    for (int i = 1; !arenas.IsNull() && i < arenas.Count() && points >= arenas[i - 1]->battlePoints; ++i) {
        int from = arenas[i - 1]->battlePoints, step = std::max((arenas[i]->battlePoints - from) / Steps, 1);
        cap = std::min(from + (points - from) / step * step, arenas[i]->battlePoints);
    }
    if (cap > _profileController->GetMaxBattlePointsCap()) _profileController->SetMaxBattlePointsCap(cap);
}

}
