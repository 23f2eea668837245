/*
 * Implements the events of a round and creates the shared instances for bonus games. Since events
 * are compared by identity, the same instance is delivered again and again, and state left on it,
 * such as a message, lasts until it is changed.
 */
#include "Classes/Model/Rounds/GameEvent.h"

#include "Engine/Base/Assertion.h"

GameEvent::GameEvent(const char* name) : name(name ? engine::String::create(name) : nullptr) {}

// These events should outlive everything, so destroying one is reported, with name and message to
// identify it.
QuellarGameEvent::~QuellarGameEvent() {
    const auto quoted = [](const engine::String* text) {
        return text ? "'" + text->getText() + "'" : std::string("(null)");
    };
    const std::string message = "destructor of QuellarGameEvent [ name = " + quoted(getName()) +
                                " , message = " + quoted(GameEvent::getMessage()) + " ] reached";
    REPORT_ASSERTION(message.c_str());
}

bool QuellarGameEvent::init() {
    // Clears what an earlier use left, so that an old cancellation doesn't carry over.
    cancelPermitted = canceled = false;
    return GameEvent::init();
}

// Nameless, told apart only by address. They are created during static initialization, so static
// initializers in other source files may still find null here.
QuellarBonusEvent* const QuellarBonusEvent::BONUS_INITIALIZED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::WELCOME_POPUP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::HANDLE_COMPLETED_STEP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::HANDLE_NEW_STEP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::SUMMARY_POPUP = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::CHOOSE_ITEMS = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::CHOOSE_STRIKES_NUM = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::LIVES_UPDATED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::LIVES_FINISHED = new QuellarBonusEvent;
QuellarBonusEvent* const QuellarBonusEvent::ON_WIN_UPDATE = new QuellarBonusEvent;
