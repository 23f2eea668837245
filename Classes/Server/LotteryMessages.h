/*
 * Carries what the player has chosen in plain objects: one kind for a spin, the other for a pick
 * on the current spin card. Both are built by static factories, which fill a new autoreleased
 * object through its setters, so whoever keeps one past the current scope must hold a reference.
 * In the second kind the message type tells which field counts, the icon or the reel.
 */
#pragma once

#include "Classes/Model/Games/GameZone.h"

/// A spin to be played.
class LotteryMessage : public engine::Object {
public:
    static LotteryMessage* create(GameZone* zone, double bet, int cards, engine::String* roundOptions) {
        auto* message = engine::autoreleased(new LotteryMessage);
        message->setGameZone(zone);
        message->setBet(bet);
        message->setCards(cards);
        message->setRoundOptions(roundOptions);
        return message;
    }

    PLAIN_OBJECT(::GameZone, GameZone)
    PLAIN_VALUE(double, Bet, 0)
    PLAIN_VALUE(long long, Cards, 0)            // lines
    PLAIN_OBJECT(engine::String, RoundOptions)  // escaped already
};

enum class LotteryCardPropertiesMessageType { ScatterSubIconChosen, InitReelIndicators };

/// What the player has picked for the current spin card.
class LotteryCardPropertiesMessage : public engine::Object {
public:
    static LotteryCardPropertiesMessage* create(GameZone* zone, LotteryCardPropertiesMessageType type,
                                                engine::String* icon, int reel) {
        auto* message = engine::autoreleased(new LotteryCardPropertiesMessage);
        message->setGameZone(zone);
        message->setMessageType(type);
        message->setScatterSubIconChosen(icon);
        message->setReelChosen(reel);
        return message;
    }
    // The reel is set to -1 because this pick has none; 0 would look like a real reel.
    static LotteryCardPropertiesMessage* scatterSubIconChoose(GameZone* zone, engine::String* icon) {
        return create(zone, LotteryCardPropertiesMessageType::ScatterSubIconChosen, icon, -1);
    }
    // The icon stays null here, so read the message type before using it.
    static LotteryCardPropertiesMessage* reelChoose(GameZone* zone, int reel) {
        return create(zone, LotteryCardPropertiesMessageType::InitReelIndicators, nullptr, reel);
    }

    PLAIN_OBJECT(::GameZone, GameZone)
    PLAIN_OBJECT(engine::String, ScatterSubIconChosen)
    PLAIN_VALUE(int, ReelChosen, 0)
    PLAIN_VALUE(LotteryCardPropertiesMessageType, MessageType, LotteryCardPropertiesMessageType::ScatterSubIconChosen)
};
