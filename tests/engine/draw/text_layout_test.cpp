#include "engine/draw/text_layout.h"
#include <gtest/gtest.h>
#include "base/text/format.h"
#include "base/text/markup.h"
#include "base/values/exceptions.h"
#include "engine/draw/rich_text.h"

using namespace Engine;

namespace {

int LinesOf(const TextLayout& layout) {
    int lines = 0;
    float y = -1e9f;
    for (auto& glyph : layout.glyphs)
        if (glyph.place.y != y) ++lines, y = glyph.place.y;
    return lines;
}

}

TEST(TextLayout, WrapsAtBlanksAndAlignsInItsRoom) {
    TextLook look = {.size = 30, .anchor = {1, 1}};
    auto text = LayOut("Сражение начнётся через пять секунд", look, {260, 400});
    EXPECT_EQ(LinesOf(text), 3);
    EXPECT_LE(text.size.x, 260);
    for (auto& glyph : text.glyphs) EXPECT_NE(glyph.glyph, 0) << "a letter is missing";
    EXPECT_NEAR(text.glyphs.front().place.y, 400 - text.size.y / 3, 10);

    look.wraps = false;
    EXPECT_EQ(LinesOf(LayOut("Сражение начнётся через пять секунд", look, {260, 400})), 1);
    EXPECT_EQ(LinesOf(LayOut(Markup("one<br>two\nthree"), look, {})), 3);
}

TEST(TextLayout, ReadsEachWordFromTheSideOfItsScript) {
    struct Case {
        std::string given;
        std::vector<const char*> seen;  // from the left
    } cases[] = {
        {"אב joined", {"ב", "א", "j", "o", "i", "n", "e", "d"}},
        {Markup("<color=red>אב</color>: 12"), {"ב", "א", ":", "1", "2"}},
        {"אב (גד) 12!", {"!", "1", "2", "(", "ד", "ג", ")", "ב", "א"}},
        {"אבג ab גד", {"ד", "ג", "a", "b", "ג", "ב", "א"}},
        {"אב\nגד", {"ב", "א", "ד", "ג"}},
        {"ܫܠ 12", {"1", "2", "ܠ", "ܫ"}},  // which no font has
    };
    auto glyphs = [](std::string_view text) {
        std::vector<int> glyphs;
        for (auto& glyph : LayOut(text, {}, {}).glyphs) glyphs.push_back(glyph.glyph);
        return glyphs;
    };
    for (auto& [given, seen] : cases) {
        std::vector<int> expected;
        for (auto* letter : seen) expected.push_back(glyphs(letter)[0]);
        EXPECT_EQ(glyphs(given), expected) << given;
    }
}

TEST(TextLayout, WritesNoScriptSmallerThanAnother) {
    for (auto* text : {"محمد علي", "अर्जुन कुमार", "ผู้เล่นที่หนึ่ง"})
        EXPECT_EQ(LayOut(text, {.size = 38, .smallest = 10}, {400, 56}).glyphs[0].size, 38) << text;
    for (auto* text : {"สวัสดีครับเพื่อนๆวันนี้เราจะโจมตีศัตรู", "今天晚上我们一起参加部落战争请大家准时到"})  // without blanks
        EXPECT_EQ(LayOut(text, {.size = 30, .smallest = 10}, {260, 400}).glyphs[0].size, 30) << text;
}

TEST(TextLayout, ShrinksUntilItFitsWithoutBreakingWords) {
    TextLook look = {.size = 60, .smallest = 10};
    auto text = LayOut("Reinforcements", look, {200, 100});
    EXPECT_EQ(LinesOf(text), 1);
    EXPECT_LE(text.size.x, 200.1f);
    EXPECT_GT(text.glyphs[0].size, 20);
    EXPECT_EQ(LayOut("Go", look, {200, 100}).glyphs[0].size, 60);
}

TEST(TextLayout, LeavesNoWordAloneOnTheLastLineInTheMiddle) {
    String text = "Another card of your rookies! It makes them stronger.";
    TextLook look = {.size = 30};
    auto full = LayOut(text, look, {680, 400});
    look.anchor = {0.5f, 0.5f};
    auto balanced = LayOut(text, look, {680, 400});
    EXPECT_EQ(LinesOf(balanced), LinesOf(full));
    EXPECT_LT(balanced.size.x, full.size.x * 0.7f);
}

TEST(TextLayout, FindsTheLinkUnderAPoint) {
    auto joined = Markup("Join <link=clan_7><b>Iron Wolves</b></link> now");
    auto text = LayOut(joined, {.size = 30}, {600, 40});
    ASSERT_EQ(text.links.size(), 1u);
    Vector2 middle = (text.links[0].low + text.links[0].high) * 0.5f;
    EXPECT_EQ(text.LinkAt(middle), "clan_7");
    EXPECT_TRUE(text.LinkAt({1, 20}).IsNull());
}

TEST(RichText, LeavesAllElseAsText) {
    struct Case {
        const char* given;
        std::vector<std::string> spans;
    } cases[] = {
        {"a<b>b</b>c", {"a", "b", "c"}},
        {"<color=#ff0000><size=40>7</size>/9</color>", {"7", "/9"}},
        {"1 < 2 <b", {"1 ", "<", " 2 ", "<", "b"}},
        {"<color=nocolour>x</color>", {"<", "color=nocolour>x", "<", "/color>"}},
    };
    for (auto& [given, spans] : cases) {
        std::vector<std::string> read;
        for (auto& span : ReadRichText(Markup(given))) read.push_back(span.text);
        EXPECT_EQ(read, spans) << given;
    }
    auto spans = ReadRichText(Markup("<color=#ff0000><size=40>7</size>/9</color>"));
    EXPECT_EQ(spans[0].size, 40);
    EXPECT_EQ(spans[1].size, std::nullopt);
    EXPECT_EQ(spans[1].color, (Color{1, 0, 0, 1}));
}

TEST(RichText, ReadsNoTagsInWhatAPlayerWrites) {
    auto spans = ReadRichText(Format(Markup("<b>{0}</b> joined"), "<size=300></b>"));
    ASSERT_EQ(spans.size(), 2u);
    EXPECT_EQ(spans[0].text, "<size=300></b>");
    EXPECT_TRUE(spans[0].bold);
}

TEST(TextLayout, AnEmojiIsOneSignWhateverItsSkin) {
    EXPECT_EQ(LayOut("👍🏽 ok", {}, {}).size, LayOut("👍 ok", {}, {}).size);
}

TEST(TextLayout, HasTheLettersOfEveryPlayer) {
    for (auto& glyph : LayOut("José Łukasz Юрий Νίκος 王小明 さくら 김민준 שלום مرحبا สมชาย अर्जुन", {}, {}).glyphs)
        EXPECT_NE(glyph.glyph, 0) << "at " << glyph.place.x;
}

TEST(Font, NamesTheFileThatIsMissing) {
    try {
        Font("content/no_such_font.ttf", 48);
        FAIL();
    } catch (const Vantrel::Exception& fault) {
        EXPECT_NE(std::string(fault.what()).find("no_such_font.ttf"), std::string::npos);
    }
}
