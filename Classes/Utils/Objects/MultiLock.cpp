#include "Classes/Utils/Objects/MultiLock.h"

#include "Classes/Utils/Objects/DeathReporter.h"

MultiLock* MultiLock::create(AbstractVoidDelegate0* callback) {
    auto* lock = new MultiLock;
    lock->callback = callback;
    return engine::autoreleased(lock);
}

StrongPointer<engine::Object> MultiLock::newLock(bool silent) {
    auto* token = new DeathReporter(engine::CallWithNode::create(this, &MultiLock::onLockDied));
    token->setUserObject(engine::Boolean::create(silent));
    ++liveTokens;
    StrongPointer<engine::Object> holder = token;
    token->release();
    return holder;
}

void MultiLock::onLockDied(engine::Object* token) {
    if (--liveTokens > 0)
        return;
    auto* silent = engine::cast<engine::Boolean>(engine::cast<engine::Node>(token)->getUserObject());
    if (callback && !silent->getValue())
        callback->execute();
}
