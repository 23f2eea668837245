/*
 * Shows wanted values on dice by jumping each die's timeline to the frame of a matching face. The
 * dice are built anew from the configured nodes and settings for every call that shows faces, so
 * init has to store the configuration first. A roll puts the final faces in place, then plays one
 * shared animation, whose end is passed on to the listeners.
 */
#include "Classes/Features/CampaignGames/CampaignBoard/DiceController.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/Node.h"
#include "Platform/Expression.h"

using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::String;

namespace DynamicTemplateControllers::CampaignBoard {

DiceController::DiceController() = default;

DiceController::~DiceController() = default;

bool DiceController::init(const Configuration& newConfiguration) {
    configuration = newConfiguration;
    return true;
}

String* DiceController::getTimeline(const char* key) const {
    return configuration.diceTimelines ? configuration.diceTimelines->get<String>(key) : nullptr;
}

void DiceController::randomizeInitialState() {
    // The check for empty faces also keeps the modulo from dividing by zero.
    for (const auto& die : DiceControl::createDice(configuration.diceNodes, configuration.diceSettings))
        if (!die.faces.empty())
            die.showFace(static_cast<int>(engine::lrand48() % static_cast<long>(die.faces.size())),
                         getTimeline("Final"));
    if (auto* idle = getTimeline("Idle"))
        CCBUtils::runTimelineWithCallback(configuration.rollAnimationNode, idle, nullptr, nullptr);
}

void DiceController::roll(const std::vector<int>& values) {
    const auto dice = DiceControl::createDice(configuration.diceNodes, configuration.diceSettings);
    // Surplus values or dice are passed over.
    for (std::size_t i = 0; i < std::min(values.size(), dice.size()); ++i) {
        const auto& faces = dice[i].faces;
        // The first match wins: with faces 1, 1, 2 the value 1 shows index 0.
        const auto face = std::find(faces.begin(), faces.end(), values[i]);
        if (face != faces.end())
            dice[i].showFace(static_cast<int>(face - faces.begin()), getTimeline("Final"));
    }
    auto* timeline = getTimeline("Roll");
    // When no animation starts, nothing would call back, so the roll ends at once and the
    // listeners still hear of it.
    if (!timeline || CCBUtils::runTimelineWithCallback(configuration.rollAnimationNode, timeline, this,
                                                       &DiceController::onRollFinished) <= 0)
        onRollFinished();
}

void DiceController::onRollFinished() {
    listeners.notify(&DiceListener::diceRollFinished, this);
}

namespace DiceControl {

void Die::showFace(int face, String* timeline) const {
    constexpr float framesPerSecond = 30;
    // Half a frame is added to aim at the middle of a frame, where rounding can't pick its
    // neighbour: face 2 gives 2.5 / 30, about 0.083.
    if (timeline)
        CCBUtils::jumpTimeline(node, timeline, (static_cast<float>(face) + 0.5f) / framesPerSecond, false, true);
}

static std::vector<int> facesOf(const Dictionary* settings) {
    constexpr int mostFaces = 1000;
    const int count = settings ? StringUtils::getInt(settings->objectForKey("Count"), -1) : -1;
    const auto* formula = settings ? settings->get<String>("Formula") : nullptr;
    if (StringUtils::isStringEmpty(formula) || count > mostFaces)
        return {};
    // A formula that adds 1 to i gives 1 to 6 for a count of 6; a count of -1 gives none.
    std::vector<int> faces;
    for (int face = 0; face < count; ++face) {
        platform::ExpressionScope scope;
        scope.set("i", std::int64_t{face});
        try {
            faces.push_back(String(platform::ExpressionScope::toText(scope.evaluate(formula->getText()))).intValue());
        } catch (const platform::ExpressionError& error) {
            // One failing face leaves the die without values, so its node isn't touched by a roll.
            engine::log("The value of a die's face, %s: %s", formula->getCString(), error.what());
            return {};
        }
    }
    return faces;
}

std::vector<Die> createDice(const Array* nodes, const Array* settings) {
    std::vector<Die> dice;
    // Nodes and settings are paired by index, up to the end of the shorter array.
    const unsigned count = nodes && settings ? std::min(nodes->count(), settings->count()) : 0;
    for (unsigned i = 0; i < count; ++i)
        dice.push_back({nodes->at<Node>(i), facesOf(settings->at<Dictionary>(i))});
    return dice;
}

}  // namespace DiceControl

}  // namespace DynamicTemplateControllers::CampaignBoard
