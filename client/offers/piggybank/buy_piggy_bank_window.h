#pragma once
#include "client/mainmenu/chests/get_crate_window.h"

namespace Kestrova::Client {

class AnalyticsController;
class ChestRangeDataController;
class ChestTimer;
class LineTextInfoStack;
class OfferPiggyBank;
class PiggyBankReadyWindow;
class Profile;
class ProfileController;
struct OpenPiggyBankChestSuccessArgs;

// How full the piggy bank is, what it will hold, and its levels.
class BuyPiggyBankWindow : public WindowBehaviour {
public:
    CLASS(BuyPiggyBankWindow, WindowBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ChestRangeDataController*) _chestRangeDataController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<PiggyBankReadyWindow>) _piggyBankReadyWindow)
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
