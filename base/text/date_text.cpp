#include "base/text/date_text.h"
#include <ctime>

namespace Vantrel {

std::string DateText(DateTime time, const char* form) {
    std::time_t seconds = time.UnixSeconds();
    std::tm parts;
    char text[64];
    return std::string(text, std::strftime(text, sizeof text, form, gmtime_r(&seconds, &parts)));
}

}
