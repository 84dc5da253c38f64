#include "engine/ui/input_field.h"
#include "engine/input/fingers.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group_fader.h"

namespace Engine {

namespace {

// Where each letter of a UTF-8 text ends, and how many UTF-16 units it takes.
template <class Use> void ForLetters(std::string_view text, Use use) {
    for (size_t i = 0; i < text.size();) {
        unsigned char first = text[i];
        size_t length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
        length = std::min(length, text.size() - i);
        if (!use(i, length, length == 4 ? 2 : 1)) return;
        i += length;
    }
}

std::string Allowed(std::string_view text, int limit, bool onlyDigits) {
    std::string kept;
    int units = 0;
    ForLetters(text, [&](size_t from, size_t length, int letterUnits) {
        if (limit > 0 && units + letterUnits > limit) return false;
        if (onlyDigits && (text[from] < '0' || text[from] > '9')) return true;
        units += letterUnits;
        kept += text.substr(from, length);
        return true;
    });
    return kept;
}

std::string WithoutLast(const std::string& text) {
    size_t last = 0;
    ForLetters(text, [&](size_t from, size_t, int) { return last = from, true; });
    return text.substr(0, last);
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
    if (!interactable || !IsOn() || !GroupFader::Permit(object)) return;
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
    if (!Fingers::Typed().IsNullOrEmpty()) SetValue(text + Fingers::Typed());
    if (self && Fingers::WentDown(WindowEvent::Backspace)) SetValue(WithoutLast(text));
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
