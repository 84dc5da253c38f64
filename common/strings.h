#pragma once
#include <string_view>
#include "framework/values/event.h"
#include "framework/values/list.h"
#include "framework/values/map.h"
#include "framework/values/string.h"

namespace Kestrova::Client {

class LocalisationSettings;

// The texts of the interface in every language, and the one language that the player sees:
//
//     title->SetText(Strings::Get("str_shop_title"));
//     count->SetText(Strings::Get("str_cards_left", left, total));   // "{0} of {1}"
//
// A look-up never fails: a text that is missing, also one that only the current language lacks, gives its key.
class Strings {
public:
    static Strings& Instance();

    static String Get(const String& key) { return Instance()[key]; }
    // Fills {0}, {1} … An absent argument leaves nothing in its place, and so does an absent list of them.
    static String Get(const String& key, const List<String>& arguments);
    template <class... Arguments> requires(sizeof...(Arguments) > 0)
    static String Get(const String& key, const Arguments&... arguments) {
        return Get(key, List<String>{ToText(arguments)...});
    }
    // Turns each eight hexadecimal digits, such as D83DDE00, into the sign that they stand for.
    static String GetWithEmoji(const String& key);

    // Reads the table of texts from the asset "strings"; without one, everything stays as it was.
    void Load(LocalisationSettings* settings);
    void ParseTSV(std::string_view table);
    void Clear();
    void SetString(const String& locale, const String& key, const String& text);

    // Makes a loaded language current; false when there is none of that code. An absent code selects none.
    bool SetLocale(const String& locale);
    const String& CurrentLocale() const { return currentLocale; }
    Event<> LocaleChanged;

    String operator[](const String& key) const;
    // How many texts each language has, a line each.
    std::string Stats() const;

private:
    static const String& ToText(const String& text) { return text; }
    static String ToText(const char* text) { return text; }
    template <class Number> requires std::is_arithmetic_v<Number>
    static String ToText(Number number) { return FormatNumber(number); }

    Map<String, Map<String, String>> locales;
    String currentLocale = "en";
    LocalisationSettings* settings = nullptr;
};

}
