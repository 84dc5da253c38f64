#include "client/events/event_controller.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void EventController::UpdateEvent() {
    Log::Debug("[Events] Request update event state from server");
    _profileController->playerData->ratesStrick = 0;
    _clientRpcController->Send("profile", "updateEvent", New<EmptyArgs>());
}

}
