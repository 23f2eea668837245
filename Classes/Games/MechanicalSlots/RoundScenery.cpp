/*
 * Plays the timelines that surround the machine as a game goes on: the picture above it, the
 * figure's reactions and the background. The public methods are stations of a round, from its
 * start through the reels' stop to its wins, and each of them picks timelines by the state of the
 * gameplay engine. shownKind remembers which picture is up, so that a series of rounds of one kind
 * doesn't replay its entrance. respinsShown ties the end of a series of respins to its start.
 */
#include "Classes/Games/MechanicalSlots/RoundScenery.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

using engine::String;

static bool isPhone() {
    return locator()->getDeviceTypeRulePolicy()->isPhone();
}

static void playReaction(const char* name, float delay = 0) {
    const String sound(name);
    MechanicalPart::Scene::playSound(&sound, delay);
}

// ---- The pictures above the machine

void RoundScenery::show(Kind kind) {
    // Noted before the check of the screen below, so a normal picture counts as shown even where
    // its timeline is left out, and showKindOfRound() won't try again in the next round.
    shownKind = kind;
    if (kind == Kind::Scatter) {
        run(getScatterForegroundAnimationsCCB(), getShowScatterForegroundCustomAnimationsTimeline());
        return;
    }
    const bool isWide = locator()->getDeviceTypeRulePolicy()->getAspectRatio() == AspectRatio::Wide;
    // The setting matters for screens that aren't wide: there it keeps the timeline from running.
    if (isWide || !showNormalForegroundCustomAnimationsForWideScreens())
        run(getNormalForegroundAnimationsCCB(), getShowNormalForegroundCustomAnimationsTimeline());
}

float RoundScenery::hide(Kind kind, bool animated) {
    // Putting away the other picture must not forget the one that is up, so the memory is cleared
    // just for the same kind.
    if (shownKind == kind)
        shownKind.reset();
    const bool isNormal = kind == Kind::Normal;
    const auto* leaving = isNormal ? getHideNormalForegroundCustomAnimationsTimeline()
                                   : getHideScatterForegroundCustomAnimationsTimeline();
    // Without animation the picture jumps to its timeline of rest, which lets another one enter at
    // once.
    return run(isNormal ? getNormalForegroundAnimationsCCB() : getScatterForegroundAnimationsCCB(),
               animated ? leaving : getDefaultTimeline());
}

void RoundScenery::showKindOfRound() {
    const Kind kind = getGameplayEngine()->isScatterRound() ? Kind::Scatter : Kind::Normal;
    // Before the first picture shownKind is empty and equals neither kind, so the first call gets
    // past this check.
    if (!needForegroundCustomAnimations() || shownKind == kind)
        return;
    hide(kind == Kind::Scatter ? Kind::Normal : Kind::Scatter, false);
    show(kind);
}

float RoundScenery::hideKindOfRound() {
    if (!needForegroundCustomAnimations())
        return 0;
    return hide(getGameplayEngine()->isScatterRound() ? Kind::Scatter : Kind::Normal, true);
}

// ---- Respins

float RoundScenery::startRespins() {
    constexpr float pause = 0.25f;
    respinsShown = true;
    // Scatter rounds keep their picture, so there is nothing to wait for. Otherwise a normal
    // picture that leaves in 1.5 seconds gives 1.75, and the respin picture enters at the very
    // moment the answer names.
    const float seconds = getGameplayEngine()->isScatterRound() ? 0 : hide(Kind::Normal, true) + pause;
    scheduleOnce(&RoundScenery::showRespinForegroundCustomAnimations, seconds);
    Scene::playSound(getSoundStartRespinAnimation());
    return seconds;
}

void RoundScenery::showRespinForegroundCustomAnimations(float) {
    Scene::playSound(getSoundRespinAnimation());
    run(getRespinForegroundAnimationsCCB(), getShowRespinForegroundCustomAnimationsTimeline());
}

void RoundScenery::finishRespins() {
    // Taking the flag down while reading it makes a second call, or one without a started series,
    // do nothing.
    if (!std::exchange(respinsShown, false))
        return;
    const float seconds = run(getRespinForegroundAnimationsCCB(), getHideRespinForegroundCustomAnimationsTimeline());
    // Mirrors startRespins(): the normal picture was sent away outside scatter rounds, so it comes
    // back there, once the respin picture has left.
    if (!getGameplayEngine()->isScatterRound())
        scheduleOnce(&RoundScenery::showNormalForegroundCustomAnimations, seconds);
}

// ---- The background

void RoundScenery::changeBackground(const String* timeline) {
    if (useDifferentBackgrounds())
        run(getCustomBackgroundCCB(), timeline);
}

// ---- The course of the game

void RoundScenery::gameOpens() {
    // A game may open with scatter rounds still to play; then the background starts with their
    // timeline instead of the one of rest.
    const bool isScatterNext = getGameplayEngine()->shouldNextRoundBeScatterRound();
    setRoundsWithoutWin(0);
    run(getCustomForegroundAnimationsCCB(), getDefaultTimeline());
    changeBackground(isScatterNext ? getScatterTimeline() : getDefaultTimeline());
    if (isScatterNext && useDifferentBackgrounds())
        run(getCustomForegroundAnimationsCCB(), getAnimation6());
}

void RoundScenery::roundStarts() {
    const auto* gameplay = scene.getGameplay();
    showKindOfRound();
    if (!getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    // A free round after a paid one begins a series. The flag stays up until greetFreeRound() uses
    // it for the delay of Animation5.
    if (!gameplay->isLastRoundFree() && !gameplay->isLastRoundScatter())
        isFirstFreeRound = true;
    if (getCustomForegroundAnimationsCCB())
        greetFreeRound();
}

void RoundScenery::greetFreeRound() {
    // On phones the greeting waits. The exchange gives the first round of a series its own delay
    // and lowers the flag, so that the following rounds get the other one.
    if (!isPhone())
        run(getCustomForegroundAnimationsCCB(), getAnimation2());
    else if (getAnimation5())
        scheduleOnce(&RoundScenery::playAnimation5, std::exchange(isFirstFreeRound, false)
                                                        ? getScatterFirstRoundAnimationDelay()
                                                        : getScatterRoundAnimationDelay());
    playReaction("Additional_sfx_Animation_2.wav");
}

void RoundScenery::reelsHaveStopped() {
    constexpr int patience = 3;
    const auto* engine = getGameplayEngine();
    // Leaving here also keeps the count of rounds without a win as it is while the round still
    // goes on.
    if (!getCustomForegroundAnimationsCCB() || scene.hasActionInProgress())  // a respin
        return;
    if (engine->isFreeRoundOfAnyKind()) {
        // The farewell is for the last free round: this one is free and the next one won't be.
        // Free rounds don't touch the count below.
        if (!engine->shouldNextRoundBeAnyKindOfFreeRound() && isPhone())
            run(getCustomForegroundAnimationsCCB(), getAnimation7());
        return;
    }
    // The sum is an int and is capped at 32767, the largest short, so a long losing streak can't
    // wrap to a negative count.
    setRoundsWithoutWin(engine->hasWon() ? 0 : static_cast<short>(std::min(getRoundsWithoutWin() + 1, 32767)));
    // After losses that bring the count to 1 and 2 nothing happens; at 3 the figure reacts. The
    // count isn't reset then, so it reacts again after each further loss until a win sets it to 0.
    if (getRoundsWithoutWin() < patience)
        return;
    run(getCustomForegroundAnimationsCCB(), getAnimation4());
    playReaction("Additional_sfx_Animation_4.wav", 0.2f);
}

void RoundScenery::linesHaveWon() {
    const double win = getGameplayEngine()->getWinValue(), cost = getGameplayEngine()->getRoundCost();
    // Wins above five times the cost get no reaction here. With a cost of 10, a win of 29 is small
    // and plays Animation3, 30 to 50 play Animation1, and 51 plays nothing.
    if (!getCustomForegroundAnimationsCCB() || getGameplayEngine()->isFreeRoundOfAnyKind() || win <= 0 ||
        win > 5 * cost)
        return;
    const bool isSmall = win < 3 * cost;
    run(getCustomForegroundAnimationsCCB(), isSmall ? getAnimation3() : getAnimation1());
    playReaction(isSmall ? "Additional_sfx_Animation_3.wav" : "Additional_sfx_Animation_1.wav");
}

void RoundScenery::scatterRoundsAreWelcomed() {
    changeBackground(getScatterTimeline());
    if (isPhone())
        run(getCustomForegroundAnimationsCCB(), getAnimation6());
}

void RoundScenery::scatterRoundsAreOver() {
    // Asked while the last scatter round still counts as the current one. The swap sets shownKind
    // to Normal, so the next normal round finds its picture in place.
    if (needForegroundCustomAnimations() && getGameplayEngine()->isScatterRound()) {
        hide(Kind::Scatter, false);
        show(Kind::Normal);
    }
    changeBackground(getNormalTimeline());
}
