#include "client/cheater/cheater.h"
#include "base/json/parse_json.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/cheater/cheater_account.h"
#include "client/cheater/cheater_battle.h"
#include "client/cheater/cheater_cards.h"
#include "client/cheater/cheater_chests.h"
#include "client/cheater/cheater_command.h"
#include "client/cheater/cheater_device.h"
#include "client/cheater/cheater_inspection.h"
#include "client/cheater/cheater_timers.h"
#include "client/common/profile/player_data.h"
#include "client/offers/offer_special_window.h"
#include "client/shop/panel_shop_emoji.h"
#include "common/data/battle_pass.h"
#include "common/data/crafting.h"
#include "common/data/daily.h"
#include "common/data/rented_card.h"
#include "common/strings.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

class CheaterTest : public SessionTest {
protected:
    void EnableIn(const std::string& scene) {
        game.Get<Config>()->GameSettings->isCheaterEnable = true;
        ArenaLoader::arenaName = "arena_1";
        Scenes::Load(scene);
        game.Frames(3);
        panel = FindFirst<Cheater>();
        panel->OpenPanel();
        game.Frames(1);
        Settle();
        server->TakeRequests();
        game.TakeLog();
    }
    CheaterCommand& Command(std::string_view method) {
        for (auto* command : panel->object->GetAllBelow<CheaterCommand>(true))
            if (command->method.Text() == method) return *command;
        throw KeyException(std::string(method));
    }
    Cheater* panel = nullptr;
};

TEST_F(CheaterTest, IsNowhereUnlessTheConfigurationEnablesIt) {
    PlayAs("veteran");
    EXPECT_FALSE(FindFirst<Cheater>());
    EXPECT_EQ(Console::Export().size(), 1u);  // the log alone
    EnableIn("main_menu");
    EXPECT_TRUE(panel);
}

TEST_F(CheaterTest, ExportsWhatThePlayerHasButNotHisKeys) {
    PlayAs("veteran");
    EnableIn("main_menu");
    EnableIn("main_menu");
    auto& profile = *game.Get<ProfileController>();
    profile.playerData->socialId = "fb_4711";
    auto files = Console::Export();
    ASSERT_EQ(files.size(), 2u);
    for (auto& key : {profile.playerData->accessToken, profile.playerData->socialId}) {
        ASSERT_FALSE(key.IsNullOrEmpty());
        EXPECT_EQ(files[1].content.find(key.Text()), std::string::npos);
    }
    auto saved = ParseJson(files[1].content)["profileData"];
    EXPECT_EQ(saved["serverUserId"], std::string(profile.profileData->serverUserId));
    EXPECT_EQ(saved["clan"]["membersData"].size(), size_t(profile.profileData->clan->membersData.Count()));
    EXPECT_EQ(saved["clanChat"]["messagesId"].size(), size_t(profile.profileData->clanChat->messagesId.Count()));
    EXPECT_EQ(saved["decks"]["USA"].size(), 3u);
}

// Whoever can't log in needs the log most.
TEST_F(CheaterTest, ExportsTheLogAloneBeforeTheLogin) {
    EnableIn("init");
    EXPECT_EQ(Console::Export().size(), 1u);
}

TEST_F(CheaterTest, SendsOnlyWhatFitsTheField) {
    PlayAs("veteran");
    EnableIn("main_menu");
    auto& ammo = Command("cheaterChangeResAmmo");
    auto& typed = *ammo.from[0]->Get<InputField>();
    auto profile = game.Get<ProfileController>()->profileData;
    int before = profile->ammo;
    EXPECT_EQ(typed.Value(), "10000");
    for (auto text : {"-5", "many", "99999999999", "", "500"}) {
        typed.SetValue(text);
        ammo.Get<Button>()->Click();
    }
    Until([&] { return profile->ammo == before + 500; });
    typed.SetValue("2147483647");
    ammo.Get<Button>()->Click();
    Until([&] { return profile->ammo == ProfileController::MAX_AMMO; });
    auto& shards = *panel->object->GetBelow<CheaterCardCrafting>(true);
    shards.Show();
    before = profile->cardCraftingProfile->shardsCount;
    for (auto text : {"3000000000", "7"}) {
        shards.inputShardsCount->SetValue(text);
        shards.OnAddShards();
    }
    EXPECT_EQ(profile->cardCraftingProfile->shardsCount, before + 7);
}

// Also that each window can be shown, with all that it fills in
TEST_F(CheaterTest, TheServerKnowsEveryCommand) {
    PlayAs("veteran");
    EnableIn("main_menu");
    for (auto* window : panel->object->GetAllBelow<CheaterWindow>(true)) {
        if (ComponentAs<CheaterChoiceCards>(window)) continue;  // of a battle
        window->Show();
        game.Frames(2);
        window->object->SetActive(false);
    }
    for (auto* command : panel->object->GetAllBelow<CheaterCommand>(true)) {
        if (command->method.IsNullOrEmpty() || command->method == "cheaterSaveReset") continue;
        command->BuildUp();
        for (auto& source : command->from)
            if (auto* field = source->Get<InputField>())
                field->SetValue(command->method == "addPromoOffer" ? "offer_arena_2_1" : "1");
        command->then = CheaterCommand::Then::Stay;
        command->Send();
    }
    game.Get<ClientRpcController>()->Send("profile", "sendTaskAdsCompleted", New<EmptyArgs>());
    Await("profile.sendTaskAdsCompleted");
    game.Frames(1);
    std::string log = game.TakeLog();
    for (auto* fault : {"there is no answer", "error:"}) EXPECT_EQ(log.find(fault), log.npos) << log;
}

TEST_F(CheaterTest, SomeButtonsWriteToTheLog) {
    PlayAs("veteran");
    EnableIn("main_menu");
    for (auto& [method, line] : {std::pair("cheaterIncBonusDay", "[CheaterDaily][CheaterIncBonusDay]"),
                                 {"offerSaleProfileSetShow", "[AddOfferSale] select 0"},
                                 {"cheaterDailyTaskChangeValue", "[OnBtnTaskAddValue] task open_free_chests"},
                                 {"cheaterDailyQuestChangeValue", "[OnBtnQuestAddValue] select 0"},
                                 {"cheaterDailyQuestChangeValue", "[OnBtnQuestAddValue] Please input correct data"}}) {
        Command(method).BuildUp();
        Command(method).Send();
        std::string log = game.TakeLog();
        EXPECT_NE(log.find(line), log.npos) << method << "\n" << log;
    }
}

TEST_F(CheaterTest, TheInspectorSetsTheFieldsOfAnyObject) {
    PlayAs("veteran");
    EnableIn("main_menu");
    CallByName(*panel->object->GetBelow<CheaterDevice>(true), "ShowWndInspector");
    auto& inspector = *FindFirst<CheaterInspector>();
    auto set = [&](const char* path, const char* component, const char* field, const char* value) {
        inspector.objectPath->SetValue(path);
        inspector.componentName->SetValue(component);
        inspector.fieldName->SetValue(field);
        inspector.value->SetValue(value);
        inspector.SetField();
        return std::string(inspector.result->text);
    };
    auto& label = *FindByPath("Cheater/Open/Label")->Get<Text>();
    EXPECT_EQ(set("/Cheater/Open/Label", "Text", "text", "Dev"), "OK");
    EXPECT_EQ(set("Cheater/Open/Label", "Text", "size", "20"), "OK");
    for (auto& [path, component, field, value, fault] :
         {std::tuple("Cheater/Shut", "Text", "text", "Oops", "No active object is called that"),
          {"Cheater/Open/Label", "Image", "color", "red", "The object has no such component"},
          {"Cheater/Open/Label", "Text", "words", "Oops", "Text has no field 'words'"},
          {"Cheater/Open/Label", "Text", "size", "big", "'big'"},
          {"Cheater", "Cheater", "ping", "Panel", "'Panel'"}})
        EXPECT_NE(set(path, component, field, value).find(fault), std::string::npos) << inspector.result->text;
    EXPECT_EQ(label.text, "Dev");
    EXPECT_EQ(label.size, 20);
    EXPECT_TRUE(panel->ping) << "a wrong value changes nothing";
}

TEST_F(CheaterTest, WithFullSlotsThereIsOnlyTheGloryChest) {
    PlayAs("veteran");
    auto& slots = game.Get<ProfileController>()->profileData->slots;
    for (auto& slot : slots) slot->chestType = ChestType::Soldier;
    EnableIn("main_menu");
    auto* window = panel->object->GetBelow<CheaterChests>(true);
    auto possible = [&] {
        window->Show();
        std::string names;
        for (auto* button : window->object->GetAllBelow<CheaterBtnChest>())
            if (button->btnCheaterChestButton->interactable) names += button->btnCheaterChestText->text + " ";
        window->Hide();
        return names;
    };
    EXPECT_EQ(possible(), "Glory EventRates ");
}

// Nobody has to log in anew to see what a button has done.
TEST_F(CheaterTest, TheGameShowsAtOnceWhatTheServerHasChanged) {
    PlayAs("regular");
    EnableIn("main_menu");
    auto& player = *game.Get<ProfileController>()->profileData;
    auto medals = [&] { return player.battlePassProfile->currentMedals; };
    auto press = [&](const char* method, const std::function<bool()>& hasChanged) {
        EXPECT_FALSE(hasChanged()) << method;
        Command(method).BuildUp();
        Command(method).Send();
        EXPECT_TRUE(game.Await(hasChanged, 0)) << method;
    };
    int cards = player.cards.Count(), before = medals();
    press("cheaterAddCardsOnBattlepoints", [&] { return player.cards.Count() > cards; });
    press("cheaterNextLevel", [&] { return medals() > before; });
    press("cheaterRentCard", [&] { return player.rentedCard->cardElement->cardType != CardType::None; });
    press("cheaterRentTimerEnd", [&] { return player.rentedCard->cardElement->cardType == CardType::None; });
    player.dailyTasksProfile->tasks[1]->isTaken = true;
    press("cheaterIncTaskDay", [&] { return !player.dailyTasksProfile->tasks[1]->isTaken; });
}

TEST_F(CheaterTest, TheBattlePassGoesOnBehindItsLastLevel) {
    PlayAs("veteran");
    EnableIn("main_menu");
    auto medals = [&] { return game.Get<ProfileController>()->profileData->battlePassProfile->currentMedals; };
    int before = medals();
    Command("cheaterNextLevel").BuildUp();
    Command("cheaterNextLevel").Send();
    EXPECT_TRUE(game.Await([&] { return medals() > before; }, 0));
}

TEST_F(CheaterTest, ReachesTheMenuFromItsFirstPage) {
    PlayAs("veteran");
    for (int i = 0; i < 4; ++i) game.Get<ProfileController>()->profileData->slots[i]->chestType = ChestType::None;
    EnableIn("main_menu");
    EXPECT_FALSE(panel->object->GetBelow<CheaterTimers>(true)->skipChestsCooldown->interactable) << "there are none";
    auto& emoji = *FindFirst<PanelShopEmoji>();
    emoji.panelObj->SetActive(false);
    auto* functions = panel->object->Find("Panel/Pages/MenuFunc");
    functions->SetActive(true);
    functions->Find("Later/NextEmojiPack")->Get<Button>()->Click();
    EXPECT_TRUE(emoji.panelObj->IsActiveSelf());
}

TEST_F(CheaterTest, ShowsThePromoThatIsAskedForOrSaysThatThereIsNone) {
    PlayAs("veteran");
    auto& player = *game.Get<ProfileController>();
    player.profileData->ammo = 0;  // for which the shop has another one
    player.playerData->offersToShow = {};  // the menu has none of its own to ask for
    player.AddLastShownPlacements("offer_top", game.Get<Time>()->ServerNow().ticks);
    EnableIn("main_menu");
    auto& promos = *panel->object->GetBelow<CheaterShowPromo>(true);
    auto& offer = *FindFirst<OfferSpecialWindow>();
    promos.Show();
    promos.inputFieldPromoId->SetValue("offer_dragon");
    promos.ShowPromo();
    Until([&] { return promos.message->text == "Not found promo ID \"offer_dragon\" in server"; });
    server->Answer("profile.getPromo",
                   R"([["profile", "GetPromoSuccessfull", {"promoId": "offer_top_1", "reward": {"ammo": 5}}]])");
    promos.inputFieldPromoId->SetValue("offer_top");
    promos.ShowPromo();
    Until([&] { return !panel->panel->IsActiveSelf(); });
    EXPECT_EQ(offer.titleText->text, Strings::Get("str_promo_title_offer_top"));
}

TEST_F(CheaterTest, PutsTheCardsOfTheHandInOrder) {
    PlayAs("veteran");
    EnableIn("arena");
    auto& hand = *panel->object->GetBelow<CheaterChoiceCards>(true);
    hand.Show();
    game.Frames(2);
    auto* card = hand.contentInHand->Child(1);
    card->Get<Button>()->Click();
    for (auto [move, place] : {std::pair{&CheaterChoiceCards::ClickLeft, 0}, {&CheaterChoiceCards::ClickLeft, 0},
                               {&CheaterChoiceCards::ClickRight, 1}}) {
        (hand.*move)();
        EXPECT_EQ(card->Order(), place);
    }
}

TEST_F(CheaterTest, BeginsAnewWithAnotherClock) {
    PlayAs("veteran");
    EnableIn("main_menu");
    auto* shop = FindByPath("Cheater/Panel/Pages/MenuValues/Timers/Shop");
    ASSERT_TRUE(shop);
    shop->Find("Value")->Get<InputField>()->SetValue("30");
    shop->Find("Send")->Get<Button>()->Click();
    Until([] { return Scenes::ActiveName() == "init"; });
}

TEST_F(CheaterTest, LeadsToAnotherAccountAndServer) {
    PlayAs("veteran");
    EnableIn("main_menu");
    auto& token = game.Get<ProfileController>()->playerData->accessToken;
    String before = token;
    auto* account = panel->object->GetBelow<CheaterReplaceToken>(true);
    account->Show();
    account->inputFieldId->SetValue(game.Get<ProfileController>()->profileData->serverUserId);
    account->OnBtnReplace();
    Until([] { return Scenes::ActiveName() == "init"; });
    EXPECT_NE(token, before);
    EXPECT_EQ(token.size(), 39u);

    EnableIn("main_menu");
    auto* change = panel->object->GetBelow<CheaterChangeServer>(true);
    change->Show();
    change->dropdownSelectServer->SetValue(int(TypeServer::QA));
    change->OnBtnChange();
    auto& url = game.Get<Config>()->MainWsRpcClient->url;
    EXPECT_EQ(url, "ws://qa.tolvane.example/version=1.0");
    change->inputServer->SetValue("127.0.0.1:9");
    change->OnBtnChange();
    EXPECT_EQ(url, "ws://127.0.0.1:9");
}

TEST_F(CheaterTest, EndsAllLessonsOfANewcomer) {
    PlayAs("newcomer");
    EnableIn("main_menu");
    auto* skip = panel->object->GetBelow<CheaterSkipTutorial>(true);
    skip->Show();
    skip->inputFieldId->SetValue("Hawk");
    skip->SkipAllTutorial();
    Until([] { return Scenes::ActiveName() == "init"; });
    EXPECT_EQ(game.Get<ProfileController>()->playerData->completedStepBattleTutorial, 2);
    Until([&] { return game.Get<ProfileController>()->profileData->name == "Hawk"; });
    EXPECT_GT(game.Get<ProfileController>()->profileData->changeNameCounter, 0) << "as for whoever has chosen his first name";
    Pass(3);
    EXPECT_EQ(Scenes::ActiveName(), "main_menu");
}

TEST_F(CheaterTest, SaysThatAFriendIsAddedOnlyIfTheServerWasTold) {
    PlayAs("veteran");
    EnableIn("main_menu");
    auto* window = panel->object->GetBelow<CheaterAddFriend>(true);
    window->Show();
    auto add = [&](const String& id) {
        window->inputFieldFriendUserId->SetValue(id);
        window->AddFriend();
        return std::string(window->message->text);
    };
    EXPECT_EQ(add(""), "Поле не может быть пустым");
    EXPECT_EQ(add(game.Get<ProfileController>()->profileData->serverUserId), "Вы пытаетесь добавить в друзья себя");
    EXPECT_EQ(add("player-2"), "Друг добавлен");
    game.Get<ClientRpcController>()->CloseConnection();
    EXPECT_NE(add("player-2"), "Друг добавлен");
}

TEST_F(CheaterTest, ABattleThatIsLeftWhileItPausesFreezesNothing) {
    PlayAs("veteran");
    EnableIn("arena");
    auto* battle = panel->object->GetBelow<CheaterBattle>(true);
    battle->BuildUp();
    battle->GamePlayStart();  // before any pause
    EXPECT_EQ(Clock::Scale(), 1);
    battle->GamePlayPause();
    EXPECT_EQ(Clock::Scale(), 0);
    Scenes::Load("main_menu");
    game.Frames(3);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(CheaterCardsTest, AHandHasNineCardsAndACommander) {
    auto rookies = [](int count) {
        List<CardType> cards;
        for (int i = 0; i < count; ++i) cards.Add(CardType::DeployRookie);
        return cards;
    };
    auto commander = *std::ranges::find_if(Members<CardType>(), [](auto& one) { return one.name.find("Commander") != one.name.npos; });
    auto late = rookies(9);
    late.Add(CardType(commander.value));
    EXPECT_EQ(CheaterChoiceCards::Hand(late)[8], CardType(commander.value));
    EXPECT_EQ(CheaterChoiceCards::Hand(rookies(9)).Count(), 9);
    EXPECT_EQ(CheaterChoiceCards::Hand(rookies(12)).Count(), 9);  // without any
}

TEST(CheaterTrafficTest, SaysHowMuch) {
    for (auto [bytes, text] : {std::pair(1023, "1023 Байт"), {1536, "1.5 КБайт"}, {3145728, "3 МБайт"}})
        EXPECT_EQ(CheaterTraffic::Amount(bytes), text);
}

}
