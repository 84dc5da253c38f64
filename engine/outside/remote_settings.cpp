#include "engine/outside/remote_settings.h"

namespace Engine {

Event<> RemoteSettings::onUpdated;

static Map<String, bool>& Values() {
    static Map<String, bool> values;
    return values;
}

bool RemoteSettings::GetBool(const String& name, bool otherwise) {
    auto* value = Values().Find(name);
    return value ? *value : otherwise;
}

void RemoteSettings::Update(Map<String, bool> values) {
    Values() = values;
    onUpdated();
}

}
