#pragma once
#include "client/mainmenu/chests/get_crate_window.h"

namespace Kestrova::Client {

class ChestTimer;
class OfferPiggyBank;
struct OpenPiggyBankChestSuccessArgs;

// How full the piggy bank is, what it will hold, and its levels.
class BuyPiggyBankWindow : public WindowBehaviour {
public:
    CLASS(BuyPiggyBankWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ChestRangeDataController*) _chestRangeDataController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class PiggyBankReadyWindow>) _piggyBankReadyWindow)
    FIELDS(
        (Link<OfferPiggyBank>) btnOfferPiggyBank,  // the menu's button that leads here
        (Link<Image>) iconSafe,
        (List<const Picture*>) spritesLevelSafe,   // the last one for all that follow
        (Link<SceneObject>) pnlProgressBar,
        (Link<Image>) progressBarSafe,
        (Link<Text>) percentSafe,
        (Link<SceneObject>) pnlTimer,
        (Link<ChestTimer>) ownTimer,
        (Link<Text>) ammoText,
        (Link<Text>) dogtagsText,
        (List<Link<BuyLootCardInfo>>) cardInfos,
        (List<Link<SceneObject>>) objectChecks,    // a tick and a number for each level
        (List<Link<SceneObject>>) objectNumbers,
        (Link<SceneObject>) buyBtn)
    CALLS(TellToFill)

    void ShowWnd() override;
    void Hide() override;
    void ShowData();

    void OnEnabled() override;

private:
    void TellToFill();
    void OpenPiggyBankChestSuccess(Ref<OpenPiggyBankChestSuccessArgs> args);
};

}
