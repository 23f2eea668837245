/*
 * Presents two reward popups through the GUI manager and checks their texts, their callbacks and
 * the state they leave behind. The fixture sets up a running scene, a loyalty status and an active
 * player, whose numbers reappear in the labels. Time moves when a test calls play(), so an
 * animation that opens or closes a popup needs it before the result is checked. The popups report
 * to one Owner, which notes the calls as text.
 */
#include <gtest/gtest.h>

#include "Classes/App/ActivePlayerService.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/SceneLayers/Abstract/BaseSceneLayer.h"
#include "Classes/GUI/SceneLayers/NewPlayerExperience/NPEClaimCouponPopupLayer.h"
#include "Classes/GUI/SceneLayers/NewPlayerExperience/NPEWelcomeBonusPopupLayer.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Model/LoyaltyStatus.h"
#include "Classes/Utils/Localizer.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Services/RemoteEngine/GameServer.h"

using engine::String;

namespace {

// Appends a word per call, so one comparison shows both which button reported and how often.
struct Owner : engine::Object, NPEWelcomeBonusPopupLayerDelegate, ClaimCouponPopupLayerDelegate {
    void onNPEWelcomeBonusPopup_CollectClicked() override { told += "bonus "; }
    void claimCouponPopupLayerCollectClicked(engine::Object*, GameCoupon*) override { told += "coupon "; }
    std::string told;
};

struct VIPPopups : testing::Test, SampleContent, GameServer {
    VIPPopups() {
        engine::Director::sharedDirector()->runWithScene(engine::Scene::createAround(BaseSceneLayer::create()));
        locator()->getLocalizer()->initialize();
        // The status and the player are tied by the id 2. Without that match the 1.5 would not be
        // the player's multiplier.
        auto* status = LoyaltyStatus::create();
        status->setStatusId(2);
        status->setFreeCoinsMultiplier(1.5);
        locator()->getGamesModel()->getGamesBundle()->setLoyaltyStatuses(engine::Array::create({status}));
        auto* player = ZuvPlayer::create();
        player->setUserId(7);
        player->setLoyaltyStatusId(2);
        // The fraction shows that the balance is cut and not rounded: the label has to read
        // 1,234,567.
        player->setCredits(1234567.9);
        player->setGameData(GameData::create());
        player->getGameData()->setGiftCoinsMultiplierValue(2);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    // Runs frames of 0.05 seconds, about 20 for one second. Rounding in the subtraction may add
    // one more.
    static void play(float seconds) {
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }
    template <class Popup>
    static Popup* top() {
        return engine::Director::sharedDirector()->getPopupsQueue()->at<Popup>(0);
    }
    static void pressBack() { engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked(); }

    GUIManager* manager = locator()->getGUIManager();
    // Held strongly because an autoreleased object would otherwise not outlast the frames that
    // play() runs.
    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(VIPPopups, giveTheWelcomeBonusOnce) {
    manager->presentVipWelcomeBonusPopupLayer(owner);
    play(1);
    const auto* popup = top<NPEWelcomeBonusPopupLayer>();
    ASSERT_TRUE(popup);
    EXPECT_STREQ(popup->getCoinLabel()->getString(), "$1,234,567");
    EXPECT_LE(popup->getCoinLabel()->getSizeScaled().width, popup->getCoinLayer()->getContentSize().width);
    // The lock is fetched while the popup is open and checked again after it has closed, so both
    // checks look at the same object.
    const auto* lock = locator()->getControllers()->getDynamicPopupsController()->getPendingLock();
    EXPECT_TRUE(lock->isLocked());
    pressBack();
    EXPECT_EQ(owner->told, "") << "only its button closes it";
    // The second press comes while the popup is still closing and must not grant the bonus twice.
    popup->getCollectBtn()->activate();
    popup->getCollectBtn()->activate();
    EXPECT_EQ(owner->told, "bonus ");
    play(1.2f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    EXPECT_FALSE(lock->isLocked());
}

TEST_F(VIPPopups, closeThoughAnotherPopupComesMeanwhile) {
    manager->presentVipWelcomeBonusPopupLayer(owner);
    play(1);
    top<NPEWelcomeBonusPopupLayer>()->getCollectBtn()->activate();
    // The second popup arrives before the first has finished closing. The first must still leave
    // the queue, or the count at the end would be 1.
    auto* other = BasePopupLayer::create();
    manager->presentPopupLayer(other, true);
    play(2);
    other->dismissSelf();
    play(0.2f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

// The total is coins times 1.5 for the loyalty status times 2 for the gift multiplier, so 10,000
// becomes 30,000. The fraction goes before multiplying: 1234.9 counts as 1234 and gives 3,702,
// where 1234.9 * 3 would give 3,704. Large amounts are shortened to K or M.
TEST_F(VIPPopups, multiplyTheCoinsOfACoupon) {
    struct {
        double value;
        const char *coins, *total;
    } cases[] = {{10000, "10,000", "30,000"},
                 {1234.9, "1,234", "3,702"},
                 {5000000, "5,000K", "15,000K"},
                 {500000000, "500M", "1,500M"}};
    for (const auto& [value, coins, total] : cases) {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(String::create("Credits"));
        coupon->setRewardValue(value);
        manager->presentVipClaimCouponPopupLayer(true, coupon, owner);
        play(1);
        const auto* popup = top<NPEClaimCouponPopupLayer>();
        ASSERT_TRUE(popup);
        EXPECT_STREQ(popup->getCoinsLabel()->getString(), coins);
        EXPECT_STREQ(popup->getLoyaltyLabel()->getString(), "x1.5");
        EXPECT_STREQ(popup->getVIPMultLabel()->getString(), "x2");
        EXPECT_STREQ(popup->getCoinsTotalLabel()->getString(), total);
        // The owner is shared by the cases, so the word of the previous one has to go first.
        owner->told.clear();
        popup->getCollectBtn()->activate();
        EXPECT_EQ(owner->told, "coupon ");
        // No frames run between the press and this check: this popup leaves the queue at once,
        // unlike the welcome bonus.
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
}
