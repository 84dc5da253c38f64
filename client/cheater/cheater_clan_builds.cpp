#include "client/cheater/cheater_clan_builds.h"
#include "base/log/log.h"
#include "client/cheater/cheater.h"
#include "client/cheater/typed_number.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void CheaterClanBuilds::OnEnabled() {
    isChanged = false;
    if (!_profileController->profileData->clanBuildProfile) return;
    auto price = GetBuildDonateMax();
    building->SetActive(price.has_value());
    if (price) txtDonateTitle->text = Format("Set Donation Build ( <={0})", *price - 1);
}

std::optional<int> CheaterClanBuilds::GetBuildDonateMax() const {
    auto& clan = *_profileController->profileData->clanBuildProfile;
    int index = clan.currentBuildIndex;
    int level = index < clan.buildLevels.Count() ? clan.buildLevels[index] : 0;
    auto& levels = _clanBuildParamsList->clanParamsData->buildsList[index]->levels;
    return level < levels.Count() ? std::optional(levels[level]->upgradePrice) : std::nullopt;
}

bool CheaterClanBuilds::IsAvailable(const char* function) const {
    if (_profileController->profileData->clanBuildProfile) return true;
    Log::Warning(Format("[CheaterClanBuilds][{0}] Function is not available", function));
    return false;
}

void CheaterClanBuilds::SendValue(String method, int64_t value) {
    if (value < 1) return;
    _clientRpcController->Send("cheater", method, New<CheaterClanBuildCommonArgs>(int(value)));
    isChanged = true;
}

void CheaterClanBuilds::SetDonation() {
    if (!IsAvailable("SetDonation")) return;
    auto sum = TypedNumber(*donation);
    if (!sum) return;
    int64_t most = GetBuildDonateMax().value_or(0) - 1;
    if (*sum > most) donation->SetValue(std::to_string(most));
    SendValue("cheaterSetClanBuildDonation", std::min(*sum, most));
}

void CheaterClanBuilds::SetValue(const char* function, String method) {
    if (IsAvailable(function)) SendValue(method, TypedNumber<int>(*value).value_or(0));
}

void CheaterClanBuilds::SetBuildRewardTimer() {
    if (!IsAvailable("SetBuildRewardTimer")) return;
    auto typed = [](const InputField& field, int64_t ifEmpty) {
        return field.Value().IsNullOrEmpty() ? ifEmpty : TypedNumber(field).value_or(-1);
    };
    int64_t number = typed(*buildRewardNumber, 1), seconds = typed(*buildRewardTimer, 0);
    if (number < 1 || number > 5 || seconds < 0) return;
    Log::Debug("   SetBuildRewardTimer index = {0}   rewardTime = {1}", number - 1, seconds);
    _clientRpcController->Send("cheater", "cheaterSetClanBuildRewardTimer",
                               New<CheaterClanBuildIndexTimerArgs>(int(number - 1), seconds));
    isChanged = true;
}

void CheaterClanBuilds::Hide() {
    if (isChanged) _cheater->Restart();
    else CheaterWindow::Hide();
}

}
