/*
 * Checks that follow-up actions from several tasks wait for one another. Each task gets a channel
 * by number and hands over its action when done; the actions run together once no channel is open.
 * Here they write numbers to a log, which shows both the time and the order.
 */
#include "Classes/Utils/Objects/AsyncTaskSynchronizer.h"

#include <gmock/gmock.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Cast.h"
#include "Engine/Base/Values.h"

using testing::ElementsAre;

namespace {

struct Log : engine::Object {
    void add(engine::Object* number) { numbers.push_back(engine::cast<engine::Integer>(number)->getValue()); }
    std::vector<int> numbers;
};

struct AsyncTaskSynchronizerTest : testing::Test {
    engine::AutoreleasePool pool;
    AsyncTaskSynchronizer* synchronizer = AsyncTaskSynchronizer::create();
    Log* log = engine::autoreleased(new Log);

    engine::CallAction* entry(int number) {
        return engine::CallWithObject::create(log, &Log::add, engine::Integer::create(number));
    }
};

}  // namespace

TEST_F(AsyncTaskSynchronizerTest, followUpsRunInOrderOnceAllAreDone) {
    // All channels are opened before the first is used; otherwise the batch could end early.
    CallFuncResultCallback* tasks[3];
    for (int i = 0; i < 3; ++i)
        tasks[i] = synchronizer->getTaskChannel(i);
    // Tasks finish as 2, 0, 1, but the actions run by channel number.
    tasks[2]->execute(entry(2));
    tasks[0]->execute(entry(0));
    EXPECT_THAT(log->numbers, ElementsAre());
    tasks[1]->execute(entry(1));
    EXPECT_THAT(log->numbers, ElementsAre(0, 1, 2));

    synchronizer->getTaskChannel(1)->execute(entry(7));
    EXPECT_THAT(log->numbers, ElementsAre(0, 1, 2, 7)) << "a new batch of one";
}

TEST_F(AsyncTaskSynchronizerTest, aDroppedLinkCountsAsDone) {
    {
        // The unused channel dies with this inner pool. If it still counted as open, entry 0 below
        // would never run.
        engine::AutoreleasePool frame;
        synchronizer->getTaskChannel(1);
    }
    auto* link = synchronizer->getTaskChannel(0);
    EXPECT_THAT(log->numbers, ElementsAre());
    link->execute(entry(0));
    EXPECT_THAT(log->numbers, ElementsAre(0));
}
