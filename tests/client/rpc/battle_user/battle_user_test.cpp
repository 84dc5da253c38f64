/*
 * Checks which events BattleUser raises for a call from the server, in what order and with what
 * values. The handlers write what they hear into one shared journal, and Heard gives back what a
 * single call has added to it. One test follows the setting up of a match through its events, the
 * other goes through the calls that play a card on squads.
 */
#include "client/rpc/battle_user/battle_user.h"
#include <gtest/gtest.h>
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

// Static, so the handlers can write to it without capturing anything.
static std::string journal;

// Clears the journal first, so nothing is left over from the call before. It is read as soon as
// Invoke returns, so the events have to be raised within the call.
static std::string Heard(BattleUser& battle, const char* method, Ref<Record> argument) {
    journal.clear();
    battle.Invoke({"battleUser", method, argument});
    return journal;
}

TEST(BattleUser, SetsTheMatchUpInOrder) {
    BattleUser battle;
    // The first word has no space before it and the later ones do, so the expected text also fixes
    // that this event comes first.
    battle.OnStartBattle.Add([] { journal += "start"; });
    battle.OnSetWaveTime.Add([](float time) { journal += " wave " + std::to_string(int(time)); });
    battle.OnStartGameTimer.Add([](int seconds) { journal += " timer " + std::to_string(seconds); });
    battle.OnPlaySpawnCard.Add([](Ref<SquadSpawnData> squad, WarringGroup side) {
        journal += " " + std::to_string(squad->squadId) + " of " + NameOf(side);
    });
    battle.OnSetPlayer.Add([](String name, Ref<PlayerNameMode>, String clan, int points, ClanInfo::BadgeType badge) {
        journal += " " + name + " " + clan + " " + std::to_string(points) + " " + NameOf(badge);
    });
    battle.OnSetEnemy.Add([](String name, Ref<PlayerNameMode>, String clan, int points, ClanInfo::BadgeType badge) {
        journal += " " + name + " " + clan + " " + std::to_string(points) + " " + NameOf(badge);
    });
    // Each squad gets its own number, which shows in the journal that the base, 1, is placed
    // before the others, 2 and 3.
    auto squad = [](int id) {
        auto squad = New<SquadSpawnData>();
        squad->squadId = id;
        return squad;
    };
    auto match = New<SetParametersArgs>();
    match->waveLength = 300;
    match->baseData = squad(1);
    match->squadData = {squad(2), squad(3)};
    match->namePlayer = "Sparrow";
    match->clanNamePlayer = "Owls";
    match->battlePointsPlayer = 214;
    match->clanBadgeTypePlayer = ClanInfo::BadgeType::Badge_7;
    match->nameEnemy = "Wren";
    match->clanNameEnemy = "";
    // The enemy's empty clan leaves two spaces after "Wren", and his points and badge, which
    // aren't set above, are heard as 0 and None. The timer's 1800 isn't set above either, while
    // the wave's 300 is.
    EXPECT_EQ(Heard(battle, "SetParameters", match),
              "start wave 300 timer 1800 1 of Player 2 of Player 3 of Player Sparrow Owls 214 Badge_7 Wren  0 None");
}

TEST(BattleUser, TellsWhichCardReachesWhom) {
    BattleUser battle;
    // Serves both events, so a case says which card reaches how many squads, but not which of the
    // two events brought it.
    auto tell = [](CardInfo::CardType card, List<int> squads) {
        journal += NameOf(card) + " on " + std::to_string(squads.Count());
    };
    battle.OnUseTactical.Add(tell);
    battle.OnUseAbility.Add(tell);
    auto support = CardInfo::CardType::CommanderSupportTactic;
    // An empty text means that no event is heard. The pairs with the same method show that the
    // sign decides: an armour modifier of 0 still names its card and -2.5 doesn't, just as 0.25
    // does and -0.25 doesn't. Heal shows that a card is named even when it reaches no squad.
    struct {
        const char* method;
        Ref<Record> argument;
        const char* heard;
    } cases[] = {
        {"Heal", New<HealArgs>(List<int>(), 10.f), "TacticalAirSupport on 0"},
        {"HealPercent", New<HealPercentArgs>(List<int>{4}, 10.f), "TacticalAirSupport on 1"},
        {"MassDamage", New<MassDamageArgs>(List<int>{4, 5}, 10.f), "CommanderMassDamageTheory on 2"},
        {"InfantryOperations", New<InfantryOperationsArgs>(List<int>{4}, 10.f), "CommanderInfantryOperations on 1"},
        {"AddArmorModifier", New<AddArmorModifierArgs>(List<int>{4}, 0.f), "CommanderArmoredFist on 1"},
        {"AddArmorModifier", New<AddArmorModifierArgs>(List<int>{4}, -2.5f), ""},
        {"AddDamageModifierPercent", New<AddDamageModifierPercentArgs>(support, List<int>{4}, 0.25f),
         "CommanderSupportTactic on 1"},
        {"AddDamageModifierPercent", New<AddDamageModifierPercentArgs>(support, List<int>{4}, -0.25f), ""},
    };
    // The method's name is added to a failure, as the cases share this one line.
    for (auto& [method, argument, heard] : cases) EXPECT_EQ(Heard(battle, method, argument), heard) << method;
}

}
