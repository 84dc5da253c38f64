#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void GetPowerCardsWindow::OnEnabled() {
    Hear(_profile->OnGetPowerPackFreeSuccessfully, [this](auto args) { Show(args->powerCards); });
    Hear(_profile->OnBuyPowerPackSuccessfully, [this](auto args) { Show(args->powerCards); });
}

void GetPowerCardsWindow::Show(const List<Ref<RewardPowerCards>>& powerCards) {
    Map<String, int> counts;
    for (auto& card : powerCards) counts.Set(NameOf(card->rarity), counts.Get(NameOf(card->rarity)) + card->count);
    Show(counts);
}

void GetPowerCardsWindow::Show(const Map<String, int>& powerCards) {
    if (isShowing) return _waiting.push_back(powerCards);
    for (auto* card : cards->Children()) {
        int count = powerCards.Get(card->name);
        card->SetActive(count > 0);
        card->GetBelow<Text>(true)->text = "+" + std::to_string(count);
    }
    WindowBehaviour::Show();
}

void GetPowerCardsWindow::Hide() {
    if (!isShowing) return;
    HideOpenCrateWindow();
    WindowBehaviour::Hide();
    if (_waiting.empty()) return;
    auto next = _waiting.front();
    _waiting.erase(_waiting.begin());
    Show(next);
}

}
