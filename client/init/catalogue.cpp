#include "framework/injection/catalogue.h"
#include "client/init/facebook_handler.h"
#include "client/init/network_controller.h"
#include "client/socialplatforms/social_platforms_handler.h"

namespace Kestrova::Client {

CATALOGUE(Init) {
    Singleton<FacebookHandler>();
    Singleton<SocialPlatformsHandler>();
    SceneObject<NetworkController>();
}

}
