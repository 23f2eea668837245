/*
 * Queues calls behind a single player request and runs them when the answer has reached the active
 * player service. While the request is out, a per-frame update counts down the calls that have a
 * time limit and runs those early. A helper below, independent of the queue, hands over one given
 * player after a delay.
 */
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/PlayerServices.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

void ExecuteAfterPlayerUpdateService::executeAfterPlayerUpdate(engine::CallAction* call, float seconds) {
    // A call that is queued already isn't added again and keeps its first limit.
    const auto isCall = [&](const Pending& entry) { return entry.call == call; };
    if (call && std::none_of(pending.begin(), pending.end(), isCall))
        pending.push_back({call, seconds});
    // Later calls join the request that is already out instead of sending another.
    if (std::exchange(isWaiting, true))
        return;
    scheduler()->scheduleUpdateForTarget(this, 0, false);
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(DELEGATE(this, updatedPlayerReceived));
}

void ExecuteAfterPlayerUpdateService::update(float elapsed) {
    std::vector<Pending> due;
    // A limit of 0.5 at 0.2 seconds a frame goes to 0.3, 0.1 and -0.1, so the call runs on the
    // third frame. The default of -1 never counts down. The exchange leaves a null call behind, by
    // which the entry is erased below.
    for (auto& entry : pending)
        if (entry.secondsLeft > 0 && (entry.secondsLeft -= elapsed) <= 0)
            due.push_back(std::exchange(entry, {}));
    std::erase_if(pending, [](const Pending& entry) { return !entry.call; });
    // Run only after the loop, as a call may queue another and so change the vector.
    for (const auto& entry : due)
        entry.call->execute();
}

void ExecuteAfterPlayerUpdateService::updatedPlayerReceived(ServerAPIResult* result) {
    isWaiting = false;
    scheduler()->unscheduleUpdateForTarget(this);
    // The flag is reset and the queue emptied before any call runs, so a call that queues again
    // starts a new request.
    const auto calls = std::exchange(pending, {});
    locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), true);
    for (const auto& entry : calls)
        entry.call->execute();
}

UpdatePlayerHelper* UpdatePlayerHelper::create(ZuvPlayer* player, bool flag) {
    if (!player)
        return nullptr;
    auto* helper = engine::autoreleased(new UpdatePlayerHelper);
    helper->player = player;
    helper->flag = flag;
    return helper;
}

UpdatePlayerHelper::~UpdatePlayerHelper() = default;

void UpdatePlayerHelper::startTimer(float delay) {
    if (started)
        return REPORT_ASSERTION("Timer already started");
    // The helper isn't marked as started here, so a later call with a valid delay still works.
    if (delay < 0)
        return;
    started = true;
    if (delay == 0)
        return onTimeout(0);
    scheduler()->scheduleSelectorOnce(&UpdatePlayerHelper::onTimeout, this, delay, false);  // which keeps the helper
}

void UpdatePlayerHelper::onTimeout(float) {
    locator()->getActivePlayerService()->updateActivePlayer(std::exchange(player, nullptr).getObject(), flag);
}
