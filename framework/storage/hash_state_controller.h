#pragma once
#include "framework/core.h"
#include "framework/storage/hash_code_provider.h"
#include "framework/storage/storage.h"

namespace Vantrel {

// A service's state with the code of its last change.
template <class T> struct HashState : Record {
    RECORD(HashState, (Ref<T>) state, (int64_t) hashCode, (bool) conflicted)

    void Set(Ref<T> newState, int64_t newHashCode) { state = newState, hashCode = newHashCode; }
    void Conflict() { conflicted = true; }
    void ResolveConflict() { conflicted = false; }
    int64_t UpdateStateHashCode() { return hashCode = hashCodeProvider->GetHash(); }

    HashCodeProvider* hashCodeProvider = nullptr;
};

// Acts on each change of a state.
template <class T> class IStateBehaviour {
public:
    virtual ~IStateBehaviour() = default;
    virtual void OnStateModified(const Ref<T>& state) = 0;
};

// Base of a service that owns one persistent state, kept in the storage under the service's component name. The state
// is loaded when the core starts, saved with each change that the service reports, and once more when the core stops.
// T::Update takes over what another state holds.
template <class T> class HashStateController : public Object, public IDependent {
public:
    CLASS(HashStateController, Object)
    NEEDS((Storage*) storage, (Core*) core, (HashCodeProvider*) hashCodeProvider)

    const Ref<T>& State() const { return hashState->state; }
    int64_t HashCode() const { return hashState->hashCode; }

    // Makes another state the current one. It is saved with its first change.
    void ResetHashState(Ref<T> state) {
        SetHashState(New<HashState<T>>(state, 0, false));
        Init();
    }

    // Changes that the server doesn't know yet, by their hash codes, and all of them in one with the latest code.
    Map<int64_t, Ref<T>> nonSychronizedUpdates;
    std::pair<Ref<T>, int64_t> GetUnionState() const {
        std::pair<Ref<T>, int64_t> all;
        for (auto& [hashCode, state] : nonSychronizedUpdates) {
            if (all.first) all.first->Update(*state);
            else all.first = state;
            all.second = std::max(all.second, hashCode);
        }
        return all;
    }

    // Many changes in a row are saved once: as soon as what this gives back is gone.
    std::shared_ptr<void> PutOffSaving() {
        isPutOff = true;
        return {nullptr, [this](void*) {
            isPutOff = false;
            if (std::exchange(isUnsaved, false)) Save();
        }};
    }

    void OnInjected() override {
        core->onStop.Add(this, &HashStateController::OnCoreStopped);
        core->onStart.Add(this, &HashStateController::OnStart);
    }

protected:
    virtual String ComponentName() const = 0;
    virtual Ref<T> CreateDefaultState() = 0;
    virtual Ref<T> GetModifiedState() { return nullptr; }
    virtual void Init() = 0;  // the service's own start, with a state to work on

    virtual void Load() {
        auto saved = storage->Find<HashState<T>>(ComponentName());
        SetHashState(saved && saved->state ? saved : New<HashState<T>>(CreateDefaultState(), 0, false));
    }
    void OnStateModified(const Ref<T>& newState) {
        State()->Update(*newState);
        currentState->OnStateModified(newState);
    }
    void OnStateModified() { OnStateModified(State()); }  // which the service has changed itself
    void SaveLocal() {
        hashState->UpdateStateHashCode();
        Save();
    }

    // Saves the state on this device.
    struct LocalState : IStateBehaviour<T> {
        explicit LocalState(HashStateController& controller) : controller(controller) {}
        void OnStateModified(const Ref<T>&) override { controller.SaveLocal(); }
        HashStateController& controller;
    };
    std::unique_ptr<IStateBehaviour<T>> currentState;

private:
    void OnStart() {
        Load();
        currentState = std::make_unique<LocalState>(*this);
        Init();
    }
    void SetHashState(Ref<HashState<T>> newState) {
        hashState = newState;
        hashState->hashCodeProvider = hashCodeProvider;
    }
    void OnCoreStopped() {
        Save();
        isStopped = true;
    }
    void Save() {
        if (isPutOff) isUnsaved = true;
        else if (!isStopped) storage->Put(ComponentName(), hashState);
    }

    Ref<HashState<T>> hashState;
    bool isStopped = false;
    bool isPutOff = false, isUnsaved = false;
};

}
