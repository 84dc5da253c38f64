#pragma once
#include <cstring>
#include "base/values/record.h"

// How the code that serves all records reaches values whose type it only learns at run time.
namespace Vantrel {

template <class T> T Load(const void* value) {
    T result;
    std::memcpy(&result, value, sizeof result);
    return result;
}
template <class T> void Store(void* value, T content) { std::memcpy(value, &content, sizeof content); }

inline const char* MemoryOf(const Record& record) { return reinterpret_cast<const char*>(&record); }
inline char* MemoryOf(Record& record) { return reinterpret_cast<char*>(&record); }

// A Ref is nothing but the address of its object, to whatever it refers, and so are lists and maps.
inline bool IsAbsent(const void* reference) { return !Load<const void*>(reference); }
inline const Record* RecordAt(const void* value) { return Load<const Record*>(value); }
inline void SetReference(void* reference, Ref<Shared> object) {
    Ref<Shared> old = Ref<Shared>::Adopt(Load<Shared*>(reference));
    Store(reference, object.Detach());
}

}
