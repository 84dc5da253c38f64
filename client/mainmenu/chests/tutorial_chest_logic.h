#pragma once
#include "base/values/ref.h"
#include "engine/objects/class_table.h"

namespace Vantrel {
struct Record;
class Time;
}

namespace Kestrova::Client {

// Plays the server's part for the chests of the main tutorial, all in the first slot. Each answer comes at once, and
// nothing is sent.
class TutorialChestLogic : public Object {
public:
    CLASS(TutorialChestLogic, Object)
    NEEDS(
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class GlobalController*) _globalController,
        (Time*) _time)

    void ShowSlotNecessaryDrop();
    void ChargeChest();      // for three seconds
    void ChargeLastChest();  // the same by the server's clock, when the tutorial is over
    void OpenChest();

private:
    int Step() const;
    void Answer(const char* method, Ref<Record> args);
};

}
