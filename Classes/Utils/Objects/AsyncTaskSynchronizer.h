#pragma once

#include <map>

#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"

/// What a task executes at its end, with the call that is to follow or null. The task has to keep it until then.
using CallFuncResultCallback = AbstractVoidDelegate1<engine::CallAction*>;

/// Joins tasks that run at the same time: when the last one has reported, the calls that follow are executed in the
/// order of the channels, and a new batch can begin.
class AsyncTaskSynchronizer : public engine::Object {
public:
    static AsyncTaskSynchronizer* create() { return engine::autoreleased(new AsyncTaskSynchronizer); }

    /// The link of the task with this number. A task that drops its link counts as done, but the batch only ends with
    /// the next report.
    CallFuncResultCallback* getTaskChannel(int channel);

private:
    class Lock;

    void onLockOpened(engine::Object*);

    std::map<int, StrongPointer<Lock>> channels;
};

/// One channel: opened by its task, finalized with its batch.
class AsyncTaskSynchronizer::Lock : public engine::Object {
public:
    static Lock* create(engine::CallAction* openedCallback);

    CallFuncResultCallback* getTaskLink();
    bool isOpened() const { return opened || !taskLink; }
    void taskFinished(engine::CallAction* followUp);
    void finalize();

private:
    bool opened = false;
    bool finalized = false;
    StrongPointer<engine::CallAction> followUp;
    StrongPointer<engine::CallAction> openedCallback;
    WeakPointer<CallFuncResultCallback> taskLink;
};
