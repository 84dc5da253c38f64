#pragma once
#include "base/values/list.h"
#include "engine/time/routine.h"
#include "framework/injection/container.h"

namespace Vantrel {

class ClientRpc;

// A line of a catalogue.
struct Injectable {
    const Type* type;
    std::function<void(Container&)> registerIn;
    const Type* madeAtStart = nullptr;  // as it is known; none for what waits until somebody needs it
    const char* rpcComponent = nullptr;
    std::function<ClientRpc*(Container&)> component = nullptr;
};

// Brings the services of the catalogues into a container: those of the framework first, then those of the wished
// namespaces, each in the order of the catalogue files and of their lines.
class Injectables {
public:
    static void Add(Injectable injectable);

    // Only the wished services are made at the start, if any are named.
    Injectables(Container& container, const List<String>& namespaces, const std::vector<const Type*>& wished = {});

    // Makes all services and fills them; then each hears of it, after those that were made for it. One that can't be
    // made is logged and left out.
    void CreateSingletons();
    Routine CreateSingletonsAsync();  // one a frame
    void RegisterRpcComponents();

private:
    void Create(const Injectable& service);

    Container& container;
    std::vector<const Injectable*> services;  // made at the start
    Container::Owed owed;
};

}
