/*
 * Plays a bonus race from the welcome page through to the summary of the win. A stage hands
 * control back by calling its did... method: the popups do so when their button is tapped, the
 * race and the closing animations when a timer runs out. The tap on a rider sets selectedRider,
 * which drawPlaces() takes to deal out the places and arrive() compares to know when to show the
 * win. Places count upwards here, so the highest number is the winner.
 */
#include "Classes/Games/ZeridavOveve/ZeridavOveveBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = ZeridavOveveBonusSceneLayer;

// The timeline that run() plays unless its caller names another.
static constexpr const char* appearing = "run transformation";

// Passes null through, so lookups can be nested and a missing node anywhere on the way simply
// yields null.
static Node* childOf(const Node* node, int tag) {
    return node ? node->getChildByTag(tag) : nullptr;
}

// Does nothing for a null node, so a layout may leave out animated parts.
static void run(Node* node, const char* timeline = appearing) {
    if (node)
        CCBUtils::runTimeline(node, timeline);
}

/// The format is filled with the rider's number, from 1 on.
static void runRiders(Node* node, const String* format, int rider) {
    if (node && format)
        run(node, engine::formatText(format->getText(), rider + 1).c_str());
}

// ---- The welcome

void Scene::handleInitialization() {
    // The game and summary pages stay hidden until handleInteractions() and showSummaryPopup()
    // show them.
    hidePage(getGameLayer());
    hidePage(getCongratulationsLayer());
    locateShareCheckbox(getCongratulationsLayer());
    bindButton(getStartButton(), this, &Scene::startClicked);
    bindButton(getCollectButton(), this, &Scene::collectClicked);
    // The riders' buttons share one handler, which tells them apart by their tag.
    for (Node* button : childrenOf(getButtonRidersContainerNode()))
        bindButton(button, this, &Scene::riderSelected);
    // Reported last, so that whatever follows finds the pages hidden and the buttons bound.
    didHandleInitialization(nullptr);
}

/// The best place comes first. High bets show coins, low ones how many times the bet.
void Scene::fillMultiplierLabelsForWelcomPopup() {
    constexpr double highBet = 20;
    constexpr unsigned short mostCharacters = 9;
    // A local copy, so that reversing it leaves the source in its order.
    auto options = getOptionsByValue();
    std::ranges::reverse(options);
    for (std::size_t place = 0; place < options.size(); ++place) {
        // A bet of exactly 20 still counts as low. A reward of 3 is shown as 3 at a bet of 20, but
        // as 150 at a bet of 50.
        const double times = getBetValue() > highBet ? getBetValue() : 1;
        const double value = std::trunc(options[place]->getRewardValue() * times);
        setText(childOf(getLabelsContainerWP(), static_cast<int>(place)),
                StringUtils::formatAmount(value, {.maxLength = mostCharacters}));
    }
    // Measured only now, because the width depends on the text just set. If LabelsContainerWP is
    // missing, first is null too, so this check also covers its use below.
    const Node* first = childOf(getLabelsContainerWP(), 0);
    if (!first || !getParentLabelsContainerWP() || !getStaticPlacesLabelsContainer())
        return;
    const float width = first->getContentSize().width * first->getScaleX();
    Node* all = getParentLabelsContainerWP();
    getLabelsContainerWP()->setContentSize(width, getLabelsContainerWP()->getContentSize().height);
    // The parent becomes as wide as the prize column and the fixed column of places together; its
    // height stays.
    all->setContentSize(width + getStaticPlacesLabelsContainer()->getContentSize().width, all->getContentSize().height);
}

void Scene::showWelcomePopup() {
    fillMultiplierLabelsForWelcomPopup();
    showPage(getWelcomeLayer());
    run(childOf(getWelcomeLayer(), 1));
    playSoundEffect(getSoundEffect_Welcome());
    // Without a button no tap can come, so the stage ends at once instead of waiting forever.
    if (!getStartButton())
        didShowWelcomePopup(nullptr);
}

void Scene::startClicked(engine::Object*) {
    if (!getWelcomeLayer()->isVisible())
        return;  // a second tap
    // Hidden before going on, since the page's visibility is what turns a second tap away.
    hidePage(getWelcomeLayer());
    playSoundEffect(getSoundEffect_WelcomeStart());
    didShowWelcomePopup(nullptr);
}

// ---- The race

void Scene::handleInteractions() {
    showPage(getGameLayer());
    run(getMotivationLabelCCB());
    run(getFlagsCCB());
}

void Scene::riderSelected(engine::Object* button) {
    // The first choice holds; a later tap returns here before it can start a second countdown.
    if (selectedRider >= 0)
        return;
    // The tag is the rider's number from 0 on. It must match the tags of the winner lines and the
    // order of the drawn places.
    selectedRider = engine::cast<Node>(button)->getTag();
    for (auto* rider : getButtonRidersContainerNode()->getChildren()->all<engine::MenuItem>())
        rider->setTouchEnabled(false);
    // After the loop has disabled the buttons, the chosen one is put in its pressed look.
    engine::cast<engine::MenuItem>(button)->selected();
    playSoundEffect(getSoundEffect_SelectHorse());
    run(getCountdownCCB());
    scheduleOnce(&Scene::handleGameStartedWithDelay, getRaceStartDelay());
}

void Scene::handleGameStartedWithDelay(float) {
    for (Node* line : childrenOf(getWinnerLinesContainer()))
        if (line->getTag() == selectedRider)
            run(line);
        else
            hidePage(line);
    hidePage(getMotivationLabelCCB());
    hidePage(getStaticRidersNode());
    showPage(getRaceStartedLabel());
    showPage(getRidersAnimationNode());
    // Indexed by rider, with his place as the value.
    const auto places = drawPlaces(selectedRider);
    for (int rider = 0; rider < racersCount; ++rider)
        runTo(rider, places[static_cast<std::size_t>(rider)]);
    playSoundEffect(getSoundEffect_StartRace());
    getBackgroundMusicChannel()->play(getBackgroundMusic());
    // The end depends on this setting alone, not on the riders' own times, so it has to cover the
    // slowest of them.
    scheduleOnce(&Scene::finishRace, getHorseRaceDurationValue());
}

void Scene::runTo(int rider, int place) {
    Node* runner = childOf(getRidersAnimationNode(), rider);
    if (!runner)
        return;
    const float seconds = getSecondsOf(place);
    // The finish lies under another parent, so its position goes through world space into that of
    // the runners. Only x is taken; keeping his own y leaves the rider in his lane.
    if (const Node* finish = getFinishNode()) {
        const auto target = getRidersAnimationNode()->convertToNodeSpace(
            finish->getParent()->convertToWorldSpace(finish->getPosition()));
        runner->runAction(engine::MoveTo::create(seconds, {target.x, runner->getPositionY()}));
    }
    runRiders(childOf(runner, rider), getRiderRunLoopTimelineName(), rider);
    // Timed apart from the movement, so he arrives even where there is no finish node to run to.
    runDelayedAction(engine::CallClosure::create([this, rider, place] { arrive(rider, place); }), seconds);
}

/// He stops, but for the winner.
void Scene::arrive(int rider, int place) {
    constexpr int placeNode = 3, placeLabel = 1;
    Node* sprite = childOf(childOf(getRidersAnimationNode(), rider), rider);
    if (sprite)
        CCBUtils::stopTimeline(sprite);
    Node* reward = childOf(getRewardLabelsContainer(), rider);
    // Turns the upward count into the usual one: with five racers, place 4 is shown as 1 and place
    // 1 as 4.
    setText(childOf(childOf(reward, placeNode), placeLabel),
            String::create(engine::formatText("%d", racersCount - place)));
    run(reward);
    if (place == racersCount - 1) {
        // The running sprite makes way for a separate winning animation, found under the same
        // rider's tag.
        hidePage(sprite);
        runRiders(childOf(childOf(getRidersWinAnimationNode(), rider), rider), getRiderWinLoopTimelineName(), rider);
    }
    if (rider == selectedRider)
        animateYouWinLabel();
}

void Scene::animateYouWinLabel() {
    hidePage(getRaceStartedLabel());
    if (auto* label = getYouWinMotivationLabel()) {
        const auto* win = StringUtils::formatAmount(calculateWinSum(), {.prefix = "$", .shortenedFrom = 1'000'000});
        // The label's own text serves as the format and is overwritten, so this works once per
        // label. It is enough, as the chosen rider arrives once.
        label->setString(engine::formatText(label->getString(), win->getCString()));
    }
    showPage(getMotivationLabelCCB());
    if (getMotivationLabelCCB() && getYouWinLabelTimelineName())
        run(getMotivationLabelCCB(), getYouWinLabelTimelineName()->getCString());
}

void Scene::handleAnimations() {
    scheduleOnce(&Scene::endAnimations, 0.5f);
}

// ---- The summary

void Scene::showSummaryPopup() {
    getBackgroundMusicChannel()->stop();
    hidePage(getGameLayer());
    showPage(getCongratulationsLayer());
    run(childOf(getCongratulationsLayer(), 1));
    playSoundEffect(getSoundEffect_Summary());
    playSoundEffect(getSoundEffect_SummaryCounter());
    // The cast makes the target's type match the class of the member function passed with it.
    countUp(getWinAmountLabel(), 0, calculateWinSum(), getCongratsWinIncreaseDuration(),
            static_cast<BaseGameBonusSceneLayer*>(this), &BaseGameBonusSceneLayer::formatWin);
    if (!getCollectButton())
        didShowSummaryPopup(nullptr);
}

void Scene::collectClicked(engine::Object*) {
    if (!getCongratulationsLayer()->isVisible())
        return;  // a second tap
    hidePage(getCongratulationsLayer());
    playSoundEffect(getSoundEffect_SummaryClose());
    didShowSummaryPopup(nullptr);
}
