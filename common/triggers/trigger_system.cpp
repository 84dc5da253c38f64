#include "common/triggers/trigger_system.h"
#include "base/log/check.h"

namespace Kestrova::Client {

namespace {

template <class T> T InitialValue(const TriggersDB::TriggerValue<T>& record) { return record.value; }
List<String> InitialValue(const TriggersDB::TriggerSetValue& record) { return record.values.Copy(); }

template <class Key, class T, class Records> void Register(const Map<Key, T>& values, const Records& records) {
    for (auto& record : records) values.AddIfMissed(Parse<Key>(record->key), InitialValue(*record));
}

template <class Key, class T, class Records>
void Reset(const Map<Key, T>& values, const Records& records, const std::string& kind,
           LogText::Place place = LogText::Place::current()) {
    for (auto& record : records) {
        T* value = values.Find(Parse<Key>(record->key));
        if (!value)
            Log::Warning({"Trying to reset " + kind + " parameter " + ToJson(record->key) + ", but found none.",
                          place});
        else if (record->resetOnStart) *value = InitialValue(*record);
    }
}

template <class Key, class T> std::optional<T> Read(const Map<Key, T>& values, Key key) {
    T* value = values.Find(key);
    return value ? std::optional<T>(*value) : std::nullopt;
}

}

void TriggerSystem::InitTriggerStateFromDB(TriggerState& state, const TriggersDB& db) {
    auto& info = *db.info;
    if (info.isActive)
        for (auto& block : info.blocks) state.AddBlock(New<TriggerState::Block>(*block));
    InitParametersFromDB(state, db);
}

void TriggerSystem::InitParametersFromDB(TriggerState& state, const TriggersDB& db) {
    auto& info = *db.info;
    Register(state.intValues, info.intValues);
    Register(state.floatValues, info.floatValues);
    Register(state.boolValues, info.boolValues);
    Register(state.stringValues, info.stringValues);
    Register(state.setValues, info.setValues);
}

void TriggerSystem::Init() {
    TriggersDB db;
    db.Load();
    auto& info = *db.info;
    auto& state = *State();
    logsEnabled = info.logsActive;
    bool isSaved = !state.boolValues.IsEmpty();
    isOld = isSaved && !state.blocks.Contains("tutorial_daily");
    isVeryOld = isSaved && !state.boolValues.Contains(TriggerBoolParameters::is_arena_fogofwar_button_start);
    state.LeaveOutOutdated(db);
    InitTriggerStateFromDB(state, db);
    if (info.isActive) {
        for (auto& [key, block] : state.blocks) {
            if (block->isActive) activeBlocks.insert(key);
            block->reports = true;
        }
    }
    ResetParametersIfNeeded(state, db);
    for (auto& [_, block] : state.blocks) block->CheckAllConditions(state, readyTriggers);
}

void TriggerSystem::ResetParametersIfNeeded(TriggerState& state, const TriggersDB& db) {
    auto& info = *db.info;
    Reset(state.intValues, info.intValues, "int");
    Reset(state.floatValues, info.floatValues, "float");
    Reset(state.boolValues, info.boolValues, "bool");
    Reset(state.stringValues, info.stringValues, "string");
    Reset(state.setValues, info.setValues, "set");
}

void TriggerSystem::AddedParametersFromList(
    const List<String>& blocks, const List<String>& flags, const TriggersDB& db) {
    for (auto& block : db.info->blocks)
        if (blocks.Contains(block->key)) State()->AddBlock(New<TriggerState::Block>(*block));
    auto added = db.info->boolValues.Copy();
    added.RemoveAll([&](auto& flag) { return !flags.Contains(flag->key); });
    AddedParameters(*State(), added);
}

void TriggerSystem::AddedParameters(TriggerState& state, const List<Ref<TriggersDB::TriggerValue<bool>>>& flags) {
    Register(state.boolValues, flags);
}

void TriggerSystem::NotifyEventHappened(TriggerEvents event) {
    NotifyHappened(ConditionType::Event, NameOf(event));
}

void TriggerSystem::NotifyHappened(ConditionType what, const String& name) {
    for (auto& [_, block] : State()->blocks) block->OnHappened(what, name, *State(), readyTriggers);
    NotifyTriggersReady();
}

// Handlers may report and set more, which announces its own triggers: so the list is emptied first.
void TriggerSystem::NotifyTriggersReady() {
    if (readyTriggers.IsEmpty()) return;
    auto announced = std::exchange(readyTriggers, {});
    for (auto& key : announced) TriggerReady(key);
    OnStateModified();
}

template <class Key, class T> void TriggerSystem::SetParameter(
    const Map<Key, T>& values, Key key, const T& value, ConditionType kind, const char* kindName) {
    T* old = values.Find(key);
    if (!old)
        throw OperationException(Format("Trying to set {0} parameter \"{1}\", while it was not registered.", kindName,
                                        NameOf(key)));
    if (*old != value) {
        *old = value;
        OnStateModified();
    }
    for (auto& [_, block] : State()->blocks) block->OnParameterChanged(kind, NameOf(key), *State(), readyTriggers);
    NotifyTriggersReady();
}

void TriggerSystem::SetIntParameter(TriggerIntParameters key, int value) {
    SetParameter(State()->intValues, key, value, ConditionType::IntValue, "int");
}
void TriggerSystem::SetFloatParameter(TriggerFloatParameters key, float value) {
    SetParameter(State()->floatValues, key, value, ConditionType::FloatValue, "float");
}
void TriggerSystem::SetBoolParameter(TriggerBoolParameters key, bool value) {
    SetParameter(State()->boolValues, key, value, ConditionType::BoolValue, "bool");
}
void TriggerSystem::SetStringParameter(TriggerStringParameters key, const String& value) {
    SetParameter(State()->stringValues, key, value, ConditionType::StringValue, "string");
}

std::optional<int> TriggerSystem::GetIntParameter(TriggerIntParameters key) const {
    return Read(State()->intValues, key);
}
std::optional<float> TriggerSystem::GetFloatValue(TriggerFloatParameters key) const {
    return Read(State()->floatValues, key);
}
std::optional<bool> TriggerSystem::GetBoolValue(TriggerBoolParameters key) const {
    return Read(State()->boolValues, key);
}

void TriggerSystem::AddToSet(TriggerSetParameters key, const String& value) {
    auto* set = State()->setValues.Find(key);
    Check::True<OperationException>(
        set, "Trying to add {0} to set {1}, while set was not registered.", value, NameOf(key));
    if (set->AddIfMissed(value)) OnStateModified();
}

void TriggerSystem::RemoveFromSet(TriggerSetParameters key, const String& value) {
    auto* set = State()->setValues.Find(key);
    Check::True<OperationException>(
        set, "Trying to remove {0} from set {1}, while set was not registered.", value, NameOf(key));
    if (set->Remove(value)) OnStateModified();
}

Ref<Trigger> TriggerSystem::FindTrigger(const String& key, const std::string& purpose) const {
    auto trigger = State()->GetTrigger(key);
    if (!trigger && logsEnabled)
        Log::Warning("Trying to " + purpose + " nonexistent trigger with key " + ToJson(key) + ".Ignoring.");
    return trigger;
}

bool TriggerSystem::IsTriggerReady(const String& key) const {
    auto trigger = FindTrigger(key, "check");
    return trigger && trigger->IsReady();
}

bool TriggerSystem::IsTriggerDisposed(const String& key) const {
    auto trigger = FindTrigger(key, "check");
    return trigger && trigger->IsDisposed();
}

void TriggerSystem::ResetTrigger(const String& key) {
    auto trigger = FindTrigger(key, "reset");
    if (!trigger) return;
    trigger->Reset();
    OnStateModified();
}

void TriggerSystem::DisposeTrigger(const String& key, bool silent) {
    if (auto trigger = FindTrigger(key, "dispose")) {
        trigger->state = Trigger::State::DISPOSED;
        OnStateModified();
    }
    if (!silent) NotifyHappened(ConditionType::TriggerDisposed, key);
}

void TriggerSystem::ForceTriggerReady(const String& key) {
    auto trigger = State()->GetTrigger(key);
    if (!trigger) {
        Log::Warning("Cannot force ready trigger {0}, trigger system has none.", key);
        return;
    }
    trigger->state = Trigger::State::READY;
    TriggerReady(key);
}

}
