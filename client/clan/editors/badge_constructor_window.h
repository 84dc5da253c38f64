#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/clan.h"

namespace Engine { struct Picture; }

namespace Kestrova::Client {

// A badge that a clan can have
class Badge : public BaseBehaviour {
public:
    CLASS(Badge, BaseBehaviour)

    Event<ClanInfo::BadgeType> Clicked;

    void Init(ClanInfo::BadgeType type, const Picture* sprite);
};

// In which the player chooses one. All who listen get it, whoever opened the window.
class BadgeConstructorWindow : public WindowBehaviour {
public:
    CLASS(BadgeConstructorWindow, WindowBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Badge>) badge)

    Event<ClanInfo::BadgeType> ChangeBadge;

    void Init() override;

private:
    void Choose(ClanInfo::BadgeType type);
};

}
