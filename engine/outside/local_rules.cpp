#include "engine/outside/local_rules.h"
#include <unicode/coll.h>
#include <unicode/smpdtfmt.h>
#include "base/values/exceptions.h"

namespace Engine {

static String Utf8(const icu::UnicodeString& text) {
    std::string result;
    text.toUTF8String(result);
    return result;
}

String LocalRules::Date(const String& language, DateTime date, const String& pattern) {
    UErrorCode status = U_ZERO_ERROR;
    icu::SimpleDateFormat format(icu::UnicodeString::fromUTF8(pattern.Text()), icu::Locale(language.c_str()), status);
    if (U_FAILURE(status)) throw FormatException("No way to write dates: " + pattern.Text());
    format.setTimeZone(*icu::TimeZone::getGMT());  // the date has none
    icu::UnicodeString text;
    return Utf8(format.format(double(date.UnixSeconds()) * 1000, text));
}

bool LocalRules::IsBefore(const String& language, const String& name, const String& other) {
    UErrorCode status = U_ZERO_ERROR;
    std::unique_ptr<icu::Collator> order(icu::Collator::createInstance(icu::Locale(language.c_str()), status));
    if (!order) return name < other;
    return order->compareUTF8(name.Text(), other.Text(), status) == UCOL_LESS;
}

}
