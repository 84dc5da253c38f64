#include "client/init/deck_needs.h"
#include "client/init/facebook_handler.h"
#include "client/init/init_scene_controller.h"
#include "client/init/loading_bar.h"
#include "client/init/loading_controller.h"
#include "client/init/login_tables.h"
#include "client/init/network_controller.h"
#include "client/init/privacy_policy.h"
#include "client/init/status_server_checker.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/ui/progress_bar_hint.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Init) {
    Singleton<FacebookHandler>();
    Singleton<SocialPlatformsHandler>();
    Singleton<LoginTables>();
    Singleton<DeckNeeds>();
    SceneObject<InitSceneController>();
    SceneObject<NetworkController>();
    Component<LoadingController>();
    Component<LoadingBar>();
    Component<InitTutorialController>();
    Component<PrivacyPolicyPanel>();
    SceneObject<StatusServerChecker>();
}

}
