/*
 * Turns the answers to gift and purchase requests into model objects. A null dictionary, or text
 * that yields no JSON object, gives null and not an empty entity. The update of an order reuses
 * the gift reader for its nested inventory, so both routes share one property table.
 */
#include "Classes/Model/Parsers/PurchaseParsers.h"

#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/SmallEntities.h"

// Pairs each JSON name with its setter. A new plain member needs just a line here; the nested
// player is read apart, in parse.
static const JsonProperties<GameInventory> gameInventoryProperties{
    {"AppId", &GameInventory::setAppId},
    {"CreationTime", &GameInventory::setCreationTime},
    {"ExtendedData", &GameInventory::setExtendedData},
    {"GameProductId", &GameInventory::setGameProductId},
    {"Id", &GameInventory::setId},
    {"IsActive", &GameInventory::setIsActive},
    {"IsGift", &GameInventory::setIsGift},
    {"IsUsed", &GameInventory::setIsUsed},
    {"IsPurchasedPremium", &GameInventory::setIsPurchasedPremium},
    {"IsPurchased", &GameInventory::setIsPurchased},
    {"LastUpdateTime", &GameInventory::setLastUpdateTime},
    {"UserId", &GameInventory::setUserId}};

GameInventory* AcceptGiftParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* inventory = GameInventory::create();
    gameInventoryProperties.fill(inventory, json);
    // Without the key the setter isn't called, and the inventory keeps what create left there.
    if (hasKey(dictionary, "Player"))
        inventory->setZuvPlayer(PlayerParser::parse(dictionary, "Player"));
    return inventory;
}

DeviceCreditsOrder* CreditsOrderParser::parseCreateOrder(const char* text) {
    const auto* json = jsonObjectFrom(text);
    if (!json)
        return nullptr;
    auto* order = DeviceCreditsOrder::create();
    // Read as a long long, so an id beyond the int range is kept.
    order->setInternalOrderId(getLongLong(json, "InternalOrderId"));
    return order;
}

UpdateDeviceCreditsOrderCallback* CreditsOrderParser::parseUpdateOrder(const char* text) {
    const auto* dictionary = jsonObjectFrom(text);
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* order = UpdateDeviceCreditsOrderCallback::create();
    order->setCurrencyId(json["CurrencyId"]);
    order->setGrantedCoins(json["GrantedCoins"]);
    order->setInternalOrderId(json["InternalOrderId"]);
    order->setInternalStatusCode(json["InternalStatusCode"]);
    order->setPaidAmount(json["PaidAmount"]);
    // The gift reader gives null for a null dictionary, so no check is needed here.
    order->setGameInventory(AcceptGiftParser::parse(json.object("Inventory")));
    return order;
}
