#pragma once
#include "engine/objects/catalogue.h"
#include "engine/scenes/find.h"
#include "framework/core.h"
#include "framework/injection/injectables.h"
#include "framework/injection/mask_finder.h"
#include "framework/injection/reference.h"
#include "framework/injection/target.h"
#include "framework/rpc/client_rpc.h"

namespace Vantrel {

// A subsystem lists its classes in one file, a line each, in the order in which its services are made:
//
//     CATALOGUE(Shop) {
//         Singleton<ShopController>();
//         SceneObject<ShopPanel>();
//         Component<ShopItem>();
//     }
//
// Others get such an object by naming its class under NEEDS. Where the line lists further classes, it is known by
// these instead: Singleton<CloudStorage, Storage>().
class ServiceCatalogue : public Engine::Catalogue {
public:
    using Catalogue::Catalogue;

    // One object for the whole game, made when the core starts. The server may call it by the component name.
    template <class T> void Singleton(const char* rpcComponent = nullptr) { Singleton<T, T>(rpcComponent); }
    template <class T, class Known, class... More> void Singleton(const char* rpcComponent = nullptr) {
        Injectable service = Describe<T>();
        service.registerIn = [](Container& container) {
            auto object = std::make_shared<T*>();
            auto provide = [object](Container& container, Container::Owed& owed) {
                if (!*object) container.Make(*object, owed);
                return *object;
            };
            container.RegisterProvider<Known>(provide);
            (container.RegisterProvider<More>(provide), ...);
        };
        service.create = [](Container& container, Container::Owed& owed) { container.Resolve<Known>(owed); };
        if constexpr (std::is_base_of_v<ClientRpc, T>) {
            service.rpcComponent = rpcComponent;
            service.component = [](Container& container) {
                return dynamic_cast<ClientRpc*>(container.Resolve<Known>());
            };
        }
        Injectables::Add(std::move(service));
    }

    // A new object for each who needs one.
    template <class T> void Each() {
        Injectable service = Describe<T>();
        service.registerIn = [](Container& container) {
            container.RegisterProvider<T>([](Container& container, Container::Owed& owed) {
                T* object;
                container.Make(object, owed);
                return object;
            });
        };
        Injectables::Add(std::move(service));
    }

    // A component of the scene, found when it is first needed: others hold a Reference to it.
    template <class T> void SceneObject() { SceneObject<T, T>(); }
    template <class T, class Known, class... More> void SceneObject() {
        AddTarget<T, Known, More...>([] { return FindFirst<T>(); });
    }
    // The one on the object with this path (see mask_finder.h).
    template <class T> void SceneObject(const char* path) {
        AddTarget<T, T>([path]() -> T* {
            try {
                return FindByMask(path)->Get<T>();
            } catch (const ContainerException&) {
                return nullptr;
            }
        });
    }

    // An object made anew for each scene that needs it, held by Reference too.
    template <class T> void SceneSingleton() {
        AddTarget<T, T>([object = std::shared_ptr<T>()]() mutable {
            object = std::make_shared<T>();
            Core::BuildUp(*object);
            return object.get();
        });
    }

    // An object that somebody makes by hand when it is first needed.
    template <class T> void Provided(T* (*create)(Container&)) {
        Injectable service{&typeOf<T>};
        service.registerIn = [create](Container& container) {
            container.RegisterProvider<T>(
                [create, isMade = false, object = static_cast<T*>(nullptr)](Container& container, auto&) mutable {
                    if (!std::exchange(isMade, true)) object = create(container);
                    return object;
                });
        };
        Injectables::Add(std::move(service));
    }

private:
    template <class T> Injectable Describe() {
        Enter<T>();
        return {&typeOf<T>};
    }
    template <class T, class... Known> void AddTarget(std::function<T*()> seek) {
        Injectable service = Describe<T>();
        service.registerIn = [seek](Container& container) {
            auto target = std::make_shared<Target<T>>(seek);
            (container.RegisterProvider<Reference<Known>>([target](Container&, auto&) {
                return Reference<Known>([target] { return target->Value(); });
            }), ...);
        };
        Injectables::Add(std::move(service));
    }
};

#define CATALOGUE(name) CATALOGUE_WITH(Vantrel::ServiceCatalogue, name)

}
