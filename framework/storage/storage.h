#pragma once
#include "base/json/json.h"
#include "base/values/map.h"

namespace Vantrel {

// What the game remembers on this device: records under text keys.
//
//     auto data = storage->Get<PlayerData>("data");   // a new object each time, or none
//     storage->Put("data", data);
//
// A change is kept at once and reaches the file at the end of the frame.
class Storage {
public:
    virtual ~Storage() = default;

    // Throws when the stored text can't be read as a T; the text stays.
    template <class T> Ref<T> Get(const String& key) {
        String text = GetSerialized(key);
        return text.IsNull() ? nullptr : FromJson<T>(text);
    }
    template <class T> void Put(const String& key, const Ref<T>& data) {
        if (!isFreezed) PutSerialized(key, ToJson(data));
    }
    virtual bool Remove(const String& key) = 0;
    virtual void Clear() = 0;
    virtual void Save() = 0;

    // The stored JSON itself; absent when there is none.
    virtual String GetSerialized(const String& key) = 0;
    virtual void PutSerialized(const String& key, const String& json) = 0;

    bool isFreezed = false;  // while it is set, Put does nothing
};

}
