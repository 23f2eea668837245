#pragma once

#include "Classes/Utils/Pointers.h"
#include "Engine/Base/String.h"

/// Something that happens in a game. Events are told apart by identity.
class GameEvent : public engine::Object {
public:
    /// The name may be null.
    explicit GameEvent(engine::String* name = nullptr) : name(name) {}

    engine::String* getName() const { return name; }

    /// A text for one delivery of the event.
    engine::String* getMessage() const { return message; }
    void setMessage(engine::String* text) { message = text; }
    void eatMessage() { setMessage(nullptr); }

private:
    StrongPointer<engine::String> name;
    StrongPointer<engine::String> message;
};

/// The events of bonus games.
class QuellarBonusEvent : public GameEvent {
public:
    static QuellarBonusEvent* const BONUS_INITIALIZED;
    static QuellarBonusEvent* const WELCOME_POPUP;
    static QuellarBonusEvent* const HANDLE_COMPLETED_STEP;
    static QuellarBonusEvent* const HANDLE_NEW_STEP;
    static QuellarBonusEvent* const SUMMARY_POPUP;
    static QuellarBonusEvent* const CHOOSE_ITEMS;
    static QuellarBonusEvent* const CHOOSE_STRIKES_NUM;
    static QuellarBonusEvent* const LIVES_UPDATED;
    static QuellarBonusEvent* const LIVES_FINISHED;
    static QuellarBonusEvent* const ON_WIN_UPDATE;
};
