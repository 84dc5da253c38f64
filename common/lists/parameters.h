#pragma once
#include "base/values/record.h"
#include "engine/objects/class_table.h"

// Tables that the server sends at login and that the client only reads. Each has a service that keeps it as it is
// until the next login: its name, what it keeps, under which name, and how it is set.
#define PARAMETERS(name, record, field, set)                        \
    class name : public Object {                                    \
    public:                                                         \
        CLASS(name, Object)                                         \
        void set(Ref<record> params) { field = std::move(params); } \
        Ref<record> field = New<record>();                          \
    }
