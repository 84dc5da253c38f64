#pragma once
#include <string>
#include <typeinfo>

namespace Vantrel {

std::string TypeName(const std::type_info& type);  // "Vantrel::WireException"

}
