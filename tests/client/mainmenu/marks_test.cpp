#include "client/clan/clan_marks.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/marks/mark_deck.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/profile.h"
#include "common/data/card_slot_machine.h"
#include "common/data/clan_building.h"
#include "common/data/daily.h"
#include "common/data/event.h"
#include "common/data/friendly_battle.h"
#include "common/data/rented_card.h"
#include "engine/scenes/find.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/scenes.h"
#include "engine/ui/text.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// The menu with a badge of each kind. A badge that is hidden says "", a green one "+2".
struct MarksTest : LoggedIn {
    ProfileData& player = *profile->profileData;
    PlayerData& device = *profile->playerData;

    void SetUp() override {
        game.Content("scenes/main_menu", Resources::Text("scenes/main_menu").Text() + R"(
Badges: Canvas
    USA use=widgets/badge: MarkNation nation=USA
    Germany use=widgets/badge: MarkNation nation=Germany
    Deck use=widgets/badge: MarkDeck nationDeckMarks=USA|Germany
    Emoji use=widgets/badge: MarkEmoji
    Bonus use=widgets/badge: MarkDailyBonus
    Quests use=widgets/badge: MarkDailyQuests
    Tasks use=widgets/badge: MarkDailyTasks
    Daily use=widgets/badge: MarkDaily
    Friends use=widgets/badge: MarkFriendsList
    Requests use=widgets/badge: MarkFriendRequest
    Builds use=widgets/badge: MarkClanBuilds
    Chat use=widgets/badge: MarkSearchChat
    Invitation use=widgets/badge: MarkSearchClan
    Social use=widgets/badge: MarkSocial
    Event use=widgets/badge: MarkEvent
    Store use=widgets/badge: MarkShop
    Battle use=widgets/badge: MarkMainBattle
    Machine use=widgets/badge: MarkSlotMachine
)");
    }
    void Enter() {
        Scenes::Load("main_menu");
        game.Frames(3);
    }
    static std::string Shown(const std::string& badge) {
        auto* mark = FindByPath("Badges/" + badge)->Get<Mark>();
        if (mark->markRed->IsActiveSelf()) return mark->markRedText->text;
        return mark->markGreen->IsActiveSelf() ? "+" + mark->markGreenText->text.Text() : "";
    }
};

TEST_F(MarksTest, CardsAreNewOrCanBeUpgraded) {
    using Type = CardInfo::CardType;
    auto card = [](int level, int count, bool isNew) { return New<CardProfile>(level, count, isNew); };
    player.powerCards = {};
    player.ammo = 100000;
    device.newEmojiIdList = {};
    player.cards = {};
    player.cards.Add(Type::DeployRookie, card(0, 1000, false));
    player.cards.Add(Type::DeployTwoShermans, card(1000, 1000, false));  // at its highest level
    Enter();
    EXPECT_EQ(Shown("USA") + Shown("Germany") + Shown("Deck"), "+1+1");
    profile->SetAmmo(0);
    EXPECT_EQ(Shown("USA") + Shown("Germany") + Shown("Deck"), "11");
    player.cards.Add(Type::DeployBrowningMan, card(0, 0, false));
    player.rentedCard->cardElement->cardType = Type::DeployBrowningMan;
    profile->SetPowerCardToProfile(CardInfo::CardRarity::Common, 9);
    EXPECT_EQ(Shown("USA") + Shown("Germany") + Shown("Deck"), "11") << "a lent card can't be upgraded";

    player.cards[Type::DeployTwoShermans]->cardIsNew = true;
    device.newEmojiIdList = {"smile"};
    profile->CheckIsNewCards();
    EXPECT_EQ(Shown("USA") + " " + Shown("Deck") + " " + Shown("Emoji"), "1 2 ");
    profile->OnUpdateEmojiData();
    EXPECT_EQ(Shown("Emoji"), "1");
}

TEST_F(MarksTest, DailyRewardsWait) {
    using State = DailyBonusRewardState;
    auto task = [](int done, bool isTaken) {
        return New<DailyTasksElement>(New<DailyTasksTask>("t", 3, nullptr), done, isTaken);
    };
    player.dailyTasksProfile = New<DailyTasksProfile>(0, List{task(3, false), task(4, false), task(3, true)});
    player.dailyQuestsProfile = New<DailyQuestsProfile>(
        List{New<DailyQuestsProfileElement>("a", 3, 4, nullptr), New<DailyQuestsProfileElement>("b", 3, 3, nullptr),
             New<DailyQuestsProfileElement>("none", 0, 0, nullptr)},
        Map<String, int>(), Map<String, bool>());
    player.dailyQuestsProfile->questsRewardTaken.Add("b", true);
    auto day = [](State state) { return New<DailyBonusRewardProfile2>(state, nullptr); };
    player.dailyBonusProfile = New<DailyBonusProfile>(
        List{day(State::Taken), day(State::Unlocked), day(State::Locked)}, 1, 0);
    Enter();
    EXPECT_EQ(Shown("Tasks") + Shown("Quests") + Shown("Bonus") + Shown("Daily"), "1113");
    player.dailyBonusProfile->dailyBonusRewardList[1]->rewardState = State::Taken;
    profile->OnUpdateDailyBonus(player.dailyBonusProfile);
    EXPECT_EQ(Shown("Tasks") + Shown("Quests") + Shown("Bonus") + Shown("Daily"), "112");
}

TEST_F(MarksTest, TheClansAddUp) {
    device.isSawClanScreen = true;
    EnterClan();
    profile->SelectReadingChatReadMessageList();
    Enter();
    EXPECT_EQ(Shown("Builds"), "8") << "a reward of each building; a speed-up and an ad are used up or not";
    EXPECT_EQ(Shown("Social"), "1");

    profile->ClearChatReadMessageList();
    profile->UpdateClanChatMark();
    game.Get<Profile>()->OnNewFriendRequest(New<NewFriendRequestArgs>(New<PlayerUserDataFixed>()));
    EXPECT_EQ(Shown("Chat") + Shown("Requests") + Shown("Friends") + Shown("Social"), "2114");

    player.friendlyBattleProfile = New<FriendlyBattleProfile>("player-2", "arena_1", false, "Friend");
    profile->OnHideRequestFriendlyBattle();
    EXPECT_EQ(Shown("Friends") + Shown("Social"), "25");
    player.friendlyBattleProfile->myOffer = true;
    profile->OnHideRequestFriendlyBattle();
    EXPECT_EQ(Shown("Friends") + Shown("Social"), "14");

    FindFirst<HorizontalScrollSnap>()->MoveToScreen(3);  // the chat is open there
    profile->ClearChatReadMessageList();
    profile->UpdateClanChatMark();
    EXPECT_EQ(Shown("Chat") + Shown("Social"), "2");
}

TEST_F(MarksTest, RewardsOfBuildingsAreCountedAlsoIfTheServerHasNoTableOfThem) {
    EnterClan();
    login->clanBuildParams->buildsList = {};
    Enter();
    EXPECT_EQ(Shown("Builds"), "8");
}

TEST_F(MarksTest, AnInvitationIsMarkedWhileItLasts) {
    device.isSawClanScreen = true;
    player.userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
    Enter();
    for (auto* end : {R"(["clanUser", "GetClanInformationUnSuccessfully", {"clanId": "c"}])",
                      R"(["clanUser", "JoinToClanUnSuccessfully", {"joinToClanUnSuccessfullyType": "InviteNotExist"}])"}) {
        Call(R"(["profile", "InviteFriendToClanRequest",
            {"fromUserId": "player-2", "clanId": "c", "clanData": {}}])");
        EXPECT_EQ(Shown("Invitation") + Shown("Social"), "11");
        EXPECT_EQ(device.friendRequest, "player-2");
        EXPECT_TRUE(device.markRed[int(PanelScreenType::Clans)]);
        Call(end);
        EXPECT_EQ(device.friendRequest, "");
        EXPECT_EQ(Shown("Invitation") + Shown("Social"), "");
        EXPECT_FALSE(device.markRed[int(PanelScreenType::Clans)]);
    }
}

TEST_F(MarksTest, ThatClansHaveOpenedIsToldUntilThePlayerHasBeenThere) {
    device.isSawClanScreen = false;
    player.userStatistic->userStatistic.Set("MaxBattlePoints", 0);
    Enter();
    EXPECT_EQ(Shown("Social"), "");
    player.userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
    profile->OnPreUpdateProfile();
    profile->OnPreUpdateProfile();
    EXPECT_EQ(Shown("Social"), "1");
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(3);
    EXPECT_EQ(Shown("Social"), "");
}

TEST_F(MarksTest, ShopEventAndSlotMachine) {
    device.completedStepBattleTutorial = 2;
    player.rentedCard = nullptr;
    auto& daily = *player.slots[4];
    daily.totalTime = 3600;
    daily.timeToOpen = (game.Get<Time>()->ServerNow().UnixSeconds() + 1900) * 1000;
    device.isSeeEventRates = true;
    player.playerEventProfile->eventInfo = New<PlayerEventInfoProfile>(daily.timeToOpen, "Rates");
    player.cardSlotMachineProfile = New<CardSlotMachineProfile>();
    player.cardSlotMachineProfile->stepsCardSlotMachine = 2;
    player.cardSlotMachineProfile->currentCountBattles = -1;
    Enter();
    EXPECT_EQ(Shown("Store") + Shown("Event") + Shown("Battle") + Shown("Machine"), "");

    daily.timeToOpen -= 200'000;
    device.isSeeEventRates = false;
    player.experience = 1'000'000;
    player.cardSlotMachineProfile->stepsCardSlotMachine = 1;
    Enter();
    EXPECT_EQ(Shown("Store") + Shown("Event") + Shown("Battle") + Shown("Machine"), "111!");
    for (auto* tab : {"MainTab", "EventsTab"})
        EXPECT_TRUE(FindByName(tab)->GetBelow<Mark>()->markRed->IsActiveSelf()) << tab;
    device.completedStepBattleTutorial = 1;
    Enter();
    EXPECT_EQ(Shown("Store"), "");
}

}
