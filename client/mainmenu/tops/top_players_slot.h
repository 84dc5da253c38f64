#pragma once
#include "base/values/event.h"
#include "client/rpc/profile/top_lists.h"
#include "common/base_behaviour.h"
#include "engine/values/color.h"

namespace Engine {
class Image;
class Text;
struct Picture;
}

namespace Kestrova::Client {

class ButtonClickHandler;

// A line of either top list: a player or a clan.
class TopPlayersSlot : public BaseBehaviour {
public:
    CLASS(TopPlayersSlot, BaseBehaviour)
    FIELDS(
        (Link<Text>) numberText,
        (Link<Image>) numberImg,  // behind the first three places
        (List<Color>) prizeColorList,
        (Link<SceneObject>) moveUpObj,  // places won or lost since the last list
        (Link<Text>) moveUpText,
        (Link<SceneObject>) moveDownObj,
        (Link<Text>) moveDownText,
        (Link<SceneObject>) moveEquallyObj,
        (Link<Text>) playerNameText,
        (Link<Text>) clanNameText,      // below a player's name
        (Link<Text>) clanOnlyNameText,  // in a list of clans
        (Link<Image>) clanIconImg,
        (Link<SceneObject>) levelObj,
        (Link<Text>) levelText,
        (Link<SceneObject>) memberObj,
        (Link<Text>) memberCountText,
        (Link<Text>) battlePointsText,
        (Link<Image>) backImg,
        (Color) defaultBackColor,
        (Color) ownBackColor,
        (Link<ButtonClickHandler>) clickHandler)

    Event<String> OnClickSlot;  // with the player's or the clan's id

    void SetSlotPlayers(const TopUser& user, const Picture* clanIcon, int level, Color nameColor);
    void SetSlotClans(const TopClan& clan, const Picture* clanIcon);
    void UpdateSlotClans(const ClanData& clan, const Picture* clanIcon);  // its place stays
    void SetSpecialBack();  // of this player's own line
    void SetDefaultBack();
    const String& ClickId() const { return clickId; }

    void OnWake() override;

private:
    void SetCommonParams(int64_t number, int64_t moving);
    void SetClanParams(const String& clanName, const Picture* clanIcon, int battlePoints);
    void SetOnlyClansParams(const String& clanName, int memberCount, int memberMaxCount);
    void ShowPartsOf(bool isClan);
    static String GetClanName(const String& clanName);

    String clickId = "";
};

}
