#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/button.h"
#include "engine/ui/toggle.h"

namespace Kestrova::Client {

// Where the player is when the panel opens. "First" is before he has won two of the first battles.
PLAIN_ENUM(CheaterPlace, FirstMenu, Menu, FirstBattle, DirectControl, Battle, Elsewhere)

// A part of the panel that makes sense in some places only; it is hidden in all others.
class CheaterPart : public BaseBehaviour {
public:
    CLASS(CheaterPart, BaseBehaviour)
    FIELDS((List<CheaterPlace>) in)
};

// The panel's pages, one at a time. Those that make no sense here are left out, like all such parts.
class CheaterScroll : public BaseBehaviour {
public:
    CLASS(CheaterScroll, BaseBehaviour)
    NEEDS((class GlobalController*) _globalController, (class ProfileController*) _profileController)
    FIELDS(
        (List<Link<SceneObject>>) pages,
        (List<Link<Toggle>>) toggles,  // one for each page
        (Link<Button>) next,
        (Link<Button>) previous)
    CALLS(GoNextScreen, GoPrevScreen)

    int currentScreen = 0;  // among the pages that are there

    void GoToScreen(int screen);
    void GoNextScreen() { GoToScreen(currentScreen + 1); }
    void GoPrevScreen() { GoToScreen(currentScreen - 1); }

    void OnWake() override;

private:
    CheaterPlace Place() const;

    std::vector<std::pair<SceneObject*, Toggle*>> _here;
};

}
