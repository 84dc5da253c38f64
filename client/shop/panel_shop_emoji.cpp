#include "client/shop/panel_shop_emoji.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/shop/weekly_packs.h"
#include "client/ui/menu_timers.h"
#include "common/extensions/random_order.h"
#include "common/lists/shop_list.h"
#include "engine/ui/layout.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void PanelShopEmoji::OnEnabled() {
    Hear(_profile->OnSetRestoreMainMenuData, &PanelShopEmoji::Init);
    // He also gets packs elsewhere.
    Hear(_profileController->OnUpdateEmojiPack, &PanelShopEmoji::Init);
    Hear(_profile->OnAddForceRewardsAfterEndSeason, &PanelShopEmoji::Init);
    Hear(cooldownTimer->OnTimerEnd, [this] { SetActivePanel(false); });
}

void PanelShopEmoji::OnBegin() {
    for (auto& slot : packRectList) _shopController->AddAnimators({slot->Get<Animator>()});
    Init();
}

void PanelShopEmoji::Init() {
    SetActivePanel(false);
    if (!_profileController->profileData) return;
    auto allowed = GetAllowPackList(false);
    if (allowed.IsEmpty()) return;
    _idBuyPack = GetNewId(allowed);
    auto now = _time->ServerNow();
    bool isToday = _globalController->isCheaterIgnoreMonday ||
                   WeeklyPacks::IsToday(_shopList->shopListData->emojiPacks->dayOfWeek, now);
    if (isToday && WeeklyPacks::IsDue(_profileController->profileData->emojiPacks->lastBuy, now)) ShowPanel();
}

List<String> PanelShopEmoji::GetAllowPackList(bool isCheater) {
    List<String> allowed;
    if (!_shopList->shopListData->emojiPacks) return allowed;  // none are on sale now
    auto& owned = _profileController->profileData->emojiPacks->packList;
    for (auto& [id, pack] : _emojiPacksListController->emojiPacksData->emojiPacksData)
        if (!owned.Contains(id) && !EmojiOf(id).empty() && (isCheater || !excludedEmojiPrefixes.Contains(id)))
            allowed.Add(id);
    return allowed;
}

std::vector<String> PanelShopEmoji::EmojiOf(const String& packId) const {
    std::vector<String> ids;
    for (auto& emoji : emojiContainer->emojiContainerData)
        if (emoji->emojiId.Contains(packId)) ids.push_back(emoji->emojiId);
    return ids;
}

String PanelShopEmoji::GetNewId(List<String> allowBuyList) {
    auto last = _profileController->GetLastShopEmojiPack();
    if (!last.IsNullOrEmpty() && allowBuyList.Contains(last)) return last;
    auto id = RandomOf(allowBuyList);
    _profileController->SetLastShopEmojiPack(id);
    return id;
}

void PanelShopEmoji::ShowPanel() {
    auto emoji = EmojiOf(_idBuyPack);
    for (int i = 0; i < packRectList.Count(); ++i) {
        auto& slot = *packRectList[i];
        slot.object->SetActive(i < int(emoji.size()));
        if (i >= int(emoji.size())) continue;
        slot.picture = emojiContainer->GetEmojiSprite(emoji[i]);
        slot.Get<Animator>()->motions = emojiContainer->GetShopAnimator(emoji[i]);
    }
    _packPrice = _shopList->shopListData->emojiPacks->price;
    priceText->text = std::to_string(_packPrice);
    SetActivePanel(true);
    auto now = _time->ServerNow();
    auto end = WeeklyPacks::EndOfDay(now);
    cooldownTimer->StartTimer(end);
}

void PanelShopEmoji::SetActivePanel(bool isActive) {
    panelObj->SetActive(isActive);
    Get<LayoutItem>()->isIgnored = !isActive;
}

void PanelShopEmoji::TryBuyPack() {
    if (!_shopController->HasDogTags(_packPrice)) return;
    _server->Ask("profile", "shopBuyEmojiPack", New<ShopBuyEmojiPackArgs>(_idBuyPack),
                 {Answer(_profileController->OnUpdateEmojiPack, this, &PanelShopEmoji::BuyPackSuccess)});
}

void PanelShopEmoji::BuyPackSuccess(String idPack, List<String>) {
    SetActivePanel(false);
    auto product = "buy_emoji_pack_" + idPack;
    _analyticsController->SendExpendCurrency("hard", product, _packPrice, _profileController->profileData->dogTags,
                                             _packPrice, product);
    _analyticsController->SendReceiptCurrency("emoji_pack_" + idPack, "shop", 1, 1);
}

void PanelShopEmoji::ShowNextPackCheater() {
    SetActivePanel(false);
    auto packs = GetAllowPackList(true);
    if (packs.IsEmpty()) return;
    int last = packs.IndexOf(_profileController->GetLastShopEmojiPack());
    _idBuyPack = packs[(last + 1) % packs.Count()];
    _profileController->SetLastShopEmojiPack(_idBuyPack);
    ShowPanel();
}

}
