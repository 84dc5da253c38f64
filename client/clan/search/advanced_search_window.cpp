#include "client/clan/search/advanced_search_window.h"
#include "client/clan/clan_section.h"
#include "client/clan/editors/location_window.h"
#include "client/ui/stepper.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

int AdvancedSearchWindow::currentMinMemberLevel() const { return minMemberLevel->number; }
int AdvancedSearchWindow::currentMaxMemberLevel() const { return maxMemberLevel->number; }
int AdvancedSearchWindow::currentClanPointsLevel() const { return clanPointsLevel->number; }

void AdvancedSearchWindow::Init() {
    ClanSectionAttachment::Init();
    ShowChoice();
}

void AdvancedSearchWindow::OnBegin() {
    _locationWindow->ChangeLocation.Add(this, &AdvancedSearchWindow::ChangeLocation);
}

void AdvancedSearchWindow::ShowChoice() {
    canJoinText->text = Strings::Get(onlyCanJoin ? "str_clan_advanced_search_can_join_on"
                                                 : "str_clan_advanced_search_can_join_off");
    locationText->text = LocationWindow::NameOf(currentLocation);
}

void AdvancedSearchWindow::ChangeCanJoin() {
    onlyCanJoin = !onlyCanJoin;
    ShowChoice();
}

void AdvancedSearchWindow::ChooseLocation() {
    _locationWindow->Show(_section);
}

void AdvancedSearchWindow::ChangeLocation(ClanInfo::Location location) {
    currentLocation = location;
    ShowChoice();
}

}
