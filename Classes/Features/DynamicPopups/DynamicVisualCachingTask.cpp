/*
 * Leads the caching of a message's visuals from one download to the next. setMessage lists the
 * backgrounds and starts with the zip bundle; after that, getNextUrl names the file to fetch and
 * the result goes to handleCachingComplete or handleCachingFailed, which choose the next state. If
 * the bundle can't be had, the template and its images are fetched singly. Lists are worked from
 * the back: the last entry is offered and then removed on success, so a list must not change in
 * between.
 */
#include "Classes/Features/DynamicPopups/DynamicVisualCachingTask.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Transport/DataFetcher.h"

using engine::Array;
using engine::String;
using State = DynamicVisualCachingTaskState;
using Reason = DynamicVisualCachingFailReason;

DynamicVisualCachingTask::DynamicVisualCachingTask() = default;

DynamicVisualCachingTask::~DynamicVisualCachingTask() = default;

DataFetcher* DynamicVisualCachingTask::getPayload() const {
    return payload;
}

void DynamicVisualCachingTask::setPayload(DataFetcher* fetcher) {
    payload = fetcher;
}

void DynamicVisualCachingTask::setMessage(EventMessage* newMessage) {
    message = newMessage;
    setBackgroundsURL(Array::create());
    const auto add = [this](String* url) { getBackgroundsURL()->addObject(url); };
    // The kind of message must be set before this call, as it decides which paths are listed. Of a
    // popup's two backgrounds the second is fetched first, being last in the list.
    if (getIsPopupMessage()) {
        add(message->getBackgroundImagePath());
        add(message->getBackgroundImage2Path());
    } else {
        add(message->getBannerBackgroundImagePath());
    }
    setState(State::ZipBundle);
}

static String* last(const Array* urls) {
    return urls ? engine::cast<String>(urls->lastObject()) : nullptr;
}

String* DynamicVisualCachingTask::getNextRelativeUrl() const {
    String* url = nullptr;
    switch (getState()) {
        case State::ZipBundle:
            // The ending is appended, not exchanged: "a/b.json" gives "a/b.json.zip".
            url = String::create(getTemplateURL()->getText() + ".zip");
            break;
        case State::Template:
            url = getTemplateURL();
            break;
        case State::Backgrounds:
            url = last(getBackgroundsURL());
            break;
        case State::Images:
            url = last(getPendingImages());
            break;
        case State::Initial:
        case State::Complete:
            REPORT_ASSERTION("There is no URLs for initial and completed states");
            break;
        case State::Failed:
            break;
    }
    // A URL for which the files manager has no local path is answered as null, like having nothing
    // to fetch.
    return url && locator()->getFilesManager()->getDynamicPopupImagePath(url) ? url : nullptr;
}

String* DynamicVisualCachingTask::getNextUrl() const {
    const auto* url = getNextRelativeUrl();
    const auto* folder = IocContainer::currentGeneralConfiguration()->getDynamicPopupsAssetsUrl();
    // Joined without a separator, so a slash between them has to come from one of the two.
    return url ? String::create(folder->getText() + url->getText()) : nullptr;
}

void DynamicVisualCachingTask::handleCachingComplete() {
    const auto whatRemains = [](const Array* urls, State state) {
        return urls && !urls->isEmpty() ? state : State::Complete;
    };
    switch (getState()) {
        case State::Template:
            setState(State::Images);
            break;
        case State::Images:
            getPendingImages()->removeLastObject();
            setState(whatRemains(getPendingImages(), State::Images));
            if (getState() == State::Complete)  // the bundle that failed left them too
                setState(whatRemains(getBackgroundsURL(), State::Backgrounds));
            break;
        case State::Backgrounds:
            // Removes the background just fetched, then shares the bundle's test. With two
            // backgrounds, the first success stays in this state and the second completes the
            // task.
            getBackgroundsURL()->removeLastObject();
            [[fallthrough]];
        case State::ZipBundle:
            setState(whatRemains(getBackgroundsURL(), State::Backgrounds));
            break;
        default:
            break;
    }
}

void DynamicVisualCachingTask::handleCachingFailed(Reason reason) {
    if (getState() == State::ZipBundle) {
        // These two reasons leave the way over the single files open; any other ends the task.
        // Neither outcome counts as a retry.
        const bool isBundleBad = reason == Reason::DownloadFailed || reason == Reason::InvalidBundle;
        return setState(isBundleBad ? State::Template : State::Failed);
    }
    if (reason == Reason::NeedsBundle)
        setState(State::ZipBundle);
    else if (getState() == State::Template && reason != Reason::DownloadFailed)
        setState(State::Failed);
    // Counts each failure outside the bundle state. A failed image or background stays last in its
    // list and is offered again.
    setRetriesCount(getRetriesCount() + 1);
}

bool DynamicVisualCachingTask::isUnfinished() const {
    constexpr int maxRetries = 3;
    // Counted from 0, three failures still allow another try; the fourth ends the task, although
    // its state doesn't say so.
    return getState() != State::Complete && getState() != State::Failed && getRetriesCount() <= maxRetries;
}
