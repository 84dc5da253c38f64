#include "client/clan/clan_section.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

static bool IsInClan(const ProfileController& profile) { return profile.profileData && profile.profileData->InClan(); }

void ClanSectionButton::SetButtonText() {
    bool isInClan = IsInClan(*_profileController);
    text->Get<Text>()->text = Strings::Get(isInClan && !textIdInClan.IsNullOrEmpty() ? textIdInClan : textId);
    icon->picture = isInClan && pictureInClan ? pictureInClan : picture;
    if (markInClan) markInClan->SetActive(isInClan);
}

const String& ClanSectionButton::TextString() const { return text->Get<Text>()->text; }

void ClanSectionRoot::Show(const String& title) {
    UpdateTextTopPanel(title);
    OpenWindow();
}

void ClanSectionRoot::UpdateTextTopPanel(const String& title) { topPanelText->text = title; }

void ClanSectionRoot::OpenWindow() {
    bool isForMembers = windowInClan && IsInClan(*_profileController);
    if (windowInClan) windowInClan->SetActive(isForMembers);
    if (window) window->SetActive(!isForMembers);
    if (!isForMembers && !reportsAs.IsNullOrEmpty()) _analyticsController->SendWindow(reportsAs, "opened");
}

void ClanSectionRoot::UpdateWindow() {
    if (window) window->SetActive(false);
    if (windowInClan) windowInClan->SetActive(false);
    OpenWindow();
}

}
