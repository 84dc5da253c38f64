#include "common/triggers/triggers_db.h"
#include "base/log/log.h"
#include "base/values/make_tables.h"
#include "common/triggers/trigger_state.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/rpc/save_arguments.h"
#include "framework/storage/hash_state_controller.h"

namespace Kestrova::Client {

RECORD_TABLES(
    TriggersDB::TriggerInfo, Trigger::Condition, HashState<TriggerState>, SetStateArguments<TriggerState>,
    UpdateStateArguments<TriggerState>, ResolveConflictArguments<TriggerState>)

void TriggersDB::Load() {
    auto json = LoadTextAsset("triggers.json", "common/base");
    if (json.IsNull()) Log::Error("Cannot load trigger db!");
    else *this = LoadFromJson(json);
}

TriggersDB TriggersDB::LoadFromJson(const String& json) {
    TriggersDB db;
    if (json.IsNull()) {
        Log::Error("Cannot load trigger db from null!");
        return db;
    }
    db.info = FromJson<TriggerInfo>(json);
    for (auto& block : db.info->blocks)
        for (int i = 0; i < block->triggers.Count(); ++i) block->triggers[i]->indexInBlock = i;
    return db;
}

std::string TriggersDB::Save() const { return ToJson(*info, JsonForm::Indented); }

}
