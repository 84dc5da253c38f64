#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/clan.h"

namespace Engine {
class Image;
class Text;
struct Picture;
}

namespace Kestrova::Client {

// A clan that was found. A tap asks for its page.
class ClanListItem : public BaseBehaviour {
public:
    CLASS(ClanListItem, BaseBehaviour)
    FIELDS(
        (Link<Image>) icon,
        (Link<Text>) nameText,
        (Link<Text>) membersText,
        (Link<Text>) scoreText)
    CALLS(ShowClanInfo)

    String clanId = "";
    Event<String> OnShowClanInfo;

    void SetClanData(const ClanData& clan, const Picture* badge);
    void ShowClanInfo() { OnShowClanInfo(clanId); }
};

}
