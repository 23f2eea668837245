/*
 * Offers a coupon to the object that lets the player choose a game for free rounds, and notes what
 * its two closures report. A coupon of the right type begins the choice and holds pending messages
 * back; choosing a game ends it and lets them through.
 */
#include "Classes/Lobby/FreeRoundsChoice.h"

#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct Choice : testing::Test, SampleContent, GameServer {
    void claim(const char* reward) {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(engine::String::create(reward));
        choice->setGameCoupon(coupon);
        choice->claimFreeRoundsCouponIfAvailable();
    }
    // Empties the record, so each check sees only what came after the one before.
    std::string take() { return std::exchange(heard, ""); }

    // Declared before choice, whose closures write to it.
    std::string heard;
    StrongPointer<FreeRoundsChoice> choice = FreeRoundsChoice::create(
        ClosureDelegate<bool>::create([this](bool begins) { heard += begins ? "begins " : "ends "; }),
        ClosureDelegate<>::create([this] { heard += "refused "; }));
    const DynamicPopupsController* messages = locator()->getControllers()->getDynamicPopupsController();
};

}  // namespace

TEST_F(Choice, ofAGameIsForOneCouponOnce) {
    claim("Credits");
    EXPECT_EQ(take(), "") << "there is no game to choose";
    claim("FreeRounds");
    EXPECT_EQ(take(), "begins ");
    EXPECT_FALSE(messages->isEnabledPendingMessages());
    EXPECT_FALSE(choice->chooseGame(GameZone::create())) << "no gift has to be accepted first";
    EXPECT_EQ(take(), "ends ");
    EXPECT_TRUE(messages->isEnabledPendingMessages());
    // The coupon set by claim() is not set again here, so a second choice would have to come from
    // the old one.
    choice->claimFreeRoundsCouponIfAvailable();
    EXPECT_EQ(take(), "") << "it was used up";
}
