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

void Injectables::Add(Injectable injectable) { Declared().push_back(std::move(injectable)); }

Injectables::Injectables(
    Container& container, const List<String>& namespaces, const std::vector<const Type*>& wished)
    : container(container) {
    AllClasses();  // reads the catalogues
    auto registerAll = [&](const std::string& space) {
        for (auto& one : Declared()) {
            if (!one.type->name.starts_with(space + "::")) continue;
            one.registerIn(container);
            bool isWished = wished.empty() || std::find(wished.begin(), wished.end(), one.type) != wished.end();
            if (one.madeAtStart && isWished) services.push_back(&one);
        }
    };
    registerAll("Vantrel");
    for (auto& space : namespaces) registerAll(space);
}

void Injectables::Create(const Injectable& service) {
    try {
        container.Create(service.madeAtStart, owed);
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
    for (auto* service : services) {
        if (!service->rpcComponent) continue;
        container.Resolve<RpcClientFactory>()->AddComponent(service->rpcComponent, service->component(container));
    }
}

}
