#include "common/triggers/trigger.h"

namespace Kestrova::Client {

namespace {

template <class T> bool Compare(ComparisonType comparison, const T* left, const T* right) {
    if (!left || !right) return false;
    switch (comparison) {
        case ComparisonType::Equals: return *left == *right;
        case ComparisonType::NotEquals: return *left != *right;
        case ComparisonType::More: return *left > *right;
        case ComparisonType::Less: return *left < *right;
        case ComparisonType::MoreOrEqual: return *left >= *right;
        case ComparisonType::LessOrEqual: return *left <= *right;
    }
    return false;
}

// For kinds without an order.
bool IsMet(ComparisonType comparison, bool isEqual) {
    return comparison == ComparisonType::Equals ? isEqual : comparison == ComparisonType::NotEquals && !isEqual;
}

}

Trigger::Condition::Condition(const TriggersDB::Condition& info) : TriggersDB::Condition(info) {
    CheckNames();
    bool hasTwo = type == ConditionType::And || type == ConditionType::Or;
    leftHandCondition = hasTwo || type == ConditionType::Not ? Generate(info.leftHandCondition) : nullptr;
    rightHandCondition = hasTwo ? Generate(info.rightHandCondition) : nullptr;
}

Ref<Trigger::Condition> Trigger::Condition::Generate(const Ref<TriggersDB::Condition>& info) {
    if (!info || info->type == ConditionType::Undefined) return nullptr;
    return New<Condition>(*info);
}

bool Trigger::Condition::IsReady(const TriggerParameters& parameters) const {
    auto isReady = [&](const Ref<Condition>& operand) { return operand && operand->IsReady(parameters); };
    switch (type) {
        case ConditionType::And: return isReady(Left()) && isReady(Right());
        case ConditionType::Or: return isReady(Left()) || isReady(Right());
        case ConditionType::Not: return !isReady(Left());
        case ConditionType::Event: return happened >= neededForReadiness;
        case ConditionType::TriggerDisposed: return happened > 0;
        case ConditionType::IntValue: {
            TriggerIntParameters other;
            bool hasOther = intValue == CompareWithOther && TryParse(stringValue, other);
            return Compare(comparisonType, parameters.intValues.Find(Parse<TriggerIntParameters>(valueKey)),
                           hasOther ? parameters.intValues.Find(other) : &intValue);
        }
        case ConditionType::FloatValue: {
            TriggerFloatParameters other;
            return Compare(comparisonType, parameters.floatValues.Find(Parse<TriggerFloatParameters>(valueKey)),
                           TryParse(stringValue, other) ? parameters.floatValues.Find(other) : &floatValue);
        }
        case ConditionType::BoolValue: {
            bool* value = parameters.boolValues.Find(Parse<TriggerBoolParameters>(valueKey));
            return IsMet(comparisonType, value && *value == boolValue);
        }
        case ConditionType::StringValue: {
            TriggerStringParameters other;
            String target = TryParse(stringValue, other) ? parameters.GetStringValue(other) : stringValue;
            return IsMet(comparisonType,
                         parameters.GetStringValue(Parse<TriggerStringParameters>(valueKey)) == target);
        }
        case ConditionType::SetValue:
            return IsMet(comparisonType,
                         parameters.IsContainedInSet(Parse<TriggerSetParameters>(valueKey), stringValue));
        case ConditionType::Undefined: break;
    }
    return false;
}

void Trigger::Condition::OnHappened(ConditionType what, const String& key, int number) {
    if (type == what && valueKey == key) happened += number;
    if (auto left = Left()) left->OnHappened(what, key, number);
    if (auto right = Right()) right->OnHappened(what, key, number);
}

void Trigger::Condition::Reset() {
    if (type == ConditionType::Event) happened = 0;
    if (auto left = Left()) left->Reset();
    if (auto right = Right()) right->Reset();
}

bool Trigger::Condition::Watches(ConditionType kind, const String& parameter) const {
    return (type == kind && valueKey == parameter) || (Left() && Left()->Watches(kind, parameter)) ||
           (Right() && Right()->Watches(kind, parameter));
}

void Trigger::Condition::CheckNames() const {
    switch (type) {
        case ConditionType::Event: Parse<TriggerEvents>(valueKey); break;
        case ConditionType::IntValue: Parse<TriggerIntParameters>(valueKey); break;
        case ConditionType::FloatValue: Parse<TriggerFloatParameters>(valueKey); break;
        case ConditionType::BoolValue: Parse<TriggerBoolParameters>(valueKey); break;
        case ConditionType::StringValue: Parse<TriggerStringParameters>(valueKey); break;
        case ConditionType::SetValue: Parse<TriggerSetParameters>(valueKey); break;
        default: break;
    }
    if (auto left = Left()) left->CheckNames();
    if (auto right = Right()) right->CheckNames();
}

}
