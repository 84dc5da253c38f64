#pragma once
#include "client/clan/clan_section_attachment.h"
#include "common/data/clan.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class Stepper;

// The filter of the clan search. It keeps what was chosen; the next search reads it.
class AdvancedSearchWindow : public ClanSectionAttachment {
public:
    CLASS(AdvancedSearchWindow, ClanSectionAttachment)
    NEEDS((Reference<class LocationWindow>) _locationWindow)
    FIELDS(
        (Link<Stepper>) minMemberLevel,
        (Link<Stepper>) maxMemberLevel,
        (Link<Stepper>) clanPointsLevel,
        (Link<Text>) canJoinText,
        (Link<Text>) locationText)
    CALLS(ChangeCanJoin, ChooseLocation)

    int currentMinMemberLevel() const;
    int currentMaxMemberLevel() const;
    int currentClanPointsLevel() const;
    bool onlyCanJoin = false;
    ClanInfo::Location currentLocation = ClanInfo::Location::All;

    void ChangeCanJoin();
    void ChooseLocation();

    void Init() override;
    void OnBegin() override;

private:
    void ChangeLocation(ClanInfo::Location location);
    void ShowChoice();
};

}
