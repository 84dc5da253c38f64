#include "common/content/data_reader.h"
#include "common/content/emoji_container.h"
#include "common/content/references_containers.h"
#include "engine/draw/picture.h"
#include "engine/scenes/template.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

const ReferencesContainers& All() {
    return *Template::Get("catalogues/all").Top().Get<ReferencesContainers>();
}

}

TEST(Catalogues, AnswerAMissWithNothing) {
    EXPECT_TRUE(All().nationContainer->GetNationContainerData(CardInfo::Nation::USA)->iconNation);
    EXPECT_FALSE(All().nationContainer->GetNationContainerData(CardInfo::Nation::None));
    EXPECT_EQ(CardIdContainer().GetMiniId(CardInfo::CardType::DeployBase), "unknown");
    EXPECT_EQ(IconResourcesCommon().GetChestNameId("Free"), "");
    EXPECT_TRUE(IconResourcesCommon().GetRangId("arena_1").IsNull());
    EXPECT_EQ(SquadContainer().GetSquadTypeText(SquadInfo::UnitType::Vehicles), "нет такого типа отряда");
    EXPECT_FALSE(EmojiContainer().Item(-1));
    EXPECT_EQ(ClanWarContainer().GetHexplayerColor(0), (Color{255, 255, 255, 255}));
    EXPECT_FALSE(TreasureContainer().GetTreasureContainerData("nowhere")->treasureBackSprite);
}

}
