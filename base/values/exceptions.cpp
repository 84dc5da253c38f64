#include "base/values/exceptions.h"
#include <dlfcn.h>
#include <unwind.h>
#include <cstdio>
#include <span>

namespace Vantrel {

// This takes a few microseconds, no longer than the throw itself.
Exception::Exception(const std::string& message) : std::runtime_error(message) {
    std::span<void*> left = callers;
    _Unwind_Backtrace([](_Unwind_Context* frame, void* state) {
        auto& left = *static_cast<std::span<void*>*>(state);
        left[0] = reinterpret_cast<void*>(_Unwind_GetIP(frame));
        left = left.subspan(1);
        return left.empty() ? _URC_END_OF_STACK : _URC_NO_REASON;
    }, &left);
}

std::string StackTraceOf(const std::exception& failure) {
    std::string trace;
    auto* traced = dynamic_cast<const Exception*>(&failure);
    for (size_t i = 1; traced && i < std::size(traced->callers); ++i) {  // the first is the exception itself
        auto* next = static_cast<const char*>(traced->callers[i]);
        Dl_info module;
        if (!next || !dladdr(next - 1, &module)) break;  // what follows the call may be another function
        char place[32];
        std::snprintf(place, sizeof place, "+0x%zx", size_t(next - 1 - static_cast<char*>(module.dli_fbase)));
        std::string file = module.dli_fname;
        trace += "\n  " + file.substr(file.rfind('/') + 1) + place;
    }
    return trace;
}

}
