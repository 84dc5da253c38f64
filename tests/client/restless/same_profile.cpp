/*
 * Compares the profile that the client holds with the server's by turning the same chosen fields
 * of both into JSON and taking the difference. Differences walks through the changes, leaves out
 * those under an exempted path and times that lie close together, and writes a line for each of
 * the rest. A new field of ProfileData isn't compared until it is listed in AllOf.
 */
#include "tests/client/restless/same_profile.h"
#include <nlohmann/json.hpp>
#include "base/json/json.h"
#include "base/values/for_each.h"
#include "base/values/or_empty.h"
#include "client/common/profile/profile_data.h"

namespace Kestrova::Client {

using Json = nlohmann::json;

// The part is the beginning of a path in the JSON, and covers what lies below it as well. The
// reason is there for the reader; the code doesn't use it.
struct Exemption {
    std::string_view part, reason;
};
// All that begins with it
static const std::vector<Exemption> onPurpose = {
    {"/userStatistic", "the client counts none of it itself"},
    {"/dailyBonusProfile/timeToUpdateBonus", "the client counts down to midnight"},
    {"/offerStarterProfile/endOfferShowFull", "the next login tells it, and only that asks for it"},
    {"/offerStarterProfile/offerStarterState", "it ends with the next login"},
    {"/playerRewardCount", "a new day begins when he seeks a battle"},
    {"/cardSlotMachineProfile/currentCountBattles", "the first round needs none, and the client counts them as fought"},
    {"/arenasChallengeProfile/battlePointsChallenge", "at a season's end he is only told whether he gets a chest"},
    {"/arenasChallengeProfile/oldBattlePoints", "no screen shows it, so only a login tells it"},
    {"/friendlyBattleProfile/friendName", "a request shows it, and then it isn't needed any more"},
};

static Json AllOf(const ProfileData& data) {
    Json all;
// The member's name becomes the key, so the paths in onPurpose must follow when a member is
// renamed. The text from ToJson is parsed again so that the difference can point at a single value
// inside the field and not at the whole of it.
#define FIELD(_, field) all[#field] = Json::parse(ToJson(data.field));
    FOR_EACH(FIELD, ,
        serverUserId, name, experience, battlePoints, ammo, dogTags, medals, cards, powerCards, rentedCard,
        userStatistic, slots, rank, arenaKey, arenaKeyMax, shopCards, inviteFriendToClanRequestData,
        tryGermanDeckProfile, offerCommonProfile, arenasChallengeProfile, piggyBankProfile, cardSlotMachineProfile,
        tutorialProfile, boostMedalsEndTime, rewardForUpdateProfile, friendlyBattleProfile,
        inviteFriendsProfile, shopRentCards, playerRewardCount, changeNameCounter, dailyTasksProfile,
        dailyQuestsProfile, dailyBonusProfile, battlePointsRewardProfile, playerEventProfile, nationCurrentDeck,
        currentNation, gameEvent, offerSaleProfile, offerStarterProfile, eventRewardList, playerOffers, emojiPacks,
        emojiProfile, cardCraftingProfile, slotSpeedUpCount, slotSpeedUpCooldown, playerNameMode)
    for (auto& [nation, decks] : data.decks) all["decks"][NameOf(nation)] = Json::parse(ToJson(decks->cards));
    // A copy, because the removal below would otherwise change the list of the profile that is
    // being looked at.
    auto friends = OrEmpty(data.friendsId).Copy();
    friends.Remove(data.serverUserId);  // the list of friends, which he sees himself in, brings it
    all["friendsId"] = Json::parse(ToJson(friends));
    return all;
}

// The keys come out sorted, so the order in which AllOf lists the fields doesn't matter to the
// text.
std::string Written(const ProfileData& data) { return AllOf(data).dump(); }

// Where both look at the clock, they do so as far apart as the line takes.
static bool IsSameMoment(const Json& ours, const Json& theirs) {
    constexpr int64_t Since2001 = 1'000'000'000'000;  // milliseconds since 1970, and not a balance
    // Ours alone is held against the limit, since theirs must then lie within three seconds of it.
    // 1700000000000 and 1700000002999 count as the same moment, one millisecond more doesn't, and
    // balances of 100 and 101 stay different.
    return ours.is_number_integer() && theirs.is_number_integer() && ours > Since2001 &&
           std::abs(ours.get<int64_t>() - theirs.get<int64_t>()) < 3000;
}

std::string Differences(const ProfileData& client, const ProfileData& server) {
    std::string told;
    Json ours = AllOf(client);
    // The difference is a JSON patch that would turn ours into the server's: "add" is what the
    // client lacks, "remove" what only the client has, and "replace" a value that differs.
    for (auto& change : Json::diff(ours, AllOf(server))) {
        std::string path = change["path"];
        if (std::ranges::any_of(onPurpose, [&](auto& one) { return path.starts_with(one.part); })) continue;
        Json::json_pointer place(path);
        // Indexing with a pointer would create a missing value in ours, so it is done only after
        // "replace", where the place exists, or after contains has found it.
        if (change["op"] == "replace" && IsSameMoment(ours[place], change["value"])) continue;
        // A "remove" carries no value, which is why the server's side can be "nothing".
        told += path + ": " + (ours.contains(place) ? ours[place].dump() : "nothing") + ", the server has " +
                (change.contains("value") ? change["value"].dump() : "nothing") + "\n";
    }
    return told;
}

}
