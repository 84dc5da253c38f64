#pragma once
#include "base/values/enumeration.h"
#include "client/mainmenu/tabs/panel_common_tabs.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ClanSectionButton;
class ClanSectionRoot;
class ClanTimerRequestCard;
struct LeaveClanSuccessfullyArgs;
struct RemoveUserFromClanSuccessfullyArgs;
struct UpdateCardRequestingMessageArgs;

PLAIN_ENUM(PanelClanTabsType, SearchChat, CreateList, WarMap, Build, Friends)

// Named while it is the current one, with its picture raised
class PanelClanTabsElement : public PanelCommonTabsElement {
public:
    CLASS(PanelClanTabsElement, PanelCommonTabsElement)
    FIELDS((Link<SceneObject>) text, (float, 16) activeIconY, (float, -4) inactiveIconY)

    void SetActive(bool isActive) override;
};

// The sections of the clan screen. What the first two hold depends on whether the player is in a clan; he is led to the
// first one whenever that changes. The cards that clanmates gave him are shown here, too.
class PanelClanTabs : public PanelCommonTabs {
public:
    CLASS(PanelClanTabs, PanelCommonTabs)
    NEEDS(
        (class ProfileController*) _profileController,
        (class GlobalController*) _globalController,
        (Reference<class MenuRequestFriendlyBattleTop>) _menuRequestFriendlyBattleTop,
        (Reference<class HorizontalScrollSnap>) _pager,
        (class ClientRpcController*) _clientRpcController,
        (Reference<class CardsReceivedWindow>) _cardsReceivedWindow)
    FIELDS((Link<ClanTimerRequestCard>) timerUpdateDonationsCards)  // until the player may ask for cards again

    void SelectTab(int index) override { SelectTabClick(PanelClanTabsType(index), false); }
    void SelectTabClick(PanelClanTabsType tab, bool forceUpdate);
    void OpenAt(PanelClanTabsType tab);  // from another screen
    void UpdateCurrentTab();     // it opens anew
    void UpdateButtonsLabels();
    void ActivateButtonsBottom();
    void DeactivateButtonsBottom();
    bool IsOpenAt(PanelClanTabsType tab) const;  // before the player's eyes
    bool IsChatOpen() const { return IsOpenAt(PanelClanTabsType::SearchChat); }
    double DonateCardsSecLeft() const;
    void SetTimerUpdateDonationsCards(int64_t timeResetCurrentDonationsCard);
    void CheaterResetCurrentDonateCard();

    void PostClose() override;

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override;

private:
    void CloseAttachments();
    bool IsOpen() const;
    void ScreenContainerInit();
    void ShowSection(size_t index);
    void EnterClan();
    void FollowClan();
    void LeaveClan(Ref<LeaveClanSuccessfullyArgs> args);
    void RemoveFromClan(Ref<RemoveUserFromClanSuccessfullyArgs> args);
    void TimerUpdateDonationsCardsEnd();
    void ResetDonations();
    void CheckCardsReceivedData();
    void UpdateCardRequest(Ref<UpdateCardRequestingMessageArgs> args);

    std::vector<ClanSectionButton*> _sectionButtons;  // both by section
    std::vector<ClanSectionRoot*> _sectionRoot;
    bool _isInClan = false;  // by what the sections show
};

}
