#pragma once
#include "common/triggers/trigger_parameters.h"
#include "common/triggers/triggers_db.h"

namespace Kestrova::Client {

// A named step of the tutorial or the guided interface. It becomes ready once its conditions were met, one after
// another: what happens while an earlier condition is still open doesn't count for the later ones.
struct Trigger : Record {
    MEMBER_PLAIN_ENUM(State, IN_PROGRESS, READY, DISPOSED)

    // A condition of the database with how far it has come.
    struct Condition : TriggersDB::Condition {
        DERIVED(Condition, TriggersDB::Condition,
            (int) happened)  // events counted since the reset; 1 once the awaited trigger is disposed

        explicit Condition(const TriggersDB::Condition& info);
        // None for an operand that is missing or undefined.
        static Ref<Condition> Generate(const Ref<TriggersDB::Condition>& info);

        bool IsReady(const TriggerParameters& parameters) const;
        // Counts an event or a disposed trigger, if this is what the condition waits for.
        void OnHappened(ConditionType what, const String& key, int number);
        void Reset();

        bool Watches(ConditionType kind, const String& parameter) const;
        // Throws when it names an event or a parameter that doesn't exist.
        void CheckNames() const;

    private:
        Ref<Condition> Left() const { return As<Condition>(leftHandCondition); }
        Ref<Condition> Right() const { return As<Condition>(rightHandCondition); }
    };

    RECORD(Trigger,
        (String) key,
        (State) state,
        (int) conditionsReady,  // so many are met; the next one is current
        (List<Ref<Condition>>) conditionSequence,
        (bool) isLastInBlock,
        (int) indexInBlock)

    explicit Trigger(const TriggersDB::Trigger& info);

    bool IsReady() const { return state == State::READY; }
    bool IsDisposed() const { return state == State::DISPOSED; }

    // Both tell whether the trigger has become ready by this.
    bool CheckConditions(const TriggerParameters& parameters);
    bool OnHappened(ConditionType what, const String& key, const TriggerParameters& parameters, int number = 1);

    // Counts the current condition as met.
    void AdvanceConditionSequence();
    // Starts over. A condition that waits for another trigger's end stays met.
    void Reset();
    bool Watches(ConditionType kind, const String& parameter) const;
};

}
