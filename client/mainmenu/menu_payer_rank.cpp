#include "client/mainmenu/menu_payer_rank.h"
#include "base/log/log.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float SecondsBetweenChecks = 300;
constexpr int64_t SecondsOfWeek = 604800;

void MenuPayerRank::OnBegin() {
    if (_profileController->profileData) Start(SyncRankPayer());
}

Routine MenuPayerRank::SyncRankPayer() {
    for (;;) {
        CheckRankPayer();
        co_await Seconds(SecondsBetweenChecks);
    }
}

void MenuPayerRank::CheckRankPayer() {
    Log::Debug("<color=yellow>[MainMenuSceneController][CheckRankPayer]</color>");
    int64_t date = _profileController->playerData->lastCorrectionRankDate;
    int rank = _profileController->playerData->bufferRankPayer;
    int64_t passed = _time->Timestamp() - date;
    if (date < 1) return;
    if (passed < 1) return Log::Debug("[CheckRankPayer] timePassedLastPay: {0}", passed);
    if (rank == 1) return;
    int64_t weeks = passed / SecondsOfWeek;
    int newRank = int(std::max<int64_t>(rank - weeks, 1));
    Log::Debug("[CheckRankPayer] offsetCorrection: {0}, weekNotPayed: {1}, rank: {2}", date + SecondsOfWeek * weeks,
               weeks, newRank);
    _profileController->SetBufferRankPayer(newRank);
    _profileController->SetLastCorrectionRankDate(date + SecondsOfWeek * weeks);
}

}
