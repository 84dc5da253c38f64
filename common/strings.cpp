#include "common/strings.h"
#include "base/log/log.h"
#include "base/text/lower_case.h"
#include "base/text/markup.h"
#include "base/text/utf16.h"
#include "common/localisation_settings.h"
#include "framework/assets/asset_bundle_loader.h"

namespace Kestrova::Client {

Strings& Strings::Instance() {
    static Strings instance;
    return instance;
}

void Strings::Load(Ref<LocalisationSettings> newSettings) {
    settings = newSettings;
    auto table = LoadTextAsset("strings.tsv", "common/base_db");
    if (table.IsNull()) Log::Error("Cannot load strings.tsv!");
    else ParseTSV(table);
}

std::vector<std::string> Strings::Split(std::string_view row) {
    std::vector<std::string> cells(1);
    bool isQuoted = false;
    for (char c : row) {
        if (c == '"') isQuoted = !isQuoted;
        else if (c == '\t' && !isQuoted) cells.emplace_back();
        else cells.back() += c;
    }
    return cells;
}

std::string Strings::Format(std::string text) {
    constexpr std::string_view mark = "<br>";
    for (size_t place = 0; (place = text.find(mark, place)) != text.npos; ++place)
        text.replace(place, mark.size(), "\n");
    return text;
}

void Strings::ParseTSV(std::string_view table) {
    Clear();
    std::vector<std::string> header;
    while (!table.empty()) {
        auto row = table.substr(0, table.find_first_of("\r\n"));
        table.remove_prefix(std::min(row.size() + 1, table.size()));
        if (row.empty()) continue;
        auto cells = Split(row);
        if (header.empty()) header = std::move(cells);
        else
            for (size_t i = 1; i < std::min(cells.size(), header.size()); ++i)
                SetString(LowerCase(header[i]), cells[0], Markup(Format(cells[i])));
    }
}

void Strings::Clear() {
    locales.Clear();
    currentLocale = settings ? settings->defaultLocale : "en";
}

void Strings::SetString(const String& locale, const String& key, const String& text) {
    locales.AddIfMissed(locale, Locale(locale));
    locales[locale].Set(key, text);
}

bool Strings::SetLocale(const String& locale) {
    if (!locale.IsNull() && !locales.Contains(locale)) {
        List<String> loaded;
        for (auto& [code, _] : locales) loaded.Add(code);
        Log::Warning("There are no locale with key {0}, ignoring SetLocale. Loaded locales are:{1}", locale, loaded);
        return false;
    }
    currentLocale = locale;
    if (!locale.IsNull()) LocaleChanged();
    return true;
}

// The word may itself have several parts, and the key may go on behind it.
static const String* FindOther(const Map<String, String>& texts, const std::string& key) {
    for (size_t from = key.rfind('_'); from != key.npos && from > 0; from = key.rfind('_', from - 1))
        for (size_t to = from; to < key.size();) {
            to = std::min(key.find('_', to + 1), key.size());
            if (auto* text = texts.Find(key.substr(0, from) + "_other" + key.substr(to))) return text;
        }
    return nullptr;
}

String Strings::Locale::operator[](const String& name) const {
    const String* text = strings.Find(name);
    if (!text) Log::Warning("There are no string with key {0} in locale {1}", name, key);
    if (!text) text = FindOther(strings, name);
    return text ? *text : name;
}

String Strings::operator[](const String& key) const {
    if (currentLocale.IsNull()) {
        Log::Warning("There are no locale selected!");
        return key;
    }
    auto* locale = locales.Find(currentLocale);
    if (!locale) {
        Log::Warning("There are no locale with key {0}!", currentLocale);
        return key;
    }
    String text = (*locale)[key];
    return text.IsNullOrEmpty() ? key : text;
}

String Strings::Get(const String& key, const List<FormatArgument>& arguments) {
    String text = Get(key);
    if (arguments.IsNull()) return FormatWith(text, {{FormatArgument("")}});
    return arguments.IsEmpty() ? text : String(FormatWith(text, arguments.Items()));
}

static bool IsUpperHex(char c) { return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'F'); }

String Strings::GetWithEmoji(const String& key) {
    std::string text = Get(key), result;
    for (size_t i = 0; i < text.size();) {
        size_t end = i;
        while (end < text.size() && end < i + 8 && IsUpperHex(text[end])) ++end;
        if (end - i < 8) {
            result += text[i++];
            continue;
        }
        unsigned long units = std::stoul(text.substr(i, 8), nullptr, 16);
        AppendUtf16(result, char16_t(units >> 16));
        AppendUtf16(result, char16_t(units));
        i = end;
    }
    return result;
}

std::string Strings::Stats() const {
    if (locales.IsEmpty()) return "None\n";
    std::string stats;
    for (auto& [code, locale] : locales)
        stats += Vantrel::Format("Locale {0} : {1} strings\n", code, locale.StringsNumber());
    return stats;
}

}
