/*
 * Checks that clearing a session restores its defaults, that md5Hash() writes its digest in lower
 * case, and that DefaultConstants follows the general configuration held by the bootstrapper. Each
 * test opens its own autorelease pool first, before it creates anything that is autoreleased.
 */
#include "Classes/Model/Player/CurrentSessionDataService.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/DefaultConstants.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/AutoreleasePool.h"

TEST(CurrentSessionDataService, aLoginStartsAfresh) {
    engine::AutoreleasePool pool;
    CurrentSessionDataService session;
    session.incrementTickerDisplayCount("sale");
    session.incrementTickerDisplayCount("sale");
    EXPECT_EQ(session.getTickerDisplayCount("sale"), 2);
    // The values are moved away from their defaults first; otherwise the checks after clear()
    // would pass even if it did nothing.
    session.setShareCheckedOnBonusSummary(false);
    session.setRoundsRequiredToLeaveGame(3);
    session.clear();
    EXPECT_EQ(session.getTickerDisplayCount("sale"), 0);
    EXPECT_TRUE(session.isShareCheckedOnBonusSummary());
    EXPECT_EQ(session.getRoundsRequiredToLeaveGame(), -1);
}

TEST(CurrentSessionDataService, md5HashIsLowerCaseHexadecimal) {
    engine::AutoreleasePool pool;
    EXPECT_EQ(md5Hash("message digest")->getText(), "f96b697d7cb7938d525a2f31aaf161d0");
}

TEST(DefaultConstants, followTheGeneralConfigurationOnceItIsThere) {
    engine::AutoreleasePool pool;
    EXPECT_FALSE(DefaultConstants::isAutoSpinWinLabelAnimationEnabled());
    auto* bootstrapper = LazyService<ApplicationBootstrapper>::construct();
    // A bootstrapper without a configuration is not enough, and the constant must remain false
    // instead of failing.
    EXPECT_FALSE(DefaultConstants::isAutoSpinWinLabelAnimationEnabled());
    auto* configuration = engine::autoreleased(new GeneralConfiguration);
    configuration->setAutoSpinWinLabelAnimationEnabled(true);
    bootstrapper->setGeneralConfiguration(configuration);
    EXPECT_TRUE(DefaultConstants::isAutoSpinWinLabelAnimationEnabled());
    // Keeps the enabled configuration from reaching tests that run later.
    IocContainer::reset();
}
