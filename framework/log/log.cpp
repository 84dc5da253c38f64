#include "framework/log/log.h"
#include "engine/outside/console.h"

namespace Vantrel {

void (*Log::output)(std::string_view, std::string_view) = Engine::Console::Keep;
bool Log::isEnabled = true;

// The compiler writes "static void Vantrel::Core::Start(int) [with T = int]"; the class is the last name but one.
// What stands in <> may hold spaces and colons of its own.
std::string Log::CallerName(const std::source_location& place) {
    std::string name;
    std::string owner;
    int depth = 0;
    for (const char* c = place.function_name(); *c && (depth || *c != '('); ++c) {
        if (*c == '>') --depth;
        else if (*c == '<') ++depth;
        else if (depth) continue;
        else if (*c == ':' && c[1] == ':') owner = std::exchange(name, ""), ++c;
        else if (*c == ' ') owner = name = "";
        else name += *c;
    }
    return "<b>[" + (owner.empty() || owner[0] == '{' ? name : owner) + "]</b> ";
}

}
