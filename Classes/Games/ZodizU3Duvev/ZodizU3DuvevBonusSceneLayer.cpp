/*
 * Plays a bonus in which the slot machine turns over and a prize wheel is spun once for each step.
 * Control passes along a chain of timers and callbacks: the opening timeline leads to the welcome
 * page, its hiding to the first spin, and then startWheelSpinning, stopWheelSpinning and
 * spinningFinished follow one another until no step is left. A single spin then turns the machine
 * back by itself, while several end on a summary whose button does so. The selected option, set
 * when the wheel is told to stop, decides the sector, the light, the sound and the amount.
 */
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevBonusWheelSprite.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = ZodizU3DuvevBonusSceneLayer;

// Nodes looked up in a layout can be null, so the callers here pass them on unchecked.
static void setShown(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setAnimationLayer(addPage(1, 3));
    setWelcomeLayer(addPage(2, 8));
    setGameLayer(addPage(3, 5));
    setCongratulationsLayer(addPage(4, 13));
    hidePage(getWelcomeLayer());
    hidePage(getGameLayer());
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(getBackToGameButton(), this, &Scene::backToReelsClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play("zodizu3duvev_BonusBackgroundSnd.mp3");
    auto* spinner = ZodizU3DuvevBonusWheelSprite::create();
    spinner->setWheelSprite(getWheelNode());
    spinner->setNeedle(getArrowSprite());
    spinner->setDelegate(this);
    // The scene owns the wheel from here on. The member set next is a weak pointer and wouldn't
    // keep it alive.
    addChild(spinner);
    wheel = spinner;
    writeSectorValues();
    setMockSlotMachineIcons();
    // With one spin there is no running total to follow, so neither the amount nor its caption is
    // shown.
    setShown(getWinLabel(), !isSingleSpin());
    setShown(getTotalWinStaticLabel(), !isSingleSpin());
}

void Scene::createGUI() {
    constexpr float untilItTurns = 0.1f;
    Base::createGUI();
    // A bonus that is already over once the base has built the screen gets no opening, and with it
    // no timer that could start a spin.
    if (isOver())
        return;
    // Hidden again after the base's work, so that the opening starts without these pages whatever
    // was shown meanwhile.
    hidePage(getWelcomeLayer());
    hidePage(getGameLayer());
    scheduleOnce(&Scene::showBonus, untilItTurns);
}

// ---- The machine turns over

void Scene::setMockSlotMachineIcons() {
    // If the controller, the engine, its last spin or the container is missing, the mock machine
    // keeps the pictures of its layout.
    const auto* engine = getController() ? getController()->getGameplayEngine() : nullptr;
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    if (!getMockSlotMachineIconsContainer() || !spin || !spin->getIcons())
        return;
    const auto symbols = spin->getIcons()->all<GameLottery>();
    for (std::size_t place = 0; place < symbols.size(); ++place) {
        // Places count from 0 and tags from 1: the first symbol goes to tag 1, the fifth to tag 5.
        // A place without a sprite or a symbol without a name is passed over.
        auto* icon = getMockSlotMachineIconsContainer()->getChildByTag(static_cast<int>(place) + 1);
        if (auto* sprite = engine::cast<engine::Sprite>(icon); sprite && symbols[place]->getName())
            sprite->setDisplayFrameName("icons/" + symbols[place]->getName()->getText() + ".png");
    }
}

// Seconds into the opening and the closing timeline at which the machine's sides trade places.
// Whoever retimes one of them has to keep this in step, or the swap is seen.
static constexpr float untilItStandsOnEdge = 0.5f;

void Scene::showBonus(float) {
    constexpr int front = 10;
    if (auto* icons = getMockSlotMachineIconsContainer())
        icons->getParent()->setZOrder(front);
    playSoundEffect("zodizu3duvev_sfx_Bonus_WheelTransSnd.wav");
    // Runs beside the timeline started next, not after it, so the sides change while the machine
    // is still turning.
    scheduleOnce(&Scene::turnMachineOver, untilItStandsOnEdge);
    TimelineRun::start(getAnimationLayer()->getChildByTag(1), getBonusAppearTimeline(), this, &Scene::didShowBonus);
}

// Swaps the depths of the two sides instead of setting fixed ones, so the same method serves both
// ways: 10 and 0 become 0 and 10, and the second call on the way back restores them.
void Scene::turnMachineOver(float) {
    const auto* sides = getMockSlotMachineAnimationContainer();
    Node *front = sides ? sides->getChildByTag(1) : nullptr, *back = sides ? sides->getChildByTag(2) : nullptr;
    if (!front || !back)
        return;
    const int order = front->getZOrder();
    front->setZOrder(back->getZOrder());
    back->setZOrder(order);
}

void Scene::didShowBonus() {
    constexpr float untilASingleSpin = 3;
    showGameplayPage();
    // A bonus that is being recovered shows the wheel page, but no welcome and no start sound.
    if (shouldRecoverState())
        return;
    playSoundEffect("zodizu3duvev_sfx_Bonus_WheelStartPopSnd.wav");
    showWelcomePage();
    // A single spin has no start button, as onWelcomeScreenShown hides it, so the welcome has to
    // leave by timer.
    if (isSingleSpin())
        scheduleOnce(&Scene::leaveWelcome, untilASingleSpin);
}

void Scene::hideBonus(float) {
    hidePage(getGameLayer());
    playSoundEffect("zodizu3duvev_sfx_Bonus_WheelBAck2SlotSnd.wav");
    scheduleOnce(&Scene::turnMachineOver, untilItStandsOnEdge);
    // The scene is left from the timeline's callback, so that the machine has turned back before
    // the game exits.
    TimelineRun::start(getAnimationLayer()->getChildByTag(1), getBonusDisappearTimeline(), this, &Scene::leave);
}

// ---- The welcome and the summary

void Scene::onWelcomeScreenShown() {
    setShown(getOneBonusLabelsContainer(), isSingleSpin());
    // The complement of the line above: the welcome offers either the texts for one spin or those
    // for several together with the start button.
    for (Node* node : {getBigBonusLabelsContainer(), getButtonStartMenu(), getStartLabel()})
        setShown(node, !isSingleSpin());
}

// Both the timer for a single spin and a welcome closed otherwise come through here, which makes
// this the one place where the first spin is set off.
void Scene::onWelcomeScreenHidden() {
    constexpr float untilSpin = 1;
    CCBUtils::runTimeline(getWheelLayer(), getBonusDefaultTimeline(), false);
    scheduleOnce(&Scene::startWheelSpinning, untilSpin);
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 2.6f;
    Base::onCongratulationScreenShown();
    playSoundEffect("zodizu3duvev_sfx_Bonus_WheelEndPopSnd.wav");
    countSummaryUp(countingSeconds);
}

void Scene::backToReelsClicked(engine::Object*) {
    constexpr float untilItTurnsBack = 0.2f;
    hidePage(getGameLayer());
    hidePage(getCongratulationsLayer());
    scheduleOnce(&Scene::hideBonus, untilItTurnsBack);
}

// ---- A spin

int Scene::getSector(const GameLottery* option) const {
    static constexpr std::string_view prefix = "7777ZevevOption1-";
    const std::string name = option && option->getName() ? option->getName()->getText() : "";
    // An option named with the prefix and "12" gives sector 12. A missing name or another prefix
    // gives 0, which the clamp turns into 1, and 40 would become 16, so the result is a valid tag.
    const int sector = name.starts_with(prefix) ? std::atoi(name.c_str() + prefix.size()) : 0;
    return std::clamp(sector, 1, numberOfSectors());
}

void Scene::writeSectorValues() {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    if (!getWheelSectorLabelsContainer() || !options)
        return;
    // The container can hold several nodes with labels, and each gets the whole set of values.
    // Within a sector the text is the child with tag 1.
    for (const auto* labels : getWheelSectorLabelsContainer()->getChildren()->all<Node>())
        for (const auto* option : options->all<GameLottery>())
            if (const Node* sector = labels->getChildByTag(getSector(option)))
                setText(sector->getChildByTag(1), StringUtils::formatRewardValue(option->getRewardValue()));
}

void Scene::startWheelSpinning(float) {
    constexpr float untilStop = 1.1f;
    // The options belong to the current step, so the values are written again before the wheel
    // moves.
    writeSectorValues();
    const auto* format = locator()->getLocalizer()->getString("zodizu3duvev_Bonus_Game_FreeSpinsFormat");
    if (!isSingleSpin() && format) {
        // The difference is what the label shows: 5 steps with the current index at 2 give 3.
        const String left(engine::formatText(format->getText(), getStepsCount() - getStepIndex(getBonusStep())));
        setText(getFreeSpinsLabel(), &left);
    }
    if (wheel)
        wheel->spin(true);
    // The stop is timed here and not by the wheel, so the step also goes on when there is no
    // wheel.
    scheduleOnce(&Scene::stopWheelSpinning, untilStop);
}

void Scene::stopWheelSpinning(float) {
    // Has to come first: the sector below and the value added in spinningFinished are both read
    // from this selection.
    setSelectedLottery(searchSelectedByServerGameLottery(getBonusStep()));
    // Sectors count from 1 and the wheel's indices from 0, so sector 12 is index 11. Without a
    // wheel, or when it answers 0, no callback will follow, and the step is finished right here.
    if (!wheel || wheel->stopSpinningAtIndex(getSector(getSelectedLottery()) - 1) <= 0)
        spinningFinished();
}

void Scene::spinningFinished() {
    sendSettleBonus();
    setWinValue(getWinValue() + getSelectedValue());
    // Shown before the next step is activated, because the animation reads the selection of this
    // one. Its length then delays whatever comes next.
    const float seconds = showWinAnimation();
    if (activateNextStep())
        scheduleOnce(&Scene::startWheelSpinning, seconds);
    else if (isSingleSpin())
        scheduleOnce(&Scene::hideBonus, seconds);
    else
        scheduleOnce(&Scene::showSummary, seconds);
}

// ---- The win

void Scene::recoverWinValue() {
    Base::recoverWinValue();
    showTotal();
}

void Scene::showTotal() {
    setText(getWinLabel(), StringUtils::formatAmount(calculateWinSum()));
}

float Scene::showWinAnimation() {
    constexpr float untilProduct = 1;
    if (auto* lights = getSectorWinAnimationContainer()) {
        // One light has the tag of the winning sector. The others are switched off, including the
        // one left from the spin before.
        for (auto* light : lights->getChildren()->all<Node>())
            light->setVisible(light->getTag() == getSector(getSelectedLottery()));
        CCBUtils::runTimeline(lights->getParent(), getBonusDefaultTimeline(), false);
        if (getWheelNode())
            lights->getParent()->setRotation(-getWheelNode()->getRotation());
    }
    const double value = getSelectedValue();
    // A spin without a win leaves here, so neither the product nor a new total is scheduled.
    if (value <= 0) {
        setText(getWinAnimationLabel(), locator()->getLocalizer()->getString("zodizu3duvev_bonus_ZeroWin"));
        playSoundEffect("zodizu3duvev_sfx_Bonus_WheelLooseSnd.wav");
        return CCBUtils::runTimeline(getWinAnimationLabelLayer(), getBonusLoseTimeline(), false);
    }
    // The label first shows the factors and a second later their product: a value of 5 at a bet of
    // 200 reads as 5 times the bet, then showWinOfSpin puts the amount for 1000 in its place.
    const String formula(engine::formatText("%lld x %s", static_cast<long long>(engine::truncated(value)),
                                            StringUtils::formatAmount(getBetValue())->getCString()));
    setText(getWinAnimationLabel(), &formula);
    scheduleOnce(&Scene::showWinOfSpin, untilProduct);
    playSoundEffect("zodizu3duvev_sfx_Bonus_WheelWinSnd.wav");
    CCBUtils::runTimeline(getWinAnimationNode(), getBonusDefaultTimeline(), false);
    // The total changes only when this timeline has ended, so it doesn't give the win away early.
    // The seconds answered are those that spinningFinished waits.
    return TimelineRun::start(getWinAnimationLabelLayer(),
                              isSingleSpin() ? getBonusWinInSmallBonusTimeline() : getBonusWinInBigBonusTimeline(),
                              this, &Scene::showTotal);
}

void Scene::showWinOfSpin(float) {
    setText(getWinAnimationLabel(), StringUtils::formatAmount(getSelectedValue() * getBetValue()));
}
