#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Stands where a phone has the services of others: attribution, analytics, social login, notifications. What the
// game would have told them goes into "outside.log" in the persistent folder, a line a call. The file begins anew at a
// megabyte. Never a secret.
class Recorder {
public:
    static void Note(std::string_view service, std::string_view call);
    // The calls since the last time, for tests: "attribution: start".
    static std::vector<std::string> TakeNotes();
};

}
