/*
 * Builds a cascade round from named steps, each of which returns how long its animation lasts. The
 * steps turn over covered symbols, burn and remove winning cells, and let the next matrix state
 * fall in. They share a few fields: coversSymbols decides whether a landing symbol gets a cover,
 * burning carries the cells from a burn to removeBurnedIcons, and scatterSaved tells the later
 * scatter animation that a picture already waits beside the reels. Scatter and bonus symbols go
 * through the same save and burn code, told apart by a Saver. The reel methods at the end scale
 * speeds and durations by settings.
 */
#include "Classes/Games/ZavazezErivor/ZavazezErivorSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Games/Shared/ScatterChoice.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = ZavazezErivorSceneLayer;

/// Keys of the section "SlotMachine".
struct Scene::Saver {
    int kind;
    const char *path, *liesOnForeground, *timelines, *show, *load;
    // Points to the getter of the matrix state that tells whether this kind has won, so that save
    // and burn can ask for either kind without a branch.
    const bool& (MatrixState::*wins)() const;

    static const Saver scatter, bonus;
};
const Scene::Saver Scene::Saver::scatter{
    LotteryKind::Scatter,           "SpecialSaverScatterCCBTagPath", "SpecialSaverScatterCCBLiesOnForeground",
    "SpecialSaverScatterTimelines", "ShowScatterTimelineName",       "LoadScatterTimelineName",
    &MatrixState::getScatterWon};
const Scene::Saver Scene::Saver::bonus{
    LotteryKind::Bonus,           "SpecialSaverBonusCCBTagPath", "SpecialSaverBonusCCBLiesOnForeground",
    "SpecialSaverBonusTimelines", "ShowBonusTimelineName",       "LoadBonusTimelineName",
    &MatrixState::getIsBonus};

Scene::ZavazezErivorSceneLayer() = default;
Scene::~ZavazezErivorSceneLayer() = default;

Scene::RoundActions Scene::getRoundActions() {
    // The closures capture this, so they must not be called once the scene is gone. Two overloads
    // of burn are in use: these entries pass a Saver, while burnWinningSymbols passes cells.
    return {{"RevealSpecialIcons", [this] { return revealSpecialIcons(); }},
            {"BurnWinningSymbols", [this] { return burnWinningSymbols(); }},
            {"RemoveBurnedIcons", [this] { return removeBurnedIcons(); }},
            {"SaveScatter", [this] { return save(Saver::scatter); }},
            {"BurnScatter", [this] { return burn(Saver::scatter); }},
            {"SaveBonus", [this] { return save(Saver::bonus); }},
            {"BurnBonus", [this] { return burn(Saver::bonus); }},
            {"Collapse", [this] { return collapseToNextState(); }}};
}

void Scene::willStartNewRound() {
    // The flags are set before the base class runs, so cells it prepares already see the state of
    // the new round. Clearing burning drops cells that were burned but never removed.
    coversSymbols = true;
    scatterSaved = false;
    burning = nullptr;
    Base::willStartNewRound();
}

// ---- Covered symbols

bool Scene::lotteryIsHiddenByQuestionMark(const String* name) const {
    // The settings hold names without the game's prefix, whereas the name passed in must carry it.
    // A null name is never hidden.
    const auto names = getLotteryNamesHiddenByQuestionMark()->all<String>();
    return name && std::ranges::any_of(names, [&](const String* hidden) {
               return name->getText() == getGamePrefix() + hidden->getText();
           });
}

void Scene::addCover(Node* cell, const String* frame, int tag) const {
    constexpr int aboveTheSymbol = 2;
    auto* cover = getResourceProvider()->createSprite(frame);
    // Without a picture the cell simply stays uncovered, and revealSpecialIcons later passes over
    // a cell that lacks either cover.
    if (!cover || !cover->getDisplayFrame())
        return;
    cover->setSizeScaled(getIconSize());
    cover->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    cell->addChild(cover, aboveTheSymbol, tag);
}

void Scene::addQuestionMark(Node* cell) const {
    // Both covers have the same z-order, so the order of these two calls is all that sets their
    // layering. The tags are how revealSpecialIcons finds them again.
    addCover(cell, getGoldenCardFrameName(), getGoldenCardSpriteTag());
    addCover(cell, getQuestionMarkFrameName(), getQuestionMarkSpriteTag());
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    // Once revealSpecialIcons has cleared coversSymbols, a cell that is prepared again shows its
    // symbol openly instead of getting a second cover.
    if (coversSymbols && symbol && lotteryIsHiddenByQuestionMark(symbol->getName()))
        addQuestionMark(cell);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
    // A passing cell has no place on the received board, so its tag gives the name. Here
    // coversSymbols is not asked: these symbols pass by covered at any time.
    if (!lotteryIsHiddenByQuestionMark(getIconNameByTag(cell->getTag())))
        return;
    // At blurring speed a single blurred card stands for both covers.
    if (isPassingIconBlurred(reel))
        addCover(cell, getGoldenCardFrameNameBlurred(), getGoldenCardSpriteTag());
    else
        addQuestionMark(cell);
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    const char* name = getLotteryName(kind);
    // Lottery names come without the prefix that lotteryIsHiddenByQuestionMark expects. For a
    // covered kind the base call is left out entirely, so its animation is skipped along with the
    // sound.
    const String whole(std::string(getGamePrefix()) + (name ? name : ""));
    if (!lotteryIsHiddenByQuestionMark(&whole))
        Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
}

/// One after the other, from the top row down.
float Scene::revealSpecialIcons() {
    const float turn = getQuestionMarkAnimationDuration();
    // delay is the start of the next turn, and end is when the last one finishes. With a turn of
    // 0.5, an interval of 0.5 and three covered cells, the turns start at 0, 0.5 and 1, and the
    // method returns 1.5.
    float delay = 0, end = 0;
    coversSymbols = false;
    for (int row = getVisibleRowsCount() - 1; row >= 0; --row)
        for (int reel = 0; reel < getReelsCount(); ++reel) {
            const Node* cell = getContainerNode(reel, row);
            Node* question = cell ? cell->getChildByTag(getQuestionMarkSpriteTag()) : nullptr;
            Node* card = cell ? cell->getChildByTag(getGoldenCardSpriteTag()) : nullptr;
            // A skipped cell doesn't advance delay, so uncovered cells leave no pause between the
            // turns.
            if (!question || !card)
                continue;
            // The card narrows to nothing while its height stays, which looks like turning it
            // edge-on.
            card->runDelayedAction(
                engine::Sequence::create({engine::ScaleTo::create(turn, engine::PerAxis{0, card->getScaleY()}),
                                          engine::RemoveSelf::create()}),
                delay);
            // Half the time goes to the quarter turn and half to shrinking, so the question mark
            // vanishes at the same moment as its card.
            question->runDelayedAction(
                engine::Sequence::create({engine::RotateBy::create(turn / 2, -90), engine::ScaleTo::create(turn / 2, 0),
                                          engine::RemoveSelf::create()}),
                delay);
            end = delay + turn;
            delay += getQuestionMarkAnimationInterval();
        }
    // end stays 0 if nothing was covered; then there is no sound and the round needn't wait.
    if (end > 0)
        playOwnSound("sound for mysteryIconTurn");
    return end;
}

// ---- Symbols that burn

void Scene::showWinningLinesAnimationForMatrixState(const String* action) {
    // Without lines there is nothing for the base class to animate, so the action is finished here
    // with no delay and the round can go on.
    if (getWinningLines() && !getWinningLines()->isEmpty())
        Base::showWinningLinesAnimationForMatrixState(action);
    else
        finishRoundActionLater(action, 0);
}

float Scene::burnWinningSymbols() {
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    const auto* lines = getWinningLines();
    // Lines may cross, so their cells are united before burning. With no lines the set stays empty
    // and burn returns 0.
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (const auto* own = getCoordinatesOfIconsToHighlight(line))
            cells->uniteWith(own);
    return burn(cells);
}

float Scene::burn(const Pairs* cells) {
    constexpr int aboveAll = 1000000;
    stopWinningLines();
    // The union of a set with itself holds the same cells; removeBurnedIcons takes them from here
    // afterwards.
    burning = cells->unionWith(cells);
    for (const auto& [reel, row] : *cells) {
        Node* cell = getContainerNode(reel, row);
        if (!cell)
            continue;
        // This has to come before the fire is added, or the fire would fade out along with the
        // symbol.
        for (Node* symbol : cell->getChildren()->all<Node>())
            symbol->runAction(engine::FadeOut::create(getBurningAnimationDuration()));
        // The refresh rate is the time per frame, so it is inverted: 0.3 gives 3.33, rounded down
        // to 3 frames per second. The lower limit of 0.01 prevents a division by zero and caps the
        // film at 100 frames per second.
        auto* fire = getResourceProvider()->createFilm(
            {getBurningAnimationFramePathFormat(), static_cast<int>(getBurningAnimationFramesCount()),
             std::floor(1 / std::max(getBurningAnimationRefreshRate(), 0.01f))});
        if (!fire || !fire->getDisplayFrame())
            continue;
        fire->setSizeScaled(getIconSize());
        fire->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
        cell->addChild(fire, aboveAll);
    }
    // The time is that of the fading, however long the film of the fire would run.
    return cells->empty() ? 0 : getBurningAnimationDuration();
}

float Scene::removeBurnedIcons() {
    // Taking the cells out of the field first means that a second call without a new burn removes
    // nothing, while the local pointer keeps them alive for the loop.
    if (const StrongPointer<Pairs> cells = std::exchange(burning, nullptr))
        for (const auto& [reel, row] : *cells)
            getSlotMachineLayer()->removeContainerNode(reel, row);
    return 0;
}

float Scene::collapseToNextState() {
    // The index moves on before refillReels, so that the current state is already the next board
    // when the reels fill. Covers are switched on again for the symbols that fall in, until the
    // next reveal.
    setCurrentMatrixStateIndex(getCurrentMatrixStateIndex() + 1);
    coversSymbols = true;
    playOwnSound("sound for collapse");
    return refillReels();
}

// ---- Over all boards

std::vector<WinningLine*> Scene::getWinningLinesOfAllStates() const {
    std::vector<WinningLine*> all;
    const auto* states = getMatrixStates();
    for (const auto* state : states ? states->all<MatrixState>() : std::vector<MatrixState*>())
        if (const auto* lines = state->getWinningLines())
            for (auto* line : lines->all<WinningLine>())
                if (!isSpecialWinningLine(line))
                    all.push_back(line);
    return all;
}

int Scene::howMuchInARow() const {
    // Starting from the base result means that boards without lines can't lower it.
    int most = Base::howMuchInARow();
    for (const auto* line : getWinningLinesOfAllStates())
        most = std::max(most, getSequenceCounter(line));
    return most;
}

bool Scene::hasHighIconsInARowOf(int count) const {
    const auto lines = getWinningLinesOfAllStates();
    return Base::hasHighIconsInARowOf(count) || std::ranges::any_of(lines, [&](const WinningLine* line) {
               // The length must match exactly: a line of five doesn't count when four are asked
               // for.
               return getSequenceCounter(line) == count && isHighIcon(line->getPayRule());
           });
}

// ---- Symbols that wait beside the reels

Node* Scene::find(const Saver& saver) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "SlotMachine", saver.path);
    const bool isInFront = getConfiguration()->getBool(true, "Game", "SlotMachine", saver.liesOnForeground);
    // The path starts from the foreground layer unless the setting says otherwise. Without a path
    // the result is null.
    return path ? NodeUtils::getChildByTagPath(isInFront ? getForegroundLayer() : getLayerGame(), path) : nullptr;
}

String* Scene::getTimeline(const Saver& saver, const char* key) const {
    return getConfiguration()->getString(nullptr, "Game", "SlotMachine", saver.timelines, key);
}

/// They show as usual, and a picture of them flies to its place.
float Scene::save(const Saver& saver) {
    const auto* state = getCurrentMatrixState();
    // Only the board now shown is asked, so in a cascade this does nothing until the board with
    // the winning symbols is reached.
    if (!state || !(state->*saver.wins)())
        return 0;
    const bool isScatter = saver.kind == LotteryKind::Scatter;
    if (isScatter)
        Base::showScatterAnimation();
    else
        Base::showBonusAnimation();
    // The flag survives later boards and a saved bonus; showScatterAnimation or the next round
    // clears it.
    scatterSaved = scatterSaved || isScatter;
    TimelineRun::start(find(saver), getTimeline(saver, saver.show), this, &Scene::playFlight);
    // The step lasts as long as the symbol animation; the length of the flight timeline isn't
    // added.
    return isScatter ? getScatterAnimationDuration() : getBonusAnimationDuration();
}

float Scene::burn(const Saver& saver) {
    const auto* state = getCurrentMatrixState();
    // Without a win the other burn isn't called at all, so the winning lines and burning stay as
    // they are.
    return state && (state->*saver.wins)() ? burn(getCoordinates(saver.kind)) : 0;
}

void Scene::showScatterAnimation() {
    // The flag works once: a saved scatter plays its load timeline and finishes through the
    // callback, and otherwise the animation counts as finished at once.
    if (std::exchange(scatterSaved, false))
        TimelineRun::start(find(Saver::scatter), getTimeline(Saver::scatter, Saver::scatter.load), this,
                           &Scene::didFinishScatterAnimation);
    else
        didFinishScatterAnimation();
}

void Scene::showBonusAnimation() {
    playOwnSound("sound for bonus begin");
    TimelineRun::start(find(Saver::bonus), getTimeline(Saver::bonus, Saver::bonus.load), this,
                       &Scene::didFinishBonusAnimation);
}

void Scene::showScatterWelcome() {
    playOwnSound("sound for scatterWelcomeChoseMultiplier");
    // The strong pointer keeps the autoreleased choice alive after this call and lets go of an
    // earlier one.
    scatterChoice = engine::autoreleased(new ScatterChoice(this, "ZavazezErivorOption%d"));
    scatterChoice->show();
}

// ---- How the reels move

float Scene::slotMachineGetMaxReelSpeed(Machine*, int reel) {
    // The speed factor is already doubled by this class's override, so a base factor of 1 and the
    // default of 70 give 140.
    return getGoingCrazyModeSpeedFactor(reel) * getReelSpeedMaxNormal();
}

float Scene::slotMachineGetReelDeceleration(Machine* machine, int reel) {
    return Base::slotMachineGetReelDeceleration(machine, reel) *
           (reel == 0 ? getDecelerationOfFirstReel() : getDecelerationOfOtherReels());
}

float Scene::getRatio(const char* normal, const char* inFreeRounds) const {
    // A missing setting gives 1, which leaves the scaled value unchanged.
    return getConfiguration()->getFloat(1, "Game", "SlotMachine",
                                        getGameplayEngine()->isFreeRoundOfAnyKind() ? inFreeRounds : normal);
}

float Scene::slotMachineGetMaxReelCollapseSpeed(Machine*, int reel) {
    return getGoingCrazyModeSpeedFactor(reel) * getReelSpeedMaxCollapse() *
           getRatio("SlotMachineGetMaxReelSpeed_collapseNormalRatio",
                    "SlotMachineGetMaxReelSpeed_collapseScatterRatio");
}

float Scene::slotMachineGetReelCollapseAcceleration(Machine* machine, int reel) {
    // Unlike the collapse methods around it, this one starts from the acceleration of a normal
    // spin instead of the base class's collapse value.
    return slotMachineGetReelAcceleration(machine, reel) * getRatio("MachineGetReelCollapseAcceleration_normalRatio",
                                                                    "MachineGetReelCollapseAcceleration_scatterRatio");
}

float Scene::slotMachineGetReelCollapseDecelerationPath(Machine* machine, int reel) {
    return Base::slotMachineGetReelCollapseDecelerationPath(machine, reel) *
           getRatio("MachineGetReelCollapseDecelerationPath_normalRatio",
                    "MachineGetReelCollapseDecelerationPath_scatterRatio");
}

float Scene::slotMachineGetReelCollapseBounceDuration(Machine* machine, int reel) {
    return Base::slotMachineGetReelCollapseBounceDuration(machine, reel) *
           getRatio("ReelCollapseBounceDuration_normalRatio", "ReelCollapseBounceDuration_scatterRatio");
}

float Scene::slotMachineGetReelCollapsingGap(Machine* machine, int reel) {
    return Base::slotMachineGetReelCollapsingGap(machine, reel) *
           getRatio("SlotMachineGetReelCollapsingGap_normalRatio", "SlotMachineGetReelCollapsingGap_scatterRatio");
}

// ---- Around the reels

void Scene::notifyEngineGameInitialized() {
    playOwnSound("sound for intro");
    // The base class hears of the initialization only through finishInitialization, after the
    // configured delay, so the intro sound gets a head start.
    scheduleOnce(&Scene::finishInitialization,
                 getConfiguration()->getFloat(0, "Game", "Audio", "sound for intro delay"));
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    Base::setAutoplayPanelVisibility(visible);
    // The timelines run on tablets only, and only if the panel's layout has an animation manager
    // to play them.
    if (isTablet() && CCBUtils::getAnimationManagerFromNode(getAutoplayPanelContentNode()))
        CCBUtils::runTimeline(getAutoplayPanelContentNode(), visible ? "show" : "hide");
}
