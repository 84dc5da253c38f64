#include <gtest/gtest.h>
#include "client/common/offers/offer_lists.h"

namespace Kestrova::Client {
namespace {

using CommonState = OfferCommonInfo::OfferCommonState;
using SaleState = OfferSaleInfo::OfferSaleState;

TEST(CommonOffers, AnUnlistedOfferIsNotShownUntilItIsSet) {
    OfferCommonProfileFixed offers;
    EXPECT_EQ(offers.GetState("StartPack"), CommonState::DontShow);
    EXPECT_EQ(offers.GetEndTime("StartPack"), 0);
    offers.SetEndTime("StartPack", 7);
    offers.SetState("StartPack", CommonState::Show);
    EXPECT_EQ(offers.GetState("StartPack"), CommonState::Show);
    EXPECT_EQ(offers.GetEndTime("StartPack"), 7);
}

TEST(SaleOffers, ANewOfferShowsSmallAndAnOldOneKeepsItsBigWindow) {
    OfferSaleProfileFixed offers;
    offers.SetEndTime("Axis", 7, 5);
    EXPECT_EQ(offers.allStates["Axis"]->currentState, SaleState::ShowSmall);
    offers.SetEndTime("Axis", 9, 8);
    EXPECT_EQ(offers.allStates["Axis"]->endOfferTime, 9);
    EXPECT_EQ(offers.allStates["Axis"]->endOfferShowFull, 5);
}

TEST(CommonOffers, AreFoundByTheRewardThatOpensThem) {
    OfferCommonParamsList list;
    list.SetParamsList(New<OfferCommonParams>());
    for (auto& [type, id] : {std::pair("WarehousePack", "road_1"), std::pair("BattlePass", "road_1")}) {
        auto offer = New<OfferCommonData>();
        offer->battlePointsId = id;
        list.offerCommonParams->offerCommonData.Add(type, offer);
    }
    EXPECT_EQ(list.GetTypeByBattlePointId("road_1"), OfferCommonInfo::OfferType::WarehousePack);
    EXPECT_EQ(list.GetTypeByBattlePointId("road_2"), OfferCommonInfo::OfferType::StartPack);
}

}
}
