#pragma once
#include <memory>
#include "base/values/record.h"

namespace Kestrova::Client {

PLAIN_ENUM(ConditionType,
    Undefined, And, Or, Not, Event, IntValue, FloatValue, BoolValue, StringValue, SetValue, TriggerDisposed)
PLAIN_ENUM(ComparisonType, Equals, NotEquals, More, Less, MoreOrEqual, LessOrEqual)

// The authored description of every trigger: which blocks there are, what each trigger in them waits for, and with
// which parameters the game starts. A trigger state copies what it needs, so nothing here changes.
struct TriggersDB {
    // What a trigger waits for. Which fields count depends on the type.
    struct Condition : Record {
        RECORD(Condition,
            (ConditionType) type,
            (String) valueKey,              // the event, parameter, set or trigger
            (int) neededForReadiness,       // how often the event has to happen
            (ComparisonType) comparisonType,
            (int) intValue,                 // CompareWithOther: stringValue names the parameter to compare with
            (float) floatValue,
            (bool) boolValue,
            (String) stringValue,           // may name a string or float parameter to compare with
            (Ref<Condition>) leftHandCondition,
            (Ref<Condition>) rightHandCondition)

        void SetDefaults() { valueKey = "", neededForReadiness = 1; }
        explicit Condition(ConditionType type) : Condition() { InitAs(type); }
        // Starts over as another type. The operands of And, Or and Not are yet to be defined.
        void InitAs(ConditionType newType);

        static constexpr int CompareWithOther = INT32_MAX;
        bool ComparesWithOther() const { return intValue == CompareWithOther && !stringValue.IsNull(); }
    };

    struct Trigger : Record {
        RECORD(Trigger,
            (String) key,
            (bool) lastInBlock,  // once it is disposed, its block has ended
            (int) indexInBlock,
            (List<Ref<Condition>>) conditionsSequence)  // met one after another
    };

    struct TriggerBlock : Record {
        RECORD(TriggerBlock,
            (String) key,
            (bool) isDelimiter,  // this, isDynamic and index only serve editing tools
            (bool) isActive,
            (List<Ref<Trigger>>) triggers,
            (bool) isDynamic,
            (int) index)
        void SetDefaults() { index = -1; }
    };

    // A parameter and the value with which it starts, at every start again if it is reset.
    template <class T> struct TriggerValue : Record {
        RECORD(TriggerValue, (String) key, (T) value, (bool) resetOnStart)
        void SetDefaults() { resetOnStart = true; }
    };
    struct TriggerSetValue : Record {
        RECORD(TriggerSetValue, (String) key, (List<String>) values, (bool) resetOnStart)
    };

    struct TriggerInfo : Record {
        RECORD(TriggerInfo,
            (bool) isActive,    // the master switch: without it there are no blocks
            (bool) logsActive,
            (List<Ref<TriggerBlock>>) blocks,
            (List<String>) events,
            (List<Ref<TriggerValue<int>>>) intValues,
            (List<Ref<TriggerValue<float>>>) floatValues,
            (List<Ref<TriggerValue<bool>>>) boolValues,
            (List<Ref<TriggerValue<String>>>) stringValues,
            (List<Ref<TriggerSetValue>>) setValues)
    };

    Ref<TriggerInfo> info = New<TriggerInfo>();

    // Reads the asset "triggers". Without one the database stays empty, and nothing is triggered.
    void Load();
    static TriggersDB LoadFromJson(const String& json);
    std::string Save() const;
    // The same if the database is valid; else the Validator says what is wrong.
    bool TrySave(std::string& json);
    std::shared_ptr<class TriggersDBValidator> Validator;  // made by the first TrySave
};

}
