// Offers that run for some time, and those that fit a moment.
#include "client/rpc/profile/offers.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// A promo offer's id is that of the moment it fits, with its number: "offer_arena_2_1".
static Ref<OfferRewardElement> RewardOf(const std::string& moment) {
    auto rewards = ReadData("promo_offers.json");
    if (!rewards.contains(moment)) throw Refusal("there is no promo offer for " + moment);
    return ReadRecord<OfferRewardElement>(rewards[moment]);
}

// It stays there for some time.
static void BringToShop(Player& player, const String& promo) {
    auto& offers = player.playerOffers->promoOffers;
    offers.RemoveAll([](auto& offer) { return offer->timeEnd < Now(); });
    if (offers.FindIndex([&](auto& offer) { return offer->offerId == promo; }) < 0)
        offers.Add(New<PromoOffersProfileData>(promo, Now() + 2 * Day));
    Map<String, Ref<OfferRewardElement>> rewards;
    for (auto& offer : offers) {
        auto& id = offer->offerId.Text();
        rewards.Add(offer->offerId, RewardOf(id.substr(0, id.rfind('_'))));
    }
    player.Tell(New<SendOffersInfoListArgs>(rewards, player.playerOffers));
}

// Nothing can be bought here. So none comes up by itself, as one would that he has never seen.
void Player::EndOffers() {
    auto end = []<class State>(State& state, int64_t time, int64_t& timeInFull) {
        if (time <= Now()) state = State::Hide;
        timeInFull = 0;
    };
    auto& sales = offerSaleProfile->allStates;
    for (auto& [name, sale] : offerSaleParams->offerSaleData) sales.AddIfMissed(name, New<OfferSaleProfileData>());
    for (auto& [name, offer] : sales) end(offer->currentState, offer->endOfferTime, offer->endOfferShowFull);
    auto& starter = *offerStarterProfile;
    end(starter.offerStarterState, starter.endOfferTime, starter.endOfferShowFull);
    for (auto& offer : playerOffers->weeklyOffers)  // of "offer_2" there would be news on its day
        if (offer->offerId == "offer_2") offer->offerId = "offer_power_cards";
}

REQUESTS(SaleOffers) {
    On("profile.offerSaleProfileSetShow", [](Player& player, OfferSaleProfileSetShowArgs& wish) {
        auto name = NameOf(wish.offerType);
        auto& offer = *player.offerSaleParams->offerSaleData[name];
        auto& offers = *player.offerSaleProfile;
        offers.SetState(name, OfferSaleInfo::OfferSaleState::ShowSmall);
        offers.SetEndTime(name, Now() + offer.timerEnd * Second, Now() + offer.timeShowFull * Second);
        player.Tell(New<SetOfferSaleShowArgs>(wish.offerType, offers.GetEndTime(name), CardInfo::CardType::None,
                                              offers.allStates[name]->endOfferShowFull));
    });
    On("profile.offerSaleProfileSetHide", [](Player& player, OfferSaleProfileSetHideArgs& wish) {
        player.offerSaleProfile->SetState(NameOf(wish.offerType), OfferSaleInfo::OfferSaleState::Hide);
    });
    // Nothing can be bought here, so no window praises it. What an arena offers lies in the shop.
    On("profile.getPromo", [](Player& player, GetPromoArgs& wish) {
        if (wish.promoId.Contains("arena")) BringToShop(player, wish.promoId + "_1");
        player.Tell(New<GetPromoUnSuccessfullArgs>(wish.promoId));
    });
    On("profile.addPromoOffer", [](Player& player, AddPromoOfferArgs& wish) { BringToShop(player, wish.offerId); });
    On("profile.offerStarterProfileSetShow", [](Player& player) {
        auto& times = *player.offerStarterParams->offerStarterData;
        auto& offer = *player.offerStarterProfile;
        offer.offerStarterState = OfferStarterInfo::OfferStarterState::ShowSmall;
        offer.endOfferTime = Now() + times.liveTime * Second;
        offer.endOfferShowFull = Now() + times.timeShowFull * Second;
        player.Tell(New<SetOfferStarterShowArgs>(offer.endOfferTime));
    });
    On("profile.offerStarterProfileSetHide", [](Player& player) {
        player.offerStarterProfile->offerStarterState = OfferStarterInfo::OfferStarterState::Hide;
    });
}

}
