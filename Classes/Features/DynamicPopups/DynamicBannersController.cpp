/*
 * Files banner messages by location and lets those for the left side of the lobby take turns.
 * Messages enter through add, and checkForNextBanner then drops expired ones and decides whether
 * the turn passes on. A candidate goes through attemptNextMessage and handleNextMessage, ending in
 * activate, which tells the observers, or in skipMessage, which tries the next one. Questions to
 * the social service are answered later, so the candidate waits in askedFor. The current message
 * may be one just refused; shownMessage is the one last announced. init must run before setup,
 * because it creates the active list.
 */
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;
using Code = SocialServiceCompleteCode;

static DynamicPopupsController* queue() {
    return locator()->getControllers()->getDynamicPopupsController();
}

DynamicBannersController::DynamicBannersController() = default;
DynamicBannersController::~DynamicBannersController() = default;

bool DynamicBannersController::init() {
    setActiveMessages(Array::create());
    queue()->addObsever(this);
    return true;
}

void DynamicBannersController::setup() {
    // A message found both here and among the player's messages is filed once, since keep replaces
    // it instead of appending.
    add(queue()->getCachedMessagesWithBanners());
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    if (const auto* messages = player ? player->getMessages() : nullptr)
        for (auto* message : messages->all<EventMessage>())
            if (message->getData() && message->getData()->getGiftsZoneDialog())
                add(message);
}

// ---- Which banners there are

void DynamicBannersController::onMessageCached(EventMessage* message) {
    if (message->hasBannerVisual() || (message->getData() && message->getData()->getGiftsZoneDialog()))
        add(message);
}

/// A message that came once more with a later login takes the place of the old one.
static void keep(Array* messages, EventMessage* message) {
    for (unsigned index = 0; index < messages->count(); ++index) {
        const auto* known = messages->at<EventMessage>(index);
        // An id of 0 counts as no id: two different messages with 0 both stay, while a second
        // message with id 7 takes over the first one's index.
        if (known == message || (message->getIdValue() != 0 && known->getIdValue() == message->getIdValue()))
            return messages->replaceObjectAtIndex(index, message);
    }
    messages->addObject(message);
}

void DynamicBannersController::add(EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    if (!data || (!data->getBanner() && !data->getGiftsZoneDialog()))
        return;
    // The banner decides the location; the gifts zone is used only for a message without one.
    const Location location = data->getBanner() ? data->getBanner()->getLocationType() : Location::GiftsZoneDialog;
    auto& messages = messagesByLocation[location];
    // The lookup above creates an empty entry for a new location. It is filled at once because
    // remove uses every entry without a null check.
    if (!messages)
        messages = Array::create();
    keep(messages, message);
    // Messages for other locations are only filed for getMessagesForLocation and have no turns.
    if (location != Location::LobbyLeftSide || contain(message))
        return;
    getActiveMessages()->addObject(message);
    checkForNextBanner();
}

void DynamicBannersController::add(const Array* messages) {
    if (messages)
        for (auto* message : messages->all<EventMessage>())
            add(message);
}

void DynamicBannersController::remove(EventMessage* given) {
    // The arrays may hold the last references, so this one keeps the message alive until the end
    // of the method.
    const StrongPointer<EventMessage> message = given;
    for (auto& [location, messages] : messagesByLocation)
        messages->removeObject(message);
    if (!contain(message))
        return;
    getActiveMessages()->removeObject(message);
    if (message != getCurrentMessage())
        return;
    // The message has already left the list, so it can't be picked again, and with no current
    // message the search starts from the first.
    cleanupCurrentMessage();
    checkForNextBanner();
}

void DynamicBannersController::remove(const Array* messages) {
    if (messages)
        for (auto* message : messages->all<EventMessage>())
            remove(message);
}

// Only the list of turns is emptied; the lists by location stay as they are.
void DynamicBannersController::clearAllMessages() {
    getActiveMessages()->removeAllObjects();
    cleanupCurrentMessage();
    shownMessage = nullptr;
}

// Null means that nothing was ever filed for the location; a list whose messages were all removed
// is returned empty.
Array* DynamicBannersController::getMessagesForLocation(Location location) const {
    const auto found = messagesByLocation.find(location);
    return found == messagesByLocation.end() ? nullptr : found->second.getObject();
}

/// Whether the message is about a challenge that has ended and won't come again soon.
static bool isChallengeOver(const EventMessageData* data) {
    const long long id = Challenges::Utils::getChallengeID(data);
    auto* challenges = locator()->getControllers()->getChallengesDataController();
    const auto* challenge = id > 0 && challenges ? challenges->getChallenge(id) : nullptr;
    // An ended challenge that returns in 3600 seconds is not over, with 0 seconds left it is, and
    // a daily mission config is never over. An unknown challenge doesn't count as over either.
    return challenge && challenge->isEnded() && !(challenge->getSecondsLeftToNextOccurrence() > 0) &&
           !challenge->isChallengeDailyMissionConfig();
}

void DynamicBannersController::cleanupExpiredMessages() {
    // The expired ones are gathered first, so that the active list doesn't change while it is
    // being walked through.
    auto* expired = Array::create();
    for (auto* message : getActiveMessages()->all<EventMessage>())
        if (message->isExpired() || isChallengeOver(message->getData()))
            expired->addObject(message);
    if (expired->isEmpty())
        return;
    if (expired->containsObject(getCurrentMessage()))
        cleanupCurrentMessage();
    getActiveMessages()->removeObjectsInArray(expired);
    locator()->getEventMessagesRelay()->processExpiredMessages(expired);
}

// ---- The turns

void DynamicBannersController::setObserved(EventMessage* message, bool observed) {
    auto* banner = message && message->getData() ? message->getData()->getBanner() : nullptr;
    if (!banner)
        return;
    if (observed) {
        message->addObsever(this);
        banner->addObsever(this);
    } else {
        message->removeObsever(this);
        banner->removeObsever(this);
    }
}

void DynamicBannersController::cleanupCurrentMessage() {
    // This has to come before the pointer is cleared, which is the way to the message and banner
    // being observed.
    setObserved(getCurrentMessage(), false);
    setCurrentMessage(nullptr);
}

bool DynamicBannersController::shouldAttempNewBanner() const {
    const auto* current = getCurrentMessage();
    // A current message that isn't the shown one was refused, so the search goes on. A shown one
    // gives way only when its banner has expired and there is another message to follow it.
    return !current || current != shownMessage ||
           (getActiveMessages()->count() > 1 && current->getData()->getBanner()->isExpired());
}

EventMessage* DynamicBannersController::searchNextMessage() const {
    const auto* messages = getActiveMessages();
    if (!getCurrentMessage())
        return messages->at<EventMessage>(0);
    // The turns go round: with three messages and the current one at index 2, (2 + 1) % 3 leads
    // back to 0.
    const std::size_t next = messages->indexOfObject(getCurrentMessage()) + 1;  // 0 for one that has gone
    return messages->count() < 2 ? nullptr : messages->at<EventMessage>(next % messages->count());
}

void DynamicBannersController::checkForNextBanner() {
    cleanupExpiredMessages();
    if (shouldAttempNewBanner()) {
        // A new round begins, in which each message may be refused once more.
        skipped = 0;
        return attemptNextMessage();
    }
    // An expired banner gets here only when no other message could replace it, so its time starts
    // afresh.
    if (auto* banner = getCurrentMessage()->getData()->getBanner(); banner->isExpired()) {
        setObserved(getCurrentMessage(), true);
        banner->resetTimer();
        banner->startTickTimer();
    }
}

/// Whether the player is connected as the message wants it.
static bool suitsConnection(const EventMessageData* data) {
    const bool isConnected = SettingsManager::isUserConnectedToFacebook();
    // Any suits everybody, Yes needs a connected player, and any other value needs one who isn't
    // connected.
    return data->getIsFbConnected() == kSpecificValue::Any ||
           (data->getIsFbConnected() == kSpecificValue::Yes) == isConnected;
}

void DynamicBannersController::attemptNextMessage() {
    const StrongPointer<EventMessage> next = searchNextMessage();
    if (!next)
        return showNone();
    setObserved(getCurrentMessage(), false);
    if (!suitsConnection(next->getData()))
        skipMessage(next);
    else if (next->getData()->getIsFbLiked() == kSpecificValue::Any)
        handleNextMessage(next);
    else {
        // The callback receives only a code, so the message it concerns is remembered here.
        askedFor = next;
        locator()->getSocialService()->checkUserLike(this, &DynamicBannersController::facebookLikeCallback);
    }
}

/// The message that waited for the answer; null when another one had its turn meanwhile.
StrongPointer<EventMessage> DynamicBannersController::takeAskedMessage() {
    // Taking the message also clears the field, so a second answer finds nothing to act on.
    const StrongPointer<EventMessage> message = std::exchange(askedFor, nullptr);
    if (!message || contain(message))
        return message;
    // The message was removed while the answer was on its way, so the turn is decided anew.
    checkForNextBanner();
    return nullptr;
}

void DynamicBannersController::facebookLikeCallback(Code code) {
    const auto next = takeAskedMessage();
    if (!next)
        return;
    const auto wanted = next->getData()->getIsFbLiked();
    // Success counts as liked and Failure as not liked; with any other code the message is skipped
    // whatever it wanted.
    if ((code == Code::Success && wanted == kSpecificValue::Yes) ||
        (code == Code::Failure && wanted == kSpecificValue::No))
        activate(next);
    else
        skipMessage(next);
}

void DynamicBannersController::switchToMessage(int index) {
    if (index < 0 || index >= static_cast<int>(getActiveMessages()->count()))
        return;
    // If the chosen message is refused, the others still get a full round.
    skipped = 0;
    handleNextMessage(getActiveMessages()->at<EventMessage>(index));
}

void DynamicBannersController::handleNextMessage(EventMessage* given) {
    const StrongPointer<EventMessage> message = given;
    const auto* data = message ? message->getData() : nullptr;
    if (!data || !data->getBanner())
        return;
    const std::string action = textOf(data->getBanner()->getActionType());
    if (action == "FBGiveSharePermissions") {
        // The permission question is put only for a connected player; otherwise the message loses
        // its turn.
        if (!SettingsManager::isUserConnectedToFacebook())
            return skipMessage(message);
        askedFor = message;
        return locator()->getSocialService()->checkForPublishPermissions(
            this, &DynamicBannersController::facebookVerificationCallback);
    }
    if ((action == "RateUs" && SettingsManager::hasUserRatedApp()) ||
        (data->getIsSilent() && !data->getIgnoreIsSilentForBanner()))
        return skipMessage(message);
    // With its resources in the cache the banner can be activated now.
    if (queue()->validateCachedResourcesForMessage(message))
        return activate(message);
    // It comes back with its pictures; meanwhile the others go on.
    message->setShouldBeIgnoredDueToBannerRecache(true);
    queue()->add(message);
    checkForNextBanner();
}

void DynamicBannersController::facebookVerificationCallback(Code code) {
    const auto next = takeAskedMessage();
    if (!next)
        return;
    // The reverse of the like check: Success means the permission is already there and needn't be
    // asked for, so any other code activates the banner.
    if (code == Code::Success)
        skipMessage(next);
    else
        activate(next);
}

void DynamicBannersController::activate(EventMessage* given) {
    const StrongPointer<EventMessage> message = given;
    skipped = 0;
    // An answer still on its way would concern another candidate; with the field empty,
    // takeAskedMessage returns null and this banner stays.
    askedFor = nullptr;
    shownMessage = message;
    // The old message must be released before setCurrentMessage replaces it, or its notifications
    // would keep arriving here.
    setObserved(getCurrentMessage(), false);
    setCurrentMessage(message);
    setObserved(message, true);
    auto* banner = message->getData()->getBanner();
    banner->resetTimer();
    banner->startTickTimer();
    const std::size_t index = getActiveMessages()->indexOfObject(message);
    // Observers get the index and the number of active messages, with -1 for a message outside the
    // list.
    observers.notify(&DynamicBannerObserver::onBannerActivated, given,
                     index == Array::notFound ? -1 : static_cast<int>(index),
                     static_cast<int>(getActiveMessages()->count()));
}

void DynamicBannersController::skipMessage(EventMessage* message) {
    setObserved(getCurrentMessage(), false);
    // The refused message becomes the current one so that searchNextMessage continues after it;
    // otherwise the same message could be picked again.
    setCurrentMessage(message);
    // This ends the chain of attempts: with three active messages the third refusal in a row makes
    // skipped 3, and showNone follows.
    if (++skipped >= getActiveMessages()->count())
        return showNone();
    attemptNextMessage();
}

/// Nobody can have a turn now.
void DynamicBannersController::showNone() {
    cleanupCurrentMessage();
    // Observers hear of the empty place only if a banner was shown before; further fruitless
    // rounds stay silent.
    if (std::exchange(shownMessage, nullptr))
        observers.notify(&DynamicBannerObserver::onBannerActivated, nullptr, -1,
                         static_cast<int>(getActiveMessages()->count()));
}
