/*
 * Runs the bonus from setup to summary through callbacks and timers, where the end of one phase
 * starts the next. handleInitialization fills the arrays of cells, taps move buttons between the
 * selected and unselected ones, and interactionState decides when Play works. handleAnimations
 * then draws the cells to open, and handleAnimationIteration and didHandleAnimationIteration take
 * turns until ticketsLeft runs out. Most effects of a ticket are set up together but wait for
 * untilOpened, so their delays have to agree. The prize comes from the option; the random draw
 * merely acts it out.
 */
#include "Classes/Games/RozoduZederu/RozoduZederuBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/Menu.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::SpriteMenuItem;
using engine::String;
using Base = SingleOptionBonusSceneLayer;
using Scene = RozoduZederuBonusSceneLayer;

// The three teasing pulses begin at 0, 0.4 and 0.8 seconds, and the drawn cell follows at 1.2. Its
// pulse, shine, mark and reactions share this delay, so a change moves them together.
static constexpr float untilOpened = 1.2f;  // the other cells that tease the player come first

static Point middleOf(const Node* node) {
    return {node->getContentSize().width / 2, node->getContentSize().height / 2};
}

// ---- The beginning

/// So many nodes from the first one on.
template <class T>
static Array* collectRow(const T* first, int count) {
    // A null first node gives an empty array. A tag without a node of type T is skipped, so the
    // row can come out shorter than count, and later nodes then move up a place.
    auto* row = Array::create();
    for (int place = 0; first && place < count; ++place)
        if (auto* node = engine::cast<T>(first->getParent()->getChildByTag(first->getTag() + place)))
            row->addObject(node);
    return row;
}

void Scene::handleInitialization() {
    ticketsLeft = getTicketsNumber();
    const auto* tickets = getOption() ? getOption()->getName() : nullptr;
    // The option's name is read as the number of winning tickets and held between 0 and the
    // smaller of picks and tickets. With 5 picks and 10 tickets, a name of 7 gives 5; a missing
    // option gives 0.
    winningTickets = std::clamp(tickets ? tickets->intValue() : 0, 0, std::min(getPicksNumber(), ticketsLeft));
    // Picks travel between the first two arrays. The closed cells need a copy of their own, since
    // they shrink as tickets are drawn, whatever the player picked.
    setSelectedCellButtons(Array::create());
    setUnselectedCellButtons(collectRow(getCell1Button(), getCellsNumber()));
    setClosedCellButtons(engine::cast<Array>(getUnselectedCellButtons()->copyWithZone()));
    setPayoutLabels(collectRow(getPayout1Label(), getPicksNumber()));
    for (auto* button : getUnselectedCellButtons()->all<Node>())
        bindButton(button, this, &Scene::cellButtonTapped);
    bindButton(getPlayButton(), this, &Scene::playButtonTapped);
    updatePicksLeftLabel();
    updateTicketsLeftLabelValue();
    didHandleInitialization(nullptr);
}

void Scene::showWelcomePopup() {
    Base::showWelcomePopup();
    getBackgroundMusicChannel()->play("rozoduzederu_bonus_background.mp3");
}

void Scene::runTimeline(const char* name) {
    CCBUtils::runTimeline(getLayoutContainerLayer(), name);
}

Label* Scene::getCellButtonCorrespondingLabel(const Node* button) const {
    // If the first button has tag 10 and the first label 40, button 13 belongs to label 43. Both
    // rows must therefore be numbered in the same order. Without a first label the result is null,
    // which callers have to check.
    const auto* first = getCell1ButtonLabel();
    return first ? engine::cast<Label>(first->getParent()->getChildByTag(first->getTag() + button->getTag() -
                                                                         getCell1Button()->getTag()))
                 : nullptr;
}

// ---- Choosing

void Scene::handleInteractions() {
    runTimeline("Show Tip");
    tipShown = true;
    // The tip goes at this time or at the first accepted tap, whichever is earlier; tipShown keeps
    // the later one from running the timeline again.
    scheduleOnce(&Scene::hideTip, getTipShowingDuration());
    didHandleInteractionState(Step::Forth);
}

void Scene::hideTip(float) {
    if (std::exchange(tipShown, false))
        runTimeline("Hide Tip");
}

void Scene::didHandleInteractionState(Step step) {
    // The step is added to the enum's number, so the order of the values in InteractionState is
    // part of the logic. Inserting or moving one changes where a step leads.
    interactionState =
        static_cast<InteractionState>(static_cast<int>(interactionState) + (step == Step::Forth ? 1 : -1));
    if (interactionState == InteractionState::ChoosingCells && step == Step::Back)
        runTimeline("Disable Play Button");
    else if (interactionState == InteractionState::ReadyToPlay)
        runTimeline("Enable Play Button");
    else if (interactionState == InteractionState::Playing)
        didHandleInteractions(nullptr);
}

void Scene::cellButtonTapped(engine::Object* object) {
    if (refusesPicks())
        return;
    hideTip();
    auto* button = static_cast<SpriteMenuItem*>(object);
    const bool wasPicked = getSelectedCellButtons()->containsObject(button);
    const bool isReady = interactionState == InteractionState::ReadyToPlay;
    // Once the picks are complete, a free cell can't join them; a picked one has to be given back
    // first.
    if (interactionState == InteractionState::ChoosingCells || (isReady && wasPicked)) {
        markButtonSelected(button, !wasPicked);
        updatePicksLeftLabel();
        // The state moves when completeness changes. With 5 picks, the fifth gives true against
        // false and steps Forth; giving one back leaves 4, false against true, and steps Back.
        const bool isComplete = static_cast<int>(getSelectedCellButtons()->count()) == getPicksNumber();
        if (isComplete != isReady)
            didHandleInteractionState(isComplete ? Step::Forth : Step::Back);
    }
    if (!wasPicked)
        playSoundEffect("rozoduzederu_bonus_choose_cell.wav");
}

static Sprite* copyLook(Node* image) {
    const auto* sprite = engine::cast<Sprite>(image);
    return sprite ? Sprite::createWithFrame(sprite->getDisplayFrame()) : nullptr;
}

void Scene::markButtonSelected(SpriteMenuItem* button, bool selected) {
    constexpr engine::Color3 chosen{252, 255, 97}, free{248, 248, 248};
    (selected ? getSelectedCellButtons() : getUnselectedCellButtons())->addObject(button);
    (selected ? getUnselectedCellButtons() : getSelectedCellButtons())->removeObject(button);
    // Both copies are made before either image is replaced, or the second would copy the new look.
    // As the looks trade places, a call with the opposite flag brings the former appearance back.
    auto *normal = copyLook(button->getNormalImage()), *other = copyLook(button->getSelectedImage());
    button->setNormalImage(other);
    button->setSelectedImage(normal);
    if (auto* label = getCellButtonCorrespondingLabel(button))
        label->setFillColor(selected ? chosen : free);
}

void Scene::updatePicksLeftLabel() {
    const auto picks = static_cast<int>(getSelectedCellButtons()->count());
    setText(getPicksLeftValueLabel(), String::create(std::to_string(getPicksNumber() - picks)));
}

void Scene::updateTicketsLeftLabelValue() {
    setText(getTicketsLeftValueLabel(), String::create(std::to_string(ticketsLeft)));
}

void Scene::playButtonTapped(engine::Object*) {
    // The tap that gets through moves the state on to Playing, so a further one ends here.
    if (interactionState != InteractionState::ReadyToPlay)
        return;
    disableInteractions();
    runTimeline("Disable Play Button");
    playSoundEffect("rozoduzederu_bonus_play_button_tap.wav");
    didHandleInteractionState(Step::Forth);
}

void Scene::disableInteractions() {
    if (auto* menu = engine::cast<engine::Menu>(getInteractionMenu()))
        menu->setEnabled(false);
}

// ---- Tickets

static void moveRandomly(Array* from, Array* to, int count) {
    // Stops early when the source runs out, so fewer than count may move. The strong pointer holds
    // the object while it belongs to neither array.
    for (; count > 0 && !from->isEmpty(); --count) {
        const StrongPointer<engine::Object> drawn = from->randomObject();
        from->removeObject(drawn);
        to->addObject(drawn);
    }
}

void Scene::handleAnimations() {
    constexpr float untilTheyAreThere = 0.5f;
    setCellButtonsToOpen(Array::create());
    // The draws work on copies, because the original arrays still have to tell later whether an
    // opened cell was a pick. With 10 tickets and 3 winning ones, 3 cells come from the picks and
    // 7 from the rest.
    moveRandomly(engine::cast<Array>(getSelectedCellButtons()->copyWithZone()), getCellButtonsToOpen(), winningTickets);
    moveRandomly(engine::cast<Array>(getUnselectedCellButtons()->copyWithZone()), getCellButtonsToOpen(),
                 getTicketsNumber() - winningTickets);
    // Counts the cells really drawn, which are fewer than the tickets when a source array was too
    // small.
    ticketsLeft = static_cast<int>(getCellButtonsToOpen()->count());
    runTimeline("Show Tickets");
    scheduleOnce(&Scene::handleAnimationIteration, untilTheyAreThere);
}

void Scene::handleAnimationIteration(float) {
    // Has to outlast the effects of one ticket: the sparks start at 1.2 seconds and show 35 frames
    // at 25 a second, 1.4 more, so they end at 2.6.
    constexpr float untilNextTicket = 3.1f;
    auto* cell = engine::cast<SpriteMenuItem>(getCellButtonsToOpen()->randomObject());
    // With nothing drawn, the call below takes ticketsLeft from 0 to -1 and the animations end at
    // once.
    if (!cell)
        return didHandleAnimationIteration();
    runTimeline("Animate Tickets");
    getCellButtonsToOpen()->removeObject(cell);
    // Leaves the closed cells before tease draws from them, so the cell about to open can't be one
    // of the teasers.
    getClosedCellButtons()->removeObject(cell);
    const bool wins = getSelectedCellButtons()->containsObject(cell);
    tease();
    pulse(cell, untilOpened);
    markOpened(cell, wins);
    showReactions(wins);
    scheduleOnce(&Scene::didHandleAnimationIteration, untilNextTicket);
}

void Scene::tease() {
    // The same cell may come up twice, but its pulses don't overlap: one takes 0.4 seconds, as
    // long as the gap between turns.
    for (int turn = 0; turn < 3; ++turn)
        if (auto* button = engine::cast<Node>(getClosedCellButtons()->randomObject()))
            pulse(button, static_cast<float>(turn) * untilOpened / 3);
}

void Scene::pulse(Node* button, float delay) const {
    // Growing by 1.5 and then by 1 / 1.5 multiplies to 1, so the node returns to its former scale.
    constexpr float seconds = 0.2f, swelling = 1.5f;
    for (Node* node : {button, static_cast<Node*>(getCellButtonCorrespondingLabel(button))})
        if (node)
            node->runDelayedAction(Sequence::create({engine::ScaleBy::create(seconds, swelling),
                                                     engine::ScaleBy::create(seconds, 1 / swelling)}),
                                   delay);
}

/// Sparks, or a cross that stays.
static Sprite* createMark(bool wins) {
    constexpr int frames = 35, framesPerSecond = 25;
    constexpr float sparksScale = 1.5f;
    auto* pictures = locator()->getResourceProvider();
    auto* mark = pictures->createSprite(wins ? "Cell/Cell_0001.png" : "rozoduzederu_bonus_fail_cell_cross.png");
    // Hidden at once, since the mark joins its label before the cell opens.
    mark->setVisible(false);
    auto* show = engine::SetVisible::create(true);
    if (!wins) {
        mark->runDelayedAction(show, untilOpened);
        return mark;
    }
    mark->setScale(sparksScale);
    mark->runDelayedAction(
        Sequence::create({show, pictures->createFilmRound({"Cell/Cell_%04d.png", frames, framesPerSecond}),
                          engine::RemoveSelf::create()}),
        untilOpened);
    return mark;
}

void Scene::markOpened(SpriteMenuItem* button, bool wins) {
    constexpr float fadeSeconds = 0.5f;
    auto* pictures = locator()->getResourceProvider();
    auto* shine = pictures->createSprite(wins ? "rozoduzederu_bonus_win_cell_shine.png"
                                              : "rozoduzederu_bonus_fail_cell_shine.png");
    // Transparent from the start, because FadeIn waits for untilOpened and the shine would be seen
    // before it.
    shine->setOpacity(0);
    shine->setPosition(middleOf(button));
    shine->runDelayedAction(
        Sequence::create({engine::FadeIn::create(fadeSeconds), engine::FadeOut::create(fadeSeconds)}), untilOpened);
    button->addChild(shine);
    // A film of one frame changes the picture at the right moment without a timer of its own.
    if (wins && button->getNormalImage())
        button->getNormalImage()->runDelayedAction(
            pictures->createFilmRound({.framePathFormat = "rozoduzederu_bonus_win_cell.png",
                                       .framesCount = 1,
                                       .framesPerSecond = 25,
                                       .firstFrame = 0}),
            untilOpened);

    auto* label = getCellButtonCorrespondingLabel(button);
    if (!label)
        return;
    auto* mark = createMark(wins);
    // The mark is a child of the label but has to fit the button, so the ratio of their world
    // scales is applied. With the button at 0.5 and the label at 0.25, sparks of scale 1.5 get 3.
    mark->setScale(mark->getScale() * NodeUtils::getWorldScale(button).height / NodeUtils::getWorldScale(label).height);
    mark->setPosition(label->convertToNodeSpace(button->convertToWorldSpace(middleOf(button))));
    label->addChild(mark);
}

void Scene::runTimelineLater(Node* node, const std::string& name) const {
    if (node)
        node->runDelayedAction(RunTimeline::create(name.c_str(), false, false), untilOpened);
}

void Scene::showReactions(bool wins) {
    constexpr int variants = 3;
    // The counters give 0, 1, 2, 0 and so on, separately for wins and fails. Both ladies get the
    // same number, one with Win and the other with Fail.
    const std::string variant = std::to_string((wins ? playerWins++ : playerFails++) % variants);
    runTimelineLater(getDeveDazaz(), (wins ? "Win " : "Fail ") + variant);
    runTimelineLater(getQueen(), (wins ? "Fail " : "Win ") + variant);
    if (!wins)
        return;
    runTimelineLater(getLayoutContainerLayer(), "Animate Win Board");
    scheduleOnce(&Scene::incrementWinLineValue, untilOpened);
    playSoundEffect("rozoduzederu_bonus_win_cell_open.wav", untilOpened);
}

void Scene::incrementWinLineValue(float) {
    // The first win reads the first payout label, the second win the next one, so the labels' tags
    // must follow the number of wins.
    const auto* payout = getPayoutLabels()->at<Label>(static_cast<std::size_t>(winLinesShown++));
    if (!payout)
        return;
    const String prize(payout->getString());
    setText(getWinValueLabel(), &prize);
    if (auto* line = getWinPayoutLineSprite()) {
        // The line and the payout label may have different parents, so the row goes through world
        // space. The line keeps its x.
        const Point row = payout->getParent()->convertToWorldSpace(payout->getPosition());
        line->setVisible(true);
        line->setPositionY(line->getParent()->convertToNodeSpace(row).y);
    }
}

void Scene::didHandleAnimationIteration(float) {
    // With ten drawn cells the label goes from 9 down to 1, and the tenth call hides the tickets
    // instead.
    if (--ticketsLeft > 0) {
        updateTicketsLeftLabelValue();
        return scheduleOnce(&Scene::handleAnimationIteration, 0);
    }
    runTimeline("Hide Tickets");
    setWinValue(getOption() ? getOption()->getRewardValue() : 0);
    didHandleAnimations(nullptr);
}

// ---- The end

void Scene::showSummaryPopup() {
    Base::showSummaryPopup();
    getBackgroundMusicChannel()->stop();
    playSoundEffect("rozoduzederu_bonus_summary.wav");
}

String* Scene::getSummaryPopupWinAmountString() {
    // The reward is multiplied by the bet: 20 at a bet of 5 shows 100. Without an option the
    // amount is 0.
    return formatWin(getOption() ? getOption()->getRewardValue() * getBetValue() : 0);
}

String* Scene::getSummaryPopupWinFormulaDescriptionString() {
    const auto* texts = locator()->getLocalizer();
    return String::createWithFormat("%s x %s = %s", texts->getCString("rozoduzederu_bonus_formula_bonus_win"),
                                    texts->getCString("rozoduzederu_bonus_formula_bet"),
                                    texts->getCString("rozoduzederu_bonus_formula_win"));
}
