#pragma once
#include "engine/objects/class_table.h"

// PARAMETERS(MenuParamsListController, Ref<MenuParamsList>, menuParamsList, SetMenuParamsList) is a service
// that keeps one table of the login as the server sent it, until the next login brings a new one.
#define PARAMETERS(name, type, field, set)                \
    class name : public Object {                          \
    public:                                               \
        CLASS(name, Object)                               \
        void set(type table) { field = std::move(table); } \
        type field = {};                                  \
    }
