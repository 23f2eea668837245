/*
 * Collects the reports of parallel tasks, one lock for each channel. A report opens its lock,
 * which calls onLockOpened(); once no lock is closed, all of them are finalized and execute their
 * follow-ups.
 */
#include "Classes/Utils/Objects/AsyncTaskSynchronizer.h"

#include "Engine/Base/Assertion.h"

CallFuncResultCallback* AsyncTaskSynchronizer::getTaskChannel(int channel) {
    auto& lock = channels[channel];
    if (!lock)
        lock = Lock::create(engine::CallWithObject::create(this, &AsyncTaskSynchronizer::onLockOpened, nullptr));
    if (lock->isOpened())
        REPORT_ASSERTION("Attempting to bind to opened channel lock.");
    return lock->getTaskLink();
}

void AsyncTaskSynchronizer::onLockOpened(engine::Object*) {
    for (auto& [channel, lock] : channels)
        if (!lock->isOpened())
            return;
    // The map is emptied first, so that a follow-up can already ask for channels of the next batch
    // while the old locks live on in the temporary.
    for (auto& [channel, lock] : std::exchange(channels, {}))
        lock->finalize();
}

AsyncTaskSynchronizer::Lock* AsyncTaskSynchronizer::Lock::create(engine::CallAction* openedCallback) {
    auto* lock = new Lock;
    lock->openedCallback = openedCallback;
    // A lock without a link counts as opened, so it needs one from the start.
    lock->getTaskLink();
    return engine::autoreleased(lock);
}

CallFuncResultCallback* AsyncTaskSynchronizer::Lock::getTaskLink() {
    if (!taskLink)
        taskLink = DELEGATE(this, taskFinished);
    return taskLink;
}

void AsyncTaskSynchronizer::Lock::taskFinished(engine::CallAction* newFollowUp) {
    if (opened)
        REPORT_ASSERTION("Re-opening already opened lock.");
    opened = true;
    // Stored before the callback, which may finalize this very lock and execute the follow-up at
    // once.
    followUp = newFollowUp;
    auto callback = std::exchange(openedCallback, nullptr);
    if (callback)
        callback->execute();
}

void AsyncTaskSynchronizer::Lock::finalize() {
    if (!isOpened())
        REPORT_ASSERTION("Lock must be opened before finalization");
    if (finalized) {
        REPORT_ASSERTION("Lock already finalized");
        return;
    }
    finalized = true;
    if (followUp)
        followUp->execute();
}
