#include "base/log/log.h"
#include <cstdio>
#include <deque>
#include <mutex>

namespace Vantrel {

constexpr size_t Kept = 2000;  // lines
static std::mutex lock;
static std::deque<std::string> lines;

static void Keep(std::string_view kind, std::string_view line) {
    std::lock_guard guard(lock);
    lines.push_back(std::string(kind) + ": " + std::string(line));
    if (lines.size() > Kept) lines.pop_front();
    std::fprintf(stderr, "%s\n", lines.back().c_str());
}

void (*Log::output)(std::string_view, std::string_view) = Keep;

std::string Log::Latest(size_t count) {
    std::lock_guard guard(lock);
    std::string latest;
    for (size_t i = lines.size() - std::min(count, lines.size()); i < lines.size(); ++i) latest += lines[i] + "\n";
    return latest;
}

// The compiler writes "static void Vantrel::Core::Start(int) [with T = int]"; the class is the last name but one.
// What stands in <> may hold spaces and colons of its own. A nameless namespace is "{anonymous}" for one compiler and
// "(anonymous namespace)" for another, whose bracket follows no name, unlike that of the arguments.
std::string Log::AddCallerName(const LogText::Place& place) {
    std::string name;
    std::string owner;
    int depth = 0;
    for (const char* c = place.function_name(); *c && (depth || *c != '(' || name.empty()); ++c) {
        if (*c == '>') --depth;
        else if (*c == '<') ++depth;
        else if (depth) continue;
        else if (*c == ':' && c[1] == ':') owner = std::exchange(name, ""), ++c;
        else if (*c == ' ') owner = name = "";
        else name += *c;
    }
    bool isClass = !owner.empty() && owner.back() != '}' && owner.back() != ')';
    return "<b>[" + (isClass ? owner : name) + "]</b> ";
}

}
