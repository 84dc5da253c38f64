#include "framework/injection/catalogue.h"
#include "client/init/facebook_handler.h"
#include "client/init/init_scene_controller.h"
#include "client/init/network_controller.h"
#include "client/init/privacy_policy.h"
#include "client/init/progress_bar_hint.h"
#include "client/socialplatforms/social_platforms_handler.h"

namespace Kestrova::Client {

CATALOGUE(Init) {
    Singleton<FacebookHandler>();
    Singleton<SocialPlatformsHandler>();
    SceneObject<InitSceneController>();
    SceneObject<NetworkController>();
    Component<ProgressBarHint>();
    Component<InitTutorialController>();
    Component<PrivacyPolicyPanel>();
}

}
