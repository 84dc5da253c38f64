#include "client/offers/offer_chest.h"
#include "base/log/log.h"
#include "base/text/lower_case.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/chests/get_crate_window.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void OfferChest::Init(ChestType chestType, int count) {
    BuildUp();  // it may still be hidden
    _type = chestType;
    object->SetActive(chestType != ChestType::None);
    if (chestType == ChestType::None) return;
    picture->picture = _referencesContainers->offersContainer->Item(chestType)->chestSprite;
    if (countText) countText->text = count > 1 ? "x" + std::to_string(count) : "";
}

String OfferChest::Title(ChestType chestType) {
    return chestType == ChestType::None ? "" : Strings::Get("str_chest_" + LowerCase(NameOf(chestType)));
}

void OfferChest::OnChestClick() {
    Log::Debug("[OfferChest][OnChestClick] {0}", _type);
    _server->Ask("profile", "getChestInfoDrop", New<GetChestInfoArgs>(_type, _profileController->GetArenaNumber()),
                 {Answer(_profile->OnShowNecessaryChestInfoDropClient, this,
                         &OfferChest::ShowNecessaryChestInfoDropClient)});
}

void OfferChest::ShowNecessaryChestInfoDropClient(Ref<ShowNecessaryChestInfoDropClientArgs> args) {
    if (tellInfo) tellInfo(*args->commonChestInfo);
    else _chestRewardPopupWindow->ShowCommonInfo(_type, args->commonChestInfo, -1);
}

}
