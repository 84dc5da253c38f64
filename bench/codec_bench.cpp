// Compares the records' codec with the official protocol-buffers library's generated code on the same data:
// a made-up snapshot of the size and shape of the one that the server sends at login.
#include <chrono>
#include <cstdio>
#include <google/protobuf/util/json_util.h>
#include "base/json/json.h"
#include "base/values/codec.h"
#include "base/values/make_tables.h"
#include "snapshot.pb.h"

using namespace Vantrel;

namespace {

MESSAGE(Card, (int) count, (int) level, (int) newCards, (bool) isNew, (int64_t) upgradedAt);
MESSAGE(CardData,
    (int) type, (int) rarity, (int) nation, (int) price, (float) deployTime, (bool) isTactical, (String) arena);
MESSAGE(Squad,
    (List<float>) hp, (List<float>) damage, (List<float>) delay, (List<float>) speed, (List<float>) radius,
    (List<bool>) isHeavy, (int) count, (String) type, (float) size, (List<String>) target);
MESSAGE(Reward, (int) level, (int) price, (float) ratio, (String) chest);
MESSAGE(Rewards, (String) name, (List<Ref<Reward>>) rewards, (Map<String, int>) prices);
MESSAGE(Snapshot,
    (String) userId,
    (Map<String, Ref<Card>>) cards,
    (List<Ref<CardData>>) cardData,
    (Map<String, Ref<Squad>>) squads,
    (Map<String, String>) cardToSquad,
    (List<Ref<Rewards>>) tables);

Ref<Snapshot> MakeSnapshot() {
    auto snapshot = New<Snapshot>();
    snapshot->userId = "5f0c9b2e8d3a4c17b6e0a1d2";
    for (int i = 0; i < 85; ++i) {
        snapshot->cards.Add("DeployRookie" + std::to_string(i),
                            New<Card>(i * 37 % 900, i % 13, 0, i % 2 == 0, 1700000000000 + i));
        snapshot->cardData.Add(New<CardData>(i, i % 4, i % 2, i % 10, 1.5f, i > 53, "arena_3"));
    }
    for (int i = 0; i < 54; ++i) {
        auto squad = New<Squad>();
        for (int level = 0; level < 10; ++level) {
            squad->hp.Add(100 + 12.5f * i * level);
            squad->damage.Add(3.25f * level);
            squad->delay.Add(0.5f);
            squad->speed.Add(1.5f);
            squad->radius.Add(7.f + i);
            squad->isHeavy.Add(i % 3 == 0);
        }
        squad->count = i % 6;
        squad->type = "Infantry";
        squad->target = {"Infantry", "Building"};
        snapshot->squads.Add("Grenadiers" + std::to_string(i), squad);
        snapshot->cardToSquad.Add("DeployGrenadiers" + std::to_string(i), "Grenadiers" + std::to_string(i));
    }
    for (int i = 0; i < 30; ++i) {
        auto table = New<Rewards>();
        table->name = "arena_" + std::to_string(i);
        for (int level = 0; level < 8; ++level)
            table->rewards.Add(New<Reward>(level, level * 250, 1 + level / 10.f, "ChestRare"));
        for (auto rarity : {"Common", "Rare", "Epic", "Legendary"}) table->prices.Add(rarity, i * 10);
        snapshot->tables.Add(table);
    }
    return snapshot;
}

// The shortest time of one call, in microseconds.
template <class Call> double Measure(Call call) {
    using Clock = std::chrono::steady_clock;
    double best = 1e9;
    for (int round = 0; round < 50; ++round) {
        auto start = Clock::now();
        for (int i = 0; i < 20; ++i) call();
        best = std::min(best, std::chrono::duration<double, std::micro>(Clock::now() - start).count() / 20);
    }
    return best;
}

void Compare(const char* what, double ours, double theirs) {
    std::printf("%s: %.0f us against %.0f us, ratio %.2f\n", what, ours, theirs, ours / theirs);
}

}

int main() {
    auto snapshot = MakeSnapshot();
    twin::Snapshot twin;
    auto status = google::protobuf::util::JsonStringToMessage(ToJson(snapshot), &twin);
    if (!status.ok()) {
        std::puts(status.ToString().c_str());
        return 1;
    }

    WireWriter out;
    Codec<Snapshot>::Write(out, snapshot);
    std::string text = twin.SerializeAsString();
    std::printf("a snapshot of %zu bytes, of %zu in the library's form\n", out.Size(), text.size());

    double encode = Measure([&] { out.Clear(); Codec<Snapshot>::Write(out, snapshot); });
    Compare("encode", encode, Measure([&] { twin.SerializeToString(&text); }));
    double decode = Measure([&] { WireReader in(out.Bytes()); Codec<Snapshot>::Read(in); });
    Compare("decode", decode, Measure([&] { twin::Snapshot().ParseFromString(text); }));
}
