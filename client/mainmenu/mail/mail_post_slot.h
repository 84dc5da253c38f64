#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/mail.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class ButtonClickHandler;

// A message in the list of the mail
class MailPostSlot : public BaseBehaviour {
public:
    CLASS(MailPostSlot, BaseBehaviour)
    FIELDS(
        (Link<Text>) titleText,
        (Link<Text>) messageText,
        (Link<Text>) timeText,
        (Link<SceneObject>) newIconObj,
        (Link<SceneObject>) rewardIconObj,
        (Link<ButtonClickHandler>) clickHandler)

    Event<int> OnClickSlot;  // with the message's id

    void SetSlotMail(const MailDataPreview& mail, String title, String time);
    void SetActiveNew(bool isNew) { newIconObj->SetActive(isNew); }
    void SetActiveRewardIcon(bool isHaveReward) { rewardIconObj->SetActive(isHaveReward); }
    int ClickId() const { return clickId; }

    void OnWake() override;

private:
    int clickId = 0;
};

}
