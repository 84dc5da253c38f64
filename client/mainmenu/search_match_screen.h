#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

class ProgressBarHint;

// What the player sees while the server seeks a match: the arena, and a button to cancel.
class SearchMatchScreen : public WindowBehaviour {
public:
    CLASS(SearchMatchScreen, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class SearchMatchController>) _searchMatchController)
    FIELDS(
        (Link<Image>) previewArena,
        (Link<Button>) cancelBtn,
        (Link<ProgressBarHint>) hint)
    CALLS(OnCancelClick)

    void Show() override;  // with the player's arena
    void Show(String arenaName);
    void Hide() override;  // which cancels the search
    void OnCancelClick();
    void SetButtonCancelInactive();
    bool IsTutorialBattleActive();

    void OnWake() override;

private:
    void OnFocus(bool hasFocus);
    void OnPause(bool isPause);
};

}
