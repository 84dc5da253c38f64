#include "base/values/list.h"
#include "base/values/map.h"

namespace Vantrel {

void ThrowRange(long position, size_t count) {
    throw RangeException("position " + std::to_string(position) + " in a list of " + std::to_string(count));
}

void ThrowChanged() { throw OperationException("the collection changed while it was walked"); }

void ThrowKeyText(const char* fault, const std::string& key) {
    throw KeyException(std::string(fault) + " '" + key + "'");
}

}
