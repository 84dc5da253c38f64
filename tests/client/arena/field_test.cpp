#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_types.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/ui/game_timer.h"
#include "engine/draw/stage.h"
#include "engine/effects/particle_system.h"
#include "tests/engine/draw/offscreen.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

// What the server's calls look like in the real scene.
class Field : public ArenaTest {
protected:
    static constexpr auto Player = WarringGroup::Player, Enemy = WarringGroup::Enemy;

    static Ref<SquadSpawnData> Data(int id, SquadType type, int combatants) {
        auto data = SquadOf(id, type);
        data->damage = 10;
        data->attackDelay = 0.3f;
        data->isAttackEnabled = true;
        for (int i = 1; i < combatants; ++i)
            data->squadCombatants.Add(New<CombatantSpawnData>(i, type, Vector2(float(i) * 5, 0), 100.f, 100.f));
        return data;
    }
    Squad& Come(SquadType type, WarringGroup side, int combatants = 1) {  // an enemy's in the fog
        calls->OnPlaySpawnCard(Data(++squads, type, combatants), side);
        return *field->GetSquadById(squads);
    }
    void Kill(const Squad& squad) { calls->OnCombatantDestroy(squad.squadId); }
    static float Height(const Squad& squad) {
        return squad.combatants[0]->object->Find("Render")->LocalPosition().y;
    }

    // How many sources of these particles can be seen
    static int Sources(const String& effect) {
        auto all = FindAll<ParticleSystem>();
        return int(std::ranges::count_if(all, [=](auto* one) { return one->effect && one->effect->name == effect; }));
    }

    int squads = 0;
};

TEST_F(Field, SquadsLandWhetherSomebodySeesThemOrNot) {
    auto &own = Come(SquadType::Rookie, Player), &unseen = Come(SquadType::TwoShermans, Enemy);
    game.Pass(0.1f);
    EXPECT_GT(Height(own), 20);
    EXPECT_GT(Height(unseen), 20);
    auto& restored = Come(SquadType::Rookie, Player);
    game.Pass(0.1f);
    restored.combatants[0]->DestroyParticles();
    EXPECT_EQ(Height(restored), 0);
    game.Pass(0.7f);
    calls->OnNotifySquadIsSeen(unseen.squadId);
    game.Pass(0.1f);
    for (auto* squad : {&own, &unseen, &restored}) EXPECT_EQ(Height(*squad), 0);
}

TEST_F(Field, ASquadOfALaterVersionCanBeSeen) {
    auto& squad = Come(SquadType::None, Enemy);
    EXPECT_TRUE(squad.combatants[0]->object->GetBelow<ModelRenderer>(true)->model);
}

// Whoever was still alive here would stand there for ever.
TEST_F(Field, ASquadEndsWithAllItsSoldiers) {
    Link<Squad> squad = &Come(SquadType::Rookie, Player, 3);
    Kill(*squad);
    calls->OnSquadDestroy(squad->squadId);
    game.Pass(10);
    EXPECT_FALSE(squad);
}

TEST_F(Field, SoldiersGoWhereTheirSquadHasStoppedAlsoIfThatIsToldLate) {
    auto& rookie = Come(SquadType::Rookie, Player);
    rookie.squadData->speed = 10;
    calls->OnMoveToPoint(New<MoveToPointArgs>(rookie.squadId, Vector2(0, 30)));
    game.Pass(0.5f);
    calls->OnMoveStop(New<MoveStopArgs>(rookie.squadId, Vector2(0, 30)));
    game.Pass(4);
    auto& soldier = *rookie.combatants[0]->object;
    EXPECT_NEAR(soldier.WorldPosition().z, 30, 0.1);

    calls->OnMoveStop(New<MoveStopArgs>(rookie.squadId, Vector2(0, 10)));
    game.Pass(0.3f);
    EXPECT_GT(soldier.WorldPosition().z, 25) << "he walks back, and isn't carried";
    game.Pass(4);
    EXPECT_NEAR(soldier.WorldPosition().z, 10, 0.1);
}

TEST_F(Field, ATankThatIsSentWhereItStandsDoesNotTurn) {
    auto& tank = Come(SquadType::PanzerTank, Player);
    auto& movement = *tank.combatants[0]->movement;
    movement.SetRotation({50, 0, 0});
    calls->OnMoveToPoint(New<MoveToPointArgs>(tank.squadId, Vector2()));
    game.Pass(0.5f);
    EXPECT_NEAR(movement.moveTransform->WorldRotation().Angles().y, 90, 0.1f);
}

TEST_F(Field, SoldiersMarchWhenTheirSquadIsHastenedToAPlace) {
    auto& rookie = Come(SquadType::Rookie, Player);
    rookie.squadData->speed = 10;
    Map<String, Vector2> places;
    places.Add(std::to_string(rookie.squadId), Vector2(0, 30));
    calls->OnSpeedModifier(New<SpeedModifierArgs>(places, 50.f));
    game.Pass(1);
    EXPECT_NEAR(rookie.Position().z, 15, 1);
    EXPECT_TRUE(rookie.combatants[0]->thisAnimator->Flag("moving"));
}

TEST_F(Field, WhoFiresOutOfTheFogOnTheMarchIsSeenToWalk) {
    auto& rookie = Come(SquadType::Rookie, Enemy);
    rookie.squadData->speed = 10;
    calls->OnMoveToPoint(New<MoveToPointArgs>(rookie.squadId, Vector2(0, 30)));
    game.Pass(1);  // he has dropped in
    rookie.combatants[0]->SetVisibleUnderFog();
    game.Pass(0.1f);
    EXPECT_EQ(rookie.combatants[0]->thisAnimator->StateName(), "Move");
}

TEST_F(Field, AnOrderWaitsForTheEndOfAPause) {
    auto& rookie = Come(SquadType::Rookie, Player);
    rookie.squadData->speed = 10;
    auto order = [&](float z) { calls->OnMoveToPoint(New<MoveToPointArgs>(rookie.squadId, Vector2(0, z))); };
    order(30);
    game.Pass(0.5f);
    auto pause = FindFirst<GameTimer>()->Hold();
    game.Pass(0.1f);
    float stands = rookie.Position().z;
    order(-30);
    game.Pass(2);
    EXPECT_NEAR(rookie.Position().z, stands, 1);
    EXPECT_EQ(rookie.combatants[0]->thisAnimator->StateName(), "Static") << "he runs on the spot";
    pause = nullptr;
    game.Pass(2);
    EXPECT_LT(rookie.Position().z, stands - 10);
}

TEST_F(Field, AWeaponPointsWhereItsTargetGotAwayOrToTheFrontOnceThatHasFallen) {
    auto &bunker = Come(SquadType::GunBunker, Player), &enemy = Come(SquadType::Rookie, Enemy);
    enemy.combatants[0]->object->SetWorldPosition({20, 0, 0});
    auto angle = [&] { return bunker.combatants[0]->movement->attackTransform->LocalAngles().y; };
    auto shot = New<CombatantShotArgs>(bunker.squadId, enemy.squadId);
    calls->OnCombatantShot(shot);
    game.Frames(1);
    float aimed = angle();
    EXPECT_GT(aimed, 45);
    calls->OnTargetLost(bunker.squadId);
    game.Pass(1);
    EXPECT_EQ(angle(), aimed);
    calls->OnCombatantShot(shot);
    Kill(enemy);
    game.Frames(1);
    calls->OnTargetLost(bunker.squadId);
    game.Pass(1);
    EXPECT_EQ(angle(), 0);
}

TEST_F(Field, DogsStayWithTheirPreyWhenTheirSquadStops) {
    auto &dogs = Come(SquadType::WarDogs, Player), &prey = Come(SquadType::Rookie, Enemy);
    dogs.squadData->speed = 18;
    calls->OnMoveToPoint(New<MoveToPointArgs>(dogs.squadId, Vector2(0, 20)));
    calls->OnCombatantShot(New<CombatantShotArgs>(dogs.squadId, prey.squadId));
    game.Pass(2);
    calls->OnMoveStop(New<MoveStopArgs>(dogs.squadId, Vector2(0, 20)));
    game.Pass(4);
    EXPECT_NEAR(dogs.combatants[0]->object->WorldPosition().z, 0, 5);
}

TEST_F(Field, DogsThatBiteEachOtherStayWhereTheyMet) {
    Squad* packs[2];
    for (int i : {0, 1}) {
        auto data = Data(++squads, SquadType::WarDogs, 1);
        data->speed = 18;
        data->squadCombatants[0]->offsetPosition = {-3, 0};
        data->squadSpawnPosition = {0, i ? 20.f : -20.f};
        calls->OnPlaySpawnCard(data, i ? Enemy : Player);
        packs[i] = field->GetSquadById(squads);
    }
    game.Pass(1);
    for (auto* pack : packs) {
        calls->OnMoveToPoint(New<MoveToPointArgs>(pack->squadId, Vector2(0, 0)));
        calls->OnCombatantShot(New<CombatantShotArgs>(pack->squadId, packs[pack == packs[0]]->squadId));
    }
    game.Pass(4);
    for (auto* pack : packs) EXPECT_NEAR(pack->combatants[0]->object->WorldPosition().x, -3, 3);
}

TEST_F(Field, FogHidesWhatSquadsDoAroundThem) {
    auto &rangers = Come(SquadType::Rangers, Enemy, 2), &technician = Come(SquadType::Technician, Enemy);
    auto shown = [] { return std::pair(CountShown("HealCircle"), CountShown("Disc")); };
    EXPECT_EQ(shown(), std::pair(0, 0));
    for (auto* squad : {&rangers, &technician}) calls->OnNotifySquadIsSeen(squad->squadId);
    EXPECT_EQ(shown(), std::pair(1, 1));
    calls->OnNotifySquadIsLost(rangers.squadId);
    EXPECT_EQ(shown(), std::pair(1, 0));
}

TEST_F(Field, ABuildingCountsItsSecondsAlsoWhileItIsOutOfSight) {
    auto data = Data(++squads, SquadType::GunBunker, 1);
    data->waitingTimeTicks = 55;
    calls->OnPlaySpawnCard(data, Enemy);
    for (int i = 0; i < 2; ++i) {
        calls->OnNotifySquadIsSeen(squads);
        game.Pass(1);
        calls->OnNotifySquadIsLost(squads);
        game.Pass(1);
    }
    EXPECT_EQ(field->GetSquadById(squads)->squadVisualizer->waitingTime->timerText->text, "1");
}

TEST_F(Field, FogHidesWhatHappensToSquads) {
    auto& rookies = Come(SquadType::Rookie, Enemy);
    rookies.ShowSelfSquadEffect(CombatantEffect::Burning, 5, false, false);
    rookies.AddStunTime(5);
    EXPECT_EQ(Sources("InfantryBurning") + Sources("StunEffect"), 0);
    calls->OnNotifySquadIsSeen(rookies.squadId);
    EXPECT_EQ(Sources("InfantryBurning"), 1);
    EXPECT_EQ(Sources("StunEffect"), 1);
}

TEST_F(Field, ATankLeavesMarksWhereItDrivesInSight) {
    OffscreenWindow();
    Stage stage;
    auto& tank = Come(SquadType::TigerTank, Enemy);
    tank.squadData->speed = 10;
    auto* marks = tank.combatants[0]->object->Find("LeftTrack/LeftMarks")->Get<ParticleSystem>();
    auto shown = [&] {
        Painter painter(stage.atlas, stage.models);
        marks->Paint(painter, marks->object->World(), {});
        return painter.quads.size();
    };
    calls->OnMoveToPoint(New<MoveToPointArgs>(tank.squadId, Vector2(0, -90)));
    game.Pass(2);  // it has dropped in
    EXPECT_EQ(shown(), 0);
    calls->OnNotifySquadIsSeen(tank.squadId);
    game.Pass(1);
    EXPECT_NEAR(shown(), 8, 1);
    calls->OnNotifySquadIsLost(tank.squadId);
    game.Pass(1);
    EXPECT_NEAR(shown(), 8, 1) << "they fade, and don't vanish with it";
    calls->OnNotifySquadIsSeen(tank.squadId);
    game.Pass(0.3f);
    EXPECT_NEAR(shown(), 10, 1) << "new ones join them at once";
}

TEST_F(Field, LightningGoesFromSquadToSquadEvenIfOneIsReplaced) {
    auto &tank = Come(SquadType::TeslaTank, Player), &first = Come(SquadType::Rookie, Enemy),
         &second = Come(SquadType::Rookie, Enemy);
    first.object->SetWorldPosition({40, 0, 0});
    second.object->SetWorldPosition({40, 0, 60});
    calls->OnTeslaTankAttack(New<TeslaTankAttackArgs>(
        tank.squadId, List<int>{first.squadId, second.squadId}, 10.f, 0.f, 0.f, 0.2f));
    game.Frames(1);
    std::vector<ParticleSystem*> bolts = FindAll<ParticleSystem>();
    std::erase_if(bolts, [](auto* one) { return !one->effect || one->effect->name != "BullitTeslaTank"; });
    ASSERT_EQ(bolts.size(), 1u);
    auto way = bolts[0]->object->WorldRotation() * Vector3{0, 1, 0};
    EXPECT_GT(way.x, 0.95f);
    calls->OnReplaceSquadWithNew(second.squadId, Data(++squads, SquadType::Universal, 1));
    game.Pass(3);
}

TEST_F(Field, RangersChargeForAWhile) {
    struct Case {
        std::vector<float> deaths;
        float end;
    };
    for (auto& [deaths, end] : {Case{{}, 5}, {{1}, 5}, {{1, 2}, 2}}) {
        auto& rangers = Come(SquadType::Rangers, Player, 2);
        float now = 0;
        for (float death : deaths) {
            game.Pass(death - now);
            EXPECT_EQ(CountShown("Disc"), 1);
            Kill(rangers);
            now = death;
        }
        if (now < end) {
            game.Pass(end - now - 0.1f);
            EXPECT_EQ(CountShown("Disc"), 1);
        }
        game.Pass(0.7f);
        rangers.SetVisible(true);
        EXPECT_EQ(CountShown("Disc"), 0) << "it stays away";
    }
}

TEST_F(Field, TheFogOpensSoftlyAroundWhoComes) {
    auto& rookie = Come(SquadType::Rookie, Player);
    auto material = rookie.combatants[0]->visualizer->fogOfWarEffect->OwnMaterial();
    calls->OnUpdateFowRadius(rookie.squadId, 40);
    game.Pass(0.1f);
    EXPECT_NEAR(material->Number("_Alpha"), 0.4f, 0.2f);
    game.Pass(0.2f);
    EXPECT_EQ(material->Number("_Alpha"), 1);
}

TEST_F(Field, WhoIsReplacedTakesHisClearingAlong) {
    auto& old = Come(SquadType::Rookie, Player, 2);
    Kill(old);  // one of the two
    calls->OnReplaceSquadWithNew(old.squadId, Data(++squads, SquadType::Universal, 1));
    game.Frames(3);
    EXPECT_EQ(CountShown("combatant_"), 1);
    EXPECT_EQ(CountShown("Sight"), 1);
}

TEST_F(Field, FlamethrowersBurnOnUntilTheirTargetIsGone) {
    auto &throwers = Come(SquadType::Flamethrowers, Player), &rookies = Come(SquadType::Rookie, Enemy, 2);
    auto isBurning = [&] { return throwers.combatants[0]->slots->GetSlot(SlotType::MainShot)->ChildCount() > 0; };
    calls->OnCombatantShot(New<CombatantShotArgs>(throwers.squadId, rookies.squadId));
    game.Pass(1);
    EXPECT_TRUE(isBurning());
    Kill(rookies);
    game.Pass(5);
    EXPECT_TRUE(isBurning()) << "at the second one";
    calls->OnTargetLost(throwers.squadId);
    game.Pass(1.5f);
    EXPECT_FALSE(isBurning());
}

// As the server counts it: a reload first, and each shot once, however many shells it has.
TEST_F(Field, ShotsTakeHealthWhenTheServerSaysSo) {
    for (auto type : {SquadType::Rookie, SquadType::DoubleGun, SquadType::Fort, SquadType::Zeppelin}) {
        auto data = Data(++squads, type, 1);
        data->attackDelay = 2;
        calls->OnPlaySpawnCard(data, Player);
        int shooter = squads;
        auto& target = Come(SquadType::TwoShermans, Enemy);
        calls->OnCombatantShot(New<CombatantShotArgs>(shooter, target.squadId));
        game.Pass(1.7f);
        EXPECT_EQ(target.combatants[0]->currentHp, 100) << NameOf(type);
        game.Pass(2.1f);
        EXPECT_EQ(target.combatants[0]->currentHp, 90) << NameOf(type);
        calls->OnSquadsChemicalModifier(New<SquadsChemicalModifierArgs>(List{shooter}, true, 0));
        game.Pass(4);
        EXPECT_EQ(target.combatants[0]->currentHp, 90) << NameOf(type) << " fires in gas";
    }
}

TEST_F(Field, ACommandersHelpIsSeenForAsLongAsItLasts) {
    for (bool isTrial : {false, true}) {  // of a deck whose commander is two levels higher than his own
        Enter(isTrial ? "arena_try_german_deck" : "arena_1");
        calls->OnUseAbility(CardInfo::CardType::CommanderSupportTactic, {Come(SquadType::Rookie, Player).squadId});
        game.Pass(8.5f);
        EXPECT_EQ(Sources("CommanderSupportTacticCombatantAttack"), isTrial);
        game.Pass(1);
        EXPECT_EQ(Sources("CommanderSupportTacticCombatantAttack"), 0);
    }
}

TEST_F(Field, SnowLiesOnABunkerWhereItLiesOnTheGround) {
    for (auto [arena, snow] : {std::pair("arena_1", 0), {"arena_2", 1}, {"arena_3", 0}, {"arena_event_alps_5", 1}}) {
        Enter(arena);
        auto* hull = Come(SquadType::GunBunker, Player).combatants[0]->thisAnimator->GetBelow<ModelRenderer>();
        EXPECT_EQ(hull->materials[0]->Number("_BlendRangeText2"), snow) << arena;
    }
}

TEST_F(Field, TheDeadStayDown) {
    auto& rookies = Come(SquadType::Rookie, Enemy, 2);
    calls->OnNotifySquadIsSeen(rookies.squadId);
    Kill(rookies);
    game.Pass(0.5f);
    calls->OnNotifySquadIsLost(rookies.squadId);
    calls->OnNotifySquadIsSeen(rookies.squadId);
    game.Pass(0.1f);
    EXPECT_TRUE(rookies.lastDeadCombatant->thisAnimator->StateName().Contains("Death"));
}

}
