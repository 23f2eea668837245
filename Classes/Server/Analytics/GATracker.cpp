/*
 * Builds events of category, action and label and sends them to the platform side as one message,
 * unless the configuration lists them as ignored. The methods for the coin store and for sales
 * choose these texts and end in trackEvent; timing events have a dictionary of their own but pass
 * the same filter and the same send. The ignore list is parsed once and then kept in labelsToSkip.
 */
#include "Classes/Server/Analytics/GATracker.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/ScreensProtocol.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "GASelectors";

static String* orEmpty(String* text) {
    return text ? text : String::create();
}

// Null has to stay null here, because shouldSkipEvent treats a missing text differently from an
// empty one.
static String* textOrNull(const char* text) {
    return text ? String::create(text) : nullptr;
}

GATracker::~GATracker() {
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

void GATracker::send(Dictionary* parameters) {
    SendMessageForAnswer(selectorsGroup, "trackGAEvent", &GATracker::trackEventComplete, this, parameters);
}

void GATracker::trackEvent(const char* category, const char* action, const char* label, Dictionary* customValues,
                           String* value) {
    trackEvent(textOrNull(category), textOrNull(action), textOrNull(label), customValues, value);
}

void GATracker::trackEvent(String* category, String* action, String* label, Dictionary* customValues, String* value) {
    // The filter sees the texts as they were given. Were orEmpty applied first, a null label would
    // no longer match an entry that names a label.
    if (shouldSkipEvent(category, action, label))
        return;
    auto* parameters = Dictionary::create();
    parameters->setObject(orEmpty(category), "category");
    parameters->setObject(orEmpty(action), "action");
    parameters->setObject(orEmpty(label), "label");
    parameters->setObject(customValues, "customValues");
    parameters->setObject(value, "value");
    send(parameters);
}

void GATracker::trackTimingEvent(String* category, double interval, String* name, String* label) {
    if (shouldSkipEvent(category, name, label))
        return;
    auto* parameters = Dictionary::create();
    parameters->setObject(orEmpty(category), "category");
    // This format keeps six significant digits, so 1234567 is sent as "1.23457e+06".
    parameters->setObject(String::createWithFormat("%g", interval), "interval");
    parameters->setObject(orEmpty(name), "name");
    parameters->setObject(orEmpty(label), "label");
    send(parameters);
}

// ---- What is left out

Array* GATracker::getLabelsToSkip() {
    if (labelsToSkip)
        return labelsToSkip;
    const auto* configuration = IocContainer::findGeneralConfiguration();
    const auto* text = configuration ? configuration->getGAIgnoreLabels() : nullptr;
    // This empty list isn't kept, so that a later call looks again once the configuration has
    // arrived. After the list has been parsed, a changed configuration has no effect on this
    // object.
    if (!text)
        return Array::create();
    labelsToSkip = Array::create();
    // Semicolons part the entries and commas their fields: "Promotions,Open;Payment Page" gives
    // one entry of category and action and one of a category alone.
    for (auto* entry : StringUtils::splitString(text, ';')->all<String>())
        labelsToSkip->addObject(StringUtils::splitString(entry, ','));
    return labelsToSkip;
}

bool GATracker::shouldSkipEvent(const String* category, const String* action, const String* label) {
    if (!category)
        return false;
    // A part missing on either side matches. The entry "Promotions,Open" thus drops that action
    // under any label, and "Promotions,Open,Summer" also drops an event that has no label. Only
    // the category must be there and equal.
    const auto matches = [](const String* part, const String* wanted) {
        return !part || !wanted || part->isEqual(wanted);
    };
    for (const auto* entry : getLabelsToSkip()->all<Array>())
        if (category->isEqual(entry->firstObject()) && matches(action, entry->at<String>(1)) &&
            matches(label, entry->at<String>(2)))
            return true;
    return false;
}

// ---- The coin store

/// Where the player is: "lobby", the name of the open game, or nothing.
static std::string currentPlace() {
    switch (locator()->getScreens()->getUIState()) {
        case UIState::Lobby:
            return "lobby";
        case UIState::Game: {
            const auto* zone = locator()->getOpenGame()->getLastLaunchedGameZone();
            return zone ? textOf(zone->getName()) : "";
        }
        default:
            return "";
    }
}

void GATracker::trackBuyCoinsOpen(const EventMessage* message, const char* source) {
    // The inner brackets make a std::string first, as two plain C strings can't be added. From the
    // lobby the buy button gives "Button/lobby"; outside of lobby and game the label ends with the
    // slash.
    if (message)
        trackEvent("Payment Page", "Buy Coins Open", (source + ("/" + currentPlace())).c_str());
}

void GATracker::trackBuyCoinsClick() {
    trackEvent("Payment Page", "Buy Coins Click", currentPlace().c_str());
}

// ---- Sales

void GATracker::trackSale(const char* action, const EventMessage* message, Dictionary* customValues) {
    // The local string keeps the characters alive for the call below. Without a message the label
    // is empty, not null, so an ignore entry that names a label doesn't match it.
    const std::string label = message ? message->getTrackedName() : std::string();
    trackEvent("Promotions", action, label.c_str(), customValues);
}

void GATracker::trackGeneralSaleStar(const EventMessage* message, String* action) {
    trackEvent(String::create("Promotions"), action, orEmpty(message ? message->getName() : nullptr));
}

void GATracker::trackOutOfCoinsStar(String* action) {
    trackEvent(String::create("Promotions"), action, String::create("Out Of Coins Sale"));
}

void GATracker::trackSaleFailed(const EventMessage* message, String* reason) {
    auto* values = Dictionary::create();
    // The label already carries the message's name, so the reason travels as a custom value.
    values->setObject(orEmpty(reason), "Key1");
    trackSale("sale_unsuccessful", message, values);
}
