#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// One request to a web server. It runs on a thread of its own from Send() on; ask IsDone() each frame.
// Releasing an unfinished request aborts it, and nothing of it is called any more.
// Certificates are checked. A file:// address reads a local file.
class WebRequest {
public:
    enum class Failure { None, NameNotResolved, Other };

    explicit WebRequest(std::string url);
    ~WebRequest();

    // Before Send:
    void Post(std::string body, std::string contentType);  // otherwise it is a GET
    void TimeOut(int milliseconds);                        // for the whole request; none by default
    // Takes the answer's body as it comes, instead of Body(). Called on the request's thread.
    // The total length is -1 when the server doesn't tell it.
    void Receive(std::function<void(std::string_view block, int64_t totalLength)> onBlock);

    void Send();
    bool IsDone() const;
    float Progress() const;  // of the answer, 0 to 1

    // Once it is done:
    int Status() const;  // 404 and the like included; 0 without an answer
    const std::string& Body() const;
    Failure Error() const;
    const std::string& ErrorText() const;  // also for 404 and the like

private:
    struct Job;
    std::unique_ptr<Job> job;
};

}
