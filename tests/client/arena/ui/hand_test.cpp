#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/new_card_view.h"
#include "client/arena/ui/small_card_view.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/player_data.h"
#include "client/deck/metrics/metric.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/game_timer.h"
#include "common/triggers/trigger_system.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;

constexpr const char* scene = R"(
Battle: PlayerController + BattleReports + GameTimer + AudioManager
    + CardController cardEffects=catalogues/card_effects + EffectsController
    + PrefabsController canvas=Canvas
    Camera tag=MainCamera at=0,610,-392 angles=58,0,0: Camera isOrthographic size=150 near=100 far=1500
    Ground: BoxCollider size=400,1,300
    Circle: CardTargetView
    Teacher: ArenaTutorialController + TutorialAIController + LockPanel
    References use=catalogues/all
    Canvas tag=MainCanvas: Canvas match=1
        Hand use=widgets/hand
        Clock: Text + ArenaTimer
Guide use=widgets/tutorial_panel
)";

// A battle's hand, and a finger that plays it.
class HandTest : public LoggedIn {
protected:
    HandTest() {
        profile->playerData->completedStepBattleTutorial = 2;
        game.Content("scenes/test", scene);
        Scenes::Load("test");
        game.Frames(2);
        hand = FindFirst<BottomPanelView>();
        battle->OnSetTickLength(0.1f);
        battle->OnStartBattle();
        battle->OnSetInitialAndCapMobilPoints(10, 10);
        hand->ShowPanel();
        game.Pass(1);
        Sent();
    }

    void Deal(List<CardType> cards) { battle->OnAddCardsToHand(cards, 0); }
    void Points(int points, int tick = 0) { battle->OnUpdateMobilPoints(points, 30, tick, 0); }
    Arena::CardVisualizer* Card(CardType type) {
        for (auto* card : FindAll<Arena::CardVisualizer>())
            if (card->cardInfo->key == type) return card;
        return nullptr;
    }
    static Vector2 PlaceOf(const Arena::CardVisualizer& card) {
        auto place = card.object->WorldPosition();
        return {place.x, place.y};
    }

    void Finger(WindowEvent::Kind kind, Vector2 place) {
        Fingers::Take({.kind = kind, .finger = 0, .place = place});
        game.Frames(1);
    }
    void Take(CardType type, Vector2 place) {
        auto from = PlaceOf(*Card(type));
        Finger(WindowEvent::FingerDown, from);
        Finger(WindowEvent::FingerMoved, from + Vector2{0, 60});
        Finger(WindowEvent::FingerMoved, place);
    }
    void Drag(CardType type, Vector2 place) {
        Take(type, place);
        Finger(WindowEvent::FingerUp, place);
    }
    void Tap(Vector2 place) {
        Finger(WindowEvent::FingerDown, place);
        Finger(WindowEvent::FingerUp, place);
    }
    void Tap(CardType type) { Tap(PlaceOf(*Card(type))); }

    // What the server has heard since the last time: "lane lane pos"
    std::string Sent() {
        game.Get<ClientRpcController>()->Send("battleUser", "battleExit", New<EmptyArgs>());
        EXPECT_TRUE(game.Await([this] { return server.Await("battleUser.battleExit", marks + 1, 0); }, 0));
        ++marks;
        std::string heard;
        for (auto& request : server.TakeRequests()) {
            if (request.find("activateCardAtLane") != std::string::npos) heard += "lane ";
            if (request.find("activateCardAtPos") != std::string::npos) heard += "pos ";
        }
        return heard;
    }
    // The cards by place, with a dot for a free one
    std::string Hand() {
        std::string cards;
        for (auto card : hand->cardsInHandList) cards += (card == CardType::None ? "." : NameOf(card)) + " ";
        return cards;
    }
    bool AreZonesHidden() { return !hand->IsAnyZoneActive() && !hand->targetDropBuildingZone->IsActive(); }

    int marks = 0;
    BattleUser* battle = game.Get<BattleUser>();
    BottomPanelView* hand = nullptr;
    const Vector2 arena = {540, 1100}, left = {100, 1100}, outside = {540, 2500}, below = {540, 30};
};

TEST_F(HandTest, ADragPlaysACardOnceOrNotAtAll) {
    struct {
        const char* what;
        CardType card;
        Vector2 place;
        const char* sent;
    } cases[] = {
        {"onto a lane", CardType::DeployRookie, left, "lane "},
        {"back into the hand", CardType::DeployRookie, below, ""},
        {"out of the screen", CardType::DeployRookie, outside, ""},
        {"a strike onto a point", CardType::TacticalChemicalAttack, arena, "pos "},
        {"a strike back into the hand", CardType::TacticalChemicalAttack, below, ""},
        {"a building onto a point", CardType::TacticalWatchtower, arena, "pos "},
    };
    for (auto& [what, card, place, sent] : cases) {
        Deal({card});
        Drag(card, place);
        game.Pass(0.5f);
        EXPECT_EQ(Sent(), sent) << what;
        EXPECT_TRUE(AreZonesHidden()) << what;
        EXPECT_FALSE(hand->takenCard) << what;
        EXPECT_FALSE(FindFirst<CardController>()->isDrag) << what;
        EXPECT_EQ(Card(card) == nullptr, sent[0] != 0) << what;
        if (auto* kept = Card(card)) { EXPECT_EQ(kept->object->Parent(), hand->content[0]) << what; }
        hand->ReleaseCards();
    }
}

TEST_F(HandTest, ATapChoosesACardAndTheNextOneItsPlace) {
    Deal({CardType::DeployRookie, CardType::TacticalChemicalAttack, CardType::DeploySniper});
    Tap(left);
    EXPECT_EQ(Sent(), "");
    Tap(CardType::DeployRookie);
    Tap(CardType::DeployRookie);  // not any longer
    Tap(left);
    EXPECT_EQ(Sent(), "");
    Tap(CardType::DeployRookie);
    Tap(left);
    Tap(left);
    EXPECT_EQ(Sent(), "lane ");
    Tap(CardType::TacticalChemicalAttack);
    Finger(WindowEvent::FingerDown, arena);
    EXPECT_TRUE(FindFirst<CardTargetView>()->isShowing);
    Finger(WindowEvent::FingerUp, arena);
    EXPECT_EQ(Sent(), "pos ");
    EXPECT_EQ(Hand(), ". . DeploySniper . ");
    EXPECT_TRUE(AreZonesHidden());
}

TEST_F(HandTest, ACardChosenBeforeAnotherIsPlayedCanBeChosenAtOnce) {
    Deal({CardType::DeployRookie, CardType::DeploySniper});
    Tap(CardType::DeployRookie);
    Drag(CardType::DeploySniper, left);
    Tap(CardType::DeployRookie);
    Tap(left);
    EXPECT_EQ(Sent(), "lane lane ");
}

// Until the server has told how the match stands after a lost line
TEST_F(HandTest, AChosenCardWaitsForTheBattle) {
    Deal({CardType::DeployRookie});
    Points(10);
    Tap(CardType::DeployRookie);
    auto& isBattle = FindFirst<PlayerController>()->isBattle;
    isBattle = false;
    Tap(left);
    EXPECT_EQ(Sent(), "");
    isBattle = true;
    Tap(left);
    EXPECT_EQ(Sent(), "lane ");
}

TEST_F(HandTest, ADiscountCountsForATapOnlyOnALane) {
    Deal({CardType::TacticalChemicalAttack});
    int price = Card(CardType::TacticalChemicalAttack)->cardInfo->price;
    battle->OnAddCardPriceModifier(New<AddCardPriceModifierArgs>(0, 1));
    Points(price - 1);
    EXPECT_TRUE(Card(CardType::TacticalChemicalAttack)->canBePlayed);
    Tap(CardType::TacticalChemicalAttack);
    Tap(arena);
    EXPECT_EQ(Sent(), "");
    game.Pass(0.5f);
    Drag(CardType::TacticalChemicalAttack, arena);
    EXPECT_EQ(Sent(), "pos ");
    Deal({CardType::DeployRookie});
    battle->OnAddCardPriceModifier(New<AddCardPriceModifierArgs>(1, 0));
    Points(Card(CardType::DeployRookie)->cardInfo->price - 1);
    Tap(CardType::DeployRookie);
    Tap(left);
    EXPECT_EQ(Sent(), "lane ");
}

TEST_F(HandTest, WhatCannotBePaidAnyLongerStaysInTheHand) {
    Deal({CardType::DeployRookie, CardType::DeploySniper});
    Drag(CardType::DeployRookie, left);
    Take(CardType::DeploySniper, left);
    Points(0);  // the first one was paid meanwhile
    Finger(WindowEvent::FingerUp, left);
    EXPECT_EQ(Sent(), "lane ");
    EXPECT_FALSE(Card(CardType::DeploySniper)->canBePlayed);
    EXPECT_EQ(Hand(), ". DeploySniper . . ");
}

TEST_F(HandTest, NoPointPaysForTwoCards) {
    Deal({CardType::DeployRookie, CardType::DeploySniper});
    Points(Card(CardType::DeployRookie)->Price());
    Drag(CardType::DeployRookie, left);
    Drag(CardType::DeploySniper, left);
    EXPECT_EQ(Sent(), "lane ");
    EXPECT_EQ(Hand(), ". DeploySniper . . ");
}

// Whatever the finger does with a card, and whatever ends that
TEST_F(HandTest, NothingStaysOfACardThatIsLetGo) {
    auto type = CardType::TacticalChemicalAttack;
    std::pair<const char*, std::function<void()>> touches[] = {
        {"held", [&] {
             Finger(WindowEvent::FingerDown, PlaceOf(*Card(type)));
             game.Pass(1.2f);
         }},
        {"chosen", [&] { Tap(type); }},
        {"aimed", [&] {
             Tap(type);
             Finger(WindowEvent::FingerDown, arena);
         }},
        {"dragged", [&] { Take(type, arena); }},
    }, ends[] = {
        {"too dear", [&] { Points(0); }},
        {"taken by the server", [&] { battle->OnRemoveCardFromHand(New<RemoveCardFromHandArgs>(type)); }},
        {"restored", [&] { hand->ReleaseCards(); }},
        {"over", [&] { hand->UnChooseCard(); }},
    };
    bool isDimmed = false;  // the radar button
    hand->OnChooseCard.Add([&](auto*) { isDimmed = true; });
    hand->OnUnChooseCard.Add([&](auto*) { isDimmed = false; });
    for (auto& [touch, begin] : touches) {
        for (auto& [what, end] : ends) {
            SCOPED_TRACE(std::string(touch) + ", " + what);
            Points(10);
            Deal({type});
            begin();
            EXPECT_TRUE(isDimmed);
            EXPECT_FALSE(AreZonesHidden());
            end();
            Finger(WindowEvent::FingerUp, below);
            EXPECT_FALSE(isDimmed);
            EXPECT_TRUE(AreZonesHidden());
            EXPECT_TRUE(FindAll<Metric>().empty());
            EXPECT_FALSE(FindFirst<CardTargetView>()->isShowing);
            for (auto* left : FindAll<Arena::CardVisualizer>()) EXPECT_EQ(left->object->Parent(), hand->content[0]);
            hand->ReleaseCards();
            game.Frames(1);
        }
    }
    EXPECT_EQ(Sent(), "");
}

TEST_F(HandTest, PointsAndTheWayToTheNextOneShow) {
    Points(3, 15);
    auto& bar = *hand->mobilisationPointsProgres;
    EXPECT_EQ(hand->mobPointsNumber->text, "3");
    EXPECT_NEAR(SizeOf(bar).x, 143.5f, 0.1f);
    game.Pass(1.5f);
    EXPECT_NEAR(SizeOf(bar).x, 164, 1);
    EXPECT_TRUE(hand->mobilisationPoints[2]->IsEnabled());
    EXPECT_FALSE(hand->mobilisationPoints[3]->IsEnabled());
    battle->OnSetInitialAndCapMobilPoints(12, 14);  // more than there are cells
    battle->OnUpdateMobilPoints(4, 0, 15, 0);       // at the same pace
    EXPECT_NEAR(SizeOf(bar).x, 184.5f, 0.1f);
}

TEST_F(HandTest, ACardFillsUpUntilItCanBePaid) {
    Deal({CardType::DeployRookie});
    auto* card = Card(CardType::DeployRookie);
    card->cardInfo->price = 6;
    Points(2, 15);
    EXPECT_FALSE(card->canBePlayed);
    EXPECT_NEAR(card->timerLeftImageMask->fill, 2.5f / 6, 0.01f);
    game.Pass(10);
    EXPECT_LT(card->timerLeftImageMask->fill, 1);
    game.Pass(0.6f);
    EXPECT_EQ(card->timerLeftImageMask->fill, 1);
    battle->OnUpdateMobilPoints(2, 0, 15, 0);  // at the same pace
    EXPECT_NEAR(card->timerLeftImageMask->fill, 2.5f / 6, 0.01f);
    Points(6);
    EXPECT_TRUE(card->canBePlayed);
    EXPECT_FALSE(card->timerLeftImageSprite->object->IsActive());
}

TEST_F(HandTest, DiscountsAddUpUntilACardOfTheirKindIsPlayed) {
    Deal({CardType::TacticalChemicalAttack, CardType::DeployRookie, CardType::TacticalWatchtower});
    auto* gas = Card(CardType::TacticalChemicalAttack);
    int price = gas->cardInfo->price;
    for (int i = 0; i < 2; ++i) battle->OnAddCardPriceModifier(New<AddCardPriceModifierArgs>(0, 1));
    EXPECT_EQ(gas->Price(), price - 2);
    game.Pass(1);
    EXPECT_EQ(gas->priceText->color, Color(0, 1, 0));
    Drag(CardType::DeployRookie, left);
    EXPECT_EQ(gas->Price(), price - 2);
    Drag(CardType::TacticalWatchtower, arena);
    EXPECT_EQ(gas->Price(), price);
}

TEST_F(HandTest, AnAnnouncedCardKeepsItsPlace) {
    Deal({CardType::DeployRookie, CardType::DeploySniper});
    battle->OnAddPredictCards({}, 10);
    battle->OnAddPredictCards({CardType::DeployRangers}, 25);
    auto* next = FindFirst<NewCardView>();
    EXPECT_EQ(next->timeLeftText->text, "2.5");
    game.Pass(0.6f);
    EXPECT_EQ(next->timeLeftText->text, "2");
    Drag(CardType::DeployRookie, left);
    Deal({CardType::DeployRangers, CardType::None, CardType::DeployCommandos});
    game.Frames(1);
    EXPECT_EQ(Hand(), "DeployCommandos DeploySniper DeployRangers . ");
    EXPECT_FALSE(FindFirst<NewCardView>());
    battle->OnRemoveCardFromHand(New<RemoveCardFromHandArgs>(CardType::DeploySniper));
    EXPECT_EQ(Hand(), "DeployCommandos . DeployRangers . ");
    battle->OnAddPredictCards({CardType::DeployCommandos}, 25);
    Drag(CardType::DeployCommandos, left);
    Deal({CardType::DeployCommandos});
    EXPECT_EQ(Hand(), ". DeployCommandos DeployRangers . ") << "the place is taken";
}

TEST_F(HandTest, ASquadWaitsOnItsLane) {
    auto waiting = [](CardType card, BattleInfo::Lane lane, int ticks) {
        return New<CardDeployInfo>(New<CardActivationInfo>(card, lane), ticks);
    };
    battle->OnAddCardToDeploy(waiting(CardType::DeployRookie, BattleInfo::Lane::Right, 45));
    battle->OnAddCardToDeploy(waiting(CardType::DeployRookie, BattleInfo::Lane::Left, 0));
    battle->OnAddCardToDeploy(waiting(CardType::DeployRookie, BattleInfo::Lane::None, 10));
    ASSERT_EQ(FindAll<SmallCardView>().size(), 1u);
    EXPECT_EQ(FindFirst<SmallCardView>()->object->Parent(), hand->rightLaneContainer);
    EXPECT_EQ(FindFirst<SmallCardView>()->timerText->text, "4");
    game.Pass(3);
    EXPECT_EQ(FindFirst<SmallCardView>()->timerText->text, "2");
    game.Pass(1.6f);
    EXPECT_FALSE(FindFirst<SmallCardView>());
}

TEST_F(HandTest, TheCommanderRestsAfterEachCall) {
    for (auto other : {CardType::CommanderArmoredFist, CardType::CommanderSupportTactic})
        battle->OnAddCommanderCard(other);
    game.Frames(1);
    EXPECT_EQ(FindAll<CardCommanderVisualizer>().size(), 1u);
    Deal({CardType::TacticalChemicalAttack});  // a point cheaper with him
    auto* gas = Card(CardType::TacticalChemicalAttack);
    auto data = CardType::TacticalChemicalAttack;
    EXPECT_EQ(gas->Price(), game.Get<CardDataListController>()->GetCardByType(data)->price - 1);
    auto* commander = hand->cardCommanderVisualizer.Get();
    auto glows = [&] { return commander->cardAnimator->Flag("readyToPlay"); };
    commander->RestoreFill(0);
    Points(9);
    Drag(CardType::CommanderSupportTactic, below);
    EXPECT_TRUE(glows()) << "he needs no points";
    Take(CardType::CommanderSupportTactic, arena);
    EXPECT_TRUE(commander->cardContentRoot->IsActive());
    Finger(WindowEvent::FingerUp, arena);
    EXPECT_FALSE(commander->cardContentRoot->IsActive());
    EXPECT_EQ(Sent(), "pos ");
    EXPECT_FALSE(commander->canBePlayed);
    EXPECT_FALSE(glows());
    EXPECT_NEAR(commander->GetCurrentCooldown(), 45, 0.1f);
    Drag(CardType::CommanderSupportTactic, arena);
    EXPECT_EQ(Sent(), "");
    battle->OnCommanderRefill();
    Tap(CardType::CommanderSupportTactic);
    Finger(WindowEvent::FingerDown, arena);
    for (auto kind : {WindowEvent::FingerMoved, WindowEvent::FingerUp})
        Finger(kind, {540, 250});  // back onto the hand, behind which the field goes on
    EXPECT_EQ(Sent(), "") << "the player has thought better of it";
    Tap(CardType::CommanderSupportTactic);
    Tap(arena);
    EXPECT_EQ(Sent(), "pos ");
    commander->RestoreFill(150);
    EXPECT_NEAR(commander->timerLeftImageMask->fill, 30 / 45.f, 0.01f);
    EXPECT_NEAR(commander->GetCurrentCooldown(), 5, 0.1f);
}

TEST_F(HandTest, ALessonIsOverWhenItsCardWasPlayed) {
    using enum TriggerBoolParameters;
    struct {
        int step;
        const char* lesson;
        TriggerBoolParameters passed;
        CardType card;
    } lessons[] = {
        {-1, "tutorial_arena_deploy_first", is_deploy_first, CardType::DeployRookie},
        {-1, "tutorial_arena_deploy_second", is_deploy_second, CardType::DeployRookie},
        {0, "tutorial_arena_step_1_player_not_active_before_game", is_deploy_rookie, CardType::DeployRookie},
        {1, "tutorial_arena_commandercard", is_arena_use_general, CardType::CommanderInfantryOperations},
    };
    battle->OnAddCommanderCard(CardType::CommanderInfantryOperations);
    auto* triggers = game.Get<TriggerSystem>();
    for (auto& [step, lesson, passed, card] : lessons) {
        profile->playerData->completedStepBattleTutorial = step;
        for (auto& other : lessons) triggers->ResetTrigger(other.lesson);
        triggers->ResetTrigger("tutorial_arena_flags");
        triggers->DisposeTrigger(lesson, true);
        auto* timer = FindFirst<GameTimer>();
        timer->StartTimer();
        auto screen = FindFirst<TutorialPanel>()->CreateBuilder();
        screen->interactionZone = {.mode = InteractionZoneMode::Drag, .size = {2048, 2048}};
        screen->pause = timer->Hold();
        std::exchange(screen, nullptr)->Show();
        game.Pass(1);
        EXPECT_FALSE(timer->IsRunning());
        if (card == CardType::DeployRookie) Deal({card});
        EXPECT_EQ(triggers->GetBoolValue(passed), false) << lesson;
        Drag(card, arena);
        EXPECT_EQ(triggers->GetBoolValue(passed), true) << lesson;
        game.Pass(0.5f);
        EXPECT_TRUE(timer->IsRunning()) << lesson;
    }
}

TEST_F(HandTest, WhoeverHoldsACardReadsWhatItCanDo) {
    Deal({CardType::DeployRookie});
    battle->OnAddCommanderCard(CardType::CommanderInfantryOperations);
    Finger(WindowEvent::FingerDown, PlaceOf(*Card(CardType::DeployRookie)));
    game.Pass(0.8f);
    EXPECT_TRUE(FindAll<Metric>().empty());
    game.Pass(0.4f);
    EXPECT_GT(FindAll<Metric>().size(), 2u);
    auto place = FindFirst<CardInfoPopup>()->popupActive->WorldPosition();
    EXPECT_NEAR(place.x, PlaceOf(*Card(CardType::DeployRookie)).x, 1);
    Points(9);
    EXPECT_GT(FindAll<Metric>().size(), 2u);
    EXPECT_EQ(FindFirst<Metric>()->description->color, Color(0, 1, 0));  // his commander strengthens infantry
    Finger(WindowEvent::FingerUp, PlaceOf(*Card(CardType::DeployRookie)));
    EXPECT_TRUE(FindAll<Metric>().empty());

    FindFirst<BottomPanelView>()->ReleaseCardCommander();  // a battle with a deck of its own may have none
    game.Frames(1);
    Finger(WindowEvent::FingerDown, PlaceOf(*Card(CardType::DeployRookie)));
    game.Pass(1.2f);
    EXPECT_EQ(FindFirst<Metric>()->description->color, Color(1, 1, 1));
}

TEST_F(HandTest, ACardTellsTheLevelAtWhichItFights) {
    Deal({CardType::DeployGrenadiers});
    auto health = [this](const char* arena) {
        ArenaLoader::arenaName = arena;
        Finger(WindowEvent::FingerDown, PlaceOf(*Card(CardType::DeployGrenadiers)));
        game.Pass(1.2f);
        auto shown = FindFirst<Metric>()->description->text;
        Finger(WindowEvent::FingerUp, PlaceOf(*Card(CardType::DeployGrenadiers)));
        return shown;
    };
    EXPECT_EQ(health("arena_1"), "190");
    EXPECT_EQ(health("arena_try_german_deck"), "230") << "he only tries it, two levels higher";
}

}
}
