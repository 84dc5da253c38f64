#include "tests/client/restless/field_watch.h"
#include <cmath>
#include <set>
#include "base/text/format.h"
#include "client/arena/battleparts/flag_visualizer.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/common/global_controller.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/ui/game_timer.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "server/battles/online_battle.h"

namespace Kestrova::Client {

constexpr int Patience = 80;  // ticks: the line may take 3 seconds each way, and squads come by plane

namespace {

// What the field shows and the battle hasn't, with what that has instead
struct Wrong : std::map<std::string, std::string> {
    void Compare(const std::string& what, const FormatArgument& shown, const FormatArgument& real) {
        if (shown.text != real.text) emplace(what + ": " + shown.text, real.text);
    }
    // Of what changes all the time
    void CompareNearly(const std::string& what, float shown, float real, float most) {
        if (std::abs(shown - real) > most) emplace(what + ": too far off", Format("{0:0.#} for {1:0.#}", real, shown));
    }
};

}

template <class Squad> static std::string Name(const Squad& squad, WarringGroup side) {
    return Format("{0}'s {1} {2}", side, squad.squadType, squad.squadId);
}

// As its soldiers stand
static Vector2 Middle(TutorialSquad& squad) {
    Vector2 sum;
    auto alive = squad.GetAliveCombatants();
    for (auto* one : alive) sum = sum + one->offset;
    return squad.position + sum * (1.f / float(alive.size()));
}

static void CompareSquad(const Squad& shown, TutorialSquad& real, Wrong& wrong) {
    auto name = Name(real, real.playerType);
    wrong.Compare("number " + std::to_string(real.squadId), Name(shown, shown.warringGroup), name);
    int soldiers = 0;
    shown.ForAlive([&](Combatant&) { ++soldiers; });
    wrong.Compare(name + ", soldiers", soldiers, real.GetAliveCombatants().size());
    auto place = shown.centerSquad->WorldPosition();
    // Soldiers follow their squad, and that follows the news, which may be 3 seconds old.
    wrong.CompareNearly(name + ", place", Distance({place.x, place.z}, Middle(real)), 0, 3.5f * real.GetSpeed() + 12);
    wrong.Compare(name + ", speed", int(shown.Speed()), int(real.GetSpeed()));

    if (real.playerType == WarringGroup::Player)
        wrong.Compare(name + ", sees as far as", int(shown.fowRadius), int(real.optics));

    auto& weapon = *shown.squadAttackController;
    auto *aim = weapon.GetTarget(), *first = shown.GetMainCombatant();
    auto* target = real.squadAttackController.target;
    wrong.Compare(name + ", may fire", weapon.isAttackEnabled, real.CanFire());
    wrong.Compare(name + ", aims at", aim ? aim->thisSquad->squadId : -1, target ? target->squadId : -1);
    if (!first) return;
    // The player always sees the bases, and his own. Only of bases he is told what is left of them.
    if (real.squadType == SquadInfo::SquadType::Base)
        wrong.Compare(name + ", health", int(first->currentHp), int(real.combatants[0].hp));
    else if (real.playerType == WarringGroup::Enemy)
        wrong.Compare(name + ", is seen", first->GetVisible(), real.GetVisible());
}

static void CompareSquads(const SquadsController& field, const TutorialSquads& battle, Wrong& wrong) {
    for (auto* real : battle.squadsList) {
        if (auto* shown = field.GetSquadById(real->squadId)) CompareSquad(*shown, *real, wrong);
        else wrong.Compare(Name(*real, real->playerType), "nobody", "it");
    }
    for (auto& shown : field.squads)
        if (shown && !battle.GetSquad(shown->squadId))
            wrong.Compare(Name(*shown, shown->warringGroup), "there", "nobody");
}

static void CompareFlags(const FlagsController& field, const TutorialFlagsController& battle, Wrong& wrong) {
    for (auto* real : battle.flagObjects)
        for (auto& shown : field.flags) {
            if (!shown || shown->flagType != real->flagType) continue;
            auto name = Format("flag {0}", real->flagType);
            auto capture = real->Capture();
            float part = capture->currentSeconds / capture->allSeconds;
            // A slow line is up to 3 seconds behind, and keeps to that when the capture halts.
            wrong.CompareNearly(Format("{0}, ring at {1:0.#}", name, part),
                                shown->Get<FlagVisualizer>()->capturingCircleFill->fill, part,
                                0.1f + 3 / capture->allSeconds);
            // While it is fought for, nobody tells whose it still is.
            if (part == 0 || part == 1) wrong.Compare(name, shown->currentWarringGroup, real->PlayerType());
        }
}

static std::string InOrder(List<CardInfo::CardType> cards) {
    std::multiset<std::string> names;
    for (auto card : cards) names.insert(NameOf(card));
    std::string all;
    for (auto& name : names) all += name + " ";
    return all;
}

static void CompareHand(const DependencyController& arena, const BattleSimulation& battle, Wrong& wrong) {
    auto& hand = *arena.bottomPanelView;
    auto& player = *battle.state.GetPlayer(WarringGroup::Player);
    wrong.Compare("points", hand.mobPointsNumber->text, player.mobilizationPoints);
    wrong.Compare("points to pay with", arena.playerController->state.mobilPoints, player.mobilizationPoints);
    List<CardInfo::CardType> cards;
    for (auto& place : hand.content)
        for (auto* card : place->GetAllBelow<Arena::CardVisualizer>()) cards.Add(card->cardInfo->key);
    if (hand.takenCard && !hand.takenCard->isCommander) cards.Add(hand.takenCard->cardInfo->key);
    wrong.Compare("hand", InOrder(cards), InOrder(player.hand));

    auto& commander = hand.cardCommanderVisualizer;
    if (!commander) return;
    wrong.Compare("commander", commander->cardInfo->key, player.commanderCard);
    // In the third battle he rests until his lesson.
    bool isTaught = arena.triggerSystem->GetBoolValue(TriggerBoolParameters::is_arena_take_general) != false;
    if (battle.setup.step != 1 || isTaught)
        wrong.Compare("commander is ready", commander->canBePlayed, battle.cards.CommanderRests() == 0);
}

// Treasure hunts and endless battles have clocks of their own.
static void CompareClock(const ArenaTimer& shown, const Server::OnlineBattle& match, Wrong& wrong) {
    auto& arena = match.plan->arena;
    if (arena.Contains("treasure") || arena.Contains("deathtime")) return;
    wrong.CompareNearly("clock", float(shown.GetTimeMatch()), float(match.tick) / 10, 4.5f);
}

std::string FieldWatch::Differences(const Server::Battle* onServer) {
    auto before = std::exchange(since, {});
    auto* arena = FindFirst<DependencyController>();
    if (!arena || !arena->playerController->isBattle) return "";  // also while the match is restored
    auto* onDevice = FindFirst<TutorialArenaLoader>();
    auto* match = onDevice ? nullptr : dynamic_cast<const Server::OnlineBattle*>(onServer);
    auto* battle = onDevice ? onDevice->battle.get() : match ? &match->simulation : nullptr;
    if (!battle || (match && !arena->globalController->isConnectWithServer)) return "";

    Wrong wrong;
    CompareSquads(*arena->squadsController, battle->squads, wrong);
    CompareFlags(*FindFirst<FlagsController>(), battle->flags, wrong);
    CompareHand(*arena, *battle, wrong);
    if (match) CompareClock(*arena->arenaTimer, *match, wrong);
    std::string told;
    int tick = arena->gameTimer->tickCounter;
    for (auto& [what, real] : wrong) {
        auto known = before.find(what);
        since[what] = known == before.end() ? tick : known->second;
        if (tick > since[what] + Patience) told += what + ", the battle has " + real + "\n";
    }
    return told;
}

}
