/*
 * Checks how often a requestor repeats a failed request and what its caller hears in the end.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Services/RemoteEngine/Requestors/BundleVersionsRequestor.h"
#include "Tests/Classes/Services/RemoteEngine/GameServer.h"

using engine::String;
using testing::ElementsAre;

namespace {

struct RequestorsTest : testing::Test, GameServer {
    /// Notes each result as "+" or "-" for something or nothing, and the code.
    struct Caller : engine::Object {
        std::vector<std::string> results;
        // A result with code 1 becomes "+1", and a null result with code 3 becomes "-3".
        void note(const void* result, DataRequestResultCode code) {
            results.push_back((result ? "+" : "-") + std::to_string(static_cast<int>(code)));
        }
        void gotVersions(engine::Array* result, DataRequestResultCode code) { note(result, code); }
    };

    StrongPointer<Caller> caller = engine::autoreleased(new Caller);

    // Needs at least one request to have been sent, since the index is the size less one and would
    // wrap around on an empty list.
    void answerLast(std::string_view body, bool success = true) {
        answerRaw(java.requests.size() - 1, body, success, success ? 200 : 500);
    }
    void failLast() { answerLast("<html>", false); }
    std::vector<std::string> takeResults() { return std::exchange(caller->results, {}); }
};

}  // namespace

// The first three failures are repeated without a word to the caller; the fourth gives the single
// "-3". The same requestor then serves a new request, which shows that the attempts are counted
// afresh.
TEST_F(RequestorsTest, bundleVersionsAreAskedForFourTimes) {
    const StrongPointer<BundleVersionsRequestor> requestor = engine::autoreleased(new BundleVersionsRequestor);
    requestor->request(caller, &Caller::gotVersions, String::create("http://a"));
    for (int attempt = 0; attempt < 4; ++attempt)
        failLast();
    EXPECT_EQ(java.requests.size(), 4);
    requestor->request(caller, &Caller::gotVersions, String::create("http://a"));
    answerLast("[1]");
    EXPECT_THAT(takeResults(), ElementsAre("-3", "+1"));
}
