#pragma once
#include <functional>
#include <list>
#include "engine/net/web_request.h"
#include "framework/core.h"

namespace Vantrel {

// Asks web servers and hands over their answers on the main thread.
class Net : public Object, public IDependent, public IUpdateListener {
public:
    CLASS(Net, Object)
    NEEDS((Core*) core)

    static constexpr int NoStatus = 306;  // no server sends it: there was no answer, and the text is absent
    using ResultHandler = std::function<void(int status, String text)>;

    // What they give stands for the request until its answer has been handed over.
    Engine::WebRequest* MakeHttpGetRequest(String url, ResultHandler resultHandler);
    Engine::WebRequest* MakeHttpPostRequest(String url, String postData, ResultHandler resultHandler);  // "data=..."
    bool StopHttpRequest(Engine::WebRequest* request);  // its handler is not called any more
    void Stop() { jobs.clear(); }

    // What a host's cookies are. No request carries them.
    void SetCookies(const String& host, String text) { cookies.Set(host, std::move(text)); }
    String GetCookies(const String& host) const { return cookies.Get(host); }  // absent without any

    void OnInjected() override;
    void Update() override;

private:
    struct NetJob {
        NetJob(const String& url, ResultHandler handler) : request(url), resultHandler(std::move(handler)) {}
        Engine::WebRequest request;
        ResultHandler resultHandler;
    };
    Engine::WebRequest* Start(NetJob& job);

    std::list<NetJob> jobs;
    Map<String, String> cookies;  // by host
};

}
