#pragma once
#include "base/values/list.h"
#include "framework/injection/container.h"

namespace Vantrel {

// A line of a catalogue.
struct Injectable {
    using Register = void (*)(Container& container, const Injectable& line);

    const Type* type;
    Register registerIn;
    String path = {};                   // of the scene's object, or of the asset below content/
    String bundle = {};                 // that has the asset if the game comes without it
    String name = {};                   // tells it from others that are known by the same type
    const Type* madeAtStart = nullptr;  // as it is known; none for what waits until somebody needs it
    const char* rpcComponent = nullptr;
};

// Brings the services of the catalogues into a container: those of the framework first, then those of the wished
// namespaces, each in the order of the catalogue files and of their lines.
class Injectables {
public:
    static Injectable& Add(const Type* type, Injectable::Register registerIn, const char* path);

    // Only the wished services are made at the start, if any are named.
    Injectables(Container& container, const List<String>& namespaces, const std::vector<const Type*>& wished = {});

    // Makes all services and fills them; then each hears of it, after those that were made for it. One that can't be
    // made is logged and left out.
    void CreateSingletons();
    Routine CreateSingletonsAsync();  // one a frame
    void RegisterRpcComponents();     // of two with one name, the later counts

private:
    void Create(const Injectable& service);

    Container& container;
    std::vector<const Injectable*> services;  // made at the start
    Container::Owed owed;
};

}
