#include "client/arena/battleparts/squad_visualizer.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/effects/renderer.h"
#include "engine/input/fingers.h"
#include "engine/space/camera.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

// A finger on the battlefield.
class SquadOrders : public ArenaTest {
protected:
    void SetUp() override {
        ArenaTest::SetUp();
        calls->OnStartBattle();
        Stand(1, SquadType::Base, WarringGroup::Player, {0, -112});
        Stand(2, SquadType::Base, WarringGroup::Enemy, {0, 112});
        Stand(3, SquadType::Rookie, WarringGroup::Player, {0, -86});
        Stand(4, SquadType::Rookie, WarringGroup::Enemy, {40, 0});
        game.Pass(0.3f);
        server.TakeRequests();
    }
    void Stand(int id, SquadType type, WarringGroup side, Vector2 place) {
        auto data = SquadOf(id, type, place);
        data->isVisible = true;
        data->sizeRadius = type == SquadType::Base ? 7.5f : 3;
        data->attackRadius = 24;
        calls->OnPlaySpawnCard(data, side);
    }
    void Finger(WindowEvent::Kind kind, Vector2 place) {
        auto point = Camera::Main()->ToScreen({place.x, 0, place.y});
        Fingers::Take({.kind = kind, .finger = 0, .place = {point.x, point.y}});
        game.Frames(1);
    }
    void Drag(Vector2 from, Vector2 to) {
        Finger(WindowEvent::FingerDown, from);
        for (float part : {0.3f, 0.6f, 1.f}) Finger(WindowEvent::FingerMoved, from + (to - from) * part);
        Finger(WindowEvent::FingerUp, to);
    }
    // What the server has heard since the last time
    std::string Sent() {
        game.Get<ClientRpcController>()->Send("battleUser", "battleExit", New<EmptyArgs>());
        EXPECT_TRUE(game.Await([this] { return server.Await("battleUser.battleExit", marks + 1, 0); }));
        ++marks;
        std::string heard;
        for (auto& request : server.TakeRequests())
            if (request != "battleUser.battleExit") heard += request + " ";
        return heard;
    }

    int marks = 0;
};

TEST_F(SquadOrders, LeadHisOwnFromTheMomentTheyLeaveTheBase) {
    Drag({0, -86}, {30, 20});
    EXPECT_EQ(Sent(), "battleUser.squadEndDrag ");
    Drag({40, 0}, {0, 0});
    Drag({0, -112}, {0, 0});
    EXPECT_EQ(Sent(), "") << "neither the enemy's nor a base";
    game.Pass(0.6f);
    for (int touches = 0; touches < 2; ++touches) Drag({0, -86}, {0, -86});
    EXPECT_EQ(Sent(), "battleUser.squadDoubleTouch ");
}

TEST_F(SquadOrders, AreNotGivenOnceTheyAreCalledOff) {
    Finger(WindowEvent::FingerDown, {0, -86});
    for (float z : {-60.f, -40.f}) Finger(WindowEvent::FingerMoved, {0, z});
    field->EndOrders();
    for (float z : {-20.f, 0.f}) Finger(WindowEvent::FingerMoved, {0, z});
    Finger(WindowEvent::FingerUp, {0, 0});
    EXPECT_EQ(Sent(), "");
}

TEST_F(SquadOrders, AreNotGivenByWhoOnlyWatches) {
    auto match = New<GetRestoreMatchDataArgs>();
    match->isSpectator = true;
    calls->OnGetRestoreMatchData(match);
    game.Pass(0.1f);
    Drag({0, -86}, {30, 20});
    EXPECT_EQ(Sent(), "");
}

TEST_F(SquadOrders, AFingerShowsWhoIsInASquadAndHowFarItReachesWhileItIsSeen) {
    for (int id : {3, 4}) {
        auto& squad = *field->GetSquadById(id);
        auto* model = squad.combatants[0]->GetBelow<ModelRenderer>();
        auto* range = squad.squadVisualizer->thisAttackRange.Get();
        Finger(WindowEvent::FingerDown, {squad.Position().x, squad.Position().z});
        EXPECT_TRUE(range->IsActive());
        EXPECT_EQ(range->LocalScale().x, 48);
        game.Pass(0.3f);
        ASSERT_TRUE(model->Get<Outline>());
        EXPECT_EQ(model->Get<Outline>()->strength, 1);
        squad.SetVisible(false);
        squad.SetVisible(true);
        EXPECT_FALSE(range->IsActive());
        game.Pass(0.3f);
        EXPECT_EQ(model->Get<Outline>()->strength, 0);
        Finger(WindowEvent::FingerUp, {});
    }
}

}
