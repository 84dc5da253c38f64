#include "server/game_server.h"
#include "base/log/log.h"
#include "base/values/wire.h"
#include "engine/frame/frame.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"

namespace Server {

GameServer::GameServer(int port, const std::string& folder)
    : answers(folder),
      listener(port, {.onOpen = [this](int visitor) { Welcome(visitor); },
                      .onFrame = [this](int visitor, std::string message) { Hear(visitor, message); },
                      .onRequest = [this](auto& target, auto&) {
                          bool isContent = target.starts_with("/content/");
                          return isContent ? bundles.Answer(target.substr(9)) : WebAnswer{404, "Nothing is here."};
                      }}) {}

// system.setSessionInfo as the first call of a connection needs it: without a session id, which no record can leave
// out, and with the name of every component, since the client may call no other.
static std::string SessionInfo() {
    WireWriter out;
    auto text = [&](int number, std::string_view value) {
        out.Raw(value.data(), value.size());
        out.Varint(value.size());
        out.Tag(number, WireType::Length);
    };
    auto number = [&](int field, uint64_t value) {
        out.Varint(value);
        out.Tag(field, WireType::Varint);
    };
    number(3, false);
    for (auto& component : ProtocolRegistry().infoByName) text(2, component.first);
    out.Length(0);
    out.Tag(3, WireType::Length);
    number(2, 1);
    number(1, 5);
    out.Length(0);
    out.Tag(1, WireType::Length);
    out.Length(0);
    return std::string(out.Bytes());
}

void GameServer::Welcome(int visitor) {
    {
        std::lock_guard guard(lock);
        visitors.insert(visitor);
    }
    listener.Send(visitor, SessionInfo());
}

void GameServer::Hear(int visitor, const std::string& message) {
    auto calls = ProtoRpcProtocol().FromMessage(message, nullptr);
    {
        std::lock_guard guard(lock);
        auto& names = messages.emplace_back();
        for (auto& call : calls) names += (names.empty() ? "" : " ") + call->componentId + "." + call->methodName;
    }
    for (auto& call : calls) {
        std::string name = call->componentId + "." + call->methodName;
        try {
            String answer = answers.To(*call);
            if (!answer.IsNull()) listener.Send(visitor, answer);
            else Engine::Frame::Post([=] { Log::Debug("The stand-in server has no answer to {0}", name); });
        } catch (const std::exception& fault) {
            Engine::Frame::Post([=, why = std::string(fault.what())] {
                Log::Error("The answer to {0} is no good: {1}", name, why);
            });
        }
        std::lock_guard guard(lock);
        ++requests[name];
        changed.notify_all();
    }
}

void GameServer::ForAll(const std::function<void(int)>& action) {
    std::lock_guard guard(lock);
    for (int visitor : visitors) action(visitor);
}
void GameServer::SendAll(const std::string& message) {
    ForAll([&](int visitor) { listener.Send(visitor, message); });
}
void GameServer::SendText(const std::string& text) {
    ForAll([&](int visitor) { listener.SendText(visitor, text); });
}
void GameServer::CutOff() {
    ForAll([&](int visitor) { listener.Cut(visitor); });
}
void GameServer::CloseAll(const std::string& reason) {
    ForAll([&](int visitor) { listener.Close(visitor, reason); });
}

bool GameServer::Await(const std::string& request, int times, int seconds) {
    std::unique_lock guard(lock);
    return changed.wait_for(guard, std::chrono::seconds(seconds), [&] { return requests[request] >= times; });
}

std::vector<std::string> GameServer::TakeRequests() {
    std::lock_guard guard(lock);
    return std::exchange(messages, {});
}

}
