#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/emoji/deck_emoji_visualizer.h"
#include "common/data/emoji.h"
#include "tests/client/deck/decks_test.h"

namespace Kestrova::Client {

struct EmojiTest : DecksTest {
    std::string Hand() { return ToJson(profile->profileData->emojiProfile->emojiInHand); }
};

// He has the four of the first pack, and gets another.
TEST_F(EmojiTest, OneIsReplacedByATapOrADrag) {
    Call(R"(["profile", "UpdateEmojiPack", {"idPack": "tank", "idSmileList": ["tank_1", "tank_2"]}])");
    game.Frames(60);
    ASSERT_TRUE(FindByName("DeckEmoji_tank_1"));  // the tab opens by itself
    EXPECT_TRUE(profile->playerData->newEmojiIdList.Contains("tank_1"));
    Tap("DeckEmoji_tank_1");
    EXPECT_FALSE(profile->playerData->newEmojiIdList.Contains("tank_1"));
    Tap("BtnUse");
    Drag(*FindByName("EmojiDrag"), *FindByName("EmojiPlace2"));
    EXPECT_EQ(Hand(), R"(["soldier_1","tank_1","soldier_3","soldier_4"])");
    Tap("DeckEmoji_soldier_2");
    Tap("DeckEmoji_tank_2");
    EXPECT_EQ(CountShown("BtnUse"), 1) << "of the one that he chose last";
    Tap("BtnUse");
    Tap("DeckEmoji_soldier_3");
    EXPECT_EQ(Hand(), R"(["soldier_1","tank_1","tank_2","soldier_4"])");
    Tap("DeckEmoji_soldier_3");  // is to be had again
    Tap("BtnUse");
    Tap("EmojiField");
    EXPECT_EQ(Hand(), R"(["soldier_1","tank_1","tank_2","soldier_4"])");
}

}
