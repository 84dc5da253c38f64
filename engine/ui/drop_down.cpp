#include "engine/ui/drop_down.h"
#include <algorithm>
#include "engine/scenes/scenes.h"
#include "engine/ui/button.h"

namespace Engine {

void DropDown::OnWake() {
    if (list) {
        row = list->Child(0);
        if (row) row->SetActive(false);
        list->SetActive(false);
    }
    Show();
}

String DropDown::Chosen() const { return options.IsEmpty() ? String() : options[value]; }

void DropDown::SetOptions(List<String> texts) {
    options = texts;
    value = std::clamp(value, 0, std::max(options.Count() - 1, 0));
    Show();
}

void DropDown::SetValue(int position) {
    position = std::clamp(position, 0, std::max(options.Count() - 1, 0));
    if (position == value) return;
    value = position;
    Show();
    onChange(value);
}

void DropDown::Show() {
    if (label) label->text = options.IsEmpty() ? String("") : options[value];
}

void DropDown::OnPointerClick(PointerEvent*) {
    if (!CanBeUsed() || !list || !row) return;
    if (list->IsActiveSelf()) list->SetActive(false);
    else Open();
}

void DropDown::Open() {
    for (auto* old : list->Children())
        if (old != row) Destroy(old);
    for (int i = 0; i < options.Count(); ++i) {
        auto* copy = Scenes::Copy(*row, list);
        copy->SetActive(true);
        if (auto* text = copy->GetBelow<Text>()) text->text = options[i];
        auto* button = copy->Get<Button>();
        if (!button) button = copy->Add<Button>();
        button->onClick.Add([self = Link<DropDown>(this), i] {
            if (self) self->Choose(i);
        });
    }
    list->SetActive(true);
}

void DropDown::Choose(int position) {
    list->SetActive(false);
    SetValue(position);
}

}
