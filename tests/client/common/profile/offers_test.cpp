#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/emoji.h"
#include "common/data/battle_points.h"
#include "common/data/common_offers.h"
#include "common/data/offer.h"
#include "common/data/piggy_bank.h"
#include "common/data/sale_offers.h"
#include "common/data/try_german_deck.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileOffers : public LoggedIn {
protected:
    ProfileData& data = *profile->profileData;
};

TEST_F(ProfileOffers, ACommonOfferIsAddedUpAndHidden) {
    EXPECT_EQ(Call(R"(["profile", "BuyOfferCommonSuccessfully", {"crateType": "Free", "offerType": "StartPack",
                       "ammo": 3,
                       "loot": [{"ammo": 10}, {"ammo": 5, "dogTags": 2}], "piggyBankPercentCharge": 5}])"),
              "ChangeAmmo AddDogTags ChangePiggyBankCharging UpdateProfile BuyOfferCommonSuccessfully ");
    EXPECT_EQ(Reported(), Lines({"item_changed soft 18 StartPack 1258", "item_changed hard 2 StartPack 87"}));
    EXPECT_EQ(data.offerCommonProfile->GetState("StartPack"), OfferCommonInfo::OfferCommonState::Hide);
    EXPECT_TRUE(data.battlePointsRewardProfile->GetRewardState("offer_start_deck"));
}

TEST_F(ProfileOffers, ASaleOfferStaysUnlessItIsTheSessions) {
    auto buy = [&](const std::string& type) {
        Call(R"(["profile", "BuyOfferSaleSuccessfully", {"offerType": ")" + type + R"(",
                 "piggyBankPercentCharge": 5}])");
        return data.offerSaleProfile->allStates[type]->currentState;
    };
    EXPECT_EQ(buy("Axis"), OfferSaleInfo::OfferSaleState::ShowSmall);
    EXPECT_EQ(buy("StartSessionCards"), OfferSaleInfo::OfferSaleState::Hide);
    EXPECT_EQ(data.piggyBankProfile->charging, 35);  // no chest, no charge
}

TEST_F(ProfileOffers, APromoOfferHoldsChestsAndPowerCards) {
    profile->lastPromoOfferId = "spring";
    EXPECT_EQ(Call(R"(["profile", "BuyOfferPromoSuccessfully", {"ammo": 7, "lootList": [{"chestType": "Free",
                       "lootFromChest": {"dogTags": 1}}, {}],
                       "powerCards": [{"rarity": "Rare", "count": 1}]}])"),
              "ChangeAmmo AddDogTags ChangePowerCard BuyOfferPromoSuccessfully ");
    EXPECT_EQ(Reported(), Lines({"item_changed soft 7 special_offer_spring 1247",
                                 "item_changed special_offer_spring 1 special_offer_spring 1",
                                 "item_changed hard 1 special_offer_spring 86",
                                 "item_changed special_offer_spring 1 special_offer_spring 1",
                                 "item_changed card_prr 1 special_offer_spring 2", "special_offer_buy spring"}));
}

TEST_F(ProfileOffers, TheGermanDeckComesWithItsCards) {
    EXPECT_EQ(Call(R"(["profile", "BuyGermanDeckSuccessfully", {"ammo": 100,
                       "cardList": {"deckData": {"DeployTigerTank": {"cardCount": 2}}}}])"),
              aCard + "ChangeAmmo UpdateProfile BuyGermanDeckSuccessfully ");
    EXPECT_EQ(data.cards[CardInfo::CardType::DeployTigerTank]->cardCount, 2);
    EXPECT_EQ(data.tryGermanDeckProfile->tryGermanDeckState, TryGermanDeckInfo::TryGermanDeckState::Hide);
}

TEST_F(ProfileOffers, ThePiggyBankStartsAnew) {
    EXPECT_EQ(Call(R"(["profile", "OpenPiggyBankChestSuccess", {"loot": {"ammo": 30, "dogTags": 7}, "levelPiggyBank": 1,
                       "dogTags": 60}])"),
              "AddDogTags ChangeAmmo ChangePiggyBankCharging UpdateProfile ");
    EXPECT_EQ(data.dogTags, 60) << "the total has those of the loot";
    EXPECT_EQ(data.piggyBankProfile->charging, 0);
    EXPECT_EQ(data.piggyBankProfile->level, 1);
    EXPECT_EQ(profile->GetLastOpenedChest(), "PiggyBank");
}

TEST_F(ProfileOffers, AnEmojiPackIsNewOnce) {
    const char* bought = R"(["profile", "UpdateEmojiPack", {"idPack": "tank", "idSmileList": ["tank_1",
                             "soldier_1"]}])";
    EXPECT_EQ(Call(bought), "UpdateEmojiPack ");
    EXPECT_EQ(Call(bought), "UpdateEmojiPack ");
    EXPECT_EQ(data.emojiProfile->emoji.Count(), 5);
    EXPECT_EQ(data.emojiPacks->lastBuy, game.time.Timestamp() * 1000);
    EXPECT_EQ(ToJson(profile->playerData->newEmojiIdList), R"(["tank_1","soldier_1"])");
    Call(R"(["profile", "UpdateEmojiData", {"packs": {}, "profile": {"emoji": ["soldier_1"]}}])");
    EXPECT_EQ(ToJson(profile->playerData->newEmojiIdList), R"(["soldier_1"])");
}

}
