/*
 * Asks the premium games service whether a verified email address opens a game, and plays the
 * server's part with answer() and fail(). The caller notes replies and zone notices in one string,
 * where "1-" is a refusal for VerifiedEmail and "1+" a grant. Since take() empties that string,
 * each check sees just what came after the one before.
 */
#include "Classes/Features/OpeningGames/PremiumGamesService.h"

#include <gtest/gtest.h>

#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct PremiumGamesServiceTest : testing::Test, SampleContent, GameServer {
    struct Caller : engine::Object, GameRulePolicyListener {
        std::string heard;
        void answered(PremiumAccessType type, bool granted) {
            heard += std::to_string(static_cast<int>(type)) + (granted ? "+" : "-");
        }
        void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus) override {
            heard += "zone " + std::to_string(zone->getZoneId()) + " ";
        }
        std::string take() { return std::exchange(heard, {}); }
    };
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    IocContainer* locator = IocContainer::sharedInstance();

    void ask(PremiumAccessType type) {
        locator->getPremiumGamesService()->updatePremiumGameStatus(type, DELEGATE(caller.getObject(), answered));
    }
};

}  // namespace

TEST_F(PremiumGamesServiceTest, aVerifiedAddressOpensTheGamesOnce) {
    locator->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(
        R"({"GameZones": [{"ZoneId": 1}, {"ZoneId": 2, "ZoneData": {"PremiumAccessType": "VerifiedEmail"}}]})"));
    auto* data = locator->getGamesModel()->getGameZoneWithZoneId(2)->getZoneData();
    // The copy is taken before the grant and must report it afterwards too, so a flag set on the
    // zone's own data alone would not do.
    const StrongPointer<ZoneData> clone = copied(data);
    locator->getGameRulePolicy()->addListener(caller);

    // The first reply serves both waiting calls, hence "1-1-". The second finds nobody waiting,
    // yet it still opens zone 2 and takes the spinner away.
    ask(PremiumAccessType::VerifiedEmail);
    ask(PremiumAccessType::VerifiedEmail);
    EXPECT_TRUE(locator->getGUIManager()->isOverlaySpinnerShown());
    answer(0, R"({"Email": "a@b.example", "Status": 7, "IsVerified": false})");
    EXPECT_EQ(caller->take(), "1-1-");
    const auto* status = locator->getCurrentSessionDataService()->getPlayerEmailStatus();
    EXPECT_EQ(status->getEmail()->getText(), "a@b.example");
    // The Status of 7 in the reply is not passed on; the status reads -1.
    EXPECT_EQ(status->getStatus(), -1);
    answer(1, R"({"IsVerified": true})");
    EXPECT_EQ(caller->take(), "zone 2 ") << "nobody waits any more";
    EXPECT_TRUE(data->getPremiumAccessGranted());
    EXPECT_TRUE(clone->getPremiumAccessGranted());
    EXPECT_FALSE(locator->getGUIManager()->isOverlaySpinnerShown());

    // Asking again for an open game brings the grant but no second zone notice.
    ask(PremiumAccessType::VerifiedEmail);
    answer(2, R"({"IsVerified": true})");
    EXPECT_EQ(caller->take(), "1+") << "the game is open already";
}

TEST_F(PremiumGamesServiceTest, aFailedQuestionIsANo) {
    ask(PremiumAccessType::None);
    ask(PremiumAccessType::VerifiedEmail);
    // The size is read anew in each round, so a request sent again during frame(5) is failed as
    // well. The question for None leaves no trace in the caller's string.
    for (std::size_t sent = 0; sent < java.requests.size(); ++sent) {
        fail(sent);
        frame(5);
    }
    EXPECT_EQ(caller->take(), "1-");
    EXPECT_FALSE(locator->getCurrentSessionDataService()->getPlayerEmailStatus());
}
