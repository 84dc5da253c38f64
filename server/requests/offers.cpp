// The German deck to try, and the offers that a player gets as he rises.
#include "client/rpc/profile/offers.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using TryState = TryGermanDeckInfo::TryGermanDeckState;

// One that he has left may end after he was asked.
void Player::FinishTrial() {
    auto& state = tryGermanDeckProfile->tryGermanDeckState;
    state = std::max(state, TryState::PlayedShow);
}

REQUESTS(Offers) {
    // The deck can be had for some time from when the player first hears of it.
    On("profile.tryGermanDeckProfileSetDontPlay", [](Player& player) {
        auto& offer = *player.tryGermanDeckProfile;
        auto& rules = *player.tryGermanDeckParams->tryGermanDeckData;
        offer.tryGermanDeckState = TryState::ShowDontPlay;
        if (!offer.endOfferTime) offer.endOfferTime = Now() + rules.timerEndOfferTryGermanDeck * Second;
        player.Tell(New<SetEndOfferTryGermanDeckArgs>(offer.endOfferTime));
    });
    // With an answer, a window would praise what he can't buy.
    On("profile.tryGermanDeckProfileSetPlayedShowSmall", [](Player& player) {
        player.tryGermanDeckProfile->tryGermanDeckState = TryState::PlayedShowSmall;
    });
    On("profile.tryGermanDeckProfileSetHide", [](Player& player) {
        player.tryGermanDeckProfile->tryGermanDeckState = TryState::Hide;
    });
    On("profile.offerCommonProfileSetShow", [](Player& player, OfferCommonProfileSetShowArgs& wish) {
        auto name = NameOf(wish.offerType);
        auto& offers = *player.offerCommonProfile;
        offers.SetState(name, OfferCommonInfo::OfferCommonState::Show);
        if (!offers.GetEndTime(name))
            offers.SetEndTime(name, Now() + player.offerCommonParams->offerCommonData[name]->timerEnd * Second);
        player.Tell(New<SetOfferCommonTimerArgs>(wish.offerType, offers.GetEndTime(name)));
    });
    On("profile.offerCommonProfileSetShowSmall", [](Player& player, OfferCommonProfileSetShowSmallArgs& wish) {
        player.offerCommonProfile->SetState(NameOf(wish.offerType), OfferCommonInfo::OfferCommonState::ShowSmall);
    });
    On("profile.offerCommonProfileSetHide", [](Player& player, OfferCommonProfileSetHideArgs& wish) {
        player.offerCommonProfile->SetState(NameOf(wish.offerType), OfferCommonInfo::OfferCommonState::Hide);
    });
}

}
