/*
 * Runs a card bonus in up to three steps, each of which ends when enough cards of one value are
 * turned. A step is announced, its intro unlocks the cards, and a click records the pick in picks,
 * starts the overlays and schedules the evaluation, which either asks for another card or stores
 * the step's result. roundResults gathers these results for the summary and for the player's zone.
 * A bonus with a single step is the additional one and takes its own texts, window and exit. After
 * a restart the stored picks are replayed through the same turnCard and countResult, so both must
 * work without a click.
 */
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = RarodIreBonusSceneLayer;

// Lets callers pass nodes that a layout does not have, which many of the lists below rely on.
static void show(Node* node, bool isShown) {
    if (node)
        node->setVisible(isShown);
}

// ---- The start of a step

void Scene::onPrepareUIComplete() {
    MultipliedGroupSelectionBonusSceneLayer::onPrepareUIComplete();
    NodeUtils::adjustChildLabelVisualQuality(getMatchTextNode(), true, true, false);
    getBackgroundMusicChannel()->play(getBackgroundMusic());
    // moveWinValue leaves the label at a result window, so its place in the layout is kept here,
    // before the first win can move it.
    if (getHeaderWinLabel())
        headerWinLabelHomePosition = getHeaderWinLabel()->getPosition();
}

void Scene::showWelcomePage() {
    // Clears results and cards first, so that a fresh start begins from the same state as a
    // recovery.
    onRecoverGamePlayStarted();
    showGameplayPage();
    onGameplayStarted();
}

void Scene::onGameplayStarted() {
    // Windows and prices cover all steps and are filled once; announceStep then changes only what
    // belongs to the current step.
    showResultWindows();
    showPrices();
    playSoundEffect(getSoundWelcomeVO(), getSoundWelcomeDelay());
    announceStep();
}

Scene::Look Scene::getLook() const {
    // This must come before the switch: the single step of the additional bonus has index 0 too
    // and would otherwise be announced as the first step of the full bonus. It shares the card
    // text and the offset with that step.
    if (isAdditionalBonus())
        return {getRoundNameExtraFreeGames(), getLocalizedString_IntroRoundNameStep4(),
                getLocalizedString_BonusMatchType1(), getLocalizedString_WinType4Text(),
                getAdditionalPointWinValueMove1()};
    switch (getStepIndex(getBonusStep())) {
        case 0:
            return {getRoundNameScatter(), getLocalizedString_IntroRoundNameStep1(),
                    getLocalizedString_BonusMatchType1(), getLocalizedString_WinType1Text(),
                    getAdditionalPointWinValueMove1()};
        case 1:
            return {getRoundNameMultiplier(), getLocalizedString_IntroRoundNameStep2(),
                    getLocalizedString_BonusMatchType2(), getLocalizedString_WinType2Text(),
                    getAdditionalPointWinValueMove2()};
        default:
            return {getRoundNameBonusMultiplier(), getLocalizedString_IntroRoundNameStep3(),
                    getLocalizedString_BonusMatchType3(), getLocalizedString_WinType3Text(),
                    getAdditionalPointWinValueMove3()};
    }
}

void Scene::announceStep() {
    const Look look = getLook();
    const int step = getStepIndex(getBonusStep());
    // Titles are compared by pointer, so the one from the look is shown and the others are hidden,
    // whichever step came before.
    for (Node* title :
         {getRoundNameScatter(), getRoundNameMultiplier(), getRoundNameBonusMultiplier(), getRoundNameExtraFreeGames()})
        show(title, title == look.title);
    if (getMatchTextNode())
        for (int place = 1; place <= 3; ++place)
            show(getMatchTextNode()->getChildByTag(place), place == getPlace(step));
    setText(getMatchTypeNode(), look.cards);
    setText(getMatchTypeNode2(), getLocalizedString_BonusMatchType3_Bonus());
    show(getMatchTypeNode2(), step == 2);
    setText(getIntroFreeGamesTextNode(), look.intro);
    showPage(getIntroNode());
    playSoundEffect(getSoundNextScreen());
    playSoundEffect(getSoundPickVO(), getSoundPickDelay());
    // The cards are unlocked by the completion. It is called even if the node has no such
    // timeline, so a plain layout does not get stuck here.
    runTimelineAnimation(getIntroNode(), getIntroTimeLineName(), &Scene::onIntroFinished);
}

void Scene::onIntroFinished() {
    hidePage(getIntroNode());
    showPage(getHeaderNode());
    hidePage(getHeaderWinAnimationNode());
    onNewRoundStarted();
}

void Scene::onNewRoundStarted() {
    for (auto* button : getSelectionItemButtonsArr())
        if (!isButtonMarkedAsSelected(button)) {
            button->setTouchEnabled(true);
            button->setVisible(true);
        }
}

void Scene::onNewStepStarted() {
    runTimelineAnimation(getHeaderWinAnimationNode(), getDefaultTimeLineName());
    // The table has to be cleared before the announcement, whose completion unlocks only unmarked
    // cards; with the old marks the cards of the last step would stay locked.
    clearTable();
    announceStep();
}

// ---- What can be won, and what was

void Scene::showPrices() {
    constexpr int firstLabel = 101;
    for (int step = 0; step < getStepsCount(); ++step) {
        const auto* prices = getMatchTextNode() ? getMatchTextNode()->getChildByTag(getPlace(step)) : nullptr;
        if (!prices || !getStep(step)->getOptions())
            continue;
        // Reward index 0 writes to label 101 and index 2 to label 103. Options of one value share
        // an index, so they write the same number to the same label again.
        for (const auto* option : getStep(step)->getOptions()->all<GameLottery>())
            setText(prices->getChildByTag(firstLabel + rewardIndexFromLottery(option)),
                    String::createWithFormat("%d", getShownValue(option)));
    }
}

void Scene::showResultWindows() {
    const struct {
        Node *frame, *placeholder;
        engine::Label* title;
        String* text;
    } windows[] = {{getRezultWindow1(), getRezultZeroLabel1(), getRezultLabel1(), getLocalizedString_RezLabel1Text()},
                   {getRezultWindow2(), getRezultZeroLabel2(), getRezultLabel2(), getLocalizedString_RezLabel2Text()},
                   {getRezultWindow3(), getRezultZeroLabel3(), getRezultLabel3(), getLocalizedString_RezLabel3Text()}};
    const bool isAdditional = isAdditionalBonus();
    for (const auto& window : windows) {
        // The additional bonus keeps just the middle window, which matches its place 2. The
        // addresses are compared, so the loop has to go by reference; a copy would never match.
        const bool isShown = !isAdditional || &window == &windows[1];
        for (Node* node : {window.frame, window.placeholder, static_cast<Node*>(window.title)})
            show(node, isShown);
        // That middle window then carries the first window's title, because its single step wins
        // free games.
        setText(window.title, isAdditional ? windows[0].text : window.text);
    }
}

// ---- Cards

void Scene::clearTable() {
    // Picks, marks, lamps and overlays go together. lightEqualCards pairs picks and fire overlays
    // by position, so leftovers in a container would shift the pairs.
    picks.clear();
    markedButtons.clear();
    clearIndicators();
    for (Node* container : {getCardTransformationContainerNode(), getFireTransformationContainerNode(),
                            getCardRewardLabelsContainerNode()})
        if (container)
            container->removeAllChildren();
}

void Scene::clearIndicators() {
    constexpr int count = 12;
    const auto* lamps = getIndicatorNode();
    for (int lamp = 1; lamps && lamp <= count; ++lamp) {
        // Each lamp is two nodes, one for off and one for on. With the default tags lamp 5 is 7005
        // and 7105, and exactly one of them is visible.
        show(lamps->getChildByTag(getTagPathMatchIndicatorOffNode() + lamp), true);
        show(lamps->getChildByTag(getTagPathMatchIndicatorOnNode() + lamp), false);
    }
}

void Scene::selectionItemClicked(engine::Object* item) {
    if (refusesPicks())
        return;
    playSoundEffect(getSoundCardSelect());
    // The selected option and button are read after the base class has handled the click; if
    // either is missing, no card is turned.
    MultipliedGroupSelectionBonusSceneLayer::selectionItemClicked(item);
    const auto* button = getSelectedButton();
    if (!getSelectedLottery() || !button)
        return;
    // Locks all cards until onNewRoundStarted, so a second card cannot be picked before this one
    // is evaluated.
    setSelectionItemButtonsEnabled(false);
    turnCard(button);
    // turnCard has already added this pick, so the count includes it: 2 for the first pair, 3 for
    // the third equal card.
    const auto equal = picks.count(getSelectedLottery());
    playSoundEffect(equal == 2 ? getSoundCardSelect2() : equal == 3 ? getSoundCardSelect3() : getSoundCardSelect());
    showCardAnimationForSelectionBtn(button, getCardButtonAnimationStartDelay(), getCardToScatterTimeLineName());
    showFireAnimationForSelectionBtn(button, getFireButtonAnimationStartDelay(), getCardTransformationTimeLineName());
    showRewardValueForSelectionBtn(button, getRewardButtonAnimationStartDelay(), getShowRewardLabelTimeLineName());
    // Evaluation waits for this delay, which gives the overlays started above time to play.
    scheduleOnce(&Scene::evaluatePick, getDelayForNextRound());
}

void Scene::sendSettleBonus() {
    // Without a selected option there is no index to send, so nothing is settled.
    if (!getSelectedLottery())
        return;
    const int step = getStepIndex(getBonusStep()), option = getOptionIndex(getBonusStep(), getSelectedLottery());
    engine::log("CURRENT BONUS STEP %d lotteryIndex = %d", step, option);
    settleBonus(option, step);
}

/// Lights the next lamp of its value.
void Scene::turnCard(const engine::MenuItem* button) {
    setButtonMarkedAsSelected(button);
    // The mark and the count come before the search for the lamps, so a layout without lamps still
    // counts its picks.
    const int equal = picks.add(getSelectedLottery());
    const auto* page = getGameplayLayer();
    const auto* lamps = page ? page->getChildByTag(getTagPathMatchScatterIndicatorNode()) : nullptr;
    if (!lamps)
        return;
    const int needed = getHowManyEqualValuesNeedToChoose();
    // Rows run against the reward index: with 3 needed, index 3 has lamps 1 to 3 and index 0 has
    // lamps 10 to 12. The second card of index 1 gives row 2 and lamp 2 * 3 + 2 = 8. The needed
    // number serves as both row length and highest index, so changing it moves every lamp.
    const int row = needed - rewardIndexFromLottery(getSelectedLottery());
    const int lamp = row * needed + equal;
    show(lamps->getChildByTag(getTagPathMatchIndicatorOffNode() + lamp), false);
    show(lamps->getChildByTag(getTagPathMatchIndicatorOnNode() + lamp), true);
}

void Scene::lightEqualCards() {
    const auto* container = getFireTransformationContainerNode();
    const auto fires = container ? container->getChildren()->all<CCBLayer>() : std::vector<CCBLayer*>();
    const auto picked = searchSelectedLotteries(getBonusStep()->getOptions())->all<GameLottery>();
    // Pick and overlay belong together by position, so overlays must be added in the order of the
    // picks. The shorter list sets the limit. A value with a single card stays unlit; from the
    // second on, all its cards light up again.
    for (std::size_t place = 0; place < std::min(picked.size(), fires.size()); ++place)
        if (picked[place]->getRewardValue() == getSelectedValue() && picks.count(picked[place]) > 1)
            fires[place]->runTimelineActions(getCardTransformationTimeLineName()->getCString(),
                                             getFireButtonAnimationMatchDelay());
}

// More than a question: it replays the fires on each call and, once the last pick completes its
// value, stores and shows the result. True asks for another card in the same step.
bool Scene::shouldStartNewRound() {
    lightEqualCards();
    if (picks.count(getSelectedLottery()) < getHowManyEqualValuesNeedToChoose())
        return true;
    countResult();
    showResult();
    return false;
}

// ---- A step is won

void Scene::countResult() {
    constexpr int coins = 3;
    const int step = getStepIndex(getBonusStep()), value = getShownValue(getSelectedLottery());
    // The bound keeps a step beyond the three results from writing past the array.
    if (step < static_cast<int>(roundResults.size()))
        roundResults[static_cast<std::size_t>(step)] = value;
    // Coins alone make up the win value. It is kept as the server gives it, not as shown, because
    // calculateWinSum multiplies it by the bet.
    if (checkRewardTypeForCurrentRound() == coins)
        setWinValue(getSelectedValue());
    auto* window = getRezultNode() ? getRezultNode()->getChildByTag(getPlace(step)) : nullptr;
    // The result is stored by now, so a missing window costs the display but not the win.
    if (!window)
        return;
    setText(NodeUtils::getChildByTagPath(window, getRezultCCBNodeTag(), getRezultCCBLabelContainerTag(),
                                         getRezultCCBLabelTag()),
            String::create(engine::formatText(getRarodIreRewardValueFormat()->getText(), value)));
    runTimelineDelayed(window, getFireAnimationTimeLineName(), getRezultAnimationDelay());
}

void Scene::showResult() {
    const Look look = getLook();
    playSoundEffect(getSoundMatch3Card());
    playSoundEffect(getSoundWeelDoneVO(), getSoundWellDoneDelay());
    // Step 0 wins a number of games and the later ones win factors: with the default formats 3
    // reads "3" in the first step and "3x" after it. The additional bonus has only step 0 and gets
    // the plain number.
    const auto* format =
        getStepIndex(getBonusStep()) == 0 ? getRarodIreRewardValueFormat() : getRarodIreXRewardValueFormat();
    setText(getHeaderWinLabel(),
            String::create(engine::formatText(format->getText(), getShownValue(getSelectedLottery()))));
    setText(getHeaderWinTypeLabel(), look.win);
    showPage(getHeaderWinAnimationNode());
    hidePage(getHeaderNode());
    runTimelineDelayed(getHeaderWinAnimationNode(), getWinAnimationTimeLineName(), getHeaderWinAnimationDelay());
    moveWinValue(look.winValueOffset);
}

/// To the step's window.
void Scene::moveWinValue(engine::Point offset) {
    constexpr engine::Point middle{25, 25};
    auto* label = getHeaderWinLabel();
    const auto *windows = getRezultNode(), *header = getHeaderWinAnimationNode();
    const auto* window = windows ? windows->getChildByTag(getPlace(getStepIndex(getBonusStep()))) : nullptr;
    if (!label || !window || !header)
        return;
    // Starts from the saved home, not from the current place, or the offsets and flights of
    // earlier steps would add up.
    label->setPosition(headerWinLabelHomePosition + offset);
    label->runDelayedAction(
        engine::MoveTo::create(getWinValueMoveTime(),
                               windows->getPosition() + window->getPosition() - header->getPosition() + middle),
        getWinValueMoveDelay());
}

// ---- After a restart

bool Scene::shouldRecoverState() const {
    // One pick in any step is enough; a bonus without picks starts afresh.
    for (int step = 0; step < getStepsCount(); ++step)
        if (searchSelectedLottery(getStep(step)->getOptions()))
            return true;
    return false;
}

void Scene::onRecoverGamePlayStarted() {
    clearTable();
    // The results are reset here and not in clearTable, which also runs between steps, when
    // earlier results must be kept.
    roundResults = {};
    for (Node* arrow : {getLeftBarArrowNode(), getRightBarArrowNode()})
        runTimelineAnimation(arrow, getDefaultTimeLineName());
}

void Scene::onStateRecovered() {
    onRecoverGamePlayStarted();
    for (int step = 0; step < getStepsCount(); ++step) {
        // The step must be set first, since the cards, the place of the window and the stored
        // result all depend on it.
        setBonusStep(getStep(step));
        clearTable();
        recoverCards();
        // A finished step ends with the card that completes its value, so checking the last pick
        // is enough. If step 0 has its three equal cards and step 1 has two cards, the first is
        // counted and the loop stops with those two on the table. A step without picks stops it as
        // well, its count being 0.
        if (picks.count(getSelectedLottery()) < getHowManyEqualValuesNeedToChoose())
            return;
        countResult();
    }
    // Reached only when every step is complete: no step is left to play.
    setBonusStep(nullptr);
}

void Scene::recoverCards() {
    const auto picked = searchSelectedLotteries(getBonusStep()->getOptions())->all<GameLottery>();
    const auto buttons = getSelectionItemButtonsArr();
    // Picks are laid on the buttons from the first one on, so the cards keep their values and
    // order but may lie elsewhere than where the player turned them.
    for (std::size_t place = 0; place < std::min(picked.size(), buttons.size()); ++place) {
        const auto* button = buttons[place];
        // Must precede turnCard and the overlays, which take the value from the selected option.
        // The last one stays selected for the check in onStateRecovered.
        setSelectedLottery(picked[place]);
        turnCard(button);
        showCardAnimationForSelectionBtn(button, 0, getCardToScatterTimeLineName());
        showFireAnimationForSelectionBtn(button, 0, getDefaultTimeLineName());  // it is there for the next equal card
        showRewardValueForSelectionBtn(button, 0, getShowRewardLabelTimeLineName());
    }
}

// ---- The summary

String* Scene::formatCoins(double value) {
    constexpr unsigned short mostCharacters = 6;
    return StringUtils::formatAmount(value, {.maxLength = mostCharacters});
}

double Scene::calculateWinSum() const {
    engine::log(
        "BET = %d   getScatterMultiplier = %d  getBonusMultiplier = %d getSelectedMultiplier = %d  winValue = %d",
        static_cast<int>(getBetValue()), getScatterMultiplier(), getBonusMultiplier(), getSelectedMultiplier(),
        static_cast<int>(getWinValue()));
    // The multipliers are only logged. A bet of 2 and a win value of 50 give 100, and without a
    // coin step the win value is not set by countResult.
    return getBetValue() * getWinValue();
}

void Scene::showCongratulationsPage() {
    // The names follow the order of the steps. In the additional bonus only the first is filled
    // and the other two stay 0.
    const auto [freeGames, multiplier, coins] = roundResults;
    const bool isAdditional = isAdditionalBonus();
    playSoundEffect(getSoundWinningSummary());
    for (Node* node : {getQuitButton(), getQuitButtonText(), getCongratulationsBGContainerNode()})
        show(node, !isAdditional);
    show(getCongratulationsAdditionalBGContainerNode(), isAdditional);
    // With the quit button hidden, this timer is the way out of the page.
    if (isAdditional)
        scheduleOnce(&Scene::leave, getDelayForExitAdditionalBonus());
    // The bet value is that of one line, so the lines are multiplied in to show the whole bet.
    setText(getCongratsBetLabel(), formatCoins(getBetValue() * getLinesCount()));
    setText(getCongratsScatterLabel(), String::createWithFormat("%d", freeGames));
    setText(getCongratsExtraScatterLabel(), String::createWithFormat("%d", freeGames));
    setText(getCongratsNormalMultiplierLabel(), String::createWithFormat("%d", multiplier));
    setText(getCongratsBonusMultiplierLabel(), String::createWithFormat("%d", coins));
    updateCorrespondingAmountLabel();
    locator()->getCurrentSessionDataService()->setShareCheckedOnBonusSummary(false);
    MultipliedGroupSelectionBonusSceneLayer::showCongratulationsPage();
}

void Scene::updateCorrespondingAmountLabel() const {
    const auto* rounds = getController() ? getController()->getGameplayEngine() : nullptr;
    auto* zone = rounds ? rounds->getPlayerZone() : nullptr;
    if (!zone)
        return;
    // Games won during free games are added to those left: 7 left and 5 won make 12. A second call
    // for the same bonus would add them again. The multiplier stays as it was.
    if (isAdditionalBonus())
        return zone->setScatterCredits(zone->getScatterCredits() + roundResults[0]);
    // The full bonus starts a new series, so it replaces the count and sets the multiplier from
    // the second step.
    zone->setScatterCredits(roundResults[0]);
    if (auto* data = zone->getPlayerZoneData())
        data->setScatterMultiplier(roundResults[1]);
}
