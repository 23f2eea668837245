/*
 * Floods the native bridge from several threads while the objects waiting for answers come and go,
 * and checks that each answer arrives exactly once. Eight threads send numbered messages and reply
 * to requests, while the main thread starts requests, replaces the listener and steps frames.
 * Request ids cross over through Wire, which is guarded by a mutex. The counters answers and
 * replies have no lock, because they are filled during frames on the main thread and read after
 * the last one.
 */
#include <gtest/gtest.h>

#include <condition_variable>
#include <deque>
#include <set>
#include <thread>

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

// Run this one under the thread sanitizer as well: see the preset "threads".

namespace {

// The numbers have to balance, as each thread replies to one request for every two messages: 8 *
// 2000 / 2 = 8000 = 200 * 40. With fewer requests a thread would wait forever, and with more some
// would stay unanswered.
constexpr int threads = 8;
constexpr int messagesPerThread = 2000;
constexpr int requestsPerFrame = 40;
constexpr int frames = 200;

/// The answers of each thread, which number them.
std::vector<int> answers[threads];

/// Lives for a frame.
struct Listener : engine::Object {
    Listener() { NDKHelper::AddSelector("Listeners", "flood", &Listener::answered, this); }
    // Removes the whole group, not just this object's entry, so a successor may register only
    // after this has run.
    ~Listener() override { NDKHelper::RemoveSelectorsInGroup("Listeners"); }

    void answered(engine::Object* parameters) {
        const auto* dictionary = engine::cast<engine::Dictionary>(parameters);
        answers[dictionary->get<engine::String>("thread")->intValue()].push_back(
            dictionary->get<engine::String>("number")->intValue());
    }
};

std::map<std::string, int> replies;

/// Nobody but its request holds it.
struct Asker : engine::Object {
    explicit Asker(std::string name) : name(std::move(name)) {}
    void replied(RemoteResponse* response) {
        // The body becomes part of the key: request 17 counts under "17!" for the first reply and
        // would count under "17?" for the second.
        if (response->isSuccess())
            ++replies[name + response->getResponseString()->getText()];
    }
    std::string name;
};

/// Requests on their way from the GL thread to the threads that answer them.
struct Wire {
    void put(std::int64_t id) {
        std::lock_guard lock(mutex);
        ids.push_back(id);
        changed.notify_one();
    }
    std::int64_t take() {
        std::unique_lock lock(mutex);
        // Lets go of the mutex while waiting. The condition is tested before the first wait, so an
        // id put in earlier is not missed.
        changed.wait(lock, [&] { return !ids.empty(); });
        const auto id = ids.front();
        ids.pop_front();
        return id;
    }
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::int64_t> ids;
};

void playJavaThread(int thread, Wire& wire) {
    for (int number = 0; number < messagesPerThread; ++number) {
        JavaLayer::say(engine::format(
            R"({"calling_method_name":"flood","calling_method_params":{"thread":%d,"number":%d}})", thread, number));
        // Even numbers are messages alone, and odd ones also reply to a request, whichever
        // thread's turn it is to take it.
        if (number % 2 == 0)
            continue;
        const auto id = wire.take();
        JavaLayer::reply(id, "!");
        JavaLayer::reply(id, "?");  // a second reply, which nobody may hear
    }
}

}  // namespace

TEST(JavaThreads, noAnswerIsLostOrDoubledWhileItsOwnersGo) {
    static_assert(frames * requestsPerFrame == threads * messagesPerThread / 2);
    engine::AutoreleasePool pool;
    JavaLayer java;
    Wire wire;
    // Replaces the handlers that collect into lists by ones that drop messages and pass on the ids
    // of requests.
    java.define([](const jvalue*) {}, [&](const jvalue* values) { wire.put(values[0].j); });

    std::vector<std::thread> running;
    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    auto* factory = IocContainer::sharedInstance()->getFetcherFactory();
    for (int thread = 0; thread < threads; ++thread)
        running.emplace_back(playJavaThread, thread, std::ref(wire));
    const auto step = [&] {
        engine::AutoreleasePool framePool;
        // The old listener has to go first. Assigning the new one directly would register it and
        // then let the old destructor remove the group with both.
        listener = nullptr;
        listener = engine::autoreleased(new Listener);
        engine::Director::sharedDirector()->stepFrame(0.01f);
    };
    for (int frame = 0; frame < frames; ++frame) {
        // Drained at the end of the round, so the pool does not keep an asker alive beyond its
        // request.
        engine::AutoreleasePool framePool;
        for (int i = 0; i < requestsPerFrame; ++i)
            factory
                ->create(nullptr, engine::autoreleased(new Asker(std::to_string(frame * requestsPerFrame + i))),
                         &Asker::replied)
                ->start();
        step();
    }
    // All requests are started by now, so the threads can finish without further frames. What they
    // sent after the last frame is still queued, hence one more step after joining.
    for (auto& thread : running)
        thread.join();
    step();

    for (auto& numbers : answers) {
        // The right size, ascending order and no duplicates together mean that none of a thread's
        // 2000 messages was lost, doubled or overtaken.
        ASSERT_EQ(numbers.size(), messagesPerThread);
        EXPECT_TRUE(std::is_sorted(numbers.begin(), numbers.end()));
        EXPECT_EQ(std::set(numbers.begin(), numbers.end()).size(), messagesPerThread);
    }
    EXPECT_EQ(replies.size(), frames * requestsPerFrame);
    for (auto& [name, count] : replies)
        EXPECT_TRUE(count == 1 && name.ends_with('!')) << name;
    IocContainer::reset();
    engine::Director::reset();
}
