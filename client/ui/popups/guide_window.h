#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class Text;
struct Picture;
}

namespace Kestrova::Client {

// A page of a guide
class GuideScreen : public Component {
public:
    CLASS(GuideScreen, Component)
    FIELDS((const Picture*) sprite, (String) title, (String) description)  // keys of texts
};

// Explains the rules of a mode of the game, page by page.
class GuideWindow : public WindowBehaviour {
public:
    CLASS(GuideWindow, WindowBehaviour)
    MEMBER_PLAIN_ENUM(GuideType, Treasure, ClanWar, Raid, Build)
    FIELDS(
        (List<Link<SceneObject>>) guides,  // by GuideType; each holds its pages
        (Link<GroupFader>) content,        // what fades when the page is turned
        (Link<Image>) screenImage,
        (Link<Text>) txtTitle,
        (Link<Text>) txtDescription)
    CALLS(Show, SetNextScreen, SetPreviousScreen)

    void Show(GuideType guideType);
    void SetNextScreen() { Turn(+1); }
    void SetPreviousScreen() { Turn(-1); }

private:
    void Turn(int pages);
    void InitScreen();

    std::vector<GuideScreen*> _currentArray;
    int _currentScreen = 0;
};

}
