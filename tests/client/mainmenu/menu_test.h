#pragma once
#include "client/common/profile/player_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/notification_wnd.h"
#include "engine/scenes/find.h"
#include "framework/rpc/empty_args.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// The main menu of a player who has his first battles behind him.
struct MenuTest : LoggedIn {
    NotificationWnd* message = nullptr;

    MenuTest() {
        profile->playerData->completedStepBattleTutorial = 2;
        server.Answer("profile.getAllPlayersUserDataFromFriend", "[]");
        Enter();
    }
    void Enter() {
        Scenes::Load("main_menu");
        game.Frames(30);
        SendAll();
        Call("");  // so that no answer to what the menu asks is taken for one to what a test asks
        message = FindFirst<NotificationWnd>();
    }
    // The id of the message that is shown, or nothing.
    std::string Message() {
        if (!message->isShowing) return "";
        std::string text = message->nameText->textId;
        return text.substr(17, text.size() - 17 - 5);
    }
    void Press(const char* button) {
        CallByName(*message, button);
        game.Frames(1);
    }
    void LoseLine() { game.Get<ClientRpcController>()->CloseConnection(); }
    // How often the server was asked for it since the last time.
    int Asked(const std::string& request) {
        game.Frames(5);
        SendAll();
        int count = 0;
        for (auto& message : server.TakeRequests()) count += message.find(request) != message.npos;
        return count;
    }

private:
    void SendAll() {  // whatever was sent has arrived once this has, for which nobody else asks
        if (!game.Get<ClientRpcController>()->Send("profile", "sendTaskAdsCompleted", New<EmptyArgs>())) return;
        game.Frames(1);
        server.Await("profile.sendTaskAdsCompleted", ++marks);
    }

    int marks = 0;
};

}
