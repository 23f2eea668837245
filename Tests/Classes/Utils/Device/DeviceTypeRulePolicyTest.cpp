/*
 * Checks how the policy sorts devices by density, frame and window size, and which platform bits
 * it accepts. The first test runs a table of screens, each through a policy of its own that gets
 * its inputs before initialize() makes the decisions. The second test uses the container's policy
 * and changes its device family between the checks.
 */
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"

// Container and director are shared by the whole process, so both are reset, or sizes set by one
// test would reach the next.
struct DeviceTypeRulePolicyTest : testing::Test {
    engine::AutoreleasePool pool;
    DeviceTypeRulePolicy* policy = IocContainer::sharedInstance()->getDeviceTypeRulePolicy();

    ~DeviceTypeRulePolicyTest() override {
        IocContainer::reset();
        engine::Director::reset();
    }
};

TEST_F(DeviceTypeRulePolicyTest, decidesFromTheScreen) {
    // Neighbouring rows enclose the limits. With a known density, 1080 x 1920 at 320 dpi has a
    // diagonal of about 6.9 inches and is a phone, while 800 x 1280 at 213 dpi has about 7.1 and
    // is a tablet. A window ratio of 1280/800 = 1.6 is still Standard, and 1280/780, about 1.64,
    // is Wide. The frame 799 x 480 lies one pixel below the 800 x 480 that counts as powerful.
    struct {
        int dpi;
        engine::Size frame, window;
        DeviceType type;
        PPI ppi;
        AspectRatio ratio;
        bool powerful;
    } cases[] = {
        {0, {}, {1024, 768}, DeviceType::Tablet, PPI::Standard, AspectRatio::Standard, false},
        {0, {}, {1136, 640}, DeviceType::Phone, PPI::High, AspectRatio::Wide, false},
        {0, {}, {1334, 750}, DeviceType::Tablet, PPI::Standard, AspectRatio::Wide, false},
        {0, {799, 480}, {480, 320}, DeviceType::Phone, PPI::Standard, AspectRatio::Standard, false},
        {320, {1080, 1920}, {1136, 640}, DeviceType::Phone, PPI::High, AspectRatio::Wide, true},
        {213, {800, 1280}, {1280, 800}, DeviceType::Tablet, PPI::High, AspectRatio::Standard, true},
        {190, {800, 480}, {1280, 780}, DeviceType::Phone, PPI::High, AspectRatio::Wide, true},
        {160, {1024, 600}, {1280, 780}, DeviceType::Tablet, PPI::Standard, AspectRatio::Wide, true},
    };
    auto* director = engine::Director::sharedDirector();
    for (auto& [dpi, frame, window, type, ppi, ratio, powerful] : cases) {
        SCOPED_TRACE(engine::format("%d dpi, %g x %g", dpi, window.width, window.height));
        // The window goes to the director, not to the policy, and has to be there before
        // initialize().
        director->setFrameSize(window);
        director->setDesignHeight(window.height);
        // A fresh policy for each row, hiding the fixture's one, keeps the results of the row
        // before out of this one.
        auto* policy = DeviceTypeRulePolicy::create();
        policy->setDpi(dpi);
        policy->setOriginalScreenSize(frame);
        policy->initialize();
        EXPECT_EQ(policy->getDeviceType(), type);
        EXPECT_EQ(policy->getPPI(), ppi);
        EXPECT_EQ(policy->getAspectRatio(), ratio);
        EXPECT_EQ(policy->getIsDevicePowerfulEnoughToPerformLazyLoad(), powerful);
    }
}

TEST_F(DeviceTypeRulePolicyTest, platformBits) {
    policy->setDeviceFamily(DeviceFamily::Android);
    // 6 is 4 | 2 and is accepted, while 2 | 1 is not, so the bit that counts for Android is 4. For
    // iOS it is enough that 2 is set.
    EXPECT_TRUE(policy->isSuitablePlatformBit(6));
    EXPECT_FALSE(policy->isSuitablePlatformBit(2 | 1));
    policy->setDeviceFamily(DeviceFamily::IOS);
    EXPECT_TRUE(policy->isSuitablePlatformBit(2));
}
