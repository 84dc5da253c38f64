#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/membership.h"

namespace Kestrova::Client {

// Without a record, SendProfileClan says that the player is in no clan.
const HandlerTable& ClanUser::Handlers() const {
    static const HandlerTable all = [] {
        auto table = CollectHandlers<ClanUser>();
        table.push_back({"SendProfileClan", &TableOf<EmptyArgs>, [](ClientRpc& self, Record&) {
            static_cast<ClanUser&>(self).OnSendProfileClan(nullptr);
        }});
        return table;
    }();
    return all;
}

void ClanUser::ClanCreateSuccessfully(Ref<ClanCreateSuccessfullyArgs> args) {
    if (args->sendProfileClanArgs) OnSendProfileClan(args->sendProfileClanArgs);
    OnClanCreateSuccessfully(args);
}

void ClanUser::JoinToClanSuccessfully(Ref<JoinToClanSuccessfullyArgs> args) {
    if (args->sendProfileClanArgs) OnSendProfileClan(args->sendProfileClanArgs);
    OnJoinToClanSuccessfully(args);
}

void ClanUser::NotifyUserOnlineToClanUser(Ref<NotifyUserOnlineToClanUserArgs>) {}
void ClanUser::NotifyUserOfflineToClanUser(Ref<NotifyUserOfflineToClanUserArgs>) {}

}
