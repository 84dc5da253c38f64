#include <map>
#include "base/text/format.h"
#include "client/deck/metrics/metric_type.h"
#include "common/strings.h"

// The stats that a card can have, by the name under which content/catalogues/metrics lists them. What a row showed for
// the last card stays unless the rule says otherwise, so a rule that changes title or icon sets them for every card.

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Squad = SquadInfo::SquadType;
using Stat = float (ImprovementSquadData::*)(int level) const;

constexpr const char* Whole = "{0:#}";

static String InSeconds(const std::string& number) { return number + Strings::Get("str_deck_action_time_sec"); }

static void Look(AMetricType& type, const char* title, int icon) {
    type.d_Metric->SetText(Strings::Get(title));
    type.d_Metric->SetIcon(icon);
}

static bool Shows(AMetricType& type, const String& text, float count) {
    type.d_Metric->SetMetricMain({text, false, count});
    return true;
}
static bool Adds(AMetricType& type, float now, float next, const char* pattern = Whole, const char* unit = "") {
    return type.d_Metric->SetMetricAdd({"+" + Format(pattern, next - now) + unit, next});
}

// One number of the squad's table. No row shows a 0.
static MetricRule Plain(Stat stat, const char* text, const char* added = nullptr) {
    MetricRule rule;
    rule.main = [=](auto& type, auto& card, int level) {
        float value = ((*card.ofSquad).*stat)(level);
        return value != 0 && Shows(type, Format(text, value), value);
    };
    if (added) rule.add = [=](auto& type, auto& card, int level) {
        float next = ((*card.ofSquad).*stat)(level + 1);
        return next != 0 && Adds(type, ((*card.ofSquad).*stat)(level), next, added);
    };
    return rule;
}

namespace ActionTime {

struct Kind {
    std::vector<Squad> squads;
    const char* title;
    int icon;
    const char* pattern;
};
static const Kind kinds[] = {
    {{Squad::TigerTank, Squad::GunBunker}, "str_deck_stun_on_start", 5, "{0:.#}"},
    {{Squad::Sniper, Squad::TeslaTank, Squad::TeslaTower, Squad::TeslaRookie}, "str_deck_stun_on_attack", 5, "{0}"},
    {{Squad::Rangers, Squad::RangersTrio}, "str_deck_action_time_power_up", 0, "{0}"},
    {{Squad::Watchtower}, "str_deck_stun_on_dead", 5, "{0:.#}"},
    {{Squad::Barrack, Squad::Garage, Squad::TroopCarrier, Squad::Miner}, "str_deck_spawn_rate", 5, "{0}"},
    {{Squad::SturmTiger}, "str_deck_speed_up", 6, "{0}"},
};
static const Kind otherKind = {{}, "str_deck_action_time", 5, "{0}"};
// What these do in their time, other rows tell.
static const std::vector<Squad> silent = {Squad::Flamethrowers,      Squad::Commandos,  Squad::HealTent,
                                          Squad::FactoryMobilPoints, Squad::Technician, Squad::ShieldTrawl};
static const std::vector<CardType> withTimeOfTheirOwn = {CardType::TacticalCharge, CardType::TacticalSmokes,
                                                         CardType::TacticalFlares, CardType::TacticalChemicalAttack};

static bool IsIn(auto& list, auto value) { return std::find(list.begin(), list.end(), value) != list.end(); }

static const Kind& KindOf(Squad squad) {
    for (auto& kind : kinds)
        if (IsIn(kind.squads, squad)) return kind;
    return otherKind;
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    auto key = card.card->key;
    if (card.card->isCommander) {
        float time = card.ofCommander->GetActionTime(level);
        if (time <= 0) return false;
        bool isOperation = key == CardType::CommanderInfantryOperations;
        Look(type, isOperation ? "str_deck_action_time_text_1" : "str_deck_action_time", isOperation ? 3 : 0);
        return Shows(type, InSeconds(Format("{0:0.#}", time)), time);
    }
    if (IsIn(withTimeOfTheirOwn, key)) {
        if (key == CardType::TacticalSmokes) Look(type, "str_deck_action_time_text_2", 2);
        else if (key == CardType::TacticalChemicalAttack) Look(type, "str_deck_action_time_chemical_attack", 4);
        else Look(type, "str_deck_action_time", 0);
        float time = card.ofTactical->GetActionTime(level);
        return Shows(type, InSeconds(Format("{0:0.#}", time)), time);
    }
    float time = card.ofSquad->GetActionTime(level);
    if (time == 0 || IsIn(silent, card.squad)) return false;
    auto& kind = KindOf(card.squad);
    Look(type, kind.title, kind.icon);
    return Shows(type, InSeconds(Format(kind.pattern, time)), time);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    if (card.card->isCommander) {
        float now = card.ofCommander->GetActionTime(level), next = card.ofCommander->GetActionTime(level + 1);
        if (now <= 0 || next <= 0) return false;
        type.d_Metric->SetIcon(0);
        return Adds(type, now, next, "{0:0.#}");
    }
    if (IsIn(withTimeOfTheirOwn, card.card->key)) {
        type.d_Metric->SetIcon(card.card->key == CardType::TacticalChemicalAttack ? 4 : 0);
        return Adds(type, card.ofTactical->GetActionTime(level), card.ofTactical->GetActionTime(level + 1), "{0:0.#}");
    }
    float now = card.ofSquad->GetActionTime(level), next = card.ofSquad->GetActionTime(level + 1);
    if (card.IsTactical()) return card.HasSquad() && !card.IsSplash(level) && Adds(type, now, next, "{0:.#}");
    bool isPoweredUp = card.squad == Squad::Rangers || card.squad == Squad::RangersTrio;
    return isPoweredUp && now > 0 && next > 0 && Adds(type, now, next);
}

}

namespace AdditionalMobilPoints {

static float OfSquad(const CardStats& card, int level) {
    float points = card.ofSquad->GetAdditionalMobilPoints(level);
    float time = card.ofSquad->GetActionTime(level);
    return card.squad == Squad::FactoryMobilPoints && time != 0 ? points / time : points;
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (int points = card.ofTactical->GetAdditionalMobilPoints(level)) {
        Look(type, "str_deck_additional_mobil_points_for_death", 1);
        return Shows(type, Format("{0}", points), points);
    }
    float points = OfSquad(card, level);
    if (points == 0) return false;
    if (card.squad == Squad::FactoryMobilPoints) Look(type, "str_deck_additional_mobil_points_in_seconds", 2);
    else Look(type, "str_deck_additional_mobil_points_for_create", 0);
    return Shows(type, Format("{0:0.#}", points), points);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    int now = card.ofTactical->GetAdditionalMobilPoints(level);
    int next = card.ofTactical->GetAdditionalMobilPoints(level + 1);
    if (now || next) return Adds(type, now, next);
    return OfSquad(card, level + 1) != 0 && Adds(type, OfSquad(card, level), OfSquad(card, level + 1), "{0:0.#}");
}

}

namespace Armor {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    float armor = card.ofSquad->GetArmor(level);
    if (armor == 0) return false;
    if (card.squad == Squad::WarDogs) Look(type, "str_deck_briskness", 1);
    else Look(type, "str_deck_armor", 0);
    return Shows(type, Format("{0:0.0}", armor), armor);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    float next = card.ofSquad->GetArmor(level + 1);
    return next != 0 && Adds(type, card.ofSquad->GetArmor(level), next, "{0:0.0}");
}

}

static bool AttackInMove(AMetricType& type, const CardStats& card, int level) {
    return card.ofSquad->GetIsHeavy(level) && Shows(type, Strings::Get("str_deck_attack_in_move_text_yes"), 0);
}

static bool CoolDown(AMetricType& type, const CardStats& card, int) {
    float seconds = card.ofCommander->cooldown;
    return card.card->isCommander && Shows(type, InSeconds(Format(Whole, seconds)), seconds);
}

static bool Count(AMetricType& type, const CardStats& card, int) {
    int count = card.ofSquad->combatantsCount;
    if (!card.HasSquad() || count == 1) return false;
    bool comesThrice = card.card->key == CardType::TacticalBlizkrig || card.card->key == CardType::TacticalWalkingMine;
    return Shows(type, Format("x{0:#}", comesThrice ? count * 3 : count), count);
}

namespace Damage {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    float damage = card.ofSquad->GetDamageAttack(level);
    return !card.IsSplash(level) && damage > 0 && Shows(type, Format(Whole, damage), damage);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    return !card.IsSplash(level) &&
           Adds(type, card.ofSquad->GetDamageAttack(level), card.ofSquad->GetDamageAttack(level + 1));
}

}

namespace DamageZone {

// The only one that hurts by a part of what its victims have.
static const char* UnitOf(const CardStats& card) {
    return card.card->key == CardType::CommanderMassDamageTheory ? " %" : "";
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (card.card->isCommander) {
        int damage = card.ofCommander->GetDamageAttackZone(level);
        if (!card.card->isTactical || !damage) return false;
        bool isOnBase = card.card->key == CardType::CommanderInfantryOperations;
        Look(type, isOnBase ? "str_deck_damage_base" : "str_deck_damage_zone", 0);
        return Shows(type, Format(Whole, damage) + UnitOf(card), damage);
    }
    if (int damage = card.ofTactical->GetDamageAttackZone(level)) {
        if (card.card->key == CardType::TacticalChemicalAttack) Look(type, "str_deck_DPS", 1);
        else Look(type, "str_deck_damage_zone", 0);
        return Shows(type, Format(Whole, damage), damage);
    }
    if (!card.IsSplash(level)) return false;
    Look(type, "str_deck_damage_zone", 0);
    float damage = card.ofSquad->GetDamageAttack(level);
    return Shows(type, Format(Whole, damage), damage);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    if (card.card->isCommander)
        return card.card->isTactical && Adds(type, card.ofCommander->GetDamageAttackZone(level),
                                             card.ofCommander->GetDamageAttackZone(level + 1), Whole, UnitOf(card));
    int now = card.ofTactical->GetDamageAttackZone(level), next = card.ofTactical->GetDamageAttackZone(level + 1);
    if (now || next) return Adds(type, now, next);
    Stat stat = card.squad == Squad::ExplosiveTruck ? &ImprovementSquadData::GetDamageAttackForce
                                                    : &ImprovementSquadData::GetDamageAttack;
    return card.IsSplash(level) && Adds(type, ((*card.ofSquad).*stat)(level), ((*card.ofSquad).*stat)(level + 1));
}

}

namespace DPS {

static float Of(const CardStats& card, int level) {
    float delay = card.ofSquad->GetAttackDelay(level);
    return delay == 0 ? 0 : card.ofSquad->GetDamageAttack(level) / delay;
}
static bool Main(AMetricType& type, const CardStats& card, int level) {
    float damage = Of(card, level);
    return damage != 0 && Shows(type, Format(Whole, damage), damage);
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    float now = Of(card, level);
    return now != 0 && card.ofSquad->GetAttackDelay(level + 1) != 0 && Adds(type, now, Of(card, level + 1));
}

}

namespace Heal {

static String PerSecond(int heal) { return Strings::Get("str_deck_heal_per_second", heal); }

// Some spread it over their time.
static float OfSquad(const CardStats& card, int level) {
    float heal = card.ofSquad->GetHeal(level), time = card.ofSquad->GetActionTime(level);
    bool isSpread = card.squad == Squad::HealTent || card.squad == Squad::Technician;
    return isSpread && time != 0 ? heal / time : heal;
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (card.card->isCommander) {
        int heal = card.ofCommander->GetHeal(level);
        if (!heal) return false;
        Look(type, "str_deck_heal_sec", 0);
        bool isLasting = card.card->key == CardType::CommanderUnstoppableAttack;
        return Shows(type, isLasting ? PerSecond(heal) : String(Format("{0}%", heal)), heal);
    }
    if (int heal = card.ofTactical->GetHeal(level)) {
        Look(type, "str_deck_heal_sec", 0);
        return Shows(type, PerSecond(heal), heal);
    }
    float heal = OfSquad(card, level);
    if (heal == 0) return false;
    bool isAidKit = card.squad == Squad::Rangers;
    Look(type, isAidKit ? "str_deck_aid_kit" : "str_deck_heal_sec", isAidKit);
    return Shows(type, Format("{0}%", heal), heal);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    auto adds = [&](float now, float next) { return (now != 0 || next != 0) && Adds(type, now, next, "{0:0.#}"); };
    if (card.card->isCommander) return adds(card.ofCommander->GetHeal(level), card.ofCommander->GetHeal(level + 1));
    return adds(card.ofTactical->GetHeal(level), card.ofTactical->GetHeal(level + 1)) ||
           adds(OfSquad(card, level), OfSquad(card, level + 1));
}

}

namespace Hitpoints {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    float hp = card.ofSquad->GetHp(level);
    return card.HasSquad() && Shows(type, Format(Whole, hp), hp);
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    return card.HasSquad() && Adds(type, card.ofSquad->GetHp(level), card.ofSquad->GetHp(level + 1));
}

}

static bool IgnoreArmor(AMetricType& type, const CardStats& card, int) {
    bool ignoresArmor = card.ofTactical->GetIgnoreArmor() || card.ofSquad->GetIgnoreArmor();
    return ignoresArmor && Shows(type, Strings::Get("str_deck_ignore_armor_yes"), 0);
}

// Of the squad that the card's squad sends out.
namespace LevelSquad {

static bool SetTitle(AMetricType& type, const CardStats& card) {
    auto spawned = type.SpawnedCard(card);
    if (spawned) type.d_Metric->SetText(type.NameOf(spawned) + " " + Strings::Get("str_deck_level_squad"));
    return bool(spawned);
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (!SetTitle(type, card)) return false;
    int shown = card.IsTactical() ? type.GetSquadLevelFromTacticalCard(card.card, level) : level + 1;
    type.d_Metric->SetMetricMain({Format(Whole, shown), true, float(card.IsTactical() ? shown : level)});
    return true;
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    if (!SetTitle(type, card)) return false;
    int next = card.IsTactical() ? type.GetSquadLevelFromTacticalCard(card.card, level + 1) : level + 1;
    return Adds(type, next - 1, next);
}

}

// Damage that is a part of another one.
namespace PercentReduction {

static bool IsTesla(const CardStats& card) {
    return card.squad == Squad::TeslaTank || card.squad == Squad::TeslaTower || card.squad == Squad::TeslaRookie;
}
static float OfTactical(const CardStats& card, int level) {
    return std::max(0.f, card.ofTactical->GetPercentReduction(level)) *
           card.ofTactical->GetDamageAttackZone(level) / 100;
}
static float OfSquad(const CardStats& card, int level) {
    return std::max(0.f, card.ofSquad->GetPercentReduction(level)) * card.ofSquad->GetDamageAttack(level) / 100;
}

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (float damage = OfTactical(card, level); damage > 0) {
        Look(type, "str_deck_fleet_strike", 0);
        return Shows(type, Format("{0}", damage), damage);
    }
    float damage = OfSquad(card, level);
    if (damage <= 0) return false;
    if (IsTesla(card)) {
        Look(type, "str_deck_damping", 1);
        float percent = card.ofSquad->GetPercentReduction(level);
        return Shows(type, Format("{0}%", percent), percent);
    }
    if (card.squad == Squad::Flamethrowers) Look(type, "str_deck_death_damage_per_sec", 0);
    else if (card.squad == Squad::M20ArmorBreaker) Look(type, "str_deck_attack_lane", 0);
    else if (card.squad == Squad::GunBunker) Look(type, "str_deck_start_damage", 0);
    else Look(type, "str_deck_death_damage", 0);
    return Shows(type, Format("{0}", damage), damage);
}

static bool Add(AMetricType& type, const CardStats& card, int level) {
    auto value = [&](int at) {
        if (!card.HasSquad()) return OfTactical(card, at);
        return IsTesla(card) ? card.ofSquad->GetPercentReduction(at) : OfSquad(card, at);
    };
    float now = value(level), next = value(level + 1);
    bool hasMore = card.HasSquad() ? now > 0 && next > 0 : next > now;
    return hasMore && Adds(type, now, next, "{0:#.#}");
}

}

static bool PowerDown(AMetricType& type, const CardStats& card, int) {
    float percent = card.ofTactical->GetPowerDown();
    return percent != 0 && Shows(type, Format("-{0:#}%", percent), int(percent));
}

namespace PowerDownArmor {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    float percent = card.ofSquad->GetPowerDownArmor(level);
    return percent != 0 && Shows(type, Format("-{0:#}%", percent), int(percent));
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    float next = card.ofSquad->GetPowerDownArmor(level + 1);
    return next != 0 && Adds(type, card.ofSquad->GetPowerDownArmor(level), next);
}

}

namespace PowerUp {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    if (float percent = card.ofTactical->GetPowerUp()) {
        Look(type, "str_deck_power_up", 0);
        return Shows(type, Format("+{0:#}%", percent), int(percent));
    }
    float percent = card.ofSquad->GetPowerUp(level);
    if (percent <= 0) return false;
    bool isZeppelin = card.squad == Squad::Zeppelin;
    Look(type, isZeppelin ? "str_deck_power_down_zeppelin" : "str_deck_power_up", isZeppelin);
    return Shows(type, Format(isZeppelin ? "-{0:#}%" : "+{0:#}%", percent), int(percent));
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    float now = card.ofSquad->GetPowerUp(level), next = card.ofSquad->GetPowerUp(level + 1);
    return now > 0 && next > 0 && Adds(type, now, next, "{0}");
}

}

static bool RadiusAction(AMetricType& type, const CardStats& card, int level) {
    if (!card.IsTactical()) return false;
    float radius = card.ofTactical->radiusAction;
    bool isBuilding = card.HasSquad() && card.ofSquad->GetUnitType() == SquadInfo::UnitType::Building;
    if (radius > 0) return !isBuilding && Shows(type, Format(Whole, radius), radius);
    bool landsSquad = !card.card->deploySquadKey.IsNullOrEmpty();
    radius = card.ofSquad->GetRadiusAction(level);
    return landsSquad && radius > 0 && Shows(type, Format(Whole, radius), radius);
}

// How long a squad lives that hurts itself.
namespace SelfDamage {

static float Seconds(const CardStats& card, int level) {
    int squadLevel = card.ofTactical->GetLevelSquad(level);
    float hp = card.ofSquad->GetHp(squadLevel);
    float loss = hp * card.ofSquad->GetSelfDamagePercent(squadLevel) / 100;
    return loss > 0 ? hp / loss : hp;
}
static bool Main(AMetricType& type, const CardStats& card, int level) {
    int squadLevel = card.ofTactical->GetLevelSquad(level);
    if (squadLevel < 0 || card.ofSquad->GetSelfDamagePercent(squadLevel) <= 0) return false;
    Look(type, "str_deck_action_time", 0);
    float seconds = Seconds(card, level);
    return Shows(type, InSeconds(Format("{0:0.#}", seconds)), seconds);
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    return card.HasSquad() && Adds(type, Seconds(card, level), Seconds(card, level + 1), "{0:0.#}");
}

}

namespace ShotOnCreateOnDead {

static bool Main(AMetricType& type, const CardStats& card, int level) {
    float damage = card.ofSquad->GetDamageAttackForce(level);
    if (damage == 0) return false;
    if (card.ofSquad->GetShotOnCreate()) Look(type, "str_deck_shot_on_create", 0);
    else if (card.ofSquad->GetShotOnDead()) Look(type, "str_deck_shot_on_dead", 1);
    else return false;
    return Shows(type, Format(Whole, damage), damage);
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    return (card.ofSquad->GetShotOnCreate() || card.ofSquad->GetShotOnDead()) &&
           Adds(type, card.ofSquad->GetDamageAttackForce(level), card.ofSquad->GetDamageAttackForce(level + 1));
}

}

static bool Speed(AMetricType& type, const CardStats& card, int level) {
    static const std::pair<int, const char*> names[] = {  // up to a tenth of the number
        {0, "immovable"}, {30, "very_slow"}, {50, "very_slow2"}, {75, "slow"},       {90, "slow2"},
        {100, "medium"},  {120, "fast"},     {150, "very_fast"}, {170, "very_fast2"}};
    type.d_Metric->SetSizeDescription(type.d_Metric->speedWidth);
    if (!card.HasSquad()) return false;
    int speed = card.ofSquad->GetSpeed(level);
    std::string name;
    for (auto [limit, of] : names)
        if (name.empty() && limit >= speed * 10) name = of;
    return Shows(type, Strings::Get("str_deck_speed_" + name), 0);
}

// What a commander does when called upon. The first that he has counts.
namespace TargetActive {

struct Bonus {
    float (ImprovementGeneralData::*of)(int level) const;
    const char *title, *pattern, *unitOfMore;
    int icon;
};
static const Bonus bonuses[] = {
    {&ImprovementGeneralData::GetPowerUpAttack, "str_deck_damage_boost", "+{0:#}%", "", 0},
    {&ImprovementGeneralData::GetPowerUpArmor, "str_deck_target_active_2", "+{0:#}", "", 2},
    {&ImprovementGeneralData::GetPowerUpPointsRefill, "str_deck_target_active_1", "+{0:#}%", "%", 1}};

static bool Main(AMetricType& type, const CardStats& card, int level) {
    for (auto& bonus : bonuses) {
        float value = ((*card.ofCommander).*bonus.of)(level);
        if (value <= 0) continue;
        Look(type, bonus.title, bonus.icon);
        return Shows(type, Format(bonus.pattern, value), value);
    }
    return false;
}
static bool Add(AMetricType& type, const CardStats& card, int level) {
    for (auto& bonus : bonuses) {
        float next = ((*card.ofCommander).*bonus.of)(level + 1);
        if (next > 0) return Adds(type, ((*card.ofCommander).*bonus.of)(level), next, Whole, bonus.unitOfMore);
    }
    return false;
}

}

// What a commander always does for the deck. The first that he has counts.
static bool TargetPassive(AMetricType& type, const CardStats& card, int) {
    auto& commander = *card.ofCommander;
    auto shows = [&](const char* title, int icon, const char* pattern, float value) {
        Look(type, title, icon);
        return Shows(type, Format(pattern, value), value);
    };
    if (float hp = commander.GetPowerUpHp(); hp > 0) return shows("str_deck_target_passive_1", 0, "+{0:#}%", hp);
    if (float speed = commander.GetPowerUpFlagCapture(); speed > 0)
        return shows("str_deck_target_passive_2", 1, "+{0:#}%", speed);
    if (int price = commander.GetPowerDownPriceCard(); price >= 1) {
        bool isAttack = card.card->key == CardType::CommanderUnstoppableAttack;
        Look(type, isAttack ? "str_deck_target_passive_6" : "str_deck_target_passive_3", isAttack ? 5 : 2);
        return Shows(type, Format("-{0:#}", price), price);
    }
    if (float radius = commander.GetPowerUpRadiusAction(); radius > 0)
        return shows("str_deck_target_passive_4", 3, "+{0:#}", radius);
    if (float speed = commander.GetPowerUpSpeed(); speed > 0)
        return shows("str_deck_target_passive_5", 4, "+{0:#}", speed);
    float radius = commander.GetPowerUpRadiusAttack();
    return radius > 0 && shows("str_deck_target_passive_6", 4, "+{0:#}", radius);
}

const MetricRule* MetricRule::Find(const String& idClass) {
    using Data = ImprovementSquadData;
    static const std::map<std::string_view, MetricRule> rules = {
        {"MetricTypeActionTime", {ActionTime::Main, ActionTime::Add}},
        {"MetricTypeAdditionalMobilPoints", {AdditionalMobilPoints::Main, AdditionalMobilPoints::Add}},
        {"MetricTypeArmor", {Armor::Main, Armor::Add}},
        {"MetricTypeAttackInMove", {AttackInMove, {}}},
        {"MetricTypeCoolDown", {CoolDown, {}}},
        {"MetricTypeCount", {Count, {}}},
        {"MetricTypeCountActions", Plain(&Data::GetCountActions, Whole, Whole)},
        {"MetricTypeDamage", {Damage::Main, Damage::Add}},
        {"MetricTypeDamageZone", {DamageZone::Main, DamageZone::Add}},
        {"MetricTypeDeployTime", {[](auto&, auto&, int) { return false; }, {}}},
        {"MetricTypeDPS", {DPS::Main, DPS::Add}},
        {"MetricTypeExplosionDamage", Plain(&Data::GetExplosionDamage, "{0}", Whole)},
        {"MetricTypeHeal", {Heal::Main, Heal::Add}},
        {"MetricTypeHitpoints", {Hitpoints::Main, Hitpoints::Add}},
        {"MetricTypeHitSpeed", Plain(&Data::GetAttackDelay, "{0:0.##}", "{0:0.##}")},
        {"MetricTypeIgnoreArmor", {IgnoreArmor, {}}},
        {"MetricTypeLevelSquad", {LevelSquad::Main, LevelSquad::Add}},
        {"MetricTypePercentReduction", {PercentReduction::Main, PercentReduction::Add}},
        {"MetricTypePowerDown", {PowerDown, {}}},
        {"MetricTypePowerDownArmor", {PowerDownArmor::Main, PowerDownArmor::Add}},
        {"MetricTypePowerUp", {PowerUp::Main, PowerUp::Add}},
        {"MetricTypeRadiusAction", {RadiusAction, {}}},
        {"MetricRadiusAttack", Plain(&Data::GetRadiusAttack, Whole)},
        {"MetricTypeRadiusVisibility", Plain(&Data::GetRadiusVisibility, Whole)},
        {"MetricTypeSelfDamage", {SelfDamage::Main, SelfDamage::Add}},
        {"MetricTypeShotOnCreateOnDead", {ShotOnCreateOnDead::Main, ShotOnCreateOnDead::Add}},
        {"MetricTypeSpeed", {Speed, {}}},
        {"MetricTypeTargetActive", {TargetActive::Main, TargetActive::Add}},
        {"MetricTypeTargetPassive", {TargetPassive, {}}},
    };
    auto found = rules.find(idClass.Text());
    return found == rules.end() ? nullptr : &found->second;
}

}
