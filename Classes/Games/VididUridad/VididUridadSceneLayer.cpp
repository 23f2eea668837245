/*
 * Runs the slot machine scene with landed bonus and wild symbols that flash and then stand on a
 * layer above the reels. The symbols put there by showLandedSymbol stay until a new round or a
 * bonus or scatter animation clears them. Random symbols on slow reels avoid the special ones, so
 * these don't promise a win in passing. The remaining methods switch the look of free spins, keep
 * the multiplier up to date and finish the free rounds.
 */
#include "Classes/Games/VididUridad/VididUridadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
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
using Scene = VididUridadSceneLayer;

static const String defaultTimeline("Default Timeline");

// ---- A round

void Scene::updateGUI() {
    Base::updateGUI();
    if (!getForegroundLayer())
        return;
    // The strong pointers keep the layers alive while they have no parent. As each is removed
    // before it is added, a repeated call leaves no doubles. Without a foreground they stay where
    // the base put them.
    for (const StrongPointer<Node>& layer :
         {StrongPointer<Node>(getGoingCrazyForegroundLayer()), StrongPointer<Node>(getSpecialIconsForegroundLayer()),
          StrongPointer<Node>(getIconLayer())}) {
        layer->removeFromParent();
        getForegroundLayer()->addChild(layer);
    }
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // The symbols left from the last round would otherwise stand still above the turning reels.
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int reel, int) {
    // Calls the base's draw on purpose, passing by the filter in getRandomIconName: the reels may
    // show special symbols before the first spin.
    addIcon(cell, getIcon(Base::getRandomIconName(reel)));
}

String* Scene::getRandomIconName(int reel) const {
    constexpr int mostDraws = 100;  // there may be no others
    const auto isSpecial = [this](const String* name) {
        return name && (name->isEqual(getBonusIconName()) || name->isEqual(getScatterIconName()));
    };
    String* name = Base::getRandomIconName(reel);
    // Draws again while the symbol is special and the reel is slow enough to read. With the first
    // draw there are at most 100; after that a special one is accepted, so a reel that has nothing
    // else can't hang the game. On a blurred reel the first draw stands, and so does a null name.
    for (int draw = 1; draw < mostDraws && !isPassingIconBlurred(reel) && isSpecial(name); ++draw)
        name = Base::getRandomIconName(reel);
    return name;
}

// ---- Symbols that have landed

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    constexpr float seconds = 0.4f;
    Node* cell = getContainerNode(reel, row);
    if (!cell)
        return;
    // A name other than the bonus symbol's gets the wild card's flash.
    addIcon(cell, createFlash(name->isEqual(getBonusIconName()) ? getIconAppearedBonusSpritePathFormat()
                                                                : getIconAppearedWildCardSpritePathFormat(),
                              seconds));
    // A second picture of the symbol goes on the upper layer, hidden for the 0.4 seconds of the
    // flash and shown as it ends. Both use the same constant, so they stay in step.
    Sprite* symbol = getIcon(reel, row);
    symbol->setVisible(false);
    symbol->setPosition(getIconPosition(reel, row));
    symbol->runDelayedAction(engine::SetVisible::create(true), seconds);
    getSpecialIconsForegroundLayer()->addChild(symbol);
}

// ---- Bonus and scatter animations

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    playSound(getSoundBonusAnimation(), "SOUND_GROUP_BONUS_ANIMATION", static_cast<float>(getBonusAnimationCycle()));
    // The landed symbols stand above the reels and would cover the animation.
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    // The sound needs at least one scatter symbol on the reels, while the layer is cleared in
    // either case.
    if (!getCoordinates(LotteryKind::Scatter)->empty())
        playSound(getSoundScatterAnimation(), "SOUND_GROUP_SCATTER_ANIMATION",
                  static_cast<float>(getScatterAnimationCycle()));
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

// ---- The look of free spins

void Scene::setScatterNodesVisible(bool visible) {
    // The cast gives the list a single element type, without which the loop wouldn't compile.
    // Layouts may lack some of these nodes, hence the check.
    for (Node* node : {getScatterReelsBackgroundSprite(), getScatterMultiplierBackgroundAnimationCCB(),
                       getScatterMultiplierLabelAnimationCCB(), static_cast<Node*>(getMultiplierLabel())})
        if (node)
            node->setVisible(visible);
}

void Scene::showBackground(BackgroundType type) {
    Base::showBackground(type);
    // Visibility is set before the timelines start, and these are started again at each change of
    // background, whether or not the nodes are shown.
    setScatterNodesVisible(type == BackgroundType::ScatterRound);
    if (Node* beams = getScatterMultiplierBackgroundAnimationCCB())
        CCBUtils::runTimeline(beams, &defaultTimeline, false);
    if (Node* label = getScatterMultiplierLabelAnimationCCB())
        CCBUtils::runTimeline(label, &defaultTimeline, true);
}

void Scene::createGUI() {
    Base::createGUI();
    setScatterNodesVisible(hasScatterCredits());  // the layout may show them
}

void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    // A multiplier of 3 reads "X3". Outside scatter rounds the old text stays.
    if (getGameplayEngine()->isScatterRound() && getMultiplierLabel())
        getMultiplierLabel()->setString("X" + std::to_string(getGameplayEngine()->getScatterMultiplier()));
}

void Scene::didHandleFreeRoundsSummary(bool) {
    // The info layer stays open if another free round of some kind follows.
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        setInfoLayerVisible(false);
    if (getGameplayEngine()->isAutoplayEnabled() && getControlBar())
        getControlBar()->setAutoPlayStopButtonEnabled(true);
    // Sent on every path, after the info layer and the stop button have been dealt with.
    dispatchFreeSpinsSummaryHandleEvent();
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    // In a cell 120 wide both values are 60, half a cell.
    const float half = getCellSize().width / 2;
    return drawLine(line, {.inset = half, .beyond = half});
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    // The beams start afresh with each pass over the lines, so they keep time with the win.
    if (Node* beams = getScatterMultiplierBackgroundAnimationCCB())
        CCBUtils::runTimeline(beams, &defaultTimeline, false);
}
