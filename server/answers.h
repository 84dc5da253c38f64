#pragma once
#include <map>
#include <string>
#include "framework/rpc/invocation.h"

namespace Server {

// What the server says to each request, whatever was before. The file data/answers.json lists, by request, the calls
// that it makes in return, and data.h tells what a text in them may stand for:
//
//     "profile.getTopUserNumber": [["profile", "SendTopPlayerNumber", {"topUserNumber": -1}]]
//
// A text in place of the list refuses the request for that reason. data/refusals.json has, in the same form, what the
// client hears then.
class Answers {
public:
    Answers();

    // Replaces the answer to a request by other calls in the same form.
    void Set(const std::string& request, const std::string& calls) { answers[request] = calls; }

    // An absent list when the data has no answer.
    List<Ref<Invocation>> To(const Invocation& request) const;
    List<Ref<Invocation>> ToRefused(const Invocation& request) const;
    static List<Ref<Invocation>> Calls(const std::string& calls, Ref<Record> request = nullptr);

private:
    std::map<std::string, std::string> answers, refusals;
};

}
