#include "framework/injection/injectables.h"
#include <algorithm>
#include <deque>
#include "base/log/log.h"
#include "framework/rpc/rpc_client_factory.h"

namespace Vantrel {

static std::deque<Injectable>& Declared() {
    static std::deque<Injectable> declared;
    return declared;
}

Injectable& Injectables::Add(const Type* type, Injectable::Register registerIn, const char* path) {
    return Declared().emplace_back(Injectable{type, registerIn, path});
}

Injectables::Injectables(
    Container& container, const List<String>& namespaces, const std::vector<const Type*>& wished)
    : container(container) {
    AllClasses();  // reads the catalogues
    auto registerAll = [&](const std::string& space) {
        for (auto& one : Declared()) {
            if (!one.type->name.starts_with(space + "::")) continue;
            one.registerIn(container, one);
            bool isWished = wished.empty() || std::find(wished.begin(), wished.end(), one.type) != wished.end();
            if (one.madeAtStart && isWished) services.push_back(&one);
        }
    };
    registerAll("Vantrel");
    for (auto& space : namespaces) registerAll(space);
}

void Injectables::Create(const Injectable& service) {
    try {
        container.Resolve(service.madeAtStart, owed, service.name);
    } catch (const std::exception& failure) {
        Log::Error("Exception during creating singleton.\nException: " + std::string(failure.what()));
    }
}

void Injectables::CreateSingletons() {
    for (auto* service : services) Create(*service);
    Container::InvokeDelayedOnInjected(owed);
}

Routine Injectables::CreateSingletonsAsync() {
    for (auto* service : services) {
        Create(*service);
        co_await NextFrame();
    }
    Container::InvokeDelayedOnInjected(owed);
}

void Injectables::RegisterRpcComponents() {
    Map<String, const Injectable*> components;
    for (auto* service : services)
        if (service->rpcComponent) components.Set(service->rpcComponent, service);
    for (auto& [name, service] : components) {
        Container::Owed late;  // nobody, unless it couldn't be made before
        auto* component = container.Resolve(service->madeAtStart, late, service->name);
        Container::InvokeDelayedOnInjected(late);
        container.Resolve<RpcClientFactory>()->AddComponent(name, dynamic_cast<ClientRpc*>(component));
    }
}

}
