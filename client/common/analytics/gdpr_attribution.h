#pragma once
#include "client/common/analytics/gdpr.h"

namespace Kestrova::Client {

// The attribution service's data about this installation. A change of the consent becomes a request to its
// data-protection API, and switches its tracking.
class GDPRAttribution : public IGDPRDataHolder {
public:
    GDPRAttribution(String apiToken, String appId) : _token(apiToken), _appId(appId) {}

    String HolderName() override { return "Attribution installation id"; }
    String GDPRData() override;
    void Allow() override;
    void Deny() override;

private:
    void Request(String type);

    String _token;
    String _appId;
};

}
