/*
 * Plays the punch programme through the real popups, with a player who taps as a person would and
 * a server whose answers a test can replace. earnPunches() has the server set pending punches and
 * waits until the controller knows of them. A test then opens the popups, and playPopups() presses
 * its way through them with findWayOn() and reports which types came. The state is asked of the
 * controller anew each time, because answers from the server change it while the frames run.
 */
#include <gmock/gmock.h>

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Server/FeatureServices.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Host/Visit.h"

using testing::ElementsAre;
using enum PunchProgramPopupType;

namespace {

/// A player in the lobby who goes through the popups of the punch programme.
struct PunchFlow : Visit {
    PunchFlow() { enter(); }

    static PunchProgramController* controller() { return locator()->getControllers()->getPunchProgramController(); }
    static const ActivePunchCard* card() { return controller()->getPunchProgram()->getActivePunchCard(); }

    struct Caller : engine::Object {
        void answered(ServerAPIResult* result) {
            locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
        }
    };
    /// What purchases bring.
    static void earnPunches(int count) {
        // Held until the wait below is over, since the answer arrives during it and is delivered
        // to this object.
        const StrongPointer<Caller> caller = engine::autoreleased(new Caller);
        locator()->getRemoteEngineServices()->getPunchProgramService()->setPendingPunchesForTest(
            0, 0, count, DELEGATE(caller.getObject(), answered));
        EXPECT_TRUE(soon([] { return controller()->hasPendingPunches(); }));
    }

    static FramedPunchPopupLayer* popup() {
        const engine::AutoreleasePool own;  // else the copy of the queue keeps the popups
        return engine::Director::sharedDirector()->getPopupsQueue()->at<FramedPunchPopupLayer>(0);
    }
    /// The large button of prizes and draws, else the one that closes; null while there is nothing to do.
    engine::MenuItem* findWayOn() const {
        // The status card is left by its close button, so its wide buttons must not be mistaken
        // for the way on. The caller has to make sure that a popup is there.
        if (popup()->getPunchProgramPopupType() != StatusCard)
            for (const auto& button : player.getButtons())
                if (button.node->getContentSize().width > 150)
                    return engine::cast<engine::MenuItem>(button.node);
        return player.reach(popup()->getCloseButton()) ? popup()->getCloseButton() : nullptr;
    }

    /// Goes on until no popup is left. Answers what came, one after the other.
    std::vector<PunchProgramPopupType> playPopups() const {
        std::vector<PunchProgramPopupType> seen;
        // Between two popups there may be none for a while, although the controller still has some
        // to show; the wait bridges that gap. It ends with a popup or with the controller being
        // done, and the second test tells the two apart.
        while (soon([] { return popup() || !controller()->hasDisplayedPopups(); }) && popup()) {
            const auto* present = popup();
            // A popup may still be there after a successful tap and come round again, so repeats
            // in a row count once. A status card, a prize and another status card still give three
            // entries.
            if (seen.empty() || seen.back() != present->getPunchProgramPopupType())
                seen.push_back(present->getPunchProgramPopupType());
            // Comparing first matters: if the popup has gone by itself, findWayOn() isn't called
            // and can't reach for a popup that is no longer there. When neither happens in time,
            // the player is stuck and the loop gives up.
            if (!soon([&] { return popup() != present || player.tap(findWayOn()); }))
                break;
        }
        return seen;
    }
};

}  // namespace

TEST_F(PunchFlow, leadsOverEachPrizeToTheNextCard) {
    struct Listener : engine::Object, PunchProgramControllerListener {
        void onPunchProgramPopupsCompleted() override { isDone = true; }
        bool isDone = false;
    };
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    controller()->addListener(listener);
    const int first = card()->getCardId();
    earnPunches(8);  // seven for this card, and one for the next
    controller()->loadPunchProgramPopupIfAvailable();
    ASSERT_TRUE(waitFor([] { return popup(); }));
    EXPECT_THAT(playPopups(), ElementsAre(StatusCard, MiddleCardCongratulation, StatusCard, FinalCardCongratulation,
                                          Raffle, StatusCard));
    EXPECT_TRUE(waitFor([&] { return listener->isDone; }));
    EXPECT_NE(card()->getCardId(), first);
    // Of the eight punches seven filled the first card, and the last one was carried over to the
    // card just drawn.
    EXPECT_EQ(card()->getPunchesCompleted(), 1);
    EXPECT_FALSE(controller()->hasPendingPunches());
}

namespace {

struct Listener : engine::Object, PunchProgramControllerListener {
    void onPunchProgramPopupsCompleted() override { ++calls; }
    int calls = 0;
};

}  // namespace

TEST_F(PunchFlow, letsThePlayerGoOnWhenAPunchIsRefused) {
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    controller()->addListener(listener);
    earnPunches(1);
    // Atomic, so that the count holds even if the server answers on a thread of its own.
    std::atomic<int> attempts = 0;
    server.setMethod("SetPunch", [&](const auto&) {
        ++attempts;
        return Json();
    });
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(waitFor([] { return popup(); }));
    EXPECT_THAT(playPopups(), ElementsAre(StatusCard));
    // One refusal is enough to stop: the punch is not sent again while the popups are played to
    // their end.
    EXPECT_EQ(attempts, 1);
    EXPECT_GT(listener->calls, 0) << "a game may go on";
    EXPECT_FALSE(controller()->hasPendingPopups()) << "he has put it aside";
    // Putting the popups aside lasts only until the state is next updated; the punch itself is
    // still owed.
    controller()->updateState();
    EXPECT_TRUE(controller()->hasPendingPopups());
}

TEST_F(PunchFlow, goesOnAfterTheConnectionWasLostUnderAStamp) {
    earnPunches(2);
    const auto connect = [&](const char* network) { phone.tell("getNetworkStatus", {{"status", network}}); };
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(waitFor([] { return popup(); }));
    const int before = card()->getPunchesCompleted();
    // Waits for the first of the two punches to be counted, so that the connection breaks while
    // the card is still being stamped.
    ASSERT_TRUE(waitFor([=] { return card()->getPunchesCompleted() > before; }));
    connect("none");
    ASSERT_TRUE(waitFor([] { return !popup(); })) << "it says so";
    connect("wifi");
    player.pressBack();
    playPopups();
    EXPECT_FALSE(popup());
    // Neither punch is lost or counted twice, whichever of them the break interrupted.
    EXPECT_EQ(card()->getPunchesCompleted(), before + 2);
}

TEST_F(PunchFlow, goesOnWhenAPurchaseEndsUnderAStamp) {
    earnPunches(3);
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(waitFor([] { return card()->getIsMiddleCompleted(); }));
    // Stands for the end of a purchase, which asks for the popups while they are already open.
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(soon([] { return popup() && popup()->getPunchProgramPopupType() == MiddleCardCongratulation; }));
    ASSERT_TRUE(soon([&] { return player.tap(popup()->getCloseButton()); })) << "the prize can wait";
    playPopups();
    EXPECT_FALSE(popup());
}

TEST_F(PunchFlow, goesOnWhenAPurchaseEndsWhileACardIsDrawn) {
    earnPunches(8);
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(soon([&] {
        const bool isThere = popup() && popup()->getPunchProgramPopupType() == Raffle;
        // Taps its way through the earlier popups but leaves the raffle untouched, as the draw has
        // to start under the slow connection set below.
        if (popup() && !isThere)
            player.tap(findWayOn());
        return isThere;
    }));
    world.setConnection({.quickest = 2, .slowest = 2});
    ASSERT_TRUE(soon([&] { return player.tap(findWayOn()); }));
    // Half of the 2 seconds that an answer now takes, so the popups are asked for again while the
    // draw is still unanswered.
    player.wait(1);
    controller()->showPunchProgramPopup();
    playPopups();
    EXPECT_FALSE(popup());
}

TEST_F(PunchFlow, paysAPrizeOnlyWhenItIsSettled) {
    earnPunches(3);
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(soon([] { return popup() && popup()->getPunchProgramPopupType() == MiddleCardCongratulation; }));
    const double before = coins();
    server.setMethod("SettlePunchProgramReward", [](const auto&) { return Json(); });
    // Keeps the popup alive, and with it the collect button. Otherwise a new popup could come to
    // lie at the same address and pass the comparison at the end.
    const StrongPointer<FramedPunchPopupLayer> prize = popup();
    ASSERT_TRUE(soon([&] { return findWayOn(); }));
    auto* collect = findWayOn();
    // Without the delay the refusal could arrive before the test has seen the button disabled.
    server.setTrouble({.delay = std::chrono::seconds(1)});
    EXPECT_TRUE(player.tap(collect));
    EXPECT_FALSE(collect->isEnabled());
    EXPECT_TRUE(soon([&] { return collect->isEnabled(); })) << "he may try again";
    EXPECT_EQ(popup(), prize.getObject());
    EXPECT_EQ(coins(), before);
}

TEST_F(PunchFlow, showsEveryCouponAndThenItsPunchesOnTheCard) {
    struct Claim : engine::Object {
        void answered(ServerAPIResult* result) {
            auto* coupon = GameCoupon::create();
            coupon->setStatus(engine::String::create("Accepted"));
            coupon->setRewardTypeString(engine::String::create("Punches"));
            coupon->setPlayer(result->getPlayer());
            locator()->getLobbyEngine()->displayClaimedCoupon(coupon);
        }
    };
    ASSERT_TRUE(waitFor([] { return !controller()->isLoadingResources(); }));
    const int before = card()->getPunchesCompleted();
    const StrongPointer<Claim> claim = engine::autoreleased(new Claim);
    // Each request sets the number of pending punches to 1 and doesn't add to it, so there are two
    // coupons to show but only one punch for the card.
    for (const int punches : {1, 1})
        locator()->getRemoteEngineServices()->getPunchProgramService()->setPendingPunchesForTest(
            0, 0, punches, DELEGATE(claim.getObject(), answered));
    ASSERT_TRUE(waitFor([] { return popup(); }));
    EXPECT_THAT(playPopups(), ElementsAre(PunchAdded, StatusCard, PunchAdded));
    EXPECT_EQ(card()->getPunchesCompleted(), before + 1);
}

TEST_F(PunchFlow, opensOnceForTwoQuickPresses) {
    controller()->showPunchProgramPopup();
    controller()->showPunchProgramPopup();
    ASSERT_TRUE(waitFor([] { return popup(); }));
    // Lets 200 frames go by, time enough for the second answer to arrive. The counter lives in the
    // lambda, hence mutable.
    waitFor([&, frames = 0]() mutable { return ++frames > 200; });
    EXPECT_TRUE(controller()->hasDisplayedPopups()) << "the second answer doesn't close it";
}

TEST_F(PunchFlow, showsTheCollectionsInPicturesOfTheirOwn) {
    ASSERT_TRUE(waitFor([] { return !controller()->isLoadingResources(); }));
    auto* pictures = controller()->getPunchProgramSpriteProvider();
    // Held to the end of the test, so that the sheets stay loaded while their frames are looked up
    // by name.
    const StrongPointer<AtlasRetainProxy> sheets = pictures->getAtlasRetainProxy();
    auto* collection = controller()->getPunchProgram()->getPunchCollections()->at<PunchCollection>(0);
    const auto isShown = [](const engine::Sprite* sprite, const char* frame) {
        return sprite->getDisplayFrame() == engine::SpriteFrameCache::shared().getFrame(frame);
    };
    EXPECT_TRUE(isShown(pictures->getCollectionCardSprite(collection, card(), false),
                        "punch_program/collections/orchard/cards/normal/orchard_plum.png"));
    // No such archive exists, so the title has to come from the default collection.
    collection->setPath(engine::String::create("punch_program/collections/missing.zip"));
    EXPECT_TRUE(isShown(pictures->getCollectionTitleSprite(collection),
                        "punch_program/collections/_DefaultCollection/title.png"));
}

TEST_F(PunchFlow, leadsFromPageToPage) {
    // Marks the steps that use the close button. The loop recognises it by comparing pointers, not
    // text, so the table has to use this very constant.
    constexpr const char* close = "";
    struct {
        const char* button;
        PunchProgramPopupType page;
    } ways[] = {{"HOW IT WORKS", HowToCollect},
                {close, Collection},
                {"MY CARD", StatusCard},
                {close, Collection},
                {"HOW IT WORKS", HowToCollect}};
    // With no punches pending this opens the collection page, not the status card that the other
    // tests begin with.
    controller()->showPunchProgramPopup();
    const auto sees = [&](PunchProgramPopupType page) {
        return soon([=] { return popup() && popup()->getPunchProgramPopupType() == page; });
    };
    ASSERT_TRUE(sees(Collection));
    for (const auto& [button, page] : ways) {
        ASSERT_TRUE(soon([&] { return button == close ? player.tap(popup()->getCloseButton()) : player.tap(button); }))
            << button;
        ASSERT_TRUE(sees(page)) << button << " before page " << static_cast<int>(page);
    }
    EXPECT_TRUE(taps("BUY NOW"));
    // The lambda above hides the fixture's function of the same name, so it has to be named in
    // full.
    EXPECT_TRUE(Visit::sees("Coin Store"));
}
