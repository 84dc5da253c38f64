#include "client/arena/ui/card_commander_visualizer.h"
#include <cmath>
#include "client/common/global_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

constexpr float CooldownTicksASecond = 10, TutorialCooldown = 20;

void CardCommanderVisualizer::OnEnabled() {
    Hear(_battleUser->OnCommanderRefill, &CardCommanderVisualizer::OnCommanderRefill);
}

void CardCommanderVisualizer::Init(Ref<CardData> info, int, int) {
    cardInfo = info;
    isCommander = canBePlayed = true;
    auto& looks = *_referencesContainers;
    backImage->picture = uiCardImage->picture = looks.cardContainer->GetCardBack(info->key);
    if (auto effect = looks.generalEffectContainer->Item(info->key)) uiCardIco->picture = effect->imageActiveEffect;
}

float CardCommanderVisualizer::Cooldown() const {
    auto data = _improvementGeneralListController->GetImprovementGeneralData(cardInfo->key);
    return data ? data->cooldown : 0;
}

void CardCommanderVisualizer::SetGrey(bool isGrey) {
    backImage->material = uiCardIco->material = isGrey ? materialGrayScale : nullptr;
}

void CardCommanderVisualizer::Rest(float from, float seconds) {
    AnimReadyToPlay(false);
    SetScale(1);
    canBePlayed = false;
    SetGrey(true);
    timerLeftImageSprite->object->SetActive(true);
    FillTimer(from, seconds);
}

void CardCommanderVisualizer::CommanderSetNotActive() {
    float seconds = Cooldown();
    if (_globalController->isMainTutorialActive) {
        seconds = TutorialCooldown;
        // The lesson about him is still to come.
        if (_profileController->playerData->completedStepBattleTutorial == 1 &&
            _triggerSystem->GetBoolValue(TriggerBoolParameters::is_arena_take_general) == false) return Rest(0, 0);
    }
    Rest(0, seconds);
    _currentTicksCardCommander = seconds * CooldownTicksASecond;
}

void CardCommanderVisualizer::OnCommanderRefill() {
    AnimReadyToPlay(true);
    SetScale(1);
    canBePlayed = true;
    SetGrey(false);
    timerLeftImageSprite->object->SetActive(false);
    FillTimer(0, 0);
    _currentTicksCardCommander = 0;
}

void CardCommanderVisualizer::RestoreFill(int ticks) {
    _currentTicksCardCommander = ticks;
    if (ticks == 0) return AnimReadyToPlay(true);
    float seconds = ticks / CooldownTicksASecond, all = Cooldown();
    Rest(all > seconds ? (all - seconds) / all : 0, seconds);
}

void CardCommanderVisualizer::RestoreFill() {
    float seconds = Cooldown();
    RestoreFill(std::isinf(seconds) ? 0 : int(seconds * CooldownTicksASecond));
}

float CardCommanderVisualizer::GetCurrentCooldown() const {
    return _currentTicksCardCommander * (1 - timerLeftImageMask->fill) / CooldownTicksASecond;
}

}
