#pragma once
#include "base/values/record.h"

namespace Vantrel {

class Container;

MESSAGE(VersionConfig, (String) currentVersion);  // shown to the player, sent with the login

MESSAGE(CoreConfig,
    (List<String>) AppNamespaces,
    (bool) LoggingEnabled,
    (bool) AllowSilentActivation);

struct RpcClientConfig : Record {
    RECORD(RpcClientConfig, (List<String>) allowedServerComponents)  // those that the client may call
};
struct HttpRpcClientConfig : RpcClientConfig {
    DERIVED(HttpRpcClientConfig, RpcClientConfig,
        (bool) silenceMode,  // sends nothing by itself
        (String) url,
        (int) period)        // seconds between two sends
};
struct WebsocketRpcClientConfig : RpcClientConfig {
    DERIVED(WebsocketRpcClientConfig, RpcClientConfig,
        (int) period,        // seconds between two questions for the server's time
        (String) url)
};

MESSAGE(AssetBundleLoaderConfig, (String) contentUrl);

PLAIN_ENUM(AndroidTarget, GooglePlay, SamsungApps, XiaomiGamePay, Amazon)
MESSAGE(GameSettingsConfig,
    (bool) isCheaterEnable,  // may the developer panel be shown?
    (AndroidTarget) androidTarget);

// The settings of this build, from the asset "config". Services share the one object and may change it
// while the game runs: the developer panel's server switch does.
struct Config : Record {
    RECORD(Config,
        (Ref<VersionConfig>) Version,
        (Ref<CoreConfig>) Core,
        (Ref<HttpRpcClientConfig>) MainHttpRpcClient,     // when it is there, it wins over the next
        (Ref<WebsocketRpcClientConfig>) MainWsRpcClient,
        (Ref<AssetBundleLoaderConfig>) AssetBundleLoader,
        (Ref<GameSettingsConfig>) GameSettings)

    virtual void RegisterIn(Container& container);  // so that services can ask for it
};

}
