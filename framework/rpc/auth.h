#pragma once
#include "base/values/string.h"

namespace Vantrel {

// Who this client is to the server.
class Auth {
public:
    virtual ~Auth() = default;

    virtual void Login(String accessToken) = 0;
    virtual String UserId() const = 0;    // absent until the server has told it
    virtual String DeviceId() const = 0;  // the device's unique identifier
    virtual void ReplaceAccessToken(String newAccessToken) = 0;
    virtual String AccessToken() const = 0;
};

}
