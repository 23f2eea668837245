#pragma once

#include <functional>

#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Forward.h"

/// What else the server counts for the player over his rounds, by its name; `missing` when it doesn't.
long long getCrossRoundCount(const GameplayEngine* engine, std::string_view name, long long missing = 0);

/// Coins that a popup tells of, and that the player gets once.
class CashbackPayout {
public:
    void begin(long long amount) { due = amount; }
    /// When the popup has been there for a moment, or has gone: the player may be faster.
    void pay();

private:
    long long due = 0;
};

/// The coins that the server collects for the player over his rounds, and a label that shows them.
class CollectedCashback : public engine::Object {
public:
    /// Makes the label's text.
    using Format = std::function<engine::String*(double)>;
    explicit CollectedCashback(Format format) : format(std::move(format)) {}

    /// 0 while there are none.
    static long long amountOf(const GameplayEngine* engine);

    /// Counts the label, which may be null, to the amount within so many seconds; the first amount is there at once.
    /// False when nothing has changed.
    bool show(long long amount, engine::Label* label, float seconds);
    void reset(engine::Label* label);

private:
    engine::String* makeText(double amount) { return format(amount); }

    Format format;
    Optional<long long> shown;
};
