/*
 * Opens the two coupon popups on a stage that is stepped by hand, and compares their labels,
 * layers and collect callbacks with tables of cases. The fixture first installs a loyalty status
 * and a player who holds it; a test then makes a coupon, opens a popup for it and lets a second of
 * stage time pass before reading it. The popups report to one shared owner, whose counter the
 * loops set back to zero before each case.
 */
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Coupons/ClaimCouponPopupLayer.h"
#include "Classes/Features/Coupons/ClaimCouponPopupNextLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::String;

namespace {

struct Owner : engine::Object, ClaimCouponPopupLayerDelegate {
    int collected = 0;
    void claimCouponPopupLayerCollectClicked(engine::Object*, GameCoupon*) override { ++collected; }
};

/// A player whose status multiplies coins by 1.5 and bets by 2.
struct Coupons : Stage, SampleContent {
    // Status and player carry the same id 2, which ties the multipliers to the player. All of this
    // has to be in place before a popup is created, because the expected texts depend on it.
    Coupons() {
        locator()->getLocalizer()->initialize();
        auto* status = LoyaltyStatus::create();
        status->setStatusId(2);
        status->setFreeCoinsMultiplier(1.5);
        status->setFreeSpinsBetMultiplier(2);
        locator()->getGamesModel()->getGamesBundle()->setLoyaltyStatuses(engine::Array::create({status}));
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setLoyaltyStatusId(2);
        player->setRank(String::create("12"));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    ~Coupons() override {
        // Popups are popped and one more step is run while the services still exist; only then is
        // the container reset.
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }
    static GameCoupon* coupon(const char* type, double value) {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(String::create(type));
        // The type is derived from the string just set, so the two forms of the reward type can't
        // disagree.
        coupon->setRewardType(RewardProtocol::getRewardTypeFromString(coupon->getRewardTypeString()));
        coupon->setRewardValue(value);
        coupon->setActualRewardValue(value);
        return coupon;
    }
    template <class Popup>
    StrongPointer<Popup> open(GameCoupon* coupon) {
        // The strong pointer keeps the popup valid once its dismissal has begun, when the tests
        // still question it.
        const StrongPointer<Popup> popup = Popup::create(coupon, owner.getObject());
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        step(0.1f, 10);
        return popup;
    }
    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(Coupons, showWhatTheyHaveBrought) {
    using Popup = ClaimCouponPopupLayer;
    // Credits lose their fraction before and after the multiplication: 1999.9 becomes 1999, times
    // 1.5 is 2998.5, shown as 2,998; multiplying first would give 2,999. One level has a wording
    // of its own, while two are shown as a number. Free rounds show the bet multiplier 2, not the
    // 10 rounds.
    const struct {
        const char* type;
        double value;
        engine::Node* (*layer)(Popup*);
        engine::Label* (*label)(Popup*);
        const char* text;
    } cases[] = {
        {"Credits", 1999.9, [](Popup* popup) { return popup->getCoinsLayer(); },
         [](Popup* popup) { return popup->getCoinsTotalLabel(); }, "2,998"},
        {"Rank", 1, [](Popup* popup) { return popup->getLevelsLayer(); },
         [](Popup* popup) { return popup->getLevelsAwardDesc(); }, "One level up, at once"},
        {"Rank", 2, [](Popup* popup) { return popup->getLevelsLayer(); },
         [](Popup* popup) { return popup->getLevelsAwardLabel(); }, "+2"},
        {"FreeRounds", 10, [](Popup* popup) { return popup->getRoundsLayer(); },
         [](Popup* popup) { return popup->getRoundsAwardLabel(); }, "x2"},
    };
    for (const auto& [type, value, layer, label, text] : cases) {
        owner->collected = 0;
        const auto popup = open<Popup>(coupon(type, value));
        // Exactly one of the four layers may be visible, so a layer left on by mistake fails as
        // well as one that stays hidden.
        for (auto* node :
             {popup->getCoinsLayer(), popup->getLevelsLayer(), popup->getRoundsLayer(), popup->getCreditsByRankLayer()})
            EXPECT_EQ(node->isVisible(), node == layer(popup)) << type;
        EXPECT_STREQ(label(popup)->getString(), text) << type;
        // Sharing and then collecting must reach the owner once in total, not once for each
        // button.
        popup->shareAndSendButtonClicked(nullptr);
        popup->getCollectBtn()->activate();
        EXPECT_EQ(owner->collected, 1);
        EXPECT_TRUE(popup->isBeingDismissed());
        step(0.1f, 3);
    }
}

TEST_F(Coupons, tellWhatTheStatusAdds) {
    using Popup = ClaimCouponPopupNextLayer;
    // Replaces the fixture's 1.5 before a popup reads it. With 2 the status adds (2 - 1) * 100 =
    // 100%, which is another 1000 on a coupon of 1000.
    locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatuses()->at<LoyaltyStatus>(0)->setFreeCoinsMultiplier(2);
    const struct {
        int visualType;
        engine::Label* (*label)(Popup*);
        const char* text;
    } cases[] = {
        {-1, [](Popup* popup) { return popup->getLoyalty_LM(); }, "2"},
        {2, [](Popup* popup) { return popup->getLoyalty_LP(); }, "100%"},
        {3, [](Popup* popup) { return popup->getLoyalty_LC(); }, "1 000"},
        {4, [](Popup* popup) { return engine::cast<engine::Label>(popup->getTitle_BC()); }, "1 000 COINS"},
    };
    // The visual type decides which label carries the text, so each case reads a different one.
    for (const auto& [visualType, label, text] : cases) {
        auto* gift = coupon("Credits", 1000);
        gift->setVisualType(visualType);
        owner->collected = 0;
        const auto popup = open<Popup>(gift);
        EXPECT_STREQ(label(popup)->getString(), text);
        // A right text inside a hidden parent would pass the comparison above, so the parent is
        // checked too.
        EXPECT_TRUE(label(popup)->getParent()->isVisible());
        popup->getCloseButton()->activate();
        EXPECT_EQ(owner->collected, 1) << "closing collects too";
        step(0.1f, 3);
    }
}

// The player starts at rank 12 and the coupon is worth 2 levels; collecting must not make it 14 on
// the client.
TEST_F(Coupons, leaveTheLevelThatTheServerHasGiven) {
    const auto popup = open<ClaimCouponPopupLayer>(coupon("Rank", 2));
    const auto* players = locator()->getActivePlayerService();
    // Looks after one step and again after a hundred more, so that a late change of the rank is
    // caught too. The button is pressed again only if it is still enabled.
    for (const float seconds : {0.1f, 10.0f}) {
        if (popup->getCollectBtn()->isEnabled())
            popup->getCollectBtn()->activate();
        step(0.1f, static_cast<int>(seconds * 10));
        EXPECT_EQ(players->getActivePlayer()->getRankNumber(), 12) << "after " << seconds;
    }
}
