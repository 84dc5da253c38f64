#pragma once
#include <optional>
#include <set>
#include "common/triggers/trigger_state.h"
#include "framework/storage/hash_state_controller.h"

namespace Kestrova::Client {

// Drives the tutorial and the guided interface. The game reports events and sets parameters:
//
//     triggers->SetBoolParameter(TriggerBoolParameters::is_shop_enable, true);
//     triggers->NotifyEventHappened(TriggerEvents::first_chest);
//
// and hears through TriggerReady which triggers have become ready by it, each by its key, in the order in which they
// did. The handlers run inside these calls and may make further ones. Every change is saved at once.
class TriggerSystem : public HashStateController<TriggerState> {
public:
    CLASS(TriggerSystem, HashStateController<TriggerState>)

    Event<String> TriggerReady;

    void NotifyEventHappened(TriggerEvents event);
    void NotifyTriggersReady();  // announces those that a start has found ready; any other change does so as well

    // Setting a parameter that is not registered throws.
    void SetIntParameter(TriggerIntParameters key, int value);
    void SetFloatParameter(TriggerFloatParameters key, float value);
    void SetBoolParameter(TriggerBoolParameters key, bool value);
    void SetStringParameter(TriggerStringParameters key, const String& value);
    // Triggers look at a set again only when something else makes them check.
    void AddToSet(TriggerSetParameters key, const String& value);
    void RemoveFromSet(TriggerSetParameters key, const String& value);

    // None when the parameter is not registered.
    std::optional<int> GetIntParameter(TriggerIntParameters key) const;
    std::optional<float> GetFloatValue(TriggerFloatParameters key) const;
    std::optional<bool> GetBoolValue(TriggerBoolParameters key) const;
    String GetStringValue(TriggerStringParameters key) const { return State()->GetStringValue(key); }
    bool IsContainedInSet(TriggerSetParameters key, const String& value) const {
        return State()->IsContainedInSet(key, value);
    }

    bool IsTriggerReady(const String& key) const;
    bool IsTriggerDisposed(const String& key) const;
    void ResetTrigger(const String& key);
    // Ends a trigger and, unless silent, tells all that wait for its end.
    void DisposeTrigger(const String& key, bool silent = false);
    void ForceTriggerReady(const String& key);

    // Whether the block was active at the last start or since.
    bool HasBlock(const String& key) const { return activeBlocks.contains(key); }
    const Ref<TriggerState>& GetState() const { return State(); }

    // Adds all that the state lacks. Each start does so, and so does ResetHashState: to start the player over, hand it
    // an empty state.
    static void InitTriggerStateFromDB(TriggerState& state, const TriggersDB& db);
    // The parameters alone: those that the state lacks, or those that each start resets.
    static void InitParametersFromDB(TriggerState& state, const TriggersDB& db);
    static void ResetParametersIfNeeded(TriggerState& state, const TriggersDB& db);
    // Adds what is named here to the current state, unless it is there. ReloadWithSaveState then activates it.
    void AddedParametersFromList(const List<String>& blocks, const List<String>& flags, const TriggersDB& db);
    static void AddedParameters(TriggerState& state, const List<Ref<TriggersDB::TriggerValue<bool>>>& flags);
    void ReloadWithSaveState() { Init(); }

    // The saved state came from a version without the lesson about daily rewards, or even that about the fog of war.
    bool isOld = false, isVeryOld = false;

protected:
    String ComponentName() const override { return "triggers"; }
    Ref<TriggerState> CreateDefaultState() override { return New<TriggerState>(); }
    void Init() override;

private:
    template <class Key, class T> void SetParameter(
        const Map<Key, T>& values, Key key, const T& value, ConditionType kind, const char* kindName);
    Ref<Trigger> FindTrigger(const String& key, const std::string& purpose) const;
    void NotifyHappened(ConditionType what, const String& name);

    std::set<std::string> activeBlocks;
    List<String> readyTriggers;  // not announced yet
    bool logsEnabled = true;
};

}
