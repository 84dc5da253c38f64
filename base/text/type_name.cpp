#include "base/text/type_name.h"
#include <cxxabi.h>
#include <cstdlib>
#include <memory>

namespace Vantrel {

std::string TypeName(const std::type_info& type) {
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), 0, 0, 0), std::free);
    return name ? name.get() : type.name();
}

}
