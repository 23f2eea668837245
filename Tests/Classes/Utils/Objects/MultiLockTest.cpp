/*
 * Checks locks that stay closed as long as a token is held, and the helpers that hold a token or
 * report a last release. Owner counts the callbacks, so a test can tell a reported unlocking from
 * a silent one. Tokens are released by clearing pointers or leaving a scope, hence the inner
 * blocks whose ends are part of the tests.
 */
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Utils/Objects/BaseLockKeeper.h"
#include "Classes/Utils/Objects/DeathReporter.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

struct Owner : engine::Object {
    void onUnlocked() { ++unlocked; }
    int unlocked = 0;
};

struct MultiLockTest : testing::Test {
    MultiLockTest() : lock(MultiLock::create(DELEGATE(&owner, onUnlocked))) {}

    // Members are built in this order: the pool and the owner have to exist before the lock is
    // created with a delegate to the owner.
    engine::AutoreleasePool pool;
    Owner owner;
    MultiLock* lock;
};

}  // namespace

TEST_F(MultiLockTest, theLastTokenUnlocks) {
    // The flag makes a token silent. The copy shares the first token, so clearing first alone
    // doesn't give it up, and the callback waits for copy.
    auto first = lock->newLock(false), second = lock->newLock(true), copy = first;
    first = nullptr;
    second = nullptr;
    EXPECT_TRUE(lock->isLocked());
    EXPECT_EQ(owner.unlocked, 0);
    copy = nullptr;
    EXPECT_FALSE(lock->isLocked());
    EXPECT_EQ(owner.unlocked, 1);

    // Nobody keeps the returned token, so it is gone at the end of the statement: the lock closes
    // and opens again at once.
    lock->newLock(true);
    EXPECT_EQ(owner.unlocked, 1) << "the last token was silent";
    lock->newLock(false);
    EXPECT_EQ(owner.unlocked, 2);
}

TEST_F(MultiLockTest, aKeeperKeepsOneToken) {
    {
        // The second argument says whether to start with a token, the third whether its release is
        // reported. So keeper has nothing to release at first, and silent gives up the only token
        // without a callback.
        BaseLockKeeper keeper(lock, false, true), silent(lock, true, false);
        keeper.releaseLock();
        EXPECT_FALSE(keeper.isKeepingLock());
        silent.releaseLock();
        EXPECT_EQ(owner.unlocked, 0);
        keeper.acquireLock();
        // Acquiring twice needs no second release: the end of the scope frees the lock and reports
        // once.
        keeper.acquireLock();
        EXPECT_TRUE(keeper.isKeepingLock());
    }
    EXPECT_EQ(owner.unlocked, 1);
}

TEST_F(MultiLockTest, pendingMessagesWaitForTheirLocker) {
    auto* controller = IocContainer::sharedInstance()->getControllers()->getDynamicPopupsController();
    {
        PendingMessagesLocker locker(true, true);
        EXPECT_TRUE(controller->getPendingLock()->isLocked());
    }
    EXPECT_FALSE(controller->getPendingLock()->isLocked());
    IocContainer::reset();
}

TEST(DeathReporter, callsWhenTheLastListenerLetsGo) {
    engine::AutoreleasePool pool;
    auto* owner = engine::autoreleased(new Owner);
    auto* reporter = new DeathReporter(engine::CallFunction::create(owner, &Owner::onUnlocked));
    StrongPointer<DeathReporter> first = reporter, second = reporter;
    // Gives up the reference from new, so that only the two strong pointers keep the reporter
    // alive.
    reporter->release();
    first = nullptr;
    EXPECT_EQ(owner->unlocked, 0);
    second = nullptr;
    EXPECT_EQ(owner->unlocked, 1);
}
