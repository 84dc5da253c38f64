#include "framework/injection/catalogue.h"
#include "client/ads/ads_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/waiting_window.h"

namespace Kestrova::Client {

CATALOGUE(Ads) {
    SceneObject<AdsController>();
}

}
