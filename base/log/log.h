#pragma once
#include <source_location>
#include "base/json/json.h"
#include "base/text/format.h"

namespace Vantrel {

// What a log line or a failed check says. A literal is a format with numbered places; any other text may come
// from outside, so it is taken as it is.
struct LogText {
    using Place = std::source_location;
    template <size_t N> LogText(const char (&format)[N], Place place = Place::current())
        : text(format), isFormat(true), place(place) {}
    template <class T> requires std::is_convertible_v<T, std::string_view>
    LogText(const T& text, Place place = Place::current()) : text(std::string_view(text)), place(place) {}

    std::string text;
    bool isFormat = false;
    Place place;
};

// The framework's log: Log::Warning("Packed bundle not found: {0}", key). Arguments appear as JSON: a text stands in
// quotes, unless Vantrel::Format has made the line. Each line names the class that wrote it. Any thread may write.
class Log {
public:
    template <class... Args> static void Error(const LogText& text, const Args&... args) {
        if (isEnabled && logLevel >= 0) Write("error", AddCallerName(text.place) + Format(text, args...));
    }
    template <class... Args> static void Warning(const LogText& text, const Args&... args) {
        if (isEnabled && logLevel >= 1) Write("warning", AddCallerName(text.place) + Format(text, args...));
    }
    template <class... Args> static void Info(const LogText&, const Args&...) {}  // writes nothing

    // A line for developers, which comes even when the log is off: without the class, and texts without quotes.
    template <class... Args> static void Debug(const LogText& text, const Args&... args) {
        Write("debug", text.isFormat ? Vantrel::Format(text.text, args...) : text.text);
    }

    template <class... Args> static std::string Format(const LogText& text, const Args&... args) {
        if (!text.isFormat) return text.text;
        return Vantrel::Format(text.text, SerializeParameter(args)...);
    }
    static std::string AddCallerName(const LogText::Place& place = LogText::Place::current());  // "<b>[Core]</b> "

    static bool LogsEnabled() { return isEnabled; }
    static void Enable() { isEnabled = true; }
    static void Disable() { isEnabled = false; }
    static inline int logLevel = 2;  // 0 leaves out warnings

    // Where the lines go, unless a test takes them: to the standard error output, and the last of them are kept.
    static void (*output)(std::string_view kind, std::string_view line);
    static std::string Latest(size_t count);  // lines

    template <class T> static std::string SerializeParameter(const T& value) {
        if constexpr (std::is_null_pointer_v<T>) return "null";
        else if constexpr (std::is_convertible_v<T, std::string_view> && !std::is_same_v<T, String>)
            return ToJson(String(std::string_view(value)));
        else if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) return std::to_string(value);
        else return ToJson(value);
    }
    template <class R> static std::string SerializeParameter(const Ref<R>& record) {
        return record ? ToJson(static_cast<const Record&>(*record)) : "null";
    }

private:
    static void Write(std::string_view kind, std::string_view line) { output(kind, line); }
    static inline bool isEnabled = true;
};

}
