#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/event.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class EventTimer;

// What a battle costs in each league. It unfolds when it is pressed.
class EventRatesMenuLeaguePnl : public BaseBehaviour {
public:
    CLASS(EventRatesMenuLeaguePnl, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) showBtnArrow,
        (Link<GroupFader>) rows,
        (List<Link<Text>>) priceList)  // by league; each lies on the league's name
    CALLS(Click)

    void SetRatesInfo(const List<int>& eventRatesPriceList);
    void Click();

private:
    bool _isOpened = false;
};

// "Rates": a battle for a bet. Three medals lead to the next league, and the highest one reached pays a chest in the end.
class EventRatesMenuController : public BaseBehaviour {
public:
    CLASS(EventRatesMenuController, BaseBehaviour)
    NEEDS((class GlobalController*) _globalController, (class ProfileController*) _profileController)
    FIELDS(
        (Link<EventTimer>) eventTimer,
        (Link<Text>) leagueText,
        (Link<Text>) chestLevelText,
        (Link<Text>) startPlayPriceText,
        (Link<Text>) medalsCountText,
        (Link<EventRatesMenuLeaguePnl>) leaguePnl)

    static constexpr int MAX_MEDALS_COUNT = 3;

    void Init(const PlayerEventProfileFixed& event, TimeSpan left, int64_t end);
    void SetMedal(int medals);
    void SetStage(int stage);
};

}
