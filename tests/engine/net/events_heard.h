#pragma once
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include "engine/net/web_socket.h"

// What a socket's events told, in order.
class EventsHeard {
public:
    Engine::WebSocket::Events Events() {
        return {.onOpen = [this] { Add("open"); },
                .onClose = [this](int code, std::string reason) { Add("close " + std::to_string(code) + reason); },
                .onText = [this](std::string text) { Add("text " + text); },
                .onBinary = [this](std::string bytes) { Add("binary " + bytes); },
                .onError = [this](const std::string& fault) { Add("error"), lastError = fault; }};
    }
    std::string Until(const std::string& line) {
        std::unique_lock lock(mutex);
        changed.wait_for(lock, std::chrono::seconds(10), [&] { return lines.find(line) != std::string::npos; });
        return lines;
    }
    std::string lastError;

private:
    void Add(const std::string& line) {
        std::lock_guard lock(mutex);
        lines += line + "\n";
        changed.notify_all();
    }

    std::mutex mutex;
    std::condition_variable changed;
    std::string lines;
};
