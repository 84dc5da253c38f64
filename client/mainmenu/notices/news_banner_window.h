#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class HorizontalScrollSnap;
class PanelBattleTabs;
class ProfileController;
class ReferencesContainers;
class ShopController;

// Announces an event or something new in the shop, and leads there.
class NewsBannerWindow : public WindowBehaviour {
public:
    CLASS(NewsBannerWindow, WindowBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (Reference<ReferencesContainers>) _referencesContainers,
        (Reference<HorizontalScrollSnap>) _screenContainer,
        (Reference<ShopController>) _shopController,
        (Reference<PanelBattleTabs>) _panelBattleTabs)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) descriptionText,
        (Link<Image>) iconImg)
    CALLS(OnConfirmClick)

    using WindowBehaviour::Show;
    void Show(String idNews);
    void Hide() override;  // however it closes, the news counts as seen

private:
    void OnConfirmClick();

    String _currentId;
};

}
