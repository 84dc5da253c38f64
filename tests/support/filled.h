#pragma once
#include "base/values/record_table.h"

// A new record of that table whose every field, list and map holds something, down to a few records deep.
Vantrel::Ref<Vantrel::Record> Filled(const Vantrel::RecordTable& table, int depth = 0);
