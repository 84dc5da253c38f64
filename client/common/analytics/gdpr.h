#pragma once
#include <functional>
#include <memory>
#include "base/values/list.h"
#include "base/values/map.h"
#include "engine/net/web_request.h"
#include "engine/objects/component.h"

namespace Kestrova::Client {

// An outside service that keeps personal data about the player.
class IGDPRDataHolder : public Shared {
public:
    virtual String HolderName() = 0;
    virtual String GDPRData() = 0;
    virtual void Allow() = 0;
    virtual void Deny() = 0;
};

// The player's consent to the keeping of personal data: a file that is there or not. Whoever holds such data
// hears of each change, and asks its service to hand out or to erase what it has.
class GDPR : public Component {
public:
    CLASS(GDPR, Component)

    static GDPR& Instance();
    static void SetAttribution(String apiToken, String appId);
    static void AddHolder(Ref<IGDPRDataHolder> holder);

    static bool IsAllowed();
    static void Allow();
    static void Deny();  // also for whoever never allowed it: the services know each player from his first login on
    static Map<String, String> CollectedData();  // by the holder's name
    static String CollectedDataAsCSV();

    // The answer comes in a later frame: the status (403 for an unknown host, 306 without any answer) and the body.
    using ResultHandler = std::function<void(int status, String body)>;
    static void MakeHttpPostRequest(String url, String postData, ResultHandler resultHandler);

    void OnFrame() override;

private:
    struct NetJob {
        std::unique_ptr<WebRequest> request;
        ResultHandler resultHandler;
    };
    std::vector<NetJob> _netJobs;
    List<Ref<IGDPRDataHolder>> _holders;
};

}
