#include "client/arena/tutorial/other_match.h"

namespace Kestrova::Client {

constexpr const char* Results[] = {
    "profile.FinishBattle", "profile.GameResult", "profile.GameResultEventDeathTime", "profile.GameResultEventAlps",
    "profile.GameResultEventRates"};

OtherMatch::OtherMatch(Map<String, ClientRpc*> components, const Profile& profile)
    : components(components), battleUser(components["battleUser"]), withoutScene(profile) {
    components.Set("battleUser", &unheard);
    for (auto* result : Results) components.Set(result, &withoutScene);
}

OtherMatch::~OtherMatch() {
    components.Set("battleUser", battleUser);
    for (auto* result : Results) components.Remove(result);
}

}
