#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

struct LootFromChestData;

// Offers the chest of a league event that has ended before the player took it.
class LostRewardWnd : public WindowBehaviour {
public:
    CLASS(LostRewardWnd, WindowBehaviour)
    NEEDS(
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class EventController>) _eventController,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS((Link<Text>) league)
    CALLS(ClaimReward)

    using WindowBehaviour::Show;
    void Show(int chestLvl);
    void ClaimReward();
    void Close() override { ClaimReward(); }

    void OnEnabled() override;

private:
    void OnGetReward(Ref<LootFromChestData> loot);
    void EndEvent();

    Event<Ref<LootFromChestData>> _onReward;  // the server's answers, without those about other chests
    Event<> _onNoReward;
};

}
