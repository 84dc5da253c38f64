#include "common/triggers/triggers_db.h"
#include "base/json/json_converter.h"
#include "base/log/log.h"
#include "base/values/make_tables.h"
#include "common/triggers/trigger_state.h"
#include "common/triggers/triggers_db_validator.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/rpc/save_arguments.h"
#include "framework/storage/hash_state_controller.h"

namespace Kestrova::Client {

RECORD_TABLES(
    TriggersDB::TriggerInfo, Trigger::Condition, HashState<TriggerState>, SetStateArguments<TriggerState>,
    UpdateStateArguments<TriggerState>, ResolveConflictArguments<TriggerState>)

namespace {

// An undefined condition is written as none, and read so.
struct ConditionConverter : JsonConverter {
    const RecordTable& Type() const override { return TableOf<TriggersDB::Condition>(); }

    static bool IsUndefined(const Record& record) {
        return static_cast<const TriggersDB::Condition&>(record).type == ConditionType::Undefined;
    }

    Json Write(const Record& record, const UsualWriter& write) const override {
        return IsUndefined(record) ? Json() : write(record);
    }

    Ref<Record> Read(const Json& json, const UsualReader& read) const override {
        if (!json.is_object()) throw FormatException("Condition must be object : " + json.dump());
        try {
            auto condition = read(json, Type());
            return IsUndefined(*condition) ? nullptr : condition;
        } catch (const FormatException& fault) {
            throw OperationException(fault.what());  // it isn't left out: its trigger would be ready too early
        }
    }
};

}

void TriggersDB::Condition::InitAs(ConditionType newType) {
    using enum ConditionType;
    type = newType, valueKey = "", comparisonType = ComparisonType::Equals;
    intValue = 0, floatValue = 0, boolValue = false;
    if (type == Event) neededForReadiness = 1;
    bool hasOperands = type == And || type == Or || type == Not;
    leftHandCondition = hasOperands ? New<Condition>() : nullptr;
    rightHandCondition = hasOperands ? New<Condition>() : nullptr;
}

void TriggersDB::Load() {
    auto json = LoadTextAsset("triggers.json", "common/base");
    if (json.IsNull()) Log::Error("Cannot load trigger db!");
    else *this = LoadFromJson(json);
}

TriggersDB TriggersDB::LoadFromJson(const String& json) {
    TriggersDB db;
    if (json.IsNull()) {
        Log::Error("Cannot load trigger db from null!");
        return db;
    }
    ConditionConverter converter;
    if (ParseJson(json).is_object()) db.info = FromJson<TriggerInfo>(json, JsonItems::LeaveOutBad, {&converter});
    for (auto& block : db.info->blocks)
        for (int i = 0; i < block->triggers.Count(); ++i) block->triggers[i]->indexInBlock = i;
    return db;
}

std::string TriggersDB::Save() const {
    ConditionConverter converter;
    return ToJson(*info, JsonForm::Indented, {&converter});
}

bool TriggersDB::TrySave(std::string& json) {
    if (!Validator) Validator = std::make_shared<TriggersDBValidator>();
    bool isValid = Validator->IsValid(*this);
    if (isValid) json = Save();
    return isValid;
}

}
