#include "client/deck/special/clan_battle_deck_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/client_rpc_controller.h"

namespace Kestrova::Client {

void ClanBattleDeckWindow::OnEnabled() {
    DeckWindow::OnEnabled();
    Hear(_profileController->OnReceiveClanWarEndRewardToBattle, [this](auto) { Hide(); });
    Hear(_profileController->OnSetClanWarDataToBattleSuccess, [this](auto) { if (isShowing) ShowWnd(); });
}

void ClanBattleDeckWindow::ShowWnd() {
    auto& profile = *_profileController->profileData;
    auto war = profile.OwnWar();
    if (!war || war->allCards.IsNull() || war->cardsInHand.IsNull()) return;
    Cards available, notFound, unlocksAt;
    auto rented = _profileController->RentedCardOutsideDeck();
    for (auto& [type, owned] : profile.cards)
        if (war->allCards.Contains(type) && type != rented) available.Add(type);
    for (auto type : war->allCards) {
        auto card = _cardDataListController->GetCardByType(type);
        if (!card || available.Contains(type)) continue;
        bool isLocked = _profileController->GetArenaNumber() < card->rankPlayerToOpenCard;
        (isLocked ? unlocksAt : notFound).Add(type);
    }
    Show(available, war->cardsInHand, notFound, unlocksAt);
}

void ClanBattleDeckWindow::SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) {
    _clientRpcController->Send("clanUser", "setNewCardsInHandClanBattle",
                               New<SetNewCardsInHandClanBattleArgs>(cardsInHand, newCardInDeck, oldCardInDeck));
}

}
