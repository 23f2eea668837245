/*
 * Answers questions about a waiting gift by parsing its JSON parameters anew on each call, so a
 * change of the text shows at once and nothing is cached. Without parameters the lookups get a
 * null dictionary and rely on the JSON parser's getters to cope with it.
 */
#include "Classes/Model/Social/PendingRequest.h"

#include <string_view>

#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/CCJSONConverter.h"

namespace {

const engine::Dictionary* parsed(const engine::String* text) {
    return text ? CCJSONConverter::sharedConverter()->dictionaryFrom(text->getText()) : nullptr;
}

// Several server names can share one type: "Free5Spins" and "PunchProgramFree5Spins" both give
// Free5Spins. Names must match exactly, including case.
constexpr struct {
    std::string_view name;
    GiftType type;
} giftTypes[] = {
    {"FreeCoins", GiftType::FreeCoins},
    {"Free5Spins", GiftType::Free5Spins},
    {"PunchProgramFree5Spins", GiftType::Free5Spins},
    {"Free10Spins", GiftType::Free10Spins},
    {"PunchProgramFree10Spins", GiftType::Free10Spins},
    {"PunchProgramFree15Spins", GiftType::Free15Spins},
    {"PunchProgramFree20Spins", GiftType::Free20Spins},
};

}  // namespace

// The gift name decides first. When it is missing or not in the table, the reward type is tried,
// so an unlisted name with the reward type "FreeSpins" still gives FreeSpins.
GiftType PendingRequest::getGiftType() const {
    const auto* json = parsed(getParams());
    if (const auto* name = AbstractJsonParser::getString(json, "giftName"))
        for (const auto& [known, type] : giftTypes)
            if (name->getText() == known)
                return type;
    const auto* reward = AbstractJsonParser::getString(json, "rewardType");
    return reward && reward->getText() == "FreeSpins" ? GiftType::FreeSpins : GiftType::Unknown;
}

engine::String* PendingRequest::getGiftName() const {
    return AbstractJsonParser::getString(parsed(getParams()), "giftName");
}

engine::String* PendingRequest::getFreeCoinsRewardValue() const {
    return AbstractJsonParser::getString(parsed(getParams()), "rewardValue", engine::String::create());
}

long long PendingRequest::getFreeCoinsGiftCredits() const {
    return AbstractJsonParser::getLongLong(parsed(getParams()), "RewardCredits");
}

bool PendingRequest::isSystem() const {
    return AbstractJsonParser::getInt(parsed(getParams()), "isSystem", 0) != 0;
}

engine::String* PendingRequest::getFullName() const {
    // The space stays even when a name is missing, so a lone first name ends with one.
    return engine::String::createWithFormat("%s %s", getFirstName() ? getFirstName()->getCString() : "",
                                            getLastName() ? getLastName()->getCString() : "");
}
