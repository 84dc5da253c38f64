#include "client/mainmenu/tabs/battle_page.h"
#include "base/text/format.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/price_label.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/outside/haptics.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

constexpr int _maxBattlesCount = 3;

void BattlePage::ShowNation() {
    auto& nations = *_referencesContainers->nationContainer;
    auto nation = nations.GetNationContainerData(FightingNation());
    nationText->text = nation ? Strings::Get(nation->titleIdNation) : "";
}

CardInfo::Nation BattlePage::FightingNation() const { return _profileController->profileData->currentNation; }

void BattlePage::ShowPlayable(bool isPlayable) {
    playBtn->SetButtonIsColored(isPlayable);
    deckBtn->SetButtonIsColored(isPlayable);
}

void BattlePage::ShowBattles(int left) {
    battlesText->text = Format("{0}/{1}", _maxBattlesCount - int64_t(left), _maxBattlesCount);
}

void BattlePage::ShowBattles(int left, int price) {
    ShowBattles(left);
    bool isSold = left < 1 && price >= 0;
    battlesCounter->SetActive(!isSold);
    dogTagIcon->SetActive(isSold);
    dogTagPrice->object->SetActive(isSold);
    ShowPrice(*dogTagPrice, price, _profileController->profileData->dogTags);
}

void BattlePage::ShowReset(int64_t end) {
    resetTimer->object->SetActive(true);
    Count(*resetTimer, end);
    resetTimer->Get<GroupFader>()->SetShown(resetTimer->secondsLeft > 0);  // else the server is asked for the next one
}

void BattlePage::HideReset() {
    resetTimer->object->SetActive(false);
    resetTimer->Stop();
}

// Nothing runs behind a page that is closed: it opens with all that it shows.
void BattlePage::Count(ShopTimer& timer, int64_t end) {
    if (IsOpen()) timer.StartTimer(end);
}

void BattlePage::Play(Search search, int left, int price, const char* mode, const char* source) {
    auto& player = *_profileController->profileData;
    if (left > 0) price = 0;
    if (price < 0) return;
    if (player.dogTags < price) return OfferDogTags(price);
    if (!price) _profileController->Vibrate(Haptics::Success);
    _searchMatchController->CoverSearch();
    ((*_searchMatchController).*search)();
    if (!price) return;
    _profileController->AddDogTags(-price, mode);
    _analyticsController->SendExpendCurrency("hard", source, price, player.dogTags, price, source);
}

void BattlePage::OfferDogTags(int price) {
    _notificationWnd->Show("not_enougth_cristal", false, false);
    _notificationWnd->SetTextButton(std::to_string(price), true);
    _notificationWnd->SetTextButtonGoldColor({1, 0, 0, 1});
    _notificationWnd->OnButtonCenter.Add(this, &BattlePage::OpenShop);
}

void BattlePage::OpenShop() { _shopController->ScrollToTokens(); }

}
