/*
 * Puts a "WILD" label on certain symbols in scatter rounds and adds moving ones while wins are
 * shown. The fixed labels are children of the reel cells, renewed whenever a cell is prepared and
 * found again by their tag. The moving ones live in the wild card animation layer, which is
 * emptied before each new set and when a round starts. Popups of large wins hide that layer until
 * they are done.
 */
#include "Classes/Games/ZarAzoroVavuvu/ZarAzoroVavuvuSceneLayer.h"

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Label;
using engine::Node;
using engine::Sequence;
using engine::SetVisible;
using Base = ClassicSlotMachineSceneLayer;
using Scene = ZarAzoroVavuvuSceneLayer;

// ---- Lines blink twice

static engine::Action* blinkTwice(float seconds) {
    // A pass is fade, hold, fade: a hold of 0.6 makes 0.8 seconds, or 1.6 for both passes, and a
    // hold of 0.3 makes 1 second in all.
    constexpr float fade = 0.1f;
    return engine::Repeat::create(
        Sequence::create({engine::FadeIn::create(fade), DelayTime::create(seconds), engine::FadeOut::create(fade)}), 2);
}

engine::Action* Scene::lineDrawerGetBlink() {
    return blinkTwice(0.6f);
}

engine::Action* Scene::lineDrawerGetAllLinesBlink(int) {
    return blinkTwice(0.3f);
}

// ---- "WILD" on symbols

static constexpr int labelTag = 500;

static Label* createLabel(float size) {
    auto* label =
        Label::createWithFontDefinition("WILD", {.fontName = "MadisonSquare.ttf",
                                                 .fontSize = size,
                                                 .fillColor = {81, 204, 255},
                                                 .stroke = {.enabled = true, .color = {8, 20, 60}, .size = 4}});
    label->setAnchorPoint(0.5f, 0.5f);
    return label;
}

void Scene::addIconLabel(Node* cell) const {
    constexpr int firstWild = 5, lastWild = 9, order = 2;
    constexpr float size = 60;
    // The old label goes before the check below, because a cell that is prepared again may still
    // carry one that its new symbol or round must not show.
    cell->removeChildByTag(labelTag);
    const int symbol = cell->getTag();
    // The cell's tag serves as its symbol number, and both limits belong to the range: 5 and 9 get
    // a label, 4 and 10 do not.
    if (!getGameplayEngine()->isScatterRound() || symbol < firstWild || symbol > lastWild)
        return;
    auto* label = createLabel(size);
    label->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    cell->addChild(label, order, labelTag);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    addIconLabel(cell);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
    addIconLabel(cell);
}

/// It grows, and fades as it rises, again and again.
Node* Scene::createWildLabelAnimated(int reel, int row) {
    constexpr float size = 70, small = 0.2f, seconds = 0.4f, rate = 3;
    const engine::Point place = getIconPosition(reel, row);
    auto* label = createLabel(size);
    // The steps of zero length undo the previous pass: without the move back to the place, each
    // pass would start half an icon higher than the last. Growing and rising take 0.4 seconds
    // each, so a pass lasts 0.8.
    label->runAction(engine::Repeat::create(Sequence::create(
        {engine::ScaleTo::create(0, small), engine::FadeIn::create(0), engine::MoveTo::create(0, place),
         engine::ScaleTo::create(seconds, 1),
         engine::Spawn::create({engine::FadeOut::create(seconds),
                                engine::Ease::create(engine::MoveBy::create(seconds, {0, getIconSize().height / 2}),
                                                     engine::easing::in, rate)})})));
    return label;
}

void Scene::setLabelVisible(int reel, int row, bool visible) const {
    if (const Node* cell = getContainerNode(reel, row))
        setChildByTagVisible(cell, labelTag, visible);
}

void Scene::removeAnimatedLabels() {
    getWildCardAnimationLayer()->removeAllChildren();
    // Nothing records which fixed labels were hidden, so those on all visible cells are shown
    // again.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            setLabelVisible(reel, row, true);
}

/// In place of those on the symbols, which the last free round leaves there.
void Scene::showWildLabels(const Pairs* cells) {
    // Starting clean lets the labels of one line replace those of the line before. When cells is
    // null, this is all that happens.
    removeAnimatedLabels();
    for (int index = 0; cells && index < cells->count(); ++index)
        if (const auto [reel, row] = cells->at(index); isLotteryScatterWildCard(reel, row)) {
            // If another free or autoplay round follows, the fixed label gives way to the moving
            // one; if not, both are seen.
            setLabelVisible(reel, row, !shouldNextRoundBeAnyKindOfFreeOrAutoplayRound());
            getWildCardAnimationLayer()->addChild(createWildLabelAnimated(reel, row));
        }
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    showWildLabels(cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    showWildLabels(cells);
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    removeAnimatedLabels();
}

// ---- The popups of large wins

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // Hidden rather than emptied, so the same labels are there again when
    // displayingMegaWinFinished shows the layer.
    getWildCardAnimationLayer()->setVisible(false);
    return Base::createWinPopup(size);
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    Base::displayingMegaWinFinished(popup);
    silence();
    getWildCardAnimationLayer()->setVisible(true);
}

// ---- What else there is

engine::String* Scene::getSoundOfLine(const WinningLine* line) const {
    auto* sound = getSoundIconAnimation(
        line, {{"Boss", 4}, {"Young Gangster", 5}, {"BlondeGirl", 6}, {"Bald Gangster", 7}, {"Cop", 8}});
    // The wild card sound is a fallback for a line with a wild whose symbol has no sound here.
    // With neither, the result is null.
    return sound || !line->getWithWild() ? sound : getSoundWildCardAnimation();
}
