#pragma once
#include <gtest/gtest.h>
#include "client/common/profile/profile_controller.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

// A player who has logged in at the stand-in server and has the profile that it knows.
class LoggedIn : public testing::Test {
    std::string heard;  // stands first, since the game still tells something while it ends
    bool isAllHeard = false;

protected:
    using Lines = std::vector<std::string>;

    LoggedIn();
    ~LoggedIn() override;

    // The server makes these calls, written as in server/data/answers.json. Gives the events that the profile raised
    // meanwhile, in order and without their "On", and the kind of each failure: "ChangeAmmo NullException ".
    std::string Call(const std::string& calls);
    void LogInAgain();  // brings a new `login`
    void EnterClan();  // "Wolves", which the player leads
    // All that such calls change, as text.
    std::string State();
    // What analytics heard since the last time: each event with the values that are its own,
    // "item_changed soft 50 win 1290".
    Lines Reported();
    static int CountShown(std::string_view partOfName);  // objects of the scene that are there

    // What a card raises that comes to this player, who has not seen all his cards yet.
    const std::string aCard = "CardsNationHaveInNew CardsHaveInNew ChangeCardCount ";

    Server::GameServer server;
    FreshCore game;
    Ref<struct GetProfileServerArgs> login;
    ProfileController* profile = nullptr;

private:
    void Until(const std::function<bool()>& isSo);
    void HearEvents();
};

}
