#pragma once
#include "client/arena/battleparts/combatant.h"
#include "engine/effects/renderer.h"

namespace Kestrova::Client {

// What some soldiers, vehicles and buildings do besides fighting. All others are plain Combatants.

// The building that must not fall. Its health comes from the server, but for the first battles.
class Base : public Combatant {
public:
    CLASS(Base, Combatant)

    void InitCombatant() override;
    void TakeDamage(float damage, float powerDownArmor) override;
    void TakeDamagePercentsFromMaxHp(float percent, bool isAnim) override;
    void TakeDamagePercentsFromCurrentHp(float damagePercent) override;
    void MoveStop() override {}
    void SetVisible(bool flag) override;

protected:
    void SetDeadStart(int numDeath) override;
    void SetDeadEndPost() override;

private:
    void StartSmoke();
};

// A building that looks towards the enemy. In the winter wood there is snow on it.
class GunBunker : public Combatant {
public:
    CLASS(GunBunker, Combatant)
    void InitCombatant() override;
    void SetMaterial(List<Ref<Material>> materials) override;
    void MoveStop() override {}
};

// Its ruin stays.
class Watchtower : public Combatant {
public:
    CLASS(Watchtower, Combatant)
    void MoveStop() override {}

protected:
    void SetDeadEndPost() override {}
};

// Five pairs of shells fall along the field as it arrives.
class ArmorBreaker : public Combatant {
public:
    CLASS(ArmorBreaker, Combatant)
    void CreatCombatantFromServer() override;

private:
    Routine ShellField();
};

// They fire one after another, so that the flame goes on.
class Flamethrowers : public Combatant {
public:
    CLASS(Flamethrowers, Combatant)
    bool IsReadyToAttack() const override { return _isReadyToAttack; }

protected:
    void DetectTarget(Combatant& target) override;
    void LostTarget() override;
    void StartShot(int attackingCombatantIndex, Combatant& target, Action onStartFire, Action onEndFire) override;

private:
    Link<Squad> _currentTarget;
    bool _isReadyToAttack = false;
};

// They arrive at a run, within a field that speeds up others.
class Rangers : public Combatant {
public:
    CLASS(Rangers, Combatant)
    void CreatCombatantFromServer() override;
};

class Universal : public Combatant {
public:
    CLASS(Universal, Combatant)
    void ShowSpawnEffect() override;
};

// Heals within a circle, once it stands.
class Healer : public Combatant {
public:
    CLASS(Healer, Combatant)
    FIELDS((Link<SceneObject>) healCircle)
    void InitCombatant() override;

protected:
    void ShowDeadEffect() override;
};

class RocketVehicle : public Combatant {
public:
    CLASS(RocketVehicle, Combatant)

protected:
    void SetDeadStart(int numDeath) override;
};

// It never drives again.
class SAUTankDamaged : public Combatant {
public:
    CLASS(SAUTankDamaged, Combatant)
    void InitCombatant() override;
    void MoveToPoint() override { isMove = false; }
};

// Lightning, as strong as the squad's level allows.
class TeslaUnit : public Combatant {
public:
    CLASS(TeslaUnit, Combatant)
    void InitCombatant() override;
};

}
