#include "client/clan/panel_clan_tabs.h"
#include "base/log/log.h"
#include "client/clan/chat/cards_received_window.h"
#include "client/clan/clan_section.h"
#include "client/clan/clan_section_attachment.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void PanelClanTabsElement::SetActive(bool isActive) {
    PanelCommonTabsElement::SetActive(isActive);
    text->SetActive(isActive);
    auto& picture = *icon->object;
    picture.SetLocalPosition({picture.LocalPosition().x, isActive ? activeIconY : inactiveIconY, 0});
}

// While the clans are locked their sections don't wake, so that they get here what they need.
template <class Section> static void Collect(const SceneObject& panel, std::vector<Section*>& sections) {
    sections = panel.GetAllBelow<Section>(true);
    std::ranges::sort(sections, {}, &Section::tab);
    for (auto* section : sections) section->BuildUp();
}

void PanelClanTabs::OnWake() {
    Init();
    Collect(*object, _sectionButtons);
    Collect(*object, _sectionRoot);
    UpdateButtonsLabels();
    ShowSection(0);
    SetActiveTab(0);
}

void PanelClanTabs::OnEnabled() {
    auto& profile = *_profileController;
    Hear(_pager->OnScreenContainerInit, &PanelClanTabs::ScreenContainerInit);
    Hear(profile.OnJoinToClanSuccessfully, &PanelClanTabs::EnterClan);
    Hear(profile.OnClanCreateSuccessfully, &PanelClanTabs::EnterClan);
    Hear(profile.OnLeaveClanSuccessfully, &PanelClanTabs::LeaveClan);
    Hear(profile.OnRemoveUserFromClanSuccessfully, &PanelClanTabs::RemoveFromClan);
    Hear(profile.OnSendProfileClan, &PanelClanTabs::UpdateCurrentTab);
    Hear(profile.OnResetCurrentDonateCardToClan, &PanelClanTabs::ResetDonations);
    Hear(profile.OnUpdateCardRequestingMessage, &PanelClanTabs::UpdateCardRequest);
    Hear(profile.OnSetRestoreMainMenuData, &PanelClanTabs::CheckCardsReceivedData);
    Hear(profile.OnSetRestoreMainMenuData, &PanelClanTabs::FollowClan);
    if (!timerUpdateDonationsCards) return;
    Hear(timerUpdateDonationsCards->OnTimerEnd, &PanelClanTabs::TimerUpdateDonationsCardsEnd);
    ResetDonations();
}

void PanelClanTabs::OnBegin() { CheckCardsReceivedData(); }

// Back from a battle that began here, the player finds the section that he left.
void PanelClanTabs::ScreenContainerInit() {
    if (_globalController->currentExternalTab != PanelScreenType::Clans) return;
    int last = _globalController->innerTab.Get(PanelScreenType::Clans);
    if (PanelClanTabsType(last) == PanelClanTabsType::Friends) _menuRequestFriendlyBattleTop->GoToFriendTab();
    else SelectTabClick(PanelClanTabsType(last), false);
}

void PanelClanTabs::SelectTabClick(PanelClanTabsType tab, bool forceUpdate) {
    CloseAttachments();
    ShowSection(int(tab));
    if (IsOpen()) PanelCommonTabs::SelectTabClick(int(tab), forceUpdate);
    else SetActiveTab(int(tab));  // it opens with the screen
    _globalController->innerTab.Set(PanelScreenType::Clans, int(tab));
    if (IsChatOpen()) _profileController->SelectReadingChatReadMessageList();
    _profileController->UpdateClanChatMark();
}

// The section first, or the screen would open on the chat, which then counts as read.
void PanelClanTabs::OpenAt(PanelClanTabsType tab) {
    SelectTabClick(tab, false);
    _pager->MoveToScreen(int(PanelScreenType::Clans));
}

void PanelClanTabs::PostClose() {
    CloseAttachments();
    PanelCommonTabs::PostClose();
}

void PanelClanTabs::CloseAttachments() {
    for (auto* window : object->GetAllBelow<ClanSectionAttachment>()) window->Hide();
}

void PanelClanTabs::ShowSection(size_t index) {
    if (index < _sectionRoot.size()) _sectionRoot[index]->Show(_sectionButtons[index]->TextString());
}

void PanelClanTabs::UpdateCurrentTab() { SelectTabClick(PanelClanTabsType(currentBtnIndex), true); }

void PanelClanTabs::UpdateButtonsLabels() {
    _isInClan = _profileController->profileData && _profileController->profileData->InClan();
    for (auto* button : _sectionButtons) button->SetButtonText();
}

void PanelClanTabs::ActivateButtonsBottom() {
    for (auto& button : buttonsList) button->SetIteractable(true);
}
void PanelClanTabs::DeactivateButtonsBottom() {
    for (auto& button : buttonsList) button->SetIteractable(false);
}

bool PanelClanTabs::IsOpen() const { return PanelScreenType(_pager->currentScreen) == PanelScreenType::Clans; }

bool PanelClanTabs::IsOpenAt(PanelClanTabsType tab) const {
    return IsOpen() && PanelClanTabsType(currentBtnIndex) == tab;
}

void PanelClanTabs::EnterClan() {
    UpdateButtonsLabels();
    ResetDonations();
    SelectTabClick(PanelClanTabsType::SearchChat, true);
}

void PanelClanTabs::LeaveClan(Ref<LeaveClanSuccessfullyArgs> args) {
    if (args->leftClanUserId != _profileController->profileData->serverUserId) return;
    UpdateButtonsLabels();
    SelectTabClick(PanelClanTabsType::SearchChat, true);
}

void PanelClanTabs::RemoveFromClan(Ref<RemoveUserFromClanSuccessfullyArgs> args) {
    if (args->userId != _profileController->profileData->serverUserId) return;
    UpdateButtonsLabels();
    UpdateCurrentTab();
}

// The player came into a clan or out of it while the line was down.
void PanelClanTabs::FollowClan() {
    if (_profileController->profileData->InClan() != _isInClan) EnterClan();
}

// What the player is in his clan; none outside one.
static Ref<UserInClanDynamicData> Membership(const ProfileController& profile) {
    return profile.profileData && profile.profileData->InClan() ? profile.profileData->userInClanDynamicData : nullptr;
}

void PanelClanTabs::ResetDonations() {
    auto own = Membership(*_profileController);
    if (!own) return;
    Log::Debug("[PanelClanTabs] timeResetCurrentDonationsCard {0}", own->timeResetCurrentDonationsCard);
    SetTimerUpdateDonationsCards(own->timeResetCurrentDonationsCard);
}

void PanelClanTabs::SetTimerUpdateDonationsCards(int64_t timeResetCurrentDonationsCard) {
    timerUpdateDonationsCards->StartTimer(timeResetCurrentDonationsCard);
}

void PanelClanTabs::TimerUpdateDonationsCardsEnd() {
    _clientRpcController->Send("clanUser", "resetCurrentDonateCardToClan");
}

void PanelClanTabs::CheaterResetCurrentDonateCard() {
    timerUpdateDonationsCards->Stop();
    _clientRpcController->Send("cheater", "cheaterResetCurrentDonateCardToClan");
}

double PanelClanTabs::DonateCardsSecLeft() const { return timerUpdateDonationsCards->secondsLeft; }

// Cards that came while the player was away
void PanelClanTabs::CheckCardsReceivedData() {
    auto own = Membership(*_profileController);
    if (!own || !own->cardsReceivedData || own->cardsReceivedData->cardType == CardInfo::CardType::None) return;
    _cardsReceivedWindow->Show(own->cardsReceivedData, true);
}

void PanelClanTabs::UpdateCardRequest(Ref<UpdateCardRequestingMessageArgs> args) {
    auto& player = *_profileController->profileData;
    if (args->toUserId == player.serverUserId)
        _cardsReceivedWindow->Show(player.userInClanDynamicData->cardsReceivedData, false);
}

}
