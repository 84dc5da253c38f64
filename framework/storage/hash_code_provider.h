#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/time.h"

namespace Vantrel {

// Gives a changed state its new hash code.
class HashCodeProvider {
public:
    virtual ~HashCodeProvider() = default;
    virtual int64_t GetHash() = 0;
};

// The server's time in whole seconds.
class TimestampHashCodeProvider : public Object, public HashCodeProvider {
public:
    CLASS(TimestampHashCodeProvider, Object)
    NEEDS((Time*) time)
    int64_t GetHash() override { return time->Timestamp(); }
};

}
