/*
 * Runs one scene with two slot machines in the same place: a narrow one whose cells spin singly
 * behind closed doors, and a wide one for scatter rounds. The current machine layer is the shared
 * state, since isNarrow compares it with the scatter machine. Changing the background moves the
 * doors, counts the line labels and swaps the machines; the reels then wait until the doors have
 * moved. A result is widened to all reels and its line coordinates are rebuilt before the base
 * class stops the reels. Large pictures over the middle reels lead into the bonus and scatter
 * rounds.
 */
#include "Classes/Games/ZadUruzeDuvev/ZadUruzeDuvevSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Games/ZadUruzeDuvev/SingleCellsMachineLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Node;
using engine::String;
using Scene = ZadUruzeDuvevSceneLayer;

static constexpr std::size_t middleCells = 9;

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// ---- Two machines in one place

void Scene::createLayers() {
    Base::createLayers();
    // The machine the base class has made becomes the scatter one, so it must be kept before
    // setSlotMachineLayer replaces it. Both are held by strong pointers, as only one at a time is
    // the current layer.
    scatterSlotMachine = getSlotMachineLayer();
    normalSlotMachine = SingleCellsMachineLayer::create(getReelsCount(), this, this);
    setSlotMachineLayer(normalSlotMachine);
}

void Scene::addLayers() {
    Base::addLayers();
    scatterSlotMachine->setVisible(false);
    // Same z-order as the normal machine, because the two take turns in one place and only
    // visibility tells them apart.
    getGameLayer()->addChild(scatterSlotMachine, normalSlotMachine->getZOrder());
}

Array* Scene::getCustomSlotMachinePositionedLayers() const {
    auto* layers = Base::getCustomSlotMachinePositionedLayers();
    layers->addObject(scatterSlotMachine);
    return layers;
}

void Scene::swapToScatterSlotMachine(bool toScatter) {
    // Leaves when the wanted machine is already the current one: asking for scatter while wide, or
    // for normal while narrow, changes nothing.
    if (toScatter != isNarrow())
        return;
    // The winning lines stop while the old machine is still the current one. After
    // setSlotMachineLayer, isNarrow and everything that asks it answer for the new machine.
    stopWinningLines();
    getSlotMachineLayer()->setVisible(false);
    setSlotMachineLayer(toScatter ? scatterSlotMachine.getObject() : normalSlotMachine.getObject());
    getSlotMachineLayer()->setVisible(true);
    getSlotMachineLayer()->reloadReels(!getLastLotteriesReceived()->isEmpty());
}

bool Scene::isBehindDoor(int reel) const {
    // With five reels these are 0 and 4, and only while the narrow machine is current. On the wide
    // machine no reel is behind a door.
    return isNarrow() && (reel == 0 || reel == getReelsCount() - 1);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    // Reels that nobody sees add no pause, so the stops follow each other without a hole at either
    // end.
    return isBehindDoor(reel) ? 0 : Base::slotMachineGetReelStoppingGap(machine, reel);
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return isBehindDoor(reel) ? nullptr : Base::getSoundReelWillBounce(reel);
}

bool Scene::willReelGoCrazy(int reel) const {
    return !isNarrow() && Base::willReelGoCrazy(reel);
}

// ---- The doors

Node* Scene::lazyBackgroundNode() const {
    return findNode<Node>(getForegroundLayer(), "ForegroundLayer", "TagPaths", "BackgroundNode");
}

void Scene::showBackground(BackgroundType type) {
    const bool opens = type == BackgroundType::ScatterRound;
    // The labels count from the old number of lines to the new one. With the default settings
    // opening runs from 8 by +16 to 24, and closing from 24 by -16 to 8.
    const int from = opens ? getLinesCountForNormalRound() : getLinesCountForScatterRound();
    const int to = opens ? getLinesCountForScatterRound() : getLinesCountForNormalRound();
    Base::showBackground(type);
    for (auto* label : {getLinesCountLabel_L(), getLinesCountLabel_R()})
        if (label)
            label->runAction(IncreaseNumberBy::create(to - from, getLinesCounterAnimationDuration(), from));
    playSound(getSound_LinesCounter());
    swapToScatterSlotMachine(opens);
    // Tells didFinishStartNewRound to hold the reels back once. Callers that do their own waiting,
    // or need none, clear it after changing the background.
    areDoorsMoving = true;
}

void Scene::didFinishStartNewRound() {
    // Reads and clears the flag in one step, so only the first start after a door movement is
    // delayed; later rounds start at once.
    if (std::exchange(areDoorsMoving, false))
        scheduleOnce(&Scene::startReels, getReelsExpandingDuration());
    else
        Base::didFinishStartNewRound();
}

void Scene::showFreeRoundsSummary() {
    animateBackgroundChanging(BackgroundType::NormalRound);
    // Left set, the flag would delay the start of the next round, though the doors have long been
    // closed by then.
    areDoorsMoving = false;
    Base::showFreeRoundsSummary();
}

// ---- Lines

Array* Scene::getLineCoords() const {
    // Goes by the last result and not by the current machine, because coordinates must fit the
    // symbols that were received.
    return hasWideResult ? Base::getLineCoords()
                         : getConfiguration()->getArray(nullptr, "Game", "Line coordinates (narrow)");
}

engine::Sprite* Scene::getLine(const WinningLine*) {
    return engine::Sprite::create();
}

bool Scene::needToProceedAnimation(int iteration) {
    return !getGameplayEngine()->isFreeRoundOfAnyKind() && Base::needToProceedAnimation(iteration);
}

void Scene::playLineSound(int index) const {
    const auto* line = getWinningLine(index);
    if (!line || !line->getPayRule())
        return;
    // The file name comes from a configured format, with the usual one as fallback, and the value
    // is put into it.
    const auto play = [this](const char* key, const char* usual, auto value) {
        playSound(engine::formatText(getConfiguration()->getCString(usual, "Game", "Audio", key), value).c_str());
    };
    if (getPlayPayRuleBasedSounds())
        play("sound for icon win", "%s.wav", line->getPayRule()->getCString());
    else if (!getPlayHighnessBasedSounds())
        playSound(getSoundWin());
    // At least one variant, as a count of 0 would divide by zero. With a count of 2 the variant is
    // 0 or 1.
    const int variant = static_cast<int>(engine::lrand48() % std::max(getHighnessBasedSoundsCounts(), 1));
    if (!getPlayHighnessBasedSounds())
        return;
    if (isHighIcon(line->getPayRule()))
        play("sound for high icon win", "%d.wav", variant);
    else if (line->getWithWild())
        playSound(getSoundWildCardAnimation());
    else
        play("sound for low icon win", "%d.wav", variant);
}

// ---- The result

String* Scene::getDummyName() const {
    return String::createWithFormat("%sIconDummy", getGamePrefix());
}

/// Around the three middle reels.
Array* Scene::fillOuterReels(Array* icons) const {
    // Only a result of exactly nine symbols is widened; null and complete results pass through
    // unchanged.
    if (!icons || icons->count() != middleCells)
        return icons;
    auto* dummy = GameLottery::fakeGameLottery();
    dummy->setName(getDummyName());
    auto* all = Array::create();
    // Symbols come row by row, three to a row, and each row gets a dummy before and after it.
    // Cells 0, 1, 2 become dummy, 0, 1, 2, dummy, so nine symbols turn into fifteen. One dummy
    // object serves all six places.
    for (std::size_t cell = 0; cell < middleCells; ++cell) {
        if (cell % 3 == 0)
            all->addObject(dummy);
        all->addObject(icons->objectAtIndex(cell));
        if (cell % 3 == 2)
            all->addObject(dummy);
    }
    return all;
}

void Scene::stopRoundAnimation() {
    if (auto* spin = getGameplayEngine()->getActiveCallback()) {
        // The icons are widened and the coordinates regenerated before the base class stops the
        // round, so that both already match the number of reels. The flag has to be set first,
        // because getLineCoords chooses by it.
        spin->setIcons(fillOuterReels(spin->getIcons()));
        hasWideResult = spin->getIsScatterTurn();
        generatePairsOfCoordinates();
    }
    Base::stopRoundAnimation();
}

/// Behind the doors is any symbol.
String* Scene::getPictureName(const GameLottery* symbol) const {
    return symbol && getDummyName()->isEqual(symbol->getName()) ? getRandomIconName(0) : Base::getPictureName(symbol);
}

// ---- Joined symbols

Scene::RoundActions Scene::getRoundActions() {
    return {
        {"AnimateJoinedSymbols",
         [this] {
             // The round goes on after the time the pictures need plus the configured duration of
             // this action.
             const String action("AnimateJoinedSymbols");
             return joinedSymbols.show(getJoinedIconsLayer(), getWinningBoard()) + roundActionDuration(&action);
         }},
        {"RemoveJoinedSymbols", timed("RemoveJoinedSymbols", [this] { getJoinedIconsLayer()->removeAllChildren(); })}};
}

/// Here all cells of a line count.
JoinedSymbols::Board Scene::getWinningBoard() const {
    // Starts from the board of the joined symbols and adds the symbol of every cell on a winning
    // line. Rows are counted from the other end there: with three rows, row 0 of a line is written
    // to row 2 of the board.
    auto board = joinedSymbols.getWinningBoard();
    for (const auto* line : getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>())
        if (const auto* cells = getCoordinates(line))
            for (const auto& [reel, row] : *cells)
                if (const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row))
                    board.at(reel, board.rows - 1 - row) = getIconTag(symbol->getName());
    return board;
}

float Scene::showVideo(const String* name, const char* sound) {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "StackedIconsFeature");
    const float appearing = settings->getFloat(1, "JoinedIconAppearingDuration");
    // Three by three cells from reel 1 on, which is exactly the part between the doors.
    joinedSymbols.showPicture(getJoinedIconsLayer(), {getReelsCount(), getVisibleRowsCount()},
                              {.reel = 1, .row = 0, .width = 3, .height = 3, .symbol = getIconTag(name)});
    playSound(settings->getString(nullptr, sound), appearing);
    return joinedSymbols.getPictureDuration() + appearing;
}

/// Any symbol but that of the bonus.
void Scene::didFinishBonusAnimation() {
    // The bonus symbol is left out of the draw and serves only as a fallback when no other name
    // remains, which also keeps the modulo from dividing by zero.
    auto* names = Array::create();
    for (auto* name : getIconNames()->all<String>())
        if (!name->isEqual(getBonusIconName()))
            names->addObject(name);
    const auto* name = names->isEmpty()
                           ? getBonusIconName()
                           : names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count());
    scheduleOnce(&Scene::finishBonusVideo, showVideo(name, "Sound_JoinedIcons_Bonus"));
}

void Scene::didFinishScatterAnimation() {
    // The video plays only when scatters hit in a normal round; within free or scatter rounds the
    // base class goes on directly.
    if (getGameplay()->isCurrentRoundFreeOrScatter())
        Base::didFinishScatterAnimation();
    else
        scheduleOnce(&Scene::finishScatterVideo, showVideo(getScatterIconName(), "Sound_JoinedIcons_Tiger"));
}

// ---- The tiger speaks

void Scene::showScatterMessage(const char* kind, engine::CallSelector ended) {
    const std::string key = engine::formatText("%s_%s_Message", getZoneName(), kind);
    const std::string text =
        locator()->getLocalizer()->format(key.c_str(), getScatterRoundsInScatterPopupRoundsCount());
    if (getScatterLabel() && !text.empty())
        getScatterLabel()->setString(text);
    playSound(getConfiguration()->getString(nullptr, "Game", "Popup", "ScatterTrigger", "Audio",
                                            (std::string("Sound_") + kind).c_str()));
    TimelineRun::start(getScatterTriggerCCB(), "Show Scatter Message", this, ended);
}

void Scene::showScatterWelcome() {
    showScatterMessage("ScatterWelcome", &Scene::didHandleScatterWelcome);
}

void Scene::didHandleScatterWelcome() {
    animateBackgroundChanging(BackgroundType::ScatterRound);
    // The wait for the doors is scheduled right below, so the flag must not cause a second one
    // when the round starts.
    areDoorsMoving = false;
    scheduleOnce(&Scene::answerScatterWelcome, getReelsExpandingDuration());
}

void Scene::handleScatterInScatter() {
    showScatterMessage("ScatterInScatter", &Scene::didHandleScatterInScatter);
}

// ---- The screen and the round

void Scene::createGUI() {
    Base::createGUI();
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(String::create("%d,%d,%d,%d,%d,%d,%d,%d,%d"),
                                                                           this);
    normalSlotMachine->setReelVisible(false, 0);
    normalSlotMachine->setReelVisible(false, getReelsCount() - 1);
    for (auto* label : {getLinesCountLabel_L(), getLinesCountLabel_R()})
        if (label)
            label->setString(std::to_string(getLinesCountForNormalRound()));
}

void Scene::setAutoplayEnabled(bool enabled) {
    Base::setAutoplayEnabled(enabled);
    if (!getConfiguration()->getTagPath(nullptr, "Game", "ControlBar", "Autoplay", "AutoPlayPlayButtonTitle"))
        return;  // the button has pictures instead
    if (getAutoPlayPlayButtonTitle())
        getAutoPlayPlayButtonTitle()->setVisible(!enabled);
    if (getAutoPlayStopButtonTitle())
        getAutoPlayStopButtonTitle()->setVisible(enabled);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Pictures from the last round or from a bonus or scatter video may still lie over the reels.
    getJoinedIconsLayer()->removeAllChildren();
}
