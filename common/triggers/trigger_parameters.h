#pragma once
#include "base/values/record.h"
#include "common/triggers/trigger_keys.h"

namespace Kestrova::Client {

// The values that conditions look at. Only a parameter that stands in its map is registered.
struct TriggerParameters : Record {
    RECORD(TriggerParameters,
        (Map<TriggerIntParameters, int>) intValues,
        (Map<TriggerFloatParameters, float>) floatValues,
        (Map<TriggerStringParameters, String>) stringValues,
        (Map<TriggerBoolParameters, bool>) boolValues,
        (Map<TriggerSetParameters, List<String>>) setValues)

    // Absent when it is not registered, and when it is empty.
    String GetStringValue(TriggerStringParameters key) const;
    // Throws when the set is not registered.
    bool IsContainedInSet(TriggerSetParameters key, const String& value) const;
};

}
