#include "tests/client/restless/habits.h"
#include <random>
#include "server/data.h"
#include "server/player.h"

namespace Kestrova::Client {

using Server::Json;

namespace {

struct Chance : std::mt19937 {
    using std::mt19937::mt19937;
    int Between(int least, int most) { return std::uniform_int_distribution(least, most)(*this); }
};

struct Habit {
    const char* name;
    void (*change)(Json& player, Chance& chance);
};

}

// Repeats what there is, or leaves the rest out.
static void Count(Json& list, int count) {
    auto known = std::exchange(list, Json::array());
    for (int i = 0; i < count; ++i) list.push_back(known[i % known.size()]);
}

// More of what has a name and stands in a queue
static void Lengthen(Json& all, Json& queue, int count) {
    for (size_t i = queue.size(); i < size_t(count); ++i) {
        auto name = "further_" + std::to_string(i);
        all[name] = Json(all[queue[0].get<std::string>()]);
        queue.push_back(name);
    }
}

// By words for which there is no text
static void Rename(Json& player, const std::vector<std::string>& names) {
    auto text = player.dump();
    for (auto& name : names) {
        auto from = '"' + name + '"', to = "\"other_" + name + '"';
        for (size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size()) text.replace(at, from.size(), to);
    }
    player = Json::parse(text);
}

static void Shuffle(Json& json, Chance& chance) {
    if (json.is_structured())
        for (auto& part : json) Shuffle(part, chance);
    if (!json.is_object()) return;
    std::vector<std::pair<std::string, Json>> fields;
    for (auto& [name, value] : json.items()) fields.emplace_back(name, std::move(value));
    std::ranges::shuffle(fields, chance);
    json = Json::object();
    for (auto& [name, value] : fields) json[name] = std::move(value);
}

static const std::vector<Habit> known = {
    {"another number of days", [](Json& player, Chance& chance) {
        Count(player["dailyBonusProfile"]["dailyBonusRewardList"], chance.Between(1, 31));
    }},
    {"another number of tasks", [](Json& player, Chance& chance) {
        auto& tasks = player["dailyTasksProfile"]["tasks"];
        size_t known = tasks.size();
        Count(tasks, chance.Between(1, 12));
        for (size_t i = known; i < tasks.size(); ++i) tasks[i]["task"]["taskId"] = "further_" + std::to_string(i);
    }},
    {"more treasures", [](Json& player, Chance& chance) {
        auto& rules = player["treasureParams"];
        Lengthen(rules["treasures"], rules["queueOfTreasure"], chance.Between(5, 12));
    }},
    {"more raids", [](Json& player, Chance& chance) {
        auto& rules = player["raidParams"];
        Lengthen(rules["raids"], rules["queueOfRaids"], chance.Between(7, 12));
    }},
    {"other raids", [](Json& player, Chance& chance) {
        for (auto& raid : player["raidParams"]["raids"]) Count(raid["raidStagesReward"], chance.Between(6, 12));
    }},
    {"many friends", [](Json& player, Chance&) {
        player["friendsId"] = Json::array();
        for (int i = 12; i <= 117; ++i) player["friendsId"].push_back("player-" + std::to_string(i));
    }},
    {"no friends", [](Json& player, Chance&) { player["friendsId"] = Json::array(); }},
    {"other words", [](Json& player, Chance&) {
        Rename(player, {"win_battle", "open_chests", "complete_quests", "capture_flags", "noUseVehicleSquads",
                        "useAllButTactical", "ammo_bp_1", "piggy_bank", "axis_deck", "season_0"});
    }},
    {"another order", Shuffle},
};

struct Table {
    const char* name;  // with which its records begin
    void (*leaveOut)(GetProfileServerArgs& login);
};
#define TABLE(name, field) {name, [](GetProfileServerArgs& login) { login.field = nullptr; }}
static const std::vector<Table> optional = {
    TABLE("CardSlotMachine", cardSlotMachineParams), TABLE("PiggyBank", piggyBankList),
    {"OfferSale", [](GetProfileServerArgs& login) { login.offerSaleParams = nullptr, login.offerSaleProfile = nullptr; }},
    TABLE("OfferStarter", offerStarterParams), TABLE("OfferCommon", offerCommonParams),
    TABLE("TryGermanDeck", tryGermanDeckParams),
    TABLE("ClanBuild", clanBuildParams), TABLE("PatchUpdateData", patchUpdateDataClient)};

Habits TakeUpHabits(int seed) {
    Chance chance(seed);
    Habits habits;
    std::vector<const Habit*> taken;
    for (auto& habit : known) {
        if (chance.Between(0, 2)) continue;
        taken.push_back(&habit);
        habits.told += std::string(habit.name) + ", ";
    }
    auto& table = optional[chance.Between(0, int(optional.size()) - 1)];
    bool tellsAll = chance.Between(0, 2);
    Server::leaveOut = tellsAll ? nullptr : table.leaveOut;
    habits.leftOut = tellsAll ? "nothing" : table.name;
    habits.told += habits.leftOut + " left out";
    Server::habits = [=](Json& player) {
        Chance chance(seed);  // the same each time, since a player who is forgotten begins again
        for (auto* habit : taken) habit->change(player, chance);
    };
    return habits;
}

void DropHabits() {
    Server::habits = nullptr;
    Server::leaveOut = nullptr;
}

}
