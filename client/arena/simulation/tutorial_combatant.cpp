#include "client/arena/simulation/tutorial_combatant.h"
#include <algorithm>
#include <cmath>
#include <numbers>
#include "client/arena/simulation/tutorial_squad.h"

namespace Kestrova::Client {

Vector2 TutorialCombatant::PlaceOf(int number, int count) {
    constexpr Vector2 row[] = {{-1, 0}, {1, 0}, {0, 1}};
    if (count == 2 || count == 3) return row[number];
    if (number == 0) return {};
    float angle = float(90 + (number - 1) * (360 / (count - 1))) * std::numbers::pi_v<float> / 180;
    return {std::sin(angle), std::cos(angle)};
}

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
