#pragma once

namespace Kestrova::Client {

// What the game asks of the platform's service and Android doesn't offer: it always gets these answers.
struct PlatformRemoteService {
    static bool HasFreeDiskSpace() { return true; }
    static int GetFreeDiskSpace() { return 1024; }  // megabytes
};

}
