#include "client/clan/editors/clan_card_editor.h"
#include "base/text/lower_case.h"
#include "client/clan/clan_section.h"
#include "client/clan/editors/badge_constructor_window.h"
#include "client/clan/editors/location_window.h"
#include "client/ui/stepper.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

using JoiningType = ClanInfo::JoiningType;

void ClanCardEditor::OnWake() {
    BuildUp();
    Show();
}

void ClanCardEditor::OnEnabled() {
    Hear(_badgeConstructorWindow->ChangeBadge, &ClanCardEditor::SetBadge);
    Hear(_locationWindow->ChangeLocation, &ClanCardEditor::SetLocation);
}

String ClanCardEditor::Description() const { return clanDescriptionField->Value(); }
int ClanCardEditor::Trophies() const { return trophies->number; }

void ClanCardEditor::Set(const ClanData& clan) {
    clanDescriptionField->SetValue(clan.description);
    badge = clan.badgeType;
    joiningType = clan.joiningType;
    location = clan.location;
    trophies->Set(clan.necessaryBattlePoints);
    Show();
}

void ClanCardEditor::Update(const ClanData& old, const ClanData& clan) {
    if (Description() == old.description) clanDescriptionField->SetValue(clan.description);
    if (badge == old.badgeType) badge = clan.badgeType;
    if (joiningType == old.joiningType) joiningType = clan.joiningType;
    if (location == old.location) location = clan.location;
    if (Trophies() == old.necessaryBattlePoints) trophies->Set(clan.necessaryBattlePoints);
    Show();
}

bool ClanCardEditor::IsChanged(const ClanData& clan) const {
    return Description() != clan.description || badge != clan.badgeType || joiningType != clan.joiningType ||
           location != clan.location || Trophies() != clan.necessaryBattlePoints;
}

void ClanCardEditor::Show() {
    badgeImage->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(badge));
    typeText->text = Strings::Get("str_clan_create_type_" + LowerCase(NameOf(joiningType)));
    locationText->text = LocationWindow::NameOf(location);
}

void ClanCardEditor::SetBadge(ClanInfo::BadgeType type) {
    badge = type;
    Show();
}

void ClanCardEditor::SetLocation(ClanInfo::Location value) {
    location = value;
    Show();
}

void ClanCardEditor::OnBadgeClick() { _badgeConstructorWindow->Show(); }
void ClanCardEditor::OnLocationClick() { _locationWindow->Show(object->GetAbove<ClanSectionRoot>()); }

// No leader can close his clan altogether, though the server can.
void ClanCardEditor::OnTypePrevClick() {
    joiningType = joiningType == JoiningType::Open ? JoiningType::InviteOnly : JoiningType::Open;
    Show();
}
void ClanCardEditor::OnTypeNextClick() {
    joiningType = joiningType == JoiningType::InviteOnly ? JoiningType::Open : JoiningType::InviteOnly;
    Show();
}

}
