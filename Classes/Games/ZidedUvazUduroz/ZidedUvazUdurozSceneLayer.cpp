/*
 * Takes a round through its archery shots and shows what each one wins. Once the reels stop, the
 * special symbols go into one list whose cursor drives a loop: checkShoot advances it, one
 * timeline draws the bow, a second one shoots, and its end leads back to checkShoot until the list
 * runs out. The arrow's hit starts a separate chain for the win label, which runs beside that
 * loop. The link between hits is toldSymbol, the win not yet added to the free rounds display. The
 * rest moves targets and layers, hides symbols under their animations and supplies line sounds and
 * win values.
 */
#include "Classes/Games/ZidedUvazUduroz/ZidedUvazUdurozSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZidedUvazUdurozSceneLayer;

static bool bringsFreeRounds(const GameLottery* symbol) {
    return symbol && symbol->getRewardType() == RewardType::ExtraScatterRounds;
}

static void show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// ---- Shots

GameLottery* Scene::getShotSymbol() const {
    // Needs a cursor that checkShoot has already advanced. The answer changes with the next shot,
    // so whoever needs the symbol later has to keep it.
    const auto [reel, row] = getShootCoordinates()->current();
    return getLotteryFromTheLastLotteriesReceived(reel, row);
}

// Whatever brings no free rounds, null included, belongs to the multiplier target. The answer is
// null if the layout lacks that target.
Node* Scene::getTargetOf(const GameLottery* symbol) const {
    return bringsFreeRounds(symbol) ? getRescatterTargetNode() : getMultiplierTargetNode();
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    const String second("RobinHoodSpecialIcon2"), first("RobinHoodSpecialIcon1");
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    cells->uniteWith(getCoordinates(&second))->uniteWith(getCoordinates(&first));
    while (cells->hasNext()) {
        cells->next();
        getIconLayer()->addChild(lineDrawerGetIcon(cells, true));
    }
    // The loop has moved the cursor to the end. Without the reset checkShoot would find nothing
    // left and no arrow would fly.
    cells->reset();
    setShootCoordinates(cells);
    checkShoot();
}

void Scene::checkShoot() {
    engine::log("checkShoot");
    // Also the way out when no special symbol has landed: the round then goes on at once.
    if (!getShootCoordinates()->hasNext())
        return didFinishStoppingRoundAnimation();
    getShootCoordinates()->next();
    startRobinShooting();
}

void Scene::startRobinShooting() {
    const auto* symbol = getShotSymbol();
    const bool isGreen = bringsFreeRounds(symbol);
    const bool isRed = symbol && symbol->getRewardType() == RewardType::TotalBetMultiplier;
    show(getArrowLayer(), true);
    show(getGreenArrowSprite(), isGreen);
    show(getRedArrowSprite(), isRed);
    // Any other symbol, or none, gets neither a coloured arrow nor a sound, but the timeline below
    // still runs, so the chain of shots doesn't break.
    if (isGreen || isRed)
        for (const char* key :
             {isRed ? "scatter red win" : "scatter green win", isRed ? "scatter shoot red" : "scatter shoot green"})
            playSound(getAudioFileName(key), "SOUND_GROUP_DEFAULT");
    TimelineRun::start(getRobinCCB(), getRobinPrepareShootTimeline(), this,
                       engine::CallSelector(&Scene::prepareShootAnimationFinished));
}

void Scene::prepareShootAnimationFinished() {
    constexpr float greenFlight = 0.3f, redFlight = 0.25f, turn = 0.1f, upwards = -80;
    // Started before the checks below, because its end calls stopMainAnimation. If the arrow or
    // the target is missing, only the flight is dropped and the next shot still comes.
    TimelineRun::start(getRobinCCB(), getRobinShootTimeline(), this, engine::CallSelector(&Scene::stopMainAnimation));
    // Held strongly and handed to the closure, since the cursor may stand on the next symbol by
    // the time the arrow hits.
    const StrongPointer<GameLottery> symbol = getShotSymbol();
    const Node* target = getTargetOf(symbol);
    Node* arrow = getArrowLayer();
    if (!arrow || !target)
        return;
    // Arrow and target hang under different parents, so the target's position goes through world
    // coordinates into those of the arrow's parent.
    const Point place =
        arrow->getParent()->convertToNodeSpace(target->getParent()->convertToWorldSpace(target->getPosition()));
    // Turns during the flight and is done first: 0.1 of 0.25 seconds.
    if (!bringsFreeRounds(symbol))
        arrow->runAction(engine::RotateTo::create(turn, upwards));
    arrow->runAction(
        Sequence::create({engine::MoveTo::create(bringsFreeRounds(symbol) ? greenFlight : redFlight, place),
                          engine::CallClosure::create([this, symbol] { showScatterWinString(symbol); })}));
}

void Scene::stopMainAnimation() {
    show(getArrowLayer(), false);
    show(getFlameCCB(), false);
    checkShoot();
}

// ---- What an arrow has won

/// The next arrow may hit while the last one's win is still on its way; then that counts at once.
void Scene::showScatterWinString(GameLottery* symbol) {
    constexpr float growth = 0.3f, fade = 0.1f;
    // Must come before toldSymbol is overwritten: it counts the earlier win, whose free rounds
    // would otherwise never reach the display.
    hideWinString();
    toldSymbol = symbol;
    const bool isFree = bringsFreeRounds(symbol);
    const Node* target = getTargetOf(symbol);
    const int value = symbol ? static_cast<int>(symbol->getRewardValue()) : 0;
    if (Node* flame = getFlameCCB()) {
        flame->setPosition(target->getPosition() + (isFree ? Point{10, -6} : Point{}));
        flame->setVisible(true);
        CCBUtils::runTimeline(flame, "Default Timeline");
    }
    const double bet = getGameplayEngine()->getTotalBet();
    // Free rounds worth 5 read "5 x Free Spins"; a multiplier of 5 on a total bet of 2 shows the
    // amounts 2, 5 and 10.
    const String text(isFree ? engine::formatText("%d x Free Spins", value)
                             : engine::formatText("%s x %d = %s", StringUtils::formatRewardValue(bet), value,
                                                  StringUtils::formatRewardValue(bet * value)));
    for (Node* label : {getRescatterWinLabel(), getRescatterWinLabel1()})
        if (auto* shown = engine::cast<engine::Label>(label))
            shown->setString(text.getText());
    Node* node = getRescatterLabelNode();
    if (!node)
        return;
    // Ends the earlier label's flight. Left running, its closing hideWinString would hide the new
    // label and count the new win too soon.
    node->stopAllActions();
    node->setScale(0);
    node->setVisible(true);
    // Half of both heights puts the label right under the target if both are anchored in the
    // middle: heights of 100 and 40 give 70, so a target at y 500 has its label at 430.
    node->setPosition(target->getPosition() -
                      Point{0, (node->getContentSize().height + target->getContentSize().height) / 2});
    node->runAction(
        Sequence::create({Spawn::create({engine::ScaleTo::create(growth, 1), engine::FadeIn::create(fade)}),
                          engine::CallFunction::create(this, engine::CallSelector(&Scene::moveWinString))}));
}

// The label waits 0.6 seconds and then moves for 1 second, but fades within the first half of
// that. The win is counted when the move ends, not when the label has faded.
void Scene::moveWinString() {
    constexpr float stay = 0.6f, flight = 1, fade = 0.5f;
    Node* node = getRescatterLabelNode();
    const Node *one = getRescatterTargetNode(), *other = getMultiplierTargetNode();
    // Its own place is the fallback: without both targets, or without the control bar, the label
    // fades where it is.
    Point place = node->getPosition();
    // With targets at x 300 and 500 the label flies to x 400, one label height below the free
    // rounds target.
    if (bringsFreeRounds(toldSymbol) && one && other)
        place = {(one->getPosition().x + other->getPosition().x) / 2,
                 one->getPosition().y - node->getContentSize().height};
    else if (!bringsFreeRounds(toldSymbol) && getControlBar())
        place = node->getParent()->convertToNodeSpace(getControlBar()->getWinLabelPosition());
    node->runAction(
        Sequence::create({engine::DelayTime::create(stay),
                          Spawn::create({engine::MoveTo::create(flight, place), engine::FadeOut::create(fade)}),
                          engine::CallFunction::create(this, engine::CallSelector(&Scene::hideWinString))}));
}

void Scene::hideWinString() {
    show(getRescatterLabelNode(), false);
    // Emptying toldSymbol first makes a second call harmless: 5 rounds on top of 10 give 15 once,
    // and the next call adds nothing. A multiplier leaves the count alone.
    const StrongPointer<GameLottery> symbol = std::exchange(toldSymbol, nullptr);
    if (bringsFreeRounds(symbol))
        updateFreeRoundsInfo(static_cast<long long>(symbol->getRewardValue()));
}

void Scene::updateFreeRoundsInfo(long long rounds) {
    displayedFreeRoundsCount += rounds;
    const auto* texts = locator()->getLocalizer();
    const std::string general = "string_with_free_rounds_count";
    // The zone's own text comes first; for a zone "a" the key is
    // "a_string_with_free_rounds_count". An empty result falls back to the general key, and if
    // that is empty too, the label keeps its old text.
    std::string info = texts->format((getZoneName() + ("_" + general)).c_str(), displayedFreeRoundsCount);
    if (info.empty())
        info = texts->format(general.c_str(), displayedFreeRoundsCount);
    if (getInfoLabel() && !info.empty())
        getInfoLabel()->setString(info);
    if (getFreeSpinsLabel())
        getFreeSpinsLabel()->setString(engine::formatText("%lld", displayedFreeRoundsCount));
}

/// The player's zone has all of them.
void Scene::showFreeRoundsInfo() {
    // The zone's total already holds a win that is still flying. If 5 of 12 rounds were in flight
    // and not forgotten here, the display would climb to 17.
    toldSymbol = nullptr;
    const auto* zone = getGameplayEngine()->getPlayerZone();
    displayedFreeRoundsCount = zone ? zone->getAllCredits() : 0;
    Base::showFreeRoundsInfo();
}

// ---- The targets

void Scene::showInScatterTargets(bool inScatter) {
    constexpr float seconds = 0.5f;
    // Heights are absolute and x is kept, so asking for the same state twice does no harm. The
    // targets hang lower during scatter rounds.
    const float height = inScatter ? (isTablet() ? 593 : 534) : (isTablet() ? 828 : 700);
    for (Node* target : {getRescatterTargetNode(), getMultiplierTargetNode()})
        if (target)
            target->runAction(engine::MoveTo::create(seconds, {target->getPosition().x, height}));
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    showAllIcons();
    showInScatterTargets(getGameplay()->isCurrentRoundScatter());
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    // Lifts the targets along with the summary, without waiting for the next round to start.
    showInScatterTargets(false);
}

// ---- Symbols

Sprite* Scene::makeAnimationWithString(const String* descriptor, engine::Size size, engine::Size animatedSize,
                                       unsigned repeats) {
    return getResourceProvider()->createSpriteWithOptions(descriptor, size, animatedSize, repeats, -1);
}

void Scene::showBonusAnimation() {
    // Hidden before the base class starts its animation, so that the symbols don't show beneath
    // it. didFinishBonusAnimation has to undo this for the same cells.
    setContainerNodesVisible(getCoordinates(LotteryKind::Bonus), false);
    Base::showBonusAnimation();
}

void Scene::didFinishBonusAnimation() {
    setContainerNodesVisible(getCoordinates(LotteryKind::Bonus), true);
    Base::didFinishBonusAnimation();
}

void Scene::showScatterAnimation() {
    // The same pairing as for the bonus: what is hidden here comes back in
    // didFinishScatterAnimation.
    setContainerNodesVisible(getCoordinates(LotteryKind::Scatter), false);
    Base::showScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    setContainerNodesVisible(getCoordinates(LotteryKind::Scatter), true);
    Base::didFinishScatterAnimation();
}

Node* Scene::createGoingCrazyForeground(int reel) {
    Node* effect = createReelLayout("zideduvazuduroz_going_crazy", reel);
    const String glow("fade in");
    CCBUtils::runTimeline(effect, "going crazy");
    CCBUtils::runRecursive(effect, &glow);
    return effect;
}

void Scene::addLayers() {
    constexpr int shadeTag = 4321, overTheReels = 4, belowTheReels = 1;
    // Comes first, because the layers looked up below are there only afterwards.
    Base::addLayers();
    getGameLayer()->reorderChild(getLineLayer(), belowTheReels);
    // The strong pointer keeps the shade alive between leaving its old parent and joining the game
    // layer.
    const StrongPointer<Node> shade = getForegroundLayer() ? getForegroundLayer()->getChildByTag(shadeTag) : nullptr;
    if (!shade)
        return;
    shade->removeFromParent();
    getGameLayer()->addChild(shade, overTheReels);
}

// ---- The win

String* Scene::getSoundOfLine(const WinningLine* line) const {
    constexpr int few = 3;
    // A sequence counter of 3 still takes the plain sound, 4 the multi one. The configured text is
    // a format that the pay rule's name is put into; without either the line stays silent.
    const auto* format =
        getAudioFileName(line->getSequenceCounter() <= few ? "sound for icon win" : "sound for icon win multi");
    return format && line->getPayRule()
               ? String::create(engine::formatText(format->getText(), line->getPayRule()->getCString()))
               : nullptr;
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    static const engine::FontDefinition font{.fontName = "Benegraphic.ttf",
                                             .fontSize = 40,
                                             .fillColor = {255, 255, 0},
                                             .stroke = {.enabled = true, .color = {80, 49, 2}, .size = 2}};
    constexpr int middleReel = 2;
    const String totalBetMultiplier("TotalBetMultiplier");
    // Lines of the total bet multiplier show no value here. For the others the value sits on the
    // third reel, in the row of the line's third cell, which relies on the cells being listed reel
    // by reel from the left.
    const Pairs* cells = line && !totalBetMultiplier.isEqual(line->getPayRule()) ? getCoordinates(line) : nullptr;
    return cells ? createWinValueNode(line, getIconPosition(middleReel, cells->at(middleReel).second), font) : nullptr;
}

String* Scene::getRoundOptions() {
    return String::create(getGameplayEngine()->isFreeRoundOfAnyKind() ? "27,0,3,46,46" : "1,1,15,1,14");
}
