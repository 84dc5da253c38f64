#pragma once
#include "common/find_by.h"
#include "engine/objects/class_table.h"
#include "engine/values/color.h"

namespace Engine {
class Template;
struct Picture;
}

namespace Kestrova::Client {

// Base of the catalogues: what the server never sends, how things look and what they are called. Each is a file of
// content/catalogues/, in which a line names a list with its fields, and each line below it is one entry:
//
//     cardContainerData  nation  iconNation  titleIdNation=str_nation_*
//         USA      flag_usa
//         Germany  flag_germany
//
// A field with "=" is the same in all entries, with the entry's first word in place of the star, unless an entry
// says otherwise at its end. A "-" leaves a field empty. What is no list stands alone: "grayMaterial grey".
// Whatever doesn't fit throws when the file is read, with the line and what was expected.
struct DataContainer : Shared {};

// The fields of a catalogue; ENTRY declares the entries of a list in one line, as MESSAGE does for records.
#define DATA(name, ...) \
    using Self = name;  \
    FIELDS(__VA_ARGS__)
#define ENTRY(name, ...) struct name : DataContainer { DATA(name, __VA_ARGS__) }

}
