#include "client/arena/tutorial/tutorial_direct_control_arena_loader.h"
#include <algorithm>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/tutorial/tutorial_trail.h"
#include "common/data/tutorials.h"
#include "common/strings.h"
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
    Start(ShowTheWay(&gun));
}

Routine TutorialDirectControlArenaLoader::ShowTheWay(const TutorialSquad* gun) {
    co_await Seconds(0.5f);  // he looks at the field first
    auto onScreen = [this](Vector2 place) { return _tutorialPanel->GetScreenPosition({place.x, 0, place.y}); };
    auto start = onScreen(gun->position);
    auto end = onScreen(battle->spawnPoints.GetBaseSpawnPointVector(WarringGroup::Enemy));
    auto screen = _tutorialPanel->CreateBuilder();
    screen->textPopup = Strings::Get("str_direct_control_drag");
    screen->popupPosition = {0, start.y - 205};
    screen->popupTags = {4};
    Vector2 tip = {TutorialTrail::Fingertip.x, TutorialTrail::Fingertip.y};  // this has to touch gun and base
    screen->handAnimation = {.points = {start - tip, start - tip, end - tip}, .length = 2};
    screen->Show();
    _tutorialPanel->Active(false);  // the gun has to feel his finger
    co_await Until([=, this] { return gun->isLed || !IsPlaying(); });
    _tutorialPanel->Hide(!IsPlaying());
}

Routine TutorialDirectControlArenaLoader::ExplainDefeat() {
    auto screen = _tutorialPanel->CreateBuilder();
    screen->textPopup = Strings::Get("str_direct_control_lost");
    screen->Show();
    co_await Seconds(2.5f);  // until the result comes
    _tutorialPanel->Hide(false);
}

void TutorialDirectControlArenaLoader::OnTickArenaLoader() {
    if (matchStatus != MatchGameStatus::Playing || CheckDestroyBase()) return;
    auto squads = battle->squads.GetAllSquadsByPlayer(WarringGroup::Player);
    if (!std::ranges::count(squads, SquadInfo::SquadType::DivisionGun, &TutorialSquad::squadType))
        ReceivingRewardsForPlayers(GameResults::Lose, GameResultsType::DestroyBase);
}

void TutorialDirectControlArenaLoader::GameFinished(GameResults result, GameResultsType) {
    if (result != GameResults::Win) return void(Start(ExplainDefeat()));
    auto& profile = *_profileController->profileData;
    profile.tutorialProfile->ChangeTutorialState("DirectControl", TutorialInfo::TutorialState::Played);
    _storage->PutSerialized(winner, profile.serverUserId);
    _clientRpcController->Send("profile", "setTutorialDirectControlToPlayed");
}

}
