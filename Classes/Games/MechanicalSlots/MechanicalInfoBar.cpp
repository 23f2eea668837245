/*
 * Moves the bar of the info layer in and out and writes its labels for free rounds.
 * willSetVisible() runs the timeline that fits and notes in isLeaving whether a bar is on its way
 * out; didSetVisible() then keeps the layer in sight until hideInfoLayer() ends it. The two must
 * therefore be called around the scene's own change of visibility, in that order. The labels are
 * filled from the player zone and the gameplay, and a label that the layout lacks is passed over.
 */
#include "Classes/Games/MechanicalSlots/MechanicalInfoBar.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::String;

MechanicalInfoBar::~MechanicalInfoBar() = default;

// ---- The bars

const String* MechanicalInfoBar::getShowTimeline() const {
    // Scatter credits go first: with both kinds left the scatter bar is shown.
    const auto* zone = getGameplayEngine()->getPlayerZone();
    if (zone && zone->getScatterCredits() > 0)
        return getInfoLayerTimelineName_ShowScatterBar();
    return zone && zone->getCredits() > 0 ? getInfoLayerTimelineName_ShowFreeBar() : nullptr;
}

// Goes by the kind of round and not by credits, for a zone that has none left would give no
// timeline to leave by.
const String* MechanicalInfoBar::getHideTimeline() const {
    if (getGameplayEngine()->isScatterRound())
        return getInfoLayerTimelineName_HideScatterBar();
    return getGameplayEngine()->isFreeRound() ? getInfoLayerTimelineName_HideFreeBar() : nullptr;
}

// Compares this round with the last one, so nothing runs while the kind stays the same.
void MechanicalInfoBar::runTransition() {
    const auto* gameplay = scene.getGameplay();
    if (gameplay->isCurrentRoundFree() && gameplay->isLastRoundScatter())
        run(getInfoLayerBarCCB(), getInfoLayerTimelineName_TransitionToFreeBar());
    else if (gameplay->isCurrentRoundScatter() && gameplay->isLastRoundFree())
        run(getInfoLayerBarCCB(), getInfoLayerTimelineName_TransitionToScatterBar());
}

void MechanicalInfoBar::willSetVisible(bool wasVisible, bool visible) {
    if (visible) {
        // A bar may come back while it is still leaving; the hiding put off earlier would
        // otherwise take it away again.
        unschedule(&MechanicalInfoBar::hideInfoLayer);
        isLeaving = false;
        if (!wasVisible)
            run(getInfoLayerBarCCB(), getShowTimeline());
        else if (needToUseDifferentInfoBars())
            runTransition();
    } else if (wasVisible) {
        const float seconds = run(getInfoLayerBarCCB(), getHideTimeline());
        // Without a node or a timeline the length is 0, and the layer goes at once.
        isLeaving = seconds > 0;
        if (isLeaving)
            scheduleOnce(&MechanicalInfoBar::hideInfoLayer, seconds);
    }
}

void MechanicalInfoBar::didSetVisible() {
    if (getInfobarBGCCB() && getDefaultTimeline())
        CCBUtils::runTimeline(getInfobarBGCCB(), getDefaultTimeline(), true);
    // The scene has just hidden the layer, which would cut the timeline off.
    if (isLeaving && getInfoLayer())
        getInfoLayer()->setVisible(true);
}

void MechanicalInfoBar::hideInfoLayer(float) {
    isLeaving = false;
    if (getInfoLayer())
        getInfoLayer()->setVisible(false);
}

// ---- What they say

static void write(engine::Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

float MechanicalInfoBar::getUsualTotalWinLabelWidth() {
    return locator()->getDeviceTypeRulePolicy()->isTablet() ? 325 : 165;
}

// Without a player zone the total win and the multiplier are still written, and the two counts
// stay as they were.
void MechanicalInfoBar::showFreeRoundsInfo() {
    showTotalWin();
    showMultiplier();
    const auto* zone = getGameplayEngine()->getPlayerZone();
    if (!zone)
        return;
    write(getScatterSpinsLabel(),
          std::to_string(useTotalSpinsForScatterInfo() ? zone->getAllCredits() : zone->getScatterCredits()));
    write(scene.getFreeSpinsLabel(),
          std::to_string(needToUseDifferentInfoBars() ? zone->getCredits() : zone->getAllCredits()));
}

void MechanicalInfoBar::showTotalWin() {
    // The wrapper is made once, when the label is first found, so a later change of label or width
    // has no effect on it.
    if (!totalWin && scene.getTotalWinLabel())
        totalWin = FitLabelWidthWrapper::create(scene.getTotalWinLabel(), getTotalWinLabelWidth());
    if (!totalWin)
        return;
    const double sum = scene.getGameplay()->getFreeRoundsWinSum();
    totalWin->setString(useTotalWinLabelShortenings() ? scene.convertToFormatThousandSeparator(sum)->getCString()
                                                      : StringUtils::formatAmount(sum)->getCString());
}

// Never answers null, since showMultiplier() reads the text without a check; an empty one stands
// in for a missing key or translation.
String* MechanicalInfoBar::lazyMultiplierFormat() const {
    const auto* key =
        getConfiguration()->getString(nullptr, "Game", "InfoLayer", "InfoBarFormattedMultiplierLocalizationKey");
    if (!key) {
        engine::log("&&&>>> Extracting 'InfoBarFormattedMultiplierLocalizationKey' Failed!");
        return String::create();
    }
    auto* format = locator()->getLocalizer()->getString(key);
    if (!format)
        engine::log("&&&>>> Localization for '%s' not found!", key->getCString());
    return format ? format : String::create();
}

const String* MechanicalInfoBar::getLocalizedString_InfoBarFormattedMultiplier() const {
    return lazyAssignmentFunc(multiplierFormat, this, &MechanicalInfoBar::lazyMultiplierFormat);
}

void MechanicalInfoBar::showMultiplier() {
    auto* label = scene.getMultiplierLabel();
    if (!label)
        return;
    // A multiplier of 0 is shown as 1.
    const int multiplier = std::max(scene.getScatterMultiplier(), 1);
    write(label, infoBarNeedFormattedMultiplier()
                     ? engine::formatText(getLocalizedString_InfoBarFormattedMultiplier()->getText(), multiplier)
                     : std::to_string(multiplier));
    if (needShowAlwaysFreeRoundMultiplier())
        label->setVisible(true);
}

// ---- Bonus games

double MechanicalInfoBar::getScatterWinsSum() const {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    // A negative sum counts as 0, so it can't lower the bonus win it is added to.
    return data ? std::max(data->getScatterWinsSum(), 0.0) : 0;
}

void MechanicalInfoBar::setBonusWinValueInScatterBar() {
    // Clamped before the cast, which would otherwise turn 70000 into 4464 and -1 into 65535.
    const auto length = static_cast<unsigned short>(std::clamp(getMaxLengthForBonusWin(), 0, 65535));
    write(getBonusWinLabel(),
          StringUtils::formatAmount(getBonusWinValue() + getScatterWinsSum(), {.maxLength = length})->getText());
}
