#include "common/content/data_reader.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Common) {
    Singleton<TriggerSystem>();
    SceneObject<ReferencesContainers>();
}

}
