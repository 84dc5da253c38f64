#include "client/arena/tutorial/tutorial_direct_control_arena_loader.h"
#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/data/tutorials.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void TutorialDirectControlArenaLoader::OnDestroyed() {
    TutorialArenaLoader::OnDestroyed();
    _globalController->isTutorialDirectControl = false;
}

void TutorialDirectControlArenaLoader::StartMatch() {
    TutorialArenaLoader::StartMatch();
    auto add = [this](CardType card, WarringGroup side) -> TutorialSquad& {
        auto place = battle->spawnPoints.GetSpawnPointVector(BattleInfo::Lane::Center, side);
        return battle->squads.AddNeededSquad(CardActivationInfoWithPos(card, place, 0), side, {.isFindNewPos = false});
    };
    auto& gun = add(CardType::DeployDivisionGun, WarringGroup::Player);
    gun.nonMoved = true;
    battle->Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(gun.spawnData, WarringGroup::Player));
    gun.UpdateFowRadius();
    auto base = battle->squads.baseSquads[0]->position;
    List<Vector2> pastTheGun = {{-15, 45}, {-15, -45}, base};  // which comes the other way on the same lane
    add(CardType::DeployTigerTank, WarringGroup::Enemy).MoveTo(base, pastTheGun);
}

void TutorialDirectControlArenaLoader::OnTickArenaLoader() {
    if (matchStatus != MatchGameStatus::Playing || CheckDestroyBase()) return;
    auto squads = battle->squads.GetAllSquadsByPlayer(WarringGroup::Player);
    if (!std::ranges::count(squads, SquadInfo::SquadType::DivisionGun, &TutorialSquad::squadType))
        ReceivingRewardsForPlayers(GameResults::Lose, GameResultsType::DestroyBase);
}

void TutorialDirectControlArenaLoader::GameFinished(GameResults result, GameResultsType) {
    if (result != GameResults::Win) return;
    auto& profile = *_profileController->profileData;
    profile.tutorialProfile->ChangeTutorialState("DirectControl", TutorialInfo::TutorialState::Played);
    _storage->PutSerialized(winner, profile.serverUserId);
    _clientRpcController->Send("profile", "setTutorialDirectControlToPlayed");
}

}
