#pragma once
#include "engine/objects/component.h"
#include "engine/objects/values.h"

namespace Engine {

// An operation that data names: "Settings.Hide", or with its argument "Tabs.Show(2)".
struct ListedCall {
    Link<Component> target;
    String operation;
    String argument;
    bool isOn = true;

    void operator()() const;
};

void ReadValue(ValueReader& reader, ListedCall& value);
void CopyValue(const ListedCall& from, ListedCall& to, const Copies& copies);

}
