#pragma once
#include "base/log/log.h"
#include "framework/core.h"
#include "framework/rpc/time.h"
#include "framework/storage/storage.h"

namespace Vantrel {

// A service's state with the time of its last change.
template <class T> struct HashState : Record {
    RECORD(HashState, (Ref<T>) state, (int64_t) hashCode, (bool) conflicted)
};

// Base of a service that owns one persistent state, kept in the storage under the service's component name. The state
// is loaded when the core starts, saved with each change that the service reports, and once more when the core stops.
// T::CheckNames throws when a saved state no longer fits the program.
template <class T> class HashStateController : public Object, public IDependent {
public:
    CLASS(HashStateController, Object)
    NEEDS((Storage*) storage, (Core*) core, (Time*) time)

    const Ref<T>& State() const { return hashState->state; }
    int64_t HashCode() const { return hashState->hashCode; }

    // Makes another state the current one. It is saved with its first change.
    void ResetHashState(Ref<T> state) {
        hashState = New<HashState<T>>(state, 0, false);
        Init();
    }

    void OnInjected() override {
        core->onStop.Add(this, &HashStateController::OnCoreStopped);
        core->onStart.Add(this, &HashStateController::OnStart);
    }

protected:
    virtual String ComponentName() const = 0;
    virtual Ref<T> CreateDefaultState() = 0;
    virtual void Init() = 0;  // the service's own start, with a state to work on

    virtual void Load() {
        hashState = LoadFromStorage();
        if (!hashState) hashState = New<HashState<T>>(CreateDefaultState(), 0, false);
    }
    void OnStateModified() {
        hashState->hashCode = time->Timestamp();
        Save();
    }

private:
    void OnStart() {
        Load();
        Init();
    }
    void OnCoreStopped() {
        Save();
        isStopped = true;
    }
    void Save() {
        if (!isStopped) storage->Put(ComponentName(), hashState);
    }

    // A state that can't be used is put aside, so that a later version may still find it, and the game starts afresh.
    Ref<HashState<T>> LoadFromStorage() {
        try {
            auto saved = storage->Get<HashState<T>>(ComponentName());
            if (saved) saved->state->CheckNames();
            return saved;
        } catch (const std::exception& failure) {
            Log::Error("The saved state {0} can't be used: {1}", ComponentName(), failure.what());
            storage->PutSerialized(ComponentName() + "_unreadable", storage->GetSerialized(ComponentName()));
            return nullptr;
        }
    }

    Ref<HashState<T>> hashState;
    bool isStopped = false;
};

}
