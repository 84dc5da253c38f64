#pragma once
#include "client/cheater/cheater_window.h"
#include "common/data/chest.h"
#include "common/data/mail.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct LootFromChestData;

// A chest to be had
class CheaterBtnChest : public BaseBehaviour {
public:
    CLASS(CheaterBtnChest, BaseBehaviour)
    FIELDS((Link<Text>) btnCheaterChestText, (Link<Button>) btnCheaterChestButton, (Link<Image>) chestImage)

    ChestType chestType = ChestType::None;
};

// Gives the player chests. Since slots and timers live in many places of the game, it begins anew after that.
class CheaterChests : public CheaterWindow {
public:
    CLASS(CheaterChests, CheaterWindow)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class Cheater>) _cheater,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<CheaterBtnChest>) chest, (Link<Text>) chestLog)  // the model of all buttons

    void Hide() override;

    void OnWake() override;
    void OnEnabled() override;

private:
    void AddButton(ChestType type);
    void OnBtnChestClick(ChestType type);
    void OnBtnSpecialChestClick();
    void OnGetReward(ChestType type, Ref<LootFromChestData> loot, MailSourceType);
    void OnAddChest(Ref<ChestSlot> slot);
    void Write(ChestType type);

    std::vector<CheaterBtnChest*> _buttons;
    int _getCountChest = 0;  // since it opened
};

}
