#include "engine/net/web_request.h"
#include <future>
#include <mutex>
#include <thread>
#include <gtest/gtest.h>
#include "server/listener.h"
#include "tests/engine/net/tls_front.h"

using namespace Engine;

namespace {

std::string Await(WebRequest& request) {
    request.Send();
    while (!request.IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return std::to_string(request.Status()) + " " + request.Body();
}

struct Site {
    std::mutex slow;  // the answer from there comes once a test lets this go
    Server::Listener listener{0, {.onOpen = {}, .onFrame = {}, .onRequest = [this](auto& target, auto& body) {
        if (target == "/big") return Server::WebAnswer{200, std::string(300'000, 'x')};
        if (target == "/slow") std::lock_guard wait(slow);
        return Server::WebAnswer{target == "/missing" ? 404 : 200, target + " got " + body};
    }}};
    std::string url = "http://127.0.0.1:" + std::to_string(listener.Port());
};

}

TEST(WebRequest, GivesStatusAndBodyForErrorsToo) {
    Site site;
    WebRequest get(site.url + "/a?b=1"), missing(site.url + "/missing"), post(site.url + "/rpc");
    post.Post("data=[]", "application/x-www-form-urlencoded");
    EXPECT_EQ(Await(get), "200 /a?b=1 got ");
    EXPECT_EQ(Await(missing), "404 /missing got ");
    EXPECT_EQ(Await(post), "200 /rpc got data=[]");
    EXPECT_EQ(missing.Error(), WebRequest::Failure::None);
}

TEST(WebRequest, TellsWhyThereWasNoAnswer) {
    Site site;
    WebRequest unknown("http://nobody.invalid/"), closed("http://127.0.0.1:1/"), slow(site.url + "/slow");
    slow.TimeOut(50);
    std::lock_guard noAnswer(site.slow);
    EXPECT_EQ(Await(unknown), "0 ");
    EXPECT_EQ(unknown.Error(), WebRequest::Failure::NameNotResolved);
    for (auto request : {&closed, &slow}) {
        EXPECT_EQ(Await(*request), "0 ");
        EXPECT_EQ(request->Error(), WebRequest::Failure::Other);
        EXPECT_NE(request->ErrorText(), "");
    }
}

TEST(WebRequest, HandsTheBodyOnInBlocks) {
    Site site;
    WebRequest request(site.url + "/big");
    size_t received = 0, blocks = 0;
    request.Receive([&](std::string_view block, int64_t total) {
        EXPECT_EQ(total, 300'000);
        received += block.size();
        ++blocks;
    });
    EXPECT_EQ(Await(request), "200 ");
    EXPECT_EQ(received, 300'000u);
    EXPECT_GT(blocks, 1u);
    EXPECT_EQ(request.Progress(), 1);
}

TEST(WebRequest, IsAbortedWhenItIsReleased) {
    std::promise<void> release;
    Server::Listener patient{0, {.onOpen = {}, .onFrame = {}, .onRequest = [&](auto&, auto&) {
        release.get_future().wait_for(std::chrono::seconds(10));
        return Server::WebAnswer{200, "late"};
    }}};
    {
        WebRequest request("http://127.0.0.1:" + std::to_string(patient.Port()));
        request.Receive([](std::string_view, int64_t) { ADD_FAILURE() << "it waited for the answer"; });
        request.Send();
    }
    release.set_value();
}

TEST(WebRequest, RefusesAnUnknownCertificate) {
    Site site;
    TlsFront front(Certificate(), site.listener.Port());
    WebRequest request("https://127.0.0.1:" + std::to_string(front.Port()) + "/");
    EXPECT_EQ(Await(request), "0 ");
    EXPECT_EQ(request.Error(), WebRequest::Failure::Other);
}
