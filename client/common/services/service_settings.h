#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// Under which names the game is known to the services of others, and its own addresses. They belong to the build, in
// content/settings/services.json.
struct ServiceSettings : Record {
    RECORD(ServiceSettings,
        (String) attributionDevKey,
        (String) attributionApiToken,
        (String) attributionHost,  // for requests about personal data
        (String) storeId,
        (String) packageId,
        (String) storeUrl,
        (Map<String, String>) achievements,  // by the name of the statistic that earns them
        (String) leaderboard,
        (String) adSdkKey,
        (String) adUnitId,
        (String) privacyPolicyUrl,
        (String) termsUrl,
        (String) companyUrl,
        (String) inviteUrl,  // where a link to a new friend leads
        (String) supportMail,
        (String) facebookUrl,  // the game's pages in the social networks
        (String) twitterUrl,
        (String) vkUrl,
        (String) youTubeUrl,
        (Map<String, String>) gameServers)  // that developers can choose, by the name of the environment

    static const ServiceSettings& Get();
};

}
