/*
 * Keeps reels wild over several rounds and lets the player stop a picker that shows which reel
 * becomes wild. The server's values for each reel decide what is wild; the pictures only follow
 * them and are found again by their tag, the reel's number. Before a round the pictures of reels
 * that are no longer wild move onto the reels, and missing ones are added. A scatter leads through
 * the picker to didHandleScatter(), which lets the game go on. Bets are limited while reels are
 * wild, and the logo gives way to hints and other displays.
 */
#include "Classes/Games/Shared/StickyReelsSceneLayer.h"

#include <algorithm>
#include <limits>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"

using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = StickyReelsSceneLayer;

static void playEffect(const char* file) {
    locator()->getAudioEngine()->playSoundEffectGroup(file);
}

bool Scene::init(GameController* controller) {
    // Read before the base class starts, so that whatever its init() sets off finds the looks and
    // sounds in place.
    sticky = StickyReels(*controller->getGameConfiguration());
    return Base::init(controller);
}

// ---- Which reels are wild

static constexpr long long noValue = std::numeric_limits<long long>::min();

// Two values mean that a reel isn't wild: 0 from the server, and `noValue` where there are no data
// at all.
static bool isSticky(long long value) {
    return value != 0 && value != noValue;
}

/// Before the first round that of an earlier visit.
const PlayerZoneData* Scene::getStickyWildData() const {
    const auto dataOf = [](const PlayerZone* zone) { return zone ? zone->getPlayerZoneData() : nullptr; };
    // The first round has no result of its own yet. The same fallback to the game's data serves a
    // result without zone data.
    const auto* spin = isFirstRound() ? nullptr : getGameplayEngine()->getActiveCallback();
    if (const auto* data = dataOf(spin ? spin->getPlayerZone() : nullptr))
        return data;
    const auto* game = getGameplay()->getGameplayData();
    return dataOf(game ? game->getPlayerZone() : nullptr);
}

long long Scene::getStickyWildValue(int reel) const {
    const auto* data = getStickyWildData();
    return data ? data->getStickyWildValue(reel) : noValue;
}

bool Scene::isReelStickyWild(int reel) const {
    return isSticky(getStickyWildValue(reel));
}

bool Scene::wasReelStickyWild(int reel) const {
    const auto place = static_cast<std::size_t>(reel);
    // The list is empty until the first round starts, and then no reel counts as having been wild.
    return place < previousStickyWildValues.size() && isSticky(previousStickyWildValues[place]);
}

bool Scene::areThereAnyActiveStickyWildReels() const {
    const auto reels = getNonNegativeIntegralSequence(getReelsCount());
    return std::any_of(reels.begin(), reels.end(), [this](int reel) { return isReelStickyWild(reel); });
}

int Scene::getScatterStickyWildPosition() const {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (isReelNewStickyWild(reel))
            return reel;
    return -1;
}

// ---- Their pictures

void Scene::placeOnReel(Node* node, int reel) const {
    const engine::Rect rect = getReelRect(reel);
    node->setPosition(rect.midX(), rect.midY());
    // The tag is the link between picture and reel: showing, clearing and checking all look it up
    // in the layers.
    node->setTag(reel);
}

Sprite* Scene::createWildReelSprite(int reel) const {
    const Size size = sticky.wildReelSize;
    auto* wild = getResourceProvider()->createSprite(sticky.wildReel);
    // A width of 0 means that the configuration has no size, and the picture fills the reel.
    wild->setSizeScaled(size.width > 0 ? size : getReelRect(reel).size);
    placeOnReel(wild, reel);
    return wild;
}

Node* Scene::createStickyWildReelForegroundNode(int reel) {
    const std::string layout = std::string(getZoneName()) + "_sticky_wild_reel_foreground_animation";
    Node* foreground = createReelLayout(layout.c_str(), reel);
    CCBUtils::runTimeline(foreground, "default");
    return foreground;
}

void Scene::showWildReel(int reel, bool withForeground) {
    // Removing first makes repeated calls harmless: a reel never has two pictures on top of each
    // other, and a picture without foreground also replaces one that had it.
    for (Node* layer : {getWildCardAnimationLayer(), getStickyWildReelForegroundLayer()})
        layer->removeChildByTag(reel);
    getWildCardAnimationLayer()->addChild(createWildReelSprite(reel), 1, reel);
    if (Node* foreground = withForeground ? createStickyWildReelForegroundNode(reel) : nullptr)
        getStickyWildReelForegroundLayer()->addChild(foreground, 0, reel);
}

void Scene::recoverStickyWildState() {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (isReelStickyWild(reel))
            showWildReel(reel, true);
}

// ---- A round starts: the data are still those of the round before

void Scene::willStartNewRound() {
    // Has to come before the update, which overwrites the values of the round before. If reel 2
    // had a value then and has 0 now, wasReelStickyWild(2) is true here but false after the
    // update.
    prepareReelsToClearStickyWildStateIfNeedTo();
    updatePreviousStickyWildValues();
    showStickyWildReelForegroundAnimationIfNeedTo();
    Base::willStartNewRound();
}

void Scene::updatePreviousStickyWildValues() {
    previousStickyWildValues.clear();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        previousStickyWildValues.push_back(getStickyWildValue(reel));
}

bool Scene::doReelNeedToClearStickyWildState(int reel) {
    const bool isShown = getWildCardAnimationLayer()->getChildByTag(reel);
    // The picture on the layer is one sign that a reel was wild, the remembered value the other.
    // The second covers a reel whose picture is already gone.
    return !isReelStickyWild(reel) && (isShown || (!isFirstRound() && wasReelStickyWild(reel)));
}

/// The wild picture takes the place of the symbols, and leaves with the reel as it spins.
void Scene::prepareReelToClearStickyWildState(int reel) {
    Sprite* wild = createWildReelSprite(reel);
    wild->setAnchorPoint(0.5f, 0.8333333f);
    replaceSymbolsOfReel(reel, wild);
    for (Node* layer : {getWildCardAnimationLayer(), getStickyWildReelForegroundLayer()})
        layer->removeChildByTag(reel);
}

void Scene::prepareReelsToClearStickyWildStateIfNeedTo() {
    bool isAnyCleared = false;
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (doReelNeedToClearStickyWildState(reel)) {
            prepareReelToClearStickyWildState(reel);
            isAnyCleared = true;
        }
    // Once for all reels, after their symbols have been replaced.
    if (isAnyCleared)
        getSlotMachineLayer()->reloadReels(true);
}

void Scene::showStickyWildReelForegroundAnimationIfNeedTo() {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (isReelStickyWild(reel) && !getStickyWildReelForegroundLayer()->getChildByTag(reel))
            showWildReel(reel, true);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // takeInfoTurn() is called for paid rounds only, so free rounds don't use up a turn of the
    // hints.
    setInfo(getGameplayEngine()->isFreeRoundOfAnyKind() ? Info::Nothing : takeInfoTurn());
    if (areThereAnyActiveStickyWildReels())
        playEffect(sticky.sounds.frozen);
}

void Scene::didStartFreeRound() {
    Base::didStartFreeRound();
    setInfo(Info::Nothing);
}

void Scene::didFinishStoppingRoundAnimation() {
    Base::didFinishStoppingRoundAnimation();
    setInfo(getGameplayEngine()->isFreeRoundOfAnyKind() ? Info::Nothing : Info::Logo);
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    playSound(getSoundFreeRoundsSummary());
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    // The picture hides the reel, so there is no point in waiting for it to stop. For the same
    // reason it doesn't go crazy below.
    return isReelStickyWild(reel) ? 0 : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

bool Scene::willReelGoCrazy(int reel) const {
    return !isReelStickyWild(reel) && Base::willReelGoCrazy(reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    if (sticky.sounds.reelStopsCutEachOther)
        locator()->getAudioEngine()->stopSoundEffect(getSoundReelWillBounce(reel));
    Base::slotMachineReelWillStartBouncing(machine, reel);
}

/// It may have become wild in a round whose result was lost.
void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    if (isReelStickyWild(reel) && isFullOfWildCards(reel) && !getWildCardAnimationLayer()->getChildByTag(reel))
        showWildReel(reel, true);
}

bool Scene::isFullOfWildCards(int reel) const {
    const auto rows = getNonNegativeIntegralSequence(getVisibleRowsCount());
    return std::all_of(rows.begin(), rows.end(), [&](int row) {
        // A wild card marked for deletion still has its animation to come, so the reel isn't full
        // yet. isCellWild() goes first because it also rules out a missing symbol.
        return isCellWild(reel, row) && !getLotteryFromTheLastLotteriesReceived(reel, row)->getToDelete();
    });
}

// ---- Wild cards that spread

bool Scene::needWildCardAnimation() const {
    return getCoordinates(LotteryKind::Deleted)->hasElements();
}

Node* Scene::createWildCardAnimation(int reel, int row) {
    if (sticky.expansion.framePathFormat.empty())
        return nullptr;
    // The path is formatted twice, here for the row and later for the frame: "wild_%d/%%05d.png"
    // becomes "wild_1/%05d.png" for row 1.
    const std::string ofRow = engine::formatText(sticky.expansion.framePathFormat, row);
    const Size size = sticky.wildReelSize;
    Film film = sticky.expansion;
    film.framePathFormat = ofRow;
    return createFilm(film, size.width > 0 ? size : getReelRect(reel).size);
}

float Scene::getWildCardAnimationDelay() const {
    // 24 frames at 12 per second take 2 seconds; the cast keeps the fraction.
    return static_cast<float>(sticky.expansion.framesCount) / sticky.expansion.framesPerSecond;
}

void Scene::showWildCardAnimation() {
    bool isAnyShown = false;
    Pairs* cells = getCoordinates(LotteryKind::DeletedWildCard);
    // The list carries its own cursor, which an earlier loop may have left at the end.
    for (cells->reset(); cells->hasNext();) {
        const auto [reel, row] = cells->next();
        Node* animation = createWildCardAnimation(reel, row);
        if (!animation)
            continue;
        placeOnReel(animation, reel);
        getWildCardAnimationLayer()->addChild(animation);
        isAnyShown = true;
    }
    playEffect(sticky.sounds.expands);
    // The delay is worked out only if a film runs. Without one the symbols change right away, and
    // the round still goes on through the same path.
    scheduleOnce(&Scene::finishWildCardAnimation, isAnyShown ? getWildCardAnimationDelay() : 0);
}

void Scene::finishWildCardAnimation(float) {
    // The symbols beneath change only after the film, otherwise the result would be seen before
    // the wild card has spread.
    changeSymbols(getCoordinates(LotteryKind::Deleted), getWildCardName());
    didFinishWildCardAnimation();
}

// ---- The lines of a win

String* Scene::getWildCardName() const {
    return String::create(std::string(getGamePrefix()) + getLotteryName(LotteryKind::WildCard));
}

bool Scene::isCellWild(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    return symbol && getWildCardName()->isEqual(symbol->getName());
}

std::vector<int> Scene::getIndicesOfReelsToHighlight(const WinningLine* line) {
    std::vector<int> reels;
    // Asks the base class, since this class's own version leaves out just the wild cells that are
    // wanted here.
    Pairs* cells = Base::getCoordinatesOfIconsToHighlight(line);
    for (int place = 0; cells && place < cells->count(); ++place)
        if (const auto [reel, row] = cells->at(place); isCellWild(reel, row))
            reels.push_back(reel);
    return reels;
}

std::vector<int> Scene::getIndicesOfReelsToHighlightForAllLines() {
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    // For all lines together the longest one stands in. Of lines with the counters 3, 5 and 5 the
    // second is taken, as the first of equals wins.
    const auto longest =
        std::max_element(lines.begin(), lines.end(), [](const WinningLine* one, const WinningLine* other) {
            return one->getSequenceCounter() < other->getSequenceCounter();
        });
    return longest == lines.end() ? std::vector<int>() : getIndicesOfReelsToHighlight(*longest);
}

// The counterpart of getIndicesOfReelsToHighlight(): wild cells are left to the frame around their
// reel, and only the other symbols are highlighted one by one.
Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    const Pairs* cells = Base::getCoordinatesOfIconsToHighlight(line);
    auto* others = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (int place = 0; cells && place < cells->count(); ++place)
        if (const auto [reel, row] = cells->at(place); !isCellWild(reel, row))
            others->add(reel, row);
    return others;
}

Sprite* Scene::getReelFrame(int) {
    // Reel 0 gives the size for all. With a reel 100 wide and a factor of 1.2 the frame is 120
    // wide and as high as the reel.
    const Size reel = getReelRect(0).size;
    return createFilm(sticky.reelFrame, {reel.width * sticky.reelFrameWidth, reel.height});
}

// ---- The reel picker

void Scene::createLayers() {
    constexpr int pickerPage = 5, order = 100;
    Base::createLayers();
    reelPickerInfoLayer = Layer::create();
    layOutScenePage(pickerPage, reelPickerInfoLayer);
    reelPickerInfoLayer->setVisible(false);
    addChild(reelPickerInfoLayer, order);
    assignLocalizedStringsToChildLabels();
}

void Scene::configureLayers() {
    constexpr int aboveWildReels = 14;
    Base::configureLayers();
    if (sticky.linesCoverWildReels)
        getLineLayer()->setZOrder(aboveWildReels);
    // Brings back the wild reels of an earlier visit; the round's own checks would show them only
    // when it starts.
    recoverStickyWildState();
    setInfo(Info::Logo);
}

engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    // The picker's page is this class's own layer, so the base class can't know that it has to
    // move with the others.
    layers->addObject(reelPickerInfoLayer);
    return layers;
}

void Scene::handleScatter() {
    // A scatter within scatter rounds brings no new pick. The game still waits for
    // didHandleScatter(), so it is called directly.
    if (getGameplayEngine()->isScatterRound())
        didHandleScatter();
    else
        showReelPicker();
}

void Scene::showReelPicker() {
    // Set first, because stopReelPicker() ignores calls without it, even the one at the end of
    // this method.
    isPicking = true;
    populateWildReelsForPicking();
    startRunningFrameAnimation();
    // Shows the logo as a side effect, so it has to come before setReelPickerVisible(), which
    // hides it again.
    setInfoLayerVisible(false);
    setReelPickerVisible(true);
    pickerSound = locator()->getAudioEngine()->playSoundEffectGroup(sticky.sounds.picking, 1, 1, true);
    // A layout without the button would leave the picker running with no way to stop it, so it
    // ends by itself.
    if (!setReelPickerStopButtonTarget())
        stopReelPicker();
}

void Scene::populateWildReelsForPicking() {
    // Each reel looks wild while the frame runs, as any of them could be the one. stopReelPicker()
    // removes these pictures.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        showWildReel(reel, false);
}

void Scene::startRunningFrameAnimation() {
    constexpr float secondsOnReel = 1.0f / 30;
    wildReelPickerFramePosition = 0;
    getWildCardAnimationLayer()->addChild(getWildReelPickerFrame(), 3);
    schedule(&Scene::moveWildPickerFrame, secondsOnReel);
}

bool Scene::setReelPickerStopButtonTarget() {
    constexpr int menuTag = 1, buttonTag = 23;
    const Node* menu = reelPickerInfoLayer->getChildByTag(menuTag);
    auto* button = dynamic_cast<engine::MenuItem*>(menu ? menu->getChildByTag(buttonTag) : nullptr);
    if (button)
        button->setTarget(this, &Scene::stopReelPicker);
    return button;
}

Sprite* Scene::getWildReelPickerFrame() {
    // Made once and used in two layers in turn. It has to leave one before it is added to the
    // other, as a node has one parent at most.
    if (!wildReelPickerFrame) {
        wildReelPickerFrame = getResourceProvider()->createSprite(sticky.pickerFrame);
        wildReelPickerFrame->setSizeScaled(sticky.pickerFrameSize);
    }
    return wildReelPickerFrame;
}

void Scene::movePickerFrameTo(int reel) {
    const engine::Rect rect = getReelRect(reel);
    getWildReelPickerFrame()->setPosition(rect.midX(), rect.midY());
}

void Scene::moveWildPickerFrame(float) {
    movePickerFrameTo(wildReelPickerFramePosition);
    // With five reels the positions go 0, 1, 2, 3, 4 and back to 0, so at 30 steps a second a full
    // run takes a sixth of a second.
    wildReelPickerFramePosition = (wildReelPickerFramePosition + 1) % getReelsCount();
}

void Scene::setReelPickerVisible(bool visible) {
    setInfo(visible ? Info::Nothing : Info::Logo);
    reelPickerInfoLayer->setVisible(visible);
    for (const int tag : {23, 24})
        setChildByTagVisible(reelPickerInfoLayer, tag, visible);
}

void Scene::stopReelPicker(engine::Object*) {
    // Only the first stop counts. A second touch would otherwise schedule the end again and call
    // didHandleScatter() twice.
    if (!std::exchange(isPicking, false))
        return;
    locator()->getAudioEngine()->stopSoundEffect(pickerSound);
    playEffect(sticky.sounds.picked);
    unschedule(&Scene::moveWildPickerFrame);
    setReelPickerVisible(false);
    // Takes away the frame and the pictures of all reels, including those that really are wild;
    // the next step restores these from the data.
    getWildCardAnimationLayer()->removeAllChildren();
    showStickyWildReelForScatterRounds();
}

void Scene::showStickyWildReelForScatterRounds() {
    constexpr float secondsToSee = 1;
    recoverStickyWildState();
    // The reel comes from the server's data, not from where the frame was when the player stopped
    // it. If there is no new wild reel the frame isn't shown, but the game goes on after the same
    // second.
    if (const int reel = getScatterStickyWildPosition(); reel >= 0) {
        getFrameLayer()->addChild(getWildReelPickerFrame(), 3);
        movePickerFrameTo(reel);
    }
    scheduleOnce(&Scene::didShowStickyWildReelForScatterRounds, secondsToSee);
}

void Scene::didShowStickyWildReelForScatterRounds(float) {
    // Also frees the picker's frame for the next time.
    getFrameLayer()->removeAllChildren();
    didHandleScatter();
}

// ---- The bet

void Scene::increaseBet() {
    if (betLock.askToIncreaseBet())
        Base::increaseBet();
}

/// As long as there are wild reels, the highest bet is the one that has brought them.
void Scene::pressMaxBetButton() {
    if (!areThereAnyActiveStickyWildReels())
        return Base::pressMaxBetButton();
    if (!betLock.askToIncreaseBet())
        return;
    // Takes bet and lines from the last result instead of the machine's maximum, so the wild reels
    // stay with the bet that they belong to.
    getGameplayEngine()->setBetAndLinesFromLastCallback();
    updateBetControlButtons();
}

void Scene::activateUI() {
    Base::activateUI();
    betLock.keepLines();
}

void Scene::onEnter() {
    Base::onEnter();
    betLock.restore();
}

// ---- The logo and its hints

Scene::Info Scene::takeInfoTurn() {
    // Static, so the count outlives the scene; the prefix as key keeps the games apart. A game not
    // seen before starts at 0.
    static std::map<std::string, int> turns;  // over all visits
    constexpr Info infos[] = {Info::Logo, Info::Logo, Info::FirstHint, Info::Logo, Info::Logo, Info::SecondHint};
    int& turn = turns[getGamePrefix()];
    // Returns the current turn and stores the next: turn 5 gives the second hint and stores 0. The
    // 6 has to match the length of `infos`.
    return infos[std::exchange(turn, (turn + 1) % 6)];
}

void Scene::setInfo(Info info) {
    const Node* place = sticky.logo.isInForeground ? getForegroundLayer() : getLayerGame();
    if (!place || !getLayerGame())
        return;
    const bool hasHints = sticky.logo.takesTurnsWithHints;
    // In a game without hints the logo also stays for the hint turns, since nothing would take its
    // place. Only `Nothing` hides it there.
    setChildByTagVisible(place, sticky.logo.tag, info == Info::Logo || (info != Info::Nothing && !hasHints));
    setChildByTagVisible(getLayerGame(), 301, hasHints && info == Info::FirstHint);
    setChildByTagVisible(getLayerGame(), 302, hasHints && info == Info::SecondHint);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    // The info layer and the logo take turns: showing one hides the other.
    setInfo(visible ? Info::Nothing : Info::Logo);
}
