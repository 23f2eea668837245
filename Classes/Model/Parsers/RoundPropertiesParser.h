#pragma once

#include "Classes/Model/Rounds/RespinParameters.h"
#include "Classes/Model/Rounds/RoundProperties.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"

/// How the reels move. What the server leaves out is -1; a fallback fills it in later.
class RoundPropertiesParser : public AbstractJsonParser {
public:
    static RoundPropertiesParser* create() { return engine::autoreleased(new RoundPropertiesParser); }
    static RoundProperties* parse(const engine::Dictionary* json);

    // Each takes the object that holds its member.
    static engine::Dictionary* parseAnticipationPayrules(const engine::Dictionary* json);
    static engine::Array* parseReelRoundProperties(const engine::Dictionary* json);
    static engine::Dictionary* parseReelRoundModes(const engine::Dictionary* json);
    static FastStopProperties parseFastStopProperties(const engine::Dictionary* json);
    static AnticipationProperties parseAnticipationProperties(const engine::Dictionary* json);
    static AnticipationDependencies parseAnticipationDependencies(const engine::Dictionary* json);
    static MaxSpeedProperties parseMaxSpeedProperties(const engine::Dictionary* json);
    static BounceProperties parseBounceProperties(const engine::Dictionary* json, const char* key = "Bounce");
};

/// What a respin round does.
class RespinPropertiesParser : public AbstractJsonParser {
public:
    static RespinPropertiesParser* create() { return engine::autoreleased(new RespinPropertiesParser); }
    static RespinParameters* parse(const engine::Dictionary* json);
};
