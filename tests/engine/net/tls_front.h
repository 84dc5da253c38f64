#pragma once
#include <atomic>
#include <string>
#include <thread>

struct Certificate {
    std::string certificate, key;  // as PEM

    // Signed by itself, for this machine's loopback address or for another name.
    explicit Certificate(const std::string& name = "IP:127.0.0.1");
};

// Takes TLS connections on a free port and hands on what they say to a plain port, one after the other.
class TlsFront {
public:
    TlsFront(const Certificate& certificate, int plainPort);
    ~TlsFront();
    int Port() const { return port; }

private:
    void Serve(Certificate certificate, int plainPort);

    int listener;
    int port;
    std::atomic<bool> isOver = false;
    std::thread thread;
};
