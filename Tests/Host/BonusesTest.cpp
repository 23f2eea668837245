/*
 * Plays the daily bonus and the wheel of the lobby through the screen, as a player would, and
 * checks what reaches the balance. The fixture enters the lobby and notes the coins; a test then
 * taps its way through the popups, and some replace a method of the server before the tap that
 * asks for it. The last test leaves the screen out and calls `host::TimedBonuses` with a hand-made
 * economy.
 */
#include <filesystem>

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Host/Server/TimedBonuses.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player whose third day in a row it is.
struct Bonuses : Visit {
    // The coins are read once the lobby is open, so that `before` is the sum to which a test adds
    // the prize it expects.
    Bonuses() {
        enterQuietLobby();
        before = coins();
    }
    static bool isDailyOneLeft() { return locator()->getActivePlayerService()->isDailyBonusAvailable(); }

    /// The wheel of the special bonus.
    bool startsWheel() const {
        // The wheel is found by position and not by a caption, so this tap depends on the layout
        // of the lobby.
        player.tap(engine::Point{568, 102});  // in the middle of the lobby's lower bar
        return tapsLargestButton();
    }
    // The words have to be there first; without them no cross is tapped and the answer is false.
    // The cross itself is tried for until a tap succeeds.
    bool refusesOffer() const {
        return sees("Multiply your prize!") && soon([&] { return tapsCross(); });
    }

    double before = 0;
};

}  // namespace

TEST_F(Bonuses, theDailyOneReachesTheBalance) {
    ASSERT_TRUE(taps("DAILY BONUS"));
    ASSERT_TRUE(tapsLargestButton());
    ASSERT_TRUE(sees("Congratulations!"));
    const double win = readSumAfter("TOTAL");
    // The total is the shown win times 3 for the day and 2 for the tier: a win of 1000 would make
    // 6000.
    constexpr int day = 3, tier = 2;
    EXPECT_EQ(win, readAfter("WIN") * day * tier);
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(endsWith(before + win));
    EXPECT_FALSE(isDailyOneLeft()) << "until tomorrow";
}

TEST_F(Bonuses, whoLeavesTheDailyOneGetsWhatTheReelsHaveDecided) {
    ASSERT_TRUE(taps("DAILY BONUS"));
    ASSERT_TRUE(sees("DAY 7+"));
    player.pressBack();
    player.pressBack();
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(isDailyOneLeft()) << "nothing was spun";

    // This time the reels are started and left at once. The prize must come although nobody taps
    // "Collect".
    ASSERT_TRUE(taps("DAILY BONUS"));
    ASSERT_TRUE(tapsLargestButton());
    player.pressBack();
    EXPECT_TRUE(soon([&] { return coins() > before; }));
    // The win was never read from the popup, so the balance of this moment serves as the expected
    // one.
    EXPECT_TRUE(endsWith(coins()));
    EXPECT_FALSE(isDailyOneLeft());
}

TEST_F(Bonuses, aClosedDailyOneHoldsUpNothing) {
    ASSERT_TRUE(taps("DAILY BONUS"));
    ASSERT_TRUE(sees("DAY 7+"));
    // Holding the layer keeps it alive after it has closed. The lock and the pending messages must
    // therefore be released by the closing itself and can't wait for the destructor.
    const engine::Retained popup = player.find<DailyBonusPopupLayer>();  // as a request without an answer does
    EXPECT_TRUE(closesAll());
    auto* controllers = locator()->getControllers();
    EXPECT_FALSE(controllers->getBoosterMultiplierController()->getMultiLock()->isLocked());
    EXPECT_TRUE(controllers->getDynamicPopupsController()->isEnabledPendingMessages());
}

TEST_F(Bonuses, whoGivesUpTheDailyOneHasItLater) {
    // An empty answer is what the client reports as a lost connection. The method is replaced
    // before the tap that asks for it.
    server.setMethod("PlayDynamicBonus", [](const auto&) { return Json(); });
    ASSERT_TRUE(taps("DAILY BONUS"));
    ASSERT_TRUE(tapsLargestButton());
    ASSERT_TRUE(sees("Connection lost"));
    player.pressBack();
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before));
    EXPECT_TRUE(isDailyOneLeft());
}

TEST_F(Bonuses, anAdvertisementTurnsTheWheelOnceMore) {
    ASSERT_TRUE(startsWheel());
    // The first pass is the turn the player has anyway, the second the one he gets for watching.
    for (const bool isSecond : {false, true}) {
        ASSERT_TRUE(refusesOffer());
        ASSERT_TRUE(sees("You win!"));
        // Reckoned before "Collect" and before the balance is pulled, since either may add the
        // prize to `coins()`.
        before = coins() + readSumAfter("TOTAL");
        const auto hearBalance = [this] {  // from another answer, which has the prize already
            locator()->getLobbyEngine()->pullPlayer();
            player.wait(0.5f);
        };
        // The server's balance comes before "Collect" in the second pass and after it in the
        // first. In both orders the prize must be counted once.
        if (isSecond)
            hearBalance();
        ASSERT_TRUE(doubleTaps("Collect"));
        if (!isSecond)
            hearBalance();
        EXPECT_TRUE(endsWith(before));
        // The button must be there after the first turn and gone after the second.
        EXPECT_EQ(taps("Watch and spin"), !isSecond) << "the second tap wasn't meant for it";
    }
    EXPECT_TRUE(isFree());
}

TEST_F(Bonuses, anAdvertisementWithoutItsPackKeepsNobody) {
    ASSERT_TRUE(startsWheel());
    ASSERT_TRUE(refusesOffer());
    ASSERT_TRUE(sees("You win!"));
    const auto* message = locator()->getDynamicAdService()->getSpecialBonusExtraSpinMessage();
    // Without the message there would be no pack to remove, and the test would prove nothing.
    ASSERT_TRUE(message);
    // The files go while the prize is still shown, so they are missing when "Collect" leads on to
    // the advertisement.
    std::filesystem::remove_all(locator()->getFilesManager()->getDynamicPopupPath(message)->getText());
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(soon([] { return isFree(); }));
}

namespace {

/// How the payment for a product goes that multiplies the prize of the wheel.
struct Payment {
    const char* status;  // the server's word; null for none
    // What the payment makes of the prize: 3 when it is settled, 1 in the other cases.
    int multiplier;
    // The null check comes first because a `string_view` can't be made from a null pointer.
    bool isRefused() const { return status && std::string_view(status) == "rejected"; }
    friend std::ostream& operator<<(std::ostream& out, const Payment& payment) {
        return out << (payment.status ? payment.status : "lost");
    }
};

struct BoughtMultiplier : Bonuses, testing::WithParamInterface<Payment> {};

}  // namespace

TEST_P(BoughtMultiplier, neverLeavesTheWheelTurning) {
    // A settled payment goes through the server's own method. For the others a replacement gives
    // the status and no coins, or null when the answer is to be lost.
    if (const char* status = GetParam().status; !status || std::string_view(status) != "settled")
        server.setMethod("UpdateDeviceCreditsOrderJSON", [status](const auto&) -> Json {
            if (!status)
                return nullptr;
            return {{"InternalStatusCode", status}, {"GrantedCoins", 0}};
        });
    ASSERT_TRUE(startsWheel());
    ASSERT_TRUE(taps("BUY FOR 1.99 USD"));
    // Only a refusal puts a message before the prize, and it has to be dismissed first. In the
    // other cases the wheel must come to its prize without help.
    if (GetParam().isRefused()) {
        EXPECT_TRUE(sees("The store didn't complete your purchase"));
        player.pressBack();
    }
    ASSERT_TRUE(sees("You win!"));
    const double win = readSumAfter("TOTAL");
    EXPECT_EQ(win, readAfter("WHEEL") * readAfter("LEVEL ×") * readAfter("EXTRA ×") * GetParam().multiplier);
    EXPECT_TRUE(taps("Collect"));
    // The settled product brings 10000 coins of its own besides the multiplied win; a multiplier
    // above 1 marks that case.
    const double comesWithIt = GetParam().multiplier > 1 ? 10000 : 0;
    EXPECT_TRUE(endsWith(before + win + comesWithIt));
}

INSTANTIATE_TEST_SUITE_P(Payments, BoughtMultiplier,
                         testing::Values(Payment{"settled", 3}, Payment{"rejected", 1}, Payment{"in_process", 1},
                                         Payment{nullptr, 1}));

TEST_F(Bonuses, aPrizeThatTheWheelDoesNotShowIsPaidAllTheSame) {
    server.setMethod("PlayRouletteBonus", [](const auto&) -> Json {
        return {{"WinningLotteryId", 99}, {"WinningOption", {{"Id", 99}, {"RewardValue", 700}}}};
    });
    ASSERT_TRUE(startsWheel());
    ASSERT_TRUE(refusesOffer());
    ASSERT_TRUE(sees("You win!"));
    // The value comes from the answer and not from a field of the wheel, and is multiplied as
    // well: 700 × 3 = 2100.
    EXPECT_EQ(readSumAfter("TOTAL"), 700 * 3);
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(soon([&] { return coins() == before + 700 * 3; }));
}

TEST(TimedBonuses, payWhatTheSummaryOfTheirEconomyMultiplies) {
    using Json = host::TimedBonuses::Json;
    // With a single prize the draw can't matter: the base is 1000 each time.
    const Json prizes = {{{"Id", 1}, {"RewardValue", 1000}}};
    Json bundle = {
        {"RouletteBonus", prizes},
        {"RankStatuses", {{{"Id", 4}, {"DepositMultiplier", 1.5}}}},
        {"LoyaltyStatuses", {{{"StatusId", 2}, {"DailyBonusMultiplier", 2}, {"FreeBonusesPercentage", 10}}}}};
    // The sums fit the figures above: 1000 × 3 × 2 = 6000 and 1000 × 3 × 3 = 9000 in the first
    // economy, 1000 × 3 × 1.5 × 1.1 = 4950 for both bonuses in the second.
    for (const auto& [economy, daily, special] : {std::tuple{1, 6000, 9000}, std::tuple{2, 4950, 4950}}) {
        bundle["EconomyProfile"]["EconomyVersion"] = economy;
        // Player and bonuses are made anew for each economy; otherwise the special bonus used up
        // in the first would be refused in the second.
        Json player = {{"Rank", "7"},
                       {"RankStatusId", 4},
                       {"LoyaltyStatusId", 2},
                       {"SecondsToNextBonus", 0},
                       {"GameRanks", {{{"Rank", "7"}, {"BonusMultiplier", 3}}}},
                       {"GameData", {{"BonusMultiplier", 3}, {"SpecialBonusProgressCounter", 0}}}};
        Json bonus = {{"Multiplyer", 3}};
        host::TimedBonuses bonuses(1, prizes);
        EXPECT_DOUBLE_EQ(bonuses.playDaily(bonus, player, bundle)["ActualRewardValue"], daily) << economy;
        EXPECT_DOUBLE_EQ(bonuses.playSpecial(player, bundle)["ActualRewardValue"], special) << economy;
        EXPECT_TRUE(bonuses.playSpecial(player, bundle).is_null()) << "what was bought counts once";
    }
}
