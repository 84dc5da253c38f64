#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>
#include "base/values/names.h"

namespace Engine {

class Component;

// The engine's own lines for developers, which no setting silences, and commands that they type.
class Console {
public:
    static void Debug(std::string_view line) { Write("debug", line); }
    static void Warning(std::string_view line) { Write("warning", line); }
    static void Error(std::string_view line) { Write("error", line); }

    static void Show();  // over the game, until the player closes it
    static inline bool isVisible = false;

    // Operations that the component's class lists under CALLS become commands, until it ends: "PlaySound common_click".
    static void AddCommands(Component* component);
    static bool Run(std::string_view command);  // false when nobody knows it

    // The whole log, and what others add to it for whoever looks into a fault.
    struct File {
        std::string name, content;
    };
    static void AddFile(Component* owner, std::function<File()> make);  // as long as its owner is there
    static std::vector<File> Export();

private:
    static void Write(std::string_view kind, std::string_view line);
};

}
