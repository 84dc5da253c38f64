#include "engine/ui/listed_call.h"
#include "engine/objects/life.h"

namespace Engine {

void ListedCall::operator()() const {
    if (!isOn || !target) return;
    Life::Guard(operation, *target, [this] { CallByName(*target, operation, {&argument, 1}); });
}

void ReadValue(ValueReader& reader, ListedCall& value) {
    auto dot = reader.text.find('.', reader.text.starts_with(".") ? 1 : 0);  // "." alone is the object itself
    if (dot == std::string::npos) reader.Fail("an object's operation, such as Settings.Hide");
    auto name = reader.text.substr(dot + 1);
    if (auto open = name.find('('); open != std::string::npos && name.ends_with(')')) {
        value.argument = name.substr(open + 1, name.size() - open - 2);
        name.resize(open);
    }
    value.operation = name;
    auto object = reader;
    object.text.resize(dot);
    reader.later->push_back([object, name, whole = reader, &value] {
        value.target = object.FindObject()->FindCallee(name);
        if (!value.target) whole.Fail("an operation of that object; a class lists them under CALLS");
    });
}

void CopyValue(const ListedCall& from, ListedCall& to, const Copies& copies) {
    to = from;
    to.target = copies.Of(from.target);
}

}
