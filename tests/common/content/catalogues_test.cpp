#include <set>
#include "client/arena/effects/arena_effect.h"
#include "common/content/data_reader.h"
#include "common/content/emoji_container.h"
#include "common/content/references_containers.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/template.h"
#include "server/data.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

// Reading them finds every misspelt picture and name.
const ReferencesContainers& All() {
    return *Template::Get("catalogues/all").Top().Get<ReferencesContainers>();
}

template <class E, class Look> void ExpectForAll(Look look) {
    for (auto& member : Members<E>())
        EXPECT_TRUE(member.name == "None" || look(E(member.value))) << "content/catalogues lacks " << member.name;
}

}

TEST(Catalogues, ShowEverythingThatTheGameKnows) {
    auto& all = All();
    auto& icons = *all.iconResourcesCommon;
    ExpectForAll<CardInfo::CardType>([&](auto card) {
        return all.cardContainer->GetCardBack(card) && all.cardContainer->GetCardIcon(card) &&
               all.cardIdContainer->GetMiniId(card) != "unknown";
    });
    ExpectForAll<CardInfo::Nation>([&](auto nation) { return all.nationContainer->GetNationContainerData(nation); });
    ExpectForAll<CardInfo::CardRarity>([&](auto rarity) { return all.cardRarityContainer->Item(rarity); });
    ExpectForAll<SquadInfo::SquadType>([&](auto squad) { return all.squadContainer->GetSquadContainerData(squad); });
    ExpectForAll<SquadInfo::UnitType>([&](auto type) {
        return all.squadContainer->GetSquadTypeText(type) != SquadContainer::unknownType;
    });
    ExpectForAll<ChestType>([&](auto chest) {
        return icons.GetChestSprite(NameOf(chest)) && !icons.GetChestNameId(NameOf(chest)).IsNullOrEmpty() &&
               all.offersContainer->Item(chest);
    });
    ExpectForAll<ClanInfo::BadgeType>([&](auto badge) { return icons.GetBadgeIcon(badge); });
    ExpectForAll<BattlePointsRewardType>([&](auto reward) { return all.battlePointsRewardContainer->Item(reward); });
    ExpectForAll<EventLineRewardType>([&](auto reward) { return all.eventLineRewardContainer->Item(reward); });
    ExpectForAll<HexType>([&](auto hex) { return all.clanWarContainer->GetIconByType(hex); });
    EXPECT_EQ(all.clanWarContainer->hexPlayerChoose.Count(), all.clanWarContainer->hexplayerColor.Count());

    std::set<String> ids;
    for (auto& card : all.cardIdContainer->cardContainerData)
        EXPECT_TRUE(ids.insert(card->miniId).second) << card->miniId;
}

TEST(Catalogues, ShowWhatAPlayedCardDoes) {
    CardEffectContainer effects;
    ReadCatalogue("catalogues/card_effects", FieldsOf(effects));
    using enum CardInfo::CardType;
    const std::set others = {TacticalBlizkrig, TacticalMines, TacticalHeadShot};  // what they bring shows it
    auto squads = Server::ReadData("login/squads_of_cards.json");
    ExpectForAll<CardInfo::CardType>([&](auto card) {
        return squads.contains(NameOf(card)) || others.contains(card) || effects.Item(card);
    });
}

TEST(Catalogues, AnswerAMissWithNothing) {
    EXPECT_FALSE(All().nationContainer->GetNationContainerData(CardInfo::Nation::None));
    EXPECT_FALSE(All().clanWarContainer->GetFrameByType(HexType::ResourceChest));
    EXPECT_EQ(CardIdContainer().GetMiniId(CardInfo::CardType::DeployBase), "unknown");
    EXPECT_EQ(IconResourcesCommon().GetChestNameId("Free"), "");
    EXPECT_TRUE(IconResourcesCommon().GetRangId("arena_1").IsNull());
    EXPECT_EQ(SquadContainer().GetSquadTypeText(SquadInfo::UnitType::Vehicles), "нет такого типа отряда");
    EXPECT_FALSE(EmojiContainer().Item(-1));
    EXPECT_EQ(ClanWarContainer().GetHexplayerColor(0), (Color{255, 255, 255, 255}));
    EXPECT_FALSE(TreasureContainer().GetTreasureContainerData("nowhere")->treasureBackSprite);
}

TEST(Catalogues, ReportAWrongLine) {
    struct { const char* text; const char* fault; } cases[] = {
        {"cardContainerData nation iconNation\n    USA no_flag", "picture"},
        {"cardContainerData nation iconNation\n    Atlantis", "2 columns"},
        {"cardContainerData nation flag\n    USA flag_usa", "no field 'flag', only nation iconNation titleIdNation"},
        {"    USA", "without a list"}};
    for (auto& [text, fault] : cases) {
        Resources::replaced["catalogues/wrong"] = text;
        NationContainer nations;
        try {
            ReadCatalogue("catalogues/wrong", FieldsOf(nations));
            ADD_FAILURE() << text;
        } catch (const FormatException& error) {
            EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
        }
    }
    Resources::replaced.clear();
}

}
