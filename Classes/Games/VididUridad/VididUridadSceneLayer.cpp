#include "Classes/Games/VididUridad/VididUridadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = SoundingReelsSceneLayer;
using Scene = VididUridadSceneLayer;

static const String defaultTimeline("Default Timeline");

// ---- A round

void Scene::updateGUI() {
    Base::updateGUI();
    if (!getForegroundLayer())
        return;
    for (const StrongPointer<Node>& layer :
         {StrongPointer<Node>(getGoingCrazyForegroundLayer()), StrongPointer<Node>(getSpecialIconsForegroundLayer()),
          StrongPointer<Node>(getIconLayer())}) {
        layer->removeFromParent();
        getForegroundLayer()->addChild(layer);
    }
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int reel, int) {
    addIcon(cell, getIcon(Base::getRandomIconName(reel)));
}

String* Scene::getRandomIconName(int reel) const {
    constexpr int mostDraws = 100;  // there may be no others
    const auto isSpecial = [this](const String* name) {
        return name && (name->isEqual(getBonusIconName()) || name->isEqual(getScatterIconName()));
    };
    String* name = Base::getRandomIconName(reel);
    for (int draw = 1; draw < mostDraws && !isPassingIconBlurred(reel) && isSpecial(name); ++draw)
        name = Base::getRandomIconName(reel);
    return name;
}

// ---- Symbols that have landed

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    showLotteriesAppearedOnReelAndPlaySound(getScatterIconName(), reel, getSoundScatterIconAppeared());
    showLotteriesAppearedOnReelAndPlaySound(getBonusIconName(), reel, getSoundBonusIconAppeared());
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(const String* name, int reel, const String* sound) {
    constexpr float half = 0.2f;
    if (!name)
        return;
    const auto* picture = name->isEqual(getBonusIconName()) ? getIconAppearedBonusSpritePathFormat()
                                                            : getIconAppearedWildCardSpritePathFormat();
    Pairs* cells = getCoordinates(name)->selectAllWhereFirstIs(reel);
    for (cells->reset(); cells->hasNext();) {
        const int row = cells->next().second;
        Node* cell = getContainerNode(reel, row);
        if (!cell)
            continue;
        Sprite* flash = getResourceProvider()->createSprite(picture->getText());
        flash->setOpacity(0);
        flash->setSizeScaled(getIconSize());
        flash->runAction(engine::Sequence::create(
            {engine::FadeIn::create(half), engine::FadeOut::create(half), engine::RemoveSelf::create()}));
        addIcon(cell, flash);

        Sprite* symbol = getIcon(reel, row);
        symbol->setVisible(false);
        symbol->setPosition(getIconPosition(reel, row));
        symbol->runDelayedAction(engine::SetVisible::create(true), 2 * half);
        getSpecialIconsForegroundLayer()->addChild(symbol);
    }
    if (!cells->empty())
        playSound(sound, spinSounds);
}

// ---- Bonus and scatter animations

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    playSound(getSoundBonusAnimation(), "SOUND_GROUP_BONUS_ANIMATION", static_cast<float>(getBonusAnimationCycle()));
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    if (!getCoordinates(LotteryKind::Scatter)->empty())
        playSound(getSoundScatterAnimation(), "SOUND_GROUP_SCATTER_ANIMATION",
                  static_cast<float>(getScatterAnimationCycle()));
    getSpecialIconsForegroundLayer()->removeAllChildren();
}

// ---- The look of free spins

bool Scene::hasScatterCredits() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, getGameplayEngine()->getPlayerZone()})
        if (zone && zone->getScatterCredits() != 0)
            return true;
    return false;
}

std::vector<Node*> Scene::getScatterNodes() const {
    std::vector<Node*> nodes{getScatterReelsBackgroundSprite(), getScatterMultiplierBackgroundAnimationCCB(),
                             getScatterMultiplierLabelAnimationCCB(), getMultiplierLabel()};
    std::erase(nodes, nullptr);
    return nodes;
}

void Scene::changeBackground() {
    scatterBackgroundShown = !scatterBackgroundShown;
    if (Node* background = getBackgroundNode())
        CCBUtils::runTimeline(
            background,
            scatterBackgroundShown ? getShowScatterBackgroundTimeline() : getHideScatterBackgroundTimeline(), false);
    for (Node* node : getScatterNodes())
        node->setVisible(scatterBackgroundShown);
    if (Node* beams = getScatterMultiplierBackgroundAnimationCCB())
        CCBUtils::runTimeline(beams, &defaultTimeline, false);
    if (Node* label = getScatterMultiplierLabelAnimationCCB())
        CCBUtils::runTimeline(label, &defaultTimeline, true);
}

void Scene::setInfoLayerVisible(bool visible) {
    if (hasScatterCredits() != scatterBackgroundShown)
        changeBackground();
    if (!scatterBackgroundShown)  // the layout may show them
        for (Node* node : getScatterNodes())
            node->setVisible(false);
    Base::setInfoLayerVisible(visible);
}

void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    if (getGameplayEngine()->isScatterRound() && getMultiplierLabel())
        getMultiplierLabel()->setString("X" + std::to_string(getGameplayEngine()->getScatterMultiplier()));
}

void Scene::didHandleFreeRoundsSummary(bool) {
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        setInfoLayerVisible(false);
    if (getGameplayEngine()->isAutoplayEnabled() && getControlBar())
        getControlBar()->setAutoPlayStopButtonEnabled(true);
    dispatchFreeSpinsSummaryHandleEvent();
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    const float half = getCellSize().width / 2;
    return drawLine(line, {.inset = half, .beyond = half});
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    hideSymbolsUnderAnimations(cells);
    if (iteration == 0)
        playLineSound(line);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    if (Node* beams = getScatterMultiplierBackgroundAnimationCCB())
        CCBUtils::runTimeline(beams, &defaultTimeline, false);
    hideSymbolsUnderAnimations(cells);
    scheduleOnce(&Scene::showAllIcons, getLineDrawerBlinkStayDuration());
}
