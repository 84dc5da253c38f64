#include "base/text/markup.h"
#include "client/clan/chat/card_donations.h"
#include "client/clan/chat/cards_received_window.h"
#include "client/clan/chat/clan_chat_card_requesting_message.h"
#include "client/clan/chat/clan_chat_chest_panel.h"
#include "client/clan/chat/clan_chat_player_message.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/ui/button_color.h"
#include "client/ui/popups/line_text_info.h"
#include "client/ui/popups/popup_window.h"
#include "client/ui/popups/show_popup_button.h"
#include "engine/input/fingers.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// The player is player-1 and leads the clan.
class ClanChatTest : public MenuTest {
protected:
    ClanChatTest() {
        player.userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        profile->OnUpdateProfile();
        Enter("c1", R"("messagesId": [])");
        FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
        game.Pass(1);
        chat = FindFirst<ClanChatWindow>();
    }
    void Enter(const std::string& clanId, const std::string& history) {
        Call(R"(["clanUser", "SendProfileClan", {"clanData": {"clanId": ")" + clanId + R"(", "name": "Wolves"},
            "clanMember": [{"userId": "player-1", "clanMemberType": "Leader"},
                           {"userId": "player-2", "clanMemberType": "Member"}],
            "userInClanDynamicData": {"cardsReceivedData": {}}, )" + history + "}]");
        Call(R"(["profile", "SetRestoreMainMenuData", {}])");
        game.Frames(2);
    }
    // "JoinedMessage: Fox has joined the clan"
    Lines Shown() {
        Lines lines;
        for (auto* row : chat->scrollView->content->ChildList()) {
            if (!row->IsActiveSelf()) continue;
            auto* request = row->Get<ClanChatCardRequestingMessage>();
            auto* text = request ? request->recievedCardsText.Get()
                                 : row->Child(0)->Child("MessageText")->Get<Text>();
            lines.push_back(row->name + ": " + Unmarked(text->text));
        }
        return lines;
    }
    static std::string Unmarked(const String& text) {
        std::string plain;
        bool isTag = false;
        for (char c : text.Text()) {
            if (c == TagStart) isTag = true;
            if (!isTag) plain += c;
            if (c == '>') isTag = false;
        }
        return plain;
    }
    void Write(const std::string& id, const std::string& text, const std::string& who = "player-2") {
        Call(R"(["clanUser", "SendNewPlayerMessage", {"messageId": ")" + id + R"(", "playerMessage": {
             "playerName": "Fox", "userId": ")" + who + R"(", "memberType": "Member",
             "messageText": ")" + text + "\"}}]");
    }
    void Ask(const std::string& id, const std::string& who, int count = 4) {
        Call(R"(["clanUser", "SendNewCardRequestingMessage", {"messageId": ")" + id + R"(", "cardRequestingMessage": {
             "userId": ")" + who + R"(", "playerName": "Fox", "cardType": "DeployRookie", "maxRequestingCount": )" +
             std::to_string(count) + "}}]");
    }
    void Give(const std::string& id, const std::string& from, const std::string& to, int given) {
        Call(R"(["clanUser", "UpdateCardRequestingMessage", {"messageId": ")" + id + R"(", "fromUserId": ")" + from +
             R"(", "fromUserName": "Fox", "toUserId": ")" + to + R"(", "countDonate": 1, "clanData": {"clanId": "c1"},
             "cardRequestingMessage": {"userId": ")" + to + R"(", "cardType": "DeployRookie", "maxRequestingCount": 4,
             "currentRequestingCount": )" + std::to_string(given) + "}}]");
        game.Frames(2);
    }
    ClanChatCardRequestingMessage& Request() {
        return *chat->scrollView->content->GetBelow<ClanChatCardRequestingMessage>();
    }
    static bool IsGrey(const SceneObject& button) { return bool(button.Get<Image>()->material); }
    // The toasts of this moment
    Lines Toasts() {
        Lines lines;
        for (auto* line : FindAll<LineTextInfo>())
            if (line->text() != "") lines.push_back(line->text());
        game.Pass(4);
        return lines;
    }

    ProfileData& player = *profile->profileData;
    ClanChatWindow* chat = nullptr;
};

TEST_F(ClanChatTest, ShowsEachKindOfLine) {
    Enter("c1", R"("messagesId": ["jcl1", "odd", "msg1", "msg2", "ach1", "ach2", "msg-lost", "rqc1", "lcl1", "rcl1"],
        "infoMessages": {"jcl1": {"playerName": "<b>Ai</b>"}, "lcl1": {"playerName": "Bo"},
                         "rcl1": {"playerName": "Cy"}},
        "playerMessages": {"msg1": {"userId": "player-2", "messageText": "<size=90>你好"},
                           "msg2": {"userId": "player-1", "messageText": "Hi"}},
        "achievementMessages": {"ach1": {"userId": "player-2", "achievementType": "AchievementWinAxis"},
                                "ach2": {"userId": "player-1"}},
        "cardRequestingMessages": {"rqc1": {"userId": "player-2", "cardType": "DeployRookie",
                                            "currentRequestingCount": 1, "maxRequestingCount": 4}})");
    auto victories = Strings::Get("str_achievement_AchievementWinAxis");
    EXPECT_EQ(Shown(), (Lines{"JoinedMessage: <b>Ai</b> has joined the clan", "AnotherMessage: <size=90>你好",
                              "SelfMessage: Hi",
                              "AnotherAchievementsMessage: New achievement: \n \"" + victories + "\"",
                              "SelfAchievementsMessage: New achievement:", "CardRequestingMessage: 1/4",
                              "LeftMessage: Bo has left the clan", "RemovedMessage: Cy was removed from the clan"}));
}

TEST_F(ClanChatTest, KeepsOneMoreLineThanTheRulesSay) {
    game.Get<ClanParamsList>()->clanParamsData->maxMessages = 2;
    for (auto* id : {"msg1", "msg2", "msg2", "msg3"}) Write(id, id);
    EXPECT_EQ(Shown(), (Lines{"AnotherMessage: msg1", "AnotherMessage: msg2", "AnotherMessage: msg3"}));
    Write("msg4", "msg4");
    Call(R"(["clanUser", "SendRemoveClanMessage", {"messageId": "msg3"}])");
    EXPECT_EQ(Shown(), (Lines{"AnotherMessage: msg2", "AnotherMessage: msg4"}));
}

TEST_F(ClanChatTest, ALineIsAsHighAsItsText) {
    std::string longText;
    for (int i = 0; i < 60; ++i) longText += "many words ";
    Write("msg1", "few words");
    Write("msg2", longText);
    auto rows = chat->scrollView->content->GetAllBelow<ClanChatPlayerMessage>();
    EXPECT_GT(rows[1]->Height(), rows[0]->Height() + 200);
    auto& text = *rows[1]->messageText;
    EXPECT_LE(text.Layout().size.y, SizeOf(*text.object).y + 1);
}

TEST_F(ClanChatTest, ALineTellsItsAge) {
    Write("msg1", "Hi");
    auto& line = *chat->scrollView->content->GetBelow<ClanChatPlayerMessage>();
    auto age = [&](double seconds) {
        line.ShowAge(TimeSpan::FromSeconds(seconds));
        return line.timeText->text;
    };
    EXPECT_EQ(age(59), "");
    EXPECT_EQ(age(60), "1 min ago");
    EXPECT_EQ(age(2 * 3600 + 5 * 60), "2 h 5 min ago");
    EXPECT_EQ(age(3 * 86400), "3 d 0 h 0 min ago");
    age(0);
    game.Pass(2);
    EXPECT_NE(line.timeText->text, "") << "it grows older as he looks at it";
}

TEST_F(ClanChatTest, StaysAfterANewLoginAndFollowsIt) {
    Ask("rqc1", "player-2");
    game.Pass(1);
    Enter("c1", R"("messagesId": ["rqc1"], "cardRequestingMessages": {"rqc1": {
        "userId": "player-2", "cardType": "DeployRookie", "currentRequestingCount": 3, "maxRequestingCount": 4}})");
    EXPECT_EQ(Shown(), Lines{"CardRequestingMessage: 3/4"});
    EXPECT_EQ(Request().object->LocalScale().x, 1) << "it doesn't grow anew";
}

TEST_F(ClanChatTest, BelongsToTheClanThatThePlayerIsIn) {
    Write("msg1", "Hello wolves");
    Enter("c2", R"("messagesId": ["msg1"], "playerMessages": {"msg1": {"messageText": "Hello bears"}})");
    EXPECT_EQ(Shown(), Lines{"AnotherMessage: Hello bears"});
    Ask("rqc1", "player-2");
    server.Answer("time.getServerTime", "[]");
    chat->OnWriteClickEnd("Hello?");
    player.clan = nullptr;  // removed while the line was down
    player.clanChat = nullptr;
    chat->SetEnabled(false);
    chat->SetEnabled(true);
    game.Frames(2);
    EXPECT_FALSE(FindByName("Keyboard")) << "nobody is there to write to";
    EXPECT_NO_THROW(profile->OnChangeCardCount());
    Call(R"(["profile", "SetRestoreMainMenuData", {}])");
    EXPECT_FALSE(chat->object->IsActive());
    Enter("c3", R"("messagesId": [])");
    EXPECT_TRUE(chat->object->IsActive());
    EXPECT_EQ(Shown(), Lines{});
}

TEST_F(ClanChatTest, FollowsTheMembers) {
    EXPECT_EQ(chat->onlineText->text, "1 of 2 online");
    Call(R"(["clanUser", "NotifyUserOnlineInClan", {"userId": "player-2"}])");
    EXPECT_EQ(chat->onlineText->text, "2 of 2 online");
    Call(R"(["clanUser", "JoinToClanSuccessfullyToOtherUsers", {"clanData": {"clanId": "c1", "name": "Bears"},
             "clanMember": {"userId": "player-3"}, "infoMessage": {"messageId": "jcl1",
             "infoMessage": {"playerName": "Bo"}}}])");
    EXPECT_EQ(chat->onlineText->text, "2 of 3 online");
    EXPECT_EQ(chat->nameText->text, "Bears");

    Ask("rqc1", "player-2");
    Ask("rqc2", "player-3");
    Call(R"(["clanUser", "LeaveClanSuccessfully", {"leftClanUserId": "player-2", "clanData": {"clanId": "c1"},
             "infoMessage": {"messageId": "lcl1", "infoMessage": {"playerName": "Fox"}}}])");
    EXPECT_EQ(Shown(), (Lines{"JoinedMessage: Bo has joined the clan", "CardRequestingMessage: 0/4",
                              "LeftMessage: Fox has left the clan"}));
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-3", "clanData": {"clanId": "c1"},
             "infoMessage": {"messageId": "rcl1", "infoMessage": {"playerName": "Bo"}}}])");
    EXPECT_EQ(Shown().size(), 3);
    EXPECT_EQ(chat->onlineText->text, "1 of 1 online");
    EXPECT_EQ(Toasts(), Lines{"The player was removed from the clan"});
}

TEST_F(ClanChatTest, WhoeverIsRemovedFindsNoWindowOfTheClan) {
    server.Answer("clanUser.getClanInformation", R"([["clanUser", "SendClanInformation", {
        "clanData": {"clanId": "c1"}, "clanMember": [{"userId": "player-1"}, {"userId": "player-2"}]}]])");
    using Way = std::vector<const char*>;
    for (auto& way : {Way{"NameText", "BtnSettings"}, Way{"NameText", "BtnChangeLeader"}, Way{"NameText", "BtnLeave"},
                      Way{"BtnRequestCards"}}) {
        Enter("c1", R"("messagesId": [])");
        game.Pass(1);
        for (auto* name : way) {
            game.Tap(*FindByName(name));
            game.Pass(1);
        }
        auto isOpen = [] { return std::ranges::any_of(FindAll<WindowBehaviour>(), &WindowBehaviour::isShowing); };
        EXPECT_TRUE(isOpen()) << way.back();
        Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
        game.Pass(1);
        EXPECT_FALSE(isOpen()) << way.back();
    }
}

TEST_F(ClanChatTest, SendsWhatThePlayerHasWritten) {
    auto begin = [&](const char* text) {
        game.Tap(*FindByName("BtnWrite"));
        game.Pass(0.5f);
        Fingers::Take({.kind = WindowEvent::Text, .text = text});
    };
    auto end = [&](int key) {
        Fingers::Take({.kind = WindowEvent::KeyDown, .key = key});
        game.Frames(2);
        Fingers::Take({.kind = WindowEvent::KeyUp, .key = key});
        game.Frames(2);
    };
    auto write = [&](const char* text, int key) {
        begin(text);
        end(key);
        return Asked("clanUser.writeMessageToClan");
    };
    EXPECT_EQ(write("Hello", WindowEvent::Enter), 1);
    EXPECT_EQ(write("", WindowEvent::Enter), 0);
    begin("Dear wolves");
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_EQ(Toasts(), Lines{Strings::Get("str_clan_user_you_was_removed_from_clan")});
    EXPECT_FALSE(FindByName("Keyboard"));
    end(WindowEvent::Enter);
    Enter("c2", R"("messagesId": [])");
    EXPECT_EQ(Asked("clanUser.writeMessageToClan"), 0) << "it isn't for the bears";
    EXPECT_EQ(write("Forget it", WindowEvent::Escape), 0);
}

// Whoever can't give still may press the button, and hears why.
TEST_F(ClanChatTest, TellsWhyACardCantBeGiven) {
    auto& rules = *game.Get<ClanParamsList>()->clanParamsData;
    auto press = [&] {
        game.Pass(0.3f);
        game.Tap(*Request().btnDonate->object);
        game.Pass(0.3f);
        int sent = Asked("profile.donateCardToClan");
        auto toasts = Toasts();
        EXPECT_EQ(IsGrey(*Request().btnDonate->object), sent == 0);
        return sent ? "sent" : toasts.at(0);
    };
    Ask("rqc1", "player-2");
    player.cards[CardInfo::CardType::DeployRookie]->cardCount = 5;
    profile->OnChangeCardCount();
    EXPECT_EQ(press(), "sent");
    auto& request = *player.clanChat->cardRequestingMessages["rqc1"];
    request.usersListDonatedCards.Set("player-1", 6);
    profile->OnChangeCardCount();
    EXPECT_EQ(press(), "Cards given for this request: 6 of 6");
    player.userInClanDynamicData->currentCountDonationsCards = rules.maxCountDonationsCards;
    EXPECT_EQ(press(), "You can't give more cards today");
    player.cards[CardInfo::CardType::DeployRookie]->cardCount = 0;
    EXPECT_EQ(press(), "You have no copies of this card");
    player.cards.Remove(CardInfo::CardType::DeployRookie);
    EXPECT_EQ(press(), "You don't have this card yet");
    request.userId = "player-1";
    EXPECT_EQ(press(), "This is your own request");
}

TEST_F(ClanChatTest, ARequestLeavesWhenItHasAllItsCards) {
    Ask("rqc1", "player-2");
    int ammo = player.ammo;
    Give("rqc1", "player-1", "player-2", 1);
    EXPECT_EQ(Shown(), Lines{"CardRequestingMessage: 1/4"});
    EXPECT_FLOAT_EQ(Request().progress->fill, 0.25f);
    EXPECT_EQ(player.ammo, ammo + 5);
    Give("rqc1", "player-1", "player-2", 4);
    EXPECT_EQ(Shown(), Lines{});
}

TEST_F(ClanChatTest, AGivenCardIsShownWithItsGivers) {
    auto& window = *FindFirst<CardsReceivedWindow>();
    Ask("rqc1", "player-1");
    Asked("");
    Give("rqc1", "player-2", "player-1", 1);
    Give("rqc1", "player-2", "player-1", 2);
    EXPECT_TRUE(window.isShowing);
    EXPECT_EQ(window.countsCards->text, "+2");
    EXPECT_EQ(window.usersList->text, "2x Fox\n\n");
    EXPECT_EQ(Asked("clanUser.sawCardsReceived"), 0);
    window.Hide();
    EXPECT_EQ(Asked("clanUser.sawCardsReceived"), 1);
    EXPECT_EQ(player.userInClanDynamicData->cardsReceivedData->cardType, CardInfo::CardType::None);

    FindFirst<ClanChooseRequestCard>()->Show();
    Ask("rqc2", "player-1");
    auto received = player.userInClanDynamicData->cardsReceivedData = New<CardsReceivedData>();
    received->cardType = CardInfo::CardType::DeployRookie;
    received->AddUsersAndCountDonate("Fox", 6);
    Asked("");
    window.Show(received, true);
    EXPECT_EQ(Asked("clanUser.sawCardsReceived"), 0) << "it still waits for others to close";
    Give("rqc2", "player-2", "player-1", 1);
    EXPECT_EQ(window.countsCards->text, "+7");
}

TEST_F(ClanChatTest, ThePlayerAsksForACardAndThenWaits) {
    auto& window = *FindFirst<ClanChooseRequestCard>();
    CallByName(*chat, "OnRequestCardsClick");
    EXPECT_TRUE(window.isShowing);
    window.ClickOnCard(CardInfo::CardType::DeployRookie);
    EXPECT_TRUE(game.Await([&] { return !window.isShowing; }));
    EXPECT_EQ(Asked("clanUser.requestCardToClan"), 1);
    EXPECT_FALSE(IsGrey(*chat->btnRequestCards->object));

    int64_t next = (game.Get<Time>()->ServerNow().UnixSeconds() + 3600) * 1000;
    Call(R"(["clanUser", "SendNewCardRequestingMessage", {"messageId": "rqc1", "cardRequestingMessage": {
             "userId": "player-1", "cardType": "DeployRookie", "maxRequestingCount": 4}, "timeRequestCardForClan": )" +
         std::to_string(next) + "}]");
    EXPECT_TRUE(IsGrey(*chat->btnRequestCards->object));
    CallByName(*chat, "OnRequestCardsClick");
    EXPECT_FALSE(window.isShowing);
    EXPECT_EQ(Toasts(), Lines{"You can't ask for cards yet"});
}

TEST_F(ClanChatTest, SomeCardsAreGivenOnOneDayOnly) {
    auto& window = *FindFirst<ClanChooseRequestCard>();
    auto& common = *game.Get<ClanParamsList>()->clanParamsData->clanDonateCardByRarityData["Common"];
    auto mayAsk = [&](const char* day, int count) {
        common.dayOfWeekDonate = day;
        common.cardCountGet = count;
        return window.IsAllowRequest(CardInfo::CardType::DeployRookie);
    };
    game.time.now = DateTime::FromUnixSeconds(1'700'000'000);  // a Tuesday
    EXPECT_TRUE(mayAsk("", 40));
    EXPECT_TRUE(mayAsk("TUESDAY", 40));
    EXPECT_FALSE(mayAsk("SUNDAY", 40));
    EXPECT_FALSE(mayAsk("", 0));
}

// A card that has all its copies is counted, but nobody asks for it.
TEST_F(ClanChatTest, TheChoiceIsToldByRarity) {
    auto& window = *FindFirst<ClanChooseRequestCard>();
    game.Get<ClanParamsList>()->clanParamsData->clanDonateCardByRarityData["Epic"]->dayOfWeekDonate = "";
    auto& cards = game.Get<CardDataListController>()->cardData;
    player.cards.Clear();
    using enum CardInfo::CardRarity;
    for (auto rarity : {Common, Rare, Epic}) {
        auto card = cards.Find([=](auto& one) { return one->cardRarity == rarity; });
        player.cards.Add(card->key, New<CardProfile>());
        int levels = game.Get<CardRarityController>()->cardRarity[rarity]->cardRarity.Count();
        player.cards[card->key]->cardLevel = rarity == Rare ? levels - 1 : 0;
    }
    player.cards.Add(CardInfo::CardType::None, New<CardProfile>());  // of a later version
    window.Show();
    EXPECT_EQ(window.countCards->text, "Common: 1, Rare: 1 and Epic: 1");
    EXPECT_EQ(window.object->GetAllBelow<CardChooseRequest>().size(), 2);
}

TEST_F(ClanChatTest, TheHelpTellsWhatIsLeftOfTheDay) {
    Ask("rqc1", "player-2");
    player.userInClanDynamicData->currentCountDonationsCards = 7;
    game.Pass(0.3f);
    game.Tap(*Request().showPopupButton->object);
    game.Pass(0.5f);
    auto& help = FindFirst<PopupWindow>()->popupText->text;
    EXPECT_NE(help.Text().find("Given today: 7/30"), std::string::npos) << help;
}

TEST_F(ClanChatTest, TheClansChestTellsWhatItsLevelHolds) {
    auto& chests = game.Get<ChestRangeDataController>()->clanChestData;
    auto* copy = Scenes::Copy(Template::Get("widgets/clan_chest").Top(), FindByName("Windows"));
    auto& panel = *copy->Get<ClanChatChestPanel>();
    panel.Show(1);
    EXPECT_EQ(panel.countAmmo->text, std::to_string(chests[1]->ammo));
    panel.Show(99);
    EXPECT_EQ(panel.countAmmo->text, std::to_string(chests.Last()->ammo));
    EXPECT_TRUE(panel.countMedals->text.Text().starts_with("99 / "));
}

}
