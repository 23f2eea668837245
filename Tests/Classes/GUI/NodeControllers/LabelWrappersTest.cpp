/*
 * Tests the helpers that write into labels: texts fitted to a width or a box, numbers that count,
 * countdowns, a time shared among several labels, and texts that run without end. Most helpers are
 * tied to their label through its user object, so a second create() finds the first helper, and a
 * test that wants a new one clears the user object. Values go in through the helper, step() moves
 * the time, and the checks read the label. A countdown runs by itself or takes its seconds from a
 * clock, a message or a bonus.
 */
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Classes/GUI/NodeControllers/LabelBalanceCounterWrapper.h"
#include "Classes/GUI/NodeControllers/LabelLongLongCounterWrapper.h"
#include "Classes/GUI/NodeControllers/RunningTextWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

struct LabelWrappers : BarStage {
    LabelWrappers() { scene->addChild(label); }
    std::string shown() const { return label->getString(); }

    Label* label = Label::create("12", "", 20);
};

/// A mission or the like, as far as its countdown goes.
struct Mission : Object, Expirable {
    RealTimeClock* getTimer() const override { return clock; }
    StrongPointer<RealTimeClock> clock = RealTimeClock::create(100, 1, -1);
};

}  // namespace

TEST_F(LabelWrappers, longTextsShrinkAndShortOnesGrowBack) {
    auto* wrapper = FitLabelWidthWrapper::create(label, 60);
    // Gives back the existing wrapper, which keeps its width of 60 although none is named here.
    EXPECT_EQ(FitLabelWidthWrapper::create(label), wrapper);
    wrapper->setString("1234567890");
    const float small = label->getFontSize();
    EXPECT_LT(small, 20);
    EXPECT_LE(label->getContentSize().width, 60);
    // Another text of ten characters ends at the same size; the fitting doesn't shrink further
    // from the size already reduced.
    wrapper->setString("WWWWWWWWWW");
    EXPECT_EQ(label->getFontSize(), small);
    wrapper->setString("12");
    EXPECT_EQ(label->getFontSize(), 20);
}

TEST_F(LabelWrappers, textsFitIntoABoxOnSeveralLines) {
    auto* wrapper = FitLabelHeightWrapper::create(label, 100, 50, FitLabelWidthWrapper::Adjust::Now);
    for (const char* text : {"two short words", "many more words than there is room for at first, so they shrink"}) {
        wrapper->setString(text);
        EXPECT_LE(label->getTextSize().width, 100) << text;
        EXPECT_LE(label->getTextSize().height, 50) << text;
        // More than 25 points of height, with a font no larger than 20, show that the text was
        // broken into lines and not just shrunk onto one.
        EXPECT_GT(label->getTextSize().height, 25) << text;
    }
    wrapper->setString("12");
    EXPECT_EQ(label->getFontSize(), 20);
}

TEST_F(LabelWrappers, numbersCountFromWhatIsShown) {
    auto* counter = LabelLongLongCounterWrapper::create(label, "%s coins", ",");
    counter->setValue(1000, 0);
    EXPECT_EQ(shown(), "1,000 coins");
    // From 1,000 to 3,000 in 2 seconds makes 2,000 after one. The next call starts from the number
    // shown by then, so on its way to 0 in one second it passes 1,000 halfway.
    counter->setValue(3000, 2);
    step(0.25f, 4);
    EXPECT_EQ(shown(), "2,000 coins");
    counter->setValue(0, 1);
    step(0.25f, 2);
    EXPECT_EQ(shown(), "1,000 coins");
    step(0.7f);
    EXPECT_EQ(shown(), "0 coins");
    // A negative duration leaves the shown number as it is.
    counter->setValue(5, -1);
    step();
    EXPECT_EQ(shown(), "0 coins");
}

TEST_F(LabelWrappers, numbersAreWrittenAsTheirKindIs) {
    const auto show = [this](auto create, auto value) {
        // Without this, create() would return the wrapper of the case before, with its old format.
        label->setUserObject(nullptr);
        create()->setValue(value, 0);
        return shown();
    };
    using Whole = LabelLongLongCounterWrapper;
    const auto sum = [this] { return LabelDoubleCounterWrapper::create(label, "%s", true); };
    EXPECT_EQ(show([this] { return Whole::create(label, "%s"); }, 1234567), "1234567");
    // 1234567 has more than 6 digits, so the last three become K. They are cut off, not rounded,
    // which would give 1,235K.
    EXPECT_EQ(show([this] { return Whole::create(label, "%s", 6, ",", false); }, 1234567), "1,234K");
    EXPECT_EQ(show([this] { return LabelDoubleCounterWrapper::create(label, "%s", false); }, 1.5), "1.500000");
    EXPECT_EQ(show(sum, 1234.5), "1,234.50");
    EXPECT_EQ(show(sum, 1e12), "1,000,000,000,000");
    const auto balance = [this] {
        return LabelBalanceCounterWrapper::create(label, "%s", RequiredDisplayPolicyType::TournamentsPlayer);
    };
    EXPECT_EQ(show(balance, 1234.5), "1,234");
}

TEST_F(LabelWrappers, aTimerRunsByItselfAndHides) {
    auto* timer = LabelTimerWrapper::create(label, "in %s", {.hideAtZero = true});
    // The format given here is ignored: the texts below still begin with "in".
    EXPECT_EQ(LabelTimerWrapper::create(label, "%s", {.hideAtZero = true}), timer);
    timer->setSecondsLeft(90);
    // The text is written with a frame, and a frame of no length takes nothing off the time.
    step(0);
    EXPECT_EQ(shown(), "in 01:30");
    // 59 half seconds leave 60.5, shown as 01:00 because parts of a second are dropped. The 61
    // seconds further below go past zero, where the text stops at 00:00.
    step(0.5f, 59);
    EXPECT_EQ(shown(), "in 01:00");
    EXPECT_TRUE(label->isVisible());
    step(0.5f, 122);
    EXPECT_EQ(shown(), "in 00:00");
    EXPECT_FALSE(label->isVisible());
}

TEST_F(LabelWrappers, aFittedLabelKeepsItsTimerToo) {
    auto* fitted = FitLabelWidthWrapper::create(label, 60);
    // The label already carries the fitting wrapper. The timer must neither displace it nor get
    // lost, or the second create() would make a new timer.
    auto* timer = LabelTimerWrapper::create(fitted, "%s");
    EXPECT_EQ(LabelTimerWrapper::create(fitted, "%s"), timer);
}

TEST_F(LabelWrappers, aTimerWritesItsTimeAsAsked) {
    // Hours appear unpadded once there are any: 3909 is 3600 + 309. The hours flag forces them,
    // days adds a padded field, and fullDays writes that field as "1D". At 86399, a second short
    // of a day, the field for days is left out.
    const struct {
        bool days, hours, fullDays;
        long long seconds;
        const char* text;
    } cases[] = {
        {false, false, false, 309, "05:09"},       {false, false, false, 3909, "1:05:09"},
        {false, true, false, 309, "00:05:09"},     {true, false, false, 86400, "01:00:00:00"},
        {true, false, true, 86400, "1D:00:00:00"}, {true, true, true, 86399, "23:59:59"},
    };
    for (const auto& one : cases) {
        label->setUserObject(nullptr);
        LabelTimerWrapper::create(label, "%s", {.days = one.days, .hours = one.hours, .fullDays = one.fullDays})
            ->setSecondsLeft(one.seconds);
        step(0);
        EXPECT_EQ(shown(), one.text);
    }
}

TEST_F(LabelWrappers, aTimerFollowsItsClockAsLongAsThereIsOne) {
    StrongPointer<RealTimeClock> clock = RealTimeClock::create(100, 1, -1);
    auto* timer = LabelTimerWrapper::create(label, "%s");
    auto* source = TimerUpdateProxy::WithClock::create(timer, clock);
    timer->setUpdateSource(source, true);
    EXPECT_EQ(shown(), "01:40");
    step(1, 10);
    EXPECT_NEAR(source->getSecondsLeft(), 90, 0.01);
    step(0);
    EXPECT_EQ(shown(), "01:30");
    // The source doesn't keep the clock alive. Once the clock is stopped and released, the source
    // answers -1, and the label keeps its last text instead of writing that.
    clock->setTicking(false);
    clock = nullptr;
    step(1, 5);
    EXPECT_EQ(source->getSecondsLeft(), -1);
    EXPECT_EQ(shown(), "01:30");
}

TEST_F(LabelWrappers, aTimerFollowsWhatExpires) {
    const auto newTimer = [this] {
        label->setUserObject(nullptr);
        return LabelTimerWrapper::create(label, "%s");
    };
    const auto follow = [this](LabelTimerWrapper* timer, TimerUpdateProxy::Base* source) {
        timer->setUpdateSource(source, true);
        const std::string first = shown();
        step(1, 10);
        step(0);
        return first + " " + shown();
    };
    const StrongPointer<Mission> mission = autoreleased(new Mission);
    auto* timer = newTimer();
    EXPECT_EQ(follow(timer, TimerUpdateProxy::WithExpirable::create(timer, mission)), "01:40 01:30");

    const StrongPointer<EventMessage> message = EventMessage::create();
    message->setHasTimer(1);
    message->setSecondsLeftToExpiration(50);
    message->startTickTimer();
    timer = newTimer();
    EXPECT_EQ(follow(timer, TimerUpdateProxy::Message::create(timer, message)), "00:50 00:40");

    timer = newTimer();
    // create() returns null while the message has no data and, further below, while its key names
    // a bonus that the player doesn't have. A caller has to check for both.
    EXPECT_FALSE(TimerUpdateProxy::BonusCollectable::create(timer, message));
    message->setData(EventMessageData::create());
    message->getData()->setDynamicBonusKey(String::create("Lucky"));
    EXPECT_FALSE(TimerUpdateProxy::BonusCollectable::create(timer, message));
    update([](ZuvPlayer& player) {
        auto* bonus = DynamicBonus::create();
        bonus->setKey(String::create("Lucky"));
        player.setGameData(GameData::create());
        player.getGameData()->setDynamicBonuses(Array::create({bonus}));
    });
    // The countdown follows this timer, not the 50 seconds of the message itself. The player must
    // have the bonus before its timer is asked for.
    IocContainer::sharedInstance()->getActivePlayerService()->getDynamicBonusTimer("Lucky")->setSecondsLeft(3600);
    EXPECT_EQ(follow(timer, TimerUpdateProxy::BonusCollectable::create(timer, message)), "1:00:00 59:50");
}

// ---- Timers of several labels

namespace {

struct CompoundTimers : BarStage {
    CompoundTimers() {
        scene->addChild(row);
        row->setContentSize(400, 20);
        for (auto*& label : labels) {
            label = Label::create("", "", 20);
            row->addChild(label);
        }
        // The first label gets role 4, the days, and the last one role 1, the seconds.
        for (int role = 4; role > 0; --role)
            timer->addLabel(labels[4 - role], static_cast<CompoundTimerLabelRole>(role));
    }
    std::string shown() const {
        std::string text;
        for (const auto* label : labels)
            text += label->isVisible() ? std::string(" ") + label->getString() : "";
        return text;
    }
    void hear(CompoundTimerWrapper*, double) { ++ticks; }
    void hearTheEnd(CompoundTimerWrapper*) { ended = true; }

    Node* row = Node::create();
    std::array<Label*, 4> labels;
    CompoundTimerWrapper* timer = CompoundTimerWrapper::create();
    int ticks = 0;
    bool ended = false;
};

}  // namespace

TEST_F(CompoundTimers, shareTheTimeAmongTheirLabels) {
    // 93784 is 86400 + 2 * 3600 + 3 * 60 + 4, one part for each label. The text is there without a
    // frame.
    const struct {
        double seconds;
        const char* text;
    } cases[] = {{93784, " 01 02 03 04"}, {3599, " 00 00 59 59"}, {60, " 00 00 01 00"}, {0, " 00 00 00 00"}};
    for (const auto& [seconds, text] : cases) {
        timer->setSecondsLeft(seconds);
        EXPECT_EQ(shown(), text);
    }
    // A label's own format replaces the two padded digits: 63 seconds become "01" and "3 s".
    timer->addLabelFormat(labels[3], "%lld s");
    timer->setSecondsLeft(65);
    step(1, 2);
    EXPECT_EQ(shown(), " 00 00 01 3 s");
    step(1, 70);
    EXPECT_EQ(shown(), " 00 00 00 0 s");
}

TEST_F(CompoundTimers, moveTogetherWhereThereAreNoDays) {
    timer->setHidesDays(true);
    timer->setAdjustsLabels(true);
    timer->setSecondsLeft(3599);
    EXPECT_EQ(shown(), " 00 59 59");
    // Equal margins on both sides of the row, which is 400 wide, mean that the three visible
    // labels are centred as a group.
    const float left = labels[1]->getBoundingBox().minX();
    const float right = labels[3]->getBoundingBox().maxX();
    EXPECT_NEAR(left, 400 - right, 0.01);
    EXPECT_NEAR(labels[1]->getBoundingBox().maxX(), labels[2]->getBoundingBox().minX(), 0.01);
}

TEST_F(CompoundTimers, changeTheirColourWithTheTime) {
    // Within a range the colour is mixed by time: 30 is halfway from red to yellow, and 1830
    // halfway between 60 and 3600. At exactly 60, where the ranges meet, and beyond the last range
    // the colour is white.
    timer->setColorRange(0, 60, {255, 0, 0}, {255, 255, 0});
    timer->setColorRange(60, 3600, {255, 255, 0}, colors::white);
    // A colour of its own takes this label out of the ranges.
    timer->addLabelColor(labels[0], "0000ff");
    const struct {
        double seconds;
        Color3 color;
    } cases[] = {{30, {255, 128, 0}}, {60, colors::white}, {1830, {255, 255, 128}}, {4000, colors::white}};
    for (const auto& [seconds, color] : cases) {
        timer->setSecondsLeft(seconds);
        EXPECT_EQ(labels[3]->getFillColor(), color) << seconds;
    }
    EXPECT_EQ(labels[0]->getFillColor(), (Color3{0, 0, 255}));
}

// ---- Running texts

TEST_F(LabelWrappers, textsRunThroughTheirAreaWithoutAnEnd) {
    auto* area = Node::create();
    area->setContentSize(200, 20);
    scene->addChild(area);
    label->removeFromParent();
    area->addChild(label);
    auto* texts = Array::create({String::create("first"), String::create("the second one")});
    const StrongPointer<RunningTextWrapper> line = RunningTextWrapper::create(label, texts);
    EXPECT_FALSE(label->isVisible());
    line->run();
    step(0, 2);

    // The hidden label stays as child 0; the moving view comes after it.
    auto* view = area->getChildren()->at<InfiniteScrollView::Layer>(1);
    const auto* row = view->getContentLayerAtIndex(0);
    // The texts repeat, so several cells can read "first". The leftmost one not yet past the left
    // edge counts, and 1000 means that there is none.
    const auto placeOfFirst = [&] {
        float place = 1000;
        for (auto* cell : row->getChildren()->all<Label>())
            if (std::string(cell->getString()) == "first" && cell->getPositionX() >= 0)
                place = std::min(place, cell->getPositionX());
        return place;
    };
    const float start = placeOfFirst();
    // Ten steps make one second, in which the row moves 20 points to the left.
    step(0.1f, 10);
    EXPECT_NEAR(placeOfFirst(), start - 20, 0.5);
    // At 20 points a second, length * 5 steps of 0.1 seconds cover ten times the total length, so
    // the texts must have come round again to be found.
    step(0.1f, static_cast<int>(line->getTotalLength() * 5));
    EXPECT_LT(placeOfFirst(), 1000);
    line->stop();
    const float still = placeOfFirst();
    step(0.1f, 3);
    EXPECT_EQ(placeOfFirst(), still);
}
