#include "engine/outside/console.h"
#include <algorithm>
#include <sstream>
#include "base/log/log.h"
#include "engine/scenes/scenes.h"

namespace Engine {

namespace {

std::vector<Link<Component>> handlers;
struct FileMaker {
    std::function<Console::File()> make;
    std::shared_ptr<const bool> isGone;
};
std::vector<FileMaker> files;

}

void Console::Write(std::string_view kind, std::string_view line) { Log::output(kind, line); }

void Console::Show() {
    if (std::exchange(isVisible, true)) return;
    Scenes::Copy(Template::Get("widgets/console").Top())->Keep();
}

void Console::AddCommands(Component* component) { handlers.push_back(component); }

bool Console::Run(std::string_view command) {
    std::istringstream in{std::string(command)};
    std::string name;
    in >> name;
    std::vector<String> arguments;
    for (std::string word; in >> word;) arguments.push_back(word);
    std::erase_if(handlers, [](auto& handler) { return !handler; });
    auto known = std::find_if(handlers.begin(), handlers.end(), [&](auto& one) { return one->Table().FindCall(name); });
    if (known == handlers.end()) return false;
    CallByName(**known, name, arguments);
    return true;
}

void Console::AddFile(Component* owner, std::function<File()> make) {
    files.push_back({std::move(make), owner->GoneFlag()});
}

std::vector<Console::File> Console::Export() {
    std::vector<File> all{{"log.txt", Log::Latest(std::string::npos)}};
    std::erase_if(files, [](auto& file) { return *file.isGone; });
    for (auto& file : files) all.push_back(file.make());
    return all;
}

}
