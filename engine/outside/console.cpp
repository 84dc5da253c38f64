#include "engine/outside/console.h"
#include <sstream>
#include "base/log/log.h"
#include "engine/scenes/scenes.h"

namespace Engine {

namespace {

struct Handler {
    Object* object;
    std::shared_ptr<const bool> isGone;
};
std::vector<Handler> handlers;
std::vector<std::function<Console::File()>> files;

}

void Console::Write(std::string_view kind, std::string_view line) { Log::output(kind, line); }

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
    std::vector<File> all{{"log.txt", Log::Latest(std::string::npos)}};
    for (auto& make : files) all.push_back(make());
    return all;
}

}
