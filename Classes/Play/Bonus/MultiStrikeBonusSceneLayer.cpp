/*
 * Runs a bonus game whose steps hold options in a fixed order: a touched item gets the option at
 * the current index, its effect is applied, and a settle call is sent. createGUI loads the
 * transition controller first, since the other layers are looked up below it, then replays what
 * was played before and builds the screen from the result. In play, selectionItemClicked leads
 * through showOption to moveOnToNextOption, which takes the next option, enters the next step on
 * the same page, or opens the remaining items. Lives, indices and the pending callback tie these
 * parts together.
 */
#include "Classes/Play/Bonus/MultiStrikeBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Scene = MultiStrikeBonusSceneLayer;
using Type = MultiStrikeBonusLayerType;

Scene::MultiStrikeBonusSceneLayer() = default;

// Releases the atlases of layers that are still loaded. unloadLayer takes its entry out of the
// map, so nothing is released twice.
Scene::~MultiStrikeBonusSceneLayer() {
    for (const auto& [layer, tags] : sheets)
        locator()->getAtlasManager()->releaseAtlasesByTags(tags);
}

// Null stands for a missing step or a negative index. Callers also read it as the end of a step:
// moveOnToNextOption raises the index and then tests getCurrentLottery.
GameLottery* Scene::getOption(int step, int option) const {
    const auto* options = getStep(step) ? getStep(step)->getOptions() : nullptr;
    return options && option >= 0 ? options->at<GameLottery>(static_cast<std::size_t>(option)) : nullptr;
}

// ---- Layers

Node* Scene::getSpecificLayer(Type type, int index) const {
    // The controller is the root of the lookup, so before it is loaded and after exitButtonClicked
    // has cleared it, the answer is null.
    if (type == Type::TransitionController || !getTransitionControllerLayer())
        return getTransitionControllerLayer();
    return NodeUtils::getChildByTagPath(getTransitionControllerLayer(), tagPathForLayerContainer(type, index));
}

static Node* findIn(const Node* layer, const engine::Array* path) {
    return layer ? NodeUtils::getChildByTagPath(layer, path) : nullptr;
}

Node* Scene::getSpecificMenu(Type type, int index) {
    if (type == Type::TransitionController)
        return nullptr;
    return findIn(getSpecificLayer(type, index), tagPathForMenuInLayer(type, index));
}

Node* Scene::getSpecificRewardsNode(Type type, int index) {
    return findIn(getSpecificLayer(type, index), tagPathForRewardsContainerInLayer(type, index));
}

Node* Scene::getSpecificAnimationsNode(Type type, int index) {
    return findIn(getSpecificLayer(type, index), tagPathForRewardAnimationsInLayer(type, index));
}

void Scene::loadLayer(Type type, int index) {
    const StrongPointer<engine::Array> tags = atlasDescriptionTagsForLayer(type, index);
    // Retained before the old set is released, so that a reload of the same layer doesn't leave
    // atlases common to both without a user in between.
    locator()->getAtlasManager()->retainAtlases(tags);
    if (const auto held = std::exchange(sheets[{type, index}], tags))
        locator()->getAtlasManager()->releaseAtlasesByTags(held);
    if (type == Type::TransitionController) {
        auto* layer = engine::Layer::create();
        addChild(layer);
        setTransitionControllerLayer(layer);
    }
    auto* layer = getSpecificLayer(type, index);
    if (auto* provider = layer ? InterfaceProviderFactory::create(ccbFileNameForLayer(type, index)) : nullptr)
        provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    if (!layer)
        return;
    assignLocalizedStringsToChildLabels(layer);
    NodeUtils::adjustChildLabelVisualQuality(layer, true, true, false);
    bindButtonsOnLayer(type, index);
    const String timeline("Default Timeline");
    animateNode(layer, &timeline);
    if (type == Type::CongratulationsPopup)
        locateShareCheckbox(layer);
}

void Scene::unloadLayer(Type type, int index) {
    if (auto* layer = getSpecificLayer(type, index)) {
        stopAnimatingNode(layer);
        layer->removeAllChildren();
    }
    if (const auto held = sheets.extract({type, index}))
        locator()->getAtlasManager()->releaseAtlasesByTags(held.mapped());
}

void Scene::bindButtonsOnLayer(Type type, int index) {
    static const std::map<Type, void (Scene::*)(engine::Object*)> actions = {
        {Type::Stages, &Scene::selectionItemClicked},
        {Type::CongratulationsPopup, &Scene::exitButtonClicked},
        {Type::WelcomePopup, &Scene::startButtonClicked}};
    const auto action = actions.find(type);
    const auto* menu = getSpecificMenu(type, index);
    if (menu && action != actions.end())
        for (auto* item : menu->getChildren()->all<MenuItem>())
            item->setTarget(this, action->second);
}

void Scene::setLayerMenuTouchEnabled(bool enabled, Type type, int index) {
    if (const auto* menu = getSpecificMenu(type, index))
        for (auto* item : menu->getChildren()->all<MenuItem>())
            item->setTouchEnabled(enabled);
}

void Scene::stopAnimatingNode(Node* node) {
    NodeUtils::foreachRecursively(node, [](Node* each) {
        each->stopAllActions();
        return true;
    });
}

// False means that the callback will not come, so the caller has to go on by itself, as
// animateTransition does. There is one slot: a callback given while another is pending replaces
// it.
bool Scene::animateNode(Node* node, const String* timeline, Callback callback) {
    auto* manager = node ? engine::cast<engine::AnimationManager>(node->getUserObject()) : nullptr;
    if (!manager) {
        engine::log("No animation managers in node.\n");
        return false;
    }
    if (!timeline || manager->getTimelineId(timeline->getText()) == engine::AnimationManager::noTimeline)
        return false;
    manager->setRootNode(node);
    if (callback) {
        afterTimeline = callback;
        manager->setCompletionCallback(this, &Scene::timelineFinished);
    }
    manager->run(timeline->getText());
    return true;
}

void Scene::timelineFinished() {
    // Cleared before the call, because the callback may start a timeline with a callback of its
    // own, as openingUnselectedItemsFinished does through animateTransition. Clearing afterwards
    // would wipe that one.
    if (const Callback callback = std::exchange(afterTimeline, nullptr))
        (this->*callback)();
}

// ---- Music and sounds

void Scene::setBackgroundMusic(String* name) {
    if (!name || name->isEqual(backgroundMusic))
        return;
    if (backgroundMusic)
        getBackgroundMusicChannel()->stop();
    backgroundMusic = name;
    getBackgroundMusicChannel()->play(name);
}

void Scene::playBackgroundMusicForLayer(Type type, int index) {
    setBackgroundMusic(backgroundSoundForLayer(type, index));
}

void Scene::playAppearanceSoundForLayer(Type type, int index) {
    playSoundEffect(appearanceSoundForLayer(type, index));
}

// ---- Labels

String* Scene::formatCoins(double value) const {
    return StringUtils::formatAmount(value, {.maxLength = getMaxLengthForResultBonusWinLabel(), .decimals = 1});
}

Node* Scene::getWinLabel() {
    return findIn(getSpecificLayer(Type::PermanentHUD, 0), tagPathForWinLabel());
}

Node* Scene::getLivesLabel() {
    return findIn(getSpecificLayer(Type::PermanentHUD, 0), tagPathForLivesLabel());
}

Node* Scene::getCongratsTotalWinLabel() {
    return findIn(getSpecificLayer(Type::CongratulationsPopup, 0), tagPathForCongratsWinLabel());
}

Node* Scene::getRewardLabel(const Node* reward) {
    return findIn(reward, tagPathForRewardLabel());
}

// By default animateWinValueUpdate comes back here with false. An override must not pass true, or
// the two would call each other without end.
void Scene::updateWinLabel(bool animated) {
    if (animated)
        return animateWinValueUpdate();
    setText(getWinLabel(),
            String::create(engine::formatText(winLabelFormatForUpdate(), formatCoins(getCurrentWinValue()))));
}

// An option that ends the stage parks the lives in livesForNextStage and leaves 0; the label keeps
// its old number meanwhile.
void Scene::updateLivesLabel(bool animated) {
    if (getLives() == 0 && livesForNextStage > 0)
        return;  // they are still his
    if (animated)
        return animateLivesValueUpdate();
    setText(getLivesLabel(), String::create(engine::formatText(livesLabelFormatForUpdate(), getLives())));
}

String* Scene::constructWinValue() {
    return formatCoins(getCurrentWinValue());
}

// ---- The start

void Scene::createGUI() {
    BaseGameBonusSceneLayer::createGUI();
    loadLayer(Type::TransitionController, 0);
    loadLayer(Type::PermanentHUD, 0);
    recoverState();
}

void Scene::recoverState() {
    recovering = true;
    setLastBonusStepIndex(getStepsCount() - 1);
    // The values come first, because they settle which stage constructGUI has to load.
    const bool restored = attemptValueRecovery();
    constructGUI(restored);
    recovering = false;
    updateLivesLabel(false);
    updateWinLabel(false);
    if (!restored)
        return;
    recoverGUI();
    stateRecoveryFinished();
    // Play goes on at the first option that wasn't played, which may need no touch. Otherwise only
    // the summary is left.
    if (!wasLastPickMade && getCurrentLottery())
        return movedToNextLottery(getCurrentLottery());
    setLayerMenuTouchEnabled(false, Type::Stages, getCurrentStageIndex());
    showCongratulationsPopup();
}

void Scene::constructGUI(bool restored) {
    if (restored) {
        loadLayer(Type::Stages, getCurrentStageIndex());
        setLayerMenuTouchEnabled(true, Type::Stages, getCurrentStageIndex());
        return playBackgroundMusicForLayer(Type::Stages, getCurrentStageIndex());
    }
    setCurrentStageIndex(0);
    loadLayer(Type::Stages, 0);
    setLayerMenuTouchEnabled(false, Type::Stages, 0);
    loadLayer(Type::WelcomePopup, 0);
    setLayerMenuTouchEnabled(true, Type::WelcomePopup, 0);
    playAppearanceSoundForLayer(Type::WelcomePopup, 0);
    playBackgroundMusicForLayer(Type::WelcomePopup, 0);
}

// Options come in order, so after 3 picks the first 3 items of the menu stand for options 0 to 2,
// whichever were touched.
void Scene::recoverGUI() {
    const auto* menu = getSpecificMenu(Type::Stages, getCurrentStageIndex());
    for (int index = 0; menu && index < getCurrentOptionIndex(); ++index)
        if (auto* item = menu->getChildren()->at<MenuItem>(static_cast<std::size_t>(index)))
            performGUIRecoveryOnNode(item, getOption(getCurrentBonusStepIndex(), index));
}

// openUnselectedItems goes by isEnabled, so an override has to disable the item too, or it would
// be opened again with another option.
void Scene::performGUIRecoveryOnNode(MenuItem* item, GameLottery*) {
    item->setEnabled(false);
}

/// The server marks an option that is alone in its step before it comes up.
bool Scene::wasCurrentLotteryPlayed() const {
    // The extra test keeps a lone option from being replayed too early: recovery would apply its
    // value without the settle call that moveOnToNextOption makes.
    const auto* option = getCurrentLottery();
    return option && option->getIsSelected() &&
           (getCurrentBonusStep()->getOptions()->count() > 1 || wasPlayed(getCurrentBonusStep()));
}

// Applies the played options from the current step on, without animations or settle calls. When
// the options or the lives of a step run out, it enters the next one if a pick has unlocked it.
// False means nothing was played.
bool Scene::attemptValueRecovery() {
    bool restored = false;
    while (wasCurrentLotteryPlayed()) {
        performRecoveryOnLottery(getCurrentLottery());
        restored = true;
        setCurrentOptionIndex(getCurrentOptionIndex() + 1);
        if (getCurrentLottery() && getLives() != 0)
            continue;
        wasLastPickMade = !isNextLevelUnlocked() || !getStep(getCurrentBonusStepIndex() + 1);
        if (wasLastPickMade)
            break;
        activateStep(getCurrentBonusStepIndex() + 1);
        setCurrentStageIndex(stageIndexForBonusStepIndex(getCurrentBonusStepIndex()));
        movedToNextStage(getCurrentStageIndex(), true);
        // The unlock counts for one step. Left on, it would open the step after this one unearned.
        setNextLevelUnlocked(false);
    }
    return restored;
}

void Scene::startButtonClicked(engine::Object* item) {
    engine::log("\n\n>>> Start Clicked \n\n");
    if (auto* button = engine::cast<MenuItem>(item))
        button->setEnabled(false);
    hidePage(getSpecificLayer(Type::WelcomePopup, 0));
    unloadLayer(Type::WelcomePopup, 0);
    playAppearanceSoundForLayer(Type::Stages, 0);
    playBackgroundMusicForLayer(Type::Stages, 0);
    setLayerMenuTouchEnabled(true, Type::Stages, 0);
    movedToNextLottery(getOption(0, 0));
}

// ---- What an option is worth

const StrikeEffect* Scene::findEffect(const GameLottery* option) const {
    // The first entry with this type counts. Null differs from an entry with default values: that
    // one costs a life, null leaves everything as it is.
    const auto type = RewardProtocol::getRewardTypeFromString(option->getRewardTypeString());
    for (const auto& effect : getEffects())
        if (effect.type == type)
            return &effect;
    return nullptr;
}

bool Scene::comesWithoutTouch(const GameLottery* option) const {
    const auto* options = getCurrentBonusStep() ? getCurrentBonusStep()->getOptions() : nullptr;
    return option->isSelection() && options && options->count() == 1;
}

// moveOnToNextOption comes back here for the option after this one, so several touchless options
// in a row are worked off until one needs a touch.
void Scene::movedToNextLottery(GameLottery* option) {
    if (!option || !comesWithoutTouch(option))
        return;
    performRecoveryOnLottery(option);
    updateLivesLabel(false);
    moveOnToNextOption();
}

// Grow takes off the pick's own life first: 3 lives and a value of 2 give 3 - 1 + 2 = 4. Become
// drops the old count and leaves 2.
static int livesAfter(StrikeEffect::Lives effect, int lives, int value) {
    switch (effect) {
        case StrikeEffect::Lives::LoseOne:
            return lives - 1;
        case StrikeEffect::Lives::Become:
            return value;
        case StrikeEffect::Lives::Grow:
            return lives - 1 + value;
        default:
            return lives;
    }
}

// Live picks, touchless options and the replay after a restart all come through here, so sounds or
// settle calls, which a replay must not repeat, belong elsewhere.
void Scene::performRecoveryOnLottery(GameLottery* option) {
    static constexpr StrikeEffect lives{
        .type = RewardType::Selection, .lives = StrikeEffect::Lives::Become, .opensNextStage = true};
    const auto* effect = comesWithoutTouch(option) ? &lives : findEffect(option);
    if (!effect)
        return;
    // Fractions are cut for lives, multiplier and free rounds, so 2.5 counts as 2; the win takes
    // the full value.
    const int value = static_cast<int>(option->getRewardValue());
    engine::log("\t>>> %d / %d / %d > %s %d", getCurrentStageIndex(), getCurrentBonusStepIndex(),
                getCurrentOptionIndex(), option->getRewardTypeString()->getCString(), value);
    setLives(livesAfter(effect->lives, getLives(), value));
    // Added before the multiplier changes, so a getWinOf that reads getAccumulatedMultiplier sees
    // it as it was before this option.
    if (effect->isWon) {
        setWinValue(getWinValue() + option->getRewardValue());
        setCurrentWinValue(getCurrentWinValue() + getWinOf(option));
    }
    // From a first multiplier of 1, Grow by 2 gives 3, and Multiply by 2 then gives 6.
    if (effect->multiplier == StrikeEffect::Multiplier::Grow)
        accumulatedMultiplier = getAccumulatedMultiplier() + value;
    else if (effect->multiplier == StrikeEffect::Multiplier::Multiply)
        accumulatedMultiplier = getAccumulatedMultiplier() * value;
    if (effect->givesFreeRounds)
        freeRoundsWon += value;
    if (effect->opensNextStage)
        setNextLevelUnlocked(true);
    // Zero lives make moveOnToNextOption end the step, while the rest is kept: an option that
    // costs one of 3 lives parks 2, and activateStep gives those 2 back.
    if (effect->endsStage) {
        livesForNextStage = getLives();
        setLives(0);
    }
}

void Scene::onGameCompleted() {
    if (!isBonusSettled())  // else the server has told the game itself
        giveFreeRounds(freeRoundsWon);
}

// ---- Picks

/// The container's node for this item, moved to its place.
static Node* placeAt(const MenuItem* item, const Node* container) {
    // Items and nodes are matched by their index, so both lists need the same order. Their parents
    // differ, hence the way through world space.
    const auto index = item->getParent()->getChildren()->indexOfObject(item);
    auto* node = container ? container->getChildren()->at<Node>(index) : nullptr;
    if (node)
        node->setPosition(container->convertToNodeSpace(item->getParent()->convertToWorldSpace(item->getPosition())));
    return node;
}

// The reward's timeline gets the callback if it starts, otherwise the animation's, so that the
// game doesn't move on twice for one pick. Without a callback the answer is false.
bool Scene::showOption(MenuItem* item, GameLottery* option, bool selected, Callback callback) {
    const int stage = getCurrentStageIndex();
    bool attached = false;
    const auto* reward = timelineNameForLotteryReward(option, selected);
    if (auto* node = reward ? placeAt(item, getSpecificRewardsNode(Type::Stages, stage)) : nullptr) {
        setText(getRewardLabel(node), rewardStringLorLottery(option));
        attached = animateNode(node, reward, callback) && callback;
        if (selected)
            launchedPickedItemAnimation(node, option, callback);
    }
    const auto* animation = timelineNameForLotteryAnimation(option, selected);
    if (auto* node = animation ? placeAt(item, getSpecificAnimationsNode(Type::Stages, stage)) : nullptr)
        attached = (animateNode(node, animation, attached ? nullptr : callback) && callback) || attached;
    return attached;
}

void Scene::selectionItemClicked(engine::Object* pressed) {
    auto* item = engine::cast<MenuItem>(pressed);
    auto* option = getCurrentLottery();
    if (afterTimeline || !item || !option || refusesPicks())
        return;  // the pick before is still being shown
    lastItemPressed = item;
    item->setEnabled(false);
    updateValues(option, item);
    updateWinLabel(true);
    updateLivesLabel(true);
    // Read after updateValues, so these are the lives after this pick. If nothing waits, no
    // callback is attached, and the game moves on at the end of this method while the animation
    // plays.
    const bool waits = getLives() == 0 || !isAutoMoveToNextLotteryAfterSelection();
    const bool attached = showOption(item, option, true, waits ? &Scene::animationFinishedCallback : nullptr);
    playSoundEffect(selectionSoundForLottery(option));
    if (getLives() == 0)
        setLayerMenuTouchEnabled(false, Type::Stages, getCurrentStageIndex());
    if (!attached)
        animationFinishedCallback();
}

void Scene::sendSettleBonus() {
    if (getCurrentLottery())
        settleBonus(getCurrentLottery()->getId(), getCurrentBonusStepIndex());
}

void Scene::moveOnToNextOption() {
    // Goes first, since it reads the current option; once the index has moved, it would report the
    // next one.
    sendSettleBonus();
    setCurrentOptionIndex(getCurrentOptionIndex() + 1);
    if (getLives() != 0 && getCurrentLottery())
        return movedToNextLottery(getCurrentLottery());
    const int next = getCurrentBonusStepIndex() + 1;
    // A step on the page already shown needs no transition, say step 1 on stage 0 after a lone
    // option in step 0 gave the lives. The stage may be asked for a step past the last, as getStep
    // is tested afterwards.
    const bool staysOnPage = isNextLevelUnlocked() && stageIndexForBonusStepIndex(next) <= getCurrentStageIndex();
    if (!staysOnPage || !getStep(next))
        return openUnselectedItems();
    activateStep(next);
    setNextLevelUnlocked(false);
    movedToNextBonusStep(getStep(next));
    movedToNextLottery(getCurrentLottery());
}

void Scene::activateStep(int index) {
    setCurrentBonusStepIndex(index);
    setCurrentOptionIndex(0);
    if (livesForNextStage > 0)
        setLives(std::exchange(livesForNextStage, 0));
}

// ---- The end of a step

void Scene::openUnselectedItems() {
    bool attached = false;
    // The index is already past the last pick, so the closed items get the unused options: after 3
    // picks, the first one gets option 3.
    int index = getCurrentOptionIndex();
    if (const auto* menu = getSpecificMenu(Type::Stages, getCurrentStageIndex()))
        for (auto* item : menu->getChildren()->all<MenuItem>())
            if (item->isEnabled())
                attached = openUnselectedItem(item, getOption(getCurrentBonusStepIndex(), index++), !attached);
    if (!attached)
        openingUnselectedItemsFinished();
}

// Answers true when no callback was wanted, so that in openUnselectedItems attached stays true
// once one item carries it.
bool Scene::openUnselectedItem(MenuItem* item, GameLottery* option, bool attachCallback) {
    item->setEnabled(false);
    const Callback callback = attachCallback ? &Scene::openingUnselectedItemsFinished : nullptr;
    return (option && showOption(item, option, false, callback)) || !attachCallback;
}

void Scene::openingUnselectedItemsFinished() {
    if (isNextLevelUnlocked() && getStep(getCurrentBonusStepIndex() + 1))
        openNextStage();
    else
        scheduleOnce(&Scene::showCongratulationsPopup, getCongratsPopupDisplayDelay());
}

// The new stage has to follow the current one directly, because the page to leave is found as
// stage - 1. Both pages stay loaded and blocked while the timeline runs.
void Scene::openNextStage() {
    activateStep(getCurrentBonusStepIndex() + 1);
    const int stage = stageIndexForBonusStepIndex(getCurrentBonusStepIndex());
    setCurrentStageIndex(stage);
    loadLayer(Type::Stages, stage);
    playBackgroundMusicForLayer(Type::Stages, stage);
    playAppearanceSoundForLayer(Type::Stages, stage);
    setLayerMenuTouchEnabled(false, Type::Stages, stage - 1);
    setLayerMenuTouchEnabled(false, Type::Stages, stage);
    setNextLevelUnlocked(false);
    animateTransition(stage - 1, stage);
}

void Scene::animateTransition(int from, int to) {
    if (animateNode(getTransitionControllerLayer(), timelineNameForTransition(from, to),
                    &Scene::stageTransitionFinished))
        return;
    engine::log("No such an animation timeline");
    stageTransitionFinished();
}

// The old page can go now that the transition is over. movedToNextLottery has to come last: it may
// take an option at once and move the game on.
void Scene::stageTransitionFinished() {
    const int stage = getCurrentStageIndex();
    setLayerMenuTouchEnabled(true, Type::Stages, stage);
    unloadLayer(Type::Stages, stage - 1);
    updateLivesLabel(false);
    movedToNextStage(stage, false);
    movedToNextBonusStep(getStep(getCurrentBonusStepIndex()));
    movedToNextLottery(getCurrentLottery());
}

void Scene::showCongratulationsPopup(float) {
    loadLayer(Type::CongratulationsPopup, 0);
    playBackgroundMusicForLayer(Type::CongratulationsPopup, 0);
    playAppearanceSoundForLayer(Type::CongratulationsPopup, 0);
    setText(getCongratsTotalWinLabel(), constructWinValue());
}

// The pages go before the controller, as getSpecificLayer finds them below it; the other way round
// their nodes would be out of reach.
void Scene::exitButtonClicked(engine::Object*) {
    unloadLayer(Type::Stages, getCurrentStageIndex());
    unloadLayer(Type::CongratulationsPopup, 0);
    unloadLayer(Type::PermanentHUD, 0);
    unloadLayer(Type::TransitionController, 0);
    if (auto* layer = getTransitionControllerLayer())
        layer->removeFromParent();
    setTransitionControllerLayer(nullptr);
    exitGame();
}
