/*
 * Runs a bonus in which a wheel grows from a small place to its full size, spins once per round
 * and shrinks back. Setup puts the wheel on its small place; once it has grown, the welcome page
 * follows or, when recovering, the rounds start directly. A round goes from startNewRound through
 * the spin to onWheelSpinningStopped, whose timed chain shows the reward, flies it to the total
 * and ends in onRoundFinished. That starts the next round or the ending. The selected lottery is
 * shared by these steps and must stay set until then.
 */
#include "Classes/Games/DevorOvova/DevorOvovaBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::CallFunction;
using engine::DelayTime;
using engine::Node;
using engine::Sequence;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = DevorOvovaBonusSceneLayer;

// Each sector therefore covers 45 degrees. The number has to agree with the cells in the layout,
// which highlightCells counts for itself.
static constexpr int sectors = 8;

// Takes null, because nodes looked up by tag path may be absent from a layout; callers here rely
// on that.
static void setShown(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// A missing node or an unset timeline is passed over and gives 0, so an optional animation needs
// no check at the call.
static float run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    setShadeLayer(addPage(4, 7));
    // These three pages appear later in the course of the bonus; the background and the game page
    // are left showing.
    for (Node* page : {getWelcomeLayer(), getCongratulationsLayer(), getShadeLayer()})
        hidePage(page);
}

void Scene::initClickListeners() {
    constexpr int backButton = 5200;
    Base::initClickListeners();
    if (const auto* menu = getCongratulationsMenu())
        bindButton(menu->getChildByTag(backButton), this, &Scene::leaveWithWheel);
}

void Scene::onPrepareUIComplete() {
    Base::onPrepareUIComplete();
    initWelcomePopup();
    initFakeSlotMachine();
    setCellsRewardValuesForCurrentRound();
    updateRoundsCountdownLabel();
    updateTotalWinLabel();
    // Comes before the music is scheduled, so sounds left over from the game do not run into the
    // bonus.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    scheduleOnce(&Scene::startBackgroundMusic, getBackgroundMusicDelay());
    setShown(getRoundRewardLabelCCB(), false);
    setShown(getRoundsCountdownBar(), false);
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    Node *wheel = getWheelCCB(), *model = getGameWheelModelNode();
    if (wheel && model) {
        // Both places must be noted before the wheel is moved, or its full size from the layout
        // would be lost. The rectangles serve as pairs: origin holds the node's position and size
        // its scaled size, so origin is not necessarily a corner.
        largeWheel = {wheel->getPosition(), wheel->getSizeScaled()};
        smallWheel = {model->getPosition(), model->getSizeScaled()};
        wheel->setPosition(smallWheel.origin);
        wheel->setSizeScaled(smallWheel.size);
    }
    run(getWheelFrameCCB(), getDefaultTimeline());
    run(getWheelSunCCB(), getDefaultTimeline());
}

void Scene::initWelcomePopup() {
    // Zero rounds count as single, too.
    const bool isSingle = getTotalRounds() < 2;
    setText(getWelcomeRoundsAmountLabel(), String::create(std::to_string(getTotalRounds())));
    setShown(getWelcomeSingleRoundNode(), isSingle);
    setShown(getWelcomeMultipleRoundsNode(), !isSingle);
}

/// Its symbols are those of the spin that has won the bonus, row by row from the top.
void Scene::initFakeSlotMachine() {
    const auto* engine = getController() ? getController()->getGameplayEngine() : nullptr;
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    const int reels = getReelsCount(), rows = getRowsCount();
    // Without a placeholder, a spin with icons or a sensible grid, the background simply stays
    // without a machine.
    if (!getFakeSlotMachinePlaceholder() || !spin || !spin->getIcons() || reels < 1 || rows < 1)
        return;
    auto* machine = Node::create();
    machine->setPosition(getSlotMachinePosition());
    getFakeSlotMachinePlaceholder()->addChild(machine);
    const engine::Size all = getSlotMachineSize();
    const float width = all.width / static_cast<float>(reels), height = all.height / static_cast<float>(rows);
    // Places count along the rows from the top, while y grows upwards. With 5 reels, 3 rows and
    // cells of 100 by 100, place 7 is column 2 of row 1, so its centre is at x = 250 and y = (3 -
    // 1 - 0.5) * 100 = 150.
    for (int place = 0; place < reels * rows; ++place) {
        const auto* symbol = spin->getIcons()->at<GameLottery>(static_cast<std::size_t>(place));
        if (!symbol || !symbol->getName())
            continue;
        auto* icon = locator()->getResourceProvider()->createSprite("devorovova_common/icons/" +
                                                                    symbol->getName()->getText() + ".png");
        // Symbols take their own configured size, not that of the cell, so they may overlap their
        // neighbours as the settings demand.
        icon->setSizeScaled(getIconSize());
        icon->setAnchorPoint(0.5f, 0.5f);
        icon->setPosition((static_cast<float>(place % reels) + 0.5f) * width,
                          (static_cast<float>(rows - place / reels) - 0.5f) * height);
        machine->addChild(icon);
    }
}

void Scene::setPopupVisible(Node* popup, bool visible) {
    setShown(getShadeLayer(), visible);
    run(popup, visible ? getAppearingTimeline() : getDisappearingTimeline());
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundEffect_Welcome());
    setPopupVisible(getWelcomePopupCCB(), true);
}

void Scene::onWelcomeScreenHidden() {
    setShown(getShadeLayer(), false);
}

// ---- The wheel comes and goes

void Scene::moveWheel(const engine::Rect& place, String* timeline, engine::CallSelector arrived) {
    constexpr float seconds = 1, rate = 2, pause = 0.3f, firstCell = 0.1f, nextCell = 0.1f;
    // Made up front because both ways out need it: the wheel's sequence, or this layer itself if
    // there is no wheel.
    auto* after = CallFunction::create(this, arrived);
    run(getBackgroundShadeCCB(), timeline);
    // The cells start one after another: with eight of them at 0.1 to 0.8 seconds, before the
    // wheel comes to rest at 1.
    float delay = firstCell;
    if (getWheelCellsNode())
        for (auto* cell : getWheelCellsNode()->getChildren()->all<Node>()) {
            runTimelineDelayed(cell, timeline, delay);
            delay += nextCell;
        }
    Node* wheel = getWheelCCB();
    if (!wheel)
        return static_cast<void>(runAction(after));
    // The unscaled width, since ScaleTo sets an absolute scale: a wheel 400 wide bound for a place
    // 200 wide goes to 0.5. The height of the place is not used, so the proportions are kept.
    const float width = wheel->getContentSize().width;
    const auto eased = [](engine::IntervalAction* action) {
        return engine::Ease::create(action, engine::easing::out, rate);
    };
    // Moving and scaling run side by side; the callback comes after them and the pause, at 1.3
    // seconds.
    wheel->runAction(Sequence::create(
        {engine::Spawn::create({eased(engine::MoveTo::create(seconds, place.origin)),
                                eased(engine::ScaleTo::create(seconds, width > 0 ? place.size.width / width : 1))}),
         DelayTime::create(pause), after}));
}

void Scene::showWelcomePage() {
    moveWheel(largeWheel, getAppearingTimeline(), &Scene::onWheelAppearingAnimationFinished);
}

void Scene::onWheelAppearingAnimationFinished() {
    // Must be set before startGameplay is called, which would otherwise send the wheel off to grow
    // again, without end.
    hasGrown = true;
    // A recovered bonus skips the welcome page. Otherwise the base's version is called by name,
    // because this class's own would only start the growth again.
    if (shouldRecoverState())
        startGameplay();
    else
        Base::showWelcomePage();
}

// Reached from the button of the summary and, with no sender, straight from onRoundFinished after
// a single round.
void Scene::leaveWithWheel(engine::Object*) {
    constexpr float seconds = 1;
    onCongratulationButtonPressed();
    hidePage(getCongratulationsLayer());
    setShown(getShadeLayer(), false);
    setShown(getRoundRewardLabelCCB(), false);
    setShown(getRoundsCountdownBar(), false);
    // Hides the parent, so that whatever surrounds the label goes with it.
    if (getTotalWinLabel())
        setShown(getTotalWinLabel()->getParent(), false);
    // Turns the face upright while the wheel shrinks. It takes one second, as the move does, and
    // so is done before moveWheel's pause ends and exitGame is called.
    if (getWheelFaceCCB())
        getWheelFaceCCB()->runAction(
            engine::Ease::create(engine::RotateTo::create(seconds, 0), engine::easing::sineOut));
    moveWheel(smallWheel, getDisappearingTimeline(), &Scene::exitGame);
}

// ---- A round

void Scene::startGameplay() {
    // Before the wheel has grown this only starts the growth; the rounds begin with a later call.
    if (hasGrown)
        scheduleOnce(&Scene::startRounds, getFirstRoundStartDelay());
    else
        showWelcomePage();
}

void Scene::startRounds(float) {
    setShown(getRoundsCountdownBar(), true);
    startNewRound();
}

void Scene::playMusic(const String* name) {
    getBackgroundMusicChannel()->play(name);
}

void Scene::startNewRound() {
    // The result is fixed before the wheel turns. The spin needs it to work out where to stop, so
    // this has to precede startWheelSpinning.
    setSelectedLottery(searchSelectedByServerGameLottery(getBonusStep()));
    sendSettleBonus();
    // Counts the round about to be played. With three rounds it is 3, 2 and 1, so the music
    // changes in the second and third. With two, the first already plays the second music; a
    // single round keeps the one it has.
    const int left = getTotalRounds() - getCurrentRoundIndex();
    if (getTotalRounds() > 1 && left == 1)
        playMusic(getBonusBackgroundLastMusic());
    else if (getTotalRounds() > 1 && left == 2)
        playMusic(getBonusBackground2ndMusic());
    setCellsRewardValuesForCurrentRound();
    updateRoundsCountdownLabel();
    startWheelSpinning();
}

// The round being played is included, so the last one shows 1.
void Scene::updateRoundsCountdownLabel() {
    setText(getRoundsCountdownLabel(),
            String::create(std::to_string(std::max(0, getTotalRounds() - getCurrentRoundIndex()))));
}

void Scene::updateTotalWinLabel() {
    setText(getTotalWinLabel(), StringUtils::formatAmount(calculateWinSum()));
}

int Scene::getLotteryOrderIndex(const GameLottery* option) {
    const std::string name = option && option->getName() ? option->getName()->getText() : "";
    // For "sun-3" the text after the hyphen is "3", which gives sector 2. Without a hyphen rfind
    // yields npos, and adding 1 wraps it to 0. A number below 1 ends as -1, meaning no sector.
    const String number(name.substr(name.rfind('-') + 1));  // the whole name without one
    return std::max(0, number.intValue()) - 1;
}

// Picks the cell by its order among the children, whereas highlightCells goes by tag. The two must
// agree in the layout, or the wave would end on a different cell from the one that wins.
Node* Scene::getWheelCell(const GameLottery* option) const {
    const int sector = getLotteryOrderIndex(option);
    return getWheelCellsNode() && sector >= 0
               ? getWheelCellsNode()->getChildren()->at<Node>(static_cast<std::size_t>(sector))
               : nullptr;
}

void Scene::setCellsRewardValuesForCurrentRound() {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    // Without a step or options the loop runs over an empty list, and the labels keep their text.
    for (const auto* option : options ? options->all<GameLottery>() : std::vector<GameLottery*>()) {
        const auto* labels = NodeUtils::getChildByTagPath(getWheelCell(option), getWheelCellLabelsNodeTagPath());
        // All labels of a cell get the same text. The cast drops any fraction, so 2.5 would read
        // 2.
        for (auto* label : labels ? labels->getChildren()->all<engine::Label>() : std::vector<engine::Label*>())
            label->setString(std::to_string(static_cast<long long>(option->getRewardValue())));
    }
}

void Scene::startWheelSpinning() {
    constexpr float turn = 360;
    const int sector = getLotteryOrderIndex(getSelectedLottery());
    // The time counts whole turns at half the maximum speed: with a maximum of 2 and 3 turns, 3 /
    // 1 = 3 seconds. A speed of zero or less gives 0 instead of a division by zero.
    const float speed = getWheelMaxSpeed() / 2, seconds = speed > 0 ? static_cast<float>(getSpeedNumber()) / speed : 0;
    Node* face = getWheelFaceCCB();
    // Without a face there is nothing to wait for, so the round goes on to its result at once.
    if (!face)
        return onWheelSpinningStopped();
    playSoundEffect(getSoundEffect_WheelSpin());
    face->stopAllActions();
    // RotateBy adds to the angle round after round, so whole turns are taken off first: 1530
    // becomes 90.
    face->setRotation(std::fmod(face->getRotation(), turn));
    // The lower end of the face is the pointer, half a turn from its top, hence the shift by four
    // sectors. Sector 2 gives (2 + 4) % 8 = 6, an angle of 270, which brings the lower end to 90
    // degrees from the top.
    const float goal = static_cast<float>((sector + sectors / 2) % sectors) * turn / sectors;
    // Completes the current turn, then adds the goal and the whole turns. From 90 to a goal of 270
    // with 3 turns that is 270 + 270 + 1080 = 1620, ending at 1710, which is 270 again.
    const float way = turn - face->getRotation() + goal + turn * static_cast<float>(getSpeedNumber());
    face->runAction(
        Sequence::create({engine::Ease::create(engine::RotateBy::create(seconds, way), engine::easing::sineOut),
                          CallFunction::create(this, &Scene::onWheelSpinningStopped)}));
    highlightCells(sector);
}

/// A wave runs from the last stop to the end, once around, and to the sector.
void Scene::highlightCells(int sector) {
    constexpr float next = 0.12f;
    const auto cells = getWheelCellsNode() ? getWheelCellsNode()->getChildren()->all<Node>() : std::vector<Node*>();
    const int count = static_cast<int>(cells.size());
    const struct {
        // Tags from first to last light up one step apart, beginning at step start. With 8 cells,
        // a previous stop of 3 and sector 2, cells 3 to 7 take steps 0 to 4, cells 0 to 7 steps 6
        // to 13, and cells 0 to 2 steps 16 to 18.
        int first, last, start;
    } passes[] = {{previousStop, count - 1, 0}, {0, count - 1, count + 1 - previousStop}, {0, sector, 2 * count}};
    for (const auto& [first, last, start] : passes)
        for (Node* cell : cells)
            if (cell->getTag() >= first && cell->getTag() <= last)
                runTimelineDelayed(cell, getHighlightingTimeline(),
                                   static_cast<float>(start + cell->getTag() - first) * next);
    // The next wave sets out from here. A missing sector, -1, is stored as 0.
    previousStop = std::max(0, sector);
}

void Scene::onWheelSpinningStopped() {
    constexpr float untilShown = 0.5f, untilRead = 1.65f, flight = 1.5f, untilNextRound = 0.35f;
    constexpr int labels = 1, headline = 1, amount = 2;
    // A multiple of the bet, not an amount; the texts below multiply it by the bet.
    const double prize = getSelectedValue();
    run(getWheelCell(getSelectedLottery()), getWinningTimeline());
    // The exchange is evaluated only for a prize, so a round without one does not use up the sound
    // of the first win.
    playSoundEffect(prize == 0                         ? getSoundEffect_BetterLuck()
                    : std::exchange(isFirstWin, false) ? getSoundEffect_Win()
                                                       : getSoundEffect_Win1());
    if (const auto* page = getRoundRewardLabelCCB() ? getRoundRewardLabelCCB()->getChildByTag(labels) : nullptr) {
        const double bet = getBetValue();
        setText(page->getChildByTag(headline),
                prize == 0
                    ? String::create("BETTER LUCK NEXT TIME!")
                    : String::createWithFormat("%1.0f x %s", prize, StringUtils::formatAmount(bet)->getCString()));
        setText(page->getChildByTag(amount), prize == 0 ? String::create() : StringUtils::formatAmount(prize * bet));
    }
    // Added now, though the label of the total is refreshed only in hideReward, when the reward
    // has arrived there.
    setWinValue(getWinValue() + prize);
    // A win takes 0.5 + 1.65 + 1.5 + 0.35 = 4 seconds, a round without a prize 2.5. The flight's
    // 1.5 has to cover the wait of 0.5 and the flight of 1 second in flyReward, or the label would
    // vanish on its way.
    runAction(
        Sequence::create({DelayTime::create(untilShown), CallFunction::create(this, &Scene::showReward),
                          DelayTime::create(untilRead), CallFunction::create(this, &Scene::flyReward),
                          DelayTime::create(prize == 0 ? 0 : flight), CallFunction::create(this, &Scene::hideReward),
                          DelayTime::create(untilNextRound), CallFunction::create(this, &Scene::onRoundFinished)}));
}

void Scene::showReward() {
    Node* reward = getRoundRewardLabelCCB();
    if (!reward)
        return;
    // Centred anew each time, because the last flight left the label at the total. The way through
    // world space is needed since its parent has coordinates of its own.
    const engine::Size screen = getContentSize();
    reward->setPosition(
        reward->getParent()->convertToNodeSpace(convertToWorldSpace({screen.width / 2, screen.height / 2})));
    reward->setVisible(true);
    run(reward, getDefaultTimeline());
}

/// To the total.
void Scene::flyReward() {
    constexpr float untilFlipped = 0.5f, seconds = 1, rate = 2;
    static const String flips("Flipping Animation Timeline");
    Node* reward = getRoundRewardLabelCCB();
    const Node* total = getTotalWinLabel();
    // With no prize the label stays where it is until hideReward.
    if (!reward || !total || getSelectedValue() == 0)
        return;
    run(reward, &flips);
    const engine::Point start = reward->getPosition();
    const auto end =
        reward->getParent()->convertToNodeSpace(total->getParent()->convertToWorldSpace(total->getPosition()));
    // The first two points bend the curve, the third is its end. From (400, 300) they are (510,
    // 410) and (620, 245), so the label rises before it swoops to the total.
    auto* flight =
        engine::BezierTo::create(seconds, {start + engine::Point{110, 110}, start + engine::Point{220, -55}, end});
    reward->runAction(
        Sequence::create({DelayTime::create(untilFlipped), engine::Ease::create(flight, engine::easing::in, rate)}));
}

void Scene::hideReward() {
    setShown(getRoundRewardLabelCCB(), false);
    updateTotalWinLabel();
}

void Scene::onRoundFinished() {
    // Cleared only now, because the winning cell and flyReward still needed the selection.
    setSelectedLottery(nullptr);
    // A new step must be active before startNewRound, which reads its lottery and options from it.
    if (activateNextStep())
        return startNewRound();
    getBackgroundMusicChannel()->stop();
    playSoundEffect(getSoundEffect_GameOver());
    // A single round has no summary: the wheel leaves at once.
    if (getTotalRounds() > 1)
        showCongratulationsPage();
    else
        leaveWithWheel();
}

// ---- The end

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 4;
    Base::onCongratulationScreenShown();
    setPopupVisible(getSummaryPopupCCB(), true);
    playSoundEffect(getSoundEffect_Summary());
    playSoundEffect(getSoundEffect_SummaryCounter());
    setShown(getRoundsCountdownBar(), false);
    countSummaryUp(seconds);
    // The label's own text is the pattern, so its place for the number is used up by the first
    // call.
    if (auto* label = getPlayedRounsLabel())
        label->setString(engine::formatText(label->getString(), getTotalRounds()));
}
