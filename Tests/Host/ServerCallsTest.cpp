/*
 * Sends secured calls through the phone's executor to a local game server and checks what comes
 * back. The fixture installs its own configuration before the first call, so a test can change the
 * compression between calls. Each call waits for its answer, which arrives through Caller, and
 * hands the result to the test.
 */
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Server/SecuredMethods/SecureMethodResult.h"
#include "Classes/Server/SecuredMethods/SecuredMethodExecutor.h"
#include "Classes/Server/SecuredMethods/SecuredMethodExecutorFactory.h"
#include "Tests/Host/LocalWorld.h"

using engine::String;
using host::GameServer;

namespace {

struct Caller : engine::Object {
    StrongPointer<SecureMethodResult> result;
    void answered(SecureMethodResult* newResult) { result = newResult; }
};

struct ServerCalls : testing::Test, LocalWorld {
    GeneralConfiguration* configuration = GeneralConfiguration::createStub();

    ServerCalls() {
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    }
    SecureMethodResult* call(const char* method, const char* parameters) {
        // The strong pointer holds the caller through the wait, until its answer has come.
        StrongPointer<Caller> caller = engine::autoreleased(new Caller);
        IocContainer::sharedInstance()->getSecuredMethodExecutorFactory()->create()->execute(
            String::create(method), String::create(parameters), caller, &Caller::answered);
        EXPECT_TRUE(waitFor([&] { return caller->result; }));
        return caller->result;
    }
};

}  // namespace

TEST_F(ServerCalls, goThroughPhoneAndServerAndBack) {
    server.setMethod("Echo", [](const auto& parameters) { return parameters; });
    for (const int type : {1, 2, 3}) {
        configuration->setCompressionType(type);
        // The accent and the escaped quotes must survive each of the three types, and the text
        // must come back letter for letter, without added blanks.
        const auto* result = call("Echo", "[\"caf\u00E9 \\\"quoted\\\"\",1]");
        ASSERT_TRUE(result->containData()) << "compression " << type;
        EXPECT_EQ(result->getResultData()->getText(), "[\"caf\u00E9 \\\"quoted\\\"\",1]");
        EXPECT_GE(result->getResponseReceivedTimestamp(), result->getRequestSentTimestamp());
        // A time in seconds since 1970 would stay far below this bound.
        EXPECT_GT(result->getRequestSentTimestamp(), 1'600'000'000'000);
    }
    // An unknown method still brings a result, only without data.
    EXPECT_EQ(call("Unheard", "[]")->getResultData(), nullptr);
}

TEST_F(ServerCalls, failWhenTheServerHasTrouble) {
    server.setMethod("Echo", [](const auto& parameters) { return parameters; });
    const struct {
        GameServer::Trouble trouble;
        SecuredMethodErrorCode error;
        int httpCode;
    } cases[] = {
        {{.status = 503}, SecuredMethodErrorCode::NoReply, 503},
        {{.cut = true}, SecuredMethodErrorCode::NoReply, 200},
        {{.garbage = true}, SecuredMethodErrorCode::Unreadable, 200},
        {{.delay = std::chrono::milliseconds(50)}, SecuredMethodErrorCode::None, 200},
    };
    // The HTTP status alone doesn't tell: a reply that is cut short has 200 like a good one, yet
    // counts as none.
    for (const auto& [trouble, error, httpCode] : cases) {
        server.setTrouble(trouble);
        const auto* result = call("Echo", "[]");
        EXPECT_EQ(result->getErrorCode(), error);
        EXPECT_EQ(result->getHttpResponseCode(), httpCode);
    }
}
