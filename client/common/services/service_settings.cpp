#include "client/common/services/service_settings.h"
#include "engine/scenes/resources.h"
#include "framework/json/json.h"
#include "framework/values/record_table.h"

namespace Kestrova::Client {

RECORD_TABLES(ServiceSettings)

const ServiceSettings& ServiceSettings::Get() {
    static const auto settings = FromJson<ServiceSettings>(Resources::Text("settings/services.json"));
    return *settings;
}

}
