#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/effects/renderer.h"
#include "engine/motion/tween.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct FlagCapturingRestoreArgs;

// The owner's nation, on a small board beside his flag. The board has his colour, since both may be of one nation, and
// can be read in the fog of war.
class SignFlag : public BaseBehaviour {
public:
    CLASS(SignFlag, BaseBehaviour)
    FIELDS((Link<PictureRenderer>) iconNation, (Link<PictureRenderer>) board)

    void Show(const Picture* icon) {
        iconNation->picture = icon;
        object->SetActive(true);
    }
    void Hide() { object->SetActive(false); }
};

// Shows who holds a flag and who takes it: the colour climbs up the cloth, and a ring around it fills in step.
class FlagVisualizer : public BaseBehaviour {
public:
    CLASS(FlagVisualizer, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class GlobalController*) _globalController,
        (Reference<class ColorsController>) _colorsController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class RestoreController>) _restoreController)
    FIELDS(
        (Link<ModelRenderer>) flagRenderer,  // the coloured cloth, which grows upwards
        (Link<SceneObject>) flagEffect,
        (Link<SceneObject>) flagStartEffect,
        (float) startEffectDelay,
        (Link<SceneObject>) flagStartCapturingEffect,
        (Link<SceneObject>) capturingCircle,
        (Link<Image>) capturingCircleFill,
        (Link<SceneObject>) mobilpointBoost,  // says how many points somebody has gained
        (Link<GroupFader>) mobilpointBoostCanvasGroup,
        (Link<Text>) mobilpointBoostText,
        (Link<SignFlag>) signFlag)

    // It has been taken from whoever held it, or is his again: he had come back in time, but that was told late.
    Event<WarringGroup> OnHolder;

    void Init();
    void SetSideRot(BattleInfo::ArenaSide side);
    void SetSide(WarringGroup side, CardInfo::Nation nation);
    void CaptureBy(WarringGroup side, CardInfo::Nation nation, bool isRestore);
    void ChangeValueTo(WarringGroup side, float seconds, bool toNeutral);
    void ChangeRestoreValueTo(const FlagCapturingRestoreArgs& args);
    void StopChangingValue();

    void ShowMobilpointBoost(float boostValue);
    void StopMobilpointBoost();

    void OnEnabled() override;

private:
    void SetColor(WarringGroup side);
    void SetNationFlag(WarringGroup side, CardInfo::Nation nation);
    void SetFill(float cloth, float circle);
    void SetClothFill(float value);
    void StartChange(WarringGroup side, float seconds, bool toNeutral);
    void ShowFor(SceneObject* effect, float seconds);
    void ShowCaptureEffect();
    void ShowStartEffect();

    WarringGroup _lastHolder = WarringGroup::None;  // whose nation the board has
    float _fill = 0;  // how high the colour stands on the flag; 1 is its top
    Vector3 _startMobilpointPosition;
    Ref<Tween> _changeValueSequence, _mobilpointBoostSequence;
};

}
