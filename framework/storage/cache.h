#pragma once
#include "base/json/json.h"
#include "base/text/hex.h"

namespace Vantrel {

// Records that may be lost: each in a file of its own in the temporary folder, named by the key's MD5.
class Cache {
public:
    template <class T> static void Save(const String& key, const Ref<T>& data) {
        WriteCacheFile(GetFileName(key), ToJson(data));
    }
    // None when there is no such file.
    template <class T> static Ref<T> Load(const String& key) {
        String json = ReadCacheFile(GetFileName(key));
        return json.IsNull() ? nullptr : FromJson<T>(json);
    }

    static String GetFileName(const String& key) { return Md5(key); }
    static String ReadCacheFile(const String& fileName);
    static void WriteCacheFile(const String& fileName, const String& value);
};

}
