/*
 * Shows free rounds as wine in a cup and decorates the symbols that win. The player zone's credits
 * feed both the label and the cup's level; isCupFilled remembers that the cup was built for the
 * running series, so it is built at the first scatter round and emptied once. Cups that land
 * during the series fly to the meter, and the game goes on after a fixed wait. animatedLine tells
 * the frame drawing which line is shown alone. On a tablet, copies of wild cards lie in the
 * ScatterAnimationsLayer, and several methods here clear that layer when other animations take
 * over.
 */
#include "Classes/Games/VuzeDeva/VuzeDevaSceneLayer.h"

#include <algorithm>

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VuzeDevaSceneLayer;

// ---- The cup

void Scene::createGUI() {
    // The base call comes first, since the nodes handed to the cup are looked up in the layout.
    // Later methods use the cup without a check, so this has to run before any of them.
    Base::createGUI();
    createThrones();
    cup.emplace(WineCup::Nodes{.meter = getCupBarMainMeterContainer(),
                               .arrow = getLevelArrowNode(),
                               .surface = getLevelTopLiquidNode(),
                               .mask = getLevelLiquidMaskNode(),
                               .bubbles = getCupBubblesContainer()});
    cup->hideMarks();
    isCupFilled = false;
}

// Without a player zone the count is 0. This one covers all credits, while the next method counts
// only those from scatters.
long long Scene::getAllFreeRoundsCount() const {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    return zone ? zone->getAllCredits() : 0;
}

int Scene::getCurrentScatterRoundsCount() const {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    return zone ? static_cast<int>(zone->getScatterCredits()) : 0;
}

void Scene::writeFreeRounds(long long count) {
    if (getFreeSpinsLabel())
        getFreeSpinsLabel()->setString(std::to_string(count));
}

// The label and the cup differ on purpose: the label shows all free rounds, the cup only the
// scatter ones.
void Scene::updateFreeRoundsLabel() {
    writeFreeRounds(getAllFreeRoundsCount());
    cup->setLevel(getCurrentScatterRoundsCount());
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    showThronesOfNewRound();
    animatedLine = -1;
    // The round that begins is taken off at once: with 10 credits the label shows 9.
    writeFreeRounds(getAllFreeRoundsCount() - 1);
    if (!getGameplayEngine()->isScatterRound())
        return;
    // True only for the first scatter round of a series, because exchange sets the flag while it
    // reads the old value. With 10 credits the cup is built for 10 and then set to 9 below.
    if (!std::exchange(isCupFilled, true)) {
        run(getWineCupCCB(), getHideFrontTimeline());
        CCBUtils::runTimeline(getCupBubblesCCB(), "Default Timeline");
        cup->build(getCurrentScatterRoundsCount());
    }
    cup->setLevel(getCurrentScatterRoundsCount() - 1);
}

// Leaves isCupFilled alone; the callers reset it, each at its own time.
void Scene::emptyCup(const String* timeline) {
    run(getWineCupCCB(), timeline);
    CCBUtils::runTimeline(getCupBubblesCCB(), "hide");
    cup->hideMarks();
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    static const String hideAll("hide all");
    Base::slotMachineStopped(machine);
    const auto* engine = getGameplayEngine();
    // Handles a change from scatter rounds to free rounds of another kind, where the cup goes
    // although free rounds continue. If no free round follows, the cup is left to
    // showFreeRoundsSummary.
    if (!engine->isScatterRound() || !engine->shouldNextRoundBeAnyKindOfFreeRound() ||
        engine->shouldNextRoundBeScatterRound())
        return;
    emptyCup(&hideAll);
    isCupFilled = false;
}

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    updateFreeRoundsLabel();
    setInfoLayerVisible(true);
    run(getWineCupCCB(), getShowCupTimeline());
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    // A cup already emptied in slotMachineStopped is not hidden a second time. The flag stays set
    // until the summary has been handled.
    if (isCupFilled)
        emptyCup(getHideCupTimeline());
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    Base::didHandleFreeRoundsSummary(hasShareCheckbox);
    run(getWineCupCCB(), getHideTableTimeline());
    isCupFilled = false;
    showScoreboardOrLogo();
}

// ---- Cups that land in free rounds

Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    // The name is swapped only in scatter rounds and only for the scatter icon; a null name goes
    // on to the base as it is.
    const bool isCup = name && getGameplayEngine()->isScatterRound() && name->isEqual(getScatterIconName());
    return Base::getIcon(isCup ? getScatterRetriggerIconName() : name, sized, scale);
}

// The timings depend on each other: the cups arrive after 2.5 s, the announcement starts at 2.3 s,
// and the game goes on at 3.8 s. Longer flights in pourCup need a longer wait here.
void Scene::handleScatterInScatter() {
    constexpr float untilTheyHavePoured = 3.8f;
    stopWinningLines();
    setMistVisible(false);
    // New credits can exceed what the cup was built for, so it is rebuilt before the flying cups
    // set its level.
    if (getCurrentScatterRoundsCount() >= cup->getLevelsCount())
        cup->build(getCurrentScatterRoundsCount());
    const auto* cells = getCoordinates(getScatterRetriggerIconName());
    for (const auto& [reel, row] : *cells)
        pourCup(reel, row);
    for (int reel = 0; reel < getReelsCount(); ++reel)
        restoreWildIcon(reel);
    // Each cup on the reels counts as one added round, so three of them announce "+3".
    announceAddedRounds(cells->count());
    playSound(getScatterRetriggerIconSound());
    scheduleOnce(&Scene::goOnAfterCups, untilTheyHavePoured);
}

void Scene::pourCup(int reel, int row) {
    constexpr float untilItFlies = 1.3f;
    constexpr int aboveOthers = 100;
    if (auto* film = createSymbolAnimation(getScatterRetriggerIconName(), false, getLineDrawerBlinkStayDuration(), 1)) {
        film->setPosition(getIconPosition(reel, row));
        getIconLayer()->addChild(film);
    }
    // Without a configured picture nothing flies, and the label is not updated from here either.
    auto* flying = getFlyingCupFramePath() ? getResourceProvider()->createSprite(getFlyingCupFramePath()) : nullptr;
    if (!flying)
        return;
    // The target is the middle of the machine's right edge, moved by the offset: a machine of 900
    // by 500 with no offset gives (900, 250).
    const engine::Size machine = getSlotMachineSize(), offset = getFlyingCupDestinationOffset();
    // Hidden during the 1.3 s of delay, while the symbol's own animation plays in the same place;
    // the sequence then makes it visible.
    flying->setVisible(false);
    flying->setSizeScaled(getAnimatedIconSize());
    flying->setPosition(getIconPosition(reel, row));
    flying->runDelayedAction(
        engine::Sequence::create(
            {engine::SetVisible::create(true),
             engine::MoveTo::create(0.6f, {machine.width + offset.width, machine.height / 2 + offset.height}),
             engine::RotateBy::create(0.4f, 100), engine::FadeOut::create(0.2f),
             engine::CallClosure::create([this] { updateFreeRoundsLabel(); }), engine::RemoveSelf::create()}),
        untilItFlies);
    // The copies of wild cards lie in the same layer with an order no higher than the number of
    // rows, so 100 keeps the cup above them.
    getScatterAnimationsLayer()->addChild(flying, aboveOthers);
}

void Scene::announceAddedRounds(int count) {
    constexpr float untilTheyHaveArrived = 2.3f;
    if (!getAddedRoundsLabelCCB() || !getAddedRoundsLabel())
        return;
    // The text is set at once, but the timeline that presents it waits until the cups are about to
    // arrive.
    getAddedRoundsLabel()->setString("+" + std::to_string(count));
    runDelayedAction(engine::CallClosure::create([this] { run(getAddedRoundsLabelCCB(), getAddingRoundsTimeline()); }),
                     untilTheyHaveArrived);
}

// ---- Lines and symbols that win

bool Scene::isMediumIcon(const String* payRule) const {
    // Without a rule or a configured list the answer is no, and callers fall back to what low
    // icons get.
    return payRule && getMediumIconPayRules() && getMediumIconPayRules()->containsObject(payRule);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return isHighIcon(line->getPayRule()) || isMediumIcon(line->getPayRule()) ? Base::getSoundOfLine(line)
                                                                              : getLowIconsSoundWin();
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    // Set before the base call, so that a frame requested from then on already belongs to this
    // line.
    animatedLine = line;
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
    animateWildReelInWinLine(cells);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    animateWildReelInWinLine(cells);
    // After a win the copies of wild cards above the frame are removed, so they don't cover the
    // symbols being animated.
    if (isTablet() && getGameplayEngine()->hasWon())
        getScatterAnimationsLayer()->removeAllChildren();
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    const auto cell = cells->current();
    // A throne covers this reel, so its cells get no frame.
    if (isReelActivated(cell.first))
        return nullptr;
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    const auto found = std::ranges::find_if(lines, [&](const WinningLine* line) {
        const auto* highlighted = getCoordinatesOfIconsToHighlight(line);
        return highlighted && highlighted->contains(cell);
    });
    // A line shown alone decides the frame. Otherwise the first line in the list that highlights
    // the cell does, so a cell shared by a high and a low line takes the frame of whichever comes
    // first.
    const auto* line = animatedLine >= 0 ? getWinningLine(animatedLine) : found == lines.end() ? nullptr : *found;
    const auto* payRule = line ? line->getPayRule() : nullptr;
    const auto* frame = isHighIcon(payRule)     ? getHighLineDrawerFrameName()
                        : isMediumIcon(payRule) ? getMediumLineDrawerFrameName()
                                                : getLineDrawerFrameName();
    return makeAnimationWithString(frame, getIconSize(), getAnimatedIconSize(), ResourceProvider::repeatForever);
}

Sprite* Scene::getSubstrate(const Pairs* cells) {
    const auto [reel, row] = cells->current();
    // On a bought reel the wild card gets a glow as large as the whole reel. The holder is
    // returned even if the glow could not be made, so it keeps its size either way.
    if (isReelActivated(reel) && getCoordinates(LotteryKind::WildCard)->contains(reel, row)) {
        const engine::Size size = getReelRect(reel).size;
        auto* holder = Sprite::create();
        holder->setContentSize(size);
        if (auto* glow =
                makeAnimationWithString(getGoingCrazyBackgroundData(), size, size, ResourceProvider::repeatForever)) {
            glow->setAnchorPoint(0.5f, 0.5f);
            glow->setPosition(size.width / 2, size.height / 2);
            holder->addChild(glow);
        }
        return holder;
    }
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    // Bonus and scatter icons get no substrate, nor does a cell without a named symbol.
    if (!symbol || !symbol->getName() || symbol->getName()->isEqual(getBonusIconName()) ||
        symbol->getName()->isEqual(getScatterIconName()))
        return nullptr;
    auto* substrate = getResourceProvider()->createSprite(getSubstrateFrameName());
    substrate->setSizeScaled(getIconSize());
    return substrate;
}

engine::Point Scene::getSubstratePosition(int reel, int row) {
    // Both results are lower left corners. An icon of 100 by 80 centred at (300, 200) gives (250,
    // 160).
    const engine::Size half = getIconSize() * 0.5f;
    return isReelActivated(reel) ? getReelRect(reel).origin
                                 : getIconPosition(reel, row) - engine::Point{half.width, half.height};
}

// ---- Wild cards above the frame

void Scene::restoreWildIcon(int reel) {
    // A bought reel shows its throne instead, so no copies are laid over it.
    if (!isTablet() || isReelActivated(reel))
        return;
    const auto* cells = getCoordinates(LotteryKind::WildCard)->selectAllWhereFirstIs(reel);
    for (const auto& [place, row] : *cells) {
        auto* copy = getIcon(getLotteryFromTheLastLotteriesReceived(place, row)->getName());
        copy->setPosition(getIconPosition(place, row));
        // Smaller row numbers lie on top: with three rows, row 0 gets order 3 and row 2 gets order
        // 1.
        getScatterAnimationsLayer()->addChild(copy, getRowsCount() - row);
    }
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    // The base goes first. A bought reel then calms its background, and restoreWildIcon returns at
    // once for it, so just one of the two steps takes effect.
    Base::slotMachineReelStopped(machine, reel);
    if (isReelActivated(reel))
        run(getThroneBackground(reel), getStopBGThroneTimeline());
    restoreWildIcon(reel);
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    // In scatter rounds the layer is kept, because flying cups and restored wild cards live in it.
    if (isTablet() && !getGameplayEngine()->isScatterRound())
        getScatterAnimationsLayer()->removeAllChildren();
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    if (isTablet())
        getScatterAnimationsLayer()->removeAllChildren();
}
