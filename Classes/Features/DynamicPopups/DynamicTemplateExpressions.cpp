/*
 * Rewrites marked places in template texts: `{EVAL{...}}` with the result of an expression,
 * campaign data marks with values from the player's or the zone's dictionary. Both kinds go
 * through one scanning routine, which asks a callback for each value. Texts without a mark come
 * back as the same object, others as a new one.
 */
#include <optional>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Platform/Expression.h"

using engine::String;

namespace {

/// Replaces what stands between `opening` and `closing`, marks included. A marker without an end, and one for which
/// `valueOf` gives nothing, ends the work. Markers in values stay: they could bring themselves back for ever.
template <class ValueOf>
String* replaceMarkers(String* text, std::string_view opening, std::string_view closing, ValueOf valueOf) {
    std::size_t start = text ? text->getText().find(opening) : std::string::npos;
    if (start == std::string::npos)
        return text;
    std::string result = text->getText();
    while (start != std::string::npos) {
        const std::size_t first = start + opening.size();
        const std::size_t end = result.find(closing, first);
        if (end == std::string::npos)
            break;
        const std::optional<std::string> value = valueOf(result.substr(first, end - first));
        if (!value)
            break;
        // For "{EVAL{1+2}}" the mark starts at 0, the expression at 6 and the end mark at 9, so 11
        // characters give way to the value. The search then goes on behind the value.
        result.replace(start, end + closing.size() - start, *value);
        start = result.find(opening, start + value->size());
    }
    return String::create(std::move(result));
}

}  // namespace

namespace DynamicTemplateUtils {

String* replaceEvaluation2(String* text) {
    return replaceMarkers(text, "{EVAL{", "}}", [](const std::string& expression) -> std::optional<std::string> {
        // A brace inside means that an inner mark hasn't been filled yet, so the expression isn't
        // evaluated.
        if (expression.find('{') != std::string::npos)
            return {};
        try {
            const String statements(expression);
            return evaluateExpression(&statements)->getText();
        } catch (const platform::ExpressionError&) {
            return "0";
        }
    });
}

String* evaluateExpression(const String* text) {
    platform::ExpressionScope scope;
    scope.set("true", std::int64_t{1});
    scope.set("false", std::int64_t{0});
    platform::ExpressionScope::Value result = std::string();
    // The statements share one scope and run in order; only the value of the last one is returned.
    for (const auto* statement : StringUtils::splitString(text, ';')->all<String>())
        result = scope.evaluate(statement->getText());
    return String::create(platform::ExpressionScope::toText(result));
}

String* replaceCampaignData(String* text, const engine::Dictionary* values, const char* prefix) {
    return replaceMarkers(text, std::string("{") + prefix, "}", [values](const std::string& name) {
        // For "{Player.CampaignData.level}" the name is "level". A name that the dictionary lacks
        // gives "0", so one gap doesn't stop the replacement of later marks.
        const auto* value = AbstractJsonParser::getString(values, name.c_str());
        return std::optional<std::string>(value ? value->getText() : "0");
    });
}

String* replacePlayerCampaignData(String* text) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* values = player ? player->getCampaignDataDict() : nullptr;
    // Without a player or his dictionary the marks stay as they are instead of becoming "0".
    return values ? replaceCampaignData(text, values, "Player.CampaignData.") : text;
}

String* replacePlayerZoneCampaignData(String* text) {
    const auto* zone = getCurrentPlayerZone();
    const auto* values = zone ? zone->getCampaignDataDict() : nullptr;
    return values ? replaceCampaignData(text, values, "PlayerZone.CampaignData.") : text;
}

// Null as soon as one link of the chain is missing, for instance when there is no game controller.
PlayerZone* getCurrentPlayerZone() {
    const auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    const auto* game = launcher ? launcher->getGameController() : nullptr;
    const auto* engine = game ? game->getGameplayEngine() : nullptr;
    return engine ? engine->getPlayerZone() : nullptr;
}

}  // namespace DynamicTemplateUtils
