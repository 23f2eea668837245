/*
 * Checks in which order event tickers appear, replace each other and leave. The tests hand events
 * to a stack node and let time pass in steps of a tenth of a second, as the tickers come, stay and
 * go over time. A Screen object collects the coupon names of finished tickers, the shares and the
 * end of the queue in one log. The layout and its configuration are written before the stack is
 * used.
 */
#include "Classes/GUI/Widgets/EventTickersStackNode.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Tests/Classes/GUI/BarStage.h"

using engine::String;

namespace {

struct EventTickers : BarStage {
    // Logs the coupon of a finished ticker, a dot once all are through, and shares with a word in
    // front, so one string gives the whole course of events.
    struct Screen : engine::Object, EventTickersStackNodeDelegate {
        void onEventTikerWillShow(EventTickerLayer*) override {}
        void onEventTikerFinished(EventTickerLayer* ticker) override { log += ticker->getCouponName()->getText(); }
        void onAllEventTikersShown() override { log += '.'; }
        void share(String* coupon, TickerEvent*) { log += "share " + coupon->getText() + ' '; }
        std::string log;
    };
    EventTickers() {
        configure(R"({"ShareEventTicker": {"TagPaths": {"CenterSectionNode": "1", "ShareModeTextsNode": "1",
                                                        "ShareTitleLabel": "1"}}})");
        writeLayout("ShareEventTicker.ccbi",
                    "Node\n  size 400 80\n  Node 1\n    size 400 80\n    Node 1\n"
                    "      size 400 80\n      Label 1\n        font Arial\nend\n");
        stack = EventTickersStackNode::create(static_cast<EventTickersStackNodeDelegate*>(screen));
        stack->setContentSize(960, 640);
        stack->setTopBarHeight(76);
        scene->addChild(stack);
    }

    void show(TickerEvent* event, const char* coupon) {
        stack->showTicker(event, String::create(coupon), nullptr, DELEGATE(screen.getObject(), share));
    }
    // Names the current ticker by its coupon, or gives an empty string if there is none.
    std::string active() {
        return stack->getActiveTicker() ? stack->getActiveTicker()->getCouponName()->getText() : "";
    }

    StrongPointer<Screen> screen = engine::autoreleased(new Screen);
    EventTickersStackNode* stack;
};

}  // namespace

TEST_F(EventTickers, comeOneAfterTheOtherTheImportantOnesFirst) {
    show(TickerEvent::bonusCompleted(5), "a");
    step(0.1f, 10);
    // The ticker hangs below the top bar, at 640 - 76, and its 80 high layout is scaled to the
    // bar's 76.
    EXPECT_FLOAT_EQ(stack->getActiveTicker()->getPositionY(), 640 - 76);
    EXPECT_FLOAT_EQ(stack->getActiveTicker()->getSizeScaled().height, 76);
    show(TickerEvent::bonusCompleted(5), "b");
    EXPECT_EQ(active(), "b") << "news push news away";
    // c takes the place of b at once, while d and e queue up behind it. Eight seconds are enough
    // for one ticker to finish and the next to take over.
    show(TickerEvent::newGameUnlocked(nullptr), "c");
    show(TickerEvent::newGameUnlocked(nullptr), "d");
    show(TickerEvent::bonusCompleted(5), "e");
    EXPECT_EQ(active(), "c") << "these wait for each other";
    step(0.1f, 80);
    EXPECT_EQ(active(), "d");
    step(0.1f, 80);
    EXPECT_EQ(active(), "e");
    stack->eventTickerShareClicked(stack->getActiveTicker());
    step(0.1f, 80);
    // In turn: c and d finish, e is shared and then finishes, and the dot ends the queue. a and b
    // were replaced and so are not reported as finished.
    EXPECT_EQ(screen->log, "cdshare e e.") << "what was pushed away doesn't return";
    EXPECT_EQ(stack->getChildrenCount(), 0u);
}

TEST_F(EventTickers, goWhenTheyAreClosedBeforeTheyStand) {
    show(TickerEvent::bonusCompleted(5), "a");
    // After 0.2 seconds the ticker is still on its way in. Closing it now must still remove it.
    step(0.1f, 2);
    stack->eventTickerCloseClicked(stack->getActiveTicker());
    step(0.1f, 10);
    EXPECT_EQ(stack->getChildrenCount(), 0u);
}

TEST_F(EventTickers, leaveTheReelsHoweverFastThePlayerSpins) {
    show(TickerEvent::bonusCompleted(5), "a");
    // The calls come 0.4 seconds apart. If a repeated call started the way out again, the ticker
    // might never get away.
    for (int round = 0; round < 5; ++round) {
        stack->makeWay();
        step(0.1f, 4);
    }
    EXPECT_EQ(active(), "");
}

TEST_F(EventTickers, ofOneKindAreFewInASession) {
    setConfigured("MaxPublishPerGame", "1");
    for (int i = 0; i < 2; ++i)
        show(TickerEvent::bonusCompleted(5), "a");
    // Eight seconds clear away what the loop has shown, so an empty name after the next call means
    // that it was refused.
    step(0.1f, 80);
    EXPECT_EQ(active(), "");
    show(TickerEvent::bonusCompleted(5), "a");
    EXPECT_EQ(active(), "");
    // The limit counts per kind of event, so another kind still gets through.
    show(TickerEvent::newGameUnlocked(nullptr), "a");
    EXPECT_EQ(active(), "a");
}

TEST_F(EventTickers, ofANewLevelMissNoButton) {
    writeLayout("LevelClearedEventTicker.ccbi", "Node\n  size 400 80\nend\n");
    std::string missing;
    // Gathers the log lines, as a node missing from the layout would be named there. The lambda
    // refers to a local string, so the former sink has to be put back before the test ends.
    const auto sink = engine::setLogSink([&](std::string_view line) { missing += line; });
    show(TickerEvent::levelCleared(2, 500), "a");
    step(0.1f, 10);
    engine::setLogSink(sink);
    EXPECT_EQ(active(), "a");
    EXPECT_EQ(missing.find("TickerShareButton"), missing.npos) << missing;
    EXPECT_EQ(missing.find("RightSectionNode"), missing.npos) << missing;
}
