#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// Shows the power cards that the player has just got, by rarity. A pack opens it by itself. Further ones wait until he
// has closed those before.
class GetPowerCardsWindow : public WindowBehaviour {
public:
    CLASS(GetPowerCardsWindow, WindowBehaviour)
    NEEDS((class Profile*) _profile)
    FIELDS((Link<SceneObject>) cards)  // has one for each rarity, by its name

    Event<> HideOpenCrateWindow;  // it was closed

    using WindowBehaviour::Show;
    void Show(const Map<String, int>& powerCards);  // by the rarity's name
    void Show(const List<Ref<RewardPowerCards>>& powerCards);
    void Hide() override;

    void OnEnabled() override;

private:
    std::vector<Map<String, int>> _waiting;
};

}
