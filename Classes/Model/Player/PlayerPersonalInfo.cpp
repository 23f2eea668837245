/*
 * Reads the state of the e-mail verification from a JSON text. Creating and updating share one
 * path, and a field is touched just when the text has it, so an update can be partial.
 */
#include "Classes/Model/Player/PlayerPersonalInfo.h"

#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/CCJSONConverter.h"

PlayerPersonalInfo* PlayerPersonalInfo::create(const engine::String* json) {
    auto* info = engine::autoreleased(new PlayerPersonalInfo);
    info->updateWithData(json);
    return info;
}

void PlayerPersonalInfo::updateWithData(const engine::String* text) {
    const auto* json = text ? CCJSONConverter::sharedConverter()->dictionaryFrom(text->getText()) : nullptr;
    if (AbstractJsonParser::hasKey(json, "AttemptNumber"))
        setAttemptNumber(AbstractJsonParser::getInt(json, "AttemptNumber"));
    if (AbstractJsonParser::hasKey(json, "VerificationType")) {
        // The range is checked before the cast so that no unnamed value gets into the enum: 5
        // becomes Type5, 6 becomes Unknown.
        const int type = AbstractJsonParser::getInt(json, "VerificationType");
        setVerificationType(type >= 0 && type <= 5 ? static_cast<enum VerificationType>(type)
                                                   : VerificationType::Unknown);
    }
    if (auto* date = engine::cast<engine::String>(AbstractJsonParser::getObject(json, "LastVerifiedAttemptDate")))
        setLastVerifiedAttemptDate(date);
}
