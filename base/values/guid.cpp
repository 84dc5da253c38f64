#include "base/values/guid.h"
#include <openssl/rand.h>
#include "base/text/hex.h"
#include "base/values/exceptions.h"

namespace Vantrel {

std::string NewGuid() {
    unsigned char bytes[16];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw OperationException("the system gives no random numbers");
    bytes[6] = (bytes[6] & 0x0f) | 0x40;  // version 4: random
    bytes[8] = (bytes[8] & 0x3f) | 0x80;
    std::string text = Hex(bytes);
    for (int place : {8, 13, 18, 23}) text.insert(place, 1, '-');
    return text;
}

}
