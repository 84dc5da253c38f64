#pragma once
#include "base/values/vector2.h"

namespace Kestrova::Client {

class TutorialSquad;

// A soldier or a vehicle of a squad.
struct TutorialCombatant {
    TutorialSquad* squad;
    int id;  // 0, 1 … within its squad
    float hp, maxHp;
    Vector2 offset;  // from the middle of the squad
    bool isDestroyed = false;

    // From the middle of a squad of so many, whose radius is 1: up to three stand beside each other, more of them
    // around the first.
    static Vector2 PlaceOf(int number, int count);

    // Whoever has no health left falls at once, and perhaps his squad with him.
    void TakeDamage(float damage, float powerDownArmor = 0);  // the latter is armour that doesn't help him
    void TakeDamagePercent(float percent);                    // of his full health, whatever his armour
    void AddHp(float value) { hp += value; }                  // also above the maximum
    bool IsMaxHp() const { return hp == maxHp; }

private:
    void Lose(float health);
};

}
