#pragma once
#include <string>
#include "base/values/date_time.h"

namespace Vantrel {

// "2026-12-24 18:30:00", or in another form of strftime.
std::string DateText(DateTime time, const char* form = "%Y-%m-%d %H:%M:%S");

}
