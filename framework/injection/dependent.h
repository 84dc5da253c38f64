#pragma once

namespace Vantrel {

// Wants to hear when it and everything that was made along with it have got their dependencies.
// Only from then on may it use them.
class IDependent {
public:
    virtual ~IDependent() = default;
    virtual void OnInjected() = 0;
};

}
