#include <charconv>
#include <vector>
#include "base/text/trimmed.h"
#include "base/text/utf16.h"
#include "framework/data/data.h"

namespace Vantrel {

namespace {

class Parser {
public:
    explicit Parser(std::string_view text) : rest(text) {}

    Ref<Data> Read() {
        while (!rest.empty()) {
            char c = Next();
            if (c == '\n' || c == '\r') continue;
            if (c == '"') quoted = !quoted, token += c;
            else if (c == '\\') ReadEscape();
            else if (quoted) token += c;
            else if (c == '{') Open(New<DataTable>());
            else if (c == '[') Open(New<DataArray>());
            else if (c == '}' || c == ']') Close();
            else if (c == ',') AddValue(key);
            else if (c == ':') ReadKey();
            else if (c != ' ' && c != '\t') token += c;
        }
        if (quoted) throw FormatException("JSON Parse: Quotation marks seems to be messed up.");
        return current;
    }

private:
    char Next() {
        if (rest.empty()) throw FormatException("the text ends inside an escaped character");
        char c = rest.front();
        rest.remove_prefix(1);
        return c;
    }

    void ReadEscape() {
        char c = Next();
        if (!quoted) return;
        constexpr std::string_view letters = "bfnrt";
        auto letter = letters.find(c);
        if (letter != letters.npos) token += "\b\f\n\r\t"[letter];
        else if (c == 'u') ReadUnit();
        else token += c;
    }
    void ReadUnit() {
        unsigned unit = 0;
        auto digits = rest.substr(0, 4);
        auto end = std::from_chars(digits.data(), digits.data() + digits.size(), unit, 16).ptr;
        if (end != digits.data() + 4) throw FormatException("\\u needs four hexadecimal digits");
        rest.remove_prefix(4);
        AppendUtf16(token, char16_t(unit));
    }

    void ReadKey() {
        if (token.size() < 2) throw FormatException("a key stands in quotation marks");
        key = token.substr(1, token.size() - 2);
        token.clear();
    }

    void Open(Ref<Data> container) {
        if (current) Add(Trimmed(key), container);
        open.push_back(container);
        current = container;
        StartToken();
    }
    void Close() {
        if (open.empty()) throw FormatException("JSON Parse: Too many closing brackets");
        open.pop_back();
        AddValue(Trimmed(key));
        if (!open.empty()) current = open.back();
    }

    void AddValue(const std::string& under) {
        if (!token.empty()) Add(under, MakeValue());
        StartToken();
    }
    void Add(const std::string& under, Ref<Data> node) {
        if (As<DataArray>(current)) current->Add(node);
        else if (!under.empty()) current->Add(under, node);
    }
    Ref<Data> MakeValue() const {
        if (token.size() > 1 && token.front() == '"' && token.back() == '"')
            return New<DataString>(std::string_view(token).substr(1, token.size() - 2));
        if (token.find('.') != token.npos) return New<DataFloat>(std::string_view(token));
        return New<DataInt>(std::string_view(token));
    }
    void StartToken() {
        token.clear();
        key.clear();
        quoted = false;
    }

    std::string_view rest;
    std::vector<Ref<Data>> open;
    Ref<Data> current;
    std::string token, key;
    bool quoted = false;
};

}

Ref<Data> Data::GetFromJsonString(std::string_view text) { return Parser(text).Read(); }

}
