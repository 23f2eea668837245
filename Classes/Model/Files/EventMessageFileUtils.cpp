/*
 * Puts the folder of a message's popup template among the engine's search paths and takes it out
 * again; without a message or a folder it does nothing.
 */
#include "Classes/Model/Files/EventMessageFileUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"

engine::String* EventMessageFileUtils::getResourcesSearchPath(const EventMessage* message) {
    return message ? locator()->getFilesManager()->getDynamicPopupPath(message) : nullptr;
}

void EventMessageFileUtils::addResourcesSearchPath(const EventMessage* message) {
    if (const auto* path = getResourcesSearchPath(message))
        engine::FileUtils::sharedFileUtils()->retainSearchPath(path->getText());
}

void EventMessageFileUtils::removeResourcesSearchPath(const EventMessage* message) {
    // The path is worked out anew, so the message must still have the popup visual it had when the
    // path was added.
    if (const auto* path = getResourcesSearchPath(message))
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(path->getText());
}
