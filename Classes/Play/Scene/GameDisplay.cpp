/*
 * Puts the game's figures on the control bar and the labels of the info layer: lines, bet, win,
 * free rounds and the texts that go with a win. The scene pulls each value from the gameplay
 * engine or the gameplay, turns it into text here and hands it on, so nothing is shown until an
 * update method is called. Bar and labels are optional and are tested before use. Counting numbers
 * are actions that call back one of the scene's own formatters while they run. The win part relies
 * on winFieldAnimated, which keeps the win field from counting the same win twice.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Play/Scene/SoldMultiplier.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"

using engine::Array;
using engine::IntervalAction;
using engine::String;
using Scene = QuellarGameSceneLayer;

// ---- The bet

void Scene::updateNumLines() {
    if (auto* bar = getControlBar())
        bar->updateNumLines(StringUtils::formatAmount(getGameplayEngine()->getLines()));
}

void Scene::updateBet() {
    if (auto* bar = getControlBar())
        bar->updateBet(
            StringUtils::formatAmount(getGameplayEngine()->getCurrentBet(),
                                      {.maxLength = getMaxLengthForBet(), .decimals = 1, .decimalMark = ","}));
}

// Goes beyond the figure itself: whatever depends on the total bet is refreshed here too, which is
// the cost at the sold multiplier, the max bet indicator and the two bet buttons. Without a
// control bar none of that happens.
void Scene::updateTotalBet() {
    auto* bar = getControlBar();
    if (!bar)
        return;
    const String policy("TotalBet-NE");
    bar->updateTotalBet(
        DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(getGameplayEngine()->getTotalBet(), &policy));
    if (soldMultiplier && getGameplayEngine()->MF_isIncludedInGame())
        soldMultiplier->updateCost();
    bars->updateMaxBetIndicator();
    updateBetControlButtons();
}

// Greys out the button that would lead past the highest or the lowest bet. It must run again
// whenever the bet or its limits change, as after a cleared level.
void Scene::updateBetControlButtons() {
    auto* bar = getControlBar();
    if (!bar)
        return;
    bar->setIncreaseBetEnabled(!getGameplayEngine()->isMaxBet());
    bar->setDecreaseBetEnabled(!getGameplayEngine()->isLowestBet());
}

// ---- The win

void Scene::animateWinUpdate() {
    const float duration = getWinValueUpdateAnimationDuration();
    const double win = getGameplayEngine()->getWinValue();
    auto* bar = getControlBar();
    // The exchange stands first so that the flag is set even without a bar. A second call for the
    // same win finds it set and leaves the field alone.
    if (!std::exchange(winFieldAnimated, true) && bar)
        bar->animateWin(createIncreaseNumberAnimation(0, win, duration), 0);
    if (getIsTotalWinLabelIncreasedBy() && getTotalWinLabel()) {
        // The sum is taken to include this round already, so the label starts below it and ends on
        // it. With a sum of 500, a win of 120 and a bonus of 30 it counts from 350 to 500.
        const double sum = getGameplay()->getFreeRoundsWinSum();
        const auto* round = getGameplay()->getCurrentRound();
        const double addition = round ? round->getBonusWinCount() + win : 0;
        // Without a round, or when counting is not allowed, the sum is written at once. A round
        // that won nothing leaves the label as it is, and an action still running on the label is
        // not doubled.
        if (!round || (addition != 0 && !isWinLabelAnimationAllowed()))
            getTotalWinLabel()->setString(convertToFormatThousandSeparator(sum)->getCString());
        else if (addition != 0 && getTotalWinLabel()->numberOfRunningActions() == 0)
            getTotalWinLabel()->runAction(createIncreaseNumberAnimation(sum - addition, addition, duration));
    }
    updateWin();
}

// Continues from the win to the win plus its bonus: 200 with a bonus of 50 counts from 200 to 250.
// The field is expected to show the plain win by then.
void Scene::animateBonusWinUpdate() {
    if (auto* bar = getControlBar())
        bar->animateWin(
            createIncreaseNumberAnimation(getGameplayEngine()->getWinValue(), getGameplayEngine()->getBonusWinValue(),
                                          getWinValueUpdateAnimationDuration()),
            0);
}

bool Scene::isWinLabelAnimationAllowed() const {
    // Counting is always allowed when the player starts the next round himself. If autoplay or a
    // free round follows, the zone's data decides, and missing data means no.
    if (!getGameplayEngine()->shouldStartDueToAutoPlayRounds() &&
        !getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        return true;
    const auto* zone = getGameplay()->getGameZone();
    return zone && zone->getZoneData() && zone->getZoneData()->getAutoSpinWinLabelAnimationEnabled();
}

/// The texts for a win of so many times the bet; null without any.
static const Array* findCongratulations(double ratio) {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const auto* data =
        configurations ? configurations->getDictionary("CongratulatoryWinMessageData", nullptr) : nullptr;
    const auto* multiples = data ? data->get<Array>("TotalBetMultiples") : nullptr;
    const auto* texts = data ? data->get<Array>("CongratulatoryStrings") : nullptr;
    if (!multiples || !texts || multiples->isEmpty())
        return nullptr;
    // Searches from the highest multiple down for the first that the ratio reaches. With multiples
    // 5, 10 and 20 a ratio of 12 stops at index 1. Index 0 is taken without a test, so smaller
    // ratios land there too. Both arrays must be in the same order, the multiples ascending.
    std::size_t group = multiples->count() - 1;
    while (group > 0 && !(StringUtils::getFloat(multiples->objectAtIndex(group), 0) <= ratio))
        --group;
    return texts->at<Array>(group);
}

String* Scene::getCongratulatoryWinMessage() {
    const auto* texts = findCongratulations(getGameplayEngine()->getWinValue() / getGameplayEngine()->getTotalBet());
    if (!texts || texts->isEmpty())
        return String::create();
    constexpr int mostPicks = 5;
    const StrongPointer<String> last = getLastCongratulatoryWinMessage();
    String* text = last;
    // Picks again while the text equals the last one, at most five times, so a group with a single
    // text still ends the loop. With two different texts the same one returns about once in 32
    // wins.
    for (int picks = 0; picks < mostPicks && StringUtils::isStringsEquals(text, last); ++picks)
        if (auto* picked = texts->at<String>(engine::arc4random() % texts->count()))
            text = picked;
    setLastCongratulatoryWinMessage(text);
    return text;
}

// ---- Free rounds

void Scene::showFreeRoundsInfo() {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const long long rounds = zone ? zone->getAllCredits() : 0;
    const auto* texts = locator()->getLocalizer();
    // A zone may have a text of its own, found under its name. The general one steps in when that
    // comes out empty.
    std::string info = texts->format((std::string(getZoneName()) + "_string_with_free_rounds_count").c_str(), rounds);
    if (info.empty())
        info = texts->format("string_with_free_rounds_count", rounds);
    if (getInfoLabel() && !info.empty())
        getInfoLabel()->setString(info);

    // Zero means that there is nothing to show and hides the label and its background, as in free
    // rounds without scatters.
    int multiplier = 0;
    if (getGameplayEngine()->isScatterRound() && getMultiplierLabel()) {
        multiplier = getGameplayEngine()->getScatterMultiplier();
        // An engine value of 1 or less gives way to what the player's last choice made of it: 1
        // from the engine and 3 from the choice show "x3".
        if (multiplier <= 1)
            multiplier = getScatterMultiplierFromUpdateLotteryCardPropertiesResult();
        setScatterMultiplier(multiplier);
    }
    if (getMultiplierLabel()) {
        getMultiplierLabel()->setVisible(multiplier >= 1);
        getMultiplierLabel()->setString(multiplier >= 1 ? "x" + std::to_string(multiplier) : "");
    }
    if (getMultiplierBackground())
        getMultiplierBackground()->setVisible(multiplier >= 1);
    if (getFreeSpinsLabel())
        getFreeSpinsLabel()->setString(std::to_string(rounds));
    if (getTotalWinLabel())
        getTotalWinLabel()->setString(
            convertToFormatThousandSeparator(getGameplay()->getFreeRoundsWinSum())->getCString());
}

// ---- Texts

IntervalAction* Scene::createIncreaseNumberAnimation(double start, double increase, float duration) {
    // The order of the arguments changes here: the action takes the increase first and the start
    // last.
    return IncreaseNumberBy::create(increase, duration, start, this, &Scene::convertToFormatThousandSeparator);
}

IntervalAction* Scene::createIncreaseNumberAnimationByWinnerPaidDisplayPolicy(double start, double increase,
                                                                              float duration) {
    return IncreaseNumberBy::create(increase, duration, start, this,
                                    &Scene::formatStringFromNumberByWinnerPaidDisplayPolicy);
}

String* Scene::formatStringFromNumberByWinnerPaidDisplayPolicy(double value) {
    const String policy("WinnerPaid");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

String* Scene::convertToFormatThousandSeparator(double value) {
    const auto* name = getConfiguration()->getString(nullptr, "Game", "InfoLayer", "DisplayPolicyType");
    const auto* policy = name ? DisplayPolicyUtils::getDisplayPolicy(name) : nullptr;
    // Without a policy named in the configuration, or with an unknown name, the WinnerPaid type
    // formats the value. If that yields no text, the plain amount is used, as callers read the
    // result without a null test.
    auto* text =
        policy ? DisplayPolicyUtils::formatValueForDisplayPolicy(value, policy)
               : DisplayPolicyUtils::formatValueForDisplayPolicyType(value, RequiredDisplayPolicyType::WinnerPaid);
    return text ? text : StringUtils::formatAmount(value);
}
