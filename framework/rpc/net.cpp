#include "framework/rpc/net.h"
#include "base/log/log.h"

namespace Vantrel {

void Net::OnInjected() {
    core->AddListener(this);
    core->onStop.Add(this, &Net::Stop);
}

Engine::WebRequest* Net::MakeHttpGetRequest(String url, ResultHandler resultHandler) {
    return Start(jobs.emplace_back(url, std::move(resultHandler)));
}

Engine::WebRequest* Net::MakeHttpPostRequest(String url, String postData, ResultHandler resultHandler) {
    auto& job = jobs.emplace_back(url, std::move(resultHandler));
    job.request.Post("data=" + postData.Text(), "application/x-www-form-urlencoded");
    return Start(job);
}

Engine::WebRequest* Net::Start(NetJob& job) {
    job.request.TimeOut(120'000);
    job.request.Send();
    return &job.request;
}

bool Net::StopHttpRequest(Engine::WebRequest* request) {
    return std::erase_if(jobs, [&](auto& job) { return &job.request == request; });
}

// One at a time: a handler may stop other requests, and one that fails leaves theirs for the next frame.
void Net::Update() {
    for (size_t most = jobs.size(); most > 0; --most) {
        auto job = std::find_if(jobs.begin(), jobs.end(), [](auto& job) { return job.request.IsDone(); });
        if (job == jobs.end()) return;
        std::list<NetJob> done;
        done.splice(done.end(), jobs, job);
        auto& [request, resultHandler] = done.front();
        if (request.Error() == Engine::WebRequest::Failure::None) {
            resultHandler(request.Status(), request.Body());
        } else {
            Log::Warning("[NetJob] " + request.ErrorText());
            resultHandler(NoStatus, nullptr);
        }
    }
}

}
