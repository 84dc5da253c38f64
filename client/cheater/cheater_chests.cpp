#include "client/cheater/cheater_chests.h"
#include "base/log/log.h"
#include "client/cheater/cheater.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "common/content/references_containers.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

constexpr ChestType Offered[] = {
    ChestType::Free, ChestType::Glory, ChestType::Soldier, ChestType::Veteran, ChestType::Arsenal, ChestType::Superior,
    ChestType::Heroic, ChestType::Mulligan, ChestType::Resolve, ChestType::Treasure,
    ChestType::EventRates};  // the lost reward of the event

static bool NeedsSlot(ChestType type) {
    return type != ChestType::Free && type != ChestType::Glory && type != ChestType::EventRates;
}

void CheaterChests::OnWake() {
    CheaterWindow::OnWake();
    for (auto type : Offered) AddButton(type);
}

void CheaterChests::AddButton(ChestType type) {
    auto* button = Scenes::Copy(*chest->object, chest->object->Parent())->Get<CheaterBtnChest>();
    button->object->name = "chest_" + std::string(NameOf(type));
    button->object->SetActive(true);
    button->chestType = type;
    button->btnCheaterChestText->text = NameOf(type);
    button->chestImage->picture =
        _referencesContainers->iconResourcesCommon->GetChestSprite(std::string(NameOf(type)));
    // For as long as the scene lasts, also when a slot gets free
    button->btnCheaterChestButton->interactable =
        type == ChestType::Glory || type == ChestType::EventRates || _profileController->IsExistFreeSlot();
    button->btnCheaterChestButton->onClick.Add([=, this] {
        if (type == ChestType::EventRates) OnBtnSpecialChestClick();
        else OnBtnChestClick(type);
    });
    _buttons.push_back(button);
}

void CheaterChests::OnEnabled() {
    Hear(_profile->OnAddChest, &CheaterChests::OnAddChest);
    _getCountChest = 0;
    chestLog->text = "";
}

void CheaterChests::OnBtnChestClick(ChestType type) {
    Log::Debug("[CheaterChests][OnBtnChestClick] attempt get chest: {0}", type);
    _clientRpcController->Send("cheater", "cheaterAddChest", New<CheaterAddChestArgs>(type));
    ++_getCountChest;
    if (NeedsSlot(type)) return;  // the server tells of it
    Write(type);
    if (type == ChestType::Glory)  // there is one at a time
        for (auto* button : _buttons)
            if (button->chestType == type) button->btnCheaterChestButton->interactable = false;
}

void CheaterChests::Write(ChestType type) { chestLog->text = chestLog->text + Format("Add chest: {0}\n", type); }

void CheaterChests::OnAddChest(Ref<ChestSlot> slot) {
    auto& slots = _profileController->profileData->slots;
    if (slot->slotNumber >= 0 && slot->slotNumber < slots.Count()) slots[slot->slotNumber] = slot;
    Write(slot->chestType);
    if (_profileController->IsExistFreeSlot()) return;
    for (auto* button : _buttons)
        if (NeedsSlot(button->chestType)) button->btnCheaterChestButton->interactable = false;
}

void CheaterChests::OnBtnSpecialChestClick() {
    _profile->OnGetRewardChest.AddIfMissed(this, &CheaterChests::OnGetReward);
    _clientRpcController->Send("profile", "getEventLostReward");
}

void CheaterChests::OnGetReward(ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
    _profile->OnGetRewardChest.Remove(this, &CheaterChests::OnGetReward);
    _openCrateWindow->Show(type, loot);
    CheaterWindow::Hide();
    _cheater->ClosePanel();
}

void CheaterChests::Hide() {
    if (_getCountChest) _cheater->Restart();
    else CheaterWindow::Hide();
}

}
