// The clan of the player, and those that he could join.
#include "server/clan.h"
#include "base/text/lower_case.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/profile/friends.h"
#include "server/data.h"
#include "server/people.h"
#include "server/requests.h"

namespace Server {

using Joining = ClanInfo::JoiningType;
using NotJoined = ClanInfo::JoinToClanUnSuccessfullyType;

// Why he can't join; None if he can.
static NotJoined Obstacle(const Player& player, const ClanData& clan, bool isInvited) {
    // The first obstacle found is the one the client hears of. An invitation only opens a closed
    // clan; it helps neither against a full one nor against missing battle points.
    if (clan.currentMembers >= clan.maxMembers) return NotJoined::MaxMembers;
    if (player.battlePoints < clan.necessaryBattlePoints) return NotJoined::NotEnoughBattlePoints;
    return clan.joiningType == Joining::Open || isInvited ? NotJoined::None : NotJoined::ClanIsClosed;
}

// Serves both the plain request and the accepted invitation. Being in a clan already is a Refusal,
// while the other obstacles are answered with their reason.
static void Join(Player& player, const String& clanId, bool isInvited) {
    if (player.clan) throw Refusal("he is in a clan");
    auto clan = People(player).clans.Find([&](auto& one) { return one->clanId == clanId; });
    // A clan that isn't found counts as removed, and Obstacle is never called without one.
    auto obstacle = clan ? Obstacle(player, *clan, isInvited) : NotJoined::ClanRemoved;
    if (obstacle != NotJoined::None) return player.Tell(New<JoinToClanUnSuccessfullyArgs>(clanId, obstacle));
    // Enter comes first, as the refresh and the answer below work on the clan he is in by then.
    Clan::Enter(player, clanId);
    Clan(player).Refresh();
    player.Tell(New<JoinToClanSuccessfullyArgs>(clanId, player.clan));
    player.Later(20, ClanLivesOn);
}

// An empty name fits each clan, since an empty text is found in any other. Both bounds of the
// level are included. For onlyCanJoin he is taken as not invited, so closed clans drop out.
static bool Fits(const Player& player, const ClanData& clan, int level, const ClanSearchArgs& wish) {
    return LowerCase(clan.name).find(LowerCase(wish.name)) != std::string::npos &&
           level >= wish.minMemberLevel && level <= wish.maxMemberLevel &&
           clan.totalBattlePoints >= wish.clanBattlePoints &&
           (wish.location == ClanInfo::Location::All || wish.location == clan.location) &&
           (!wish.onlyCanJoin || Obstacle(player, clan, false) == NotJoined::None);
}

// The requests to remove a member, appoint a leader or change the clan's data come through here,
// so the check stands before any change.
static Clan LedClan(Player& player) {
    Clan clan(player);
    if (!clan.IsLeader()) throw Refusal("he doesn't lead his clan");
    return clan;
}

REQUESTS(Clan) {
    On("clanUser.getProfileClanUser", [](Player& player) {
        if (player.clan) Clan(player).Refresh();
        // Without a clan he gets an empty answer rather than none.
        player.Tell(player.clan ? player.clan : New<SendProfileClanArgs>());
        // Decides what happens to him next: life in his clan, or invitations from friends while he
        // has none.
        if (player.clan) player.Later(30, ClanLivesOn);
        else player.Later(60, FriendInvites);
    });

    On("clanUser.clanSearch", [](Player& player, ClanSearchArgs& wish) {
        People people(player);
        List<Ref<ClanData>> found, others;
        // Two lists keep the order of people.clans within each group. With onlyCanJoin set, Fits
        // has already turned away what would go into others.
        for (auto& clan : people.clans)
            if (Fits(player, *clan, people.LevelOf(*clan), wish))
                (Obstacle(player, *clan, false) == NotJoined::None ? found : others).Add(clan);
        for (auto& clan : others) found.Add(clan);  // those that would take him come first
        player.Tell(New<SendFoundClansArgs>(found));
    });
    On("clanUser.getClanInformation", [](Player& player, GetClanInformationArgs& wish) {
        if (player.clan) Clan(player).Refresh();
        People people(player);
        auto clan = people.FindClan(wish.clanId);
        // Compares with the clan he is in, if there is one; without the first test a player with
        // no clan would fail here.
        bool isOwn = player.clan && player.clan->clanData == clan;
        // For his own clan the members are those he holds himself, just refreshed. For another
        // they are looked up.
        auto members = isOwn ? player.clan->clanMember : people.MembersOf(*clan);
        player.Tell(New<SendClanInformationArgs>(wish.clanId, clan, members));
    });

    On("clanUser.createClan", [](Player& player, ClanCreateArgs& wish) {
        if (player.clan) throw Refusal("he is in a clan");
        // For obstacles that the client can explain to the player. They are both tested before
        // PayAmmo, so a failed attempt costs nothing.
        auto refuse = [&](ClanCreateResult why) { player.Tell(New<ClanCreateUnsuccessfullyArgs>(why)); };
        int price = player.clanParamsData->priceCreatingClan;
        if (player.ammo < price) return refuse(ClanCreateResult::ErrorInsufficientFunds);
        // Case doesn't matter: "Wolves" can't be founded beside "wolves".
        if (People(player).clans.Find([&](auto& clan) { return LowerCase(clan->name) == LowerCase(wish.clanName); }))
            return refuse(ClanCreateResult::ErrorAlreadyExist);
        player.PayAmmo(price);
        auto clan = New<ClanData>();
        clan->clanId = Format("clan-{0}", Now());
        clan->name = wish.clanName;
        clan->description = wish.clanDescription;
        // The last five digits of the clock, without leading zeros: a time that ends in 00042
        // gives #42.
        clan->tag = Format("#{0}", Now() % 100000);
        clan->badgeType = wish.badgeType;
        clan->joiningType = wish.joiningType;
        clan->location = wish.location;
        clan->necessaryBattlePoints = wish.necessaryBattlePoints;
        clan->maxMembers = player.clanParamsData->maxMembers;
        // Founded only when its fields are filled in, and the answer then takes the clan from the
        // player.
        Clan::Found(player, clan);
        player.Tell(New<ClanCreateSuccessfullyArgs>(player.clan));
        player.Later(15, SomeoneJoins);
        player.Later(40, ClanLivesOn);
    });
    // Without an invitation, so a clan that isn't open turns him away.
    On("profile.joinToClan", [](Player& player, JoinToClanArgs& wish) { Join(player, wish.clanId, false); });

    // A friend's invitation
    On("profile.acceptJoinToClan", [](Player& player) {
        auto clanId = player.inviteFriendToClanRequestData->clanId;
        // An empty clanId means that no invitation is there. This is asked before Join, which
        // would report a removed clan instead.
        if (clanId.IsNullOrEmpty())
            return player.Tell(New<JoinToClanUnSuccessfullyArgs>("", NotJoined::InviteNotExist));
        Join(player, clanId, true);
    });
    On("profile.declineJoinToClan", [](Player& player) {
        // A new object rather than null, because acceptJoinToClan reads its clanId without asking
        // whether there is one.
        player.inviteFriendToClanRequestData = New<InviteFriendToClanRequestData>();
    });
    // His friends follow him at once, if they are free to.
    On("profile.inviteFriendToClan", [](Player& player, InviteFriendToClanArgs& wish) {
        // Only a free friend and a free place are needed. Unlike in Obstacle, neither his battle
        // points nor the clan's joining type matter.
        Clan clan(player);
        auto invited = People(player).Find(wish.userFriendId);
        if (!invited->clanId.IsNullOrEmpty()) throw Refusal("he is in another clan");
        if (clan.data.currentMembers >= clan.data.maxMembers) throw Refusal("the clan is full");
        clan.Join(invited);
        player.Tell(New<SetFriendUserInClanArgs>(invited->userId, &clan.data));
    });

    On("clanUser.leaveClan", [](Player& player) {
        Clan(player).Leave(player.serverUserId);
        // As in getProfileClanUser, a player without a clan can expect invitations.
        player.Later(60, FriendInvites);
    });
    On("clanUser.removeUserFromClan", [](Player& player, RemoveUserFromClanArgs& wish) {
        LedClan(player).Remove(wish.userId);
    });
    On("clanUser.appointUserToClanLeader", [](Player& player, AppointUserToClanLeaderArgs& wish) {
        LedClan(player).Appoint(wish.userId);
    });
    On("clanUser.clanChangeData", [](Player& player, ClanChangeDataArgs& wish) {
        // Changes the clan's data in place and tells of it once, after the last field. The name,
        // the tag and the number of places stay as they were founded.
        auto clan = LedClan(player);
        clan.data.description = wish.clanDescription;
        clan.data.necessaryBattlePoints = wish.necessaryBattlePoints;
        clan.data.badgeType = wish.badgeType;
        clan.data.location = wish.location;
        clan.data.joiningType = wish.joiningType;
        clan.TellData();
    });

    // He leaves the game for a while. Only the others hear of it.
    On("clanUser.NotifyUserOnlineToClanUser", [](Player& player) { Clan(player).Himself().isOnline = true; });
    On("clanUser.NotifyUserOfflineToClanUser", [](Player& player) { Clan(player).Himself().isOnline = false; });
}

}
