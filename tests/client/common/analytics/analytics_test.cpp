#include <sstream>
#include <gtest/gtest.h>
#include "client/common/analytics/analytics_controller.h"
#include "client/common/analytics/analytics_timer_service.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/data/event.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/frame/frame.h"
#include "engine/outside/app_analytics.h"
#include "engine/outside/attribution.h"
#include "engine/outside/recorder.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

class AnalyticsTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() { Start<AnalyticsController>(); }
    };

    void SetUp() override { TakeNotes(); }

    // What the services heard since, a line each, without the parameters that go with every event.
    std::string TakeNotes() {
        std::string notes;
        for (auto line : Recorder::TakeNotes()) {
            auto common = line.find("\"app_version\"");
            if (common != std::string::npos) line = line.substr(0, common - (line[common - 1] == ',')) + "}";
            notes += line + "\n";
        }
        return notes;
    }
    std::string AllOf(int note) { return Recorder::TakeNotes().at(note); }

    // A player of level 3 in the second arena.
    ProfileData& LogIn() {
        game.Get<ExpForLevelList>()->Init({0, 10, 20, 30});
        game.Get<ArenasInfoList>()->Init({Arena("arena_1"), Arena("arena_2")});
        auto unlock = New<LevelRewardElementParam>();
        unlock->id = "unlock_events";
        unlock->level = 3;
        game.Get<LevelRewardParamsList>()->SetLevelRewardData({unlock});
        auto profile = New<ProfileData>();
        profile->serverUserId = "player-1";
        profile->experience = 25;
        profile->battlePoints = 400;
        profile->arenaKey = "arena_2";
        profile->ammo = 70;
        profile->dogTags = 5;
        profile->slots = nullptr;
        profile->friendsId = {"player-1", "player-2"};
        game.Get<ProfileController>()->profileData = profile;
        return *profile;
    }
    static Ref<ArenasInfoElement> Arena(const char* key) {
        auto arena = New<ArenasInfoElement>();
        arena->arenaKey = key;
        return arena;
    }

    Started game;
    AnalyticsController& analytics = *game.Get<AnalyticsController>();
};

}

TEST_F(AnalyticsTest, ServicesStartOnceSomebodyPlays) {
    game.Restart<AnalyticsController>();
    auto& again = *game.Get<AnalyticsController>();
    EXPECT_EQ(TakeNotes(), "attribution: debug on\nattribution: initialise tolvane.game\n"
                           "game analytics: session begins\n"
                           "app analytics: collects, sessions end after 15 minutes\n");
    Attribution::onAccepted("accepted");
    EXPECT_EQ(TakeNotes(), "") << "nobody plays yet";
    again.SetUserID("player-1");
    EXPECT_EQ(TakeNotes(), "game analytics: user player-1\nattribution: customer player-1\nattribution: start\n"
                           "app analytics: user player-1\n");
    Attribution::onAccepted("accepted");
    EXPECT_EQ(TakeNotes(), "");

    AppAnalytics::status = "UnavailableMissing";
    game.Restart<AnalyticsController>();
    TakeNotes();
    game.Get<AnalyticsController>()->SendEmptyEvent("game_started");
    EXPECT_EQ(TakeNotes(), "attribution: event game_started {}\ngame analytics: event game_started {}\n");
}

TEST_F(AnalyticsTest, AnEventReachesEachServiceInItsOwnForm) {
    String name = "Очень длинное имя игрока из клана";
    analytics.SendEvent("a.b", {{"int", 1}, {"long", 5'000'000'000}, {"float", 1.5f}, {"bool", true}, {"text", name}});
    EXPECT_EQ(TakeNotes(),
              "attribution: event a.b {\"int\":\"1\",\"long\":\"5000000000\",\"float\":\"1.5\",\"bool\":\"True\","
              "\"text\":\"Очень длинное имя игрока из клана\"}\n"
              "game analytics: event a.b {\"int\":\"1\",\"long\":\"5000000000\",\"float\":\"1.5\",\"bool\":\"True\","
              "\"text\":\"Очень длинное имя игрока\"}\n"
              "app analytics: event a_b {\"int\":\"1\",\"long\":\"5000000000\",\"float\":\"1.5\",\"bool\":\"True\","
              "\"text\":\"Очень длинное имя игрока из клана\"}\n");
}

TEST_F(AnalyticsTest, TellsAboutThePlayerOnceKnown) {
    auto profiles = game.Get<ProfileController>();
    analytics.SendEmptyEvent("e");
    EXPECT_EQ(AllOf(0), "attribution: event e {\"app_version\":\"1.0.0.0\"}");
    EXPECT_EQ(profiles->playerData->lastAnalyticTime, 0);

    auto& profile = LogIn();
    analytics.SendEmptyEvent("e");
    EXPECT_EQ(profiles->playerData->lastAnalyticTime, game.time.Timestamp());
    auto notes = Recorder::TakeNotes();
    std::string common = R"({"app_version":"1.0.0.0","player_id":"player-1","pvp_score":"400","level":"3",)"
                         R"("session":"0","arena":"arena2","hard":"5","soft":"70","union":"no","opened_chest":"",)"
                         R"("events":"{\"Alps\":\"0\",\"Rates\":\"0\",\"DeathTime\":\"0\",\"Glory\":\"0\"}",)"
                         R"("friends":"1"})";
    EXPECT_EQ(notes.at(0), "attribution: event e " + common);
    EXPECT_EQ(notes.at(1),
              R"(game analytics: event e {"app_version":"1.0.0.0","pvp_score":"400","level":"3","session_id":"0"})");
    EXPECT_EQ(notes.at(2), "app analytics: event e " + common);

    // Slots, a running event and a large chest that opens within a day
    profile.playerEventProfile = New<PlayerEventProfileFixed>();
    profile.playerEventProfile->eventInfo = New<PlayerEventInfoProfile>();
    profile.playerEventProfile->eventInfo->eventId = "Rates";
    profile.slots = {};
    for (int i = 0; i < 6; ++i) profile.slots.Add(New<ChestSlot>());
    for (auto& slot : profile.slots) slot->chestType = ChestType::None;
    profile.slots[1]->chestType = ChestType::Glory;
    profile.slots[5]->chestType = ChestType::Glory;
    profile.slots[5]->timeToOpen = (game.time.Timestamp() + 23 * 3600) * 1000;
    EXPECT_EQ(analytics.GetChestCount(), 1);
    EXPECT_EQ(analytics.GetEventsState(), R"({"Alps":"0","Rates":"1","DeathTime":"0","Glory":"1"})");
    profile.slots[5]->timeToOpen += 2 * 3600 * 1000;
    profile.experience = 0;
    EXPECT_EQ(analytics.GetEventsState(), R"({"Alps":"0","Rates":"0","DeathTime":"0","Glory":"0"})");
}

TEST_F(AnalyticsTest, SendersThatSayMoreThanOneThing) {
    LogIn();
    struct Case {
        std::function<void()> send;
        std::string heard;
    } cases[] = {
        {[&] { analytics.SendReceiptCurrency("soft", "win", 0, 5); }, ""},
        {[&] { analytics.SendExpendCurrency("hard", "shop_buy", 0, 5, 1, "x"); }, ""},
        {[&] { analytics.SendExpendCurrency("hard", "shop_buy", 5, 10, 1, "chest"); },
         "facebook: event SpentCredits 5 {}\n"
         R"(attribution: event item_changed {"item_name":"{\"name\":\"currency\",\"grade\":\"hard\"}","value":"-5",)"
         R"("source":"{\"name\":\"shop\",\"grade\":\"buy\"}","count_item":"10"})" "\n"
         R"(game analytics: event item_changed {"item_name":"hard","value":"-5",)"
         R"("source":"shop_buy","count_item":"10"})" "\n"
         R"(app analytics: event item_changed {"item_name":"hard","value":"-5",)"
         R"("source":"shop_buy","count_item":"10"})" "\n"
         "game analytics: purchased -5 hard\ngame analytics: bought 1 chest of shop_buy for -5 hard\n"},
        {[&] { analytics.SendConnectingSocialNetwork("ok"); }, ""},
        {[&] { analytics.SendClanAction("Wolves", "war_end", "", "", 3); },
         "attribution: event union {\"name\":\"Wolves\",\"action\":\"war_end\",\"place\":\"3\"}\n"
         "game analytics: event union {\"name\":\"Wolves\",\"action\":\"war_end\",\"place\":\"3\"}\n"
         "app analytics: event union {\"name\":\"Wolves\",\"action\":\"war_end\",\"place\":\"3\"}\n"},
        {[&] { analytics.SendFirstSessionBattleEnd(1); },
         "facebook: event fb_mobile_level_achieved 0 {}\nattribution: event first_session_battle_end_1 {}\n"
         "game analytics: event first_session_battle_end_1 {}\napp analytics: event first_session_battle_end_1 {}\n"},
        {[&] { analytics.SendTutorialEnd(); },
         "game analytics: tutorial step -2\nfacebook: event CompletedTutorial 0 {}\n"
         "attribution: event event_tutorial_finish {}\nattribution: event tutorial_finish {}\n"},
        {[&] { analytics.SendTutorial(TutorialTriggersList::None); },
         "attribution: event tutorial {\"name\":\"None\",\"step\":\"-1\"}\n"
         "game analytics: event tutorial {\"name\":\"None\",\"step\":\"-1\"}\n"
         "app analytics: event tutorial {\"name\":\"None\",\"step\":\"-1\"}\ngame analytics: tutorial step -1\n"},
    };
    for (auto& one : cases) {
        one.send();
        EXPECT_EQ(TakeNotes(), one.heard);
    }

    // The arena's result goes without what goes with every event.
    analytics.SendEndBattle("Bot", "", 2, 90, 1, 2, "deck", "", 3, "", 0, 0.5f, "", "arena_2");
    auto notes = Recorder::TakeNotes();
    EXPECT_TRUE(notes.at(0).starts_with("attribution: event battle_loss {\"enemy\":\"Bot\",\"time\":\"90\""));
    EXPECT_EQ(notes.at(3), R"(attribution: event progress {"level":"arena_2","level_sub":"0","status":"lose"})");
}

TEST_F(AnalyticsTest, KnowsTheServersName) {
    const char* cases[][2] = {{"ws://host.domain.com/path", "host.domain.com"},
                              {"ws://host.com", "host.com"},
                              {"ws://127.0.0.1:8080/", "ws://127.0.0.1:8080/"}};
    for (auto& [url, name] : cases) {
        game.Get<Config>()->MainWsRpcClient->url = url;
        analytics.SendServerName();
        auto note = "attribution: event server_name {\"server_name\":\"" + std::string(name) + "\"}\n";
        EXPECT_EQ(TakeNotes().find(note), 0u);
    }
}

TEST(AnalyticsNames, SayWhatAndWhence) {
    using A = AnalyticsController;
    const char* sources[][3] = {{"shop_free", "shop", "free"},
                                {"shop_lot_hard_3", "shop_lot", "hard_3"},
                                {"unlock_chest_Glory", "unlock_chest", "Glory"},
                                {"daily_task_5", "daily_task", "5"},
                                {"upgrade_card_Tank_3", "upgrade", "Tank"},
                                {"promo", "promo", ""},
                                {"promo_buy", "promo", "buy"},
                                {"special_offer_7", "special_offer", "7"},
                                {"treasure_2_3_1", "2", "3_1"},
                                {"raid_alps_2", "alps", "2"},
                                {"mail_12", "mail", "message"},
                                {"begin_game", "currency", "begin_game"}};
    auto json = [](std::string name, std::string grade) {
        return "{\"name\":\"" + name + "\",\"grade\":\"" + grade + "\"}";
    };
    for (auto& [source, name, grade] : sources) EXPECT_EQ(A::GetJsonSource(source), json(name, grade)) << source;
    EXPECT_EQ(A::GetJsonName("soft"), json("currency", "soft"));
    EXPECT_EQ(A::GetJsonName("chest_Glory"), json("chest", "Glory"));
    EXPECT_EQ(A::GetJsonName("card_pcm"), json("card", "pcm"));
    EXPECT_EQ(A::DictToJson({}), "{}");
    EXPECT_EQ(A::DictToJsonList({{{"a", "\"1\""}}, {{"b", nullptr}}}), R"([{"a":""1""},{"b":""}])");
    EXPECT_EQ(A::GetPowerCardName(CardInfo::CardRarity::Legendary), "card_plg");
    EXPECT_EQ(A::GetPowerCardName(CardInfo::CardRarity::None), "card_");
}

TEST_F(AnalyticsTest, EachOfTheFirstMinutesIsReportedOnce) {
    auto play = [&](int minutes) {
        game.Frames(minutes * 240, 0.25f);
        std::string reported, line;
        for (std::istringstream notes(TakeNotes()); std::getline(notes, line);)
            if (line.find("event timer") != std::string::npos) reported += line.substr(line.find(':', 20) + 1);
        return reported;
    };
    auto begin = [] { Scenes::Make("Timer")->Add<AnalyticsTimerService>(); };
    begin();
    begin();  // "init" is loaded again and again
    EXPECT_EQ(play(2), R"("1"}"2"})");
    Frame::Leave();
    Clock::Skip(600);
    Frame::Return();
    EXPECT_EQ(play(1), R"("3"})") << "time away doesn't count";

    game.Restart<AnalyticsController>();
    begin();
    EXPECT_EQ(play(1), R"("4"})");
    game.Restart<AnalyticsController>();
    game.Get<ProfileController>()->SetTotalTimeStorage(59 * 60);
    begin();
    EXPECT_EQ(play(3), R"("59"})");
}

}
