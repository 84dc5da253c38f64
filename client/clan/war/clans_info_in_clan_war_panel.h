#pragma once
#include "base/values/map.h"
#include "client/clan/war/member_clan_info_item.h"

namespace Kestrova::Client {

// The standings of the clan war. They slide in over the map.
class ClansInfoInClanWarPanel : public BaseBehaviour {
public:
    CLASS(ClansInfoInClanWarPanel, BaseBehaviour)
    NEEDS(
        (ClanWarState*) _war,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class BuyCrateWindow>) _buyCrateWindow,
        (Reference<class ClanInfoWindow>) _clanInfoWindow,
        (Reference<class NotificationWnd>) _notificationWnd)
    FIELDS(
        (Link<SceneObject>) memberInfo,            // what slides
        (Link<SceneObject>) btnShowMemberInfo,
        (Link<MemberClanInfoItem>) memberClanInfoItem,  // each clan gets a copy
        (Link<SceneObject>) clanMemeberContent)
    CALLS(Show, Hide)

    Event<> OnShowPanel, OnHidePanel;
    bool isShowing = false;

    void InitSize();
    void Show();
    void Hide();
    void GenerateClans();
    Map<String, CaptureHexInfo> GetCaptureHexInfo() const;  // by clan

    void OnWake() override { BuildUp(); }

private:
    void SlideTo(float x);
    bool HasChest(const String& clanId, const CaptureHexInfo& info) const;
    int GetPlayerInfluenceMax() const;
    void OnClanChestInfoBtnClick(String clanId);
    void ShowChestInfo(Ref<struct ShowCommonChestInfoClientArgs> args);
    void TellMissing(const char* id, int missing);

    std::vector<SceneObject*> _items;
    float _startPosXClanWindow = 0;  // out of sight
};

}
