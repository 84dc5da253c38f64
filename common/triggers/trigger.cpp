#include "common/triggers/trigger.h"

namespace Kestrova::Client {

Trigger::Trigger(const TriggersDB::Trigger& info)
    : key(info.key), isLastInBlock(info.lastInBlock), indexInBlock(info.indexInBlock) {
    for (auto& condition : info.conditionsSequence)
        if (auto live = Condition::Generate(condition)) conditionSequence.Add(live);
}

bool Trigger::CheckConditions(const TriggerParameters& parameters) {
    if (state != State::IN_PROGRESS) return false;
    while (conditionsReady < conditionSequence.Count() && conditionSequence[conditionsReady]->IsReady(parameters))
        AdvanceConditionSequence();
    return IsReady();
}

void Trigger::AdvanceConditionSequence() {
    if (state == State::IN_PROGRESS && ++conditionsReady >= conditionSequence.Count()) state = State::READY;
}

bool Trigger::OnHappened(ConditionType what, const String& key, const TriggerParameters& parameters, int number) {
    if (state != State::IN_PROGRESS) return false;
    if (conditionsReady < conditionSequence.Count()) {
        conditionSequence[conditionsReady]->OnHappened(what, key, number);
        return CheckConditions(parameters);
    }
    state = State::READY;  // a trigger without conditions waits for anything at all
    return true;
}

void Trigger::Reset() {
    for (auto& condition : conditionSequence) condition->Reset();
    conditionsReady = 0;
    state = State::IN_PROGRESS;
}

bool Trigger::Watches(ConditionType kind, const String& parameter) const {
    return conditionSequence.FindIndex([&](auto& one) { return one->Watches(kind, parameter); }) >= 0;
}

}
