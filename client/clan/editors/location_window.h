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

// In which the player chooses one, for his clan or to find others. Only who opened it hears of his choice.
class LocationWindow : public ClanSectionAttachment {
public:
    CLASS(LocationWindow, ClanSectionAttachment)
    FIELDS((Link<LocationElement>) locationElement)

    using ClanSectionAttachment::Show;
    template <class T> void Show(ClanSectionRoot* section, T* asker, void (T::*answer)(ClanInfo::Location)) {
        ChangeLocation = {};
        ChangeLocation.Add(asker, answer);
        ClanSectionAttachment::Show(section);
    }
    Event<ClanInfo::Location> ChangeLocation;

    static String NameOf(ClanInfo::Location location);

    void Init() override;

private:
    void Choose(ClanInfo::Location location);
};

}
