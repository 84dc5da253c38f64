#include "server/requests.h"

namespace Server {

std::map<std::string, Request>& Requests() {
    static std::map<std::string, Request> all;
    return all;
}

}
