#include "framework/injection/catalogue.h"
#include "framework/rpc/auth_component.h"
#include "framework/rpc/echo.h"
#include "framework/rpc/net.h"
#include "framework/rpc/rpc_client_factory.h"
#include "framework/rpc/rpc_system_component.h"
#include "framework/rpc/user_component.h"
#include "framework/rpc/version_component.h"

namespace Vantrel {

// The client of the framework's own services. It stays unconnected, since nothing may reach the server before the
// player has accepted the privacy policy. The game makes another for each connection.
static IRpcClient* CreateClient(Container& container) {
    auto& config = *container.Resolve<Config>();
    auto& factory = *container.Resolve<RpcClientFactory>();
    if (config.MainHttpRpcClient) return factory.CreateHttpRpcClient(*config.MainHttpRpcClient);
    if (config.MainWsRpcClient) return factory.CreateWsRpcClient(*config.MainWsRpcClient);
    return nullptr;
}

CATALOGUE(FrameworkRpc) {
    Singleton<Net>();
    Singleton<RpcClientFactory>();
    Provided<IRpcClient, CreateClient>();
    Singleton<AuthComponent, Auth>("auth");
    Singleton<Echo>("echo");
    Singleton<RpcSystemComponent>();
    Singleton<UserComponent>("user");
    Singleton<VersionComponent>("version");
}

}
