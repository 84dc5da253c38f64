#include "client/clan/buildings/build_action_button.h"
#include "client/clan/buildings/build_donation_icon_element.h"
#include "client/clan/buildings/build_donation_list_element.h"
#include "common/strings.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void BuildDonationIconElement::SetLevel(int level) {
    txtLevel->text = Strings::Get("str_clan_build_info_level") + std::to_string(std::max(level, 1));
    picture->material = level == 0 ? notActiveMaterial : nullptr;
}

void BuildDonationListElement::Show(int place, const MemberBuildData& member, Deed deed) {
    numberTxt->text = std::to_string(place + 1);
    backNumber->object->SetActive(place < colorBackNumbers.Count());
    if (place < colorBackNumbers.Count()) backNumber->color = colorBackNumbers[place];
    nameTxt->text = member.name;
    nameTxt->color = member.nameColor;
    memberTxt->text = Strings::Get(member.memberType == ClanInfo::MemberType::Leader ? "str_clan_info_leader"
                                                                                     : "str_clan_info_member");
    pnlDonationObj->SetActive(deed == Donation);
    donationCount->text = std::to_string(member.donate);
    pnlForceTimeObj->SetActive(deed == ForceTime);
    forceTimeCount->text = CommonMainMenuTimer::GetTimerString(TimeSpan::FromSeconds(double(member.forceTime)));
}

void BuildActionButton::SetLimit(int count, int limit, int64_t periodEnd) {
    auto left = _time->Until(periodEnd);
    bool isUsedUp = count >= limit && left >= TimeSpan();
    timer->StartTimer(periodEnd);
    isUsedUp ? timer->ShowTimer() : timer->HideTimer();
    price->SetActive(!isUsedUp);
    Get<ButtonClickHandler>()->SetInteractable(!isUsedUp);
}

}
