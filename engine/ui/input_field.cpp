#include "engine/ui/input_field.h"
#include "base/text/utf16.h"
#include "engine/input/fingers.h"
#include "engine/ui/canvas.h"

namespace Engine {

namespace {

bool ContinuesLetter(char byte) { return (byte & 0xc0) == 0x80; }  // of UTF-8 text

std::string Allowed(std::string_view text, int limit, bool onlyDigits) {
    std::string kept;
    int length = 0;
    for (size_t from = 0, end; from < text.size(); from = end) {
        for (end = from + 1; end < text.size() && ContinuesLetter(text[end]);) ++end;
        if (onlyDigits && (text[from] < '0' || text[from] > '9')) continue;
        auto letter = text.substr(from, end - from);
        length += Utf16Length(letter);
        if (limit > 0 && length > limit) break;
        kept += letter;
    }
    return kept;
}

std::string WithoutLast(std::string text) {
    while (!text.empty() && ContinuesLetter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
    return text;
}

}

void InputField::SetValue(String wanted) {
    String next = Allowed(wanted, limit, onlyDigits);
    if (next == text) return;
    text = next;
    Show();
    onChange(text);
}

void InputField::Focus() {
    if (!CanBeUsed()) return;
    isFocused = true;
    Show();
}

void InputField::Unfocus() {
    if (!std::exchange(isFocused, false)) return;
    Show();
    onEnd(text);
}

void InputField::OnFrame() {
    if (!isFocused) return;
    Link<InputField> self = this;
    auto kept = [this](String rest) { return std::exchange(isProposal, false) ? String("") : rest; };
    if (!Fingers::Typed().IsNullOrEmpty()) SetValue(kept(text) + Fingers::Typed());
    if (self && Fingers::WentDown(WindowEvent::Backspace)) SetValue(kept(WithoutLast(text)));
    bool isOver = Fingers::WentDown(WindowEvent::Enter) || Fingers::WentDown(WindowEvent::Escape);
    for (auto& finger : Fingers::All()) {
        if (finger.phase != Finger::Down) continue;
        auto hits = Pointers::HitsAt(finger.position);
        isOver |= hits.empty() || !hits[0]->IsBelow(object);
    }
    if (self && isOver) Unfocus();
}

void InputField::Show() {
    if (label) label->text = isFocused ? text + "|" : text;
    if (hint) hint->SetActive(text.IsNullOrEmpty() && !isFocused);
}

}
