#include "client/rpc/profile/rewards.h"
#include "server/requests.h"

namespace Server {

constexpr const char* Lesson = "DirectControl";

REQUESTS(Gifts) {
    // The lesson in leading squads by hand: offered, played, paid
    On("profile.addTutorialDirectControl", [](Player& player) {
        if (!player.tutorialProfile->ContainsTutorialType(Lesson)) player.tutorialProfile->AddTutorial(Lesson);
        player.tutorialProfile->ChangeTutorialState(Lesson, TutorialInfo::TutorialState::DontPlay);
    });
    On("profile.setTutorialDirectControlToPlayed", [](Player& player) {
        player.tutorialProfile->ChangeTutorialState(Lesson, TutorialInfo::TutorialState::Played);
    });
    On("profile.getTutorialDirectControlReward", [](Player& player) {
        if (player.tutorialProfile->GetTutorialState(Lesson) != TutorialInfo::TutorialState::Played)
            throw Refusal("he has no reward for a lesson");
        player.tutorialProfile->ChangeTutorialState(Lesson, TutorialInfo::TutorialState::Hide);
        int ammo = player.tutorialParams->tutorialData->rewardAmmo;
        player.ammo += ammo;
        player.Tell(New<ReceiveRewardTutorialDirectControlArgs>(ammo));
    });

    On("profile.tryGetRewardForUpdate", [](Player& player) {
        if (player.rewardForUpdateProfile->rewardReceived) throw Refusal("he has had this update's reward");
        player.rewardForUpdateProfile->rewardReceived = true;
        auto& reward = *player.patchUpdateDataClient;
        auto grant = New<GetRewardForUpdateArgs>();
        grant->dogTags = reward.dogTags;
        grant->chestType = reward.chestType;
        player.dogTags += reward.dogTags;
        if (reward.chestType != ChestType::None) {
            auto [loot, charge] = player.Open(reward.chestType, player.Arena());
            grant->loot = loot;
            grant->piggyBankPercentCharge = charge;
            grant->piggyBankCoolDown = player.piggyBankProfile->endCoolDown;
        }
        player.Tell(grant);
    });
}

}
