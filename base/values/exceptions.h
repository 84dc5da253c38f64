#pragma once
#include <stdexcept>
#include <string>
#include "base/values/names.h"

namespace Vantrel {

// The few kinds of failure that the game tells apart. Error reports carry the short name of the type.
struct Exception : std::runtime_error {
    explicit Exception(const std::string& message);
    void* callers[16] = {};  // that led to the throw, the nearest first
};
// A caller a line, "tolvane+0x3f2a1b". addr2line -Cfipe build/play/tolvane 0x3f2a1b names it. Empty if none is known.
std::string StackTraceOf(const std::exception& failure);

struct NullException : Exception { using Exception::Exception; };       // a value that should be there is absent
struct RangeException : Exception { using Exception::Exception; };      // a position outside a list
struct KeyException : Exception { using Exception::Exception; };        // a key that a map lacks, or has already
struct ArgumentException : Exception { using Exception::Exception; };
struct OperationException : Exception { using Exception::Exception; };  // the object's state forbids the call
struct FormatException : Exception { using Exception::Exception; };     // text or JSON of the wrong form
struct WireException : Exception { using Exception::Exception; };       // bytes that are no record

}
