#include "client/offers/offer_chest.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/chests/get_crate_window.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

void OfferChest::Init(ChestType chestType, int count) {
    BuildUp();  // it may still be hidden
    _type = chestType;
    object->SetActive(chestType != ChestType::None);
    if (chestType == ChestType::None) return;
    picture->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(chestType));
    if (countText) countText->text = count > 1 ? "x" + std::to_string(count) : "";
}

void OfferChest::OnChestClick() {
    _server->Ask("profile", "getChestInfoDrop", New<GetChestInfoArgs>(_type, _profileController->GetArenaNumber()),
                 {Answer(_profile->OnShowNecessaryChestInfoDropClient, this,
                         &OfferChest::ShowNecessaryChestInfoDropClient)});
}

void OfferChest::ShowNecessaryChestInfoDropClient(Ref<ShowNecessaryChestInfoDropClientArgs> args) {
    _chestRewardPopupWindow->ShowCommonInfo(_type, args->commonChestInfo, -1);
}

}
