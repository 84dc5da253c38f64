#pragma once
#include <compare>
#include <functional>
#include <ostream>
#include <string>
#include <string_view>
#include "base/values/names.h"

namespace Vantrel {

// UTF-8 text that may be absent. Absent differs from empty: it compares unequal,
// and a record that holds an absent text can't be sent. Read as text, absent is "".
class String {
public:
    String() = default;
    String(std::nullptr_t) {}
    String(const char* text) : text(text), present(true) {}
    String(std::string_view text) : text(text), present(true) {}
    String(std::string text) : text(std::move(text)), present(true) {}

    bool IsNull() const { return !present; }
    bool IsNullOrEmpty() const { return text.empty(); }
    bool Contains(std::string_view part) const { return text.find(part) != std::string::npos; }
    bool StartsWith(std::string_view part) const { return text.starts_with(part); }
    bool EndsWith(std::string_view part) const { return text.ends_with(part); }

    const std::string& Text() const { return text; }
    operator const std::string&() const { return text; }
    operator std::string_view() const { return text; }
    const char* c_str() const { return text.c_str(); }
    size_t size() const { return text.size(); }

    // Spares making another String first.
    void Set(std::string_view newText) {
        text = newText;
        present = true;
    }
    String& operator+=(std::string_view more) {
        text += more;
        present = true;
        return *this;
    }
    friend String operator+(String a, const String& b) { return a += b.text; }

    friend bool operator==(const String& a, const String& b) = default;
    friend auto operator<=>(const String& a, const String& b) = default;
    friend std::ostream& operator<<(std::ostream& out, const String& s) { return out << s.text; }

private:
    std::string text;
    bool present = false;
};

}

template <> struct std::hash<Vantrel::String> {
    size_t operator()(const Vantrel::String& s) const { return std::hash<std::string>()(s.Text()); }
};
