#include "framework/rpc/net.h"
#include "framework/log/log.h"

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

void Net::Update() {
    std::list<NetJob> done;
    for (auto job = jobs.begin(); job != jobs.end();) {
        auto next = std::next(job);
        if (job->request.IsDone()) done.splice(done.end(), jobs, job);
        job = next;
    }
    for (auto& [request, resultHandler] : done) {
        if (request.Status()) {
            resultHandler(request.Status(), request.Body());
        } else {
            Log::Warning("[NetJob] " + request.ErrorText());
            resultHandler(NoStatus, nullptr);
        }
    }
}

}
