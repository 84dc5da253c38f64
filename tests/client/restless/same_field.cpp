/*
 * Holds the battle that the arena shows against the simulation behind it and tells where the two
 * have stayed apart. FieldWatch::Differences finds the arena, takes the simulation from the
 * tutorial on the device or else from the server's online match, and lets three comparisons, of
 * squads, flags and hand, write their mismatches into one Wrong. Each mismatch is known by its
 * text, and since carries the tick of its first sight from one call to the next. It is told once
 * it has lasted longer than Patience, so the watch has to be called repeatedly during a battle: a
 * single call tells nothing.
 */
#include "tests/client/restless/same_field.h"
#include <algorithm>
#include "base/text/format.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/common/global_controller.h"
#include "client/ui/game_timer.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "server/battles/online_battle.h"

namespace Kestrova::Client {

constexpr int Patience = 50;  // ticks: the line is slow, and squads come by plane

namespace {

// What the field shows and the battle hasn't, with what that has instead
struct Wrong : std::map<std::string, std::string> {
    // The key holds the shown value but not the real one. If the field goes from "points: 5" to
    // "points: 6", that is a new mismatch and its wait begins again, while a change of the
    // battle's own value lets the wait go on. The shown value belongs in the key for just this
    // reason.
    void Compare(const std::string& what, const std::string& shown, const std::string& real) {
        if (shown != real) emplace(what + ": " + shown, real);
    }
};

}

// Takes the side as an argument because the field's squads call it warringGroup and the battle's
// call it playerType.
template <class Squad> static std::string Name(const Squad& squad, WarringGroup side) {
    return Format("{0}'s {1} {2}", side, squad.squadType, squad.squadId);
}

// As its soldiers stand
static Vector2 Middle(TutorialSquad& squad) {
    // The mean offset of the living is added to the squad's position: two soldiers at offsets 2
    // and 4 move the middle by 3.
    Vector2 sum;
    auto alive = squad.GetAliveCombatants();
    for (auto* one : alive) sum = sum + one->offset;
    return squad.position + sum * (1.f / float(alive.size()));
}

static void CompareSquad(const Squad& shown, TutorialSquad& real, Wrong& wrong) {
    auto name = Name(real, real.playerType);
    // The two were paired by their number, so this finds a squad that has the right number but
    // another type or side.
    wrong.Compare("number " + std::to_string(real.squadId), Name(shown, shown.warringGroup), name);
    int soldiers = 0;
    shown.ForAlive([&](Combatant&) { ++soldiers; });
    wrong.Compare(name + ", soldiers", std::to_string(soldiers), std::to_string(real.GetAliveCombatants().size()));
    // The player always sees his own, and the enemy's base.
    bool canHide = real.playerType == WarringGroup::Enemy && real.squadType != SquadInfo::SquadType::Base;
    // Without a main combatant there is nobody whose visibility could be asked, and the comparison
    // is left out.
    if (auto* one = shown.GetMainCombatant(); one && canHide)
        wrong.Compare(name + ", is seen", Format("{0}", one->GetVisible()), Format("{0}", real.GetVisible()));
    // The field lies in x and z, with y as the height, so z becomes the second coordinate of the
    // battle's flat map.
    auto place = shown.centerSquad->WorldPosition();
    float distance = Distance({place.x, place.z}, Middle(real));
    // The allowance grows with the squad's speed, as the field trails behind: at speed 5 it may be
    // 15 away. The distance goes into the value, not into the key, or each step of the squad would
    // restart the wait.
    if (distance > real.GetSpeed() + 10) wrong.Compare(name, "elsewhere", Format("it {0:0} away", distance));
}

// Goes both ways, since neither list alone shows what it lacks: first the battle's squads that the
// field should have, then the field's squads that the battle no longer knows. Pairs are compared
// in the first pass only.
static void CompareSquads(const SquadsController& field, const TutorialSquads& battle, Wrong& wrong) {
    for (auto* real : battle.squadsList) {
        if (auto* shown = field.GetSquadById(real->squadId)) CompareSquad(*shown, *real, wrong);
        else wrong.Compare(Name(*real, real->playerType), "nobody", "it");
    }
    for (auto& shown : field.squads)
        if (shown && !battle.GetSquad(shown->squadId))
            wrong.Compare(Name(*shown, shown->warringGroup), "there", "nobody");
}

// Flags are paired by their type and then compared by the side that holds them. One whose type the
// field doesn't show is passed over.
static void CompareFlags(const FlagsController& field, const TutorialFlagsController& battle, Wrong& wrong) {
    for (auto* real : battle.flagObjects)
        for (auto& shown : field.flags)
            if (shown && shown->flagType == real->flagType)
                wrong.Compare("flag " + NameOf(real->flagType), NameOf(shown->currentWarringGroup),
                              NameOf(real->PlayerType()));
}

// Sorting makes two hands equal whatever the order of their cards, while duplicates still count:
// B, A, B becomes "A B B ".
static std::string InOrder(List<CardInfo::CardType> cards) {
    std::vector<std::string> names;
    for (auto card : cards) names.push_back(NameOf(card));
    std::ranges::sort(names);
    std::string all;
    for (auto& name : names) all += name + " ";
    return all;
}

static void CompareHand(const DependencyController& arena, const BattleSimulation& battle, Wrong& wrong) {
    auto& hand = *arena.bottomPanelView;
    auto& player = *battle.state.GetPlayer(WarringGroup::Player);
    auto points = std::to_string(player.mobilizationPoints);
    wrong.Compare("points", hand.mobPointsNumber->text, points);
    // The client holds the points twice, as the text on the panel and as the number in the player
    // controller's state, and either can fall behind.
    wrong.Compare("points to pay with", std::to_string(arena.playerController->state.mobilPoints), points);
    List<CardInfo::CardType> cards;
    for (auto& place : hand.content)
        for (auto* card : place->GetAllBelow<Arena::CardVisualizer>()) cards.Add(card->cardInfo->key);
    // The card in his fingers is counted besides those in their places, because the battle still
    // has it in his hand. The commander is left out here, as he is compared by himself below.
    if (hand.takenCard && !hand.takenCard->isCommander) cards.Add(hand.takenCard->cardInfo->key);
    wrong.Compare("hand", InOrder(cards), InOrder(player.hand));
    if (auto& commander = hand.cardCommanderVisualizer) {
        wrong.Compare("commander", NameOf(commander->cardInfo->key), NameOf(player.commanderCard));
        // In the third battle he rests until his lesson.
        auto& flags = *arena.triggerSystem;
        bool awaitsLesson =
            battle.setup.step == 1 && flags.GetBoolValue(TriggerBoolParameters::is_arena_take_general) == false;
        // For the battle he is ready when CommanderRests gives 0.
        if (!awaitsLesson)
            wrong.Compare("commander is ready", Format("{0}", commander->canBePlayed),
                          Format("{0}", battle.cards.CommanderRests() == 0));
    }
}

std::string FieldWatch::Differences(const Server::Battle* onServer) {
    // Emptied first, and refilled below with what is still wrong. A mismatch that was gone for one
    // call therefore starts its wait anew, and the early returns below forget them all.
    auto before = std::exchange(since, {});
    auto* arena = FindFirst<DependencyController>();
    if (!arena || !arena->playerController->isBattle) return "";  // also while the match is restored
    auto* onDevice = FindFirst<TutorialArenaLoader>();
    auto* match = dynamic_cast<const Server::OnlineBattle*>(onServer);
    // The tutorial's simulation goes first. The cast gives null for no battle and for one of
    // another kind, so a caller may hand over either.
    auto* battle = onDevice ? onDevice->battle.get() : match ? &match->simulation : nullptr;
    if (!battle || (!onDevice && !arena->globalController->isConnectWithServer)) return "";

    Wrong wrong;
    CompareSquads(*arena->squadsController, battle->squads, wrong);
    CompareFlags(*FindFirst<FlagsController>(), battle->flags, wrong);
    CompareHand(*arena, *battle, wrong);
    std::string told;
    int tick = arena->gameTimer->tickCounter;
    for (auto& [what, real] : wrong) {
        auto known = before.find(what);
        // Keeps the tick of the first sight. Were it set to the present tick each time, nothing
        // would ever grow old enough to be told.
        since[what] = known == before.end() ? tick : known->second;
        // First seen at tick 100, it is told from tick 151 on, and again with each call until it
        // is gone.
        if (tick > since[what] + Patience) told += what + ", the battle has " + real + "\n";
    }
    return told;
}

}
