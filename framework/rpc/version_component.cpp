#include "framework/rpc/version_component.h"
#include "base/values/make_tables.h"
#include "framework/config/config.h"
#include "framework/rpc/i_rpc_client.h"
#include "framework/rpc/login_arguments.h"
#include "framework/storage/storage.h"

namespace Vantrel {

HANDLERS_OF(VersionComponent)
RECORD_TABLES(VersionState, NewClientVersionAvailableArguments)

String VersionComponent::CurrentVersion() const { return config->Version->currentVersion; }

void VersionComponent::LoadState() {
    state = storage->Get<VersionState>("version");
    if (!state) state = New<VersionState>();
    SavedVersion = state->savedVersion;
    state->savedVersion = CurrentVersion();
}

void VersionComponent::GetServerVersion() { rpc->Send("version", "getServerVersion", New<EmptyArgs>()); }
void VersionComponent::CheckNewVersionAvailable() {
    rpc->Send("version", "isNewClientVersionAvailable", New<EmptyArgs>());
}
void VersionComponent::onGetServerVersion(Ref<SetServerVersionArguments> arguments) {
    ServerVersion = arguments->serverVersion;
}
void VersionComponent::onIsNewClientVersionAvailable(Ref<NewClientVersionAvailableArguments> arguments) {
    NewVersionAvailable = arguments->available;
}

}
