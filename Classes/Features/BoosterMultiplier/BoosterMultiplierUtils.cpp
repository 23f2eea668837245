/*
 * Writes a mission's figures into the labels of a node tree. The entry point builds one dictionary
 * of formatted texts from the mission's model, and a recursive walk carries it to the labels. A
 * label with a timer key is bound to the mission's countdown instead of being filled from the
 * dictionary. The filled figures are a snapshot: a later change of the model doesn't reach them by
 * itself.
 */
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"

#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Text/Label.h"

using engine::Dictionary;
using engine::LabelProtocol;
using engine::Node;
using engine::String;

namespace BoosterMultiplier {

static constexpr const char* timerKey = "Booster_Timer";
static constexpr const char* shortTimerKey = "Booster_Timer_MM_SS";

static Dictionary* figuresOf(const Model::Mission* mission) {
    const auto amount = [](double value) {
        return DisplayPolicyUtils::formatValueForDisplayPolicyType(value, RequiredDisplayPolicyType::WinnerPaid);
    };
    auto* figures = Dictionary::create();
    const double multiplier = mission->getMultiplier();
    figures->setObject(String::createWithFormat("%.0f", multiplier), "Booster_Multiplier");
    // The share on top of the base: a multiplier of 3 gives "3" above and "200%" here, and 1.5
    // gives "50%".
    figures->setObject(String::createWithFormat("%.0f%%", (multiplier - 1) * 100), "Booster_MultiplierInPerc");
    figures->setObject(amount(mission->getBaseWinAmount()), "Booster_BaseWin");
    figures->setObject(amount(mission->getWinAmount()), "Booster_AdditionReward");
    figures->setObject(amount(mission->getBaseWinAmount() + mission->getWinAmount()), "Booster_TotalWin");
    figures->setObject(StringUtils::formatTimeSeparator(mission->getDurationSeconds(), ":", 2),
                       "Booster_Duration_MM_SS");
    return figures;
}

static void fillIn(LabelProtocol* label, const Dictionary* figures) {
    auto* text = String::create(label->getString());
    StringUtils::replaceMarkers(text, figures);
    // A label without markers is left alone here, so it is neither set again nor fitted to its
    // width.
    if (text->getText() == label->getString())
        return;
    label->setString(text->getText());
    auto* shown = dynamic_cast<engine::Label*>(label);
    if (shown && shown->getDimensions().width > 0)
        FitLabelWidthWrapper::create(shown, shown->getDimensions().width, FitLabelWidthWrapper::Adjust::Now);
}

static void fillInBelow(Node* node, Logic::MissionEntity* mission, const Dictionary* figures) {
    if (auto* label = dynamic_cast<LabelProtocol*>(node)) {
        // The return covers the whole branch: a timer label isn't passed to fillIn, and its
        // children aren't visited.
        if (TextUtils::isLabelContaingTextKey(label, timerKey) ||
            TextUtils::isLabelContaingTextKey(label, shortTimerKey))
            return Utils::initTimer(label, mission);
        fillIn(label, figures);
    }
    for (auto* child : node->getChildren()->all<Node>())
        fillInBelow(child, mission, figures);
}

void Utils::replaceMarkers(Node* node, Logic::MissionEntity* mission) {
    // The recursion below doesn't check the mission or its model again and relies on this test.
    if (node && mission && mission->getModel())
        fillInBelow(node, mission, figuresOf(mission->getModel()));
}

void Utils::initTimer(LabelProtocol* label, Logic::MissionEntity* mission) {
    if (!label || !mission)
        return;
    const bool hasHours = TextUtils::isLabelContaingTextKey(label, timerKey);
    // The key word becomes the place for the time: "Ends in {Booster_Timer}" turns into the format
    // "Ends in %s". If the label has both keys, the one with hours is taken.
    const std::string keyWord = std::string("{") + (hasHours ? timerKey : shortTimerKey) + "}";
    const String text(label->getString());
    const auto* format = StringUtils::stringByReplacingOccurrencesOfString(&text, keyWord.c_str(), "%s");
    auto* timer = LabelTimerWrapper::create(label, format->getCString(), {.hours = hasHours});
    timer->setUpdateSource(TimerUpdateProxy::WithExpirable::create(timer, mission), true);
}

}  // namespace BoosterMultiplier
