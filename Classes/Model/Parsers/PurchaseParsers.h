/*
 * Declares the readers for gifts and store orders. The overloads for data and for strings unwrap
 * their argument to a C string and pass it to the text overload, which does the parsing; a null
 * wrapper goes on as null text.
 */
#pragma once

#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Utils/Text/JsonFields.h"

class DeviceCreditsOrder;

/// What the player owns: an accepted gift, or a purchase.
class AcceptGiftParser : public TextParser<AcceptGiftParser, GameInventory> {
public:
    using TextParser::parse;
    // This overload would hide the inherited ones, so the using line above keeps them callable.
    static GameInventory* parse(const engine::Dictionary* json);
};

/// The order of a purchase in the store.
class CreditsOrderParser : public AbstractJsonParser {
public:
    static CreditsOrderParser* create() { return engine::autoreleased(new CreditsOrderParser); }

    static DeviceCreditsOrder* parseCreateOrder(const engine::Data* data) {
        // The length isn't passed on, so the bytes have to be terminated text.
        return parseCreateOrder(data ? data->getBytes() : nullptr);
    }
    static DeviceCreditsOrder* parseCreateOrder(const engine::String* text) {
        return parseCreateOrder(text ? text->getCString() : nullptr);
    }
    static DeviceCreditsOrder* parseCreateOrder(const char* text);

    static UpdateDeviceCreditsOrderCallback* parseUpdateOrder(const engine::Data* data) {
        return parseUpdateOrder(data ? data->getBytes() : nullptr);
    }
    static UpdateDeviceCreditsOrderCallback* parseUpdateOrder(const engine::String* text) {
        return parseUpdateOrder(text ? text->getCString() : nullptr);
    }
    static UpdateDeviceCreditsOrderCallback* parseUpdateOrder(const char* text);
};
