#pragma once
#include <string>
#include <string_view>
#include <vector>
#include "base/text/format.h"

namespace Engine {

// Stands where a phone has the services of others: attribution, analytics, social login, notifications. What the
// game would have told them goes into "outside.log" in the persistent folder, a line a call. The file begins anew at a
// megabyte. Never a secret.
class Recorder {
public:
    explicit constexpr Recorder(std::string_view service) : service(service) {}

    template <class... Args> void Note(std::string_view call, const Args&... args) const {
        Write(std::string(service) + ": " + Format(call, args...));
    }
    // For tests: the lines since the last time, such as "attribution: start", which leave the file.
    static std::vector<std::string> TakeNotes();

private:
    static void Write(const std::string& line);

    std::string_view service;
};

}
