#include <set>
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

TEST_F(Texts, EachKeyHasOneLineAndEachLanguage) {
    std::istringstream table(Resources::Text("strings.tsv").Text());
    std::set<std::string> keys;
    for (std::string line; std::getline(table, line);) {
        EXPECT_EQ(std::count(line.begin(), line.end(), '\t'), Languages().Count()) << line;
        EXPECT_TRUE(keys.insert(line.substr(0, line.find('\t'))).second) << line;
    }
    for (auto& key : keys)
        if (key != "key") ExpectText(key, "strings.tsv");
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
