#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The one object of "init" that outlives every scene. Its switches are turned from afar.
class GlobalSceneObject : public BaseBehaviour {
public:
    CLASS(GlobalSceneObject, BaseBehaviour)

    static inline String clientSessionId;
    static inline bool isStartSession = true;  // the analytics session is still to be begun
    static inline bool isInitGame = false;     // the first data load of this process has completed
    static inline bool isButtonChestSpeedUpEnable = true;
    static inline bool isRentCardOnAds = true;
    static inline bool isCardSlotMachineOnAds = true;
    static inline bool isSwapOnAds = true;

    Event<> OnAppQuit;

    void OnWake() override;
    void OnBegin() override;
    void OnDisabled() override;

private:
    void RemoteUpdateHandle();
};

}
