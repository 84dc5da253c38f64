#pragma once
#include "common/data/clan.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// What a member has done for the building under way.
struct MemberBuildData : Shared {
    String name;
    Color nameColor;
    ClanInfo::MemberType memberType;
    int donate = 0;
    int64_t forceTime = 0;  // seconds
};

class BuildDonationListElement : public Component {
public:
    CLASS(BuildDonationListElement, Component)
    FIELDS(
        (Link<Image>) backNumber,
        (List<Color>) colorBackNumbers,  // of the first places; the others have none
        (Link<Text>) numberTxt,
        (Link<Text>) nameTxt,
        (Link<Text>) memberTxt,
        (Link<SceneObject>) pnlDonationObj,
        (Link<Text>) donationCount,
        (Link<SceneObject>) pnlForceTimeObj,
        (Link<Text>) forceTimeCount)

    // For a donation or for time saved; neither when nothing is under way.
    enum Deed { None, Donation, ForceTime };
    void Show(int place, const MemberBuildData& member, Deed deed);
};

}
