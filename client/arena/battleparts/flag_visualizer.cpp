#include "client/arena/battleparts/flag_visualizer.h"
#include "base/log/log.h"
#include "base/text/format.h"
#include "client/arena/battleparts/colors_controller.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/common/global_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

constexpr float ClothBegins = 0.59f;  // of the flag's height
constexpr float RestoredCloth = 0.31f;
constexpr float MOBILPOINT_BOOST_MOVE_TIME = 1.2f, MOBILPOINT_BOOST_WAIT_TIME = 0.5f,
                MOBILPOINT_BOOST_FADE_TIME = 0.1f, MOBILPOINT_BOOST_SCALE_FACTOR = 0.9f;

static bool IsOwned(WarringGroup side) { return side == WarringGroup::Player || side == WarringGroup::Enemy; }

void FlagVisualizer::Init() {
    BuildUp();
    _startMobilpointPosition = mobilpointBoost->LocalPosition();
}

void FlagVisualizer::OnEnabled() {
    if (_globalController->isMainTutorialActive)
        Hear(_battleUser->OnStartGameTimer, [this](int) { ShowStartEffect(); });
    else if (_restoreController) Hear(_restoreController->OnStartMatch, &FlagVisualizer::ShowStartEffect);
}

void FlagVisualizer::SetSideRot(BattleInfo::ArenaSide side) {
    if (side == BattleInfo::ArenaSide::Back) object->SetLocalAngles({0, 180, 0});
}

void FlagVisualizer::SetSide(WarringGroup side, CardInfo::Nation nation) {
    SetColor(side);
    if (IsOwned(side)) SetFill(1, 1);
    else SetFill(ClothBegins, 0);
    SetNationFlag(side, nation);
}

void FlagVisualizer::SetColor(WarringGroup side) {
    flagRenderer->side = capturingCircleFill->color = _colorsController->GetColor(side);
}

void FlagVisualizer::SetNationFlag(WarringGroup side, CardInfo::Nation nation) {
    if (!IsOwned(side)) return signFlag->Hide();
    _lastHolder = side;
    signFlag->board->SetTint(_colorsController->GetColor(side));  // whoever attacks it changes only the cloth
    if (nation != CardInfo::Nation::None)
        signFlag->Show(_referencesContainers->nationContainer->GetNationContainerData(nation)->iconNation);
}

void FlagVisualizer::SetFill(float cloth, float circle) {
    SetClothFill(cloth);
    capturingCircleFill->fill = circle;
}

void FlagVisualizer::SetClothFill(float value) {
    _fill = value;
    flagRenderer->SetEnabled(value > ClothBegins);  // pressed flat it would be a black line
    flagRenderer->object->SetLocalScale({1, (value - ClothBegins) / (1 - ClothBegins), 1});
}

void FlagVisualizer::CaptureBy(WarringGroup side, CardInfo::Nation nation, bool isRestore) {
    StopChangingValue();  // on a slow line it may still go on
    SetSide(side, nation);
    if (!isRestore) ShowCaptureEffect();
}

// One step of a capture may follow another. Only the first begins it.
void FlagVisualizer::ChangeValueTo(WarringGroup side, float seconds, bool toNeutral) {
    if (_changeValueSequence && _changeValueSequence->IsRunning()) StopChangingValue();
    else ShowFor(flagStartCapturingEffect, 2);
    if (!toNeutral && side != _lastHolder) signFlag->Hide();  // word of it may come before the last step's end
    SetColor(side);
    StartChange(side, seconds, toNeutral);
}

void FlagVisualizer::StartChange(WarringGroup side, float seconds, bool toNeutral) {
    auto hideCircle = [this] { capturingCircle->SetActive(false); };
    capturingCircle->SetActive(true);
    _changeValueSequence =
        Sequence(this)
            .Then(Tween::Between(this, [this] { return _fill; }, [this](float value) { SetClothFill(value); },
                                 toNeutral ? ClothBegins : 1, seconds))
            .With(Tween::To(this, capturingCircleFill->fill, toNeutral ? 0.f : 1.f, seconds))
            .Start({.onComplete = [=, this] {
                        hideCircle();
                        if (!toNeutral && side != _lastHolder) return;  // the server says when it is captured
                        signFlag->object->SetActive(!toNeutral);
                        OnHolder(toNeutral ? WarringGroup::Neutral : side);
                    },
                    .onStop = hideCircle});
}

void FlagVisualizer::StopChangingValue() {
    if (_changeValueSequence) _changeValueSequence->Stop();
}

void FlagVisualizer::ChangeRestoreValueTo(const FlagCapturingRestoreArgs& args) {
    StopChangingValue();
    if (args.allSeconds <= 0) Log::Warning("No time to take {0}", args.flagType);
    bool isLeftAlone = args.warringGroup == WarringGroup::Neutral && args.currentSeconds == 0;
    if (isLeftAlone || args.allSeconds <= 0) return SetSide(args.currentWarringGroup, args.nation);
    SetColor(args.warringGroup);
    SetNationFlag(args.currentWarringGroup, args.nation);
    float ratio = args.currentSeconds / args.allSeconds;
    if (ratio == 1) return SetFill(1, 1);
    SetFill(ClothBegins + RestoredCloth * ratio, ratio);
    StartChange(args.warringGroup, args.isToNeutral ? args.currentSeconds : args.allSeconds - args.currentSeconds,
                args.isToNeutral);
}

void FlagVisualizer::ShowFor(SceneObject* effect, float seconds) {
    effect->SetActive(true);
    DoAfterDelay(seconds, [=] { effect->SetActive(false); });
}

void FlagVisualizer::ShowCaptureEffect() {
    flagEffect->SetActive(false);  // so that it begins anew
    ShowFor(flagEffect, 1);
}

void FlagVisualizer::ShowStartEffect() {
    DoAfterDelay(startEffectDelay, [this] { flagStartEffect->SetActive(true); });
}

void FlagVisualizer::ShowMobilpointBoost(float boostValue) {
    StopMobilpointBoost();
    auto* label = mobilpointBoost.Get();
    mobilpointBoostCanvasGroup->opacity = 1;
    label->SetActive(true);
    label->SetLocalPosition(_startMobilpointPosition);
    mobilpointBoostText->text = Format("+ {0}", boostValue);
    auto* all = object->GetAbove<FlagsVisualizer>();
    auto end = [=, scale = label->LocalScale()] {
        label->SetLocalScale(scale);
        label->SetActive(false);
    };
    _mobilpointBoostSequence =
        Sequence(this)
            .Then(Move(label, all->GetMobilPointPosition(), MOBILPOINT_BOOST_MOVE_TIME))
            .With(ScaleTo(label, MOBILPOINT_BOOST_SCALE_FACTOR, MOBILPOINT_BOOST_MOVE_TIME))
            .Then(Fade(mobilpointBoostCanvasGroup.Get(), 1, MOBILPOINT_BOOST_WAIT_TIME))
            .Then(Fade(mobilpointBoostCanvasGroup.Get(), 0, MOBILPOINT_BOOST_FADE_TIME))
            .Start({.onComplete = end, .onStop = end});
}

void FlagVisualizer::StopMobilpointBoost() {
    if (_mobilpointBoostSequence) _mobilpointBoostSequence->Stop();
}

}
