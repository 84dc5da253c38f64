#pragma once
#include "client/clan/clan_section_attachment.h"
#include "common/data/clan.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// A language or country that a clan can call its own
class LocationElement : public BaseBehaviour {
public:
    CLASS(LocationElement, BaseBehaviour)
    FIELDS((Link<Text>) locationText)

    Event<ClanInfo::Location> Clicked;

    void Init(ClanInfo::Location location);
};

// In which the player chooses one, for his clan or to find others. All who listen get it, whoever opened the window.
class LocationWindow : public ClanSectionAttachment {
public:
    CLASS(LocationWindow, ClanSectionAttachment)
    FIELDS((Link<LocationElement>) locationElement)

    Event<ClanInfo::Location> ChangeLocation;

    static String NameOf(ClanInfo::Location location);

    void Init() override;

private:
    void Choose(ClanInfo::Location location);
};

}
