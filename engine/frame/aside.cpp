#include "engine/frame/aside.h"
#include <exception>
#include <boost/asio/post.hpp>
#include <boost/asio/thread_pool.hpp>
#include "engine/frame/frame.h"

namespace Engine {

void Aside(std::function<std::function<void()>()> work) {
    static boost::asio::thread_pool thread(1);  // the program's end awaits what it has begun and drops the rest
    boost::asio::post(thread, [work = std::move(work)] {
        try {
            Frame::Post(work());
        } catch (...) {
            Frame::Post([fault = std::current_exception()] { std::rethrow_exception(fault); });  // which is logged there
        }
    });
}

}
