#pragma once
#include "base/log/log.h"

namespace Vantrel {

struct CheckingException : Exception {
    CheckingException() : Exception("") {}
    using Exception::Exception;
};

// Check::True(count > 0, "No items in {0}", name) throws unless it holds. The message is only made when it fails.
// Check::True<OperationException>(...) throws another type.
class Check {
public:
    template <class E = CheckingException, class T, class... Args>
    static void NotNull(const T& actual, const LogText& message, const Args&... args) {
        if (IsAbsent(actual)) Throw<E>(Log::Format(message, args...));
    }
    template <class E = CheckingException, class T, class... Args>
    static void IsNull(const T& actual, const LogText& message, const Args&... args) {
        if (!IsAbsent(actual)) Throw<E>(Log::Format(message, args...));
    }
    template <class E = CheckingException, class... Args>
    static void True(bool actual, const LogText& message, const Args&... args) {
        if (!actual) Throw<E>(Log::Format(message, args...));
    }
    template <class E = CheckingException, class... Args>
    static void False(bool actual, const LogText& message, const Args&... args) {
        if (actual) Throw<E>(Log::Format(message, args...));
    }
    template <class E = CheckingException> [[noreturn]] static void Throw(const std::string& message) {
        throw E(message);
    }

private:
    template <class T> static bool IsAbsent(const T& value) {
        if constexpr (requires { value.IsNull(); }) return value.IsNull();
        else return value == nullptr;
    }
};

}
