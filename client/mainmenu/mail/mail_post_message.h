#pragma once
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "common/data/mail.h"
#include "engine/input/pointer.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class ScrollView;
class Text;
}

namespace Kestrova::Client {

struct LootFromChestData;

// One thing that comes with a message
class RewardData : public Component {
public:
    CLASS(RewardData, Component)
    FIELDS((Link<Image>) icon, (Link<Text>) count)
};

// The message that the player reads. Its links lead to the browser, and what came with it can be taken.
class MailPostMessage : public BaseBehaviour, public IPointerClick {
public:
    CLASS(MailPostMessage, BaseBehaviour)
    NEEDS(
        (class StringsInitializer*) _stringsInitializer,
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class MailPostController>) _mailPostWindow)
    FIELDS(
        (Link<Text>) txtTheme,
        (Link<Text>) txtHeader,
        (Link<Text>) txtTimeGet,
        (Link<Text>) txtTimeRemove,
        (Link<ScrollView>) messageBody,
        (Link<Text>) txtMessage,
        (Link<SceneObject>) pnlReward,
        (List<Link<RewardData>>) rewardList,  // ammo, dog tags, then cards
        (float, 320) bottomWithReward,        // where the message's room ends
        (float, 146) bottomAlone)
    CALLS(ClickGetReward)

    void SetParameters(Ref<MailDataExt> mailData);
    int MessageId() const { return _messageId; }
    void HideReward() { pnlReward->SetActive(false); }
    void ClickGetReward();
    void HandleLinkClick(String linkId);

    void OnPointerClick(PointerEvent* event) override;
    void OnWake() override { BuildUp(); }

private:
    void GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot, MailSourceType mailSourceType);
    void ShowReward(Ref<MailReward> reward);
    String DateText(int64_t milliseconds) const;

    int _messageId = 0;
};

}
