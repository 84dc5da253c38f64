#pragma once
#include "framework/rpc/callback.h"

namespace Vantrel {

// How the storage exchanges its entries with the server: serialized texts by key. Only the older transport does so.
MESSAGE(GetSaveArguments, (int) clientSaveTime);  // 0: there is no save yet
MESSAGE(PutSaveArguments, (Map<String, String>) data, (int) created, (String) deviceId);
MESSAGE(ConflictArguments, (Map<String, String>) serverSave, (int) serverTime, (String) serverDeviceId);
MESSAGE(ReceiveSaveArguments,
    (String) result,  // "save": the entries are to be taken over
    (Ref<ConflictArguments>) conflict,
    (Map<String, String>) save);

// The same for all entries at once. Nothing sends these.
MESSAGE(GetArguments, (int) timestamp, (Ref<Callback>) setAll, (Ref<Callback>) outdated);
MESSAGE(PutAllArguments, (Map<String, String>) data, (int) timestamp);

// The same for the state of one service, with the time of its last change (see hash_state_controller.h).
MESSAGE(GetStateArguments, (Ref<Callback>) setState);
MESSAGE(SynchronizeStateArguments,
    (int64_t) hashCode,
    (Ref<Callback>) setState,
    (Ref<Callback>) updateState,
    (Ref<Callback>) synchronizeState);
template <class T> MESSAGE(SetStateArguments, (int64_t) hashCode, (Ref<T>) state);
template <class T> MESSAGE(UpdateStateArguments, (int64_t) hashCode, (Ref<T>) state);
template <class T> MESSAGE(ResolveConflictArguments, (int64_t) hashCode, (Ref<T>) state, (Ref<Callback>) resolved);

// The hash code of the state in question; 0 where there is none yet.
template <class StateArguments> int64_t getHash(const StateArguments& arguments) { return arguments.hashCode; }
inline int64_t getHash(const GetStateArguments&) { return 0; }

}
