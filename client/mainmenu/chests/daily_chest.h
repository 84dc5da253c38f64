#pragma once
#include <array>
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class Image;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;

// The free chests of the shop: there is one each half of the slot's time, and two are kept at most.
class DailyChest : public BaseBehaviour {
public:
    CLASS(DailyChest, BaseBehaviour)
    NEEDS(
        (Time*) _time,
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class ShopController>) _shopController)
    FIELDS(
        (Link<Button>) dailyChestObj,
        (Link<SceneObject>) activeGroup,  // until there is one
        (Link<SceneObject>) openGroup,
        (Link<SceneObject>) next,         // the countdown to the next one, while there is room
        (Link<ChestTimer>) chestTimer,
        (List<Link<Image>>) chestsImage)  // the last of the two is ready first
    CALLS(OpenChestRequest)

    void SetChestState(Ref<ChestSlot> chestInfo);
    void OpenChestRequest();
    bool TryOpenSecondChest();  // after the first one, if it is ready, too

    TimeSpan GetTimeLeft() const;  // until both are there
    int GetCountChests(TimeSpan left) const;
    int GetTotalTime() const { return _chestSlot->totalTime; }

    // When each will be there, in seconds from now; -1 for one that is. The developer panel may have just shortened
    // the time by some minutes.
    std::array<int64_t, 2> GetNotificationTimes(int64_t periodInMinutes = 0) const;

    void OnWake() override;

private:
    void Init();
    void SetChestToOpen(int ready);
    void SetReady(Component& item, bool isReady);

    Ref<ChestSlot> _chestSlot;
};

}
