#include "framework/injection/catalogue.h"
#include "client/ads/ads_controller.h"

namespace Kestrova::Client {

CATALOGUE(Ads) {
    SceneObject<AdsController>();
}

}
