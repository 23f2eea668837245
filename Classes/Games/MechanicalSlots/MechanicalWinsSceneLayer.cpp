/*
 * Presents the wins of a round: lines, lamps, highlighted symbols, sounds, the win field and the
 * cabinet. The reels report landed symbols to specialSymbols; afterwards the line drawer's
 * callbacks hide or shade symbols, and animateWinUpdate starts the win field and the cabinet by
 * timers. Static symbols can be hidden at several steps, and showAllStaticIcons is the common way
 * back, either called or scheduled. Whatever is delayed here has to be cancelled in
 * willStartNewRound, or it would run into the next round.
 */
#include "Classes/Games/MechanicalSlots/MechanicalWinsSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Base = MechanicalReelsSceneLayer;
using Scene = MechanicalWinsSceneLayer;

// specialSymbols and cabinet exist from here on and are used without checks. ledLines is optional
// and comes with createGUI, so its users check it.
bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    specialSymbols = addPart<SpecialSymbols>();
    cabinet = addPart<CabinetAnimation>();
    return true;
}

// ---- Lines

engine::Color4 Scene::chooseLineColor(const Colors& configured) const {
    // The last configured colour wins; without any, the colour is all zeros.
    return configured.empty() ? engine::Color4(0, 0, 0, 0) : configured.back();
}

Sprite* Scene::getLineDrawing(const WinningLine* line) {
    if (!getLineCoords()) {
        REPORT_ASSERTION("Wrong line numbers!");
        return nullptr;
    }
    const auto* places = getLineCoords()->at<Array>(static_cast<std::size_t>(line->getLineIndex() - 1));
    if (!places || places->isEmpty())
        return nullptr;
    const float delta = getWinLineWidthDelta();
    const engine::Size machine = getSlotMachineSize();
    // Half of the difference is cut off at each side: for a machine 500 wide and a delta of 20,
    // the box starts 10 further right and is 480 wide.
    const engine::Rect box(getSlotMachinePosition() + Point{delta / 2, 0}, {machine.width - delta, machine.height});
    std::vector<Point> points;
    for (const auto* place : places->all<String>()) {
        const auto [reel, row] = StringUtils::stringToPair(place);
        points.push_back(getIconPosition(reel, row));
    }
    // Adds level ends at both edges of the box, at the heights of the first and last symbols. A
    // line through three reels thus has five points. The check for empty places above ensures that
    // there is a first and a last one.
    points.insert(points.begin(), {0, points.front().y});
    points.push_back({box.size.width, points.back().y});
    return createLineSprite(line, box, points);
}

// With the setting on, the first question about another pass ends the animation, whatever the
// iteration.
bool Scene::needToProceedAnimation(int iteration) {
    if (!needAnimateWinningLinesOnce())
        return Base::needToProceedAnimation(iteration);
    getLineDrawer()->stopWinningLineAnimation();
    return false;
}

float Scene::getDidFinishWinningLinesAnimationDelay() const {
    return getGameplayEngine()->hasWon() ? Base::getDidFinishWinningLinesAnimationDelay() : 0;
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    if (ledLines && getWinningLines() && !getWinningLines()->isEmpty())
        ledLines->getWiningLineLedDrawer()->runWinningLinesAnimation();
}

// ---- The lamps beside the reels

WiningLineLedDrawer* Scene::getWiningLineLedDrawer() const {
    return ledLines ? ledLines->getWiningLineLedDrawer() : nullptr;
}

void Scene::stopLeds() {
    if (ledLines)
        ledLines->getWiningLineLedDrawer()->stopWinningLineAnimation();
}

// ---- Winning symbols

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    // Null without a line or before the first result; no pay rule is read then, and the base
    // decides.
    const auto* cells = line && !getLastLotteriesReceived()->isEmpty() ? getCoordinates(line) : nullptr;
    const auto* payRule = cells ? line->getPayRule() : nullptr;
    if (!payRule)
        return Base::getCoordinatesOfIconsToHighlight(line);
    // Only the paying symbols of the line are lit: of Cherry, blank, Cherry, the two outer cells.
    if (getAnyWhereSequencePayRuleName()->isEqual(payRule))
        return cells->intersectionWith(getCoordinates(getAnyWhereSequenceIconName()));
    const auto* rules = getBuildWinlineWithoutAllIconsInLinePayrules();
    const auto* names = rules ? rules->get<Array>(payRule->getText()) : nullptr;
    if (!names)
        return Base::getCoordinatesOfIconsToHighlight(line);
    // Collects the cells of all names that the rule lists, wherever they stand, and then keeps
    // those on this line. A listed symbol beside the line isn't lit, nor is a symbol on the line
    // that the rule doesn't list.
    auto* winning = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (const auto* name : names->all<String>())
        winning->uniteWith(getCoordinates(name));
    return cells->intersectionWith(winning);
}

void Scene::clearLandedSymbols() {
    getLotteryAppearedAnimationLayer()->removeAllChildren();
    // Stays hidden until didStartNewRound shows the layer again.
    getLotteryAppearedAnimationLayer()->setVisible(false);
    showAllStaticIcons();  // some of them were covered
}

// A pending timer would show the symbols too early, so it goes first. Then all are shown, so that
// cells hidden for an earlier line don't remain hidden along with the new ones.
void Scene::hideStaticIcons(const Pairs* cells) {
    unschedule(&Scene::showAllStaticIcons);
    setAllContainerNodesVisible(true);
    setContainerNodesVisible(cells, false);  // longer than the line drawer shows them
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    // Has to precede the hiding below, because it ends by showing all static symbols.
    if (shouldHideStaticIconsDuringAnimation() || shouldShadeIconsOnWin())
        clearLandedSymbols();
    willAnimateWinningLineWithFrames(0, iteration, cells);
    // Without a win, the symbols are still prepared, but there is no sound and the base isn't
    // asked.
    if (!getGameplayEngine()->hasWon())
        return;
    if (const auto* sound = chooseLinesSound())
        playSound(sound, "SOUND_GROUP_WINNING_LINES");
    else
        Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

// The line and the iteration don't matter here; only the cells do.
void Scene::willAnimateWinningLineWithFrames(int, int, Pairs* cells) {
    if (shouldHideStaticIconsDuringAnimation())
        hideStaticIcons(cells);
    if (shouldShadeIconsOnWin())
        shadeAllIcons(true);
}

/// The animations are over; maybe because the player leaves.
void Scene::willClearLineDrawer() {
    Base::willClearLineDrawer();
    if (!isRunning())
        return;
    if (shouldShadeIconsOnWin())
        shadeAllIcons(false);
    // If bonus symbols are on the reels, the static ones stay hidden, so that they don't flash up
    // before showBonusAnimation hides those of the bonus and schedules their return.
    const bool bonusFollows =
        shouldHideBonusStaticIconsDuringAnimation() && getCoordinates(LotteryKind::Bonus)->hasElements();
    if (!shouldHideStaticIconsDuringAnimation() || bonusFollows)
        return;
    if (const float delay = getAdditionalDelayForShowingStaticIcons(); delay > 0)
        scheduleOnce(&Scene::showAllStaticIcons, delay);
    else
        showAllStaticIcons();
}

// Tries the symbol's animation with the flag set and then without it; the first that exists is
// used. Before the first result there is no symbol, and the name is null.
Node* Scene::createScatterAnimation(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    for (const bool isIgnored : {true, false})
        if (auto* animation = createSymbolAnimation(symbol ? symbol->getName() : nullptr, isIgnored,
                                                    getLineDrawerBlinkStayDuration(), ResourceProvider::repeatForever))
            return animation;
    return nullptr;
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    stopLeds();
    if (shouldHideBonusStaticIconsDuringAnimation() && shouldHideStaticIconsDuringAnimation()) {
        hideStaticIcons(getCoordinates(LotteryKind::Bonus));
        // Scheduled after hideStaticIcons, which cancels this very timer.
        scheduleOnce(&Scene::showAllStaticIcons, getBonusAnimationDuration());
    }
    cabinet->start(CabinetAnimation::Win::Bonus);
}

// ---- Sounds of lines

bool Scene::isHighPayRule(const String* name) const {
    return name && getLineHighPayrules() && getLineHighPayrules()->containsObject(name);
}

/// Null for that of all wins.
const String* Scene::chooseLinesSound() const {
    const String* sound = nullptr;
    for (const auto* line : getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>()) {
        if (isHighPayRule(line->getPayRule()))
            sound = getSound_LineHigh();
        if (line->getWithWild())
            sound = getSoundWildCardAnimation();
    }
    return sound;
}

// ---- The win field

void Scene::animateWinUpdate() {
    const float delay =
        getGameplayEngine()->hasGotMegaWin() ? getUpdateWinDelayIfMegawinAppeares() : getUpdateWinDelay();
    // When the next round starts by itself, the field is updated at once and the extended sound is
    // left out. The two animations below are scheduled in either case.
    if (shouldNextRoundBeAnyKindOfFreeOrAutoplayRound()) {
        animateWinUpdateDelayed();
    } else {
        scheduleOnce(&Scene::animateWinUpdateDelayed, delay);
        if (shouldPlayExtendedSound())
            playSound(getSoundWinCounterExtended(), delay);
    }
    scheduleOnce(&Scene::startWinFieldUpdateAnimationDelayed, getWinFieldUpdateAnimationDelay());
    scheduleOnce(&Scene::startCustomSlotMachineWinAnimationDelayed, getCustomSlotMachineWinAnimationDelay());
}

void Scene::animateWinUpdateDelayed(float) {
    // Calls the base's method on purpose: the override in this class would only schedule the
    // update again.
    Base::animateWinUpdate();
}

bool Scene::shouldPlayExtendedSound() const {
    const auto* engine = getGameplayEngine();
    if (engine->hasGotMegaWin())
        return false;
    // Free rounds are without the extended sound, except those for which isFreeRound() holds in a
    // game whose bonus counts as an extra scatter reward.
    if (engine->isFreeRoundOfAnyKind() && !(bonusIsExtraScatterReward() && engine->isFreeRound()))
        return false;
    return engine->hasWon();
}

Node* Scene::lazyWinFieldUpdateCCB() const {
    const auto* path = getWinFieldUpdateCCBTagPath();
    if (!path || path->isEmpty())
        return nullptr;
    // The foreground is searched first, and the game layer only if nothing is found there.
    Node* found = NodeUtils::getChildByTagPath(getForegroundLayer(), path);
    return found ? found : NodeUtils::getChildByTagPath(getLayerGame(), path);
}

// Counts a line either by its pay rule or because one of its highlighted cells shows the symbol.
// One such line is enough; without lines the answer is false.
bool Scene::isAnyWhereSequenceWin() const {
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    const auto* cells = getCoordinates(getAnyWhereSequenceIconName());
    return std::any_of(lines.begin(), lines.end(), [&](const WinningLine* line) {
        const auto* highlighted = getCoordinatesOfIconsToHighlight(line);
        return getAnyWhereSequencePayRuleName()->isEqual(line->getPayRule()) ||
               (highlighted && highlighted->intersectionWith(cells)->hasElements());
    });
}

void Scene::startCustomSlotMachineWinAnimationDelayed(float) {
    cabinet->start(isAnyWhereSequenceWin() ? CabinetAnimation::Win::AnyWhere : CabinetAnimation::Win::Regular);
}

// ---- The course of a round

void Scene::createGUI() {
    Base::createGUI();
    // Made only if the configuration asks for them, on the layers for lamps at rest and in motion.
    if (useWinLineIndicators())
        ledLines = addPart<LedLines>(getStaticLedsLayer(), getAnimatedLedsLayer());
    cabinet->showAtRest();
}

void Scene::deleteGUI() {
    // The lamps are stopped here, on exit and with all other animations, since they run apart from
    // the line drawer.
    Base::deleteGUI();
    stopLeds();
}

void Scene::onExit() {
    Base::onExit();
    stopLeds();
}

void Scene::stopAllAnimations() {
    Base::stopAllAnimations();
    stopLeds();
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    for (const auto step : {&Scene::animateWinUpdateDelayed, &Scene::startWinFieldUpdateAnimationDelayed,
                            &Scene::startCustomSlotMachineWinAnimationDelayed, &Scene::showAllStaticIcons})
        unschedule(step);  // the player was faster
    cabinet->stop();
}

void Scene::didStartNewRound() {
    // Symbols that are still hidden or dark from the last win have to be restored before the reels
    // turn.
    showAllStaticIcons();
    if (shouldShadeIconsOnWin())
        shadeAllIcons(false);
    Base::didStartNewRound();
    getLotteryAppearedAnimationLayer()->setVisible(true);
    spinning = true;
}

void Scene::stop() {
    Base::stop();
    // Symbols that land after this are reported to specialSymbols as not spinning.
    spinning = false;
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // The sound belongs to the bounce in every game, while the setting decides whether the
    // animation starts here or in slotMachineReelStopped. The two conditions exclude each other,
    // so a reel's symbols aren't animated twice.
    specialSymbols->playSoundForSpecialLotteriesAppearedOnReel(reel);
    if (shouldAnimateSpecialLotteryOnBounce())
        specialSymbols->showSpecialLotteriesAppearedOnReel(reel, spinning);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    if (!shouldAnimateSpecialLotteryOnBounce())
        specialSymbols->showSpecialLotteriesAppearedOnReel(reel, spinning);
}
