#pragma once

#include <optional>
#include <vector>

#include "Classes/Model/Player/OwningPlayer.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Cast.h"
#include "Engine/Base/String.h"

class ServerAPIResult;

/// What waits for the server: bulks of cards, wins, rewards, coupons.
///
/// Each entry is stored before it is sent, and belongs to a player. It leaves in his sessions only, and is there, over
/// restarts and other players, until the server has taken it. One that the server refuses lets the others go first, and
/// is given up when it has been refused for a month.
///
/// How it is sent is up to whoever keeps it here.
class Outbox {
public:
    enum class Form { Plain, Enciphered };
    enum class Answer {
        Taken,
        Refused,  // or the server has said nothing, as when the session is over
        Unheard,  // it may not have arrived
    };

    class Entry : public engine::Object {
    public:
        template <class T>
        T* getContent() const {
            return engine::cast<T>(content.getObject());
        }
        /// Empty when it is none, as in a file that was damaged.
        engine::String* getText() const {
            auto* text = getContent<engine::String>();
            return text ? text : engine::String::create("");
        }
        bool isUnderWay() const { return state == State::UnderWay; }

    private:
        friend Outbox;
        Entry();
        enum class State { Waiting, UnderWay, Refused };

        StrongPointer<engine::Object> content;
        OwningPlayer owner = OwningPlayer::latest();
        State state = State::Waiting;
        long long time;  // in seconds, since when it waits
    };

    /// `key` is its name among what the program stores.
    explicit Outbox(const char* key, Form form = Form::Plain) : key(key), form(form) {}

    /// It is stored when this returns. The content is a text or a dictionary of texts.
    Entry* add(engine::Object* content, const OwningPlayer& owner = OwningPlayer::latest());
    /// By its text; null when there is none.
    Entry* find(const engine::String* content, const OwningPlayer& owner) const;
    std::optional<OwningPlayer> findOwner(const engine::String* content) const;
    void remove(const Entry* entry);
    /// The oldest ones go.
    void keepLatest(std::size_t count);

    /// Whether it may leave now.
    static bool isDue(const Entry* entry);
    /// All that may, the oldest first.
    std::vector<StrongPointer<Entry>> getDue() const;
    static void send(Entry* entry) { entry->state = Entry::State::UnderWay; }
    /// The end of what send() has begun.
    void end(Entry* entry, Answer answer);
    /// As most answers are meant.
    static Answer answerOf(const ServerAPIResult* result);
    /// What was refused may leave again: in a new session, or after a while.
    void retryRefused();

private:
    using Entries = std::vector<StrongPointer<Entry>>;
    Entries& getEntries() const;
    Entries load() const;
    void store() const;

    const char* key;
    Form form;
    mutable std::optional<Entries> entries;  // once they were read
};
