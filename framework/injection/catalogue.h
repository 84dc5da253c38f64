#pragma once
#include "engine/objects/catalogue.h"
#include "framework/injection/injectables.h"
#include "framework/injection/make_reference.h"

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
// these instead: Singleton<CloudStorage, Storage>(). A second one that is known by the same class needs a name,
// Singleton<Backup, Storage>().name = "backup", by which others ask for it: NEEDS((Storage*, "backup") _backup).
class ServiceCatalogue : public Engine::Catalogue {
public:
    using Catalogue::Catalogue;

    // One object for the whole game, made when the core starts. The server may call it by the component name.
    template <class T, class Known = T, class... More> Injectable& Singleton(const char* rpcComponent = nullptr) {
        auto& line = Add<T>([](Container& container, const Injectable& line) {
            container.RegisterSingleton(
                []() -> Object* { return new T; }, {FaceOf<T, Known>(), FaceOf<T, More>()...}, line.name);
        });
        line.madeAtStart = &typeOf<Known>;
        line.rpcComponent = rpcComponent;
        return line;
    }

    // A new object for each who needs one.
    template <class T, class... Known> Injectable& Each() {
        return Add<T>([](Container& container, const Injectable& line) {
            container.RegisterType<T, Known...>(line.name);
        });
    }

    // A component of the scene, found when it is first needed: others hold a Reference to it.
    template <class T, class... Known> Injectable& SceneObject() {
        return Add<T>([](Container& container, const Injectable& line) {
            Lead<T, Known...>(container, line, SceneObjectReference<T>());
        });
    }
    // The one on the object with this path (see mask_finder.h).
    template <class T, class... Known> Injectable& SceneObject(const char* path) {
        return Add<T>([](Container& container, const Injectable& line) {
            Lead<T, Known...>(container, line, SceneObjectReference<T>(line.path));
        }, path);
    }

    // An object made anew for each scene that needs it, held by Reference too.
    template <class T, class... Known> Injectable& SceneSingleton() {
        return Add<T>([](Container& container, const Injectable& line) {
            Lead<T, Known...>(container, line, ObjectReference<T>());
        });
    }

    // A record from a file of content/, read when it is first needed. If the game comes without the file, a bundle may
    // have it: Asset<Maps>("maps.json").bundle = "common/base".
    template <class T, class Known = T, class... More> Injectable& Asset(const char* path) {
        return Add<T>([](Container& container, const Injectable& line) {
            container.RegisterProvider<Known, More...>([&line, asset = std::make_shared<Ref<T>>()](auto&, auto&) {
                if (!*asset)
                    *asset = ReadAsset<T>(line.path, line.bundle,
                                          "Can't find asset of type {0} at resource path {1} from bundle {2}");
                return asset->Get();
            }, line.name);
        }, path);
    }
    // The same, read anew for each scene that needs it, and held by Reference.
    template <class T, class... Known> Injectable& SceneAsset(const char* path) {
        return Add<T>([](Container& container, const Injectable& line) {
            Lead<T, Known...>(container, line, AssetReference<T>(line.path, line.bundle));
        }, path);
    }
    // Read anew for each who needs it, and never from a bundle.
    template <class T, class... Known> Injectable& EachAsset(const char* path) {
        return Add<T>([](Container& container, const Injectable& line) {
            container.RegisterAsset<T, Known...>(line.path, line.name);
        }, path);
    }

    // An object that somebody makes by hand when it is first needed.
    template <class T, T* (*create)(Container&)> Injectable& Provided() {
        return Add<T>([](Container& container, const Injectable& line) {
            container.RegisterProvider<T>(
                [isMade = false, object = static_cast<T*>(nullptr)](Container& container, auto&) mutable {
                    if (!std::exchange(isMade, true)) object = create(container);
                    return object;
                }, line.name);
        });
    }

private:
    template <class T> Injectable& Add(Injectable::Register registerIn, const char* path = "") {
        if constexpr (std::is_base_of_v<Object, T>) Enter<T>();
        return Injectables::Add(&typeOf<T>, registerIn, path);
    }
    template <class T, class Known> static Container::Face FaceOf() {
        return {&typeOf<Known>, [](Object& object, void* field) {
                    *static_cast<Known**>(field) = static_cast<T*>(&object);
                }};
    }
    // All References lead to one target, whatever it is known by.
    template <class T, class Known = T, class... More>
    static void Lead(Container& container, const Injectable& line, const Reference<T>& reference) {
        container.RegisterReference(&typeOf<Reference<Known>>, Reference<Known>(reference), line.name);
        if constexpr (sizeof...(More) > 0) Lead<T, More...>(container, line, reference);
    }
};

#define CATALOGUE(name) CATALOGUE_WITH(Vantrel::ServiceCatalogue, name)

}
