#pragma once
#include "engine/objects/catalogue.h"
#include "engine/scenes/find.h"
#include "framework/core.h"
#include "framework/injection/injectables.h"
#include "framework/injection/mask_finder.h"
#include "framework/injection/reference.h"
#include "framework/rpc/client_rpc.h"

namespace Vantrel {

// A subsystem lists its classes in one file, a line each, in the order in which its services are made. The file includes
// their headers and those of the types in their FIELDS; what they need may stay unknown there:
//
//     CATALOGUE(Shop) {
//         Singleton<ShopPrices>();
//         SceneObject<ShopController>();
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
        service.registerIn = +[](Container& container) {
            container.RegisterSingleton([]() -> Object* { return new T; }, {FaceOf<T, Known>(), FaceOf<T, More>()...});
        };
        service.madeAtStart = &typeOf<Known>;
        if constexpr (std::is_base_of_v<ClientRpc, T>) {
            service.rpcComponent = rpcComponent;
            service.component = +[](Container& container) {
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
    template <class T, class Known = T> void SceneObject() {
        AddTarget<T, Known>(+[] { return Target::As<Known>(FindFirst<T>()); });
    }
    // The one on the object with this path (see mask_finder.h).
    template <class T> void SceneObject(const char* path) {
        AddTarget<T>([path] {
            try {
                return Target::As<T>(FindByMask(path)->Get<T>());
            } catch (const ContainerException&) {
                return Target::Found();
            }
        });
    }

    // An object made anew for each scene that needs it, held by Reference too.
    template <class T> void SceneSingleton() {
        AddTarget<T>([object = std::shared_ptr<T>()]() mutable {
            object = std::make_shared<T>();
            Core::BuildUp(*object);
            return Target::As<T>(object.get());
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
    template <class T, class Known> static Container::Face FaceOf() {
        return {&typeOf<Known>, [](Object& object, void* place) {
                    *static_cast<Known**>(place) = static_cast<T*>(&object);
                }};
    }
    template <class T, class Known = T> void AddTarget(std::function<Target::Found()> seek) {
        Injectable service = Describe<T>();
        service.registerIn = Leading(&typeOf<Reference<Known>>, std::move(seek));
        Injectables::Add(std::move(service));
    }
    static std::function<void(Container&)> Leading(const Type* reference, std::function<Target::Found()> seek) {
        return [reference, seek](Container& container) { container.RegisterTarget(reference, seek); };
    }
};

#define CATALOGUE(name) CATALOGUE_WITH(Vantrel::ServiceCatalogue, name)

}
