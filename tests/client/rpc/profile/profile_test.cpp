#include "client/rpc/profile/profile.h"
#include <gtest/gtest.h>
#include "base/log/log.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/rewards.h"
#include "framework/rpc/login_arguments.h"

namespace Kestrova::Client {

using Lines = std::vector<std::string>;
static Lines journal;

// Calls the method as the server does and gives what was heard and logged meanwhile.
static Lines Heard(Profile& profile, const char* method, Ref<Record> argument) {
    journal.clear();
    profile.Invoke({"profile", method, argument});
    return journal;
}

TEST(Profile, RaisesEventsInOrder) {
    Profile profile;
    profile.OnFinishBattle.Add([] { journal.push_back("battle over"); });
    profile.OnGameResult.Add([](Ref<GameResultArgs> result) {
        journal.push_back("result " + NameOf(result->gameResults));
    });
    profile.OnGetChestLootEvent.Add([](Ref<GetChestLootArgs> chest) {
        EXPECT_FALSE(chest->slot || chest->lootFromChest);
        journal.push_back("loot " + NameOf(chest->chestType));
    });
    profile.OnShowGameEventWinReword.Add([](Ref<ShowGameEventWinRewordArgs> reward) {
        journal.push_back(reward->nameGameEvent);
    });
    profile.OnGetRewardChest.Add([](ChestType type, Ref<LootFromChestData>, MailSourceType source) {
        journal.push_back(NameOf(type) + " from " + NameOf(source));
    });
    profile.OnGetRewardChestPiggyCharging.Add([](int percent, ChestType type, int64_t coolDown) {
        journal.push_back(NameOf(type) + " charges " + std::to_string(percent) + " until " + std::to_string(coolDown));
    });

    EXPECT_EQ(Heard(profile, "FinishBattle", New<FinishBattleArgs>()), Lines({"battle over"}));
    auto result = New<GameResultArgs>();
    result->gameResults = GameResults::Win;
    EXPECT_EQ(Heard(profile, "GameResult", result), Lines({"battle over", "result Win"}));
    EXPECT_EQ(Heard(profile, "ShowGameEventWinReword", New<ShowGameEventWinRewordArgs>("night_raid", nullptr)),
              Lines({"loot EventBP", "night_raid"}));
    auto chest = New<GetRewardChestArgs>(ChestType::Season, nullptr, 5, 1000, MailSourceType::Mail);
    EXPECT_EQ(Heard(profile, "GetRewardChest", chest),
              Lines({"Season from Mail", "Season charges 5 until 1000"}));
}

TEST(Profile, LogsBeforeItRaises) {
    auto output = Log::output;
    Log::output = [](std::string_view, std::string_view line) { journal.emplace_back(line); };
    Profile profile;
    profile.OnNotificationShow.Add([](String text, bool isTwoButton, bool withCenterEffect) {
        EXPECT_TRUE(isTwoButton && !withCenterEffect);
        journal.push_back(text);
    });
    EXPECT_EQ(Heard(profile, "NotificationShow", New<NotificationShowArgs>("str_news", true)),
              Lines({"[OnNotificationShow]", "str_news"}));
    EXPECT_EQ(Heard(profile, "SetServerVersion", New<SetServerVersionArguments>("1.2", true)),
              Lines({"[SetServerVersion] serverVersion 1.2 needUpdate True"}));
    auto login = New<GetProfileServerArgs>();
    login->experience = 1500;
    login->points = 230;
    login->changeNameCounter = 1;
    EXPECT_EQ(Heard(profile, "GetProfileServer", login),
              Lines({"[GetProfileServer] args: level=1500; points=230; changename = 1"}));
    Log::output = output;
}

}
