#pragma once
#include "base/json/json.h"

namespace Vantrel {

// The service through which the storage turns its values into text and back. Both throw when a value doesn't fit.
class SerializationProvider {
public:
    template <class T> String serialize(const T& value) const { return ToJson(value); }
    template <class T> auto deserialize(const String& text) const { return FromJson<T>(text); }
};
using JsonSerializationProvider = SerializationProvider;  // there is no other kind

}

namespace Kestrova::Client {

// The same for the game's code.
struct JSONSerializer {
    template <class T> static String Serialize(const T& value, bool pretty = false) {
        return ToJson(value, pretty ? JsonForm::Indented : JsonForm::Compact);
    }
    template <class T> static auto Deserialize(const String& text) { return FromJson<T>(text); }
};

}
