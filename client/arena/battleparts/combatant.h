#pragma once
#include "client/arena/battleparts/combatant_shot.h"
#include "client/arena/battleparts/combatant_visualizer.h"
#include "common/data/squad.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

class CombatantFall;
class CombatantMovementController;
class CombatantParticles;
class CombatantTexture;
class DependencyController;

// One soldier, vehicle or building of a squad. The server decides what happens to it; it only shows that. So its own
// hit points move its bar and never kill it: that its squad does.
//
// Each type of squad has its own in content/combatants/. What few types do besides lies in combatant_types.h.
// combatant.cpp sets it up and keeps its health, combatant_fight.cpp lets it move, aim and fire, combatant_looks.cpp
// shows and hides it, combatant_death.cpp lets it die.
class Combatant : public BaseBehaviour {
public:
    CLASS(Combatant, BaseBehaviour)
    FIELDS(
        (String, "MG") shot,         // how it fires, from content/catalogues/shots
        (float, 16) hpCanvasHeight,  // of its bar above the ground
        (PfxType, PfxType::Empty) deathFxType,
        (float) deathFxHeight,      // of the middle of that explosion
        (bool) isNeedDeadFallAnim,  // it falls once its death is over
        (Link<Animator>) thisAnimator)

    // Set up by its squad, once.
    void Init(const DependencyController& dependencies, Squad& squad, Ref<CombatantSpawnData> data,
              CombatantVisualizer* combatantVisualizer);
    virtual void InitCombatant() {}
    void ShowSpawnAnimation();
    virtual void ShowSpawnEffect() {}
    virtual void CreatCombatantFromServer() {}
    void DestroyParticles();  // of its arrival

    // Health. The armour that an attack ignores is taken off the squad's.
    virtual void TakeDamage(float damage, float powerDownArmor);
    virtual void TakeDamagePercentsFromMaxHp(float percent, bool isAnim);
    virtual void TakeDamagePercentsFromCurrentHp(float damagePercent);
    void OnHeal(float healCount);
    void OnHealPercent(float healPercent) { OnHeal(maxHp * healPercent / 100); }
    void UpdateBaseHp(float hp) { SetCurrentHp(hp); }
    void SetCurrentHp(float hp);
    void SetCombatantHp(float hpPercent) { visualizer->SetCombatantHp(hpPercent); }

    // Moving and fighting
    virtual void MoveToPoint();
    virtual void MoveStop();
    void UpdateSteps();  // in each frame
    void SetTarget(Squad* target);
    virtual bool IsReadyToAttack() const { return true; }
    using Action = std::function<void()>;
    void Fire(int attackingCombatantIndex, Squad& target, Action onStartFire, Action onEndFire);
    void Fire(Vector3 targetPosition, Action onStartFire, float timeFly = 1, Action onEndFire = nullptr);
    void FireLink(const std::vector<Squad*>& targetSquads, Action onStartFire);
    void ActivateSpecialAction();
    CombatantShot* GetShotEffectHandler();  // none when its bullets take no effects

    // Looks
    virtual void SetMaterial(List<Ref<Material>> materials);
    void SetVisibility(bool flag) { SetVisible(flag); }
    virtual void SetVisible(bool flag);
    bool GetVisible() const;
    void SetVisibleUnderFog();  // for a moment, since it has fired
    SceneObject* GetVisibleObject() const { return renderer; }
    void UpdateFowRadius(float radius);
    void SetCombatantInvisibleMaterial();
    void SetCombatantNormalMaterial();
    void ShowSelection();
    void HideSelection();

    void SetDead();

    Event<> NotifyCombatantIsSeen, NotifyCombatantIsLost, CombatantStartMove, CombatantStopMove;

    // To be read only
    Ref<CombatantSpawnData> soldierData;  // with which it came
    int thisId = 0;
    Link<Squad> thisSquad;
    SquadInfo::UnitType unitType = SquadInfo::UnitType::None;  // of its squad, which its bullets may outlive
    Vector3 offSet;  // from the squad's place
    float currentHp = 0, maxHp = 0;
    float delayBetweenDamage = 0;  // of a chain of lightning, in seconds
    bool isMove = false, isDead = false, isDestroyed = false;
    bool hasSteps = false;  // it gets on, ordered or not
    bool isAngleAttack = false;  // it has somebody to aim at
    const DependencyController* dependencies = nullptr;
    CombatantMovementController* movement = nullptr;
    CombatantVisualizer* visualizer = nullptr;
    CombatantTexture* texture = nullptr;
    CombatantSlots* slots = nullptr;

protected:
    virtual void StartShot(int attackingCombatantIndex, Combatant& target, Action onStartFire, Action onEndFire);
    virtual void DetectTarget(Combatant&) {}
    virtual void LostTarget();
    virtual void SetDeadStart(int numDeath);
    virtual void ShowDeadEffect();
    virtual void SetDeadEndPost();
    void DamageAnim();
    bool CanAnimate() const { return thisAnimator && thisAnimator->IsInitialized(); }

    std::unique_ptr<CombatantShot> _combatantShot;

private:
    float ClipLength(const char* state) const;  // 0 when the model has no such motion
    bool Has(const char* state) const { return ClipLength(state) > 0; }
    void SetUnitDestination();
    void AttackAnim();
    void UpdateHpBar();
    void DropTarget();
    void HideUnderFogEnd();

    CombatantFall* _combatantFall = nullptr;
    CombatantParticles* _combatantParticles = nullptr;
    SceneObject* renderer = nullptr;  // the part that is hidden with it
    bool isSeen = false;
    Vector3 _lastPlace;  // in the last frame
    RoutineHandle _hidingUnderFog = 0;
};

}
