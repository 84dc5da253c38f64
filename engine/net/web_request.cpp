#include "engine/net/web_request.h"
#include <atomic>
#include <thread>
#include <curl/curl.h>

namespace Engine {

constexpr size_t LongestBody = 4 << 20;  // what is longer belongs into a file

struct WebRequest::Job {
    explicit Job(std::string url) : url(std::move(url)) {}
    ~Job();

    void Run();
    void SetOptions();
    void Transfer();
    bool Take(std::string_view block);

    static size_t OnData(char* data, size_t, size_t count, void* job) {
        return static_cast<Job*>(job)->Take({data, count}) ? count : 0;
    }
    static int OnProgress(void* job, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
        if (total > 0) static_cast<Job*>(job)->progress = float(received) / float(total);
        return 0;
    }

    std::string url;
    bool isPost = false;
    std::string postData;
    std::string contentType;
    long timeOut = 0;
    std::function<void(std::string_view, int64_t)> onBlock;

    CURLM* transfers = nullptr;
    CURL* transfer = nullptr;
    std::thread thread;
    std::atomic<bool> isAborted = false;
    std::atomic<bool> isDone = false;
    std::atomic<float> progress = 0;

    // Written by the thread before it sets isDone, read only after.
    int status = 0;
    std::string body;
    Failure error = Failure::None;
    std::string errorText;
};

WebRequest::Job::~Job() {
    if (!thread.joinable()) return;
    isAborted = true;
    curl_multi_wakeup(transfers);
    thread.join();
    curl_multi_cleanup(transfers);
}

void WebRequest::Job::Run() {
    transfer = curl_easy_init();
    SetOptions();
    Transfer();
    curl_easy_cleanup(transfer);
    isDone = true;
}

void WebRequest::Job::SetOptions() {
    curl_easy_setopt(transfer, CURLOPT_URL, url.c_str());
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);  // an abort doesn't wait for the name to be resolved
    curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    if (url.starts_with("http://127.0.0.1:")) curl_easy_setopt(transfer, CURLOPT_PROXY, "");  // which leads elsewhere
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, timeOut);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, &Job::OnData);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(transfer, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(transfer, CURLOPT_XFERINFOFUNCTION, &Job::OnProgress);
    curl_easy_setopt(transfer, CURLOPT_XFERINFODATA, this);
    if (onBlock) {  // a download that stands still for half a minute has failed
        curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_TIME, 30L);
    }
    if (isPost) {
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(postData.size()));
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, postData.data());
    }
}

void WebRequest::Job::Transfer() {
    curl_slist* headers = isPost ? curl_slist_append(nullptr, ("Content-Type: " + contentType).c_str()) : nullptr;
    curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, headers);
    curl_multi_add_handle(transfers, transfer);
    int running = 1;
    while (running && !isAborted) {
        curl_multi_perform(transfers, &running);
        if (running) curl_multi_poll(transfers, nullptr, 0, 1000, nullptr);
    }
    if (!isAborted) {
        int left = 0;
        CURLcode result = curl_multi_info_read(transfers, &left)->data.result;
        long code = 0;
        curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &code);
        status = int(code);
        if (result == CURLE_OK) {
            progress = 1;
            if (code >= 400) errorText = "status " + std::to_string(code);
        } else {
            error = result == CURLE_COULDNT_RESOLVE_HOST ? Failure::NameNotResolved : Failure::Other;
            if (errorText.empty()) errorText = curl_easy_strerror(result);
        }
    }
    curl_multi_remove_handle(transfers, transfer);
    curl_slist_free_all(headers);
}

bool WebRequest::Job::Take(std::string_view block) {
    if (!onBlock) {
        if (body.size() + block.size() > LongestBody) {
            errorText = "the answer is too long";
            return false;
        }
        body += block;
        return true;
    }
    curl_off_t total = -1;
    curl_easy_getinfo(transfer, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    try {
        onBlock(block, total);
        return true;
    } catch (const std::exception& failure) {
        errorText = failure.what();
        return false;
    }
}

WebRequest::WebRequest(std::string url) : job(std::make_unique<Job>(std::move(url))) {}
WebRequest::~WebRequest() = default;

void WebRequest::Post(std::string body, std::string contentType) {
    job->isPost = true;
    job->postData = std::move(body);
    job->contentType = std::move(contentType);
}
void WebRequest::TimeOut(int milliseconds) { job->timeOut = milliseconds; }
void WebRequest::Receive(std::function<void(std::string_view, int64_t)> onBlock) { job->onBlock = std::move(onBlock); }

void WebRequest::Send() {
    [[maybe_unused]] static const auto ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    job->transfers = curl_multi_init();
    job->thread = std::thread([job = job.get()] { job->Run(); });
}

bool WebRequest::IsDone() const { return job->isDone; }
float WebRequest::Progress() const { return job->progress; }
int WebRequest::Status() const { return job->status; }
const std::string& WebRequest::Body() const { return job->body; }
WebRequest::Failure WebRequest::Error() const { return job->error; }
const std::string& WebRequest::ErrorText() const { return job->errorText; }

}
