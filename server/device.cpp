#include "server/device.h"
#include <set>
#include "base/files/safe_file.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/device.h"
#include "framework/storage/local_storage.h"
#include "server/data.h"

namespace Server {

using namespace Kestrova::Client;

void PrepareDevice(const std::string& player) {
    Engine::ThisDevice::network = Engine::ThisDevice::Network::Local;
    Json device = ReadData("players/" + player + ".json").value("device", Json());
    if (device.is_null() || LocalStorage::Exists()) return;
    FillIn(device);
    auto flags = device["flags"].get<std::set<std::string>>();
    TriggersDB triggers;
    triggers.Load();
    for (auto& flag : triggers.info->boolValues)
        if (flags.contains(flag->key)) flag->value = true;
    auto state = New<TriggerState>();
    TriggerSystem::InitTriggerStateFromDB(*state, triggers);
    ReplaceFile(LocalStorage::Path(), "cloudstorage_data\n" + device["data"].dump() + "\ncloudstorage_triggers\n" +
                                          ToJson(New<HashState<TriggerState>>(state, 0, false)) + "\n");
}

}
