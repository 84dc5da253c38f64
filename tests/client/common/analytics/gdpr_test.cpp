#include "client/common/analytics/gdpr.h"
#include <filesystem>
#include <thread>
#include <gtest/gtest.h>
#include "client/common/analytics/gdpr_attribution.h"
#include "engine/outside/attribution.h"
#include "engine/outside/recorder.h"
#include "server/listener.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

struct Holder : IGDPRDataHolder {
    explicit Holder(std::string& heard) : heard(heard) {}
    String HolderName() override { return "Diary"; }
    String GDPRData() override { return "page 1"; }
    void Allow() override { heard += "allow "; }
    void Deny() override { heard += "deny "; }
    std::string& heard;
};

struct Answer {
    int status = 0;
    String body;
};
Answer Post(FreshCore& game, const std::string& url) {
    Answer answer;
    GDPR::MakeHttpPostRequest(url, "{}", [&](int status, String body) { answer = {status, body}; });
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_EQ(answer.status, 0) << "answers come in a frame";
    game.Await([&] { return answer.status != 0; });
    return answer;
}

}

TEST(GDPRTest, HoldersHearOfEachChangeOnce) {
    FreshCore game;
    std::string heard;
    auto holder = New<Holder>(heard);
    GDPR::AddHolder(holder);
    GDPR::AddHolder(holder);
    EXPECT_EQ(GDPR::CollectedDataAsCSV(), "Diary,page 1\n");
    GDPR::Deny();
    EXPECT_EQ(heard, "deny ") << "they know him although he never allowed it";
    GDPR::Allow();
    GDPR::Allow();
    EXPECT_TRUE(GDPR::IsAllowed() && std::filesystem::exists(game.folder + "/gdpr"));
    GDPR::Deny();
    EXPECT_EQ(heard, "deny allow deny ");
    EXPECT_FALSE(GDPR::IsAllowed());
}

TEST(GDPRTest, AsksTheAttributionServiceToShowAndToErase) {
    FreshCore game;
    GDPR::SetAttribution("secret-token", "id42");
    Recorder::TakeNotes();
    GDPR::Allow();
    GDPR::Deny();
    auto notes = Recorder::TakeNotes();
    ASSERT_EQ(notes.size(), 4u);
    for (auto& [note, type] : {std::pair{notes[0], "rectification"}, {notes[2], "erasure"}}) {
        EXPECT_TRUE(note.starts_with("attribution: data protection {\"subject_request_type\":\"" + std::string(type)));
        EXPECT_NE(note.find(R"("subject_identities":[{"identity_type":"android_advertising_id","identity_value":")" +
                            Attribution::InstallationId().Text() +
                            R"(","identity_format":"raw"}],"submitted_time":"20)"),
                  std::string::npos) << note;
        EXPECT_TRUE(note.ends_with("Z\",\"property_id\":\"id42\"}"));
    }
    auto idOf = [](const std::string& note) { return note.substr(note.find("request_id") + 13, 36); };
    EXPECT_NE(idOf(notes[0]), idOf(notes[2]));
    EXPECT_EQ(notes[1], "attribution: tracking");
    EXPECT_EQ(notes[3], "attribution: stopped");
    EXPECT_EQ(game.TakeLog().find("secret-token"), std::string::npos);
}

TEST(GDPRTest, TellsHowARequestEnded) {
    FreshCore game;
    Server::Listener site(0, {.onOpen = {}, .onFrame = {}, .onRequest = [](auto& target, auto&) {
        return Server::WebAnswer{target == "/refused" ? 400 : 200, "answer", target == "/cut" ? 3 : std::string::npos};
    }});
    auto url = "http://127.0.0.1:" + std::to_string(site.Port());
    GDPR::MakeHttpPostRequest(url, "{}", [](int, String) { throw OperationException("this one fails alone"); });
    auto good = Post(game, url + "/"), refused = Post(game, url + "/refused");
    EXPECT_EQ(good.status, 200);
    EXPECT_EQ(refused.status, 400);
    EXPECT_EQ(refused.body, "answer");
    auto closed = Post(game, "http://127.0.0.1:1/"), unknown = Post(game, "http://nobody.invalid/");
    for (auto& lost : {closed, Post(game, url + "/cut")}) {
        EXPECT_EQ(lost.status, 306);
        EXPECT_TRUE(lost.body.IsNull());
    }
    EXPECT_EQ(unknown.status, 403);
}

}
