#include "common/triggers/trigger_parameters.h"
#include "base/log/check.h"

namespace Kestrova::Client {

String TriggerParameters::GetStringValue(TriggerStringParameters key) const {
    auto* value = stringValues.Find(key);
    return value && !value->IsNullOrEmpty() ? *value : String();
}

bool TriggerParameters::IsContainedInSet(TriggerSetParameters key, const String& value) const {
    auto* set = setValues.Find(key);
    Check::True<OperationException>(
        set, "Trying to find if {0} contains in set {1}, while set was not registered.", value, NameOf(key));
    return set->Contains(value);
}

}
