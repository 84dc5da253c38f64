// Offers that run for some time, and those that fit a moment.
#include "client/rpc/profile/offers.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

REQUESTS(SaleOffers) {
    On("profile.offerSaleProfileSetShow", [](Player& player, OfferSaleProfileSetShowArgs& wish) {
        auto name = NameOf(wish.offerType);
        auto& offer = *player.offerSaleParams->offerSaleData[name];
        auto& offers = *player.offerSaleProfile;
        offers.SetState(name, OfferSaleInfo::OfferSaleState::ShowSmall);
        offers.SetEndTime(name, Now() + offer.timerEnd * 1000, Now() + offer.timeShowFull * 1000);
        player.Tell(New<SetOfferSaleShowArgs>(wish.offerType, offers.GetEndTime(name), CardInfo::CardType::None,
                                              offers.allStates[name]->endOfferShowFull));
    });
    On("profile.offerSaleProfileSetHide", [](Player& player, OfferSaleProfileSetHideArgs& wish) {
        player.offerSaleProfile->SetState(NameOf(wish.offerType), OfferSaleInfo::OfferSaleState::Hide);
    });
    On("profile.offerStarterProfileSetShow", [](Player& player) {
        auto& times = *player.offerStarterParams->offerStarterData;
        auto& offer = *player.offerStarterProfile;
        offer.offerStarterState = OfferStarterInfo::OfferStarterState::ShowSmall;
        offer.endOfferTime = Now() + times.liveTime * 1000;
        offer.endOfferShowFull = Now() + times.timeShowFull * 1000;
        player.Tell(New<SetOfferStarterShowArgs>(offer.endOfferTime));
    });
    On("profile.offerCommonProfileSetShowSmall", [](Player& player, OfferCommonProfileSetShowSmallArgs& wish) {
        player.offerCommonProfile->SetState(NameOf(wish.offerType), OfferCommonInfo::OfferCommonState::ShowSmall);
    });
    On("profile.offerCommonProfileSetHide", [](Player& player, OfferCommonProfileSetHideArgs& wish) {
        player.offerCommonProfile->SetState(NameOf(wish.offerType), OfferCommonInfo::OfferCommonState::Hide);
    });
}

}
