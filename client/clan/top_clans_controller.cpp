#include "client/clan/top_clans_controller.h"
#include "client/clan/info/clan_info_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/top_lists.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void TopClansController::OnEnabled() {
    Hear(_clanUser->OnSendClanInformation, [this](auto args) { UpdateClan(args->clanData); });
    Hear(_clanUser->OnUpdateClanData, [this](auto args) { UpdateClan(args->clanData); });
}

void TopClansController::ComeNear() { ObjectPool::Make(slotSample->object, 50); }

void TopClansController::PreOpen() {
    _server->AskQuietly("profile", "getTopClans", New<EmptyArgs>(),
                        {Answer(_profile->OnSendTopClans, this, &TopClansController::OnSendTopClans)});
    _analyticsController->SendWindow("clans_top", "opened");
}

void TopClansController::OnSendTopClans(Ref<SendTopClansArgs> args) {
    auto& clans = args->topClans;
    bool isEmpty = clans.IsNull() || clans.IsEmpty();
    txtNotAvailableMessage->SetActive(isEmpty);
    if (isEmpty) return;
    clans.Sort([](auto& a, auto& b) { return a->positionInTop < b->positionInTop; });
    _slotsClansList.Show(
        *slotSample, clans,
        [this](TopPlayersSlot& slot) { slot.OnClickSlot.Add(this, &TopClansController::OnClickSlotClan); },
        [this](TopPlayersSlot& slot, const TopClan& clan) {
            slot.SetSlotClans(clan, IconOf(clan.clanType));
            slot.SetDefaultBack();
        });
}

void TopClansController::UpdateClan(Ref<ClanData> clan) {
    auto* slot = clan ? _slotsClansList.Find([&](auto& one) { return one.ClickId() == clan->clanId; }) : nullptr;
    if (slot) slot->UpdateSlotClans(*clan, IconOf(clan->badgeType));
}

const Picture* TopClansController::IconOf(ClanInfo::BadgeType badge) const {
    return _referencesContainers->iconResourcesCommon->GetBadgeIcon(badge);
}

void TopClansController::OnClickSlotClan(String clanId) { _clanInfoWindow->ShowOnClanInfoScreen(clanId); }

}
