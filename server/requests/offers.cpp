// The German deck to try, and the offers that a player gets as he rises.
#include "client/rpc/profile/offers.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using TryState = TryGermanDeckInfo::TryGermanDeckState;

// The deck can be had for some time from when the player first hears of it.
static void OfferGermanDeck(Player& player, TryState state) {
    auto& offer = *player.tryGermanDeckProfile;
    offer.tryGermanDeckState = state;
    if (!offer.endOfferTime)
        offer.endOfferTime = Now() + player.tryGermanDeckParams->tryGermanDeckData->timerEndOfferTryGermanDeck * Second;
    player.Tell(New<SetEndOfferTryGermanDeckArgs>(offer.endOfferTime));
}

// One that he has left may end after he was asked.
void Player::FinishTrial() {
    auto& state = tryGermanDeckProfile->tryGermanDeckState;
    state = std::max(state, TryState::PlayedShow);
}

REQUESTS(Offers) {
    On("profile.tryGermanDeckProfileSetDontPlay", [](Player& player) {
        OfferGermanDeck(player, TryState::ShowDontPlay);
    });
    On("profile.tryGermanDeckProfileSetPlayedShowSmall", [](Player& player) {
        OfferGermanDeck(player, TryState::PlayedShowSmall);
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
