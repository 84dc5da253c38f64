#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {

struct Config;
struct SetServerVersionArguments;

MESSAGE(VersionState, (String) savedVersion);
MESSAGE(NewClientVersionAvailableArguments, (bool) available);

// The client's version: the component "version". The game only asks for CurrentVersion; the rest belongs to the
// older transport, which alone can carry this component's calls.
class VersionComponent : public Object, public ClientRpc {
public:
    CLASS(VersionComponent, Object)
    NEEDS((Config*) config, (class IRpcClient*) rpc, (class Storage*) storage)

    String CurrentVersion() const;
    bool Changed() const { return CurrentVersion() != SavedVersion; }  // since the state that LoadState found

    void LoadState();
    void GetServerVersion();
    void CheckNewVersionAvailable();
    void onGetServerVersion(Ref<SetServerVersionArguments> arguments);
    void onIsNewClientVersionAvailable(Ref<NewClientVersionAvailableArguments> arguments);

    Ref<VersionState> state;
    String SavedVersion;
    String ServerVersion;
    bool NewVersionAvailable = false;

    HANDLERS(VersionComponent)
};

}
