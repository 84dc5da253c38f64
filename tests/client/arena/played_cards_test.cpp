#include <set>
#include "client/arena/battleparts/combatant_los_checker.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/effects/head_shot_rocket_object.h"
#include "client/arena/effects/pred_general_effect_anim.h"
#include "client/arena/effects/tactical_card.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/rpc/battle_user/tactical.h"
#include "engine/effects/particle_system.h"
#include "engine/frame/frame.h"
#include "engine/space/camera.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;
using Side = WarringGroup;

// What the server's calls for played cards bring to the real arena.
class PlayedCardsTest : public ArenaTest {
protected:
    void Play(CardType card, Side side, List<Vector2> places = {{40, 20}}) {
        if (NameOf(card).starts_with("Commander")) calls->OnPlayCommanderCard(card, places[0], side);
        else calls->OnPlayTacticalCardWithPosList(New<PlayTacticalCardWithPosListArgs>(card, places, 0, side));
    }
    void Spawn(int id, SquadType type, Side side, Vector2 place) {
        calls->OnPlaySpawnCard(SquadOf(id, type, place, 2000), side);
    }
    // The effects that can be seen now, of cards or of hits
    std::string Seen(const std::string& kind = "Tactical") {
        std::set<std::string> names;
        for (auto* one : FindAll<ParticleSystem>())
            if (one->effect && one->IsPlaying() && one->effect->name.Contains(kind))
                names.insert(one->effect->name.Text());
        std::string all;
        for (auto& name : names) all += (all.empty() ? "" : " ") + name;
        return all;
    }
};

TEST_F(PlayedCardsTest, ShowWhatTheyDoForAsLongAsTheyAct) {
    struct {
        CardType card;
        Side side;
        std::vector<std::pair<float, std::string>> story;  // after so many seconds more
    } cases[] = {
        {CardType::TacticalSmokes, Side::Enemy,
         {{0.3f, "TacticalSmokesTrail"}, {0.7f, "TacticalSmokesExplosion TacticalSmokesField"},
          {4.5f, "TacticalSmokesField"}, {1, ""}}},
        {CardType::TacticalAirSupport, Side::Player,
         {{0.5f, "TacticalPreAirSupport"}, {1, "TacticalAirSupportField TacticalPreAirSupport"}, {5.2f, ""}}},
        {CardType::TacticalAirSupport, Side::Enemy, {{2, ""}}},
        {CardType::TacticalCharge, Side::Player,
         {{1.9f, ""}, {0.3f, "TacticalChargeStart"}, {2.2f, "TacticalChargeField"}, {4.8f, ""}}},
        {CardType::TacticalSmokes, Side::Neutral, {{2, ""}}},
        {CardType::TacticalBarrack, Side::Player, {{2, ""}}},
    };
    for (auto& [card, side, story] : cases) {
        Play(card, side);
        for (auto& [seconds, seen] : story) {
            game.Pass(seconds);
            EXPECT_EQ(Seen(), seen) << NameOf(card) << " of " << NameOf(side);
        }
    }
}

TEST_F(PlayedCardsTest, AreSeenWhereTheFingerWas) {
    for (auto side : {BattleInfo::ArenaSide::Front, BattleInfo::ArenaSide::Back}) {
        ArenaLoader::arenaSide = side;
        Frame::onResize();  // which places the camera
        auto finger = Camera::Main()->ToScreen({40, 0, 20});
        auto tank = SquadOf(5, SquadType::PanzerTank, {40, 20});
        tank->isVisible = true;
        tank->sizeRadius = 5;
        calls->OnPlaySpawnCard(tank, Side::Enemy);
        game.Pass(0.3f);
        auto ground = *ArenaLoader::GroundAt({finger.x, finger.y});
        Play(CardType::TacticalSmokes, Side::Player, {{ground.x, ground.z}});
        game.Pass(3);
        auto rings = FindAll<PictureRenderer>();
        std::erase_if(rings, [](auto* one) { return !one->object->Path().ends_with("/Effect/Disc"); });
        ASSERT_EQ(rings.size(), 1u);
        auto ring = Camera::Main()->ToScreen(rings[0]->object->WorldPosition());
        EXPECT_LT(std::hypot(ring.x - finger.x, ring.y - finger.y), 5) << NameOf(side);
        game.Pass(8);
        field->OnSquadDestroyed(5);
    }
}

TEST_F(PlayedCardsTest, CommandersAreSeenByWhoCalledThem) {
    for (auto card : {CardType::CommanderSupportTactic, CardType::CommanderArmoredFist,
                      CardType::CommanderUnstoppableAttack, CardType::CommanderCovertOps}) {
        Play(card, Side::Enemy);
        game.Pass(1.3f);
        EXPECT_EQ(Seen("Commander"), "");
        Play(card, Side::Player);
        game.Pass(1.3f);
        EXPECT_TRUE(Seen("Commander").starts_with(NameOf(card))) << Seen("Commander");
        game.Pass(12);
        EXPECT_EQ(Seen("Commander"), "");
    }
}

TEST_F(PlayedCardsTest, SomeLookDifferentFromTheOtherSide) {
    ArenaLoader::arenaSide = BattleInfo::ArenaSide::Back;
    for (auto card : {CardType::CommanderSupportTactic, CardType::CommanderArmoredFist, CardType::TacticalPlaneAssault})
        Play(card, Side::Player);
    game.Pass(1.3f);
    EXPECT_EQ(Seen("Rev"), "AimPlaneAssaultRev CommanderArmoredFistStartRev CommanderSupportTacticStartRev "
                           "TacticalPrePlaneAssaultRev");
}

TEST_F(PlayedCardsTest, InfantryOperationsNeedABaseToHit) {
    Play(CardType::CommanderInfantryOperations, Side::Player);
    game.Pass(1);
    EXPECT_EQ(Seen("Rocket"), "");
    Spawn(2, SquadType::Base, Side::Enemy, {0, 112});
    Play(CardType::CommanderInfantryOperations, Side::Player);
    game.Pass(1);
    EXPECT_EQ(Seen("Rocket"), "CommanderInfantryOperationsRocket");
    game.Pass(2.2f);
    EXPECT_EQ(Seen("Rocket"), "MegaRocketExplosion");
}

TEST_F(PlayedCardsTest, ADroppedCommanderIsAnnounced) {
    auto* banner = FindFirst<PredGeneralEffectAnim>();
    auto* effects = FindFirst<EffectsController>();
    auto drop = [&](CardType card, CardInfo::Nation nation) {
        effects->ShowPredPlayCardEffect(card, 0, {}, nation, Side::Player);
        game.Pass(0.5f);
        return std::string(banner->usaEffect->IsActive() ? "usa " : "") +
               (banner->axisEffect->IsActive() ? "axis " : "") +
               (banner->infantryEffect->IsActive() ? "infantry " : "");
    };
    EXPECT_EQ(drop(CardType::CommanderArmoredFist, CardInfo::Nation::Germany), "axis ");
    EXPECT_EQ(drop(CardType::CommanderSupportTactic, CardInfo::Nation::None), "usa ");
    EXPECT_EQ(drop(CardType::CommanderInfantryOperations, CardInfo::Nation::USA), "infantry ");
    game.Pass(2);
    EXPECT_EQ(drop(CardType::TacticalSmokes, CardInfo::Nation::USA), "");
}

TEST_F(PlayedCardsTest, AZeppelinShootsDownThePlaneBeforeItDropsBombs) {
    Play(CardType::TacticalPlaneAssault, Side::Player);
    game.Pass(2.4f);
    EXPECT_NE(Seen("StrikeExplosion"), "");
    game.Pass(10);
    EXPECT_EQ(Seen(), "");
    Spawn(7, SquadType::Zeppelin, Side::Enemy, {0, 40});
    Play(CardType::TacticalPlaneAssault, Side::Player);
    game.Pass(2.4f);
    EXPECT_EQ(Seen("StrikeExplosion"), "");
    EXPECT_EQ(Seen("WoundPlane"), "WoundPlane");
}

TEST_F(PlayedCardsTest, ArtilleryLeavesThreeCratersForAWhile) {
    Play(CardType::TacticalArtilleryAttack, Side::Player, {});
    game.Frames(1);
    EXPECT_FALSE(FindFirst<TacticalCard>()) << "without a place";
    Play(CardType::TacticalArtilleryAttack, Side::Player);
    auto craters = [] {
        int count = 0;
        auto* attack = FindFirst<TacticalCard>();
        for (auto* one : attack ? attack->object->Children() : std::vector<SceneObject*>())
            count += one->IsActive() && one->name == "Crater";
        return count;
    };
    game.Pass(0.8f);
    EXPECT_EQ(craters(), 1);
    game.Pass(0.5f);
    EXPECT_EQ(craters(), 3);
    game.Pass(8);
    EXPECT_EQ(craters(), 0);
}

TEST_F(PlayedCardsTest, FlaresLightWhatIsNearThem) {
    auto* things = FindFirst<SquadsController>()->battleTransform.Get();
    auto* mine = Scenes::Make("Mine", things);
    mine->SetWorldPosition({40, 0, 49});
    mine->Add<CombatantLOSChecker>()->Init(*FindFirst<SquadsController>(), Side::Enemy);
    EXPECT_FALSE(mine->IsActive());
    Play(CardType::TacticalFlares, Side::Player, {{0, 0}, {40, 20}});
    game.Pass(0.6f);
    EXPECT_FALSE(mine->IsActive()) << "only the first one is there";
    game.Pass(0.4f);
    EXPECT_TRUE(mine->IsActive());
    game.Pass(0.4f);
    EXPECT_EQ(Seen(), "TacticalFlareField");
    game.Pass(9);
    EXPECT_FALSE(mine->IsActive());
    EXPECT_EQ(Seen(), "");
}

TEST_F(PlayedCardsTest, LandedSoldiersWaitForTheirSquad) {
    List<Ref<CombatantSpawnData>> soldiers = {
        New<CombatantSpawnData>(0, SquadType::RangersTrio, Vector2{-6, 0}, 1.f, 1.f),
        New<CombatantSpawnData>(1, SquadType::RangersTrio, Vector2{6, 0}, 1.f, 1.f)};
    calls->OnPlayTacticalSquadCardAtPos(New<PlayTacticalSquadCardAtPosArgs>(
        CardType::TacticalRangersLanding, 5, soldiers, Side::Player, Vector2{10, 0}));
    EXPECT_FALSE(FindByName("combatant_0_RangersTrio"));
    game.Pass(2.1f);
    EXPECT_TRUE(FindByName("combatant_0_RangersTrio"));
    Spawn(6, SquadType::Rookie, Side::Player, {0, 0});
    EXPECT_TRUE(FindByName("combatant_1_RangersTrio"));
    game.Pass(1);
    EXPECT_LT(FindByName("combatant_1_RangersTrio")->Child("Body")->WorldPosition().y, 1) << "they have landed";
    Spawn(5, SquadType::RangersTrio, Side::Player, {10, 0});
    game.Pass(0.1f);
    EXPECT_EQ(field->GetSquadById(5)->combatants[0]->object->Child("Render")->LocalPosition().y, 0) << "for good";
    EXPECT_FALSE(FindByName("combatant_1_RangersTrio"));
}

TEST_F(PlayedCardsTest, AnEnemysLandedSoldiersGoWhenHisSquadIsSeenOrSoonAfterItHasCome) {
    Spawn(4, SquadType::Rookie, Side::Player, {0, 0});
    calls->OnUpdateFowRadius(4, 40);  // the player sees them
    for (bool isSeen : {true, false}) {
        int id = isSeen ? 5 : 6;
        calls->OnPlayTacticalSquadCardAtPos(New<PlayTacticalSquadCardAtPosArgs>(
            CardType::TacticalRangersLanding, id,
            List<Ref<CombatantSpawnData>>{New<CombatantSpawnData>(1, SquadType::RangersTrio, Vector2(), 1.f, 1.f)},
            Side::Enemy, Vector2{10, 0}));
        game.Pass(2.1f);
        Spawn(id, SquadType::RangersTrio, Side::Enemy, {10, 0});
        game.Pass(0.4f);
        EXPECT_TRUE(FindByName("combatant_1_RangersTrio"));
        if (isSeen) calls->OnNotifySquadIsSeen(id);
        game.Pass(isSeen ? 0.05f : 0.15f);
        EXPECT_FALSE(FindByName("combatant_1_RangersTrio"));
    }
}

TEST_F(PlayedCardsTest, AHeadShotFollowsItsSquadAndExplodesInTime) {
    Spawn(5, SquadType::Rookie, Side::Enemy, {10, 0});
    auto* squads = FindFirst<SquadsController>();
    for (bool isGone : {false, true}) {
        calls->OnSendTacticalHeadShotSquad(New<SendTacticalHeadShotSquadArgs>(5, 2.f, Side::Player));
        game.Pass(1);
        auto* rocket = FindFirst<HeadShotRocketObject>();
        ASSERT_TRUE(rocket);
        squads->GetSquadById(5)->object->SetWorldPosition({-30, 0, 20});
        if (isGone) squads->OnSquadDestroyed(5);
        game.Pass(0.96f);
        auto place = rocket->object->WorldPosition();
        if (!isGone) { EXPECT_LT((place - Vector3{-30, 5, 20}).Length(), 12); }
        game.Pass(0.1f);
        EXPECT_EQ(Seen("StrikeExplosion"), "StrikeExplosion");
        game.Pass(2);
        EXPECT_FALSE(FindFirst<HeadShotRocketObject>());
    }
}

TEST_F(PlayedCardsTest, TheTablesTellWhatACardDoes) {
    auto* cards = FindFirst<CardController>();
    EXPECT_EQ(cards->GetActionRadius(CardType::DeployRookie), 0);
    EXPECT_EQ(cards->GetActionRadius(CardType::TacticalSmokes), 18);
    EXPECT_FALSE(cards->GetActionRadius(CardType::CommanderCovertOps));
    EXPECT_EQ(cards->GetDelay(CardType::CommanderMassDamageTheory), 2);
    EXPECT_EQ(cards->GetDelay(CardType::DeployRookie), 0);
    EXPECT_EQ(cards->GetActionTime(CardType::TacticalSmokes, 1), 6.5f);
    EXPECT_EQ(cards->GetActionTime(CardType::TacticalSmokes, 99), 10.5f);
    EXPECT_EQ(cards->GetActionTime(CardType::TacticalBarrack, 0), 0);
}

}
