#include "base/values/ref.h"
#include <string>

namespace Vantrel {

void Shared::Release(const Shared* object) noexcept {
    if (object && --object->references == 0) delete object;
}

void ThrowNull(const char* what) {
    // The compiler's text ends in "[with T = Name]"; only the name helps a reader.
    std::string text = what;
    auto from = text.find("T = ");
    if (from != std::string::npos) text = text.substr(from + 4, text.find_first_of(";]", from) - from - 4);
    throw NullException(text + " is absent");
}

void ThrowOrder() { throw OperationException("Shared has to be the first base of a class"); }

}
