#pragma once
#include <map>
#include <mutex>
#include <string>
#include "framework/rpc/invocation.h"

namespace Server {

// What the server says to each request. The file answers.json lists, by request, the calls that it makes in return:
//
//     "matchFinder.findMatch": [["matchFinder", "MatchFound", {"arenaName": "arena_1", "isWithBot": true}]]
//
// What an argument leaves out is 0, false or empty. A text in it may stand for something else:
//
//     "@profile.json"   what that file beside it holds
//     "@now", "@now+2h", "@now-30m"   the time in milliseconds since 1970, with an offset in d, h, m or s
//     "@seconds"        the time in seconds
//     "$friendId"       the field of that name in the request
class Answers {
public:
    explicit Answers(std::string folder);

    // Replaces the answer to a request by other calls in the same form, from any thread.
    void Set(const std::string& request, const std::string& calls);

    // The message that answers the request, or an absent one.
    String To(const Invocation& request);
    // The message that makes these calls.
    String MessageOf(const std::string& calls, Ref<Record> request = nullptr) const;

private:
    std::string folder;
    std::mutex lock;
    std::map<std::string, std::string> answers;
};

}
