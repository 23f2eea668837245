/*
 * Runs the slot machine scene with a kiss that counts up a win, a whirlwind that covers one reel
 * in free rounds, and layers that are rearranged for phones and tablets. didStartNewRound works
 * out movingWildReel, and the callbacks that fill the cells read it to leave that reel's symbols
 * alone or hide them. The overrides for wins, bonus and scatter bring the hidden symbols back
 * before something is shown on them. Nodes of the layout are found by paths of tags, and most
 * steps put up with a missing one.
 */
#include "Classes/Games/VidIdadevErAv2/VidIdadevErAv2SceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Text/FontDefinition.h"

using engine::Node;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VidIdadevErAv2SceneLayer;

// Walks down from the foreground layer one tag at a time, so {1120, 2} is child 2 of child 1120. A
// missing layer or child turns the rest of the walk into null, which callers have to check.
Node* Scene::findInForeground(std::initializer_list<int> path) const {
    Node* node = getForegroundLayer();
    for (const int tag : path)
        node = node ? node->getChildByTag(tag) : nullptr;
    return node;
}

// ---- Kisses

Node* Scene::getKissMainContainerNode() const {
    return findInForeground({1120});
}

// Uses the first line, so kisses must not be empty. The returned duration is also the delay after
// which onKissAnimationFinished clears the fade.
float Scene::showKisses(const std::vector<WinningLine*>& kisses) {
    playSound(getKissSound());
    const Node* all = findInForeground({1120, 2});
    int number = 0;
    // The kiss nodes are tagged from 1 in the order of the cells: the third cell takes child 3. A
    // cell without a node of its number gets no kiss.
    for (const auto& [reel, row] : *getKissCells(kisses.front()))
        if (Node* kiss = all ? all->getChildByTag(++number) : nullptr)
            showKiss(kiss, reel, row);
    if (auto* fade = findInForeground({1120, getKissFadeLayerTag()}))
        fade->runAction(engine::FadeTo::create(1, static_cast<float>(getKissFadeLayerOpacity())));
    scheduleOnce(&Scene::onKissAnimationFinished, getKissAnimationDuration());
    return getKissAnimationDuration();
}

/// How many bets it is worth, and the coins.
void Scene::showKiss(Node* kiss, int reel, int row) {
    // The coins start counting after 2 seconds and take 3 more, so the count ends 5 seconds after
    // the kiss begins.
    constexpr float untilCounted = 2, seconds = 3;
    const engine::Size icon = getIconSize();
    kiss->setPosition(getIconPosition(reel, row) + getSlotMachinePosition());
    kiss->setSizeScaled({icon.width * getkissWidthMultiplier(), icon.height * getkissHeightMultiplier()});
    CCBUtils::runTimeline(kiss, "kiss animation");
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    // The fraction is dropped, so 2.7 counts as 2 bets; a cell without a symbol counts as 0.
    const double bets = symbol ? std::trunc(symbol->getRewardValue()) : 0;
    const Node* board = kiss->getChildByTag(8);
    const Node* upper = board ? board->getChildByTag(2) : nullptr;
    if (auto* multiplier = upper ? engine::cast<engine::Label>(upper->getChildByTag(6511)) : nullptr)
        multiplier->setString(convertToWinValueString(bets)->getText());
    auto* win = board ? engine::cast<engine::Label>(board->getChildByTag(6512)) : nullptr;
    if (!win)
        return;
    // Set at once, or the layout's own text would stand there during the 2 seconds before the
    // count.
    win->setString("0");
    // Both factors are cut to whole numbers before the product: 2 bets at a total bet of 30.5 give
    // 60.
    win->runDelayedAction(IncreaseNumberBy::create(bets * std::trunc(getGameplayEngine()->getTotalBet()), seconds, 0,
                                                   this, &Scene::convertToWinValueString),
                          untilCounted);
}

// Formats the number of bets as well as each value of the running count, so both labels look
// alike.
engine::String* Scene::convertToWinValueString(double value) {
    return StringUtils::formatAmount(value);
}

// Scheduled by showKisses. The fade is stopped before its opacity is reset, because a FadeTo still
// running would darken the screen again.
void Scene::onKissAnimationFinished(float) {
    setMistVisible(false);
    if (auto* fade = engine::cast<engine::ColorLayer>(findInForeground({1120, getKissFadeLayerTag()}))) {
        fade->stopAllActions();
        fade->setOpacity(0);
    }
}

// ---- The whirlwind

Node* Scene::getWildMainContainerNode() const {
    return findInForeground({1130});
}

Node* Scene::getWildAnimationCCBFile() const {
    return findInForeground({1130, 1});
}

/// The server has made this reel wild. Without rounds left there is none.
void Scene::didStartNewRound() {
    // Outside scatter rounds zone is null, which gives reel -1 and, converted to false below, the
    // usual background.
    const auto* zone = getGameplayEngine()->isScatterRound() ? getGameplayEngine()->getPlayerZone() : nullptr;
    // Credits count down, so the reel moves left round by round: with 5 reels, 10 credits give 9 %
    // 5 = 4, the last reel, 9 give 3, and 6 give 0. At 5 credits it is back on reel 4.
    movingWildReel = zone ? static_cast<int>((zone->getAllCredits() - 1) % getReelsCount()) : -1;
    showFreeSpinsBackground(zone);
    if (movingWildReel >= 0) {
        stopAllAnimations();
        // movingWildReel must be set by now, since hideIconsForWild reads the field and not the
        // argument. The base starts its round last, when the reel is known to the cell callbacks.
        showMovingWildAnimation(movingWildReel);
    }
    Base::didStartNewRound();
}

// Swaps two children of the game layer and shows the whirlwind's container only when a reel is
// covered. Outside free rounds it also stops the whirlwind's actions, which would otherwise run on
// unseen.
void Scene::showFreeSpinsBackground(bool isFree) const {
    constexpr int usual = 111, lighter = 222;
    // Accepts null, so a layout without one of these nodes still works.
    const auto show = [](Node* node, bool isShown) {
        if (node)
            node->setVisible(isShown);
    };
    show(getLayerGame() ? getLayerGame()->getChildByTag(usual) : nullptr, !isFree);
    show(getLayerGame() ? getLayerGame()->getChildByTag(lighter) : nullptr, isFree);
    show(getWildMainContainerNode(), isFree && movingWildReel >= 0);
    if (!isFree && getWildAnimationCCBFile())
        getWildAnimationCCBFile()->stopAllActions();
}

/// On the last reel it rises; to the others it comes from the right.
void Scene::showMovingWildAnimation(int reel) {
    // The sound follows a tenth of a second after the symbols begin to fade.
    constexpr float untilHeard = 0.1f, grown = 1.2f, rate = 2;
    hideIconsForWild();
    playSound(getWildTornadoSound(), untilHeard);
    Node* whirlwind = getWildAnimationCCBFile();
    if (!whirlwind)
        return;
    // No check is needed here: the whirlwind was found as a child of this container, so the
    // container exists. Reel positions are relative to the machine, hence the container is moved
    // to it.
    getWildMainContainerNode()->setPosition(getSlotMachinePosition());
    // The same node serves each round. A move that was cut short could leave it anywhere between
    // scale 1 and 1.2, so actions and scale are reset first.
    whirlwind->stopAllActions();
    whirlwind->setScale(1);
    // The last reel has no neighbour on the right to come from, so the whirlwind is put straight
    // on it. The return also guarantees that reel + 1 below is a real reel.
    if (reel == getReelsCount() - 1) {
        whirlwind->setPosition(getReelRect(reel).origin);
        CCBUtils::runTimeline(whirlwind, "wild animation");
        return;
    }
    const float seconds = getMovingTornadoAnimationDuration();
    // Each scaling takes half of the move: with the default of 1 second it grows to 1.2 in the
    // first half second and shrinks back to 1 in the second, arriving at its normal size.
    const auto scaleTo = [&](float scale, engine::easing::Curve curve) {
        return engine::Ease::create(engine::ScaleTo::create(seconds / 2, scale), curve, rate);
    };
    whirlwind->setPosition(getReelRect(reel + 1).origin);
    CCBUtils::runTimeline(whirlwind, "Default Timeline");
    whirlwind->runAction(engine::Spawn::create(
        {engine::Ease::create(engine::MoveTo::create(seconds, getReelRect(reel).origin), engine::easing::inOut, rate),
         engine::Sequence::create({scaleTo(grown, engine::easing::in), scaleTo(1, engine::easing::out)})}));
}

void Scene::hideIconsForWild() {
    // The extra cells are included, so symbols waiting outside the visible rows fade with the
    // others.
    const int cells = slotMachineGetVisibleItemsNumber(getSlotMachineLayer(), movingWildReel) +
                      slotMachineGetExtraContainerNodesNumber(nullptr, movingWildReel);
    for (int row = 0; row < cells; ++row)
        if (const auto* cell = getContainerNode(movingWildReel, row))
            for (auto* symbol : cell->getChildren()->all<Node>())
                symbol->runAction(engine::FadeOut::create(getBeforeTornadoIconFadingDuration()));
}

// Changes the symbols and not the cell itself. Only those present now are touched; one added later
// keeps its own visibility.
static void setContentVisible(const Node* cell, bool visible) {
    if (cell)
        for (auto* symbol : cell->getChildren()->all<Node>())
            symbol->setVisible(visible);
}

// A covered reel gets no new symbol; what its cell already holds is made visible instead. The
// interim callback follows the same rule.
void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, Node* cell, int reel, int) {
    if (isUnderWhirlwind(reel))
        setContentVisible(cell, true);
    else
        addIcon(cell, getRandomIcon(0));
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, Node* cell, int reel) {
    if (isUnderWhirlwind(reel))
        setContentVisible(cell, true);
    else
        addIcon(cell, getRandomIcon(reel));
}

// The base has to fill the cell first, otherwise there would be nothing to hide. The result is
// thus in place under the whirlwind and showAllIcons can reveal it later.
void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    if (isUnderWhirlwind(reel))
        setContentVisible(cell, false);
}

// ---- All symbols are seen again

void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    // The base's requests to show or hide a cell end up here and are passed on to its contents.
    setContentVisible(getContainerNode(reel, row), visible);
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    showAllIcons();
}

void Scene::showMegaWinPopup() {
    Base::showMegaWinPopup();
    showAllIcons();
}

// Everything is shown first and then the bonus symbols are hidden, so that the animation can take
// their place. In the reverse order showAllIcons would bring them back. The scatter animation does
// the same.
void Scene::showBonusAnimation() {
    showAllIcons();
    hideContainerNodeForType(LotteryKind::Bonus);
    Base::showBonusAnimation();
}

// Symbols hidden for the animation return before the base goes on.
void Scene::didFinishBonusAnimation() {
    showAllIcons();
    Base::didFinishBonusAnimation();
}

void Scene::showScatterAnimation() {
    showAllIcons();
    hideContainerNodeForType(LotteryKind::Scatter);
    Base::showScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    showAllIcons();
    Base::didFinishScatterAnimation();
}

// With lines to show, the symbols come back and the whirlwind's container is hidden; it can return
// when didStartNewRound next sets the background. The base's animation is reached through the
// scheduler in both cases, after 0.2 seconds with lines and with no delay otherwise.
void Scene::showWinningLinesAnimation() {
    constexpr float untilLines = 0.2f;
    const bool hasLines = getWinningLines() && !getWinningLines()->isEmpty();
    if (hasLines) {
        showAllIcons();
        if (getWildMainContainerNode())
            getWildMainContainerNode()->setVisible(false);
    }
    scheduleOnce(&Scene::continueWinningLinesAnimation, hasLines ? untilLines : 0);
}

void Scene::continueWinningLinesAnimation(float) {
    Base::showWinningLinesAnimation();
}

// Repeated for each line, since symbols hidden for the line before must be back before this one is
// framed.
void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    showAllIcons();
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    showAllIcons();
    // Comes last: it restores the usual background, hides the whirlwind and stops it, even though
    // movingWildReel keeps its value until the next round starts.
    showFreeSpinsBackground(false);
}

// ---- Lines, and symbols that land

/// On the last symbol of the win.
Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    // The place in the sequence serves both as index into the cells and as reel, so a line is
    // expected to have one cell per reel from the left. A sequence of 3 gives place 2: the third
    // reel, at the row of the third pair. A sequence of 0, or one longer than the cells, gives
    // null.
    const Pairs* cells = line ? getCoordinates(line) : nullptr;
    const int place = line ? line->getSequenceCounter() - 1 : -1;
    if (!cells || place < 0 || place >= cells->count())
        return nullptr;
    const auto* name = getWinningLineWinValueFontName();
    const engine::FontDefinition font{
        .fontName = name ? name->getText() : "",
        .fontSize = std::trunc(getWinValueIconFontSize()),
        .fillColor = {0, 255, 0},
        .stroke = {.enabled = true, .outer = true, .color = {66, 36, 2}, .size = getWinValueIconStrokeSize()}};
    Node* value = createWinValueNode(line, getIconPosition(place, cells->at(place).second), font);
    // Lifts the text to a quarter of the node's height: 20 in a node 80 high.
    if (value)
        value->getChildByTag(1)->setPositionY(value->getContentSize().height / 4);
    return value;
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) {
    // 15 frames at 25 per second last 0.6 seconds.
    constexpr int frames = 15;
    constexpr int framesPerSecond = 25;
    Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
    // Goes on only for bonus and scatter, and only if at least one such symbol lies on this reel.
    if ((kind != LotteryKind::Bonus && kind != LotteryKind::Scatter) ||
        getCoordinates(kind)->selectAllWhereFirstIs(reel)->empty())
        return;
    // The film plays over each visible row of the reel, not just where the symbol landed. A film
    // that can't be created leaves its row without one.
    for (int row = 0; row < getVisibleRowsCount(); ++row) {
        auto* stopping = getResourceProvider()->createFilm({.framePathFormat = "vididadeverav2/iconStopping/%04d.png",
                                                            .framesCount = frames,
                                                            .framesPerSecond = framesPerSecond,
                                                            .firstFrame = 0,
                                                            .repeats = false});
        if (!stopping)
            continue;
        stopping->setSizeScaled(getIconSize());
        stopping->setPosition(getIconPosition(reel, row));
        getLotteryAppearedAnimationLayer()->addChild(stopping);
    }
}

// ---- The layers

void Scene::setPayTableVisible(bool visible) {
    // On tablets the logo's hints give way while the pay table is open and return when it closes.
    Base::setPayTableVisible(visible);
    if (isTablet() && getLogoHintsContainerNode())
        getLogoHintsContainerNode()->setVisible(!visible);
}

void Scene::addLayers() {
    constexpr int decoration = 555, overTheSymbols = 11;
    Base::addLayers();
    // The strong pointer keeps the node alive between leaving its old parent, which may hold the
    // last other reference, and joining the new one. Tablets leave the decoration where it is.
    const StrongPointer<Node> node = isTablet() ? nullptr : findInForeground({decoration});
    if (!node)
        return;
    node->removeFromParent();
    // Order 11 lies between the frames at 8 and the icons at 14, as configureLayers sets them.
    getGameLayer()->addChild(node, overTheSymbols);
}

void Scene::configureMist() const {
    // The size's width is the left inset and its height the right one. With 10 left, 20 right and
    // a machine 800 wide, the mist starts 10 further left and is 830 wide.
    const auto [left, right] = getSlotMachineClipsToBoundsInsetsLeftRight();
    const auto top = static_cast<float>(getSlotMachineClipsToBoundsInsetsTop()),
               bottom = static_cast<float>(getSlotMachineClipsToBoundsInsetsBottom());
    const engine::Size machine = getSlotMachineSize();
    if (!getMistLayer())
        return;
    getMistLayer()->setPosition(getSlotMachinePosition() - engine::Point{left, bottom});
    getMistLayer()->setContentSize({left + machine.width + right, bottom + machine.height + top});
}

/// On tablets a picture cuts the reels out.
void Scene::configureLayers() {
    constexpr float threshold = 0.5f;
    enum Order { Lines = 1, Frames = 8, Icons = 14 };
    Base::configureLayers();
    // Done while the mist still has its first parent. The clipping node added below has its corner
    // at the origin of the game layer, so the position stays right after the move.
    configureMist();
    getGameLayer()->reorderChild(getLineLayer(), Lines);
    getGameLayer()->reorderChild(getFrameLayer(), Frames);
    getGameLayer()->reorderChild(getIconLayer(), Icons);
    // Without a mask, as on phones or when the picture is missing, the machine and the mist stay
    // in the game layer unclipped.
    auto* mask = isTablet() ? createGameFieldMask() : nullptr;
    if (!mask)
        return;
    auto* field = engine::ClippingNode::create(mask);
    // Parts of the picture with an alpha above one half let the reels show through.
    field->setAlphaThreshold(threshold);
    field->setContentSize(getGameLayer()->getContentSize());
    field->setAnchorPoint(0, 0);
    // Takes over the machine's order, so the clipped field sits among the other layers where the
    // machine did.
    getGameLayer()->addChild(field, getSlotMachineLayer()->getZOrder());
    // Strong pointers again carry the layers across from one parent to the other.
    for (const StrongPointer<Node> layer :
         {static_cast<Node*>(getSlotMachineLayer()), static_cast<Node*>(getMistLayer())})
        if (layer) {
            layer->removeFromParent();
            field->addChild(layer);
        }
}

engine::Sprite* Scene::createGameFieldMask() const {
    constexpr engine::Size designed{1366, 760};
    constexpr float designedHeight = 768;
    auto* mask = getResourceProvider()->createSprite("vididadeverav2/game_field_mask.png");
    if (!mask || !mask->getDisplayFrame())
        return nullptr;
    const engine::Size layer = getGameLayer()->getContentSize();
    mask->setPosition(layer.width / 2, layer.height / 2);
    // The picture is scaled by the layer's height alone: at 768 it is 1366 by 760, at 1536 twice
    // that, 2732 by 1520. The width of the layer plays no part, so the proportions are kept.
    mask->setSizeScaled(designed * (layer.height / designedHeight));
    return mask;
}
