/*
 * Plays a lottery round on the cells: it fills them with animated symbol layouts, times wilds,
 * matches and the result, and lets the crowd, title and background play along. Ended timelines and
 * scheduled calls move the round on, so the durations added up in showRoundStepAnimation must
 * agree with the delays in showDwarf and playMatchSounds. createGUI collects the animation
 * managers; runAnimationSequence finds them by tag, and completedAnimationSequence hears of their
 * ends. Bonus and scatter symbols leave their cells in layers added to the scene itself.
 */
#include "Classes/Games/RozoduZederu/RozoduZederuSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"

using engine::AnimationManager;
using engine::CCNumber;
using engine::Label;
using engine::Node;
using engine::String;
using Base = CellStepBasedGameSceneLayer;
using Scene = RozoduZederuSceneLayer;

// Shared by the flying layers of special cells, so that didFinishBonusAnimation can remove them
// from the scene together.
static constexpr int specialCellTag = std::numeric_limits<int>::max();

static bool isNamed(const String* name, std::string_view wanted) {
    // A null name matches nothing, so a cell without a symbol is neither wild, bonus nor scatter.
    return name && name->getText() == wanted;
}

// ---- The GUI

void Scene::createGUI() {
    Base::createGUI();
    collectAnimationManagers();
    switchMenuToReverseTouchItemPassing();
    assignLabelLocalizedValues();
    adjustLabelQuality();
}

void Scene::collectAnimationManagers() {
    // The order must match the tags from Background to Title, because the tag serves as index here
    // and as key in the dictionary. A container without a manager gets no entry.
    const Node* containers[] = {getBackgroundContainerNode(), getAnimationContainerNode(),
                                getTitleAnimationContainerNode()};
    setTagToAnimationManagerDictionary(engine::Dictionary::create());
    for (int tag = Background; tag <= Title; ++tag)
        if (auto* manager =
                containers[tag] ? engine::cast<AnimationManager>(containers[tag]->getUserObject()) : nullptr) {
            // Lets the end of a timeline reach completedAnimationSequence, on which the pending
            // animation of a round depends.
            manager->setDelegate(this);
            getTagToAnimationManagerDictionary()->setObject(manager, tag);
        }
}

void Scene::switchMenuToReverseTouchItemPassing() {
    for (Node* node : {getAutoPlayMenu(), getControlBarMenu()})
        if (auto* menu = engine::cast<engine::Menu>(node))
            menu->setReverseTouchItemPassing(true);
}

void Scene::assignLabelLocalizedValues() {
    for (Node* node : {getBackgroundContainerNode(), static_cast<Node*>(getControlBar())})
        if (node)
            assignLocalizedStringsToChildLabels(node);
}

void Scene::adjustLabelQuality() {
    for (const Node* node :
         {getBackgroundContainerNode(), static_cast<Node*>(getControlBar()), getAnimationContainerNode()})
        NodeUtils::adjustChildLabelVisualQuality(node, true, true, false);
}

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    runAnimationSequence(Crowd, "Idle", true);
    recoverCellAnimations();
}

// ---- Layouts that play along

void Scene::runAnimationSequence(int tag, const char* name, bool continueFromCurrentState) {
    // Without a manager nothing runs and no end is reported. Code that waits for an end has to
    // check first, as showRoundPendingAnimation does.
    const auto* managers = getTagToAnimationManagerDictionary();
    if (auto* manager = managers ? managers->get<AnimationManager>(tag) : nullptr)
        manager->run(name, {.keepState = continueFromCurrentState});
}

void Scene::completedAnimationSequence(AnimationManager* manager, std::string_view name) {
    if (manager != getTagToAnimationManagerDictionary()->get<AnimationManager>(Crowd))
        return;
    // Until the result is there, the end of "Animate" has no effect here and "Finish Animate"
    // leads back to "Idle". Once it is there, the end of "Animate" starts "Finish Animate" and
    // lets the round go on without waiting for that to finish.
    if (getStepState() != StepState::ResultReceived) {
        if (name == "Finish Animate")
            runAnimationSequence(Crowd, "Idle", true);
    } else if (name == "Animate") {
        runAnimationSequence(Crowd, "Finish Animate", true);
        didShowRoundPendingAnimation();
    }
}

// ---- The cells

engine::Array* Scene::getUsualItems() {
    // These names also form file names: RozoduZederuArty leads to
    // RozoduZederuArtyAnimationContainer.ccbi in createDwarf and to RozoduZederuArty.wav in
    // playMatchSounds. A new symbol needs both.
    auto* items = engine::Array::create();
    for (const char* item : {"Arty", "Bonus", "Looky", "Nappy", "Scatter", "Wild", "Wisy", "Yummy"})
        items->addObject(String::create(std::string("RozoduZederu") + item));
    return items;
}

int Scene::getCellsCount() const {
    // Cells are counted as children but looked up by tag in getCellNode, so the children have to
    // be tagged from 0 upwards without gaps. With 5 children the loops ask for tags 0 to 4.
    return getDwarfPlaceholder() ? static_cast<int>(getDwarfPlaceholder()->getChildrenCount()) : 0;
}

Node* Scene::getCellNode(int cell) const {
    return getDwarfPlaceholder() ? getDwarfPlaceholder()->getChildByTag(cell) : nullptr;
}

bool Scene::isCellWildCard(const String* name) const {
    return isNamed(name, "RozoduZederuWild");
}

bool Scene::isCellBonus(const String* name) const {
    return isNamed(name, "RozoduZederuBonus");
}

bool Scene::isCellScatter(const String* name) const {
    return isNamed(name, "RozoduZederuScatter");
}

void Scene::recoverCellAnimations() {
    if (!hasSteps())
        return;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        const Node* node = getCellNode(cell);
        // Empty cells and those with a special symbol are left as they are; the others take up the
        // timeline that fits the current step.
        if (node && node->getChildrenCount() > 0 && !isCellSpecial(cell, currentStep))
            static_cast<CCBLayer*>(node->getChildren()->randomObject())
                ->runTimelineActions(isCellWinning(cell, currentStep) ? "Win" : "Idle");
    }
}

int Scene::getMatches() const {
    const auto* step = hasSteps() ? getStep(currentStep) : nullptr;
    return step ? step->getMatches() : 0;
}

// ---- The start of a round

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    showTip();
    playRoundMusic();
}

void Scene::showTip() {
    // The old value is compared, then raised. After a reset and with an interval of 3, the values
    // 0, 1 and 2 return here, and the fourth round shows the tip.
    if (tipRounds++ < getTipShowingIntervalInRounds())
        return;
    tipRounds = 0;
    runAnimationSequence(Title, "ShowTip", true);
}

void Scene::playRoundMusic() {
    auto* channel = getBackgroundMusicChannel();
    // Music that still plays is left alone, so a new choice is made only after the channel has
    // stopped, as didShowRoundStepAnimation arranges.
    if (channel->isPlaying())
        return;
    if (getGameplayEngine()->isFreeRoundOfAnyKind()) {
        channel->play("rozoduzederu_scatter_background.mp3");
        return;
    }
    if (++musicRounds >= getBackgroundMusicTrackSwitchIntervalInRounds())
        currentTrack = (currentTrack + 1) % std::max(1, getBackgroundMusicTracksNumber());
    // The track number wraps around: with 3 tracks, 2 is followed by 0. A setting of 0 tracks
    // counts as 1, which keeps the modulo from dividing by zero.
    channel->play(engine::format("rozoduzederu_game_background_%d.mp3", currentTrack).c_str());
}

void Scene::cleanGameField() {
    for (int cell = 0; cell < getCellsCount(); ++cell)
        if (const Node* node = getCellNode(cell); node && node->getChildrenCount() > 0)
            static_cast<CCBLayer*>(node->getChildren()->firstObject())->runTimelineActions("Disappear");
    // Null hides the label, whereas a number, even 0, would show it.
    setMultiplierLabelFormattedValue(nullptr);
    setWinLabelFormattedValue(nullptr);
    runAnimationSequence(Crowd, "Idle", true);
}

void Scene::showRoundPendingAnimation() {
    const auto* manager = getTagToAnimationManagerDictionary()->get<AnimationManager>(Crowd);
    // The timeline has to exist, because its end is what continues the round in
    // completedAnimationSequence. A layout without it would leave the round waiting, so that case
    // goes on directly.
    if (manager && manager->getTimelineId("Animate") != AnimationManager::noTimeline)
        runAnimationSequence(Crowd, "Animate", true);  // its end after the result brings the steps
    else
        didShowRoundPendingAnimation();
}

void Scene::giveUpRound() {
    Base::giveUpRound();
    runAnimationSequence(Crowd, "Idle", true);
}

// ---- A step

void Scene::showRoundStepAnimation() {
    const auto* engine = getGameplayEngine();
    const bool hasMatches = getMatches() > 0;
    // Stays 0 unless there is a match with a wild in it; showDwarf and playMatchSounds take a
    // value above 0 as the sign that wilds turn.
    const float wildDuration = hasMatches && hasWildCardInStep(currentStep) ? getWildAnimationDuration() : 0;
    // With 1 second for the wild, 0.5 to appear and 1.5 for the cells, the result comes at 3. If
    // it lasts 1 second, the step ends at 4.
    float duration = wildDuration + getAppearAnimationDuration() + getStepCellAnimationDuration();
    setWinLabelFormattedValue(CCNumber::create(getStepDisplayWin(currentStep)));
    for (int cell = 0; cell < getCellsCount(); ++cell)
        showDwarf(cell, wildDuration);
    // A step without matches skips the result and its time in autoplay and in free rounds.
    // Otherwise it is shown too, with 0 matches.
    if (hasMatches || (!engine->isAutoplayEnabled() && !engine->isFreeRoundOfAnyKind())) {
        scheduleOnce(&Scene::showRoundResult, duration);
        duration += getStepResultAnimationDuration();
    }
    if (hasMatches)
        playMatchSounds(wildDuration);
    scheduleOnce(&Scene::endStep, duration);
    playSound("rozoduzederu_cell_appear.wav");
}

static CCBLayer* createDwarf(const String* symbol) {
    // The symbol must not be null; showDwarf checks the cell's name before it calls this.
    return CCBLayer::create((symbol->getText() + "AnimationContainer.ccbi").c_str(), nullptr, true);
}

void Scene::showDwarf(int cell, float wildDuration) {
    Node* node = getCellNode(cell);
    if (!node)
        return;
    // Clears the symbols of the step before, also when the cell stays empty now.
    node->removeAllChildren();
    const auto* lottery = getCell(cell, currentStep);
    if (!lottery || !lottery->getName())
        return;
    const float appearDuration = getAppearAnimationDuration();
    auto* dwarf = createDwarf(lottery->getName());
    const bool turns = wildDuration > 0 && isCellWildCard(lottery->getName());
    if (turns) {
        // The matched symbol waits hidden in the same cell. With 1 second for the wild and 0.5 to
        // appear, it becomes visible at 1 and starts "Win" at 1.5.
        auto* matched = createDwarf(getStep(currentStep)->getMatchType());
        matched->setVisible(false);
        matched->runDelayedAction(engine::SetVisible::create(true), wildDuration);
        matched->runTimelineActions("Appear", wildDuration);
        matched->runTimelineActions("Win", wildDuration + appearDuration);
        node->addChild(matched);
        // The wild stays until the matched symbol has appeared, so the cell isn't empty in
        // between.
        dwarf->runDelayedAction(engine::RemoveSelf::create(), wildDuration + appearDuration);
    }
    node->addChild(dwarf);
    dwarf->runTimelineActions("Appear");
    // A wild that turns goes on as soon as it has appeared. The others also wait for wildDuration,
    // so that they start "Win" together with the matched symbol: at 0.5 + 1 = 1.5 seconds.
    dwarf->runTimelineActions(isCellWinning(cell, currentStep) ? "Win" : "Idle",
                              appearDuration + (turns ? 0 : wildDuration));
}

void Scene::playMatchSounds(float wildDuration) const {
    // The moment at which the matching cells start "Win" in showDwarf; both sums have to stay the
    // same or sound and picture drift apart.
    const float seen = wildDuration + getAppearAnimationDuration();
    if (wildDuration > 0)
        playSound("RozoduZederuWild.wav", getAppearAnimationDuration());
    playSound("rozoduzederu_cell_match.wav", seen);
    if (const auto* match = getStep(currentStep)->getMatchType())
        playSound((match->getText() + ".wav").c_str(), seen + getCellWinSoundPlayingExtraDelay());
}

void Scene::showRoundResult(float) {
    // Also runs for 0 matches, which has a text of its own on the board; the crowd celebrates just
    // for a real match.
    setMultiplierLabelFormattedValue(CCNumber::create(static_cast<long long>(getMatches())));
    if (getMatches() > 0)
        runAnimationSequence(Crowd, "Celebrate", true);
}

void Scene::didShowRoundStepAnimation() {
    const auto* engine = getGameplayEngine();
    // The music goes on from one free round to the next and stops with the last. Stopping it lets
    // playRoundMusic choose again in the next round.
    if (!backgroundMusicUsesStates() && (!engine->isFreeRoundOfAnyKind() || engine->isLastFreeRoundOfAnyKind()))
        getBackgroundMusicChannel()->stop();
    Base::didShowRoundStepAnimation();
}

// ---- The win board

/// Shows the text, or hides the label when there is none. The node around it shrinks for long texts.
static void setBoardText(Label* label, Node* room, const char* text) {
    if (!label)
        return;
    // Null means no text and hides the label; its old string and the scale of the room stay until
    // the next text.
    label->setVisible(text != nullptr);
    if (!text)
        return;
    // The text has to be set before the width is measured. A room 200 wide with a text of 250 is
    // scaled to 0.8, and a text that fits sets it back to 1.
    label->setString(text);
    const float width = label->getSizeScaled().width;
    if (room)
        room->setScale(width > room->getContentSize().width ? room->getContentSize().width / width : 1);
}

void Scene::setMultiplierLabelFormattedValue(CCNumber* matches) {
    Label* label = getWinBoardMultiplierLabel();
    // The count becomes part of the key: 3 matches look up
    // rozoduzederu_board_win_multiplier_3_matches, so the texts need an entry for each count that
    // can occur.
    const auto key = matches
                         ? engine::format("rozoduzederu_board_win_multiplier_%lld_matches", matches->getLongLongValue())
                         : std::string();
    setBoardText(label, label ? label->getParent() : nullptr,
                 matches ? locator()->getLocalizer()->getCString(key.c_str()) : nullptr);
}

void Scene::setWinLabelFormattedValue(CCNumber* win) {
    constexpr double nearlyWhole = 0.01;
    Label* label = getWinBoardWinLabel();
    // Amounts very near a whole number are shown without decimals, which hides rounding errors of
    // doubles: 11.999 becomes 12, while 12.5 is 0.5 away from its rounded value and keeps two
    // digits.
    const double value = win ? win->getDoubleValue() : 0, whole = std::round(value);
    const auto* text = std::abs(value - whole) > nearlyWhole
                           ? StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(value)
                           : StringUtils::formatAmount(whole, {.separator = "."});
    // The room is two levels above this label, not one as for the multiplier, so moving the label
    // in the layout affects the scaling.
    setBoardText(label, label ? label->getParent()->getParent() : nullptr, win ? text->getCString() : nullptr);
}

// ---- Bonus and scatter cells

float Scene::showSpecialCellAnimation(Node* cell, const char* layout, const char* atlasTag) {
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    cell->removeAllChildren();
    auto* layer = CCBLayer::create(layout, engine::Array::create({String::create(atlasTag)}), true);
    // The flight to the middle of the window lasts as long as the first timeline. With 0.8 seconds
    // for it and 1.2 for "Animate", the layer is removed after 2.
    const float flight = layer->getTimelineDuration("Default Timeline");
    const float duration = flight + layer->getTimelineDuration("Animate");
    layer->setAnchorPoint(0, 0);
    layer->setTag(specialCellTag);
    // The layer belongs to the scene, not to the cell, so place and scale are taken over from the
    // cell's world values. It thus starts where the symbol was and can leave the cell.
    layer->setPosition(convertToNodeSpace(cell->convertToWorldSpace({0, 0})));
    layer->setScale(NodeUtils::getWorldScale(cell).height);
    addChild(layer, std::numeric_limits<int>::max());
    layer->runAction(engine::MoveTo::create(flight, convertToNodeSpace({window.width / 2, window.height / 2})));
    layer->runTimelineActions("Default Timeline");
    layer->runDelayedAction(engine::RemoveSelf::create(), duration);
    return duration;
}

float Scene::showSpecialCellAnimations(Kind isSpecial, const char* layout, const char* atlasTag) {
    float duration = 0;
    for (int cell = 0; hasSteps() && cell < getCellsCount(); ++cell) {
        const auto* lottery = getCell(cell, currentStep);
        if (lottery && (this->*isSpecial)(lottery->getName()) && getCellNode(cell))
            duration = showSpecialCellAnimation(getCellNode(cell), layout, atlasTag);
    }
    // The layers share one layout and start together, so the duration of the last one stands for
    // them all. Without a matching cell it is 0, and the callers go on with no wait for a flight.
    return duration;
}

void Scene::showBonusAnimation() {
    constexpr float beforeItsEnd = 0.25f;
    const float duration = showSpecialCellAnimations(&Base::isCellBonus, "RozoduZederuGameBonusAnimation.ccbi",
                                                     "rozoduzederu_bonus_animation");
    // The end is called a little before the layers are gone: 2 seconds of animation give 1.75.
    // With no bonus cell, 0 - 0.25 is raised to 0.
    scheduleOnce(&Scene::endBonusAnimation, std::max(0.0f, duration - beforeItsEnd));
    playSound("rozoduzederu_game_bonus_animation.wav");
}

void Scene::didFinishBonusAnimation() {
    // Because the end comes early, layers can still be there before their own RemoveSelf has run.
    NodeUtils::removeChildByTagAll(this, specialCellTag);
    Base::didFinishBonusAnimation();
}

void Scene::showScatterAnimation() {
    // The background has a delay of its own, independent of the flight of the symbols.
    scheduleOnce(&Scene::showScatterBackground, getScatterBackgroundShowingDelay());
    const float duration = showSpecialCellAnimations(&Base::isCellScatter, "RozoduZederuGameScatterAnimation.ccbi",
                                                     "rozoduzederu_scatter_animation");
    scheduleOnce(&Scene::endScatterAnimation, duration);
    playSound("rozoduzederu_game_scatter_animation.wav");
}

void Scene::showScatterBackground(float) {
    // The flag is shared with setInfoLayerVisible, so whichever comes first runs the timeline and
    // the other leaves it alone.
    if (!std::exchange(scatterBackgroundShown, true))
        runAnimationSequence(Background, "ShowScatterBackground", true);
}

void Scene::setInfoLayerVisible(bool visible) {
    if (getTitleAnimationContainerNode())
        getTitleAnimationContainerNode()->setVisible(!visible);
    // Runs a timeline just when the state changes. If the scatter animation has already shown the
    // background, making the info layer visible leaves it, and hiding the layer takes it away.
    if (std::exchange(scatterBackgroundShown, visible) != visible)
        runAnimationSequence(Background, visible ? "ShowScatterBackground" : "HideScatterBackground", true);
    Base::setInfoLayerVisible(visible);
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    playSound("rozoduzederu_scatter_summary.wav");
}

// ---- Large wins

/// Makes room for the whole amount before it counts up.
void Scene::gameEventPopupDidPresent(BaseGameEventPopupLayer* popup) {
    const auto* megaWin = isMegaWinPopup(popup) ? engine::cast<CCBMegaWinPopupLayer>(popup) : nullptr;
    auto* label = megaWin && megaWin->getWinAmountLabelTagPath()
                      ? engine::cast<Label>(
                            megaWin->getCCBLayer()->getCCBLayerChildByTagPath(megaWin->getWinAmountLabelTagPath()))
                      : nullptr;
    if (!label)
        return;
    // The final amount is set first, because it is the text whose width has to fit.
    label->setString(StringUtils::formatAmount(getGameplayEngine()->getWinValue())->getText());
    const float room = label->getDimensions().width, width = label->getTextSize().width;
    // A label 300 wide with a text of 400 is scaled by 0.75. A width of 0 gives no limit to fit
    // into, so the scale stays.
    if (room > 0 && width > room)
        label->setScale(label->getScale() * room / width);
}

void Scene::showMultipleInARowWinPopup() {
    constexpr int wholeRow = 5;
    // Without a full row of five there is nothing to show, and the handler is called at once so
    // that the flow continues.
    if (getMatches() != wholeRow)
        return didHandleMultipleInARowWinPopup();
    showMultipleInARowTicker(getStepActualWin(currentStep));
}

// ---- The controls

void Scene::setAutoplayPanelVisibility(bool visible) {
    Base::setAutoplayPanelVisibility(visible);
    if (getAutoPlayContainer())
        getAutoPlayContainer()->runAction(RunTimeline::create(visible ? "Show" : "Hide", false, false));
    playSound("rozoduzederu_auto_play_tap.wav");
}

String* Scene::getAutoPlayPanelPlayButtonTitle() {
    return locator()->getLocalizer()->getString("rozoduzederu_control_bar_play");
}

String* Scene::getAutoPlayPanelStopButtonTitle() {
    return locator()->getLocalizer()->getString("rozoduzederu_control_bar_stop");
}
