/*
 * Drives a minimal ServerAPIService against recorded requests and checks its queue, its repeated
 * attempts and the codes it reports. Requests leave one after the other: the next one goes when
 * the one before it is answered or given up, so a test finds its requests by their place in
 * java.requests. Repeats wait for time to pass, and time passes here only through frame(). The
 * Caller turns each result into one line of text, so that a list of lines shows both the outcomes
 * and their order.
 */
#include "Classes/Server/ServerAPIService.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using testing::ElementsAre;

namespace {

struct Service : ServerAPIService {
    using Callback = AbstractVoidDelegate1<ServerAPIResult*>;
    void ask(const char* method, Callback* callback) { executeSecuredRequest(method, String::create("[]"), callback); }
    void askPlainly(const char* url, Callback* callback) {
        executeUnsecuredRequest(String::create(url), String::create("{}"), callback);
    }
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, String* text,
                                        ServerAPIServiceRequest* request) override {
        // The text is passed on unparsed, so the codes seen in these tests don't depend on the
        // parser of some particular service.
        auto* result = ServerAPIResult::create(info);
        result->setDataString(text);
        return delivered(result, request);
    }
    bool shouldRecognizeEmptyResponseAsError() const override { return emptyIsError; }
    bool emptyIsError = true;
};

struct ServerAPIServiceTest : testing::Test, GameServer {
    struct Caller : engine::Object {
        std::vector<std::string> results;
        void answered(ServerAPIResult* result) {
            // For example, "A 1 200 a" is method A with result code 1, HTTP status 200 and the
            // data "a"; "none" stands for a result without data. A plain request has its URL in
            // place of the method.
            results.push_back(engine::format(
                "%s %d %ld %s", result->getResultInfo()->getRequest()->getMethodName()->getCString(),
                static_cast<int>(result->getResultCode()), result->getResultInfo()->getHttpResponseCode(),
                result->getDataString() ? result->getDataString()->getCString() : "none"));
        }
    };

    StrongPointer<Service> service = engine::autoreleased(new Service);
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);

    void ask(const char* method) { service->ask(method, DELEGATE(caller.getObject(), answered)); }
    /// Seconds until the next request leaves, or -1.
    int secondsUntilRequest(std::size_t count) {
        // Each second is split in two, and the look at the requests comes after the short first
        // part. A delay of 2 seconds is over at 2.000, just before the look at 2.001, and so
        // counts as 2, while a delay of 0 is seen at 0.001. The limit of 20 leaves room for the
        // longest delay expected, which is 8.
        for (int seconds = 0; seconds < 20; ++seconds) {
            frame(0.001f);
            if (java.requests.size() > count)
                return seconds;
            frame(0.999f);
        }
        return -1;
    }
};

}  // namespace

TEST_F(ServerAPIServiceTest, requestsLeaveOneAfterTheOther) {
    for (const char* method : {"A", "B", "C"})
        ask(method);
    ASSERT_EQ(java.requests.size(), 1);
    answer(0, "a");
    ASSERT_EQ(java.requests.size(), 2);
    answer(1, "b");
    answer(2, "null");
    EXPECT_THAT(caller->results, ElementsAre("A 1 200 a", "B 1 200 b", "C 2 200 null"));
}

TEST_F(ServerAPIServiceTest, repeatsWhatFailedThenGoesOn) {
    // With a base of 2, "linear" adds the base for each further repeat and "exponential" doubles
    // the delay. A logic that isn't known repeats at once, whatever the base.
    const struct {
        const char* logic;
        int base;
        std::vector<int> delays;
    } cases[] = {{"fixed", 2, {2, 2, 2}},
                 {"linear", 2, {2, 4, 6}},
                 {"exponential", 2, {2, 4, 8}},
                 {"exponential", 0, {0, 0, 0}},
                 {"other", 2, {0, 0, 0}}};
    // Four attempts are the first one and three repeats, which is why each row has three delays.
    configuration->setRequestRetrySilentAttempts(4);
    for (const auto& [logic, base, delays] : cases) {
        SCOPED_TRACE(logic);
        configuration->setRequestRetryDelayLogic(String::create(logic));
        configuration->setRequestRetryDelaySeconds(base);
        ask("A");
        ask("B");
        for (const int delay : delays) {
            const auto sent = java.requests.size();
            // The newest request is still that of A, because B has to wait until A is done with
            // its repeats.
            fail(sent - 1);
            EXPECT_EQ(secondsUntilRequest(sent), delay);
            EXPECT_EQ(call(sent).method, "A");
        }
        caller->results.clear();
        // This is the fourth failure, so A is given up with the status of this last attempt, and B
        // can leave.
        fail(java.requests.size() - 1, 502);
        EXPECT_THAT(caller->results, ElementsAre("A 4 502 none"));
        answer(java.requests.size() - 1, "b");
        EXPECT_EQ(caller->results.back(), "B 1 200 b");
    }
}

TEST_F(ServerAPIServiceTest, plainRequestsAreRepeatedPlainly) {
    configuration->setRequestRetrySilentAttempts(2);
    service->askPlainly("http://a/b", DELEGATE(caller.getObject(), answered));
    fail(0);
    frame();
    ASSERT_EQ(java.requests.size(), 2);
    EXPECT_EQ(java.requests[1].url, "http://a/b");
    EXPECT_EQ(java.requests[1].body, "{}");
    answerRaw(1, "page");
    EXPECT_THAT(caller->results, ElementsAre("http://a/b 1 200 page"));
}

TEST_F(ServerAPIServiceTest, badAnswersCarryTheirCode) {
    // With a single attempt a bad answer is reported right away instead of being repeated.
    configuration->setRequestRetrySilentAttempts(1);
    for (const char* body : {"<html>", R"({"d":"cut"})", R"({"d":null})"}) {
        ask("A");
        answerRaw(java.requests.size() - 1, body);
    }
    // No envelope gives code 4, a "d" that can't be decoded gives 8, and a null "d" is a success
    // without data.
    EXPECT_THAT(caller->results, ElementsAre("A 4 200 none", "A 8 200 none", "A 1 200 none"));

    caller->results.clear();
    configuration->setCompressionType(3);
    for (const char* method : {"A", "B", "C"})
        ask(method);
    // Just A has left by now; B and C follow as the next two numbers, each after the answer before
    // it.
    const auto first = java.requests.size() - 1;
    answerRaw(first, replyTo(first, R"({"Player":{"UserId":5}})", 4));
    // The reply is made for the request of A but given to B, whose vector is another one, so it
    // can't be decoded. C is still served after that.
    answerRaw(first + 1, replyTo(first, "meant for another vector"));
    answer(first + 2, "c");
    EXPECT_THAT(caller->results, ElementsAre("A 8 200 none", "B 8 200 none", "C 1 200 c"));
}

TEST_F(ServerAPIServiceTest, failuresInARowLeadToANewLogin) {
    configuration->setRequestRetrySilentAttempts(1);
    configuration->setRequestRetryDialogAttempts(3);
    const auto failsCountAfter = [&](bool success) {
        ask("A");
        // One silent attempt is allowed, so a single fail() ends the request and is counted once.
        success ? answer(java.requests.size() - 1, "a") : fail(java.requests.size() - 1);
        return service->getFailsCount();
    };
    const auto logins = [&] {
        int count = 0;
        for (std::size_t number = 0; number < java.requests.size(); ++number)
            count += call(number).method.starts_with("Login");
        return count;
    };
    IocContainer::sharedInstance()->getDeviceManager();  // listens to what Java says
    java.say(R"({"calling_method_name":"getNetworkStatus","calling_method_params":{"status":"wifi"}})");
    frame();
    EXPECT_EQ(failsCountAfter(false), 1);
    EXPECT_EQ(failsCountAfter(true), 0);
    EXPECT_EQ(failsCountAfter(false), 1);
    EXPECT_EQ(failsCountAfter(false), 2);
    EXPECT_EQ(logins(), 0);
    // The third failure in a row reaches the limit of three set above: the count starts again at 0
    // and one login is sent. The success further up had set the count back, so the first failure
    // of the test isn't part of this row.
    EXPECT_EQ(failsCountAfter(false), 0);
    EXPECT_EQ(logins(), 1);

    EXPECT_EQ(failsCountAfter(false), 1);
    java.say(R"({"calling_method_name":"getNetworkStatus"})");  // offline
    frame();
    // A failure while offline isn't added to the one before: the count goes from 1 to 0 and not to
    // 2.
    EXPECT_EQ(failsCountAfter(false), 0);
}
