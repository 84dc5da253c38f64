#pragma once
#include "base/values/date_time.h"
#include "base/values/string.h"

namespace Engine {

// How a language writes dates and sorts names. The language is a key such as "en" or "ru".
struct LocalRules {
    static String Date(const String& language, DateTime date, const String& pattern);  // "MMM dd, yyyy"
    static bool IsBefore(const String& language, const String& name, const String& other);
};

}
