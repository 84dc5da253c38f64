#include "client/clan/top_clans_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/tops/top_players_controller.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

class TopListsTest : public MenuTest {
protected:
    static std::vector<TopPlayersSlot*> Slots(const char* list) {
        return FindByName(list)->GetAllBelow<TopPlayersSlot>();
    }
    // The server lists the best player last.
    void ShowUsers(int count) {
        std::string list;
        for (int i = count; i-- > 0;)
            list += Format(R"({{"positionInTop": {0}, "userId": "u{0}", "playerName": "P{0}"}}{1})", i, i ? ", " : "");
        server.Answer("profile.getTopUsers",
                      R"([["profile", "SendTopUsers", {"topUser": {"userId": "u1"}, "topUsers": [)" + list + "]}]]");
        players.PreOpen();
        ASSERT_TRUE(game.Await([&] { return int(Slots("PlayersList").size()) == count; }));
    }

    TopPlayersController& players = *FindFirst<TopPlayersController>();
};

TEST_F(TopListsTest, ALineSaysPlaceAndMovement) {
    auto& slot = *Scenes::Copy(Template::Get("widgets/top_slot").Top(), FindByName("Windows"))->Get<TopPlayersSlot>();
    auto show = [&](int place, int moving) {
        slot.SetSlotPlayers(*New<TopUser>(place - 1, "u", moving, "Fox", nullptr, 0, 5, nullptr), nullptr, 3, {});
        return slot.numberText->text + (slot.numberImg->object->IsActive() ? "*" : "") +
               (slot.moveUpObj->IsActive()     ? " up " + slot.moveUpText->text
                : slot.moveDownObj->IsActive() ? " down " + slot.moveDownText->text
                                               : " same");
    };
    EXPECT_EQ(show(1, 3), "1* up 3");
    EXPECT_EQ(slot.numberImg->color, slot.prizeColorList[0]);
    EXPECT_EQ(show(3, -2), "3* down 2");
    EXPECT_EQ(show(4, 0), "4 same");
    EXPECT_EQ(show(0, 0), "n/a same");
    EXPECT_EQ(show(9999, 0), "9999 same");
    EXPECT_EQ(show(10000, 0), "10k+ same");
    EXPECT_EQ(show(250000, 0), "99k+ same");
    EXPECT_EQ(slot.clanNameText->text, "No clan");
    EXPECT_FALSE(slot.clanIconImg->object->IsActive());
}

TEST_F(TopListsTest, RowsAreKeptForLongerLists) {
    for (int count : {6, 3, 5}) ShowUsers(count);
    auto slots = Slots("PlayersList");
    EXPECT_EQ(slots[0]->playerNameText->text, "P0");
    EXPECT_EQ(slots[1]->backImg->color, slots[1]->ownBackColor);
    EXPECT_EQ(slots[2]->backImg->color, slots[2]->defaultBackColor);
    EXPECT_EQ(Slots("SlotOwnParentTr")[0]->ClickId(), "u1");
}

TEST_F(TopListsTest, OnlyRowsInSightAreDrawn) {
    ShowUsers(60);
    game.Frames(2);
    auto isDrawn = [](int place) { return Slots("PlayersList")[place]->Get<Canvas>()->isDrawn; };
    EXPECT_TRUE(isDrawn(0) && !isDrawn(59));
    FindByName("PlayersView")->Get<ScrollView>()->SetPosition({0, 0});
    game.Frames(2);
    EXPECT_TRUE(!isDrawn(0) && isDrawn(59));
}

// Whoever can't be in a clan yet, is a friend or the player himself is shown at once.
TEST_F(TopListsTest, ATapOffersFriendshipFirst) {
    auto& profileWindow = *FindFirst<PlayerProfileWindow>();
    auto& buttons = *FindFirst<PopupClanBtnWindow>();
    ShowUsers(3);
    auto tap = [&](int place) {
        Slots("PlayersList")[place]->OnClickSlot("u" + std::to_string(place));
        game.Pass(0.5f);
    };
    server.TakeRequests();
    profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 0);
    tap(0);
    EXPECT_FALSE(buttons.isShowing);
    EXPECT_EQ(Asked("getPlayerUserDataByUserId"), 1);

    profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
    tap(2);
    ASSERT_TRUE(buttons.isShowing);
    buttons.buttonClickHandler[1]->ButtonPressed();
    EXPECT_FALSE(buttons.isShowing);
    EXPECT_EQ(Asked("sendFriendRequest"), 1);

    profile->AddFriend("u0");
    tap(0);
    EXPECT_FALSE(buttons.isShowing);
    profile->profileData->serverUserId = "u1";
    tap(1);
    EXPECT_TRUE(profileWindow.isShowing);
}

TEST_F(TopListsTest, ThePlayersOwnLineFollowsWhatHappensToHim) {
    EnterClan();
    ShowUsers(3);
    server.TakeRequests();
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_EQ(Asked("getTopUsers"), 1);
    profile->OnChangePlayerName("Wolf");
    EXPECT_EQ(Asked("getTopUsers"), 1);
    Call(R"(["profile", "GameResult", {"gameResults": "Lose", "battlePoints": -20}])");
    EXPECT_EQ(Asked("getTopUsers"), 1) << "he has left that battle for the menu";
}

TEST_F(TopListsTest, ClansFollowTheirNews) {
    auto& clans = *FindFirst<TopClansController>();
    clans.PreOpen();
    ASSERT_TRUE(game.Await([] { return Slots("TopClans").size() > 5; }));
    auto& first = *Slots("TopClans")[0];
    EXPECT_EQ(first.numberText->text, "1");
    Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": ")" + first.ClickId().Text() +
         R"(", "name": "Foxes", "currentMembers": 7, "maxMembers": 40, "totalBattlePoints": 12}}])");
    EXPECT_EQ(first.clanOnlyNameText->text + " " + first.memberCountText->text + " " + first.battlePointsText->text,
              "Foxes 7/40 12");
}

}
