#pragma once
#include "client/clan/panel_clan_tabs.h"

namespace Engine {
struct Picture;
class Text;
}

namespace Kestrova::Client {

// The tab of a section of the clan screen. What belongs to members only takes the place of the rest in a clan.
class ClanSectionButton : public PanelClanTabsElement {
public:
    CLASS(ClanSectionButton, PanelClanTabsElement)
    NEEDS((ProfileController*) _profileController)
    FIELDS(
        (PanelClanTabsType) tab,
        (String) textId,
        (String) textIdInClan,
        (const Picture*) picture,
        (const Picture*) pictureInClan,
        (Link<SceneObject>) markInClan)

    void SetButtonText();
    const String& TextString() const;
};

// A section of the clan screen, with the window that the player has there in a clan or without one.
class ClanSectionRoot : public BaseBehaviour {
public:
    CLASS(ClanSectionRoot, BaseBehaviour)
    NEEDS((ProfileController*) _profileController, (class AnalyticsController*) _analyticsController)
    FIELDS(
        (PanelClanTabsType) tab,
        (Link<Text>) topPanelText,
        (Link<SceneObject>) window,
        (Link<SceneObject>) windowInClan,  // if it is another one
        (String) reportsAs)                // to the statistics, whenever the player comes to the first one

    void Show(const String& title);
    void UpdateTextTopPanel(const String& title);
    void OpenWindow();
    void UpdateWindow();  // it begins anew
};

}
