/*
 * Flies coins from one place to another and checks their number, their path, their timing and what
 * the player gets for them. The first tests create the animation layer directly through fly(); the
 * later ones go through the GUI manager, which also changes the player. Counter is the delegate
 * that hears of each arrival, and it is reset between cases. A flight counts as finished when no
 * layer is left above the scene.
 */
#include "Classes/Features/Gifts/FreeSpinsAnimationLayer.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/GUI/Widgets/BalanceCoinsAnimationLayer.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;
using Flight = CollectedCoinsAnimationType;

namespace {

struct Counter : Object, CollectedCoinsAnimationDelegate {
    void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) override {
        // Arrivals must come in order from 0, so a skipped or repeated coin fails here.
        EXPECT_EQ(index, arrived++);
        // Taken from the layer while it still exists, for checks made after it is gone.
        total = layer->getTotalCoinsCount();
    }
    int arrived = 0;
    int total = 0;
};

struct Screen : HUDHandlerSceneLayer {
    SIMPLE_CREATE(Screen)
};

struct CollectedCoins : BarStage {
    CollectedCoins() {
        // A name without a section of its own, as well as an empty one, uses "_default". The
        // section "odd" has equal bounds, a batch size of 0 and its own coin size.
        configure(R"({
            "CollectedCoinsAnimation": {
                "_default": {"MinCoinsCount": "5", "MaxCoinsCount": "10", "CoinsBatchSize": "3", "CoinScale": "0.5",
                    "RisingTime": "0.4", "HangingTime": "0.1", "AvgVelocity": "1000", "SpawningInterval": "0.1",
                    "LaunchingInterval": "0.1", "UncloudingInterval": "0.01", "RisingHeigthMedian": "0.1",
                    "RisingHeigthMaxDelta": "0.05", "OriginalCoinWidth": "0", "OriginalCoinHeight": "0",
                    "CoinAnimation": "coin.png"},
                "odd": {"MinCoinsCount": "4", "MaxCoinsCount": "4", "CoinsBatchSize": "0", "OriginalCoinWidth": "30",
                    "OriginalCoinHeight": "20"}},
            "FloatingDuplicates": {
                "Level": {"InterfaceFileName": "element.ccbi", "TagPaths": {"ActiveBtn": "1,1"}},
                "Balance": {"InterfaceFileName": "element.ccbi", "TagPaths": {"ActiveBtn": "1,1", "BalanceLabel": "2"}},
                "Gifts": {"InterfaceFileName": "element.ccbi", "TagPaths": {"ActiveBtn": "1,1", "GiftsBadgeNode": "3"},
                    "Location": {"Position": {"ScreenWidthFactors": "{0.5,0}"}}}}})");
        // The tags match the paths above: "1,1" is the item inside the menu, "2" the label and "3"
        // the node for the badge.
        writeLayout("element.ccbi", "Node\n  size 90 30\n  Menu 1\n    MenuItem 1\n  Label 2\n  Node 3\nend\n");
        scene->addChild(Screen::create());
        scene->addChild(place);
        // The same rectangle that fly() starts from.
        place->setPosition(100, 50);
        place->setContentSize(40, 20);
    }
    // A count of 0 leaves the number to the configuration; any other count used here is taken as
    // it is, even 20 where the maximum is 10.
    CollectedCoinsAnimationLayer* fly(const char* name, Flight flight, int count) const {
        return CollectedCoinsAnimationLayer::create(name, Rect(100, 50, 40, 20), Rect(500, 300, 60, 40), 7.0, flight,
                                                    counter, count, false, false, false);
    }
    // The scene itself is one child of the root, hence the subtraction.
    unsigned layersAboveTheScene() const { return director->getRootNode()->getChildrenCount() - 1; }
    static const ZuvPlayer* player() {
        return IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer();
    }

    StrongPointer<Counter> counter = autoreleased(new Counter);
    Node* place = Node::create();
};

}  // namespace

TEST_F(CollectedCoins, arriveOneByOne) {
    // The maximum itself isn't reached: bounds of 5 and 10 give 5 to 9 coins, while equal bounds
    // of 4 give 4.
    struct {
        const char* name;
        Flight flight;
        int asked, least, most;
    } cases[] = {{"", Flight::RiseAndFly, 0, 5, 9},
                 {"nothing", Flight::ArcFlight, 0, 5, 9},
                 {"", Flight::DirectFlight, 20, 20, 20},
                 {"odd", Flight::RiseAndFly, 0, 4, 4},
                 {"odd", Flight::DirectFlight, 1, 1, 1}};
    for (const auto& [name, flight, asked, least, most] : cases) {
        *counter = {};
        // Read before any frame runs, since the layer is gone once the coins have arrived.
        const int count = fly(name, flight, asked)->getTotalCoinsCount();
        EXPECT_GE(count, least) << name;
        EXPECT_LE(count, most) << name;
        step(0.05f, 100);
        EXPECT_EQ(counter->arrived, count) << name;
        EXPECT_EQ(counter->total, count) << name;
        EXPECT_EQ(layersAboveTheScene(), 0u) << name;
    }
}

TEST_F(CollectedCoins, flyFromTheirPlaceToTheOther) {
    for (const auto flight : {Flight::RiseAndFly, Flight::DirectFlight, Flight::ArcFlight}) {
        *counter = {};
        auto* layer = fly("", flight, 10);
        step();
        // The direct flight starts with a single coin, the others with a batch of three.
        ASSERT_EQ(layer->getChildrenCount(), flight == Flight::DirectFlight ? 1u : 3u);
        // Held strongly, so that its last position can be read after the layer has gone.
        const StrongPointer<Node> coin = layer->getChildren()->at<Node>(0);
        EXPECT_TRUE(Rect(100, 50, 40, 20).containsPoint(coin->getPosition()));
        step(0.05f, 6);
        // Another 0.3 seconds at intervals of 0.1 bring three more launches: 1 + 3 = 4 single
        // coins, or batches of 3 + 3 + 3 + 1 = 10.
        EXPECT_EQ(layer->getChildrenCount(), flight == Flight::DirectFlight ? 4u : 10u);
        step(0.01f, 500);
        // The centre of the target: 500 + 60 / 2 and 300 + 40 / 2.
        EXPECT_NEAR(coin->getPosition().distance({530, 320}), 0, 0.01f);
    }
    // An original size of 0 by 0 makes the coin as large as the target; a given size is multiplied
    // by the device's scale.
    EXPECT_EQ(fly("", Flight::RiseAndFly, 1)->getSpriteSize(), (Size{60, 40}));
    EXPECT_EQ(fly("odd", Flight::RiseAndFly, 1)->getSpriteSize(), Size(30, 20) * NodeUtils::deviceScaleFactor());
}

TEST_F(CollectedCoins, tellHowLongTheyFly) {
    fly("", Flight::RiseAndFly, 1);
    EXPECT_TRUE(CollectedCoinsAnimationLayer::isAnimating());
    // The time left follows the clock without any frame being run. It starts at 3.5 seconds, so 1
    // second leaves 2.5 and 4 seconds leave -0.5: it isn't held at zero.
    Clock::advance(1);
    EXPECT_EQ(CollectedCoinsAnimationLayer::animatingTimeLeft(), 2.5);
    Clock::advance(3);
    EXPECT_EQ(CollectedCoinsAnimationLayer::animatingTimeLeft(), -0.5);
    EXPECT_FALSE(CollectedCoinsAnimationLayer::isAnimating());
}

TEST_F(CollectedCoins, giveThePlayerEachRewardOnce) {
    const auto present = [&](CollectedCoinsAnimationDelegate* delegate, bool ignoreCollect) {
        manager->presentOverlayBalanceAnimation(place, 100,
                                                {.delegate = delegate, .count = 3, .ignoreCollect = ignoreCollect});
    };
    // With a delegate the credits come during the flight, without one they are there at once. With
    // ignoreCollect they aren't added in either case, and a null place gives neither coins nor
    // credits.
    struct {
        const char* what;
        std::function<void()> present;
        double atOnce, later;
    } cases[] = {
        {"somebody counts", [&] { present(counter, false); }, 0, 100},
        {"nobody counts", [&] { present(nullptr, false); }, 100, 100},
        {"the player has them", [&] { present(counter, true); }, 0, 0},
        {"the player has them, and nobody counts", [&] { present(nullptr, true); }, 0, 0},
        {"on the screen",
         [&] { manager->presentCollectedCoinsAnimation(place, 100, {.type = Flight::DirectFlight, .count = 3}); }, 100,
         100},
        {"from nowhere", [&] { manager->presentOverlayBalanceAnimation(nullptr, 100, {.count = 3}); }, 0, 0},
    };
    for (const auto& one : cases) {
        *counter = {};
        update([](ZuvPlayer& changed) { changed.setCredits(1000); });
        one.present();
        // Checked before the first frame, to tell credits given at once from those that come with
        // the coins.
        EXPECT_EQ(player()->getCredits(), 1000 + one.atOnce) << one.what;
        step(0.1f, 60);
        EXPECT_EQ(player()->getCredits(), 1000 + one.later) << one.what;
        EXPECT_EQ(layersAboveTheScene(), 0u) << one.what;
    }
}

TEST_F(CollectedCoins, bringLevels) {
    update([](ZuvPlayer& changed) {
        changed.setRank(String::create("7"));
        changed.setXP(90);
    });
    // Two levels lift rank 7 to 9, and the 5 replaces the 90 points of experience instead of being
    // added to them.
    manager->presentOverlayLevelAnimation(place, 2, 5, {.type = Flight::DirectFlight, .delegate = counter});
    EXPECT_EQ(layersAboveTheScene(), 3u);
    step(0.05f, 100);
    EXPECT_EQ(counter->total, 2);
    EXPECT_EQ(player()->getRankNumber(), 9);
    EXPECT_EQ(player()->getXP(), 5);
    EXPECT_EQ(layersAboveTheScene(), 0u);
}

TEST_F(CollectedCoins, bringFreeRounds) {
    const auto gift = [](const char* id) {
        auto* request = PendingRequest::create();
        request->setRequestId(String::create(id));
        return request;
    };
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    // One request is already waiting and is also in the new list, so the end count must be 3 and
    // not 4.
    service->setPendingRequest(Array::create({gift("from a friend")}));
    auto* rounds = Array::create({gift("won"), gift("from a friend"), gift("won too")});  // all that wait
    manager->presentOverlayFreeSpinsAnimation(place, 2, rounds, {.type = Flight::DirectFlight, .delegate = counter});
    step();
    // The manager's call isn't used for its result, so the layer has to be looked up in the tree.
    const auto* layer = NodeUtils::findRecursively(
        director->getRootNode(), [](Node* node) { return dynamic_cast<CollectedCoinsAnimationLayer*>(node); });
    ASSERT_TRUE(layer);
    const StrongPointer<Node> coin = layer->getChildren()->at<Node>(0);
    step(0.05f, 100);
    // The configured location puts the gifts' element at half the screen's width; the 60 leaves
    // room for its own size.
    EXPECT_NEAR(coin->getPositionX(), director->getWinSize().width / 2, 60) << "to the gifts";
    EXPECT_EQ(counter->total, 2);
    EXPECT_EQ(service->getPendingRequest()->count(), 3u);
    EXPECT_EQ(layersAboveTheScene(), 0u);
}
