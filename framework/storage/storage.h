#pragma once
#include "base/log/log.h"
#include "base/values/map.h"
#include "framework/storage/serialization_provider.h"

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

    // Another version may have written it, so what doesn't fit a T is left out. Throws when it is no JSON; it stays.
    template <class T> Ref<T> Get(const String& key) {
        String text = GetSerialized(key);
        return text.IsNull() ? nullptr : Serializer().deserialize<Ref<T>>(text, JsonItems::LeaveOutBad);
    }
    // The same, but a text that can't be read is put aside under the key and "_unreadable", and counts as none.
    template <class T> Ref<T> Find(const String& key) {
        try {
            return Get<T>(key);
        } catch (const Exception& failure) {
            Log::Error("What is stored as {0} can't be read: {1}", key, failure.what());
            PutSerialized(key + "_unreadable", GetSerialized(key));
            return nullptr;
        }
    }
    template <class T> void Put(const String& key, const Ref<T>& data) {
        if (!isFreezed) PutSerialized(key, Serializer().serialize(data));
    }
    virtual bool Remove(const String& key) = 0;
    virtual void Clear() = 0;
    virtual void Save() = 0;

    // The stored JSON itself; absent when there is none.
    virtual String GetSerialized(const String& key) = 0;
    virtual void PutSerialized(const String& key, const String& json) = 0;

    bool isFreezed = false;  // while it is set, Put does nothing

protected:
    virtual const SerializationProvider& Serializer() const = 0;
};

}
