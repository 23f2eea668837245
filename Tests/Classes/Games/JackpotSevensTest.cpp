/*
 * Plays rounds of a slot game against results written by hand, to check how collected cash is
 * shown and paid and how a wild card names its multiplier. The fixture fills the settings and the
 * player's zone before it hosts the game, so the label has its amount from the beginning. spin()
 * starts a round, lets half a second pass and hands over the result; the tests then let time run
 * and look at the label, the credits and the recorded amount.
 */
#include "Classes/Games/Shared/JackpotSevensSceneLayer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::String;

namespace {

/// Three reels of 300 × 300 points. The player has collected 100 coins before.
struct JackpotSevens : HostedGame {
    /// Without animations and popups.
    struct Game : JackpotSevensSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        engine::Label* getCollectedCashLabel() const override { return label; }
        String* formatCashValue(double value) const override {
            // The fraction is cut off, so 160.0 becomes "160", and the format "$%s" of the
            // settings makes "$160" of it.
            return String::create(std::to_string(static_cast<int>(value)));
        }
        engine::Node* createJackpotAnimation() override { return nullptr; }
        float getJackpotAnimationDuration() const override { return 1; }
        // Notes the amount and returns no popup, so the round has to go on by itself.
        BaseGameEventPopupLayer* createJackpotPopup(double amount) override {
            shownJackpot = amount;
            return nullptr;
        }
        const char* getLandingWildCardFormat() const override { return "wild%s.png"; }
        const char* getBigWinPublishEvent() const override { return "BigWin"; }

        StrongPointer<engine::Label> label = engine::Label::create();
        double shownJackpot = 0;
    };

    JackpotSevens() {
        configure({"CashBack", "ActivateUI"});
        const auto* more = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "Gem",
            "Line drawer": {"amount of reels": "3", "amount of lines": "0"},
            "JackpotCashBackFeature": {"AccumulatedCashbackFormat": "$%s"},
            "SlotMachine": {"IconNames": ["GemIcon1", "GemWildCard"], "SlotMachineSize": "{300, 300}"}})");
        // Entries are set one by one, so the other keys of "Game" keep what they had.
        for (const auto& entry : *more)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        visitedBefore(zone(100));
        game = host<Game>();
        game->addChild(game->label);
    }
    static std::string zone(int collected) {
        return R"({"ScatterCredits": 0, "PlayerZoneData": {"LastBet": 20, "LastBetLines": 10, "CrossRoundWinValue": )" +
               std::to_string(collected) + "}}";
    }
    // `more` lands inside the result's object behind the zone, so it has to begin with a comma.
    void spin(const std::string& symbol, int collected, const std::string& more = "") {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(R"({"WinValue": 0, "Icons": [{"Name": ")" + symbol + R"(", "RewardValue": 3}], "PlayerZone": )" +
               zone(collected) + more + "}");
    }
    static double balance() {
        return IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer()->getCredits();
    }

    Game* game;
};

}  // namespace

TEST_F(JackpotSevens, payWhatThePlayerHasCollectedOnce) {
    EXPECT_STREQ(game->label->getString(), "$100") << "at once";
    spin("GemCashback", 160, R"(, "CrossReward": 160)");
    // Read after the result has come, so that what the start of the round did to the credits is
    // not counted.
    const double before = balance();
    play(0.3f);
    EXPECT_NE(game->label->getString(), std::string("$100")) << "it rises";
    play(1.5f);
    EXPECT_STREQ(game->label->getString(), "$160");
    EXPECT_EQ(game->shownJackpot, 0) << "the symbols come first";
    play(3);
    EXPECT_STREQ(game->label->getString(), "$0");
    EXPECT_EQ(game->shownJackpot, 160);
    EXPECT_EQ(balance(), before + 160);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << "without a popup the round goes on";
}

TEST_F(JackpotSevens, showWhatAWildCardMultipliesBy) {
    const auto pictureOfResult = [&] {
        return game->getPictureName(game->getLotteryFromTheLastLotteriesReceived(0, 0))->getText();
    };
    // The reward of 3 that spin() gives to its symbol becomes "X3"; a plain symbol with the same
    // reward keeps its name.
    spin("GemWildCard", 100);
    EXPECT_EQ(pictureOfResult(), "GemWildCardX3");
    play(4);
    spin("GemIcon1", 100);
    EXPECT_EQ(pictureOfResult(), "GemIcon1");
}
