#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class EventController;
class OpenCrateWindow;
class Profile;
class ProfileController;
class ServerRequests;
struct LootFromChestData;

// Offers the chest of a league event that has ended before the player took it.
class LostRewardWnd : public WindowBehaviour {
public:
    CLASS(LostRewardWnd, WindowBehaviour)
    NEEDS(
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _serverRequests,
        (Reference<EventController>) _eventController,
        (Reference<OpenCrateWindow>) _openCrateWindow)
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
