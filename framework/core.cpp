#include "framework/core.h"
#include <algorithm>
#include "base/log/check.h"
#include "engine/frame/frame.h"
#include "engine/objects/life.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/scenes.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core_object.h"
#include "framework/injection/injectables.h"
#include "framework/storage/local_storage.h"

namespace Vantrel {

static std::unique_ptr<Container> container;
static Ref<Config> configuration;

Container& Core::DiContainer() {
    if (!container) container = std::make_unique<Container>();
    return *container;
}

std::unique_ptr<Container> Core::SetDiContainer(std::unique_ptr<Container> next) {
    return std::exchange(container, std::move(next));
}

void Core::BuildUp(Object& object) {
    Init();
    DiContainer().BuildUpObject(object);
}

void Core::Init() {
    if (!instance) CreateCore({});
}

Ref<Config> Core::Configuration() {
    if (!configuration) {
        auto json = Resources::Text(configName + ".json");
        Check::NotNull(json, "There is no configuration {0}", configName);
        configuration = FromJson<Config>(json);
    }
    return configuration;
}

AssetBundleLoader& Core::AssetBundleLoader() {
    static Link<Vantrel::AssetBundleLoader> loader;
    if (!loader) {
        auto* object = Scenes::Make("AssetBundleLoader");
        object->Keep();  // a scene that ends must not take the loaded bundles with it
        loader = object->Add<Vantrel::AssetBundleLoader>();
    }
    return *loader;
}

void Core::Construct() {
    auto core = std::make_unique<Core>();
    core->config = Configuration();
    if (!core->config->Core->LoggingEnabled) Log::Disable();
    core->object = CoreObject::Make(*core);
    instance = core.release();
    instance->config->RegisterIn(DiContainer());
    DiContainer().RegisterInstance(instance);
}

void Core::CreateCore(const std::vector<const Type*>& services) {
    Construct();
    Injectables injectables(DiContainer(), instance->config->Core->AppNamespaces, services);
    if (isPlayMode) {
        injectables.CreateSingletons();
        injectables.RegisterRpcComponents();
    }
    instance->onStart();
}

static Routine CreateInFrames(Core* core, std::function<void()> onComplete) {
    Injectables injectables(Core::DiContainer(), core->config->Core->AppNamespaces);
    if (Core::isPlayMode) {
        co_await injectables.CreateSingletonsAsync();
        injectables.RegisterRpcComponents();
    }
    if (onComplete) onComplete();
    core->onStart();
}

void Core::CreateCoreAsync(std::function<void()> onComplete) {
    Construct();
    instance->StartRoutine(CreateInFrames(instance, std::move(onComplete)));
}

void Core::SetConfigName(String config) {
    configName = config;
    configuration = nullptr;
}

void Core::Destroy() {
    static std::vector<std::pair<std::unique_ptr<Core>, std::unique_ptr<Container>>> past;  // the services end first
    if (instance) instance->onDestroy();
    if (instance && instance->object) Engine::Destroy(instance->object->object);
    past.emplace_back(std::exchange(instance, nullptr), SetDiContainer(nullptr));
    if (!Frame::IsOver()) return;
    while (!past.empty()) past.pop_back();
    configuration = nullptr;
}

void Core::StopAndDestroyStorageIfYouWant(bool removeStorage) {
    if (instance) instance->StopCore();
    Destroy();
    if (removeStorage) LocalStorage::RemoveStorage();
}

void Core::AddListener(IUpdateListener* listener) {
    if (std::find(listeners.begin(), listeners.end(), listener) == listeners.end()) listeners.push_back(listener);
}

// Leaves a gap, since this may be called while Update walks over the list.
void Core::RemoveListener(IUpdateListener* listener) {
    std::replace(listeners.begin(), listeners.end(), listener, static_cast<IUpdateListener*>(nullptr));
}

void Core::WatchForReadiness(std::function<bool()> isReady) { readinessCheckers.push_back(std::move(isReady)); }

bool Core::IsAllReady() const {
    bool isReady = true;
    for (auto& check : readinessCheckers) isReady &= check();  // each of them is called every time
    return isReady;
}

void Core::Update() {
    for (auto& action : nextUpdate.Take().Apart()) Life::Guard("An action for the next frame", action);
    std::erase(listeners, nullptr);
    for (size_t i = listeners.size(); i-- > 0;)
        if (auto* listener = listeners[i]) listener->Update();

    bool isReady = IsAllReady();
    if (!isStarted) {
        isStarted = isReady;
        if (isReady) onReady();
    } else if (isReady == hasProblem) {
        hasProblem = !isReady;
        if (isReady) Log::Warning("Vantrel problem fixed.");
        else Log::Warning("Vantrel problem.");
    }
}

RoutineHandle Core::StartRoutine(Routine routine) { return object->Start(std::move(routine)); }
void Core::StopRoutine(RoutineHandle routine) { object->Stop(routine); }

void Core::StopCore() {
    onStop();
    isStarted = false;
}

}
