#pragma once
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
    virtual void Init() = 0;  // the service's own start, with a state to work on

    virtual void Load() {
        hashState = storage->Find<HashState<T>>(ComponentName());
        if (!hashState || !hashState->state) hashState = New<HashState<T>>(CreateDefaultState(), 0, false);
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
        if (isPutOff) isUnsaved = true;
        else if (!isStopped) storage->Put(ComponentName(), hashState);
    }

    Ref<HashState<T>> hashState;
    bool isStopped = false;
    bool isPutOff = false, isUnsaved = false;
};

}
