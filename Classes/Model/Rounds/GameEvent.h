#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/String.h"

/// Something that happens in a game. Events are told apart by identity.
class GameEvent : public engine::Object {
public:
    GameEvent() = default;
    explicit GameEvent(const engine::String* name) : GameEvent(name ? name->getCString() : nullptr) {}
    /// The name may be null.
    explicit GameEvent(const char* name);
    virtual bool init() { return true; }

    engine::String* getName() const { return name; }

    /// A text for one delivery of the event.
    virtual engine::String* getMessage() const { return message; }
    virtual void setMessage(engine::String* text) { message = text; }
    void eatMessage() { setMessage(nullptr); }

private:
    StrongPointer<engine::String> name;
    StrongPointer<engine::String> message;
};

/// The events by which a gameplay engine and its scene play a round. They live as long as the process.
class QuellarGameEvent : public GameEvent {
public:
    using GameEvent::GameEvent;
    ~QuellarGameEvent() override;
    bool init() override;

    /// Whether what the event ends has been seen for long enough.
    virtual bool isCancelPermitted() const { return cancelPermitted; }
    virtual void setCancelPermitted(bool permitted) { cancelPermitted = permitted; }
    /// Whether the player wants to see no more of it.
    virtual bool isCanceled() const { return canceled; }
    virtual void setCanceled(bool cancel) { canceled = cancel; }

private:
    bool cancelPermitted = false;
    bool canceled = false;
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
