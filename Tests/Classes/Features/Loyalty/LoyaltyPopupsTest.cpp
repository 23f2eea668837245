/*
 * Shows the loyalty popups to a player with made-up statuses and checks their texts, their
 * animations and what happens when another popup comes in between. begin() fills the games bundle
 * and the active player, from which the popups take their data, so it has to run before a popup is
 * opened. open() presents a popup and lets it come in; play() moves the time on. The tests then
 * press buttons or send swipes and compare the nodes with their expected end state.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsBarLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusRoomPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusUnlockPopupLayer.h"
#include "Classes/Features/Loyalty/StatusUpgradePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

// Counts the closings that either delegate reports in one number, so a popup that reports twice is
// noticed.
struct Owner : engine::Object, StatusUpgradePopupLayerDelegate, LoyaltyStatusBenefitsPopupLayerDelegate {
    void statusUpgradePopupLayerDidClose() override { ++closed; }
    void loyaltyStatusBenefitsPopupLayerDidClose() override { ++closed; }
    int closed = 0;
};

/// A player with some of the statuses 10, 20 …, of which each needs 1000 points more.
struct LoyaltyPopups : testing::Test, SampleContent, GameServer {
    // Popups need a running scene, and their labels need the localizer's texts.
    LoyaltyPopups() {
        engine::Director::sharedDirector()->runWithScene(engine::Scene::create());
        frame();
        locator()->getLocalizer()->initialize();
    }
    static GamesBundle* bundle() { return locator()->getGamesModel()->getGamesBundle(); }
    // Status i has the id i * 10 and needs (i - 1) * 1000 points, so begin(3, 0) makes 10, 20 and
    // 30 for 0, 1000 and 2000 points. The first has no free bonus and the others 12.7 percent. A
    // second call replaces the statuses, the economy and the player, which lets one test run
    // through several cases.
    static void begin(int statusesCount, double points, int economy = 1, int statusId = 10) {
        auto* statuses = engine::Array::create();
        for (int i = 1; i <= statusesCount; ++i) {
            auto* status = LoyaltyStatus::create();
            status->setStatusId(i * 10);
            status->setName(engine::String::create(i == 1 ? "Bronze" : "Silver"));
            status->setRequiredPoints((i - 1) * 1000);
            status->setDepositMultiplier(1.25);
            status->setFreeCoinsMultiplier(2);
            status->setFreeBonusesPercentage(i == 1 ? 0 : 12.7);
            statuses->addObject(status);
        }
        bundle()->setLoyaltyStatuses(statuses);
        bundle()->setEconomyProfile(EconomyProfile::create());
        bundle()->getEconomyProfile()->setEconomyVersion(economy);
        auto* player = ZuvPlayer::create();
        player->setUserId(7);
        player->setLoyaltyStatusId(statusId);
        player->setLoyaltyPoints(points);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    template <class Popup, class... Arguments>
    static StrongPointer<Popup> open(Arguments... arguments) {
        // The strong pointer keeps the popup readable after it has been dismissed.
        const StrongPointer<Popup> popup = Popup::create(arguments...);
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        play(0.6f);
        return popup;
    }
    static StrongPointer<LoyaltyStatusBenefitsPopupLayer> openBenefits() {
        return open<LoyaltyStatusBenefitsPopupLayer>(static_cast<LoyaltyStatusBenefitsPopupLayerDelegate*>(nullptr));
    }
    static void play(float seconds) {
        // Moves on in steps of 0.05 so that actions that follow each other get frames of their
        // own. Rounding may add a last step, so tests leave some room and don't count frames.
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }

    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

// A missing label gives a text that no test expects, so the check fails with a message and the
// test doesn't crash.
std::string read(const engine::Label* label) {
    return label ? label->getString() : "no label";
}

}  // namespace

TEST_F(LoyaltyPopups, sayWhatAStatusBrings) {
    struct {
        int economy, status;
        // The multiplier 1.25 is shown as x1.2. The free coins come from the multiplier 2 in
        // economy 1, but from the percentage in economy 2, where 0 becomes "-" and 12.7 becomes
        // +12.7%.
        const char *package, *freeCoins;
    } cases[] = {{1, 1, "x1.2", "x2"}, {2, 1, "x1.2", "-"}, {2, 2, "x1.2", "+12.7%"}};
    for (const auto& [economy, status, package, freeCoins] : cases) {
        begin(2, 0, economy);
        const StrongPointer<LoyaltyStatusBenefitsBarLayer> bar = LoyaltyStatusBenefitsBarLayer::create();
        bar->setLoyaltyStatus(bundle()->getLoyaltyStatusById(status * 10));
        EXPECT_EQ(read(bar->getCoinLabel()), package);
        EXPECT_EQ(read(bar->getShadowFreeCoinsLabel()), freeCoins) << economy << " " << status;
        // The player has the status 10, so the first status is his own and shows his progress,
        // while the second is marked as the next one.
        EXPECT_EQ(bar->getProgressLayer()->isVisible(), status == 1);
        EXPECT_EQ(bar->getNextStatusSprite()->isVisible(), status == 2);
    }
}

TEST_F(LoyaltyPopups, turnTheHigherStatuses) {
    begin(4, 0);
    const auto popup = openBenefits();
    // Of 4 statuses 3 lie above the player's. This is a copy of the first order; the numbers given
    // to expectOrder are indexes into it, while getRow() gives the order of the moment.
    const auto row = popup->getRow();
    ASSERT_EQ(row.size(), 3u);
    const auto expectOrder = [&](int first, int second, int third) {
        const int order[] = {first, second, third};
        for (int i = 0; i < 3; ++i) {
            // A bar must have the position and the scale of its place in the row, and the card of
            // the front bar alone is opaque. This catches a turn that changes the order but leaves
            // a bar halfway.
            const auto* bar = popup->getRow()[i];
            EXPECT_EQ(bar, row[order[i]]) << i;
            EXPECT_EQ(bar->getPositionX(), popup->getPositionX(i, 3, static_cast<int>(bar->getContentSize().width)));
            EXPECT_FLOAT_EQ(bar->getScaleX(), popup->getScale(i, 3, static_cast<int>(bar->getContentSize().height)));
            EXPECT_EQ(bar->getCardSprite()->getOpacity(), i == 0 ? 255 : 0) << i;
        }
    };
    expectOrder(0, 1, 2);
    EXPECT_EQ(popup->getCellOffset(3), 30);
    popup->getScrollLeftButton()->activate();
    // The second press falls into the running turn and must be lost: 0 1 2 becomes 1 2 0 and not 2
    // 0 1.
    popup->getScrollLeftButton()->activate();  // too early
    play(0.5f);
    expectOrder(1, 2, 0);
    popup->getScrollRightButton()->activate();
    // Another popup covers this one 0.1 seconds into the turn. Once it is gone, the bars must
    // stand at the end of the turn, and the next press must work, so the lock against early
    // presses may not stay behind.
    play(0.1f);
    const auto other = open<LoyaltyStatusRoomPopupLayer>(static_cast<StatusLevelPopupLayerDelegate*>(nullptr));
    other->dismissSelf();
    play(0.6f);
    expectOrder(0, 1, 2);
    popup->getScrollRightButton()->activate();
    play(0.5f);
    expectOrder(2, 0, 1);
}

TEST_F(LoyaltyPopups, doNotTurnASingleStatus) {
    // One status above the player's leaves nothing to turn, so the scroll menu hides. With a
    // single status there is none above him and the row is empty.
    begin(2, 0);
    EXPECT_FALSE(openBenefits()->getScrollMenu()->isVisible());
    begin(1, 0);
    EXPECT_TRUE(openBenefits()->getRow().empty()) << "at the top";
}

TEST_F(LoyaltyPopups, showTheWayToTheNextStatus) {
    struct {
        double points;
        float bar;
        // The bar runs from 3.67 with 92.66 for the whole way: 100 of 1000 points give 3.67 +
        // 9.266 = 12.936, and 999 give 96.23734. Once the points are reached it is full. The text
        // cuts 99.9 down to 99%, and the points left never fall below 0, as with 5000.
        const char *percentage, *left;
    } cases[] = {{0, 3.67f, "0%", "1,000 points"},
                 {100, 12.936f, "10%", "900 points"},
                 {999, 96.23734f, "99%", "1 points"},
                 {5000, 100, "100%", "0 points"}};
    for (const auto& [points, bar, percentage, left] : cases) {
        begin(8, points, 2);
        const auto popup = open<LoyaltyStatusRoomPopupLayer>(static_cast<StatusLevelPopupLayerDelegate*>(nullptr));
        // The timer has no getter of its own; it is the child with the tag 1 beside the progress
        // sprite. The cast gives null if something else has that tag.
        const auto* progress =
            dynamic_cast<engine::ProgressTimer*>(popup->getProgressSprite()->getParent()->getChildByTag(1));
        ASSERT_TRUE(progress);
        EXPECT_NEAR(progress->getPercentage(), bar, 0.001f);
        EXPECT_EQ(read(popup->getProgressPercentageLabel()), percentage);
        EXPECT_EQ(read(popup->getProgressZuvStarsLabel()), left);
        EXPECT_TRUE(popup->getNextStatusLayer4()->isVisible());
        // The popup has to be gone before the next case presents its own.
        popup->dismissSelf();
        frame();
    }
}

TEST_F(LoyaltyPopups, openTheDoorToANewStatusOnce) {
    begin(9, 0);
    // No status has the id -1, and the Bronze title is shown for it.
    const auto popup = open<LoyaltyStatusUnlockPopupLayer>(-1, static_cast<StatusUpgradePopupLayerDelegate*>(owner));
    EXPECT_TRUE(popup->getBronzeTitleSprite()->isVisible());
    EXPECT_EQ(popup->getWelcomeTiersContentLayer()->getChildrenCount(), 6u + 5u) << "cards and arrows";
    const float start = popup->getSlideLayer()->getPositionX();
    // A swipe to the left must not move the door. The one to the right opens it, and from then on
    // the popup stops listening, so a second swipe can't start the animation again.
    popup->layerWasSwiped(Direction::Left, nullptr);
    play(0.1f);
    EXPECT_EQ(popup->getSlideLayer()->getPositionX(), start);
    popup->layerWasSwiped(Direction::Right, nullptr);
    EXPECT_FALSE(popup->getShouldListenToSwipeGesture());
    play(1);  // the benefits are on their way
    // A popup that comes and goes in the middle of the animation must not leave the benefits half
    // shown: scale, opacity and the place of the close button are checked at their end values.
    open<LoyaltyStatusRoomPopupLayer>(static_cast<StatusLevelPopupLayerDelegate*>(nullptr))->dismissSelf();
    play(2.5f);
    EXPECT_EQ(popup->getWelcomeBenefitsCoinPackageNode()->getScaleX(), 1);
    EXPECT_EQ(read(popup->getWelcomeBenefitsCoinPackageLabel()), "x1.2");
    EXPECT_EQ(popup->getWelcomeCardSprite()->getOpacity(), 255);
    EXPECT_EQ(popup->getCloseLayer()->getPosition(), popup->getWelcomeCloseNode()->getPosition());
    popup->getCloseButton()->activate();
    // The button is pressed twice, but the owner may hear of the closing once.
    popup->getCloseButton()->activate();
    EXPECT_EQ(owner->closed, 1);
}

TEST_F(LoyaltyPopups, showTheBenefitsBehindTheDoorOfTheNewEconomy) {
    begin(3, 0, 2);
    const auto popup = open<LoyaltyStatusUnlockPopupLayer>(20, static_cast<StatusUpgradePopupLayerDelegate*>(nullptr));
    EXPECT_TRUE(popup->getSilverTitleSprite()->isVisible());
    // The 12.7 percent are cut to whole ones here, while the benefits bar shows +12.7%.
    EXPECT_EQ(read(popup->getWelcomeBenefitsFreeCoinsLabel()), "+12%");
    popup->layerWasSwiped(Direction::Right, nullptr);
    play(1);
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    // In economy 2 the swipe leads to the benefits popup, which is alone in the queue: the unlock
    // popup has gone and doesn't wait beneath it.
    EXPECT_EQ(queue->count(), 1u);
    EXPECT_TRUE(queue->at<LoyaltyStatusBenefitsPopupLayer>(0));
}

TEST_F(LoyaltyPopups, announceAStatusWithItsStar) {
    begin(3, 0);
    // The status named Jadeite is announced as EMERALD and yet gets the star Gold.png, so the
    // label doesn't show the raw name and the star doesn't follow the label's word.
    bundle()->getLoyaltyStatusById(30)->setName(engine::String::create("Jadeite"));
    const auto popup = open<StatusUpgradePopupLayer>(30);
    EXPECT_EQ(read(popup->getStatusLabel()), "You are EMERALD now!");
    EXPECT_EQ(popup->getStatusSprite()->getDisplayFrame(),
              engine::SpriteFrameCache::shared().getFrame("status_icons/stars/Gold.png"));
}
