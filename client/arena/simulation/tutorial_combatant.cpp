#include "client/arena/simulation/tutorial_combatant.h"
#include <algorithm>
#include "client/arena/simulation/tutorial_squad.h"

namespace Kestrova::Client {

void TutorialCombatant::TakeDamage(float damage, float powerDownArmor) {
    float armor = std::max(squad->armor + squad->squadModifier.armorModifier - powerDownArmor, 0.f);
    Lose(std::max(damage - armor, 0.f));
}

void TutorialCombatant::TakeDamagePercent(float percent) { Lose(percent / 100 * maxHp); }

void TutorialCombatant::Lose(float health) {
    if (hp <= 0) return;
    hp -= health;
    if (hp > 0) return;
    isDestroyed = true;
    squad->DestroyCombatant();
}

}
