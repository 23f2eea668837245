/*
 * Passes requests for tagged files to the platform's side and makes the files findable when the
 * answer comes. The tags of the current request double as the sign that one is running: they are
 * set before sending and cleared first thing on the answer. Further requests wait on the main
 * thread until then.
 */
#include "Classes/Resources/OnDemandManager.h"

#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "OnDemandManagerSelectors";

bool OnDemandManager::init() {
    setLoadedTags(Array::create());
    return true;
}

OnDemandManager::~OnDemandManager() {
    // An answer that comes late must not reach a manager that is gone.
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

void OnDemandManager::loadOnDemand(Array* tags) {
    // The postponed call checks again and, if still too early, postpones itself once more. Its
    // strong pointers keep the manager and the tags alive until then.
    if (getIsLoading())  // its turn comes after the answer
        return engine::Director::sharedDirector()->getScheduler()->performOnMainThread(
            [manager = StrongPointer<OnDemandManager>(this), waiting = StrongPointer<Array>(tags)] {
                manager->loadOnDemand(waiting);
            });
    setTags(tags);
    auto* parameters = Dictionary::create();
    parameters->setObject(tags, "tags");
    SendMessageForAnswer(selectorsGroup, "loadOnDemand", &OnDemandManager::didLoadWithResult, this, parameters);
}

void OnDemandManager::didLoadWithResult(engine::Object* result) {
    // Held strongly, since the property may have been the last owner of the array.
    const StrongPointer<Array> tags = getTags();
    setTags(nullptr);  // first: a listener may ask for more
    if (!tags)
        return;
    const auto* answer = engine::cast<Dictionary>(result);
    // An answer that isn't a dictionary, or has no "success", counts as a failure.
    const bool success = answer && StringUtils::getBool(answer->objectForKey("success"), false);
    for (unsigned index = 0; success && index < tags->count(); ++index) {
        const auto* tag = tags->at<String>(index);
        if (!tag)
            break;
        // Each tag brings two lookups: "sounds" stands for itself and for "sounds_" followed by
        // the app's code.
        FilesManager::pushFilenameLookupDictionary(tag, true);
        FilesManager::pushFilenameLookupDictionary(String::create(tag->getText() + "_" + TargetAppUtils::targetAppCode),
                                                   true);
    }
    // Listeners are told after this, so isLoaded() is already true for these tags when they ask.
    if (success)
        getLoadedTags()->addObjectsFromArray(tags);
    listeners.notify(&OnDemandManagerListener::onOnDemandCompleted, tags.getObject(), success);
}

void OnDemandManager::endOnDemand(Array* tags) {
    auto* parameters = Dictionary::create();
    parameters->setObject(tags, "tags");
    SendMessageWithParams("endOnDemand", parameters);
}
