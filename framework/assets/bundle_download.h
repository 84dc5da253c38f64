#pragma once
#include <fstream>
#include "base/values/names.h"
#include "engine/net/web_request.h"

namespace Vantrel {

// A request whose answer goes to a file, block by block, so that it is never held in memory as a whole.
class BundleDownload {
    std::string path;
    std::ofstream file;  // opened by the first block
    int64_t length = 0, received = 0;

public:
    BundleDownload(const std::string& url, const std::string& path, int64_t fileSize);

    // Closes the file, and removes one that is shorter than the server announced.
    void Finish();

    WebRequest request;  // ends first, since its thread writes to the rest
};

}
