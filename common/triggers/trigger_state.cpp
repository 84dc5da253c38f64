#include "common/triggers/trigger_state.h"
#include "base/log/log.h"
#include "base/values/exceptions.h"

namespace Kestrova::Client {

using Block = TriggerState::Block;

Block::Block(const TriggersDB::TriggerBlock& info) : key(info.key), isActive(info.isActive) {
    for (auto& trigger : info.triggers) triggers.Add(trigger->key, New<Trigger>(*trigger));
}

void Block::OnHappened(ConditionType what, const String& name, const TriggerParameters& parameters,
                       const List<String>& ready) {
    if (!isActive) return;
    for (auto& [_, trigger] : triggers)
        if (trigger->OnHappened(what, name, parameters)) Report(*trigger, ready);
    if (HasEnded()) isActive = false;
}

void Block::OnParameterChanged(ConditionType kind, const String& name, const TriggerParameters& parameters,
                               const List<String>& ready) {
    for (auto& [_, trigger] : triggers)
        if (trigger->Watches(kind, name) && trigger->CheckConditions(parameters)) Report(*trigger, ready);
}

void Block::CheckAllConditions(const TriggerParameters& parameters, const List<String>& ready) {
    for (auto& [_, trigger] : triggers)
        if (trigger->CheckConditions(parameters)) Report(*trigger, ready);
}

void Block::Report(const Trigger& trigger, const List<String>& ready) const {
    if (reports) ready.Add(trigger.key);
}

bool Block::HasEnded() const {
    Ref<Trigger> last;
    for (auto& [_, trigger] : triggers)
        if (trigger->isLastInBlock) last = trigger;
    return last && last->IsDisposed();
}

Ref<Block> TriggerState::GetBlock(const String& triggerKey) const {
    for (auto& [_, block] : blocks)
        if (block->triggers.Contains(triggerKey)) return block;
    return nullptr;
}

Ref<Trigger> TriggerState::GetTrigger(const String& key) const {
    auto block = GetBlock(key);
    return block ? block->triggers[key] : nullptr;
}

void TriggerState::AddBlock(Ref<Block> block) {
    if (blocks.Contains(block->key)) return;
    for (auto& [key, _] : block->triggers)
        if (GetTrigger(key)) throw KeyException("two blocks have a trigger " + key.Text());
    blocks.Add(block->key, block);
}

static bool IsOutdated(const String& key, const Block& saved, const TriggersDB& db) try {
    for (auto& block : db.info->blocks)
        for (auto& trigger : block->triggers)
            if (saved.triggers.Contains(trigger->key) != (key == block->key)) return true;
    for (auto& [_, trigger] : saved.triggers)
        for (auto& condition : trigger->conditionSequence) condition->CheckNames();
    return false;
} catch (const ArgumentException&) {
    return true;
}

void TriggerState::LeaveOutOutdated(const TriggersDB& db) {
    for (auto& [key, block] : blocks.Copy()) {
        if (!IsOutdated(key, *block, db)) continue;
        Log::Warning("The triggers of {0} are those of another version", key);
        blocks.Remove(key);
    }
}

}
