/*
 * Checks how the service finds out whether a game's pack can be used. The first question returns
 * false and requests the pack's list of versions; the answer then reaches the delegate, and later
 * questions are served from the kept list. The choice of a version from such a list is tested on
 * its own.
 */
#include "Classes/Resources/GameRulePolicyService.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GameZone.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::CCNumber;
using engine::String;

namespace {

struct GameRulePolicyServiceTest : testing::Test, SampleContent, GameServer {
    struct Policy : engine::Object, GameRulePolicyServiceDelegate {
        // The service gets this pointer before heard is constructed, so create must not call back.
        StrongPointer<GameRulePolicyService> service = GameRulePolicyService::create(this);
        std::string heard;
        void onGamePackAvailableCallback(const GameZone* zone, bool available) override {
            // The service must have stored its answer before it calls back, or this question would
            // disagree with the argument.
            EXPECT_EQ(service->isGamePackAvailable(zone), available);
            heard += std::to_string(zone->getZoneId()) + (available ? "+ " : "- ");
        }
    };
    StrongPointer<Policy> policy = engine::autoreleased(new Policy);

    static GameZone* zone(int id, const char* name) {
        auto* zone = GameZone::create();
        zone->setZoneId(id);
        zone->setName(String::create(name));
        return zone;
    }
    bool ask(int id, const char* name) { return policy->service->isGamePackAvailable(zone(id, name)); }
};

}  // namespace

TEST_F(GameRulePolicyServiceTest, asksOnceForEachPack) {
    EXPECT_FALSE(ask(1, "first"));
    EXPECT_FALSE(ask(1, "first"));
    EXPECT_FALSE(ask(2, "first")) << "another game with the same pack";
    EXPECT_FALSE(ask(3, "third"));
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_TRUE(java.requests[0].url.ends_with("resource_packs/first/bundle_versions.json")) << java.requests[0].url;
    answerRaw(0, "[1, 9]");
    answerRaw(1, "[9]");
    // Zones 1 and 2 share one request because they share a name, and both are told. Version 1
    // makes their pack available despite the 9 beside it; a list with 9 alone does not.
    EXPECT_EQ(policy->heard, "1+ 2+ 3- ");
    EXPECT_TRUE(ask(2, "first"));
    EXPECT_EQ(java.requests.size(), 2u);
}

TEST_F(GameRulePolicyServiceTest, aListThatDidNotComeIsAskedForAgain) {
    ask(1, "first");
    answerRaw(0, "", false);
    EXPECT_FALSE(ask(1, "first"));
    EXPECT_EQ(java.requests.size(), 1u) << "not before the connection returns";
    // The returning connection sends the request by itself, without another question.
    policy->service->deviceManagerInternetConnectionTypeChanged(InternetConnectionTypeWiFi);
    ASSERT_EQ(java.requests.size(), 2u);
    answerRaw(1, "[1]");
    EXPECT_EQ(policy->heard, "1- 1+ ");
}

TEST(GameRulePolicyService, choosesTheNewestVersionThatItCanRead) {
    engine::AutoreleasePool pool;
    const auto choice = [](std::initializer_list<long long> versions) {
        auto* list = engine::Array::create();
        for (const long long version : versions)
            list->addObject(CCNumber::create(version));
        return GameRulePolicyService::getAppropriateBundleVersion(5, list);
    };
    // The limit is 5, so 7 is passed over and 4 beats 3. With 6 and 7 nothing is left to choose.
    EXPECT_EQ(choice({3, 7, 4}), 4);
    EXPECT_EQ(choice({6, 7}), GameRulePolicyService::noVersion);
    EXPECT_EQ(choice({-5, 5}), -5);
}
