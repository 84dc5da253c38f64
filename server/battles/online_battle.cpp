#include "server/battles/online_battle.h"
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/extensions/random_order.h"
#include "common/keyed_by_member.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/values/random.h"
#include "server/data.h"
#include "server/player.h"

namespace Server {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;
using Cards = List<CardType>;
using Engine::Random;

constexpr int CardsInHand = 4, CardsInDeck = 8;  // besides the commander
constexpr int MostMedals = 3;
constexpr const char* Arena = "arena_1";  // the squads of all arenas walk the same three lanes

static CardType CommanderOf(const Cards& deck, const List<Ref<CardData>>& table) {
    for (auto& card : table)
        if (card->isCommander && deck.Contains(card->key)) return card->key;
    return CardType::None;
}

BattleSetup OnlineBattle::Setup(const GetProfileServerArgs& player) {
    BattleSetup setup;
    setup.arena = ArenasList().GetArenaInfoByKey(Arena);
    setup.tickLength = TickLength;
    for (auto& [card, squad] : player.cardToSquad)
        setup.cardToSquad.Add(Parse<CardType>(card.Text()), Parse<SquadType>(squad.Text()));
    setup.squadTypes = KeyedByMember<SquadType>(player.improvementSquad, "no squad {0}");
    setup.commanders = KeyedByMember<CardType>(player.improvementGeneral, "no commander {0}");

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

OnlineBattle::OnlineBattle(Ref<MatchPlan> plan)
    : plan(plan),
      arenaNumber(ToNumber<int>(plan->player->arenaKey.Text().substr(6)).value_or(1)),
      kind(MatchKind::Of(*plan)),
      simulation(Setup(*plan->player), state, [this](auto& call) { told.Add(New<Invocation>(call)); }) {
    Seat();
    SeatOpponent();
    AddBase(WarringGroup::Player);
    AddBase(WarringGroup::Enemy);
    simulation.flags.Init();
    simulation.playerPoints->OnMatchStarted();
    simulation.playerFogOfWar->OnMatchStarted();
    // The fog comes a second later, and his sight would widen before his eyes.
    simulation.squads.GetBase(WarringGroup::Player)->optics = PlayerFogOfWarParams().showFogOfWarOptics;
    simulation.squads.OnSquadFallen.Add([this](TutorialSquad& squad) {
        bool isVehicle = squad.spawnData->unitType == SquadInfo::UnitType::Vehicles;
        if (isVehicle && squad.playerType == WarringGroup::Enemy) ++result->destroyedVehicles;
    });
    kind->Begin(*this);
}

// A card that nobody has taught what to do isn't dealt.
void OnlineBattle::Seat() {
    auto& profile = *plan->player;
    auto levels = KeyedByMember<CardType>(profile.cards, "no card {0}");
    auto player = New<GameState::Player>(WarringGroup::Player, levels, nullptr, profile.playerName,
                                         profile.battlePoints, plan->clan, plan->badge);
    player->mobilizationPoints = simulation.setup.arena->mobilizationPointsStart;
    player->playerDecks.selectedDeckNation = profile.currentNation;
    player->deck = DeckOf(profile).Copy();
    player->commanderCard = CommanderOf(player->deck, profile.cardData);
    state.InitPlayerState(player);

    HandOrder order;
    for (auto card : OrderByRandom(player->deck)) {
        if (card == player->commanderCard) continue;
        if (simulation.setup.cards[card]->isTactical && !TutorialTacticalCard::IsKnown(simulation.setup, card)) {
            Log::Warning("The stand-in server deals no {0}, since nobody has taught it what that does", card);
            continue;
        }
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
        return strike && strike->warringGroup == WarringGroup::Enemy && TutorialTacticalCard::IsKnown(setup, card.key);
    auto squad = setup.squadTypes.Get(setup.cardToSquad.Get(card.key, SquadType::None));
    return squad && squad->GetSpeed(0) > 0 && squad->GetDamageAttack(0) > 0;
}

// Of a nation's cards, those that the player's arena has brought so far.
static Cards CardsOf(CardInfo::Nation nation, const GetProfileServerArgs& player, const BattleSetup& setup) {
    Cards known;
    for (auto& card : player.cardData)
        if (card->nation == nation && Player::IsKnownAt(*card, player.rank) && IsForOpponent(*card, setup))
            known.Add(card->key);
    return known;
}

void OnlineBattle::SeatOpponent() {
    auto& player = *plan->player;
    Map<CardType, Ref<CardProfile>> levels;
    for (auto& card : player.cardData) {
        int last = player.cardRarity[NameOf(card->cardRarity)]->cardRarity.Count() - 1;
        int level = std::min(LevelFor(card->cardRarity, player) + plan->opponentsLead, last);
        levels.Add(card->key, New<CardProfile>(level, 0, false));
    }
    Cards deck;
    auto commander = CardType::CommanderInfantryOperations;
    if (plan->opponentsDeck) {
        for (auto& [card, profile] : plan->opponentsDeck->deckData) {
            deck.Add(Parse<CardType>(card.Text()));
            levels.Set(deck.Last(), profile);
        }
        commander = CommanderOf(deck, player.cardData);
        deck.Remove(commander);
    } else {
        auto nation = player.currentNation == CardInfo::Nation::USA ? CardInfo::Nation::Germany : CardInfo::Nation::USA;
        for (auto card : OrderByRandom(CardsOf(nation, player, simulation.setup)))
            if (deck.Count() < CardsInDeck) deck.Add(card);
    }

    auto who = plan->opponent;
    if (!who) {
        auto all = ReadData("opponents.json");
        who = ReadRecord<PlayerUserDataFixed>(all[Random::Range(0, int(all.size()))]);
        who->battlePoints = std::max(player.battlePoints + Random::Range(-20, 21), 0);
    }
    auto enemy = New<GameState::Player>(
        WarringGroup::Enemy, levels, nullptr, who->playerName, who->battlePoints, who->clanName, who->clanBadgeType);
    enemy->mobilizationPoints = simulation.setup.arena->mobilizationPointsStart;
    enemy->commanderCard = commander;
    enemy->deck = deck;
    enemy->playerDecks.selectedDeckNation = simulation.setup.cards[deck[0]]->nation;
    state.InitPlayerState(enemy);
    opponent = std::make_unique<Opponent>(simulation, player.cardData);
}

// Both have the player's level, and so have the squads that flags bring.
void OnlineBattle::AddBase(WarringGroup side) {
    ExpForLevelList levels;
    levels.Init(plan->player->expForLevelList);
    int level = levels.GetLevelByExp(plan->player->experience);
    CardActivationInfoWithPos card(CardType::DeployBase, simulation.spawnPoints.GetBaseSpawnPointVector(side), level);
    auto& base = simulation.squads.AddNeededSquad(card, side, {.cardLevel = level, .isFindNewPos = false});
    simulation.squads.AddBaseSquad(base);
}

float OnlineBattle::Health(WarringGroup side) const { return std::max(Base(side).combatants[0].hp, 0.f); }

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
        Base(request.methodName == "cheaterWin" ? WarringGroup::Enemy : WarringGroup::Player).TakeDamage(1e6f);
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
    Deal(player.hand.Copy());
}

void OnlineBattle::Deal(Cards cards) {
    simulation.Tell("AddCardsToHand", New<AddCardsToHandArgs>(cards, simulation.playerPoints->GetCurrentTick()));
}

// His client has put the card away already, so he gets it again if he can't pay for it.
void OnlineBattle::Play(Ref<CardActivationInfo> card) {
    auto& player = *state.GetPlayer(WarringGroup::Player);
    if (!card) return;
    bool isCommander = card->cardType == player.commanderCard && !simulation.cards.CommanderRests();
    if (!isCommander && !player.hand.Contains(card->cardType)) return;
    simulation.cards.Activate(card);
    if (player.hand.Contains(card->cardType)) return Deal({card->cardType});
    auto name = NameOf(card->cardType);
    result->playedCards.Set(name, result->playedCards.Get(name) + 1);
}

// The ground belongs to the scene that this machine shows, and goes with it. But the player may sit at another one.
List<Ref<Invocation>> OnlineBattle::Tick() {
    if (!Ground::IsLoaded()) RecastLib::LoadNavmeshOnDataShell(Arena);
    ++tick;
    simulation.Tick();
    if (tick % WaveLength == 0)
        simulation.Tell("UpdateWaveNumber", New<UpdateWaveNumberArgs>(1 + tick / WaveLength));
    auto verdict = kind->Tick(*this);
    simulation.squads.TellBaseHealth();
    if (verdict != GameResults::None) End(verdict);
    return std::exchange(told, {});
}

// A fallen base is worth all medals, else each flag brings one: the winner's own, and those that he has taken.
int OnlineBattle::MedalsOf(WarringGroup winner) const {
    if (IsBaseFallen()) return MostMedals;
    int flags = int(std::ranges::count(simulation.flags.flagObjects, winner, &FlagObject::PlayerType));
    return std::min(flags, MostMedals);
}

void OnlineBattle::End(GameResults verdict) {
    isOver = true;
    bool hasWon = verdict == GameResults::Win, hasLost = verdict == GameResults::Lose;
    result->gameResults = verdict;
    result->gameResultsType = IsBaseFallen() ? GameResultsType::DestroyBase : GameResultsType::CaptureFlags;
    result->chestType = hasWon ? ChestType::Soldier : ChestType::None;
    result->ammo = hasWon ? AmmoFor(*plan->player) : 0;
    result->battlePoints = hasWon ? 28 : hasLost ? -14 : 0;
    if (hasWon) result->playerMedals = MedalsOf(WarringGroup::Player);
    if (hasLost) result->enemyMedals = MedalsOf(WarringGroup::Enemy);
    result->eventName = "";
    result->arenaName = plan->arena;
    result->arenaKey = arenaNumber;
    result->battleType = plan->type;
    result->nation = plan->player->currentNation;
    result->capturedFlags = state.GetPlayer(WarringGroup::Player)->countCapturedFlag;
    auto& enemy = *state.GetPlayer(WarringGroup::Enemy);
    for (auto card : enemy.deck)
        result->opponentDeck.Add(
            New<UsageCardDeckElement>(card, enemy.playerDecks.GetCardLevel(card), opponent->Played(card)));
    kind->Reward(*result);
    simulation.Tell("GameResult", result, "profile");
}

}
