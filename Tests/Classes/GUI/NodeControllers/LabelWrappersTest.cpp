#include "Classes/GUI/NodeControllers/FitLabelWidthWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/RealTimeClock.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

struct LabelWrappers : BarStage {
    LabelWrappers() { scene->addChild(label); }
    std::string shown() const { return label->getString(); }

    Label* label = Label::create("12", "", 20);
};

}  // namespace

TEST_F(LabelWrappers, longTextsShrinkAndShortOnesGrowBack) {
    auto* wrapper = FitLabelWidthWrapper::create(label, 60);
    EXPECT_EQ(FitLabelWidthWrapper::create(label), wrapper);
    wrapper->setString("1234567890");
    const float small = label->getFontSize();
    EXPECT_LT(small, 20);
    EXPECT_LE(label->getContentSize().width, 60);
    wrapper->setString("WWWWWWWWWW");
    EXPECT_EQ(label->getFontSize(), small);
    wrapper->setString("12");
    EXPECT_EQ(label->getFontSize(), 20);
}

TEST_F(LabelWrappers, aTimerRunsByItselfAndHides) {
    auto* timer = LabelTimerWrapper::create(label, "in %s", false, false, 0, true, false);
    EXPECT_EQ(LabelTimerWrapper::create(label, "%s", false, false, 0, true, false), timer);
    timer->setSecondsLeft(90);
    step(0);
    EXPECT_EQ(shown(), "in 01:30");
    step(0.5f, 59);
    EXPECT_EQ(shown(), "in 01:00");
    EXPECT_TRUE(label->isVisible());
    step(0.5f, 122);
    EXPECT_EQ(shown(), "in 00:00");
    EXPECT_FALSE(label->isVisible());
}

TEST_F(LabelWrappers, aTimerWritesItsTimeAsAsked) {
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
        LabelTimerWrapper::create(label, "%s", one.days, one.hours, 0, false, one.fullDays)
            ->setSecondsLeft(one.seconds);
        step(0);
        EXPECT_EQ(shown(), one.text);
    }
}

TEST_F(LabelWrappers, aTimerFollowsItsClockAsLongAsThereIsOne) {
    StrongPointer<RealTimeClock> clock = RealTimeClock::create(100, 1, -1);
    auto* timer = LabelTimerWrapper::create(label, "%s", false, false, 0, false, false);
    auto* source = TimerUpdateProxy::WithClock::create(timer, clock);
    timer->setUpdateSource(source, true);
    EXPECT_EQ(shown(), "01:40");
    step(1, 10);
    EXPECT_NEAR(source->getSecondsLeft(), 90, 0.01);
    step(0);
    EXPECT_EQ(shown(), "01:30");
    clock->setTicking(false);
    clock = nullptr;
    step(1, 5);
    EXPECT_EQ(source->getSecondsLeft(), -1);
    EXPECT_EQ(shown(), "01:30");
}
