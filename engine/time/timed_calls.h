#pragma once
#include <string_view>

namespace Engine {

class Component;

// Operations called by name at a moment of game time, once or again and again.
class TimedCalls {
public:
    static void Add(Component* component, std::string_view operation, float first, float interval);  // 0 or less: once
    static void Cancel(const Component* component, std::string_view operation);
    static void Run();
    static void DropGone();
};

}
