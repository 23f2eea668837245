/*
 * Sends calls through the executor and checks both what reaches the server and what comes back to
 * the caller. send() takes an executor from the container, the GameServer base records the request
 * under a number, and answer() or answerRaw() replies to that number. The Caller keeps the last
 * result and counts the answers, so a test has to look at a result before the next answer replaces
 * it.
 */
#include "Classes/Server/SecuredMethods/SecuredMethodExecutor.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Server/SecuredMethods/SecureMethodResult.h"
#include "Classes/Server/SecuredMethods/SecuredMethodExecutorFactory.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

struct Caller : engine::Object {
    StrongPointer<SecureMethodResult> result;
    int answers = 0;
    void answered(SecureMethodResult* newResult) {
        result = newResult;
        ++answers;
    }
};

struct SecuredMethodExecutorTest : testing::Test, GameServer {
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    // The raw string keeps its backslashes, so the escapes must reach the server exactly as they
    // are written here.
    const std::string parameters = R"(["caf\u00E9 \"quoted\"",1])";

    void send(const char* method = "Login") {
        IocContainer::sharedInstance()->getSecuredMethodExecutorFactory()->create()->execute(
            String::create(method), String::create(parameters), caller, &Caller::answered);
    }
};

}  // namespace

TEST_F(SecuredMethodExecutorTest, theServerReadsAllKindsOfEnvelopes) {
    configuration->setSCNAppUniqueKey(String::create("KEY"));
    for (const int type : {0, 1, 2, 3, 4}) {
        SCOPED_TRACE(type);
        configuration->setCompressionType(type);
        send();
        // Requests of earlier rounds stay in the list, so the one just sent is the last.
        const auto number = java.requests.size() - 1;
        const auto sent = call(number);
        EXPECT_EQ(sent.method, "Login");
        EXPECT_EQ(sent.parameters, parameters);
        EXPECT_EQ(sent.envelope->get<String>("iSCNAppUniqueKey")->getText(), "KEY");
        EXPECT_EQ(sent.envelope->get<engine::Array>("iVector") != nullptr, type == 3);
        EXPECT_EQ(java.requests[number].contentType, "application/json; charset=UTF-8");

        answer(number, R"({"Player":"\u20AC"})");
        EXPECT_TRUE(caller->result->containData());
        EXPECT_EQ(caller->result->getResultData()->getText(), R"({"Player":"\u20AC"})");
    }
    EXPECT_EQ(caller->answers, 5);
}

TEST_F(SecuredMethodExecutorTest, eachCallHasItsOwnVector) {
    configuration->setCompressionType(3);
    send();
    send();
    // Method and parameters are the same in both calls, so the bodies differ only if something is
    // made anew for each call.
    EXPECT_NE(java.requests[0].body, java.requests[1].body);
    // The replies come in reverse order, so what is needed to decode one must be kept with its
    // request and not taken from the latest call.
    answer(1, "two");
    EXPECT_EQ(caller->result->getResultData()->getText(), "two");
    answer(0, "one");
    EXPECT_EQ(caller->result->getResultData()->getText(), "one");
}

TEST_F(SecuredMethodExecutorTest, badAnswersSayWhatIsWrongWithThem) {
    // Unreadable is expected where no JSON with a "d" arrives, Undecodable where the "d" is there
    // but can't be turned back into data. A null "d" gives no error code, and yet the result isn't
    // a success here.
    const struct {
        const char* body;
        bool success;
        SecuredMethodErrorCode code;
    } cases[] = {
        {"error", false, SecuredMethodErrorCode::NoReply},
        {"<html>", true, SecuredMethodErrorCode::Unreadable},
        {"", true, SecuredMethodErrorCode::Unreadable},
        {R"({"x":"y"})", true, SecuredMethodErrorCode::Unreadable},
        {R"({"d":"H4sIAAAAAAAAA"})", true, SecuredMethodErrorCode::Undecodable},
        {R"({"d":"plain"})", true, SecuredMethodErrorCode::Undecodable},
        {R"({"d":null})", true, SecuredMethodErrorCode::None},
    };
    for (const int type : {1, 3}) {
        configuration->setCompressionType(type);
        for (const auto& [body, success, code] : cases) {
            SCOPED_TRACE(body);
            send();
            answerRaw(java.requests.size() - 1, body, success, 503);
            EXPECT_EQ(caller->result->getErrorCode(), code);
            EXPECT_EQ(caller->result->getHttpResponseCode(), 503);
            EXPECT_FALSE(caller->result->isSuccess());
        }
    }
}

TEST_F(SecuredMethodExecutorTest, tournamentsHaveTheirOwnServer) {
    // The name is compared with its case: "rewardplayer" goes to the general server, and so does
    // the exact name once the tournaments are disabled.
    send("RewardPlayer");
    send("rewardplayer");
    configuration->setTournamentsFeatureDisabled(true);
    send("RewardPlayer");
    const auto server = configuration->getServerAPIUrl()->getText() + "APIMethod";
    EXPECT_EQ(java.requests[0].url, configuration->getTournamentsServerAPIUrl()->getText() + "APIMethod");
    EXPECT_EQ(java.requests[1].url, server);
    EXPECT_EQ(java.requests[2].url, server);
}
