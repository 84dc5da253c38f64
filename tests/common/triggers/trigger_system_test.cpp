#include "base/files/safe_file.h"
#include "common/triggers/trigger_system.h"
#include "common/triggers/triggers_db_validator.h"
#include "framework/storage/local_storage.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

using Lines = std::vector<std::string>;
using enum TriggerBoolParameters;
using enum TriggerIntParameters;
using enum TriggerStringParameters;
using enum TriggerSetParameters;

// Two blocks of the tutorial's kind: a chest is shown, opened and left; the menu waits for its end.
const char* database = R"({
    "isActive": true, "logsActive": true,
    "events": ["first_chest", "upgrade_card"],
    "blocks": [
        {"key": "chest", "isActive": true, "triggers": [
            {"key": "show", "conditionsSequence": [
                {"type": "BoolValue", "valueKey": "is_first_chest_start", "boolValue": true},
                {"type": "Event", "valueKey": "first_chest", "neededForReadiness": 2}]},
            {"key": "anything"},
            {"key": "leave", "lastInBlock": true, "conditionsSequence": [
                {"type": "TriggerDisposed", "valueKey": "show"}]}]},
        {"key": "menu", "triggers": [
            {"key": "badge", "conditionsSequence": [
                {"type": "IntValue", "valueKey": "count_control", "comparisonType": "More", "intValue": 3}]}]}],
    "intValues": [{"key": "count_control", "value": 1}],
    "boolValues": [{"key": "is_first_chest_start", "resetOnStart": false}, {"key": "is_shop_enable", "value": true}],
    "stringValues": [{"key": "test_string", "value": "start"}],
    "setValues": [{"key": "used_interaction_tutorials", "values": ["a"]}]
})";

struct TriggerSystemTest : testing::Test {
    TriggerSystemTest() {
        game.Content("triggers.json", database);
        game.Start<TriggerSystem>();
        Listen();
    }
    void Restart() {
        game.Frames(1);
        game.Restart<TriggerSystem>();
        Listen();
    }
    // With the saved state as it would be if another version had written it.
    void RestartAfter(std::initializer_list<std::pair<std::string, std::string>> changes) {
        game.Frames(1);
        game.End();
        auto saved = *ReadFile(LocalStorage::Path());
        for (auto& [before, after] : changes) {
            ASSERT_NE(saved.find(before), saved.npos) << before;
            saved.replace(saved.find(before), before.size(), after);
        }
        ReplaceFile(LocalStorage::Path(), saved);
        Restart();
    }
    void Listen() {
        triggers = game.Get<TriggerSystem>();
        triggers->TriggerReady.Add([this](String key) {
            ready.push_back(key);
            if (onReady) onReady(key);
        });
    }
    Lines Ready() { return std::exchange(ready, {}); }

    FreshCore game;
    TriggerSystem* triggers;
    Lines ready;
    std::function<void(String)> onReady;
};

}

TEST_F(TriggerSystemTest, MeetsConditionsOneAfterAnother) {
    triggers->NotifyEventHappened(TriggerEvents::first_chest);  // too early for "show"
    EXPECT_EQ(Ready(), Lines{"anything"});
    triggers->SetBoolParameter(is_first_chest_start, true);
    triggers->NotifyEventHappened(TriggerEvents::first_chest);
    triggers->NotifyEventHappened(TriggerEvents::upgrade_card);
    EXPECT_EQ(Ready(), Lines{});
    triggers->NotifyEventHappened(TriggerEvents::first_chest);
    EXPECT_EQ(Ready(), Lines{"show"});
    EXPECT_TRUE(triggers->IsTriggerReady("show"));
    triggers->DisposeTrigger("show");
    EXPECT_EQ(Ready(), Lines{"leave"});
}

TEST_F(TriggerSystemTest, EndsABlockWithItsLastTrigger) {
    triggers->DisposeTrigger("leave", true);
    triggers->NotifyEventHappened(TriggerEvents::upgrade_card);  // still heard, then the block is over
    EXPECT_EQ(Ready(), Lines{"anything"});
    triggers->ResetTrigger("anything");
    triggers->NotifyEventHappened(TriggerEvents::upgrade_card);
    EXPECT_EQ(Ready(), Lines{});
    EXPECT_TRUE(triggers->HasBlock("chest"));
    Restart();
    EXPECT_FALSE(triggers->HasBlock("chest"));
}

TEST_F(TriggerSystemTest, LooksAtParametersInInactiveBlocksToo) {
    triggers->SetIntParameter(count_control, 3);
    EXPECT_EQ(Ready(), Lines{});
    triggers->SetIntParameter(count_control, 4);
    EXPECT_EQ(Ready(), Lines{"badge"});
}

TEST_F(TriggerSystemTest, HandlersMayGoOn) {
    onReady = [this](String key) {
        if (key == "anything") triggers->SetIntParameter(count_control, 9), ready.push_back("after");
        if (key == "badge") triggers->DisposeTrigger("show");
    };
    triggers->NotifyEventHappened(TriggerEvents::upgrade_card);
    EXPECT_EQ(Ready(), (Lines{"anything", "badge", "leave", "after"}));
}

TEST_F(TriggerSystemTest, GoesOnWhereItStood) {
    triggers->SetBoolParameter(is_first_chest_start, true);
    triggers->SetBoolParameter(is_shop_enable, false);
    triggers->NotifyEventHappened(TriggerEvents::first_chest);
    triggers->AddToSet(used_interaction_tutorials, "b");
    Restart();
    EXPECT_EQ(triggers->GetBoolValue(is_first_chest_start), true);
    EXPECT_EQ(triggers->GetBoolValue(is_shop_enable), true);  // reset at each start
    EXPECT_TRUE(triggers->IsContainedInSet(used_interaction_tutorials, "b"));
    Ready();
    triggers->NotifyEventHappened(TriggerEvents::first_chest);
    EXPECT_EQ(Ready(), Lines{"show"});
}

TEST_F(TriggerSystemTest, StampsEachChangeUntilTheCoreStops) {
    auto saved = [this] { return game.Get<Storage>()->GetSerialized("triggers"); };
    EXPECT_TRUE(saved().IsNull());  // the first start alone saves nothing
    EXPECT_EQ(triggers->HashCode(), 0);
    triggers->SetIntParameter(count_control, 2);
    EXPECT_EQ(triggers->HashCode(), 1'700'000'000);
    EXPECT_TRUE(saved().EndsWith(R"("hashCode":1700000000,"conflicted":false})"));
    game.time.now = game.time.now + TimeSpan::FromSeconds(5);
    triggers->SetIntParameter(count_control, 2);  // no change
    EXPECT_EQ(triggers->HashCode(), 1'700'000'000);

    auto before = saved();
    auto together = triggers->PutOffSaving();
    triggers->SetIntParameter(count_control, 3);
    EXPECT_EQ(saved(), before);
    together = nullptr;
    EXPECT_NE(saved(), before);

    game.Get<Core>()->StopCore();
    auto last = saved();
    triggers->SetIntParameter(count_control, 7);
    EXPECT_EQ(triggers->HashCode(), 1'700'000'005);
    EXPECT_EQ(saved(), last);
}

TEST_F(TriggerSystemTest, StartsAfreshWhenTheSavedStateIsNoUse) {
    triggers->SetBoolParameter(is_first_chest_start, true);
    RestartAfter({{"{\"state\"", "{state"}});
    EXPECT_EQ(triggers->GetBoolValue(is_first_chest_start), false);
    EXPECT_TRUE(game.Get<Storage>()->GetSerialized("triggers_unreadable").Contains("{state"));
}

TEST_F(TriggerSystemTest, TakesWhatItCanFromAnotherVersion) {
    const std::pair<const char*, const char*> differences[] = {
        {"\"is_shop_enable\":", "\"a_flag_of_old\":"},
        {"\"valueKey\":\"first_chest\"", "\"valueKey\":\"an_event_of_old\""},
        {"\"anything\":", "\"a_trigger_of_old\":"},
        {"\"chest\":", "\"a_block_of_old\":"},
    };
    for (auto& difference : differences) {
        triggers->SetBoolParameter(is_first_chest_start, true);
        triggers->SetIntParameter(count_control, 4);
        triggers->DisposeTrigger("badge");
        RestartAfter({difference});
        EXPECT_EQ(triggers->GetBoolValue(is_first_chest_start), true) << difference.second;
        EXPECT_EQ(triggers->GetBoolValue(is_shop_enable), true);
        EXPECT_TRUE(triggers->IsTriggerDisposed("badge"));
        Ready();
        for (int i = 0; i < 2; ++i) triggers->NotifyEventHappened(TriggerEvents::first_chest);
        EXPECT_EQ(Ready().back(), "show") << difference.second;
    }
}

TEST_F(TriggerSystemTest, RefusesWhatIsNotRegistered) {
    EXPECT_THROW(triggers->SetBoolParameter(is_raid_end, true), OperationException);
    EXPECT_EQ(triggers->GetBoolValue(is_raid_end), std::nullopt);
    game.TakeLog();
    EXPECT_FALSE(triggers->IsTriggerReady("nobody"));
    EXPECT_EQ(game.TakeLog(), "warning: <b>[TriggerSystem]</b> Trying to check nonexistent trigger with key "
                              "\"nobody\".Ignoring.\n");
}

TEST_F(TriggerSystemTest, TakesSingleBlocksOfADatabase) {
    auto db = TriggersDB::LoadFromJson(R"({"blocks": [{"key": "raid"}, {"key": "war"}],
        "boolValues": [{"key": "is_raid_end", "value": true}, {"key": "is_shop_enable"}, {"key": "is_daily_end"}]})");
    triggers->AddedParametersFromList({"raid"}, {"is_raid_end", "is_shop_enable"}, db);
    triggers->ReloadWithSaveState();
    EXPECT_TRUE(triggers->GetState()->blocks.Contains("raid"));
    EXPECT_FALSE(triggers->GetState()->blocks.Contains("war"));
    EXPECT_EQ(triggers->GetBoolValue(is_raid_end), true);
    EXPECT_EQ(triggers->GetBoolValue(is_shop_enable), true);  // was there before
    EXPECT_EQ(triggers->GetBoolValue(is_daily_end), std::nullopt);
}

TEST_F(TriggerSystemTest, UnitesWhatTheServerDoesNotKnowYet) {
    auto with = [](const char* block) {
        TriggersDB::TriggerBlock info;
        info.key = block;
        auto state = New<TriggerState>();
        state->AddBlock(New<TriggerState::Block>(info));
        return state;
    };
    EXPECT_FALSE(triggers->GetUnionState().first);
    triggers->nonSychronizedUpdates = {{5, with("a")}, {3, with("b")}};
    auto [state, hashCode] = triggers->GetUnionState();
    EXPECT_TRUE(state->blocks.Contains("b"));
    EXPECT_EQ(hashCode, 5);
}

TEST_F(TriggerSystemTest, StartsOver) {
    triggers->SetBoolParameter(is_first_chest_start, true);
    triggers->DisposeTrigger("show", true);
    triggers->ResetHashState(New<TriggerState>());
    EXPECT_EQ(triggers->GetBoolValue(is_first_chest_start), false);
    EXPECT_FALSE(triggers->IsTriggerDisposed("show"));
    EXPECT_EQ(triggers->HashCode(), 0);
}

TEST(TriggerConditions, CompareAsTheirKindsDo) {
    TriggerParameters parameters;
    parameters.intValues = {{count_control, 5}, {test_int, 5}};
    parameters.boolValues = {{test_bool, true}};
    parameters.stringValues = {{test_string, ""}};
    parameters.setValues = {{used_interaction_tutorials, List<String>{"a"}}};
    struct { const char* condition; bool isReady; } cases[] = {
        {R"("type":"IntValue","valueKey":"count_control","comparisonType":"LessOrEqual","intValue":5)", true},
        {R"("type":"IntValue","valueKey":"count_control","intValue":2147483647,"stringValue":"test_int")", true},
        {R"("type":"IntValue","valueKey":"count_control","intValue":4,"stringValue":"test_int")", false},
        {R"("type":"BoolValue","valueKey":"is_raid_end","comparisonType":"NotEquals","boolValue":true)", true},
        {R"("type":"BoolValue","valueKey":"test_bool","comparisonType":"More")", false},
        {R"("type":"StringValue","valueKey":"test_string")", true},                     // empty counts as absent
        {R"("type":"StringValue","valueKey":"test_string","stringValue":"")", false},
        {R"("type":"SetValue","valueKey":"used_interaction_tutorials","stringValue":"a")", true},
        {R"("type":"Event","valueKey":"first_chest","neededForReadiness":0)", true},
        {R"("type":"Not")", true},
        {R"("type":"Not","rightHandCondition":{"type":"Event","valueKey":"gone"})", true},  // it ignores its right side
        {R"("type":"And","leftHandCondition":{"type":"Not"}, "rightHandCondition":{"type":"Undefined"})", false},
        {R"("type":"Or","leftHandCondition":null,"rightHandCondition":{"type":"Not"})", true},
    };
    for (auto& [text, isReady] : cases) {
        auto db = TriggersDB::LoadFromJson(
            R"({"blocks":[{"key":"b","triggers":[{"key":"t","conditionsSequence":[{)" + std::string(text) + "}]}]}]}");
        Trigger trigger(*db.info->blocks[0]->triggers[0]);
        EXPECT_EQ(trigger.CheckConditions(parameters), isReady) << text;
    }
}

TEST(TriggersDB, TheGamesOwnIsSound) {
    FreshCore game;
    TriggersDB db;
    db.Load();
    TriggersDBValidator validator;
    EXPECT_TRUE(validator.IsValid(db)) << validator.ValidationError;
    game.Start<TriggerSystem>();
    for (auto& flag : Members<TriggerBoolParameters>())
        EXPECT_TRUE(game.Get<TriggerSystem>()->GetBoolValue(TriggerBoolParameters(flag.value))) << flag.name;
}

TEST(TriggersDB, NamesWhatItDoesNotDeclare) {
    std::string json;
    auto db = TriggersDB::LoadFromJson(database);
    EXPECT_TRUE(db.TrySave(json)) << db.Validator->ValidationError;
    EXPECT_TRUE(TriggersDB::LoadFromJson(json).TrySave(json));

    db.info->boolValues.Clear();
    auto either = New<TriggersDB::Condition>(ConditionType::Or);
    either->leftHandCondition->InitAs(ConditionType::Event);
    either->leftHandCondition->valueKey = "gone";
    db.info->blocks[1]->triggers[0]->conditionsSequence = {either};
    EXPECT_FALSE(db.TrySave(json));
    EXPECT_EQ(db.Validator->ValidationError, "Bool key is_first_chest_start inside condition at chest>show"
                                             "\r\n   ----------------------   \r\n"
                                             "Event key gone inside condition at OR_LEFT>badge>menu");
    EXPECT_FALSE(String(db.Save()).Contains("Undefined")) << "as the right operand still is";
}

TEST(TriggersDB, LeavesOutWhatDoesNotFit) {
    FreshCore game;
    auto load = [](const std::string& conditions) {
        auto db = TriggersDB::LoadFromJson(R"({"events": ["a", 5], "blocks": [7, {"key": "b", "triggers": [
            {"key": "t", "conditionsSequence": [)" + conditions + "]}]}]}");
        return db.info->events.Count() * 100 + db.info->blocks.Count() * 10 +
               db.info->blocks[0]->triggers[0]->conditionsSequence.Count();
    };
    EXPECT_EQ(load(R"({"type": "Not"}, [1], {"type": "And"})"), 112);
    EXPECT_TRUE(String(game.TakeLog()).Contains("Condition must be object : [1]"));
    EXPECT_THROW(load(R"({"type": "Nothing"})"), OperationException);  // its trigger would be ready too early
    EXPECT_TRUE(TriggersDB::LoadFromJson("5").info->blocks.IsEmpty());
}

}
