#pragma once
#include "common/triggers/trigger.h"

namespace Kestrova::Client {

// All that the trigger system remembers between two starts: its parameters, and the blocks with their triggers.
// Once saved it follows the database only in what is new there, and in the parameters that are reset at each start.
struct TriggerState : TriggerParameters {
    // Triggers that belong together. An inactive block hears of no events, but its parameters still count.
    struct Block : Record {
        RECORD(Block,
            (String) key,
            (bool) isActive,
            (Map<String, Ref<Trigger>>) triggers)

        explicit Block(const TriggersDB::TriggerBlock& info);

        // Each adds the triggers that have become ready to the list, if the block reports them.
        void OnHappened(ConditionType what, const String& name, const TriggerParameters& parameters,
                        const List<String>& ready);
        void OnParameterChanged(ConditionType kind, const String& name, const TriggerParameters& parameters,
                                const List<String>& ready);
        void CheckAllConditions(const TriggerParameters& parameters, const List<String>& ready);

        bool reports = false;  // set by each start while the database's master switch is on

    private:
        void Report(const Trigger& trigger, const List<String>& ready) const;
        bool HasEnded() const;
    };

    DERIVED(TriggerState, TriggerParameters,
        (Map<String, Ref<Block>>) blocks)

    // Takes over another state's blocks, but not its parameters.
    void Update(const TriggerState& state) { blocks = state.blocks; }
    // The trigger of this key and the block that holds it, or none.
    Ref<Trigger> GetTrigger(const String& key) const;
    Ref<Block> GetBlock(const String& triggerKey) const;
    // A block that is there already stays as it is. Throws when another block has a trigger of the same key.
    void AddBlock(Ref<Block> block);
    // Leaves out the blocks of another version: a condition names what doesn't exist any more, or the database has
    // other triggers in them.
    void LeaveOutOutdated(const TriggersDB& db);
};

}
