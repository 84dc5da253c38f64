#pragma once
#include "common/base_behaviour.h"
#include "common/content/pfx_type.h"
#include "engine/effects/renderer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class Combatant;
class ParticlesController;

// Takes effects that stay on a combatant for a while.
class ICombatantSelfEffect {
public:
    virtual ~ICombatantSelfEffect() = default;
    virtual void AddSelfEffect(CombatantEffect type, float time, bool onCanvas) = 0;
};

// What floats over a combatant: its health and level, effects and emoji; and the circle that its side sees around it.
class CombatantVisualizer : public BaseBehaviour, public ICombatantSelfEffect {
public:
    CLASS(CombatantVisualizer, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) backlight,
        (Link<SceneObject>) hpCanvas,
        (Link<Image>) hpImage,
        (Link<Image>) levelImage,
        (Link<Text>) levelText,
        (const Picture*) enemyHpImage,
        (const Picture*) enemyLevelImage,
        (Link<SceneObject>) hpCount,       // a base's number
        (Link<Image>) hpCountImage,        // behind it
        (const Picture*) enemyHpCountImage,
        (Link<Text>) hpText,
        (Link<SceneObject>) unlimitedBar,  // for who can't be hurt
        (Link<SceneObject>) effectCanvas,
        (Link<Renderer>) fogOfWarEffect,
        (Vector3) emojiOffsetOnCanvas,
        (float, 2) multiplier,  // of the circle's radius
        (float, 0.25f) timeAnimShowFOW,
        (float, 0.4f) timeAnimHideFOW)

    void Init(ParticlesController* particlesController, Combatant& combatant, float hpCanvasHeight);

    void SetCombatantHp(float hpPercents);  // the part that is left
    void SetFullHp();
    void ShowCombatantHp();
    void HideCombatantHp() { hpCanvas->SetActive(false); }
    void ShowCombatantCanvaseEffect() { effectCanvas->SetActive(true); }
    void HideCombatantCanvaseEffect() { effectCanvas->SetActive(false); }

    void UpdateFogOfWarArea(float radius, bool anim);
    void AnimFogOfWarShow() { FadeFog(1, timeAnimShowFOW); }
    void AnimFogOfWarHide() { FadeFog(0, timeAnimHideFOW); }

    void AddSelfEffect(CombatantEffect type, float time, bool onCanvas) override;
    float GetEffectTime(CombatantEffect type, float defaultTime) const;
    void ShowEmoji(SceneObject* emojiObj, SceneObject* bubbleObj);
    void ShowBacklight() { backlight->SetActive(true); }
    void HideBacklight() { backlight->SetActive(false); }

private:
    const SceneObject* GetEffectObject(CombatantEffect type) const;
    void FadeFog(float opacity, float seconds);

    ParticlesController* _particlesController = nullptr;
    Combatant* _combatant = nullptr;
    float hpPart = 1;
};

}
