#include "engine/outside/console.h"
#include <deque>
#include <mutex>
#include <sstream>
#include "engine/scenes/scenes.h"
#include "framework/log/log.h"

namespace Engine {

namespace {

constexpr size_t Kept = 2000;  // lines
std::mutex lock;
std::deque<std::string> lines;

struct Handler {
    Object* object;
    std::shared_ptr<const bool> isGone;
};
std::vector<Handler> handlers;
std::vector<std::function<Console::File()>> files;

}

void Console::Write(std::string_view kind, std::string_view line) { Log::output(kind, line); }

void Console::Keep(std::string_view kind, std::string_view line) {
    std::lock_guard guard(lock);
    lines.push_back(std::string(kind) + ": " + std::string(line));
    if (lines.size() > Kept) lines.pop_front();
    std::fprintf(stderr, "%s\n", lines.back().c_str());
}

std::string Console::Latest(size_t count) {
    std::lock_guard guard(lock);
    std::string latest;
    for (size_t i = lines.size() - std::min(count, lines.size()); i < lines.size(); ++i) latest += lines[i] + "\n";
    return latest;
}

void Console::Show() {
    if (std::exchange(isVisible, true)) return;
    Scenes::Copy(Template::Get("widgets/console").Top())->Keep();
}

void Console::AddCommands(Object* service) { handlers.push_back({service, nullptr}); }
void Console::AddCommands(Component* component) { handlers.push_back({component, component->GoneFlag()}); }

bool Console::Run(std::string_view command) {
    std::istringstream in{std::string(command)};
    std::string name;
    in >> name;
    std::vector<String> arguments;
    for (std::string word; in >> word;) arguments.push_back(word);
    std::erase_if(handlers, [](auto& handler) { return handler.isGone && *handler.isGone; });
    for (auto& handler : std::vector(handlers))
        if (handler.object->Table().FindCall(name)) {
            CallByName(*handler.object, name, arguments);
            return true;
        }
    return false;
}

void Console::AddFile(std::function<File()> make) { files.push_back(std::move(make)); }

std::vector<Console::File> Console::Export() {
    std::vector<File> all{{"log.txt", Latest(Kept)}};
    for (auto& make : files) all.push_back(make());
    return all;
}

}
