#include "common/triggers/trigger_state.h"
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

void TriggerState::CheckNames() const {
    for (auto& [_, block] : blocks)
        for (auto& [key, trigger] : block->triggers)
            for (auto& condition : trigger->conditionSequence) condition->CheckNames();
}

}
