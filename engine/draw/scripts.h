#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace Engine {

// Where a line may end without a blank, as after a Thai word. Takes no room.
constexpr std::string_view WordEnd = "\u200b";

// Cuts a text into runs that are read in one direction, with a WordEnd wherever one belongs. A run's level is odd if it
// is read from the right, as Hebrew and Arabic are; what stands inside of it, such as a number, has a higher one.
void ForEachDirection(const std::string& text, const std::function<void(std::string_view run, int level)>& use);

}
