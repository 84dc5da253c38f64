#include "server/listener.h"
#include <deque>
#include <map>
#include <thread>
#include <utility>
#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>

namespace Server {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
namespace websocket = beast::websocket;
using asio::ip::tcp;
using asio::use_awaitable;

struct Listener::Worker {
    struct Frame {
        enum Kind { Binary, Part, Text, Close } kind;
        std::string bytes;
    };
    struct Visitor {
        explicit Visitor(beast::tcp_stream line) : socket(std::move(line)) {
            socket.auto_fragment(false);  // a message says at its beginning how long it is
        }
        websocket::stream<beast::tcp_stream> socket;
        std::deque<Frame> unsent;
    };

    Worker(int port, Events events)
        : events(std::move(events)), acceptor(context, {asio::ip::address_v4::loopback(), uint16_t(port)}) {
        asio::co_spawn(context, Accept(), asio::detached);
        asio::co_spawn(context, CountSeconds(), asio::detached);
    }

    asio::awaitable<void> CountSeconds() {
        asio::steady_timer timer(context);
        for (;;) {
            timer.expires_after(std::chrono::seconds(1));
            co_await timer.async_wait(use_awaitable);
            events.onSecond();
        }
    }

    asio::awaitable<void> Accept() {
        asio::steady_timer timer(context);
        for (;;) {
            beast::error_code fault;
            tcp::socket line = co_await acceptor.async_accept(asio::redirect_error(use_awaitable, fault));
            if (fault) {  // such as too many open files, which needn't last
                timer.expires_after(std::chrono::seconds(1));
                co_await timer.async_wait(use_awaitable);
                continue;
            }
            line.set_option(tcp::no_delay(true), fault);
            asio::co_spawn(context, Serve(beast::tcp_stream(std::move(line))), asio::detached);
        }
    }

    asio::awaitable<void> Serve(beast::tcp_stream line) {
        beast::flat_buffer buffer;
        for (;;) {
            http::request<http::string_body> request;
            co_await http::async_read(line, buffer, request, use_awaitable);
            // A browser tells which page it asks for, and no page has any business here. The game never does.
            bool isOfPage = request.count(http::field::origin);
            if (websocket::is_upgrade(request) && !isOfPage)
                co_return co_await Talk(std::move(line), std::move(request));
            auto [status, body, cutAfter] = isOfPage ? WebAnswer{403, "This is for the game only."}
                : events.onRequest(std::string(request.target()), request.body());
            http::response<http::string_body> answer(http::status(status), request.version(), std::move(body));
            answer.keep_alive(request.keep_alive());
            answer.prepare_payload();
            if (cutAfter < answer.body().size()) {
                http::response_serializer<http::string_body> head(answer);
                co_await http::async_write_header(line, head, use_awaitable);
                co_await asio::async_write(line, asio::buffer(answer.body(), cutAfter), use_awaitable);
                co_return;
            }
            co_await http::async_write(line, answer, use_awaitable);
            if (!answer.keep_alive()) co_return;
        }
    }

    asio::awaitable<void> Talk(beast::tcp_stream line, http::request<http::string_body> request) {
        auto visitor = std::make_shared<Visitor>(std::move(line));
        co_await visitor->socket.async_accept(request, use_awaitable);
        int number = ++lastVisitor;
        visitors[number] = visitor;
        try {
            events.onOpen(number);
            for (;;) {
                beast::flat_buffer frame;
                co_await visitor->socket.async_read(frame, use_awaitable);
                events.onFrame(number, beast::buffers_to_string(frame.data()));
            }
        } catch (const boost::system::system_error&) {  // it has left
        }
        visitors.erase(number);
        events.onLeave(number);
    }

    // Does something with a visitor, unless it has left.
    template <class Action> void With(int number, Action action) {
        asio::post(context, [this, number, action = std::move(action)]() mutable {
            auto visitor = visitors.find(number);
            if (visitor != visitors.end()) action(visitor->second);
        });
    }
    void Send(int number, Frame frame) {
        With(number, [frame = std::move(frame)](std::shared_ptr<Visitor> visitor) mutable {
            visitor->unsent.push_back(std::move(frame));
            if (visitor->unsent.size() == 1) WriteNext(visitor);
        });
    }
    static void WriteNext(std::shared_ptr<Visitor> visitor) {
        auto& [kind, bytes] = visitor->unsent.front();
        auto next = [visitor](beast::error_code error, size_t = 0) {
            if (error) return;
            visitor->unsent.pop_front();
            if (!visitor->unsent.empty()) WriteNext(visitor);
        };
        if (kind == Frame::Close) return visitor->socket.async_close({websocket::close_code::normal, bytes}, next);
        visitor->socket.text(kind == Frame::Text);
        visitor->socket.async_write_some(kind != Frame::Part, asio::buffer(bytes), next);
    }

    const Events events;
    asio::io_context context{1};
    tcp::acceptor acceptor;
    std::map<int, std::shared_ptr<Visitor>> visitors;
    int lastVisitor = 0;
    std::thread thread;
};

// The thread begins last, since its events may use this listener.
Listener::Listener(int port, Events events) : worker(std::make_unique<Worker>(port, std::move(events))) {
    worker->thread = std::thread([&context = worker->context] { context.run(); });
}
// It also ends first: until then, its events may use this listener, and so the worker.
Listener::~Listener() {
    worker->context.stop();
    worker->thread.join();
}

int Listener::Port() const { return worker->acceptor.local_endpoint().port(); }
void Listener::Send(int visitor, std::string bytes, bool isLast) {
    worker->Send(visitor, {isLast ? Worker::Frame::Binary : Worker::Frame::Part, std::move(bytes)});
}
void Listener::SendText(int visitor, std::string text) {
    worker->Send(visitor, {Worker::Frame::Text, std::move(text)});
}
void Listener::Close(int visitor, std::string reason) {
    worker->Send(visitor, {Worker::Frame::Close, std::move(reason)});
}
void Listener::Cut(int visitor) {
    worker->With(visitor, [](std::shared_ptr<Worker::Visitor> visitor) {
        beast::get_lowest_layer(visitor->socket).close();
    });
}

}
