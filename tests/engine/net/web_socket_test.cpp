#include "engine/net/web_socket.h"
#include <atomic>
#include <filesystem>
#include <fstream>
#include <future>
#include <thread>
#include <unistd.h>
#include <gtest/gtest.h>
#include "server/listener.h"
#include "tests/engine/net/events_heard.h"
#include "tests/engine/net/tls_front.h"
#include "tests/support/names.h"

using namespace Engine;

namespace {

// Welcomes everybody, answers each frame, and ends the connection when told to.
struct Echo {
    Server::Listener listener{0, {
        .onOpen = [this](int visitor) { listener.SendText(visitor, "welcome"); },
        .onFrame = [this](int visitor, std::string frame) {
            if (frame == "leave") listener.Close(visitor, " enough");
            else if (frame == "cut") listener.Cut(visitor);
            else if (frame == "flood") listener.Send(visitor, std::string((128 << 20) + 1, 'x'));
            else listener.Send(visitor, frame + "!");
        },
        .onRequest = {}}};
    std::string url = "ws://127.0.0.1:" + std::to_string(listener.Port());
};

}

TEST(WebSocket, ExchangesFramesUntilTheServerCloses) {
    Echo server;
    EventsHeard heard;
    WebSocket socket(server.url, heard.Events());
    EXPECT_THROW(socket.Send("early"), NotOpenException);
    socket.ConnectAsync();
    heard.Until("welcome");
    EXPECT_TRUE(socket.IsOpen());
    EXPECT_TRUE(socket.Ping());
    socket.Send("a");
    socket.Send("b");
    socket.Send("leave");
    EXPECT_EQ(heard.Until("close"), "open\ntext welcome\nbinary a!\nbinary b!\nclose 1000 enough\n");
    EXPECT_FALSE(socket.IsOpen());
    EXPECT_FALSE(socket.Ping());
    EXPECT_THROW(socket.Send("late"), NotOpenException);
}

TEST(WebSocket, EveryConnectEndsWithOneClose) {
    Echo server;
    {
        EventsHeard heard;
        WebSocket socket(server.url, heard.Events());
        socket.ConnectAsync();
        heard.Until("welcome");
        socket.CloseAsync();
        socket.CloseAsync();
        EXPECT_EQ(heard.Until("close"), "open\ntext welcome\nclose 1000\n");
    }
    {
        EventsHeard heard;
        WebSocket socket(server.url, heard.Events());
        socket.ConnectAsync();
        heard.Until("welcome");
        socket.Send("cut");
        EXPECT_EQ(heard.Until("close"), "open\ntext welcome\nerror\nclose 1006\n");
    }
    {
        EventsHeard heard;
        WebSocket socket(server.url, heard.Events());
        socket.ConnectAsync();
        socket.CloseAsync();
        EXPECT_EQ(heard.Until("close"), "error\nclose 1006\n");
    }
    for (auto url : {"ws://127.0.0.1:1", "ws://nobody.invalid", "http://127.0.0.1", ""}) {
        EventsHeard heard;
        WebSocket socket(url, heard.Events());
        socket.ConnectAsync();
        EXPECT_EQ(heard.Until("close"), "error\nclose 1006\n");
    }
}

TEST(WebSocket, EndsAlsoOnADeadLine) {
    std::promise<void> end;
    Server::Listener server{0, {.onOpen = [](int) {},
                                .onFrame = [waiting = end.get_future().share()](int, std::string) { waiting.wait(); },
                                .onRequest = {}}};
    EventsHeard heard;
    WebSocket socket("ws://127.0.0.1:" + std::to_string(server.Port()), heard.Events());
    socket.ConnectAsync();
    heard.Until("open");
    for (int i = 0; i < 40; ++i) socket.Send(std::string(1 << 20, 'x'));  // more than the line holds
    socket.CloseAsync();
    EXPECT_EQ(heard.Until("close"), "open\nclose 1006\n");
    EXPECT_FALSE(socket.IsOpen());
    end.set_value();
}

TEST(WebSocket, TellsNothingOnceItIsReleased) {
    Echo server;
    std::atomic<bool> isReleased = false;
    for (int i = 0; i < 50; ++i) {
        isReleased = false;
        auto check = [&] { EXPECT_FALSE(isReleased); };
        auto checkText = [&](std::string) { EXPECT_FALSE(isReleased); };
        {
            WebSocket socket(server.url, {.onOpen = check, .onClose = [&](int, const std::string&) { check(); },
                                          .onText = checkText, .onBinary = checkText,
                                          .onError = [&](const std::string&) { check(); }});
            socket.ConnectAsync();
            std::this_thread::sleep_for(std::chrono::microseconds(i * 50));
        }
        isReleased = true;
    }
}

TEST(WebSocket, TakesNoMessageBeyondItsLimit) {
    Echo server;
    EventsHeard heard;
    WebSocket socket(server.url, heard.Events());
    socket.ConnectAsync();
    heard.Until("welcome");
    socket.Send("flood");
    EXPECT_EQ(heard.Until("close"), "open\ntext welcome\nerror\nclose 1006\n");
}

TEST(WebSocket, NobodyWaitsForTheLookUpOfAName) {
    std::lock_guard lookUp(SlowName::lock);
    for (int sockets : {1, 2}) {
        WebSocket socket("ws://slow.invalid", {});
        socket.ConnectAsync();
        while (SlowName::lookUps < sockets) std::this_thread::yield();
        if (sockets == 2) socket.CloseAsync();  // as the game does when it quits
    }
    EXPECT_EQ(SlowName::lookUps, 2) << "they still go on";
}

TEST(WebSocket, TrustsOnlyAServerWithAGoodCertificate) {
    static const Certificate good, other, wrongName("DNS:game.example");  // whom the game trusts is read only once
    std::string trusted = testing::TempDir() + "trusted-" + std::to_string(getpid()) + ".pem";
    std::ofstream(trusted) << good.certificate << wrongName.certificate;
    setenv("SSL_CERT_FILE", trusted.c_str(), 1);

    Echo server;
    for (auto& [certificate, told] : {std::pair(good, "open\ntext welcome\nclose 1000\n"),
                                      std::pair(other, "error\nclose 1006\n"),
                                      std::pair(wrongName, "error\nclose 1006\n")}) {
        TlsFront front(certificate, server.listener.Port());
        EventsHeard heard;
        WebSocket socket("wss://127.0.0.1:" + std::to_string(front.Port()), heard.Events());
        socket.ConnectAsync();
        heard.Until(told[0] == 'o' ? "welcome" : "close");
        socket.CloseAsync();
        EXPECT_EQ(heard.Until("close"), told);
    }
    std::filesystem::remove(trusted);
}
