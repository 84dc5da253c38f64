#include "client/common/analytics/gdpr.h"
#include <filesystem>
#include <fstream>
#include "base/log/log.h"
#include "client/common/analytics/gdpr_attribution.h"
#include "engine/objects/life.h"
#include "engine/outside/console.h"
#include "engine/outside/folders.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

static std::string GDPRFile() { return Folders::persistent + "/gdpr"; }

GDPR& GDPR::Instance() {
    static Link<GDPR> instance;
    if (!instance) {
        auto* object = Scenes::Make("[GDPR]");
        object->Keep();
        instance = object->Add<GDPR>();
    }
    return *instance;
}

void GDPR::SetAttribution(String apiToken, String appId) {
    Log::Debug("[GDPR] attribution of {0}", appId);
    AddHolder(New<GDPRAttribution>(apiToken, appId));
}

void GDPR::AddHolder(Ref<IGDPRDataHolder> holder) { Instance()._holders.AddIfMissed(holder); }

bool GDPR::IsAllowed() { return std::filesystem::exists(GDPRFile()); }

void GDPR::Allow() {
    if (IsAllowed()) return;
    std::filesystem::create_directories(Folders::persistent);
    std::ofstream(GDPRFile()) << "GDPR";
    for (auto& holder : Instance()._holders) holder->Allow();
}

void GDPR::Deny() {
    std::filesystem::remove(GDPRFile());
    for (auto& holder : Instance()._holders) holder->Deny();
}

Map<String, String> GDPR::CollectedData() {
    Map<String, String> data;
    for (auto& holder : Instance()._holders) data.AddIfMissed(holder->HolderName(), holder->GDPRData());
    return data;
}

String GDPR::CollectedDataAsCSV() {
    String text = "";
    for (auto& [name, data] : CollectedData()) text += name.Text() + "," + data.Text() + "\n";
    return text;
}

void GDPR::MakeHttpPostRequest(String url, String postData, ResultHandler resultHandler) {
    auto request = std::make_unique<WebRequest>(url);
    request->Post(postData, "application/json");
    request->TimeOut(120000);
    request->Send();
    Instance()._netJobs.push_back({std::move(request), std::move(resultHandler)});
    Log::Debug(postData);
}

void GDPR::OnFrame() {
    auto jobs = std::exchange(_netJobs, {});
    for (auto& job : jobs) {
        if (!job.request->IsDone()) {
            _netJobs.push_back(std::move(job));
            continue;
        }
        auto& request = *job.request;
        bool isWhole = request.Error() == WebRequest::Failure::None;
        if (request.Status() && !isWhole) Console::Error("[NetJob] " + request.ErrorText());
        Life::Guard("Hearing an answer", [&] {
            if (isWhole) job.resultHandler(request.Status(), request.Body());
            else job.resultHandler(request.Error() == WebRequest::Failure::NameNotResolved ? 403 : 306, nullptr);
        });
    }
}

}
