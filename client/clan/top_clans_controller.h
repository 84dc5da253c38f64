#pragma once
#include "client/mainmenu/tops/top_players_slot.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/row_list.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct SendTopClansArgs;

// The best clans. A tap on one opens its page.
class TopClansController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(TopClansController, BaseBehaviour)
    NEEDS(
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class ClanUser*) _clanUser,
        (class AnalyticsController*) _analyticsController,
        (Reference<class ClanInfoWindow>) _clanInfoWindow)
    FIELDS((Link<TopPlayersSlot>) slotSample, (Link<SceneObject>) txtNotAvailableMessage)

    void ComeNear() override;
    void PreOpen() override;

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void OnSendTopClans(Ref<SendTopClansArgs> args);
    void UpdateClan(Ref<ClanData> clan);
    const Picture* IconOf(ClanInfo::BadgeType badge) const;
    void OnClickSlotClan(String clanId);

    RowList<TopPlayersSlot> _slotsClansList;
};

}
