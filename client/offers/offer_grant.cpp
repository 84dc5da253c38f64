#include "client/offers/offer_grant.h"
#include "client/mainmenu/crates/open_crate_window.h"

namespace Kestrova::Client {

void OfferGrant::Show(OpenCrateWindow& window, std::function<void()> then) const {
    int count = int(chests.size());
    if (ammo > 0 || dogTags > 0) {
        ++count;
        auto currencies = New<LootFromChestData>();
        currencies->ammo = ammo;
        currencies->dogTags = dogTags;
        window.Show(ChestType::None, currencies);
    }
    for (auto& [type, loot] : chests) window.Show(type, loot);
    if (!count) return then();
    auto isOver = std::make_shared<bool>(false);
    window.HideOpenCrateWindow.AddUntil(isOver, [=]() mutable {
        if (--count > 0) return;
        *isOver = true;
        then();
    });
}

}
