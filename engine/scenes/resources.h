#pragma once
#include <map>
#include "base/values/list.h"
#include "base/values/string.h"

namespace Engine {

// The files that come with the game, by their path below content/. A path is looked up among the known ones and
// never joined to a folder, since some hold text from the server.
class Resources {
public:
    static bool Exists(std::string_view path);
    static String Text(std::string_view path);  // absent when there is no such file
    static List<String> All(std::string_view folder);

    // Texts that stand in for files while a test runs; an absent one for a file that is missing.
    static std::map<std::string, String, std::less<>> replaced;

    // Where content/ lies: beside the program's working folder, unless set before the first use.
    static std::string folder;
};

}
