#pragma once
#include "common/data/clan_war.h"
#include "engine/objects/class_table.h"
#include "engine/values/color.h"
#include "framework/injection/reference.h"

namespace Engine { struct Picture; }

namespace Kestrova::Client {

struct ClansInfoInClanWarGroupData;
struct ClanWarHexData;

// What the screens of the clan war ask about it, as the profile has it now.
class ClanWarState : public Object {
public:
    CLASS(ClanWarState, Object)
    NEEDS(
        (class ClanWarParamsList*) _clanWarParamsList,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)

    bool InClan() const;
    bool IsGoingOn() const;
    String OwnClan() const;  // its id; none outside a clan
    int Influence() const;   // that the player can spend
    const ClanWarParams& Rules() const;
    Ref<ClanWarHexData> Map() const;  // none before the server has told of it
    Ref<ClansInfoInClanWarGroupData> Group() const;

    // A clan that the group doesn't name is white, and has neither a name nor a badge.
    Color ColorOf(const String& clanId) const;
    String NameOf(const String& clanId) const;
    const Picture* BadgeOf(const String& clanId) const;
    const Picture* OwnMark() const;

    static bool IsResource(HexType type);
    static bool IsCity(HexType type);  // the capital is none
    const Picture* IconOf(const HexData& hex) const;
    const Picture* FrameOf(const HexData& hex) const;
    Ref<HexReward> RewardOf(HexType type, HexRewardType reward) const;  // or none
};

}
