/*
 * Checks how fetchers hand their requests to Java and how the replies find their way back. A
 * fetcher is either started at once or put into a queue; the fake Java layer records the request,
 * and a reply given to it reaches the receiver when the next frame is stepped. The container and
 * the director are shared by the whole process, so the fixture resets both after each test.
 */
#include "Classes/Server/Transport/FetcherConnector.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

using engine::String;
using testing::ElementsAre;

namespace {

struct Receiver : engine::Object {
    std::vector<std::string> replies;

    void received(RemoteResponse* response) {
        // Keeps a missing body apart from an empty one: the first reads "500 none", the second
        // "204 " with nothing after the blank.
        const auto* body = response->getResponseString();
        replies.push_back(engine::format("%d %s", response->getHttpResponseCode(), body ? body->getCString() : "none"));
    }
};

struct FetcherConnectorTest : testing::Test {
    // Declared before the receiver, whose initializer already needs a pool to be autoreleased
    // into.
    engine::AutoreleasePool pool;
    JavaLayer java;
    StrongPointer<Receiver> receiver = engine::autoreleased(new Receiver);

    // Runs before the members are destroyed, so the container and the director are torn down while
    // the pool and the Java layer still exist.
    ~FetcherConnectorTest() override {
        IocContainer::reset();
        engine::Director::reset();
    }
    static void frame() { engine::Director::sharedDirector()->stepFrame(0.01f); }
    DataFetcher* makeFetcher(const char* url) {
        auto* factory = IocContainer::sharedInstance()->getFetcherFactory();
        auto* fetcher = factory->create(String::create(url), receiver, &Receiver::received, String::create("{}"));
        fetcher->setContentType(String::create("image/jpeg"));
        return fetcher;
    }
};

}  // namespace

TEST_F(FetcherConnectorTest, handsRequestsOver) {
    IocContainer::sharedInstance()->getFetcherFactory()->setSessionData(String::create("session"));
    IocContainer::sharedInstance()->getFetcherConnector()->setTimeoutForRead(5);
    // Holds a blank, a backslash followed by the letter n, a real line break and a lone backslash.
    // The blank becomes %20, both forms of line break vanish, and the backslash before d stays.
    makeFetcher("http://a/b c\\n\n\\d")->start();
    ASSERT_EQ(java.requests.size(), 1);
    const auto& request = java.requests[0];
    EXPECT_EQ(request.url, "http://a/b%20c\\d");
    EXPECT_EQ(request.contentType, "image/jpeg");
    EXPECT_EQ(request.sessionData, "session");
    EXPECT_EQ(request.body, "{}");
    // Only the read timeout was set, so the connect timeout shows its default.
    EXPECT_EQ(request.connectTimeout, 30);
    EXPECT_EQ(request.readTimeout, 5);
}

TEST_F(FetcherConnectorTest, everyRequestHasOneReplyInOrderOfArrival) {
    for (const char* url : {"a", "b", "c", "d"})
        makeFetcher(url)->start();
    const auto first = java.requests[0].id;
    // Ids are handed out in sequence, so this answers "c" first. The second reply to "a" and the
    // one to an unknown id are dropped, and a failed reply loses its body: "page" becomes "500
    // none".
    java.reply(first + 2, "", true, 204);
    java.reply(first, "page", false, 500);
    java.reply(first, "late");
    java.reply(first + 9, "nobody's");
    java.reply(first + 1, "\u20AC");
    EXPECT_TRUE(receiver->replies.empty());
    frame();
    EXPECT_THAT(receiver->replies, ElementsAre("204 ", "500 none", "200 \u20AC"));
}

TEST_F(FetcherConnectorTest, aQueueHasOneRequestOnItsWay) {
    for (const char* url : {"a", "b", "c"})
        makeFetcher(url)->enqueue(-1);
    // Does not wait behind "a", since it was not put into queue -1; hence two requests are out,
    // "a" and "free".
    makeFetcher("free")->enqueue(0);
    ASSERT_EQ(java.requests.size(), 2);
    java.reply(java.requests[0].id, "a");
    frame();
    ASSERT_EQ(java.requests.size(), 3);
    EXPECT_EQ(java.requests[2].url, "b");
    // A failure frees the queue just as a success does, so "c" still gets its turn.
    java.reply(java.requests[2].id, "", false, 0);
    frame();
    ASSERT_EQ(java.requests.size(), 4);
    EXPECT_EQ(java.requests[3].url, "c");
}

TEST_F(FetcherConnectorTest, aRequestThatNobodyTakesFails) {
    // Leaves no Java side to take the requests. Each must still end in a reply with code 0, and
    // the first failure must not block the second in the same queue.
    java.define(nullptr, nullptr);
    makeFetcher("a")->enqueue(-1);
    makeFetcher("b")->enqueue(-1);
    for (int i = 0; i < 3; ++i)
        frame();
    EXPECT_THAT(receiver->replies, ElementsAre("0 none", "0 none"));
}
