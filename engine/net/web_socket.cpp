#include "engine/net/web_socket.h"
#include <atomic>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include <utility>
#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ssl/host_name_verification.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>

namespace Engine {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace websocket = beast::websocket;
using asio::use_awaitable;
using namespace std::chrono_literals;

// The parts of wss://game.example:8443/pvp?x=1
struct Address {
    std::string host;
    std::string port;
    std::string target = "/";

    explicit Address(std::string url) {
        bool isSecure = url.starts_with("wss://");
        if (!isSecure && !url.starts_with("ws://")) throw FormatException("no WebSocket address: " + url);
        url.erase(0, isSecure ? 6 : 5);
        size_t end = std::min(url.find_first_of("/?"), url.size());
        if (end < url.size()) target = (url[end] == '?' ? "/" : "") + url.substr(end);
        host = url.substr(0, end);
        port = isSecure ? "443" : "80";
        if (size_t colon = host.rfind(':'); colon != std::string::npos && host.back() != ']') {
            port = host.substr(colon + 1);
            host.resize(colon);
        }
        if (host.starts_with('[') && host.ends_with(']')) host = host.substr(1, host.size() - 2);
    }
};

// The main thread calls Start, Do and Release; all else runs on the connection's own.
struct WebSocket::Connection : std::enable_shared_from_this<Connection> {
    enum State { New, Resolving, Connecting, Open, Closing, Closed };

    Connection(std::string url, Events events) : url(std::move(url)), events(std::move(events)) {}
    virtual ~Connection() = default;

    virtual asio::awaitable<void> Run() = 0;
    virtual void Write(std::string bytes) = 0;
    virtual void Ping() = 0;
    virtual void Close() = 0;
    virtual void Cut() = 0;
    virtual void End() = 0;  // tells of it

    void Start();
    void Release();
    // A dead line never ends by itself, and nor does Boost 1.74 when both sides close one in the same moment.
    void StopWithin(std::chrono::milliseconds time) {
        lastMoment.expires_after(time);
        lastMoment.async_wait([this](auto isReplaced) { if (!isReplaced) context.stop(); });
    }
    template <class Action> void Do(Action action) { asio::post(context, std::move(action)); }

    template <class... Args> void Raise(const std::function<void(Args...)>& event, std::type_identity_t<Args>... args) {
        std::lock_guard lock(eventLock);
        if (!isReleased) event(args...);
    }
    void Pong(bool isAlive) {
        std::lock_guard lock(pongLock);
        for (auto& waiting : awaitedPongs) waiting.set_value(isAlive);
        awaitedPongs.clear();
    }

    const std::string url;
    const Events events;
    std::mutex eventLock;
    bool isReleased = false;
    std::atomic<State> state = New;
    std::atomic<bool> isResolving = true;
    std::atomic<bool> hasReceived = false;
    std::mutex pongLock;
    std::vector<std::promise<bool>> awaitedPongs;

    asio::io_context context{1};
    asio::steady_timer lastMoment{context};
    std::thread thread;
};

void WebSocket::Connection::Start() {
    state = Resolving;
    asio::co_spawn(context, Run(), asio::detached);
    thread = std::thread([self = shared_from_this()] {
        self->context.run();
        self->End();
    });
}

void WebSocket::Connection::Release() {
    {
        std::lock_guard lock(eventLock);
        isReleased = true;
    }
    if (!thread.joinable()) return;
    Do([this] {
        Cut();
        StopWithin(200ms);
    });
    // Nobody can hurry the look-up of a name, so that thread ends on its own.
    if (isResolving) thread.detach();
    else thread.join();
}

namespace {

using PlainStream = beast::tcp_stream;
using SecureStream = beast::ssl_stream<beast::tcp_stream>;

asio::ssl::context& Certificates() {
    static asio::ssl::context context = [] {
        asio::ssl::context made(asio::ssl::context::tls_client);
        made.set_default_verify_paths();
        made.set_verify_mode(asio::ssl::verify_peer);
        return made;
    }();
    return context;
}

template <class Stream> struct ConnectionOver : WebSocket::Connection {
    using WebSocket::Connection::Connection;

    auto MakeSocket() {
        if constexpr (std::is_same_v<Stream, SecureStream>)
            return websocket::stream<Stream>(context, Certificates());
        else
            return websocket::stream<Stream>(context);
    }
    websocket::stream<Stream> socket = MakeSocket();
    beast::tcp_stream& line = beast::get_lowest_layer(socket);
    std::deque<std::string> unsent;
    bool isPinging = false, isPingDue = false;  // only one at a time may be on its way out

    asio::awaitable<void> Run() override {
        try {
            co_await Connect();
            Raise(events.onOpen);
            for (;;) {
                beast::flat_buffer message;
                do {
                    co_await socket.async_read_some(message, 0, use_awaitable);
                    hasReceived = true;
                } while (!socket.is_message_done());
                Raise(socket.got_text() ? events.onText : events.onBinary, beast::buffers_to_string(message.data()));
            }
        } catch (const std::exception& failure) {
            if (!socket.reason()) Raise(events.onError, failure.what());
        }
        context.stop();
    }

    void End() override {
        state = Closed;
        isResolving = false;
        Pong(false);
        auto reason = socket.reason();
        if (reason) Raise(events.onClose, int(reason.code), std::string(reason.reason.c_str()));
        else Raise(events.onClose, 1006, "");
    }

    asio::awaitable<void> Connect() {
        Address address(url);
        asio::ip::tcp::resolver resolver(context);
        auto found = co_await resolver.async_resolve(address.host, address.port, use_awaitable);
        isResolving = false;
        MoveOn(Resolving, Connecting);
        line.expires_after(30s);
        co_await line.async_connect(found, use_awaitable);
        line.socket().set_option(asio::ip::tcp::no_delay(true));
        if constexpr (std::is_same_v<Stream, SecureStream>) {
            auto& secure = socket.next_layer();
            SSL_set_tlsext_host_name(secure.native_handle(), address.host.c_str());
            secure.set_verify_callback(asio::ssl::host_name_verification(address.host));
            co_await secure.async_handshake(asio::ssl::stream_base::client, use_awaitable);
        }
        co_await socket.async_handshake(address.host + ":" + address.port, address.target, use_awaitable);
        line.expires_never();
        socket.set_option(websocket::stream_base::timeout{5s, websocket::stream_base::none(), false});
        socket.control_callback([this](websocket::frame_type kind, beast::string_view) {
            if (kind == websocket::frame_type::pong) Pong(true);
        });
        socket.binary(true);
        // What is longer ends the line; what only has too many records is left out (framework/rpc/).
        socket.read_message_max(128 << 20);  // a login takes 38 KB, 200 friends that have played for years 70 MB
        MoveOn(Connecting, Open);
        Pong(true);  // for whoever has asked while it connected
    }
    // Unless it was closed meanwhile.
    void MoveOn(State from, State to) {
        if (!state.compare_exchange_strong(from, to)) throw NotOpenException("closed before it was open");
    }

    void Write(std::string bytes) override {
        unsent.push_back(std::move(bytes));
        if (unsent.size() == 1) WriteNext();
    }
    void WriteNext() {
        socket.async_write(asio::buffer(unsent.front()), [this](beast::error_code error, size_t) {
            if (error) return;  // the reader hears of it too
            unsent.pop_front();
            if (!unsent.empty()) WriteNext();
            else if (state == Closing) Close();
        });
    }
    void Ping() override {
        if (state != Open) return;
        isPingDue = isPinging;
        if (std::exchange(isPinging, true)) return;
        socket.async_ping({}, [this](auto) {  // whose answer may be here before this is
            isPinging = false;
            if (std::exchange(isPingDue, false)) Ping();
        });
    }
    void Close() override {
        if (!socket.is_open()) return Cut();
        StopWithin(3s);
        if (unsent.empty()) socket.async_close(websocket::close_code::normal, [](auto) {});
    }
    void Cut() override { line.close(); }
};

}

WebSocket::WebSocket(const std::string& url, Events events) {
    if (url.starts_with("wss:")) connection = std::make_shared<ConnectionOver<SecureStream>>(url, std::move(events));
    else connection = std::make_shared<ConnectionOver<PlainStream>>(url, std::move(events));
}
WebSocket::~WebSocket() { connection->Release(); }

void WebSocket::ConnectAsync() { connection->Start(); }

void WebSocket::CloseAsync() {
    auto old = connection->state.load();
    while (old != Connection::New && old != Connection::Closing && old != Connection::Closed)
        if (connection->state.compare_exchange_weak(old, Connection::Closing))
            return connection->Do([socket = connection.get()] { socket->Close(); });
}

void WebSocket::Send(std::string bytes) {
    if (connection->state != Connection::Open) throw NotOpenException("The connection is not open.");
    connection->Do([socket = connection.get(), bytes = std::move(bytes)]() mutable {
        socket->Write(std::move(bytes));
    });
}

bool WebSocket::IsOpen() const {
    auto state = connection->state.load();
    return state == Connection::Open || state == Connection::Closing;
}

bool WebSocket::HasReceived() { return connection->hasReceived.exchange(false); }

bool WebSocket::Ping() {
    auto state = connection->state.load();
    if (state == Connection::New || state >= Connection::Closing) return false;
    std::promise<bool> pong;
    auto answer = pong.get_future();
    {
        std::lock_guard lock(connection->pongLock);
        connection->awaitedPongs.push_back(std::move(pong));
    }
    connection->Do([socket = connection.get()] { socket->Ping(); });
    if (connection->state == Connection::Closed) connection->Pong(false);  // nobody else would say so any more
    return answer.wait_for(5s) == std::future_status::ready && answer.get();
}

}
