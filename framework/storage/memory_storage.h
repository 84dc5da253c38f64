#pragma once
#include "framework/storage/storage.h"

namespace Vantrel {

// A storage that ends with the program.
class MemoryStorage : public Object, public Storage {
public:
    CLASS(MemoryStorage, Object)
    NEEDS((SerializationProvider*) serializationProvider)

    bool Remove(const String& key) override { return entries.Remove(key); }
    void Clear() override { entries.Clear(); }
    void Save() override {}
    String GetSerialized(const String& key) override { return entries.Get(key); }
    void PutSerialized(const String& key, const String& json) override { entries.Set(key, json); }

protected:
    const SerializationProvider& Serializer() const override { return *serializationProvider; }

    Map<String, String> entries;
};

}
