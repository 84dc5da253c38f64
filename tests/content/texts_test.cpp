#include <sstream>
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/template.h"
#include "tests/support/fresh_core.h"
#include "tests/support/languages.h"

namespace Kestrova::Client {
namespace {

struct Texts : testing::Test {
    Texts() { strings.Load(LocalisationSettings::Load()); }
    ~Texts() { strings.SetLocale("en"); }

    void ExpectText(const String& key, const std::string& place) {
        for (auto& locale : Languages()) {
            strings.SetLocale(locale);
            EXPECT_NE(strings[key], key) << locale << " in " << place;
        }
    }
    FreshCore game;
    Strings& strings = Strings::Instance();
};

}

TEST_F(Texts, AreSortedByKeyAndInEachLanguage) {
    std::istringstream table(Resources::Text("strings.tsv").Text());
    std::string line, last;
    for (std::getline(table, line); std::getline(table, line);) {
        EXPECT_EQ(std::count(line.begin(), line.end(), '\t'), Languages().Count()) << line;
        auto key = line.substr(0, line.find('\t'));
        EXPECT_LT(last, key) << "this line stands too low, or twice";
        ExpectText(key, "strings.tsv");
        last = key;
    }
}

// The server may choose a word or a number that this version doesn't know.
TEST_F(Texts, ExistForWhatOnlyTheServerKnows) {
    for (auto* key : {
             "str_all_changed_update_new", "str_arena_99_name", "str_battlepass_season_name_99",
             "str_battlepointsreward_description_new", "str_battlepointsreward_task_new", "str_clan_create_type_none",
             "str_clan_info_none", "str_clan_location_none", "str_clan_war_hex_description_none",
             "str_clan_war_hex_type_none", "str_daily_quests_new", "str_daily_tasks_desc_new",
             "str_daily_tasks_title_new", "str_event_new_info", "str_event_new_title",
             "str_level_reward_new_description", "str_level_reward_new_title", "str_notification_mail_post_new_desc",
             "str_notification_new_button_center", "str_notification_new_button_left",
             "str_notification_new_button_right", "str_notification_new_desc", "str_notification_new_name",
             "str_offer_arena_99_1_desc", "str_offer_arena_99_1_name", "str_offer_common_new_percent_off",
             "str_offer_common_new_title", "str_offer_common_new_title_2", "str_offer_pack_new", "str_offer_sale_new",
             "str_raid_deck_item_description_new", "str_raid_item_tittle_new", "str_raid_item_tittle_new_stage_9",
             "str_raid_item_tittle_new_stage_9_desc", "str_treasure_description_new", "str_treasure_name_new"})
        ExpectText(key, key);
}

TEST_F(Texts, ExistForAllOfTheCatalogues) {
    auto& all = *Template::Get("catalogues/all").Top().Get<ReferencesContainers>();
    for (auto& card : all.cardContainer->cardContainerData) {
        if (card->cardType == CardInfo::CardType::None) continue;
        ExpectText(card->cardName, NameOf(card->cardType));
        ExpectText(card->cardDescription, NameOf(card->cardType));
    }
    for (auto& nation : all.nationContainer->cardContainerData) ExpectText(nation->titleIdNation, "nations");
    for (auto& rarity : all.cardRarityContainer->cardRarityList) ExpectText(rarity->title, "rarities");
    for (auto& type : all.squadContainer->squadTypeData) ExpectText(type->squadTypeText, "squads");
    for (auto& commander : all.generalEffectContainer->cardRarityInfoData)
        ExpectText(commander->textPassiveEffect, "commanders");
    for (auto& chest : all.iconResourcesCommon->iconChests) ExpectText(chest->nameId, "chests");
    for (auto& rank : all.iconResourcesCommon->iconRangs) ExpectText(rank->nameId, "ranks");
    for (auto& screen : all.iconResourcesMenu->iconScreens) ExpectText(screen->nameId, "screens");
    for (auto& achievement : all.achievementContainer->data) {
        ExpectText(achievement->nameId, "achievements");
        ExpectText(achievement->descriptionId, "achievements");
    }
}

}
