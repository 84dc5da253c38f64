#pragma once
#include "base/values/string.h"

namespace Engine {

// Passes a text on to another application, which the player chooses from a list with this title.
class Sharing {
public:
    static void ShareText(const String& text, const String& title);
};

}
