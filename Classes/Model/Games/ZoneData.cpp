/*
 * Reads the premium access text as an enum and makes copies that stay traceable through one list
 * of weak pointers, shared by source and copies.
 */
#include "Classes/Model/Games/ZoneData.h"

PremiumAccessType ZoneData::getPremiumAccessType() const {
    const auto* type = getPremiumAccessTypeStr();
    if (!type || type->isEmpty())
        return PremiumAccessType::None;
    return type->getText() == "VerifiedEmail" ? PremiumAccessType::VerifiedEmail : PremiumAccessType::Unknown;
}

engine::Object* ZoneData::copyWithZone() const {
    auto* copy = engine::autoreleased(new ZoneData(*this));
    copy->setTickerDisplay(copiedDeeply(getTickerDisplay()));
    // Destroyed copies leave null pointers behind; dropping them here keeps the list from growing
    // with each copy.
    std::erase(*clones, nullptr);
    clones->emplace_back(copy);
    return copy;
}

engine::Array* ZoneData::getClones() const {
    std::erase(*clones, nullptr);
    if (clones->empty())
        return nullptr;
    auto* living = engine::Array::create();
    for (const auto& clone : *clones)
        living->addObject(clone);
    return living;
}
