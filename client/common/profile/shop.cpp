// The day's shop cards and the emoji.
#include "base/log/log.h"
#include "base/text/date_text.h"
#include "base/values/or_empty.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/profile.h"
#include "common/lists/shop_list.h"
#include "common/required.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ProfileController::HearOfShop() {
    using Me = ProfileController;
    _profile->OnUpdateShopCards.Add(this, &Me::UpdateShopCards);
    _profile->OnUpdateEmojiPack.Add(this, &Me::UpdateEmojiPack);
    _profile->OnUpdateEmojiData.Add(this, &Me::UpdateEmojiData);
}

int ProfileController::GetShopCardPrice(CardInfo::CardType cardType, int cardCount, int cardCountForUpgrade) {
    for (auto& lot : profileData->shopCards->cardList)
        if (lot->cardType == cardType) {
            if (lot->price > 0) return lot->price;
            break;
        }
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    auto prices = _shopListData->shopListData->GetCardsPriceByType(rarity)->shopCardsPriceElement;
    int64_t deficit = int64_t(cardCountForUpgrade) - cardCount;
    int price = prices.First()->price;
    for (auto& step : prices)
        if (step->deficit < deficit) price = step->price;
    return price;
}

void ProfileController::UpdateShopCards(Ref<PlayerShopCards> cards) {
    profileData->shopCards = OrEmpty(cards);
    Log::Debug("[ProfileController][UpdateShopCards] time {0}",
               DateText(DateTime::FromUnixMilliseconds(int64_t(profileData->shopCards->timeToUpdate))));
}

void ProfileController::AddEmojiPack(String idPack, List<String> idSmileList) {
    auto& packs = profileData->emojiPacks->packList;
    if (!packs.AddIfMissed(idPack)) return;
    auto& owned = profileData->emojiProfile->emoji;
    for (auto& id : idSmileList) {
        owned.AddIfMissed(id);
        AddNewEmojiData(id);
    }
}

void ProfileController::UpdateEmojiPack(String idPack, List<String> idSmileList) {
    if (!profileData) return;
    AddEmojiPack(idPack, idSmileList);
    profileData->emojiPacks->lastBuy = _time->Timestamp() * 1000;
    SetLastShopEmojiPack("");
    OnUpdateEmojiPack(idPack, idSmileList);
}

void ProfileController::AddEmojiPacksList(List<Ref<UpdateEmojiPackArgs>> packs) {
    if (!profileData) return;
    SetLastShopEmojiPack("");
    for (auto& pack : packs) {
        AddEmojiPack(pack->idPack, pack->idSmileList);
        OnUpdateEmojiPack(pack->idPack, pack->idSmileList);
    }
}

void ProfileController::UpdateEmojiData(Ref<UpdateEmojiDataArgs> args) {
    if (!profileData) return;
    Require(args->packs, args->profile);
    profileData->emojiPacks = args->packs;
    profileData->emojiProfile = args->profile;
    CorrectNewEmojiStatus();
    SaveProfile();
    OnUpdateEmojiData();
}

void ProfileController::CorrectNewEmojiStatus() {
    auto& unseen = playerData->newEmojiIdList;
    if (unseen.IsNull()) return;
    unseen.RemoveAll([&](auto& id) { return !profileData->emojiProfile->emoji.Contains(id); });
}

}
