#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
struct Picture;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;

// The menu's button that leads to the piggy bank. It shows how full the bank is, and for a full one how long it can
// still be opened.
class OfferPiggyBank : public BaseBehaviour {
public:
    CLASS(OfferPiggyBank, BaseBehaviour)
    NEEDS(
        (Reference<class BuyPiggyBankWindow>) _buyPiggyBankWindow,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (class ServerRequests*) _server,
        (class AnalyticsController*) _analyticsController)
    FIELDS(
        (Link<SceneObject>) objActive,      // all that is to be seen
        (Link<SceneObject>) pnlProgressBar,
        (Link<SceneObject>) pnlTimer,
        (Link<ChestTimer>) ownTimer,
        (Link<Image>) progressBarSafe,
        (Link<Text>) percentSafe,
        (Link<Image>) safeIcon,
        (List<const Picture*>) safeLevels)  // the last one for all that follow
    CALLS(ShowWindow)

    void UpdateProgress();
    double GetTimeCoolDown() const;  // seconds
    void SetActive(bool isActive) { objActive->SetActive(isActive); }

    void OnWake() override;
    void OnEnabled() override;

private:
    void OnPause(bool isPause);
    void ShowWindow();
    void SetTimer();
    void TimerEnd();
    void BeginAnew();
};

}
