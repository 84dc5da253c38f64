#include "client/ads/ads_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/common/global_scene_object.h"
#include "client/common/params/parameter_lists.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/waiting_window.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct SlotMachineTest : MenuTest {
    CardSlotMachineProfile& machine = *profile->profileData->cardSlotMachineProfile;
    const int battles = game.Get<CardSlotMachineParamsController>()->cardSlotMachineParams->cardSlotMachineData->countBattles;
    CardSlotMachineWindow& window = *FindFirst<CardSlotMachineWindow>();

    void Press(const char* button) {
        CallByName(window, button);
        game.Frames(2);
    }
    int Cards() {  // face down or turned
        int count = 0;
        for (auto* card : window.object->GetAllBelow<CrateCardView>()) count += card->object->IsActive();
        return count;
    }
    int Owned() {
        int sum = 0;
        for (auto& [type, card] : profile->profileData->cards) sum += card->cardCount;
        return sum;
    }
    void TurnOver() {
        window.object->GetBelow<CrateCardView>()->Clicked(*window.object->GetBelow<CrateCardView>());
        game.Pass(1);
    }
    // "3/5", or what stands there when it is ready
    static String Panel() { return FindFirst<CardSlotMachinePanel>()->GetBelow<Text>()->text; }
    bool Draws() { return game.Await([this] { return machine.cardType != CardInfo::CardType::None; }); }
};

TEST_F(SlotMachineTest, TheFirstCardIsAPresentAndTheSecondNeedsNoBattles) {
    machine.stepsCardSlotMachine = machine.currentCountBattles = 0;
    window.Show();
    EXPECT_TRUE(Draws());
    game.Pass(1);
    EXPECT_TRUE(window.isShowing);
    EXPECT_EQ(Cards(), 4);
    TurnOver();
    EXPECT_EQ(Cards(), 1);
    window.Hide();
    window.Show();
    EXPECT_EQ(Cards(), 1) << "it still lies there";

    int owned = Owned(), ammo = profile->profileData->ammo;
    Press("OnGetClick");
    EXPECT_TRUE(game.Await([&] { return machine.cardType == CardInfo::CardType::None; }));
    EXPECT_EQ(Cards(), 0) << "he has taken it";
    EXPECT_TRUE(Owned() > owned || profile->profileData->ammo > ammo);
    EXPECT_EQ(machine.stepsCardSlotMachine, 1);
    EXPECT_EQ(machine.currentCountBattles, battles);
    EXPECT_EQ(machine.cardSlotMachineLevel, 0);
}

TEST_F(SlotMachineTest, ThePresentClaimsNoVideosReward) {
    machine.stepsCardSlotMachine = machine.currentCountBattles = 0;
    auto& ads = *FindFirst<AdsController>();
    auto rewards = std::make_shared<int>();
    AdsController::Asker<> watched;
    watched.Add([rewards](auto) { ++*rewards; });
    ads.ShowAdSwapCards(watched);
    game.Pass(5.1f);
    game.Tap(*FindByPath("Advertisement/Close"));
    game.Frames(20);
    LoseLine();
    window.Show();
    game.Get<Profile>()->OnSetRestoreMainMenuData(New<SetRestoreMainMenuDataArgs>());
    EXPECT_EQ(*rewards, 1);
}

TEST_F(SlotMachineTest, ItTakesBattlesAndThenAPrice) {
    machine.stepsCardSlotMachine = 2;
    machine.currentCountBattles = battles - 2;
    Call(R"(["profile", "ChangeCardSlotMachineGame", {"newCardSlotMachineGame": 4}])");
    EXPECT_EQ(Panel(), "4/5");
    window.Show();
    EXPECT_FALSE(FindByName("ChargeBtn"));
    window.Hide();
    Call(R"(["profile", "ChangeCardSlotMachineGame", {"newCardSlotMachineGame": 5}])");
    EXPECT_EQ(Panel(), "Ready!");
    window.Show();
    EXPECT_TRUE(FindByName("ChargeBtn"));

    GlobalSceneObject::isCardSlotMachineOnAds = false;
    profile->profileData->dogTags = 0;
    Press("OnChargeClick");
    EXPECT_EQ(Message(), "dogtags");
}

TEST_F(SlotMachineTest, EachCardBeforeTheStreakEndsRaisesTheLevel) {
    int64_t now = game.time.now.UnixSeconds() * 1000, later = now + 60'000, newEnd = now + 99'000;
    struct { int level; int64_t end; int newLevel; int64_t newEnd; } cases[] = {
        {0, 0, 1, newEnd}, {1, later, 2, later}, {2, later, 2, later}, {1, now - 1, 0, 0}};
    auto& answer = game.Get<Profile>()->OnChooseCardInCardSlotMachine;
    int heard = 0;
    answer.Add([&](auto) { ++heard; });
    for (auto& one : cases) {
        machine.stepsCardSlotMachine = 2;
        machine.cardType = CardInfo::CardType::DeployRookie;
        machine.isChoiceCard = true;
        machine.cardSlotMachineLevel = one.level;
        machine.cardSlotMachineEndTime = one.end;
        CallByName(window, "OnGetClick");
        answer(New<ChooseCardInCardSlotMachineArgs>(10, newEnd));
        EXPECT_EQ(machine.cardSlotMachineLevel, one.newLevel) << one.level;
        EXPECT_EQ(machine.cardSlotMachineEndTime, one.newEnd) << one.level;
        EXPECT_TRUE(game.Await([&] { return heard % 2 == 0; })) << "the server's own answer comes too late";
    }
}

TEST_F(SlotMachineTest, AStreakThatIsOverEndsWhenTheWindowOpens) {
    machine.stepsCardSlotMachine = 2;
    machine.cardSlotMachineLevel = 2;
    machine.cardSlotMachineEndTime = game.time.now.UnixSeconds() * 1000 - 1;
    Asked("");
    window.Show();
    EXPECT_EQ(machine.cardSlotMachineLevel, 0);
    EXPECT_TRUE(game.Await([this] { return Asked("resetCooldownCardSlotMachine") == 1; }));
}

TEST_F(SlotMachineTest, TheMachineIsntReadyAnyMoreOnceTheStreakIsOver) {
    machine.stepsCardSlotMachine = machine.cardSlotMachineLevel = 2;
    machine.cardSlotMachineEndTime = (game.time.now.UnixSeconds() + 5) * 1000;
    Call(R"(["profile", "ChangeCardSlotMachineGame", {"newCardSlotMachineGame": 5}])");
    game.Frames(2);
    EXPECT_EQ(Panel(), "Ready!");
    game.time.now = game.time.now + TimeSpan::FromSeconds(6);
    game.Frames(2);
    EXPECT_EQ(Panel(), "0/5");
}

TEST_F(SlotMachineTest, ACardThatHeHasDrawnOutlastsTheStreak) {
    machine.stepsCardSlotMachine = machine.cardSlotMachineLevel = 2;
    machine.cardSlotMachineEndTime = (game.time.now.UnixSeconds() + 5) * 1000;
    machine.cardType = CardInfo::CardType::DeployRookie;
    Call(R"(["profile", "ChangeCardSlotMachineGame", {"newCardSlotMachineGame": 5}])");
    game.time.now = game.time.now + TimeSpan::FromSeconds(6);
    game.Frames(2);
    EXPECT_EQ(machine.cardSlotMachineLevel, 0);
    EXPECT_EQ(Panel(), "Ready!");
    Call(R"(["profile", "ChangeCardSlotMachineGame", {"newCardSlotMachineGame": 1}])");
    EXPECT_EQ(Panel(), "Ready!");
}

TEST_F(SlotMachineTest, ACardThatOnlyALaterVersionKnowsMakesRoomForTheNext) {
    server.Answer("profile.chargeCardSlotMachineOnBuy", R"([["profile", "ReceiveCardInCardSlotMachine", {"cardType": "None"}]])");
    server.Answer("profile.getCardCountCardSlotMachine", R"([["profile", "ChooseCardInCardSlotMachine", {"cardCount": 3}]])");
    GlobalSceneObject::isCardSlotMachineOnAds = false;
    machine.stepsCardSlotMachine = 2;
    machine.currentCountBattles = battles;
    window.Show();
    Press("OnChargeClick");
    EXPECT_TRUE(game.Await([this] { return machine.currentCountBattles == 0; }));
    EXPECT_EQ(Panel(), "0/5");
}

// As when a charge is repeated whose answer was lost with the line
TEST_F(SlotMachineTest, ARefusedChargeLeavesTheCardThatLiesThere) {
    machine.cardType = CardInfo::CardType::DeployRookie;
    server.Answer("profile.chargeCardSlotMachineOnBuy", R"([["profile", "ReceiveCardInCardSlotMachine", {"cardType": "None"}]])");
    GlobalSceneObject::isCardSlotMachineOnAds = false;
    window.Show();
    Press("OnChargeClick");
    EXPECT_TRUE(game.Await([] { return !FindFirst<WaitingWindow>()->isShowing; }));
    EXPECT_EQ(Asked("getCardCountCardSlotMachine"), 0);
}

TEST_F(SlotMachineTest, MoreOfACardCostsAmmo) {
    machine.stepsCardSlotMachine = 2;
    machine.cardType = CardInfo::CardType::DeployRookie;
    machine.isChoiceCard = true;
    window.Show();
    profile->profileData->ammo = 3;
    Press("OnBuyClick");
    EXPECT_EQ(Message(), "not_enougth_money");
    EXPECT_EQ(Asked("getExtraCardCount"), 0);
    Press("OnGetClick");  // of a card that the server hasn't drawn
    EXPECT_TRUE(game.Await([this] { return Cards() == 1; })) << "refused, it still lies there";
    EXPECT_EQ(machine.cardType, CardInfo::CardType::DeployRookie);
}

}
