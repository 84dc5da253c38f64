#include "common/triggers/trigger_system.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Common) {
    Singleton<TriggerSystem>();
}

}
