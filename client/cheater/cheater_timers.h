#pragma once
#include "base/values/record.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class DropDown;
class InputField;
}

namespace Kestrova::Client {

// When things of the menu are due again. The fields take minutes. Since the timers live in many places of the game, it
// begins anew once the server has moved one.
class CheaterTimers : public BaseBehaviour {
public:
    CLASS(CheaterTimers, BaseBehaviour)
    NEEDS(
        (class ClanUser*) _clanUser,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class Cheater>) _cheater,
        (Reference<class MenuChestController>) _menuChestController,
        (Reference<class PanelClanTabs>) _panelClanTabs)
    FIELDS(
        (Link<InputField>) shop,
        (Link<InputField>) freeChest,
        (Link<InputField>) gloryChest,
        (Link<InputField>) chest,
        (Link<DropDown>) numChest,
        (Link<InputField>) btnSwap,
        (Link<InputField>) rentCard,
        (Link<InputField>) requestCard,
        (Link<Button>) skipChestsCooldown)
    CALLS(EditTimerShop, EditTimerFreeChest, EditTimerGloryChest, EditTimerChest, EditTimerBtnSwap, EditTimerRentCard,
          EditTimerRequestCard, SkipTimerRequestCard, SkipTimerDonateCard, SkipChestsCooldown, BtnSwapResetCooldown)

    void EditTimerShop();
    void EditTimerFreeChest();
    void EditTimerGloryChest();
    void EditTimerChest();
    void EditTimerBtnSwap();
    void EditTimerRentCard();
    void EditTimerRequestCard();
    void SkipTimerRequestCard();
    void SkipTimerDonateCard();
    void SkipChestsCooldown();
    void BtnSwapResetCooldown();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void AskAndRestart(const char* method, Ref<Record> args, Event<>& answer);
    void SetTimeRequestCard(int64_t time);
    void SwapIsReady();
    void Restart();
};

}
