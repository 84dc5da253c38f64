#pragma once
#include <optional>
#include "base/log/log.h"
#include "base/values/enumeration.h"

namespace Kestrova::Client {

PLAIN_ENUM(ApplicationTarget, dev, qa, qa2, stage, prod)

// What the game asks of the platform's service and Android doesn't offer: it always gets these answers.
struct PlatformRemoteService {
    static std::optional<ApplicationTarget> CurrentTargetId() { return {}; }
    static bool HasFreeDiskSpace() { return true; }
    static int GetFreeDiskSpace() { return 1024; }  // megabytes
    static void ShowLoadingWheel(bool) {}
    static bool SaveSharedImageToGallery(std::string_view) {
        Log::Warning("Saving image to gallery supported for IOS only devices!");
        return false;
    }
};

}
