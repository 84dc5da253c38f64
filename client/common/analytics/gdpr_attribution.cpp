#include "client/common/analytics/gdpr_attribution.h"
#include <ctime>
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/text/date_text.h"
#include "base/values/guid.h"
#include "base/values/make_tables.h"
#include "client/common/services/service_settings.h"
#include "engine/outside/attribution.h"
#include "engine/outside/recorder.h"

namespace Kestrova::Client {

namespace {

MESSAGE(AttributionRequest,
    (String) subject_request_type,
    (String) subject_request_id,
    (List<Map<String, String>>) subject_identities,
    (String) submitted_time,
    (String) property_id);
RECORD_TABLES(AttributionRequest)

// Any other appears as a number.
PLAIN_ENUM(HttpStatusCode,
    OK = 200, Created, Accepted, Unused = 306, BadRequest = 400, Unauthorized, Forbidden = 403, NotFound,
    InternalServerError = 500, BadGateway = 502, ServiceUnavailable, GatewayTimeout)

}

String GDPRAttribution::GDPRData() { return Attribution::InstallationId(); }

void GDPRAttribution::Allow() {
    Request("rectification");
    Attribution::SetStopped(false);
}

void GDPRAttribution::Deny() {
    Request("erasure");
    Attribution::SetStopped(true);
}

void GDPRAttribution::Request(String type) {
    List<Map<String, String>> identities{{{"identity_type", "android_advertising_id"},
                                          {"identity_value", Attribution::InstallationId()},
                                          {"identity_format", "raw"}}};
    auto now = DateText(DateTime::FromUnixSeconds(std::time(nullptr)), "%Y-%m-%dT%H:%M:%SZ");
    auto request = New<AttributionRequest>(type, String(NewGuid()), identities, String(now), _appId);
    Recorder("attribution").Note("data protection {0}", ToJson(*request));
    auto url = "https://" + ServiceSettings::Get().attributionHost + "/gdpr/opengdpr_requests?api_token=" + _token;
    GDPR::MakeHttpPostRequest(url, ToJson(*request), [](int status, String body) {
        Log::Debug("[GDPR]: code=<{0}> data=<{1}>", HttpStatusCode(status), body);
    });
}

}
