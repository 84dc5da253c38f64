#include <cmath>
#include <gtest/gtest.h>
#include "client/common/audio/audio_db.h"
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/squad.h"
#include "engine/frame/frame.h"

namespace Kestrova::Client {
namespace {

Ref<AudioDB> Database(const char* folder) {
    ValueReader reader{folder};
    Ref<AudioDB> db;
    ReadValue(reader, db);
    return db;
}

std::string Lower(std::string text) {
    for (char& c : text) c = char(std::tolower(c));
    return text;
}

// Where a clip begins or ends too abruptly, or is too loud or too quiet, one hears a click, a rattle or nothing.
std::string FaultOf(const AudioClip& clip, bool isLoop) {
    while (isLoop && clip.samples.empty()) Frame::Run();
    auto& samples = clip.samples;
    if (samples.empty()) return "empty";
    int loudest = 0;
    for (int sample : samples) loudest = std::max(loudest, std::abs(sample));
    if (loudest > 27000) return "too loud: " + std::to_string(loudest);
    if (loudest < (isLoop ? 500 : 2000)) return "too quiet: " + std::to_string(loudest);
    if (!isLoop && clip.Length() > 4) return "too long";
    if (isLoop && std::abs(samples.front() - samples.back()) > 1500) return "its ends don't meet";
    if (!isLoop && (std::abs(samples.front()) > 600 || std::abs(samples.back()) > 100)) return "clicks";
    return "";
}

}

TEST(SoundsTest, AllClipsCanBePlayedWithoutClicks) {
    for (auto folder : {"common", "menu", "battle", "squads"}) {
        auto db = Database(folder);
        for (auto& key : db->soundKeys) EXPECT_EQ(FaultOf(*db->GetSound(key), false), "") << key;
        for (auto& key : db->musicKeys) EXPECT_EQ(FaultOf(*db->GetMusic(key), true), "") << key;
        for (auto& key : db->environmentKeys) EXPECT_EQ(FaultOf(*db->GetEnvironmentSound(key), true), "") << key;
    }
}

TEST(SoundsTest, EverySquadAndCardHasItsSounds) {
    std::string missing;
    auto need = [&](const AudioDB& db, const std::string& prefix) {
        if (db.GetClipKeysWithPrefix(prefix).IsEmpty()) missing += prefix + " ";
    };
    auto squads = Database("squads"), battle = Database("battle");
    for (auto& squad : Members<SquadInfo::SquadType>()) {
        if (squad.name == "None") continue;
        auto name = Lower(std::string(squad.name));
        for (auto what : {"battle_attack_", "battle_die_"}) need(*squads, what + name);
        if (name == "base") continue;  // which stands there from the beginning
        for (auto what : {"battle_create_", "battle_get_go_target_"}) need(*squads, what + name);
    }
    for (auto& card : Members<CardInfo::CardType>())
        if (card.name != "None" && !card.name.starts_with("Deploy"))
            for (auto what : {"battle_use_", "battle_enemy_use_"}) need(*battle, what + Lower(std::string(card.name)));
    for (auto side : {WarringGroup::Player, WarringGroup::Enemy, WarringGroup::Neutral})
        need(*battle, "battle_" + Lower(NameOf(side)) + "_capture_flag");
    EXPECT_EQ(missing, "");
}

TEST(SoundsTest, OnlyWhatIsUsedStaysInMemory) {
    auto kept = FindClip("battle_win");
    constexpr auto Unused = "battle_use_tacticalzeppelin_1";  // in no other test
    FindClip(Unused)->name = "the old one";
    DropUnusedClips();
    EXPECT_EQ(FindClip("battle_win"), kept);
    EXPECT_EQ(FindClip(Unused)->name, Unused);
}

TEST(SoundsTest, ASongThatWasDroppedWhileItWasMadeIsWholeTheNextTime) {
    for (int i = 0; i < 2; ++i) {
        DropUnusedClips();
        FindClip("menu_music");
    }
    EXPECT_EQ(FaultOf(*FindClip("menu_music"), true), "");
}

// A bar lasts 3.75 seconds, and music gives way to other music at the end of a bar.
TEST(SoundsTest, BattleMusicHasWholeBars) {
    for (auto name : {"battle_music_1", "battle_music_1_can_win", "battle_music_1_can_lose"}) {
        auto clip = FindClip(name);
        EXPECT_EQ(FaultOf(*clip, true), "");
        EXPECT_NEAR(std::remainder(clip->Length(), 3.75f), 0, 0.001f) << name;
    }
}

}
