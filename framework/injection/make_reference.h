#pragma once
#include "engine/scenes/find.h"
#include "framework/core.h"
#include "framework/injection/asset.h"
#include "framework/injection/mask_finder.h"

// References made by hand, to what no catalogue lists:
//
//     auto pool = SceneObjectReference<SceneObject>("/ObjectPool");
namespace Vantrel {

// To the scene's first T.
template <class T> Reference<T> SceneObjectReference() {
    return Reference<T>(std::make_shared<Target>(+[] { return Target::As<T>(FindFirst<T>()); }));
}

// To the T of the object with this path (see mask_finder.h), or to the object itself.
template <class T> Reference<T> SceneObjectReference(String path) {
    return Reference<T>(std::make_shared<Target>([path] {
        try {
            auto* object = FindByMask(path);
            if constexpr (std::is_same_v<T, SceneObject>) return Target::As<T>(object);
            else return Target::As<T>(object->Get<T>());
        } catch (const ContainerException&) {
            return Target::Found();
        }
    }));
}

// To a T made anew for each scene that needs it, with all that it needs.
template <class T> Reference<T> ObjectReference() {
    return Reference<T>(std::make_shared<Target>([object = std::shared_ptr<T>()]() mutable {
        object = std::make_shared<T>();
        Core::BuildUp(*object);
        return Target::As<T>(object.get());
    }));
}

// To a record that is read anew for each scene that needs it (see asset.h).
template <class T> Reference<T> AssetReference(String path, String bundle = {}) {
    return Reference<T>(std::make_shared<Target>([path, bundle, asset = Ref<T>()]() mutable {
        asset = ReadAsset<T>(path, bundle, "Can't load asset of type {0} by path {1} from bundle {2}");
        return Target::As<T>(asset.Get());
    }));
}

// To what the function gives each time it is asked.
template <class T> Reference<T> WrappedReference(std::function<T*()> getValue) {
    return Reference<T>(std::make_shared<Target>([getValue] { return Target::As<T>(getValue()); }, false));
}

}
