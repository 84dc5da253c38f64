#include "client/clan/war/clan_war_state.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

bool ClanWarState::InClan() const {
    auto& player = _profileController->profileData;
    return player && player->InClan();
}
bool ClanWarState::IsGoingOn() const { return Group() && Group()->clanWarIsGoOn; }
String ClanWarState::OwnClan() const {
    return InClan() ? _profileController->profileData->clan->clanData->clanId : nullptr;
}
int ClanWarState::Influence() const { return _profileController->profileData->GetInfluencePoints(); }
const ClanWarParams& ClanWarState::Rules() const { return *_clanWarParamsList->clanParamsData; }
Ref<ClanWarHexData> ClanWarState::Map() const { return _profileController->profileData->clanWarHexsData; }
Ref<ClansInfoInClanWarGroupData> ClanWarState::Group() const {
    return _profileController->profileData->clansInfoInClanWarGroupData;
}

static Ref<ClanInfoInClanWarGroupData> InfoOf(const Ref<ClansInfoInClanWarGroupData>& group, const String& clanId) {
    return group ? group->GetClanInfoInClanWarGroupData(clanId) : nullptr;
}

Color ClanWarState::ColorOf(const String& clanId) const {
    return _referencesContainers->clanWarContainer->GetHexplayerColor(Group() ? Group()->GetIndexClan(clanId) : -1);
}
String ClanWarState::NameOf(const String& clanId) const {
    auto info = InfoOf(Group(), clanId);
    return info ? info->clanName : "";
}
const Picture* ClanWarState::BadgeOf(const String& clanId) const {
    auto info = InfoOf(Group(), clanId);
    return info ? _referencesContainers->iconResourcesCommon->GetBadgeIcon(info->clanBadgeType) : nullptr;
}
const Picture* ClanWarState::OwnMark() const {
    return _referencesContainers->clanWarContainer->GetHexPlayerChoose(Group() ? Group()->GetIndexClan(OwnClan()) : -1);
}

bool ClanWarState::IsResource(HexType type) { return type >= HexType::ResourceAmmo && type <= HexType::ResourceChest; }
bool ClanWarState::IsCity(HexType type) { return type >= HexType::City_1 && type <= HexType::City_6; }

// The treasure of a hex is gone once somebody has taken it, unless it still waits for the player.
const Picture* ClanWarState::IconOf(const HexData& hex) const {
    bool isWaiting =
        hex.clanIdOwner == OwnClan() && Map()->IsRewardHexByType(hex.hexPosition, HexRewardType::ForCapture);
    bool isTaken = IsResource(hex.hexType) && !hex.clanIdOwner.IsNullOrEmpty() && !isWaiting;
    return isTaken ? nullptr : _referencesContainers->clanWarContainer->GetIconByType(hex.hexType);
}
const Picture* ClanWarState::FrameOf(const HexData& hex) const {
    return _referencesContainers->clanWarContainer->GetFrameByType(hex.hexType);
}

Ref<HexReward> ClanWarState::RewardOf(HexType type, HexRewardType reward) const {
    auto capture = Rules().GetHexCaptureByHexType(type);
    return capture ? capture->GetHexRewardByHexRewardType(reward) : nullptr;
}

}
