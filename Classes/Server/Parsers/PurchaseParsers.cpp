/*
 * Reads the answers about purchases: an accepted gift, a newly created order and the update of an
 * order. The update contains an inventory item of the same form as a gift, so it reuses that
 * parser. Each method gives null when there is no JSON object to read.
 */
#include "Classes/Server/Parsers/PurchaseParsers.h"

#include "Classes/Model/SmallEntities.h"
#include "Classes/Server/Parsers/PlayerParser.h"

GameInventory* AcceptGiftParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* inventory = GameInventory::create();
    FILL(inventory, json, AppId, CreationTime, ExtendedData, GameProductId, Id, IsActive, IsGift, IsUsed,
         IsPurchasedPremium, IsPurchased, LastUpdateTime, UserId)
    if (hasKey(dictionary, "Player"))
        inventory->setZuvPlayer(PlayerParser::parse(dictionary, "Player"));
    return inventory;
}

// Only the order's id is taken over; the other members keep their defaults.
DeviceCreditsOrder* CreditsOrderParser::parseCreateOrder(const char* text) {
    const auto* json = jsonObjectFrom(text);
    if (!json)
        return nullptr;
    auto* order = DeviceCreditsOrder::create();
    order->setInternalOrderId(getLongLong(json, "InternalOrderId"));
    return order;
}

UpdateDeviceCreditsOrderCallback* CreditsOrderParser::parseUpdateOrder(const char* text) {
    const auto* dictionary = jsonObjectFrom(text);
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* order = UpdateDeviceCreditsOrderCallback::create();
    // The inventory is parsed separately, as it is an object of its own. If null is passed on for
    // it, the order is still returned, with a null inventory.
    FILL(order, json, CurrencyId, GrantedCoins, InternalOrderId, InternalStatusCode, PaidAmount)
    order->setGameInventory(AcceptGiftParser::parse(json.object("Inventory")));
    return order;
}
