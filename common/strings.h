#pragma once
#include "base/text/format.h"
#include "base/values/event.h"
#include "base/values/map.h"

namespace Kestrova::Client {

struct LocalisationSettings;

// The texts of the interface in every language, and the one language that the player sees:
//
//     title->text = Strings::Get("str_shop_title");
//     count->text = Strings::Get("str_cards_left", left, total);  // "{0} of {1}"
//
// A look-up never fails: a text that is missing, even if only the current language lacks it, gives its key. Where the
// server chooses a word of the key, such as a task's id, one text may stand for all words that have none of their own:
// str_daily_tasks_desc_other.
class Strings {
public:
    static Strings& Instance();

    static String Get(const String& key) { return Instance()[key]; }
    template <class First, class... More>
    static String Get(const String& key, const First& first, const More&... more) {
        return Get(key, List<FormatArgument>{FormatArgument(first), FormatArgument(more)...});
    }
    // Without a list its place is left empty; an empty list leaves the text as it is.
    static String Get(const String& key, const List<FormatArgument>& arguments);
    // Turns each eight hexadecimal digits, such as D83DDE00, into the character that they stand for.
    static String GetWithEmoji(const String& key);

    // Reads the texts from the asset "strings". Without one, everything stays as it was.
    void Load(Ref<LocalisationSettings> settings);
    void ParseTSV(std::string_view table);  // a row a text, a column a language
    void Clear();
    void SetString(const String& locale, const String& key, const String& text);
    // The cells of a row stand between tabs. What is in quotes may hold tabs itself; the quotes go.
    static std::vector<std::string> Split(std::string_view row);
    static std::string Format(std::string text);  // with line breaks in place of "<br>"

    // Changes the language, if there are texts for it. An absent one selects none.
    bool SetLocale(const String& locale);
    const String& CurrentLocale() const { return currentLocale; }
    Event<> LocaleChanged;

    String operator[](const String& key) const;
    std::string Stats() const;  // how many texts each language has

    // The texts of one language.
    class Locale {
    public:
        explicit Locale(String key = {}) : key(std::move(key)) {}
        const String& Key() const { return key; }
        int StringsNumber() const { return strings.Count(); }
        void Set(const String& name, const String& text) { strings.Set(name, text); }
        String operator[](const String& name) const;  // a missing one is logged, and gives its name

    private:
        String key;
        Map<String, String> strings;
    };

private:
    Map<String, Locale> locales;
    String currentLocale = "en";
    Ref<LocalisationSettings> settings;
};

}
