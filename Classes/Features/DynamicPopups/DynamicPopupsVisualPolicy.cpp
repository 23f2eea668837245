/*
 * Registers a policy object with the popup queue and decides, for time spent in a game, which
 * messages are dropped and which may show. The queue is fetched anew on each call, so nothing here
 * keeps a pointer to it.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Messages/EventMessage.h"

static DynamicPopupsController* queue() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void DynamicPopupsVisualPolicy::subscribe() {
    queue()->setDynamicPopupsVisualPolicy(this);
}

void DynamicPopupsVisualPolicy::unsubscribe() {
    queue()->setDynamicPopupsVisualPolicy(nullptr);
}

void DynamicPopupsGameplayVisualPolicy::enablePendingMessages(ProcessType newType) {
    type = newType;
    enabled = true;
}

bool DynamicPopupsGameplayVisualPolicy::shouldMessageBeIgnored(EventMessage* message) {
    if (!message || !message->isOutOfCoinsSale())
        return false;
    // A sale is dropped only while the queue's active message is an out-of-coins sale too.
    const auto* active = queue()->getActiveCachedMessageWithRightLobbyIcon();
    return active && active->isOutOfCoinsSale();
}

bool DynamicPopupsGameplayVisualPolicy::shouldMessageBeShown(EventMessage* message) {
    if (type == ProcessType::Normal)
        return true;
    const auto* data = message ? message->getData() : nullptr;
    // Challenge 0 is a valid one; only a negative id means none.
    return data && (data->getPopupWhileInAutoSpin() || Challenges::Utils::getChallengeID(data) >= 0);
}
