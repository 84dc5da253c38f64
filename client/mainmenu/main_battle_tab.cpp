#include "client/mainmenu/main_battle_tab.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/profile.h"
#include "common/content/references_containers.h"
#include "common/lists/arenas_info_list.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ArenaScrollSnap::OnEnabled() {
    Hear(_profile->OnSetRank, [this](auto args) { SetArena(args->arenaKey); });
    Hear(_profile->OnShowArenasChallengeTimeEnd, [this](auto args) {
        if (args->isSetNewRank) SetArena(args->arenaKey);
    });
    if (_profileController->profileData) SetArena(_profileController->profileData->arenaKey);
}

void ArenaScrollSnap::SetArena(String arenaKey) {
    bool isKnown = _arenasInfoList->GetArenaIndex(arenaKey) > 0;
    auto* look = isKnown ? _referencesContainers->iconResourcesMenu->GetPreviewArenaSprite(arenaKey) : nullptr;
    currentArenaElement->SetActive(look);  // none of a later version
    if (!look) return;
    picture->picture = look;
    name->text = NameOf(arenaKey);
}

// "Arena 1. Training Ground"
String ArenaScrollSnap::NameOf(const String& arenaKey) const {
    if (arenaKey == "arena_1" && _profileController->playerData->completedStepBattleTutorial <= 1)
        return Strings::Get("str_arena_tutorial_name");
    return Strings::Get("str_chest_arena", _arenasInfoList->GetArenaIndex(arenaKey)) + ". " +
           ArenasInfoList::NameOf(arenaKey);
}

void MainBattleTab::OnWake() {
    for (auto& animator : tabAnimators) _animationStateController.AddItems({animator.Get()});
}

void MainBattleTab::PreOpen() { _animationStateController.SetVisualsActive(true); }
void MainBattleTab::PostClose() { _animationStateController.SetVisualsActive(false); }

}
