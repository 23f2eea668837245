/*
 * Shows the steps of a round with falling eggs. The board's callbacks hang pictures on an egg as
 * it falls and lands; showStep() then puts the symbols in their place, writes the win and sets two
 * timers. The first timer announces the win, and the second tells the base class that the step is
 * over. Pictures sit on the egg's node under the Tag values, so a later stage can find and remove
 * what an earlier one has added. Both timers read currentStep when they fire, so it has to stay
 * the same until the second one.
 */
#include "Classes/Games/Shared/BaseRezEvaroSceneLayer.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"

using engine::Node;
using engine::String;
using Scene = BaseRezEvaroSceneLayer;

/// What an egg's container holds.
enum Tag { Flying = 0, Landing = 1, Appearing = 2, Action = 3 };

// ---- A round

void Scene::didStartNewRound() {
    FallingEggsSceneLayer::didStartNewRound();
    const auto* engine = getGameplayEngine();
    // The announcement of a win stops this channel, so a new round has to start its music again.
    // Scatter rounds ask for the fast music even without fastplay, and a null name leaves the
    // channel as it is.
    if (!backgroundMusicUsesStates())
        if (const auto* music = getPlayMusicName(engine->isScatterRound() || engine->isFastplayEnabled()))
            getBackgroundMusicChannel()->play(music);
}

void Scene::showFreeRoundsSummary() {
    if (getGameplayEngine()->isFreeRoundOfAnyKind())
        playSound(getScatterSummarySoundName());
    FallingEggsSceneLayer::showFreeRoundsSummary();
}

void Scene::showMegaWinPopup() {
    playSound(getMegaWinSoundName());
    FallingEggsSceneLayer::showMegaWinPopup();
}

// ---- Eggs

ItemAnimationNodeInfo Scene::describeCell(int stripe) const {
    ItemAnimationNodeInfo info;
    // Before there are any steps the cell stays null, and only the golden look is filled in.
    info.cell = hasSteps() ? getCell(stripe, currentStep) : nullptr;
    info.isGolden = shouldCellEggBeGolden(getAlias(stripe));
    return info;
}

void Scene::fallingItemsBoardItemStartedFalling(int stripe, Node* item, float duration, bool isStatic) {
    // An egg that merely passes by stands for no cell of the result, so chance decides whether it
    // is golden.
    ItemAnimationNodeInfo info =
        isStatic ? describeCell(stripe) : ItemAnimationNodeInfo{.isGolden = isGoldenByChance()};
    info.isFinal = isStatic;
    info.fallDuration = duration;
    item->addChild(getFlyingItemAnimationNode(info), 0, Flying);
}

void Scene::fallingItemsBoardStaticItemFellDown(int stripe, Node* item) {
    const auto info = describeCell(stripe);
    item->removeAllChildren();
    // The flying picture has just gone with the other children. The highest order keeps the
    // landing picture above the symbol that showCells() adds later.
    item->addChild(getLandingItemAnimationNode(info), std::numeric_limits<int>::max(), Landing);
    item->addChild(getAppearingItemAnimationNode(info), 0, Appearing);
}

void Scene::showCells(float actionDelay) {
    constexpr float untilHatched = 0.5f;
    int stripe = -1;
    for (Node* item : getFallingItemsBoardLayer()->getStaticItems()) {
        // Counted before the null check, so that an empty place still uses up its number and the
        // eggs after it keep their own stripe.
        ++stripe;
        if (!item)
            continue;
        if (auto* appearing = item->getChildByTag(Appearing))
            appearing->runDelayedAction(engine::RemoveSelf::create(), untilHatched);
        item->removeChildByTag(Action);
        auto info = describeCell(stripe);
        info.isNewInThisStep = fallingItemsBoardShouldDropItem(stripe, true);
        // A new egg's symbol waits out the same half second in which the appearing picture is
        // still there. One that has stayed from an earlier step is seen at once.
        info.firstDelay = info.isNewInThisStep ? untilHatched : 0;
        info.actionDelay = actionDelay;
        info.worldPosition = item->convertToWorldSpace({0, 0});
        item->addChild(getItemActionAnimationNode(info), 0, Action);
    }
}

// ---- A step

void Scene::showStep() {
    constexpr float untilWild = 0.5f, untilWin = 0.75f;
    const bool hasWildCard = hasWildCardInStep(currentStep);
    const bool isSpecial = hasBonusInStep(currentStep) || hasScatterInStep(currentStep);
    const float untilAction = hasWildCard ? 1.3f : 0.5f;
    playSound(getEggFallingSoundName());
    if (getFallingItemsBoardLayer())
        showCells(untilAction);
    if (auto* label = getWinValueLabel())
        label->setString(StringUtils::formatAmount(getStepDisplayWin(currentStep), {.shortenedFrom = 1})->getCString());
    if (hasWildCard)
        playSound(getWildCardMatchSoundName(), untilWild);
    if (const auto* match = getMatchType())
        playSound(getBirdMatchSoundName(match), untilAction);
    // Without a wild card the win comes after 0.5 + 0.75 = 1.25 s and the step ends after 2.5 s,
    // or 2 s if it is the last. A middle step with a wild card and a bonus takes 1.3 + 2 + 1.5 =
    // 4.8 s.
    scheduleOnce(&Scene::timeToShowWinningAnimationCallback, untilAction + untilWin);
    scheduleOnce(&Scene::itemActionAnimationsCompletionCallback,
                 untilAction + (isLastStep() ? 1.5f : 2) + (isSpecial ? 1.5f : 0));
}

void Scene::cleanWinLabels() const {
    for (auto* label : {getWinDescriptionLabel(), getWinValueLabel()})
        if (label)
            label->setString("");
}

void Scene::timeToShowWinningAnimationCallback(float) {
    const double win = getStepActualWin(currentStep);
    const int multiplier = getStepMultiplier(currentStep);
    if (auto* label = getWinDescriptionLabel())
        label->setString(locator()->getLocalizer()->format(win != 0 ? "rezevaro_you_win" : "rezevaro_no_win",
                                                           multiplier >= 2 ? "X" + std::to_string(multiplier) : ""));
    // Only the steps before this one: at index 2, after wins of 5 and 3, it is 8. The win of the
    // present step is handed over separately.
    double previousWin = 0;
    for (int step = 0; step < getCurrentStepIndex(); ++step)
        previousWin += getStepActualWin(step);
    showWinningAnimation(win != 0, previousWin, win);
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    if (win != 0)
        playSound(getWinAnimationSoundName());
}

void Scene::itemActionAnimationsCompletionCallback(float) {
    constexpr float speed = 1.15f;
    // Asked once, before didShowRoundStepAnimation(), so that both branches judge the same step
    // even if that call moves on to another.
    const bool isLast = isLastStep();
    if (!isLast) {
        willPlayNextRoundStep();
        cleanWinLabels();
        if (const auto* sound = getExtraRoundSoundName())
            locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString(), 1, speed);
    }
    didShowRoundStepAnimation();
    if (isLast)
        roundAnimationFinished();
}
