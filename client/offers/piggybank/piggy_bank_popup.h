#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// Slides in after a chest was opened and shows how the piggy bank has filled.
class PiggyBankPopup : public BaseBehaviour {
public:
    CLASS(PiggyBankPopup, BaseBehaviour)
    NEEDS(
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (Reference<class PiggyBankReadyWindow>) _piggyBankReadyWindow,
        (class ProfileController*) _profileController,
        (Reference<class HorizontalScrollSnap>) _horizontalScrollSnap)
    FIELDS(
        (Link<SceneObject>) movePanel,
        (Link<Image>) progressBarSafe,
        (Link<Text>) percentSafe)
    CALLS(ClickShowDialog)

    void ClickShowDialog();
    void HideForce();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void UpdateProgress();
    void TryShowPanel();
    void Charge(int oldPercent, int newPercent);
    void HidePanel();
    void SetProgress(int progressPercent);
    void Slide(float x, std::function<void()> onComplete);

    bool _needShowPanel = false;      // the bank has changed while a chest was open
    bool _needShowAnimReady = false;  // it is full
};

}
