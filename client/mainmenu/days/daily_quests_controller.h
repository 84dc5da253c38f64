#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"
#include "common/data/daily.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class DailyQuestsElement;

// The player's quests, which go on over many days: each level of one takes more and pays dog tags.
class DailyQuestsController : public BaseBehaviour {
public:
    CLASS(DailyQuestsController, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class PointsFly>) _pointsFly)
    FIELDS((Link<SceneObject>) quest)  // each quest gets a copy

    bool IsRewardAvailable() const;

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void Init();
    void Init(const DailyQuestsProfileElement& one);
    void UpdateDailyQuestsElement(Ref<struct UpdateDailyQuestsElementArgs> args);
    void GetReward(String questId);
    void GetRewardQuest(Ref<struct GetRewardQuestArgs> args);

    Map<String, Link<DailyQuestsElement>> _questsElements;  // by the quest's id
    String _questRewardId;  // the quest that is being taken
};

}
