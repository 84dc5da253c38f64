#include "server/battles/online_battle.h"
#include "base/json/json.h"
#include "base/text/number.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/keyed_by_member.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/login_snapshot.h"
#include "engine/values/random.h"
#include "server/data.h"

namespace Server {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;
using Cards = List<CardType>;
using Engine::Random;

constexpr int CardsInHand = 4, CardsInDeck = 8;  // besides the commander
constexpr float MoreHealthOfBases = 2.5f;        // than in the first battles, which are shorter

static Cards DeckOf(const GetProfileServerArgs& player) {
    auto nation = NameOf(player.currentNation);
    return player.decks[nation]->decksList[player.nationCurrentDeck.Get(nation)]->cards;
}

static CardType CommanderOf(const Cards& deck, const List<Ref<CardData>>& table) {
    for (auto& card : table)
        if (card->isCommander && deck.Contains(card->key)) return card->key;
    return CardType::None;
}

static Cards Shuffled(Cards cards) {
    Cards shuffled;
    for (cards = cards.Copy(); !cards.IsEmpty();) {
        int one = Random::Range(0, cards.Count());
        shuffled.Add(cards[one]);
        cards.RemoveAt(one);
    }
    return shuffled;
}

// The squads of all arenas walk the same three lanes.
BattleSetup OnlineBattle::Setup(const GetProfileServerArgs& player) {
    BattleSetup setup;
    setup.arena = ArenasList().GetArenaInfoByKey("arena_1");
    setup.tickLength = TickLength;
    for (auto& [card, squad] : player.cardToSquad)
        setup.cardToSquad.Add(Parse<CardType>(card.Text()), Parse<SquadType>(squad.Text()));
    setup.squadTypes = KeyedByMember<SquadType>(player.improvementSquad, "no squad {0}");
    setup.commanders = KeyedByMember<CardType>(player.improvementGeneral, "no commander {0}");

    auto& base = setup.squadTypes[SquadType::Base];
    base = New<ImprovementSquadData>(*base);
    base->hp = base->hp.Copy();
    for (auto& hp : base->hp) hp *= MoreHealthOfBases;

    // His commander makes some cards cheaper, and others reach further.
    CardToSquadController squadsOfCards;
    ImprovementSquadListController squads;
    squadsOfCards.SetCardToSquad(setup.cardToSquad);
    squads.improvementSquadList = setup.squadTypes;
    auto commander = setup.commanders.Get(CommanderOf(DeckOf(player), player.cardData));
    GeneralModification modification(&squadsOfCards, &squads, commander);
    for (auto& card : player.cardData) {
        auto own = New<CardData>(*card);
        own->price -= modification.GetPriceCardModification(NameOf(card->key));
        setup.cards.Add(own->key, own);
    }
    setup.tacticalCards = KeyedByMember<CardType>(player.improvementTactical, "no tactical card {0}");
    for (auto& [card, data] : setup.tacticalCards) {
        data = New<ImprovementTacticalData>(*data);
        data->radiusAction += modification.GetRadiusActionModification();
    }
    return setup;
}

static int AmmoFor(const GetProfileServerArgs& player) {
    auto arena = player.arenasInfoList.Find([&](auto& arena) { return arena->arenaKey == player.arenaKey; });
    return arena ? arena->ammoReward : 0;
}

OnlineBattle::OnlineBattle(const GetProfileServerArgs& player, BattleType type, const Clan& clan)
    : type(type),
      arena(player.arenaKey),
      arenaNumber(ToNumber<int>(arena.Text().substr(6)).value_or(1)),
      ammoReward(AmmoFor(player)),
      simulation(Setup(player), state, [this](auto& call) { told.Add(New<Invocation>(call)); }) {
    Seat(player, clan);
    SeatOpponent(player);
    AddBase(WarringGroup::Player);
    AddBase(WarringGroup::Enemy);
    simulation.flags.Init();
    simulation.playerPoints->OnMatchStarted();
    simulation.playerFogOfWar->OnMatchStarted();
    told = {};  // the first snapshot says it all
}

// A card that nobody has taught what to do isn't dealt.
void OnlineBattle::Seat(const GetProfileServerArgs& profile, const Clan& clan) {
    auto levels = KeyedByMember<CardType>(profile.cards, "no card {0}");
    auto player = New<GameState::Player>(WarringGroup::Player, levels, nullptr, profile.playerName,
                                         profile.battlePoints, clan.name, clan.badge);
    player->mobilizationPoints = simulation.setup.arena->mobilizationPointsStart;
    player->playerDecks.selectedDeckNation = profile.currentNation;
    player->deck = DeckOf(profile).Copy();
    player->commanderCard = CommanderOf(player->deck, profile.cardData);
    state.InitPlayerState(player);

    HandOrder order;
    for (auto card : Shuffled(player->deck)) {
        if (card == player->commanderCard) continue;
        if (simulation.setup.cards[card]->isTactical && !TutorialTacticalCard::IsKnown(card)) continue;
        (order.startCards.Count() < CardsInHand ? order.startCards : order.cardsOrder).Add(card);
    }
    simulation.playerPoints = &simulation.Make<PlayerPointsController>(simulation, order);
    simulation.playerFogOfWar = &simulation.Make<PlayerFogOfWarController>(simulation);
}

// How good the player's own cards of that rarity are.
static int LevelFor(CardInfo::CardRarity rarity, const GetProfileServerArgs& player) {
    int sum = 0, count = 0;
    for (auto& card : player.cardData) {
        auto own = card->cardRarity == rarity ? player.cards.Get(NameOf(card->key)) : nullptr;
        if (own) sum += own->cardLevel, ++count;
    }
    return count ? sum / count : 0;
}

// Squads that march and fire, and strikes at a point.
static bool IsForOpponent(const CardData& card, const BattleSetup& setup) {
    auto strike = card.isUsesTarget ? setup.tacticalCards.Get(card.key) : nullptr;
    if (card.isTactical)
        return strike && strike->warringGroup == WarringGroup::Enemy && TutorialTacticalCard::IsKnown(card.key);
    auto squad = setup.squadTypes.Get(setup.cardToSquad.Get(card.key, SquadType::None));
    return squad && squad->GetSpeed(0) > 0 && squad->GetDamageAttack(0) > 0;
}

// Of a nation's cards, those that the player's arena has brought so far.
static Cards CardsOf(CardInfo::Nation nation, const GetProfileServerArgs& player, const BattleSetup& setup) {
    Cards known;
    for (auto& card : player.cardData) {
        bool isKnown = card->rankPlayerToOpenCard >= 0 && card->rankPlayerToOpenCard <= player.rank;
        if (card->nation == nation && isKnown && IsForOpponent(*card, setup)) known.Add(card->key);
    }
    return known;
}

void OnlineBattle::SeatOpponent(const GetProfileServerArgs& player) {
    auto nation = player.currentNation == CardInfo::Nation::USA ? CardInfo::Nation::Germany : CardInfo::Nation::USA;
    Map<CardType, Ref<CardProfile>> levels;
    for (auto& card : player.cardData)
        levels.Add(card->key, New<CardProfile>(LevelFor(card->cardRarity, player), 0, false));
    auto all = ReadData("opponents.json");
    auto who = all[Random::Range(0, int(all.size()))];
    if (type == BattleType::FriendlyBattle && !player.friendlyBattleProfile->friendName.IsNullOrEmpty())
        who = {{"name", player.friendlyBattleProfile->friendName.Text()}, {"clan", ""}, {"badge", "None"}};
    int points = std::max(player.battlePoints + Random::Range(-20, 21), 0);
    auto enemy = New<GameState::Player>(
        WarringGroup::Enemy, levels, nullptr, who["name"].get<std::string>(), points, who["clan"].get<std::string>(),
        Parse<ClanInfo::BadgeType>(who["badge"].get<std::string>()));
    enemy->mobilizationPoints = simulation.setup.arena->mobilizationPointsStart;
    enemy->playerDecks.selectedDeckNation = nation;
    enemy->commanderCard = CardType::CommanderInfantryOperations;
    for (auto card : Shuffled(CardsOf(nation, player, simulation.setup)))
        if (enemy->deck.Count() < CardsInDeck) enemy->deck.Add(card);
    state.InitPlayerState(enemy);
    opponent = std::make_unique<Opponent>(simulation, player.cardData);
}

// Both are as strong as the player's common cards.
void OnlineBattle::AddBase(WarringGroup side) {
    int level = state.GetPlayer(WarringGroup::Enemy)->playerDecks.GetCardLevel(CardType::DeployBase);
    CardActivationInfoWithPos card(CardType::DeployBase, simulation.spawnPoints.GetBaseSpawnPointVector(side), level);
    auto& base = *simulation.squads.AddSquad(card, side, {.cardLevel = level, .isFindNewPos = false});
    simulation.squads.AddBaseSquad(base);
}

void OnlineBattle::Take(const Invocation& request) {
    if (auto order = As<SquadEndDragArgs>(request.arguments)) {
        simulation.squads.OnSquadEndDrag(order->squadId, order->squadMovePosition);
    } else if (auto touched = As<SquadDoubleTouchArgs>(request.arguments)) {
        simulation.squads.SquadDoubleTouch(touched->squadId);
    } else if (auto lane = As<ActivateCardAtLaneArgs>(request.arguments)) {
        Play(lane->cardInfo);
    } else if (auto place = As<ActivateCardAtPosArgs>(request.arguments)) {
        Play(place->cardInfo);
    } else if (request.methodName == "hideFogOfWar") {
        simulation.playerFogOfWar->HideFogOfWar();
    } else if (request.methodName == "cheaterWin" || request.methodName == "cheaterLose") {
        auto loser = request.methodName == "cheaterWin" ? WarringGroup::Enemy : WarringGroup::Player;
        for (auto* base : simulation.squads.baseSquads)
            if (base->playerType == loser) base->TakeDamage(1e6f);
    } else if (auto wish = As<CheaterUpdateCardsOnDeckArgs>(request.arguments)) {
        Redeal(wish->cards);
    }
}

// A developer has chosen other cards. Those that follow stay the same.
void OnlineBattle::Redeal(Cards cards) {
    auto& player = *state.GetPlayer(WarringGroup::Player);
    player.hand = {};
    for (auto card : cards) {
        if (simulation.setup.cards[card]->isCommander) player.commanderCard = card;
        else if (player.hand.Count() < CardsInHand) player.hand.Add(card);
    }
    simulation.Tell("AddCommanderCard", New<AddCommanderCardArgs>(player.commanderCard));
    simulation.Tell("AddCardsToHand",
                    New<AddCardsToHandArgs>(player.hand.Copy(), simulation.playerPoints->GetCurrentTick()));
}

void OnlineBattle::Play(Ref<CardActivationInfo> card) {
    auto& player = *state.GetPlayer(WarringGroup::Player);
    if (card && (player.hand.Contains(card->cardType) || card->cardType == player.commanderCard))
        simulation.cards.Activate(card);
}

List<Ref<Invocation>> OnlineBattle::Tick() {
    ++tick;
    simulation.Tick();
    if (tick % WaveLength == 0)
        simulation.Tell("UpdateWaveNumber", New<UpdateWaveNumberArgs>(1 + tick / WaveLength));
    simulation.squads.TellBaseHealth();
    Judge();
    return std::exchange(told, {});
}

void OnlineBattle::Judge() {
    auto& bases = simulation.squads.baseSquads;
    float own = std::max(bases[0]->combatants[0].hp, 0.f), others = std::max(bases[1]->combatants[0].hp, 0.f);
    bool isFallen = own == 0 || others == 0;
    if (!isFallen && tick < Length) return;
    isOver = true;
    int medals[2] = {1, 1};
    for (auto* flag : simulation.flags.flagObjects)
        if (flag->flagType <= BattleInfo::FlagType::Right && flag->PlayerType() != WarringGroup::Neutral)
            ++medals[int(flag->PlayerType())];
    auto result = New<GameResultArgs>();
    bool hasWon = own > others, hasLost = own < others;
    result->gameResults = hasWon ? GameResults::Win : hasLost ? GameResults::Lose : GameResults::Draw;
    result->gameResultsType = isFallen ? GameResultsType::DestroyBase : GameResultsType::CaptureFlags;
    result->chestType = hasWon ? ChestType::Soldier : ChestType::None;
    result->ammo = hasWon ? ammoReward : ammoReward / 4;
    result->battlePoints = hasWon ? 28 : hasLost ? -14 : 0;
    if (type == BattleType::FriendlyBattle) {  // for honour only
        result->chestType = ChestType::None;
        result->ammo = result->battlePoints = 0;
    }
    if (hasWon) result->playerMedals = std::min(medals[0], 3);
    if (hasLost) result->enemyMedals = std::min(medals[1], 3);
    result->eventName = "";
    result->arenaName = arena;
    result->arenaKey = arenaNumber;
    result->battleType = type;
    auto& enemy = *state.GetPlayer(WarringGroup::Enemy);
    for (auto card : enemy.deck)
        result->opponentDeck.Add(
            New<UsageCardDeckElement>(card, enemy.playerDecks.GetCardLevel(card), opponent->Played(card)));
    simulation.Tell("GameResult", result, "profile");
}

}
