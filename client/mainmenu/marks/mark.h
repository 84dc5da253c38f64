#pragma once
#include <optional>
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// A badge on a button or tab: something there waits for the player. It counts by itself while its object is shown, so
// nobody has to start it. CheckMarks counts anew where no event tells of a change.
//
//     Badge use=widgets/badge: MarkShop indexButton=0
class Mark : public BaseBehaviour {
public:
    CLASS(Mark, BaseBehaviour)
    NEEDS((class ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) markRed,
        (Link<Text>) markRedText,
        (Link<SceneObject>) markGreen,  // in its place, where something can be done at once
        (Link<Text>) markGreenText,
        (int) indexButton)  // the menu's button that leads here, for PlayerData::markRed

    virtual void CheckMarks() { ShowRed(Count()); }

    void ShowRed(int count);  // nothing for 0
    void ShowGreen(int count);

    void OnWake() override;
    void OnEnabled() override;

protected:
    virtual void Listen() {}  // to all after which it counts anew: CountAfter(_profileController->OnChangeAmmo)
    virtual int Count() { return 0; }
    template <class Event> void CountAfter(Event& event) { Hear(event, &Mark::CheckMarks); }
    template <class Items, class Test> static int CountOf(const Items& items, Test test) {
        int count = 0;
        if (!items.IsNull())
            for (auto& item : items) count += bool(test(item));
        return count;
    }

private:
    std::optional<bool> _isRed;
};

}
