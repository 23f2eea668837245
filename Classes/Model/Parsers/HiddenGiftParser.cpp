/*
 * Reads a gift's key and mask, then has RewardProtocolParser add the reward to the same object
 * from the same dictionary.
 */
#include "Classes/Model/Parsers/HiddenGiftParser.h"

#include "Classes/Model/Parsers/RewardProtocolParser.h"

HiddenGift* HiddenGiftParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* gift = HiddenGift::create();
    gift->setKey(json["key"]);
    gift->setMask(json["Mask"]);
    RewardProtocolParser::parseRewardProtocol(dictionary, gift);
    return gift;
}
