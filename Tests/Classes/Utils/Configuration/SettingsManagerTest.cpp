/*
 * Checks that settings start from their defaults, come back after being written and handle older
 * stored data. The fixture points the engine's writable path at a temporary folder, so the tests
 * leave the usual settings alone. The static SettingsManager functions and the shared UserDefault
 * work on the same store, which lets a test plant a raw value under a key and look at it through
 * the manager. Where a test must prove that a value was really saved, it calls restart() between
 * writing and reading.
 */
#include "Classes/Utils/Configuration/SettingsManager.h"

#include <gtest/gtest.h>

#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using engine::String;

namespace {

// The order of the members matters: the old path is read before the constructor replaces it, and
// the temporary folder exists before its path is taken. The destructor body runs before the
// members are destroyed, so the old path is back before the temporary folder goes.
struct SettingsManagerTest : testing::Test {
    engine::AutoreleasePool pool;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    std::string before = files->getWritablePath();
    TemporaryFolder temporary;
    std::string folder = temporary.path("");

    SettingsManagerTest() { files->setWritablePath(folder); }
    ~SettingsManagerTest() override { files->setWritablePath(before); }
    /// Forgets what was read from the folder.
    void restart() {
        // The read has to happen while the other path is set. It makes the store turn away from
        // the test's folder, so that the next getter has to fetch its values from there again.
        files->setWritablePath(before);
        engine::UserDefault::sharedUserDefault()->getStringForKey("");
        files->setWritablePath(folder);
    }
};

}  // namespace

TEST_F(SettingsManagerTest, startsWithTheDefaults) {
    EXPECT_TRUE(SettingsManager::areSoundsEnabled());
    EXPECT_TRUE(SettingsManager::isFirstSession());
    EXPECT_TRUE(SettingsManager::isFastPlayEnabled(true));
    EXPECT_FALSE(SettingsManager::hasUserRatedApp());
    EXPECT_EQ(SettingsManager::getNumberOfLaunches(), 0);
    // An unknown user id is an empty text, while the missing version below is null, so callers
    // have to treat the two differently.
    EXPECT_EQ(SettingsManager::getUserId()->getText(), "");
    EXPECT_EQ(SettingsManager::getDataDictionaryCachedVersion(), nullptr);
    EXPECT_EQ(SettingsManager::getInvitedFriends()->count(), 0u);
}

TEST_F(SettingsManagerTest, keepsValuesOfAllKinds) {
    // A frozen clock gives the saved timestamp a known value. The fraction .25 is exact in binary,
    // so the comparison below can ask for equality.
    engine::Clock::freeze(1500000000.25);
    SettingsManager::setFastPlayEnabled(false);
    SettingsManager::appLaunched();
    SettingsManager::appLaunched();
    // This is 2^53 - 1. Up to there a double holds every whole number exactly, but a float or a
    // 32-bit integer would lose digits.
    SettingsManager::setSavedStoreId(9007199254740991);
    // Characters with a meaning in markup and a letter outside ASCII must come back unchanged.
    SettingsManager::setAltLoaderName(String::create("<Ärger & Co>"));
    SettingsManager::setDataDictionaryCachedVersion(nullptr);
    SettingsManager::saveVisualsVersionForResourceName(2.5, String::create("lobby.mp3"));
    // Saving under a null name must do no harm, and reading with a null name gives 0 below, not
    // this 3.
    SettingsManager::saveVisualsVersionForResourceName(3, nullptr);
    SettingsManager::saveGameRemovalTimestamp(42);
    SettingsManager::setInvitedFriends(engine::Array::create({String::create("100"), String::create("200")}));
    // One call changes two answers: the app then counts as rated, and the popup is no longer
    // allowed.
    SettingsManager::denyRateUsPopup(true);
    engine::Clock::thaw();
    restart();
    EXPECT_FALSE(SettingsManager::isFastPlayEnabled(true));
    EXPECT_EQ(SettingsManager::getNumberOfLaunches(), 2);
    EXPECT_EQ(SettingsManager::getSavedStoreId(), 9007199254740991);
    EXPECT_EQ(SettingsManager::getAltLoaderName()->getText(), "<Ärger & Co>");
    EXPECT_EQ(SettingsManager::getDataDictionaryCachedVersion(), nullptr);
    EXPECT_EQ(SettingsManager::getVisualsVersionForResourceName(String::create("lobby.mp3")), 2.5);
    EXPECT_EQ(SettingsManager::getVisualsVersionForResourceName(nullptr), 0);
    EXPECT_EQ(SettingsManager::getGameRemovalTimestamp(42), 1500000000.25);
    EXPECT_EQ(SettingsManager::getGameRemovalTimestamp(4), 0);
    EXPECT_EQ(SettingsManager::getInvitedFriends()->at<String>(1)->getText(), "200");
    EXPECT_TRUE(SettingsManager::hasUserRatedApp());
    EXPECT_FALSE(SettingsManager::isRateUsPopupAllowed());
}

// A count that was never set reads as INT32_MAX, and incrementing must leave it there, since one
// more would overflow. Once it is set to 0, counting is ordinary and gives 1.
TEST_F(SettingsManagerTest, theFirstConnectOfferStaysDue) {
    SettingsManager::incrementLaunchesSinceLastFBConnectDialog();
    EXPECT_EQ(SettingsManager::getLaunchesSinceLastFBConnectDialog(), INT32_MAX);
    SettingsManager::setLaunchesSinceLastFBConnectDialog(0);
    SettingsManager::incrementLaunchesSinceLastFBConnectDialog();
    EXPECT_EQ(SettingsManager::getLaunchesSinceLastFBConnectDialog(), 1);
}

// The argument is false in both calls, yet the outcomes differ. What decides is whether the key is
// already stored: with it the launch is not the first, and without it the launch is. Before any
// call the answer is false.
TEST_F(SettingsManagerTest, knowsTheFirstLaunch) {
    EXPECT_FALSE(SettingsManager::isLaunchedFirstTime());
    engine::UserDefault::sharedUserDefault()->setBoolForKey("kLaunchFirstTimeKey", false);
    SettingsManager::setLaunchedFirstTime(false);
    EXPECT_FALSE(SettingsManager::isLaunchedFirstTime());
    engine::UserDefault::sharedUserDefault()->removeValueForKey("kLaunchFirstTimeKey");
    SettingsManager::setLaunchedFirstTime(false);
    EXPECT_TRUE(SettingsManager::isLaunchedFirstTime());
}

TEST_F(SettingsManagerTest, protectsTheAccessToken) {
    auto* settings = engine::UserDefault::sharedUserDefault();
    // Plants a token under the plain key. The first read must return it and empty that key, and
    // the second read shows that the token survived the move.
    settings->setStringForKey("fbAccessToken", "old secret");
    EXPECT_EQ(SettingsManager::getAccessToken()->getText(), "old secret");
    EXPECT_EQ(settings->getStringForKey("fbAccessToken"), "");
    EXPECT_EQ(SettingsManager::getAccessToken()->getText(), "old secret");

    // Disconnecting must also clear a token that still lies under the plain key, or the next
    // getter would bring it back.
    settings->setStringForKey("fbAccessToken", "older secret");
    SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
    EXPECT_EQ(SettingsManager::getAccessToken()->getText(), "");
    EXPECT_FALSE(SettingsManager::isUserConnectedToFacebook());
}
