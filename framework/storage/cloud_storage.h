#pragma once
#include <set>
#include "framework/rpc/handlers.h"
#include "framework/storage/local_storage.h"

namespace Vantrel {

struct ReceiveSaveArguments;

MESSAGE(CloudStorageMetaInfo, (int) lastSaveTime);  // seconds since 1970, by the server's clock

// The storage that every service gets. Its entries stand under a prefix of their own, together with the time of the
// last change, so that the server can tell which copy is the newer one.
class CloudStorage : public LocalStorage, public ClientRpc {
public:
    CLASS(CloudStorage, LocalStorage)
    HANDLERS(CloudStorage)  // none yet: by what names the server answers is open
    NEEDS((class IRpcClient*) rpc, (class Auth*) auth, (class Time*) time)

    bool Remove(const String& key) override;
    String GetSerialized(const String& key) override;
    void PutSerialized(const String& key, const String& json) override;

    void GetSave();   // asks the server for its copy; a device without a file does so when it starts
    void SendSave();  // sends the server what was put since the start
    void OnGetSave(const ReceiveSaveArguments& arguments);

    Ref<CloudStorageMetaInfo> GetCloudStorageMetaInfo();  // none before the first change
    void PutCloudStorageMetaInfo();                       // with the server's time

    void OnInjected() override;

private:
    std::set<String> changedKeys;
};

}
