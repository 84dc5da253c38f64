#include "common/triggers/triggers_db_validator.h"
#include <cfloat>

namespace Kestrova::Client {

namespace {

const String& NameIn(const String& name) { return name; }
template <class Record> const String& NameIn(const Ref<Record>& record) { return record->key; }

std::string Join(const TriggersDBValidator::Lines& parts, const char* between) {
    std::string text;
    for (auto& part : parts) text += (text.empty() ? "" : between) + part;
    return text;
}

}

bool TriggersDBValidator::IsValid(const TriggersDB& checked) {
    db = &checked;
    ValidationErrors.clear();
    for (auto& block : db->info->blocks) {
        for (auto& trigger : block->triggers) {
            path = {block->key, trigger->key};
            for (auto& condition : trigger->conditionsSequence) Validate(condition);
        }
    }
    bool isValid = ValidationErrors.empty();
    ValidationError = isValid ? String() : String(Join(ValidationErrors, "\r\n   ----------------------   \r\n"));
    return isValid;
}

void TriggersDBValidator::Validate(const Ref<TriggersDB::Condition>& condition) {
    if (!condition) return;
    auto& info = *db->info;
    auto& key = condition->valueKey;
    auto& other = condition->stringValue;
    switch (condition->type) {
        case ConditionType::And:
            ValidateOperand("AND_LEFT", condition->leftHandCondition);
            ValidateOperand("AND_RIGHT", condition->rightHandCondition);
            break;
        case ConditionType::Or:
            ValidateOperand("OR_LEFT", condition->leftHandCondition);
            ValidateOperand("OR_RIGHT", condition->rightHandCondition);
            break;
        case ConditionType::Not: ValidateOperand("NOT", condition->leftHandCondition); break;
        case ConditionType::Event: Expect(info.events, key, "Event"); break;
        case ConditionType::IntValue:
            Expect(info.intValues, key, "Int");
            if (condition->ComparesWithOther()) Expect(info.intValues, other, "Right hand int");
            break;
        case ConditionType::FloatValue:
            Expect(info.floatValues, key, "Float");
            if (condition->floatValue == FLT_MAX && !other.IsNull())
                Expect(info.floatValues, other, "Right hand float");
            break;
        case ConditionType::BoolValue: Expect(info.boolValues, key, "Bool"); break;
        case ConditionType::StringValue: Expect(info.stringValues, key, "String"); break;
        case ConditionType::SetValue: Expect(info.setValues, key, "Set"); break;
        case ConditionType::TriggerDisposed: {
            List<Ref<TriggersDB::Trigger>> triggers;
            for (auto& block : info.blocks) triggers.AddRange(block->triggers);
            Expect(triggers, key, "Trigger");
            break;
        }
        case ConditionType::Undefined: break;
    }
}

void TriggersDBValidator::ValidateOperand(const char* mark, const Ref<TriggersDB::Condition>& operand) {
    path.push_back(mark);
    Validate(operand);
    path.pop_back();
}

template <class Names>
void TriggersDBValidator::Expect(const Names& declared, const String& name, const std::string& kind) {
    if (declared.FindIndex([&](auto& one) { return NameIn(one) == name; }) >= 0) return;
    auto place = kind == "Event" ? Lines(path.rbegin(), path.rend()) : path;
    ValidationErrors.push_back(kind + " key " + name.Text() + " inside condition at " + Join(place, ">"));
}

}
