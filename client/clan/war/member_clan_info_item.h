#pragma once
#include "base/values/event.h"
#include "client/common/localisation/strings_getter.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/image.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// What a clan has taken of the map, the bases left out.
struct CaptureHexInfo {
    int captureHex = 0;
    int captureCity = 0;  // among these
    int addedInfluencePoints = 0;
};

// A clan in the standings of the war.
class MemberClanInfoItem : public BaseBehaviour {
public:
    CLASS(MemberClanInfoItem, BaseBehaviour)
    NEEDS((class ClanWarState*) _war, (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) numberInList,
        (Link<Image>) pnlRarity,             // the mark of the first three
        (Link<Text>) clanName,
        (Link<Image>) back,
        (Link<Image>) icon,
        (Link<ButtonClickHandler>) btnClanItem,
        (Link<Text>) txtCountCaptureHex,
        (Link<Text>) txtCountCaptureCity,
        (Link<Text>) txtAddedInfluencePoints,
        (Link<Text>) txtClanWarPoints,
        (Link<ButtonClickHandler>) btnRewardInfo,
        (Link<StringsGetter>) rewardLevel,
        (Link<SceneObject>) pnlWarningIcon,  // no chest yet
        (Link<SceneObject>) pnlRewardIcon)

    Event<String> OnClickClanInfoItem, OnClickReward;  // with the clan's id

    void Init(String clanId, const CaptureHexInfo& captureHexInfo, int place, bool hasChest);
};

}
