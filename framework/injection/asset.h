#pragma once
#include "base/json/json.h"
#include "base/log/log.h"
#include "engine/objects/class_table.h"

namespace Vantrel {

// An asset is a record that stands as JSON below content/, or else in a bundle that has been loaded. If there is none,
// a ContainerException complains of its type, its path and the bundle.
String FindAsset(const Type& type, const String& path, const String& bundle, const LogText& complaint);

template <class T> Ref<T> ReadAsset(const String& path, const String& bundle, const LogText& complaint) {
    return FromJson<T>(FindAsset(typeOf<T>, path, bundle, complaint));
}

}
