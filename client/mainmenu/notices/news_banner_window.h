#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// Announces an event or something new in the shop, and leads there.
class NewsBannerWindow : public WindowBehaviour {
public:
    CLASS(NewsBannerWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class HorizontalScrollSnap>) _screenContainer,
        (Reference<class ShopController>) _shopController,
        (Reference<class PanelBattleTabs>) _panelBattleTabs)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) descriptionText,
        (Link<Image>) iconImg)
    CALLS(OnConfirmClick)

    using WindowBehaviour::Show;
    void Show(String idNews);
    void Hide() override;  // however it closes, the news counts as seen
    bool IsBusy() const { return !_currentId.IsNullOrEmpty(); }  // with news that is shown, or will be

private:
    void OnConfirmClick();

    String _currentId;
};

}
