#include "framework/storage/cloud_storage.h"
#include "base/values/make_tables.h"
#include "base/values/or_empty.h"
#include "framework/rpc/auth.h"
#include "framework/rpc/i_rpc_client.h"
#include "framework/rpc/save_arguments.h"
#include "framework/rpc/time.h"

namespace Vantrel {

HANDLERS_OF(CloudStorage)
RECORD_TABLES(
    CloudStorageMetaInfo, GetSaveArguments, PutSaveArguments, ReceiveSaveArguments, GetArguments, PutAllArguments,
    GetStateArguments, SynchronizeStateArguments)

static const String prefix = "cloudstorage_";
static const String metaInfoKey = "cloudstorage_metainfo";

void CloudStorage::OnInjected() {
    LocalStorage::OnInjected();
    if (!Exists()) GetSave();
}

String CloudStorage::GetSerialized(const String& key) { return LocalStorage::GetSerialized(prefix + key); }

void CloudStorage::PutSerialized(const String& key, const String& json) {
    LocalStorage::PutSerialized(prefix + key, json);
    PutCloudStorageMetaInfo();
    changedKeys.insert(key);
}

bool CloudStorage::Remove(const String& key) {
    PutCloudStorageMetaInfo();
    return LocalStorage::Remove(prefix + key);
}

Ref<CloudStorageMetaInfo> CloudStorage::GetCloudStorageMetaInfo() {
    String json = LocalStorage::GetSerialized(metaInfoKey);
    return json.IsNull() ? nullptr : Serializer().deserialize<Ref<CloudStorageMetaInfo>>(json);
}

void CloudStorage::PutCloudStorageMetaInfo() {
    if (isFreezed) return;
    auto info = New<CloudStorageMetaInfo>(int(time->Timestamp()));
    LocalStorage::PutSerialized(metaInfoKey, Serializer().serialize(info));
}

void CloudStorage::GetSave() {
    if (rpc) rpc->Send("save", "getSave", New<GetSaveArguments>(OrEmpty(GetCloudStorageMetaInfo())->lastSaveTime));
}

void CloudStorage::SendSave() {
    Map<String, String> changes;
    for (auto& key : changedKeys) changes.Add(key, GetSerialized(key));
    int created = OrEmpty(GetCloudStorageMetaInfo())->lastSaveTime;
    if (rpc) rpc->Send("save", "putSave", New<PutSaveArguments>(changes, created, auth->DeviceId()));
}

void CloudStorage::OnGetSave(const ReceiveSaveArguments& arguments) {
    if (arguments.result != "save") return;
    for (auto& [key, json] : arguments.save) LocalStorage::PutSerialized(key, json);
}

}
