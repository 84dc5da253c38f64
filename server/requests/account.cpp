#include "client/rpc/profile/account.h"
#include "client/rpc/profile/events.h"
#include "framework/rpc/login_arguments.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int PriceOfName = 50;  // dog tags, as the window shows it

REQUESTS(Account) {
    On("auth.loginPvp", [](Player& player) {
        player.Tell("profile.SetServerVersion", New<SetServerVersionArguments>("1.0", false));
        player.Tell("profile.SetUserId", New<SetUserIdArguments>(player.serverUserId));
    });
    On("profile.getProfileUser", [](Player& player, GetProfileUserArgs& wish) {
        player.locale = wish.locale;
        player.TakeBackBet();  // his line or the server broke down in between
        player.RenewRewards();
        player.EndOffers();
        player.mails.RemoveAll([](auto& mail) { return HasCome(mail->timeRemoveMessage); });
        auto login = New<GetProfileServerArgs>(player);
        if (leaveOut) leaveOut(*login);
        player.Tell("profile.GetProfileServer", login);
        player.Tell(New<SetEventRatesPriceArgs>(player.BetsOfLeagues()));
        player.Later(5, Player::BringCraftedPack);  // he may have left before it came
    });

    // The first names are free.
    On("profile.changeName", [](Player& player, ChangeNameArgs& wish) {
        if (wish.playerName.size() < 2) throw Refusal("the name is too short");
        if (player.changeNameCounter >= 2) player.PayDogTags(PriceOfName);
        player.playerName = wish.playerName;
        ++player.changeNameCounter;
        player.TellBalances();
    });

    On("profile.deleteUser", [](Player& player) { player.BeginAgain(); });
}

}
