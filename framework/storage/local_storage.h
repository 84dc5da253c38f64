#pragma once
#include "engine/time/routine.h"
#include "framework/injection/dependent.h"
#include "framework/storage/memory_storage.h"

namespace Vantrel {

// The storage in the file "storage.db": key and value on alternate lines. The file is read when it is first needed
// and written as a whole, once a frame at most, and after every pause and resume.
class LocalStorage : public MemoryStorage, public IDependent {
public:
    CLASS(LocalStorage, MemoryStorage)
    NEEDS((class Core*) core)

    bool Remove(const String& key) override;
    void Clear() override;
    void Save() override;
    String GetSerialized(const String& key) override;
    void PutSerialized(const String& key, const String& json) override;

    static std::string Path();
    static bool Exists();
    static void RemoveStorage();

    void OnInjected() override;

private:
    void Load();
    void Write();
    Routine WriteAfterFrame();
    void WritePending();

    bool isLoaded = false;
    bool isWritePending = false;
};

}
