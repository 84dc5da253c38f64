#include "client/common/services/service_settings.h"
#include "base/json/json.h"
#include "base/values/make_tables.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

RECORD_TABLES(ServiceSettings)

const ServiceSettings& ServiceSettings::Get() {
    static const auto settings = FromJson<ServiceSettings>(Resources::Text("settings/services.json"));
    return *settings;
}

}
