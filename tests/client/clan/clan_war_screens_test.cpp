#include "client/clan/panel_clan_tabs.h"
#include "client/clan/war/clan_war_begun_window.h"
#include "client/clan/war/clan_war_rating_capture_panel.h"
#include "client/clan/war/clan_war_reward_window.h"
#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/clan_war_zoom.h"
#include "client/clan/war/clans_info_in_clan_war_panel.h"
#include "client/clan/war/hex_info_reward_panel.h"
#include "client/clan/war/hex_info_window.h"
#include "client/clan/war/hex_item.h"
#include "client/common/global_controller.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/crates/reward_panel.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/waiting_window.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/input/fingers.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/speaker.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "engine/window/screen.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// The clan war as a member of the clan "c1" sees it. Its base is at (0, -5), and what lies before it costs 100.
struct ClanWarScreensTest : MenuTest {
    ClanWarWindow& map = *FindFirst<ClanWarWindow>();
    HexInfoWindow& info = *FindFirst<HexInfoWindow>();

    ClanWarScreensTest() {
        profile->profileData->experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        profile->OnLevelUp(9);
        for (auto* window : FindAll<WindowBehaviour>()) window->Hide();  // with which the menu begins
        EnterClan();
        server.Answer("clanUser.getClanWarDataAndCheckReward", State("{}"));
        server.Answer("clanUser.getHexData", R"([["clanUser", "ReceiveHexData", {"hexPosition": "$hexPosition",
            "hexData": {"hexPosition": "$hexPosition", "hexType": "City_1", "captureCost": 100},
            "clansWarPoins": {"c1": 5, "c2": 9}}]])");
        FindFirst<PanelClanTabs>()->SelectTab(int(PanelClanTabsType::WarMap));
        FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
        EXPECT_TRUE(game.Await([this] { return bool(Item(0, -5)); }));
        game.Pass(1);
    }
    // A running war with the player's base, a city with these invaders before it, and two far away.
    std::string State(const std::string& invaders, const std::string& rewards = "{}", bool isGoingOn = true) {
        auto time = [&](int seconds) { return std::to_string((game.time.now.UnixSeconds() + seconds) * 1000); };
        return R"([["clanUser", "SetClanWarState", {"clanWarGroupId": "g", "clanWarIsGoOn": )" +
               std::string(isGoingOn ? "true" : "false") + R"(, "timeStartClanWar": )" + time(60) +
               R"(, "timeEndClanWar": )" + time(600) + R"(, "endClanWarDay": )" + time(300) +
               R"(, "hexData": [{"hexPosition": {"x": 0, "y": -5}, "hexType": "PlayerBase", "clanIdOwner": "c1"},
               {"hexPosition": {"x": 0, "y": -4}, "hexType": "City_1", "captureCost": 100, "invadersClanIds": )" +
               invaders + R"(}, {"hexPosition": {"x": 3, "y": 1}, "hexType": "Capital", "captureCost": 200},
               {"hexPosition": {"x": 3, "y": 0}, "hexType": "City_2", "captureCost": 100}],
               "hexPositionRewardMap": )" + rewards + R"(, "clansWarPoins": {"c1": 5, "c2": 9, "c3": 0}}]])";
    }
    void Tell(const std::string& invaders, const std::string& rewards = "{}", bool isGoingOn = true) {
        auto calls = State(invaders, rewards, isGoingOn);
        Call(calls.substr(1, calls.size() - 2));
        game.Frames(2);
    }
    HexItem* Item(int x, int y) {
        for (auto* item : map.object->GetAllBelow<HexItem>())
            if (*item->GetHexData()->hexPosition == HexPosition(x, y)) return item;
        return nullptr;
    }
    void Click(int x, int y) { Item(x, y)->btnHex->Click(); }
    void Press(SceneObject& button) {
        button.Get<Button>()->Click();
        game.Pass(0.3f);
    }
    static std::string Toast() {
        std::string text;
        for (auto* line : FindFirst<LineTextInfoStack>()->object->GetAllBelow<Text>()) text = line->text.Text();
        return text;
    }
    void Open(int x, int y) {
        Click(x, y);
        EXPECT_TRUE(game.Await([this] { return info.isShowing; }));
    }
};

TEST_F(ClanWarScreensTest, OnlyWhatLiesBesideTheClansOwnCanBeTaken) {
    Click(3, 1);
    auto isClick = [](auto& sound) { return sound.clip->name == "common_simple_click"; };
    EXPECT_TRUE(std::ranges::any_of(AudioSource::Sounds(), isClick));
    EXPECT_EQ(Toast(), "Your clan can only take what lies next to its own.");
    Click(0, -5);
    EXPECT_EQ(Toast(), "A clan's base can't be taken.");
    EXPECT_EQ(Asked("getHexData"), 0);
    Open(0, -4);
    EXPECT_EQ(info.txtHexType->text, "Watchtower");
    EXPECT_EQ(info.txtOwnerClan->text, "Belongs to nobody");
    auto& points = *info.hexInfoRewardPanel->clanWarPointsRewardItem->object;
    EXPECT_TRUE(points.IsActive());
    info.Show(New<HexPosition>(3, 1));  // the capital
    EXPECT_FALSE(points.IsActive()) << "beside so much else there is no room for them";
    Tell("{}", "{}", false);
    EXPECT_FALSE(info.isShowing) << "the war has ended meanwhile";
    EXPECT_FALSE(Item(0, -4));
}

TEST_F(ClanWarScreensTest, TheWarPointsOfAHexStandBesideThreeOtherRewards) {
    Open(0, -4);
    auto& panel = *info.hexInfoRewardPanel;
    auto reward = New<HexReward>();
    reward->clanWarPoints = 10;
    auto look = [&] {
        panel.ShowReward(reward, HexRewardType::ForCapture);
        bool isWide = SizeOf(*panel.imgRewardBack).x == panel.maxSizeX;
        return std::string(isWide ? "wide" : "narrow") + (panel.clanWarPointsRewardItem->object->IsActive() ? ", points" : "");
    };
    reward->ammo = 1;
    EXPECT_EQ(look(), "narrow, points");
    reward->dogTag = 1;
    reward->chestType = ChestType::Soldier;
    for (int i = 0; i < 2; ++i) EXPECT_EQ(look(), "wide, points");
    reward->powerCards.Add("Common", 1);
    EXPECT_EQ(look(), "wide");
}

TEST_F(ClanWarScreensTest, AHexShowsWhoseItIsAndWhoAttacksIt) {
    auto look = [this] {
        auto part = [](Image& fill) {
            return fill.IsEnabled() ? std::to_string(int(std::round(fill.fill * 100))) : std::string("-");
        };
        auto& item = *Item(0, -4);
        return part(*item.imgFill) + " " + part(*item.imgFillSecond) +
               (item.imgChoose->object->IsActive() ? " chosen" : "");
    };
    // The part of who leads, and over it that of the player's clan
    for (auto& [invaders, seen] : std::vector<std::pair<std::string, std::string>>{
             {"{}", "- -"},
             {R"({"c2": 30, "c3": 30})", "30 -"},
             {R"({"c1": 10, "c2": 40})", "40 10 chosen"},
             {R"({"c2": 40, "c1": 10, "c3": 50})", "50 10 chosen"},
             {R"({"c1": 0})", "- -"}}) {
        Tell(invaders);
        EXPECT_EQ(look(), seen) << invaders;
    }
    auto owned = New<HexData>(New<HexPosition>(0, -4), HexType::City_1, "c2", Map<String, int>{{"c2", 100}}, 100);
    Item(0, -4)->UpdateHexData(owned);
    EXPECT_EQ(look(), "- 100");
    EXPECT_EQ(Item(0, -4)->imgFillSecond->object->LocalScale().x, 1);
    owned->invadersClanIds.Add("c3", 20);
    Item(0, -4)->UpdateHexData(owned);
    EXPECT_EQ(look(), "20 100");
    EXPECT_FLOAT_EQ(Item(0, -4)->imgFillSecond->object->LocalScale().x, 0.6f);
}

TEST_F(ClanWarScreensTest, InfluenceIsSpentOnAHex) {
    Open(0, -4);
    auto buttons = [this] {
        return std::string(info.btnAdd->IsActive() ? "add" : "") + (info.btnCapture->IsActive() ? "capture" : "") +
               (info.btnClaimRewardHex->IsActive() ? "claim" : "");
    };
    EXPECT_EQ(buttons(), "add") << "20 of 100";
    Press(*info.btnAdd);
    EXPECT_EQ(Toast(), "Choose how much influence to spend first. Clan battles bring more.");
    EXPECT_EQ(Asked("addInfluenceToHex"), 0);

    profile->AddInfluencePoints(130);
    EXPECT_EQ(buttons(), "capture");
    info.influencePointsSlider->SetValue(25);
    EXPECT_EQ(buttons(), "add");
    EXPECT_EQ(info.txtCurrentInfluencePoints->text + info.txtMaxInfluencePoints->text, "25/150");
    EXPECT_EQ(info.txtAdditionalVP->text, "+2");
    game.Get<ClientRpcController>()->OnLogged("user");  // the 25 may be spent
    EXPECT_EQ(buttons(), "capture");

    server.Answer("clanUser.addInfluenceToHex", R"([["clanUser", "AddInfluenceToHexSuccess", {"addedInfluencePoints":
        "$addedInfluencePoints", "hexData": {"hexPosition": "$hexPosition", "hexType": "City_1", "clanIdOwner": "c1",
        "captureCost": 100, "invadersClanIds": {"c1": 100}},
        "hexPositionRewardMap": {"ForCapture": {"hexPositionRewardList": ["$hexPosition"]}},
        "clansWarPoints": {"c1": 105}}]])");
    Press(*info.btnCapture);
    EXPECT_TRUE(game.Await([&] { return buttons() == "claim"; }));
    EXPECT_EQ(profile->profileData->GetInfluencePoints(), 50);
    EXPECT_EQ(info.txtCurrentInfluencePoints->text, "0") << "or one more tap there would spend them again";
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    EXPECT_TRUE(Item(0, -4)->pnlRewardIcons->object->IsActive());
    Tell(R"({"c1": 100})");
    EXPECT_EQ(buttons(), "add") << "others have put in more";
    Call(R"(["clanUser", "ReceiveHexData", {"hexPosition": {"x": 0, "y": -4},
        "hexData": {"hexPosition": {"x": 0, "y": -4}, "hexType": "City_1", "clanIdOwner": "c1", "captureCost": 40}}])");
    EXPECT_EQ(buttons(), "add") << "it is the clan's own";
}

TEST_F(ClanWarScreensTest, TheBarsOfAHexShowItsTwoStrongestClans) {
    struct Case { std::string invaders; int first, second; float back, number; };
    for (auto& [invaders, first, second, back, number] : std::vector<Case>{
             {R"({"c2": 0})", 0, 0, 31.5f, 50},
             {R"({"c2": 10, "c3": 10})", 10, 10, 59, 50 - 0.1f},
             {R"({"c2": 90, "c1": 10})", 10, 90, 59, 50 - 0.1f},
             {R"({"c3": 90})", 90, 0, 31.5f, -50}}) {
        Tell(invaders);
        info.Show(New<HexPosition>(0, -4));
        float whole = 0;
        for (auto& bar : info.imgFill) whole = std::max(whole, SizeOf(*bar->object->Parent()).x);
        EXPECT_NEAR(SizeOf(*info.imgFill[0]->object).x, whole * float(first) / 100, 0.5f) << invaders;
        EXPECT_NEAR(SizeOf(*info.imgFill[1]->object).x, whole * float(second) / 100, 0.5f) << invaders;
        EXPECT_FLOAT_EQ(SizeOf(*info.imgFillBack).y, back) << invaders;
        float at = info.txtFillCount[0]->object->rectangle->anchoredPosition.x;
        EXPECT_FLOAT_EQ(at, number < 0 ? -50 : 50 - SizeOf(*info.imgFill[0]->object).x) << invaders;
        info.Hide();
    }
}

TEST_F(ClanWarScreensTest, RewardsAreTakenFromTheMapOneAfterTheOther) {
    const std::string both = R"({"ForCapture": {"hexPositionRewardList": [{"x": 0, "y": -4}]},
                                 "ForControl": {"hexPositionRewardList": [{"x": 3, "y": 1}]}})";
    Tell("{}", both);
    auto give = [](int x, int y) {
        return R"(["clanUser", "ReceiveHexRewardSuccess", {"hexRewardType": "ForCapture", "hexPosition": {"x": )" +
               std::to_string(x) + R"(, "y": )" + std::to_string(y) +
               R"(}, "chestType": "Soldier", "ammo": 20, "lootFromChest": {"ammo": 3}}])";
    };
    server.Answer("clanUser.getHexReward", "[]");
    Click(0, -4);
    game.Pass(1);
    EXPECT_EQ(Asked("getHexReward"), 1);
    EXPECT_FALSE(Item(0, -4)->btnHex->interactable);
    map.PostClose();
    map.PostOpen();
    EXPECT_TRUE(Item(0, -4)->btnHex->interactable) << "it can be tried again";

    Call(R"(["clanUser", "ReceiveHexRewardSuccess"])");  // of nowhere: it doesn't hold up the others
    game.Frames(3);
    int ammo = profile->profileData->ammo;
    auto& crate = *FindFirst<OpenCrateWindow>();
    Call(give(0, -4) + "," + give(3, 1));
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(game.Await([&] { return crate.isShowing; }));
        EXPECT_EQ(profile->profileData->ammo, ammo + 46) << "all of it is there at once, as in the server's account";
        crate.Hide();
        game.Frames(3);
        EXPECT_EQ(FindFirst<MenuPanelTop>()->ammoText->text, std::to_string(ammo + 3 + 23 * i)) << "20 fly there now";
    }
    game.Frames(3);
    EXPECT_FALSE(crate.isShowing);
}

TEST_F(ClanWarScreensTest, WithoutAClanNothingIsShownAndNothingCoversTheScreen) {
    auto& reward = *FindFirst<ClanWarRewardWindow>();
    info.Show(New<HexPosition>(9, 9));
    EXPECT_NE(game.TakeLog().find("9 , 9"), std::string::npos);
    map.clansInfoInClanWarPanel->Show();
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_FALSE(map.clansInfoInClanWarPanel->isShowing);
    info.Show(New<HexPosition>(0, -4));
    reward.Show();
    for (WindowBehaviour* window : {(WindowBehaviour*)&info, (WindowBehaviour*)&reward}) {
        EXPECT_FALSE(window->isShowing);
        EXPECT_FALSE(window->object->Child("Root")->IsActive());
    }
    EXPECT_TRUE(map.pnlNoClanInfo->IsActive());
    EXPECT_FALSE(Item(0, -4));
}

TEST_F(ClanWarScreensTest, ItOpensOnceAndOnlyOnTheCurrentScreen) {
    map.PostClose();
    FindFirst<HorizontalScrollSnap>()->FixPosScreen(int(PanelScreenType::Battle));
    Asked("");
    map.PreOpen();  // a drag that may go back
    EXPECT_EQ(Asked("getClanWarDataAndCheckReward"), 0);
    EXPECT_FALSE(Fingers::hasMany);
    map.PostOpen();
    map.PreOpen();
    EXPECT_EQ(Asked("getClanWarDataAndCheckReward"), 1);
    game.Pass(1);
    EXPECT_TRUE(Fingers::hasMany);
}

TEST_F(ClanWarScreensTest, AfterANewLoginItAsksAnew) {
    LogInAgain();
    Asked("");
    EnterClan();
    EXPECT_EQ(Asked("getClanWarDataAndCheckReward"), 1);
    EXPECT_TRUE(game.Await([this] { return bool(profile->profileData->clanWarHexsData); }));
    Open(0, -4);
}

TEST_F(ClanWarScreensTest, AfterANewLoginTheEndOfTheWarIsStillTold) {
    server.Answer("clanUser.getClanWarDataAndCheckReward", R"([["clanUser", "ReceiveClanWarEndReward",
        {"chestType": "None", "clanWarGroupIdReward": "g", "clanWarIsGoOn": true}]])");
    profile->profileData->clanWarHexsData = nullptr;  // a new login brings none
    EnterClan();
    EXPECT_TRUE(game.Await([] { return FindFirst<ClanWarRewardWindow>()->isShowing; }));
    EXPECT_FALSE(Item(0, -4));
}

TEST_F(ClanWarScreensTest, ARefusedMapIsThatOfAPlayerWithoutAClan) {
    Call(R"(["clanUser", "SetClanWarStateUnsuccess", {}])");
    EXPECT_TRUE(map.pnlNoClanInfo->IsActive());
    EXPECT_FALSE(Item(0, -4));
    map.PostClose();
    map.PostOpen();
    EXPECT_TRUE(game.Await([this] { return bool(Item(0, -4)); }));
    EXPECT_FALSE(map.pnlNoClanInfo->IsActive());
}

TEST_F(ClanWarScreensTest, TheCountdownsLeadOn) {
    EXPECT_TRUE(map.pnlEndWarTimer->IsActive());
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-2", "clanData": {"clanId": "c1"},
        "infoMessage": {"messageId": "rcl2", "infoMessage": {"userId": "player-2"}}}])");
    game.time.now = game.time.now + TimeSpan::FromSeconds(301);
    Asked("");
    map.endClanWarDay->object->SetActive(false);
    map.endClanWarDay->object->SetActive(true);  // into sight again, where it is set right if it still counts
    game.Frames(5);
    EXPECT_EQ(Asked("getEndClanWarDayReward"), 1) << "although a member was removed";
    Call(R"(["clanUser", "EndClanWarDay",
             {"hexPositionRewardMap": {"ForControl": {"hexPositionRewardList": [{"x": 0, "y": -4}]}}}])");
    EXPECT_TRUE(Item(0, -4)->pnlRewardIcons->object->IsActive());
    // An answer with a time that has passed isn't asked about at the network's speed.
    auto over = State("{}");
    over.replace(over.find("\"timeEndClanWar\": ") + 18, 1, "");
    server.Answer("clanUser.getEndClanWarReward", over);
    Asked("");
    Call(over.substr(1, over.size() - 2));
    game.Frames(30);
    EXPECT_LE(Asked("getEndClanWarReward"), 2);
}

TEST_F(ClanWarScreensTest, TheSmallestZoomLeavesEveryBaseToTheFinger) {
    for (Vector2 size : {Vector2{1080, 1920}, {1768, 2208}, {1080, 2340}}) {  // the phone is unfolded, and folded again
        Screen::size = size;
        game.Frames(3);
        for (auto* base : {"Hex0,-5", "Hex-5,0", "Hex-5,5", "Hex0,5", "Hex5,0", "Hex5,-5"}) {
            auto place = FindByName(base)->World().At({});
            auto hits = Pointers::HitsAt({place.x, place.y});
            ASSERT_FALSE(hits.empty()) << base;
            EXPECT_TRUE(hits[0]->IsBelow(map.zoom->object)) << base << " lies below " << hits[0]->Path();
        }
        EXPECT_NEAR(FindByName("Hex0,0")->World().At({}).x, size.x / 2, 1);
    }
}

TEST_F(ClanWarScreensTest, TwoFingersMakeTheMapLarger) {
    auto& field = *FindByName("Field");
    float small = field.LocalScale().x;
    EXPECT_FALSE(map.zoom->zoomMinus->interactable);
    auto touch = [this](WindowEvent::Kind kind, Vector2 one, Vector2 two) {
        Fingers::Take({.kind = kind, .finger = 0, .place = one});
        Fingers::Take({.kind = kind, .finger = 1, .place = two});
        game.Frames(2);
    };
    touch(WindowEvent::FingerDown, {440, 900}, {640, 900});
    touch(WindowEvent::FingerMoved, {400, 900}, {680, 900});
    EXPECT_NEAR(field.LocalScale().x, small * 1.4f, 0.01f);
    touch(WindowEvent::FingerUp, {400, 900}, {680, 900});
    EXPECT_FALSE(info.isShowing) << "that was no click";
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    float before = field.LocalScale().x;
    CallByName(*map.zoom, "ZoomPlus");
    game.Pass(0.3f);
    EXPECT_NEAR(field.LocalScale().x, std::min(before + 0.05f, 1.f), 0.001f);
}

TEST_F(ClanWarScreensTest, TheStandingsTellWhoHasEarnedAChest) {
    auto& panel = *map.clansInfoInClanWarPanel;
    Tell(R"({"c2": 1200, "c1": 940})");
    for (auto& [position, hex] : profile->profileData->clanWarHexsData->hexMap)
        if (hex->hexPosition->x == 3) hex->clanIdOwner = "c2";
    for (int i = 0; i < 2; ++i) {  // also when it is opened again
        panel.Hide();
        Press(*panel.btnShowMemberInfo);
        game.Pass(0.5f);
        EXPECT_EQ(panel.memberInfo->rectangle->anchoredPosition.x, 0) << "in sight";
    }
    std::string seen;
    for (auto* row : panel.object->GetAllBelow<MemberClanInfoItem>())
        seen += row->numberInList->text.Text() + ":" + row->txtClanWarPoints->text.Text() + " " +
                row->txtCountCaptureHex->text.Text() + "/" + row->txtCountCaptureCity->text.Text() +
                (row->pnlRewardIcon->IsActive() ? " chest, " : ", ");
    EXPECT_EQ(seen, "1:9 2/1 chest, 2:5 0/0, 3:0 0/0, ");
    auto* own = panel.object->GetAllBelow<MemberClanInfoItem>()[1];
    Press(*own->btnRewardInfo->object);
    EXPECT_EQ(Message(), "clanwar_no_chest_clan");
    EXPECT_EQ(message->descriptionText->TextComponent->text, "Influence that your clan still needs: 60.");
    message->Hide();
    Tell(R"({"c1": 1000})");
    panel.GenerateClans();
    Press(*panel.object->GetAllBelow<MemberClanInfoItem>()[1]->btnRewardInfo->object);
    EXPECT_EQ(Message(), "clanwar_no_chest_player");
    Call(R"(["clanUser", "UpdateClanBattleData", {"userId": "player-1", "influencePoints": 50}])");
    panel.GenerateClans();
    Asked("");
    Press(*panel.object->GetAllBelow<MemberClanInfoItem>()[1]->btnRewardInfo->object);
    EXPECT_EQ(Asked("showCommonClanWarChestInfo"), 1);
}

TEST_F(ClanWarScreensTest, TheBarSharesOutWhatIsTaken) {
    Tell(R"({"c2": 60, "c1": 40})");  // and 300 for the others, which are free
    auto& bar = *map.clanWarRatingCapturePanel;
    float whole = SizeOf(*bar.pnlCaptureWidth).x;
    std::vector<int> parts;
    for (int i = 0; i < 4; ++i) parts.push_back(int(std::round(SizeOf(*bar.imgClan[i]->object).x / whole * 100)));
    EXPECT_EQ(parts, (std::vector{15, 10, 0, 75}));
    EXPECT_FLOAT_EQ(bar.imgClan[3]->object->rectangle->anchoredPosition.x, whole * 0.25f);
    EXPECT_TRUE(bar.crowns[0]->IsActive());
    EXPECT_FALSE(bar.crowns[2]->IsActive());
    EXPECT_TRUE(bar.myClanSelector->IsActive());
    EXPECT_FLOAT_EQ(bar.myClanSelector->rectangle->anchoredPosition.x, whole * 0.15f - 2);
}

TEST_F(ClanWarScreensTest, TheEndBringsAChestOrNone) {
    auto& window = *FindFirst<ClanWarRewardWindow>();
    auto end = [this](const char* chest) {
        Call(R"(["clanUser", "ReceiveClanWarEndReward", {"chestType": ")" + std::string(chest) +
             R"(", "chestLevel": 4, "clanWarGroupIdReward": "g"}])");
    };
    end("None");
    ASSERT_TRUE(window.isShowing);
    EXPECT_EQ(window.txtTookPlace->TextComponent->text, "Your clan's place: 2");
    CallByName(window, "TakeReward");
    EXPECT_FALSE(window.isShowing);

    end("ClanBP");
    EXPECT_FALSE(window.btnReward->interactable);
    window.Close();
    EXPECT_TRUE(window.isShowing) << "he hasn't read it yet";
    game.Pass(2.1f);
    EXPECT_TRUE(window.btnReward->interactable);
    server.Answer("clanUser.clanWarRewardClaim", "[]");  // a refusal
    CallByName(window, "TakeReward");
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    game.Pass(7.5f);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
    EXPECT_FALSE(window.isShowing) << "or he could never leave it";
    Call(R"(["clanUser", "OpenClanWarRewardChest", {"chestType": "ClanBP", "lootFromChest": {"ammo": 7}}])");
    EXPECT_TRUE(FindFirst<OpenCrateWindow>()->isShowing);
}

TEST_F(ClanWarScreensTest, AWarThatHasBegunIsAnnounced) {
    auto& window = *FindFirst<ClanWarBegunWindow>();
    Call(R"(["clanUser", "SendClanWarStartupCheck", {"chestType": "None"}])");
    EXPECT_FALSE(window.isShowing);
    Call(R"(["clanUser", "SendClanWarStartupCheck", {"isStarted": true, "chestType": "None"}])");
    EXPECT_TRUE(game.Await([&] { return window.isShowing; }));
    CallByName(window, "GoToWar");
    game.Pass(2);
    EXPECT_EQ(FindFirst<HorizontalScrollSnap>()->currentScreen, int(PanelScreenType::Battle));
}

}
