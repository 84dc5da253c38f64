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

}
