#include "client/arena/battleparts/mine_object.h"
#include "client/arena/battleparts/particles_controller.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void MineObject::PreDestroyAction() {
    _particlesController->SpawnFx(PfxType::ExplosionSmall, object->WorldPosition());
    animator->Play("die");
    CallAfter("DestroyAction", animator->motions->ClipLength("die"));
}

void MineObject::DestroyAction() { ObjectPool::GiveBack(object); }

}
