#include <cmath>
#include <filesystem>
#include <iostream>
#include <random>
#include <sstream>
#include "base/text/format.h"
#include "client/arena/controllers/player_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/player_data.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/ui/game_timer.h"
#include "common/extensions/random_order.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/input/pointer.h"
#include "engine/outside/ad_screen.h"
#include "engine/space/collider.h"
#include "engine/time/clock.h"
#include "engine/values/random.h"
#include "engine/window/screen.h"
#include "server/battles/online_battle.h"
#include "tests/client/restless/field_watch.h"
#include "tests/client/restless/habits.h"
#include "tests/client/restless/same_profile.h"
#include "tests/client/restless/sight.h"
#include "tests/support/newcomer_test.h"
#include "tests/support/same_start.h"

namespace Kestrova::Client {

// Plays as nobody would: taps, drags and lets go of whatever can be touched, folds his phone meanwhile, anywhere on earth
// and on a slow line that breaks now and then, and is away for seconds or weeks. He meets a server with other habits
// each time. What he does follows from a seed. He has found a fault when he can't go on, when the program logs an error,
// when it believes something else of him than the server, or when it shows another battle than the one that is played,
// or in the menu what isn't so any more. He usually plays for a few seconds. For longer, and once more what has failed:
//
//     MINUTES=60 build/test/tests --gtest_filter='Restless*'
//     SEED=17 build/test/tests --gtest_filter=RestlessTest.Battles
class RestlessTest : public NewcomerTest {
protected:
    // Each seed is a life, which begins in one of some ways. It ends after ten minutes of the game's time or when it is
    // over.
    void Live(int ways, const std::function<void(int way)>& begin, const std::function<bool()>& isOver) {
        auto number = [](const char* name) {
            auto* text = std::getenv(name);
            return text ? std::atoi(text) : 0;
        };
        int minutes = number("MINUTES"), first = number("SEED");
        bool isShort = !std::getenv("MINUTES") && !std::getenv("SEED");
        auto end = std::chrono::steady_clock::now() + std::chrono::minutes(minutes);
        int seed = first;
        do {
            SCOPED_TRACE("SEED=" + std::to_string(seed));
            chance.seed(seed);
            fault = "";
            habits = TakeUpHabits(seed);
            story = "(the server's habits: " + habits.told + ")\n";
            lasting.clear();
            Clock::StandAt(Any(52) / 2. - 12);
            staysInBattle = !Happens(5);
            begin(seed % ways);
            float slowest = Happens(4) ? 3 : 0.9f;
            server->SlowDown(slowest, seed);
            untilAnswer = int(slowest * 20) + 12;
            deletions = 0;
            hasSeason = Happens(2);
            KeepSilent();
            Random::Seed(seed);  // he may have waited for more frames than the last time
            game.TakeLog();
            watchedUntil = second = 0;
            compared = Clock::Time() - 15;  // the first time soon
            double last = Clock::Time() + (isShort ? 20 : 600);
            while (fault.empty() && Clock::Time() < last && !isOver()) {
                Act();
                LookForFaults();
                if (Clock::Time() <= compared + 30) continue;
                AskForProfile();
                LookForFaults();  // it took its time, in which he could have touched something
            }
            story += game.TakeLog();
            constexpr size_t Told = 6000;  // characters of what led there
            if (!fault.empty()) ADD_FAILURE() << fault << "\n" << story.substr(std::max(story.size(), Told) - Told);
            ++seed;
        } while (isShort ? seed < ways : std::chrono::steady_clock::now() < end);
        DropHabits();
        if (minutes) std::cout << seed - first << " lives\n";
    }

    // As if the program were started for the first time on this device
    void BeginAnew(const std::string& player) {
        game.End();
        server = nullptr;
        for (auto& file : std::filesystem::directory_iterator(game.folder)) std::filesystem::remove_all(file);
        LocalStorage::RemoveStorage();
        StartTheSame(chance());
        Screen::size = {1080, 1920};
        Server::PrepareDevice(player);
        server = std::make_unique<Server::GameServer>(Server::GameServer::Options{player, game.folder});
        Start();
        Accept();
    }

    // From the menu into a match of some kind, with any cards
    void BeginMatch() {
        auto& search = *FindFirst<SearchMatchController>();
        switch (Any(4)) {
            case 0: search.FindMatch(); break;
            case 1: search.FindMatchTryGermanDeck(); break;
            case 2: search.FindMatchClanBattle(); break;
            default: search.FindMatchEvent(0);
        }
        auto isIn = [] { return Scenes::ActiveName() == "arena" && FindFirst<PlayerController>()->isBattle; };
        ASSERT_TRUE(game.Await(isIn, 0.1f));
        auto& match = dynamic_cast<const Server::OnlineBattle&>(*server->PlayedBattle());
        auto& deck = match.simulation.state.GetPlayer(WarringGroup::Player)->deck;
        List<CardInfo::CardType> cards;
        for (auto& card : OrderByRandom(game.Get<CardDataListController>()->cardData)) {
            bool isForHand = !card->isCommander && card->rankPlayerToOpenCard >= 0;  // a base is none
            if (cards.Count() < 4 && isForHand && !deck.Contains(card->key)) cards.Add(card->key);
        }
        game.Get<ClientRpcController>()->Send("cheater", "cheaterUpdateCardsOnDeck",
                                              New<CheaterUpdateCardsOnDeckArgs>("", cards));
        Frame::Leave();  // who comes back gets to know them
        Frame::Return();
    }

    bool Happens(double oneIn) { return std::uniform_real_distribution(0., oneIn)(chance) < 1; }
    int Any(int count) { return std::uniform_int_distribution(0, count - 1)(chance); }

private:
    void Act() {
        if (Clock::Time() < watchedUntil) {
            canTouch = true;  // as far as he knows
            Frames(5);
        } else if (Happens(400)) {
            Tell("(the line breaks)");
            BreakLine();
        } else if (Happens(400)) {
            BeAway();
        } else if (Happens(1000)) {
            Tell("(he only watches)");
            watchedUntil = Clock::Time() + 60;
        } else if (Happens(50)) {
            Tell("(he types)");
            Fingers::Take({.kind = WindowEvent::Text, .text = std::string(Any(30), char('0' + Any(70)))});
        } else if (Happens(50)) {
            Tell("(back)");
            for (auto kind : {WindowEvent::KeyDown, WindowEvent::KeyUp})
                Fingers::Take({.kind = kind, .key = WindowEvent::Escape});
        } else {
            Touch();
        }
        Frames(1 + Any(5));
    }

    // As often for seconds as for hours or for days, up to two weeks
    void BeAway() {
        double seconds = std::pow(14 * 24 * 3600., std::uniform_real_distribution(0., 1.)(chance));
        bool quits = Happens(3);
        Tell(Format("(he {0} the game for {1} s)", quits ? "ends" : "leaves", int(seconds)));
        if (quits) game.End();
        else Frame::Leave();
        if (Happens(2)) BreakLine();
        Clock::Skip(seconds);
        server->Pass(int(seconds));
        if (quits) ComeBack();
        else Frame::Return();
    }
    void BreakLine() {
        server->CutOff();
        KeepSilent();
    }
    void KeepSilent() {  // when asked how long the season lasts, if there is none
        if (!hasSeason) server->Lose({"profile.getArenaChallengeTime"}, true);
    }
    void ComeBack() {
        Start();
        LoadInit();
    }

    void Touch() {
        auto from = FindPlace();
        canTouch = from.has_value();
        if (!from) return;
        Finger(WindowEvent::FingerDown, *from);
        if (Happens(5)) Frames(Any(15));
        if (Happens(200)) Fold();
        if (Happens(3)) {
            auto to = Happens(2) ? AnyPlace() : FindPlace().value_or(*from);
            for (int step = 1, steps = 1 + Any(8); step <= steps; ++step)
                Finger(WindowEvent::FingerMoved, *from + (to - *from) * (float(step) / steps));
            from = to;
        }
        Finger(WindowEvent::FingerUp, *from);
    }
    void Fold() {  // or unfold, also with a finger on it
        Tell("(he folds his phone)");
        constexpr Vector2 sizes[] = {{1080, 1920}, {1768, 2208}, {1080, 2340}, {1080, 1440}};
        Screen::size = sizes[Any(4)];
    }
    void Finger(WindowEvent::Kind kind, Vector2 place) {
        if (kind == WindowEvent::FingerDown) {
            auto hits = Pointers::HitsAt(place);
            Tell(hits.empty() ? "the field" : hits[0]->Path());
        }
        Fingers::Take({.kind = kind, .place = place});
        Frames(1);
    }

    // Where a touch is heard of: mostly at something that nothing else covers
    std::optional<Vector2> FindPlace() {
        std::vector<SceneObject*> things;
        ForActiveObjects([&](SceneObject& object) {
            if (Hears(&object)) things.push_back(&object);
            return false;
        });
        std::optional<Vector2> found;
        for (int attempt = 0; attempt < 30 && Pointers::areOn && !things.empty(); ++attempt) {
            auto* thing = things[Any(things.size())];
            Vector2 place = Happens(10) ? AnyPlace() : OnScreen(*thing);
            if (place.x < 0 || place.y < 0 || place.x >= Screen::size.x || place.y >= Screen::size.y) continue;
            auto hits = Pointers::HitsAt(place);
            auto solid = hits.empty() ? CastRayFromScreen(place) : std::nullopt;
            auto* hit = !hits.empty() ? hits[0] : solid ? solid->collider->object : nullptr;
            while (hit && !Hears(hit)) hit = hit->Parent();
            if (hit && staysInBattle && hit->Path().ends_with("LeaveBattleWnd/Panel/Body/Yes")) continue;
            if (hit) found = place;
            if (hit == thing) break;
        }
        return found;
    }
    Vector2 AnyPlace() { return {float(Any(Screen::size.x)), float(Any(Screen::size.y))}; }
    static bool Hears(const SceneObject* object) {
        return Pointers::Handles<IPointerClick>(object) || Pointers::Handles<IPointerDown>(object) ||
               Pointers::Handles<IBeginDrag>(object);
    }

    void Frames(int count) {
        while (count-- > 0) {
            if (Frame::IsOver()) {
                Tell("(he has quit, and comes back)");
                ComeBack();
            }
            game.Frames(1, 0.1f);
            // Others live on, but the server is silent until it has told him of himself.
            bool isNext = std::exchange(second, int(Clock::Time())) != int(Clock::Time());
            if (isNext && !isAlone && game.Get<ProfileController>()->profileData) server->Pass(1);
            if (server->Await("profile.deleteUser", deletions + 1, 0)) EndDeletedSession();
        }
    }
    // As some servers do, and others don't
    void EndDeletedSession() {
        if (++deletions % 2)
            server->Call(R"([["system", "onError", {"errorLevel": "ERROR", "errorName": "LogoutException",
                                                    "errorMessage": "UserRemoved", "rpcMessage": ""}]])");
    }
    template <class Window> static bool IsShowing() {
        auto* window = FindFirst<Window>();
        return window && window->isShowing;
    }
    static bool IsWaiting() { return IsShowing<WaitingWindow>(); }

    void LookForFaults() {
        LookWhether("the waiting window stays", IsWaiting() && !FindFirst<AdScreen>(), 40);  // it does below a video
        bool isStuck = !canTouch && !IsWaiting(), isStart = Scenes::ActiveName() == "init";
        LookWhether("nothing can be touched at the start", isStuck && isStart, 40);
        LookWhether("nothing can be touched", isStuck && !isStart, 15);
        auto* guide = FindFirst<TutorialPanel>();
        auto* screen = guide && guide->isShowing ? guide->currentBuilder.Get() : nullptr;
        LookWhether("the guide's screen stays", screen && screen == lastScreen, 180);  // he may only watch for a minute
        lastScreen = screen;
        auto* timer = FindFirst<GameTimer>();
        int tick = timer ? timer->tickCounter : 0;
        LookWhether("the battle stands still", Scenes::ActiveName().Contains("arena") && tick == lastTick, 180);
        lastTick = tick;
        auto told = game.TakeLog();
        bool isOfHabit = told.find("::" + habits.leftOut) != told.npos;  // "Kestrova::Client::PiggyBankList is absent"
        std::istringstream log(told);
        for (std::string line; std::getline(log, line); Tell(line))
            if (line.starts_with("error: ") && !IsHarmless(line) && !isOfHabit) fault = line;
        if (auto wrong = field.Differences(IsWaiting() ? nullptr : server->PlayedBattle()); !wrong.empty())
            fault = "The field shows what isn't so\n" + wrong;
    }

    // Asking gives back what he has paid for a battle that he is seeking.
    bool IsMenuCalm() {
        return Scenes::ActiveName() == "main_menu" && canTouch && !IsWaiting() && !IsShowing<SearchMatchScreen>();
    }
    // The server tells all that it has of him, as for a login. What it had said before is here by then, and what he has
    // asked for has got there in the pause before.
    void AskForProfile() {
        if (!IsMenuCalm()) return;
        Frames(untilAnswer);
        if (!IsMenuCalm() || game.Get<GlobalController>()->isMainTutorialActive) return;
        compared = Clock::Time();
        // What one of them has just told the other is still on its way. So it is a fault only if it stays.
        if (!AskWhatDiffers().empty() && IsMenuCalm())
            if (auto wrong = AskWhatDiffers(); !wrong.empty()) fault = "The client is wrong about\n" + wrong;
        if (fault.empty() && IsMenuCalm()) LookWhatChanges();
    }
    std::string AskWhatDiffers() {
        differences.clear();
        auto& answer = game.Get<Profile>()->OnGetProfileServer;
        answer.Add(this, &RestlessTest::CompareProfile);
        game.Get<ClientRpcController>()->Send("profile", "getProfileUser", New<GetProfileUserArgs>("en"));
        Frames(untilAnswer);
        answer.Remove(this, &RestlessTest::CompareProfile);
        return differences;
    }
    // What changes when all fills itself anew hadn't noticed something. Others do nothing meanwhile.
    void LookWhatChanges() {
        isAlone = true;
        auto written = [this] { return Written(*game.Get<ProfileController>()->profileData); };
        auto known = written();
        auto look = [this](int frames) {
            Frames(frames);
            return LookAtScreen();
        };
        auto before = look(0), stillBefore = look(untilAnswer);
        FindFirst<MainMenuRestoreController>()->ShowNewProfile();
        auto after = look(untilAnswer), stillAfter = look(10);
        isAlone = false;
        if (written() != known) return;  // the questions of a screen that opens may bring him something
        if (auto wrong = Changes(before, stillBefore, after, stillAfter); !wrong.empty())
            fault = "The screen was wrong about\n" + wrong;
    }
    void CompareProfile(Ref<GetProfileServerArgs> args) {
        auto& client = *game.Get<ProfileController>();
        ProfileData fresh(*client.playerData, *game.Get<GlobalController>(), *game.Get<TriggerSystem>(), *args);
        differences = Differences(*client.profileData, fresh);
    }

    void Tell(const std::string& line) {
        if (!story.ends_with("\n" + line + "\n")) story += line + "\n";
    }
    // The line breaks here, and nobody answers outside; now and then somebody turns to where he stands.
    static bool IsHarmless(const std::string& error) {
        return error.ends_with("Connection reset by peer") || error.ends_with("Broken pipe") ||
               error.ends_with("Devision by zero");
    }
    void LookWhether(const char* what, bool isSo, float limit) {
        double now = Clock::Time();
        auto since = lasting.emplace(what, now).first;
        if (!isSo) since->second = now;
        else if (now - since->second > limit) fault = what;
    }

    std::minstd_rand chance;
    std::string story, fault, differences;
    std::map<std::string, double> lasting;  // since when
    Habits habits;
    bool hasSeason = true;
    int untilAnswer = 0;  // frames that a question takes on this line
    int deletions = 0;  // of his account
    FieldWatch field;
    bool canTouch = true, isAlone = false;
    const TutorialBuilder* lastScreen = nullptr;
    int lastTick = 0, second = 0;
    bool staysInBattle = true;  // once he is asked whether to leave
    double watchedUntil = 0, compared = 0;
};

// The first three, the lesson in which one leads a squad by hand, and a match
TEST_F(RestlessTest, Battles) {
    using enum TriggerBoolParameters;
    auto begin = [this](int way) {
        bool isSecond = way == 1, isThird = way == 2, isLesson = way == 3, isMatch = way == 4;
        BeginAnew(way < 3 ? "newcomer" : isLesson ? "regular" : "veteran");
        auto& profile = *game.Get<ProfileController>();
        if (isSecond || isThird) {
            profile.SetStepBattleTutorial(isThird);
            for (auto flag : {is_completed_step_0, is_first_chest_open_click}) Set(flag, true);
            for (auto flag : {is_completed_step_1, is_second_chest_open_click}) Set(flag, isThird);
        }
        LoadInit();
        Until([&] { return bool(profile.profileData); });
        Pass(3);
        if (isSecond || isThird) Scenes::Load("arena_tutorial");
        if (isLesson) FindFirst<MenuBattles>()->SwitchToTutorialDirectControlArena();
        if (isMatch) BeginMatch();
        ASSERT_TRUE(game.Await([] { return Scenes::ActiveName().Contains("arena"); }));
    };
    Live(5, begin, [] { return Scenes::ActiveName() == "main_menu"; });
}

// Whatever he finds there, battles included
TEST_F(RestlessTest, Menu) {
    auto begin = [this](int way) {
        BeginAnew(std::array{"newcomer", "regular", "veteran"}[way]);
        way == 0 ? EnterMenuBehindFirstBattle() : EnterMenu();
    };
    Live(3, begin, [] { return false; });
}

}
