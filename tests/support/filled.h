#pragma once
#include <optional>
#include "base/values/record_table.h"

// A new record of that table whose every field, list and map holds something, down to a few records deep. All whole
// numbers are `number` then, if there is one, but for those of squads.
Vantrel::Ref<Vantrel::Record> Filled(const Vantrel::RecordTable& table, std::optional<int> number = {}, int depth = 0);
