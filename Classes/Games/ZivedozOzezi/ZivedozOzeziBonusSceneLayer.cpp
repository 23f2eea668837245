/*
 * Runs a bonus game in which the player opens items until one character has been found often
 * enough or nothing is left to open. Control passes from stage to stage by button callbacks and
 * scheduleOnce: welcome popup, moving gifts, gift values, HUDs, picks, summary, exit. If options
 * of the step are already selected, the first stages are skipped and those finds are laid out
 * again. Touches have an effect only while newRoundStarted is set, which happens between picks and
 * only if canGoOn agrees. The outcome comes from the step's options in their order; the touched
 * item merely shows it.
 */
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziBonusSceneLayer.h"

#include <algorithm>
#include <cstdio>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Input/Touch.h"
#include "Engine/Text/Label.h"

using engine::CallClosure;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::String;
using Base = BaseGameBonusSceneLayer;
using Scene = ZivedozOzeziBonusSceneLayer;

// Follows the tags from parent to child. A null start or a missing child gives null for the whole
// path, so callers can chain lookups and test just the result.
static Node* find(const Node* node, std::initializer_list<int> tags) {
    const Node* found = node;
    for (const int tag : tags)
        found = found ? found->getChildByTag(tag) : nullptr;
    return const_cast<Node*>(found);
}

/// For a node of another layout part.
static Point placeIn(const Node* container, const Node* node) {
    return container->convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getPosition()));
}

// Seconds from one character to the next, both when the gifts open and when the HUDs appear.
static constexpr float betweenGuests = 0.3f;

void Scene::run(const char* timeline) const {
    CCBUtils::runTimeline(mainBonusLayer, timeline);
}

// ---- The guests

int Scene::getCharacterType(const GameLottery* option) {
    // Reads the number at the end of the option's name: "ZivedozOzeziBonus3" gives 3. A missing or
    // different name gives 0, which stands for no character, as they count from 1.
    int character = 0;
    const auto* name = option ? option->getName() : nullptr;
    return name && std::sscanf(name->getCString(), "ZivedozOzeziBonus%d", &character) == 1 ? character : 0;
}

// Takes the first option of that character and drops the fraction, so 12.9 becomes 12. Without
// such an option the value is 0.
double Scene::getGiftValue(int character) const {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    for (const auto* option : options ? options->all<GameLottery>() : std::vector<GameLottery*>())
        if (getCharacterType(option) == character)
            return std::trunc(calculateMultipliedWinValue(option->getRewardValue()));
    return 0;
}

// Searches from giftsLine, so it returns null until moveGiftsIntoWindow has set it.
Node* Scene::getGift(int character) const {
    return find(giftsLine, {111, 77, character});
}

Node* Scene::getPrizeLabel(int character) const {
    return find(getGiftsLabelsContainer(), {character});
}

Node* Scene::getHUD(int character) const {
    return find(getCharacterHUDsContainer(), {character});
}

static engine::ColorLayer* fillBarOf(const Node* hud) {
    return engine::cast<engine::ColorLayer>(find(hud, {33, 1, 3, 1}));
}

void Scene::configureCharacterHUDs() {
    for (int character = 1; character <= charactersCount; ++character) {
        const Node* hud = getHUD(character);
        if (auto* label = engine::cast<Label>(find(hud, {33, 3})))
            label->setString(StringUtils::formatAmount(getGiftValue(character), {.maxLength = 5})->getText());
        // The layout holds one coloured layer for each character. Its colour is copied to two
        // sprites and the bar of the HUD; if it is missing, they keep their own.
        const auto* color = engine::cast<engine::ColorLayer>(find(mainBonusLayer, {13, character}));
        for (Node* part : {find(hud, {33, 1, 1}), find(hud, {33, 2, 1})})
            if (auto* sprite = engine::cast<engine::Sprite>(part); sprite && color)
                sprite->setColor(color->getColor());
        if (auto* bar = fillBarOf(hud)) {
            // The bar starts empty and grows by its vertical scale as the character is found.
            bar->setScaleY(0);
            if (color)
                bar->setColor(color->getColor());
        }
    }
}

// Call it after the option has been added to picks, since the count read here must include it.
// One, two and three equal finds fill the bar to 0.33, 0.66 and 1. Without animation the height is
// set at once, as needed for restored finds.
void Scene::updateCorrespondingCharacterHUD(const GameLottery* option, bool animated) {
    constexpr float heights[] = {0, 0.33f, 0.66f, 1}, seconds = 0.2f;
    Node* hud = getHUD(getCharacterType(option));
    auto* bar = fillBarOf(hud);
    const int equal = picks.count(option);
    const float height = equal < 4 ? heights[equal] : 0;
    if (animated && hud)
        CCBUtils::runTimeline(hud, "Glow HUD");
    if (bar && animated)
        bar->runAction(engine::ScaleTo::create(seconds, engine::PerAxis{1, height}));
    else if (bar)
        bar->setScaleY(height);
}

// ---- The stages

void Scene::createGUI() {
    Base::createGUI();
    // Must come before either branch, because both play timelines on the layer it builds and look
    // up nodes in it.
    handleInitialization();
    getBackgroundMusicChannel()->play(getBackgroundMusic());
    if (shouldRecoverState()) {
        // The earlier finds go back first, so that the HUD bars are already filled when the
        // picking stage appears.
        onStateRecovered();
        showCharactersInteractionStage();
    } else {
        showWelcomePage();
    }
}

void Scene::handleInitialization() {
    mainBonusLayer = engine::Layer::create();
    addChild(mainBonusLayer);
    // The layout fills the layer; the steps below it search that layer by tag and would find
    // nothing earlier.
    if (auto* provider = getInterfaceProvider())
        provider->layoutAsSinglePage(mainBonusLayer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels(mainBonusLayer);
    NodeUtils::adjustChildLabelVisualQuality(mainBonusLayer, true, true, false);
    configureCharacterHUDs();
    moveGiftsIntoWindow();
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchEnabled(true);
}

// Puts the line of gifts inside a clipping layer, so that only the part within the placeholder's
// area is seen while it moves. If either node is missing, the line stays where the layout has it.
void Scene::moveGiftsIntoWindow() {
    Node* stage = find(mainBonusLayer, {300});
    Node* placeholder = find(stage, {32});
    giftsLine = find(stage, {31});
    if (!giftsLine || !placeholder)
        return;
    auto* window = BaseLayer::create();
    placeholder->setVisible(false);
    window->setPosition(placeholder->getPosition());
    // The clipping layer itself isn't scaled, so the placeholder's scale goes into its size: a
    // width of 100 at scale 2 becomes 200.
    window->setContentSize(placeholder->getContentSize().width * placeholder->getScaleX(),
                           placeholder->getContentSize().height * placeholder->getScaleY());
    // Needed for the copied anchor point to count; otherwise the window would be placed by its
    // corner and shifted against the placeholder.
    window->setIgnoreAnchorPointForPosition(false);
    window->setAnchorPoint(placeholder->getAnchorPoint());
    window->setClipsToBounds(true);
    stage->addChild(window);
    giftsLine->removeFromParent();
    giftsLine->setPosition(window->getContentSize().width / 2, window->getContentSize().height / 2);
    window->addChild(giftsLine);
}

void Scene::showWelcomePage() {
    bindButton(getSmallCloseWelcomePopupBtn(), this, &Scene::didShowWelcomePopup);
    bindButton(getBigCloseWelcomePopupBtn(), this, &Scene::didShowWelcomePopup);
    playSoundEffect(getWelcomePopupOpenSound());
    run("Show Welcome Popup");
}

void Scene::didShowWelcomePopup(engine::Object*) {
    // Both buttons lead here, so both are switched off; a second press would start the gifts stage
    // again.
    for (auto* button : {getSmallCloseWelcomePopupBtn(), getBigCloseWelcomePopupBtn()})
        if (button)
            button->setTouchEnabled(false);
    playSoundEffect(getWelcomePopupCloseSound());
    showGiftsInteractionStage();
}

void Scene::showGiftsInteractionStage() {
    run("Show Gifts Interaction Stage");
    if (const auto* sound = getGiftsMovementSound())
        giftsMovementSound = locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString(), 1, 1, true, 0,
                                                                               "SOUND_GROUP_DEFAULT");
    CCBUtils::runTimeline(giftsLine, "Run");
    bindButton(getStopGiftsSelectionBtn(), this, &Scene::didShowGiftsInteractionStage);
    // A layout without the stop button can't be stopped by the player, so the stage ends itself
    // instead of waiting forever.
    if (!getStopGiftsSelectionBtn())
        didShowGiftsInteractionStage(nullptr);
}

// The argument is null when the stage ends itself; the cast then gives null and no button is
// switched off.
void Scene::didShowGiftsInteractionStage(engine::Object* button) {
    std::exchange(giftsMovementSound, {}).stop();
    playSoundEffect(getGiftsStopSound());
    CCBUtils::runTimeline(giftsLine, "Stop");
    if (auto* pressed = engine::cast<engine::MenuItem>(button))
        pressed->setTouchEnabled(false);
    hidePage(getStopGiftsSelectionBtnContainer());
    scheduleOnce(&Scene::showGiftsValues, getShowGiftsValuesDelay());
}

// Opens the gifts one after another and plays each value beside its gift. With three characters
// and a timeline of 1 second they start at 0, 0.3 and 0.6, so the next stage comes at 1.6. A
// character without a value label is skipped and takes up no time.
void Scene::showGiftsValues(float) {
    constexpr float untilLabelsMove = 1.9f, higher = 30;
    playSoundEffect(getGiftOpeningSound());
    playSoundEffect(getGiftsLabelsMovementSound(), untilLabelsMove);
    float delay = 0, end = 0;
    for (int character = 1; character <= charactersCount; ++character) {
        Node* label = getPrizeLabel(character);
        Node* gift = getGift(character);
        auto* value = engine::cast<Label>(find(label, {110, 11}));
        if (!value)
            continue;
        value->setString(
            "$" + StringUtils::formatAmount(getGiftValue(character), {.maxLength = 9, .decimals = 1})->getText());
        // The gift's place is read once, so a label wouldn't follow a gift that still moved.
        // Labels of odd characters sit 30 higher than those of even ones, which sets neighbouring
        // numbers apart.
        if (gift)
            label->setPosition(placeIn(label->getParent(), gift) + Point{0, character % 2 == 1 ? higher : 0});
        mainBonusLayer->runDelayedAction(CallClosure::create([label, gift] {
                                             CCBUtils::runTimeline(label, "Show Gift Value");
                                             CCBUtils::runTimeline(gift, "Open Gift");
                                         }),
                                         delay);
        const String timeline("Show Gift Value");
        end = delay + CCBUtils::getTimelineDuration(label, &timeline);
        delay += betweenGuests;
    }
    // With no labels at all, end is still 0 and the next stage follows without a wait.
    scheduleOnce(&Scene::showCharactersInteractionStage, end);
}

void Scene::showCharactersInteractionStage(float) {
    CCBUtils::runTimeline(getFirstMomentsIconCCB(), "Default Timeline");
    // On the ordinary way no option has been selected yet, so the animated timeline is chosen;
    // only a restored game takes the other.
    run(shouldRecoverState() ? "Show Characters Interaction Stage (without animation)"
                             : "Show Characters Interaction Stage");
    activateHUDs();
}

/// The prizes fly there. Then the picks begin.
void Scene::activateHUDs() {
    constexpr float flight = 0.4f, smaller = 0.9f;
    const String timeline("Show HUD");
    float delay = 0, end = 0;
    for (int character = 1; character <= charactersCount; ++character) {
        Node* hud = getHUD(character);
        Node* label = getPrizeLabel(character);
        if (!hud)
            continue;
        if (label)
            label->runDelayedAction(
                Sequence::create(
                    {engine::Spawn::create({engine::MoveTo::create(flight, placeIn(label->getParent(), hud)),
                                            engine::ScaleTo::create(flight, smaller)}),
                     engine::SetVisible::create(false)}),
                delay);
        mainBonusLayer->runDelayedAction(CallClosure::create([hud] { CCBUtils::runTimeline(hud, "Show HUD"); }),
                                         delay + flight);
        end = delay + flight + CCBUtils::getTimelineDuration(hud, &timeline);
        delay += betweenGuests;
    }
    scheduleOnce(&Scene::onNewRoundStarted, end);
}

void Scene::showSummaryPage(float) {
    playSoundEffect(getSummaryPopupSound());
    bindButton(getExitBonusGameBtn(), this, &Scene::didShowSummaryPopup);
    run("Show Summary Popup");
    countUp(getSummaryWinLabel(), 0, calculateWinSum(), getSummaryWinLabelAnimationDuration(), this,
            &Scene::constructWinAmountLabelValue);
    if (getSummaryPopupPage())
        locateShareCheckbox(getSummaryPopupPage());
    // Without an exit button nothing else would call this, and the player would be stuck on the
    // summary.
    if (!getExitBonusGameBtn())
        didShowSummaryPopup();
}

// The short wait lets the spinner be drawn before exitGame begins.
void Scene::didShowSummaryPopup(engine::Object*) {
    constexpr float untilSpinnerIsSeen = 0.1f;
    setShowsLoadingSpinner(true);
    scheduleOnce(&Scene::leave, untilSpinnerIsSeen);
}

void Scene::leave(float) {
    exitGame();
}

// ---- Items

bool Scene::isOpen(const Node* item) const {
    return std::ranges::find(selectedItems, item) != selectedItems.end();
}

// The touch is converted into the item's own space because the bounding box of child 500 is given
// there. An item without that child can't be hit. Where areas overlap, the first child wins.
Node* Scene::findItem(const engine::Touch* touch) const {
    const auto* container = getSelectionItemsContainer();
    for (auto* item : container ? container->getChildren()->all<Node>() : std::vector<Node*>())
        if (const Node* area = item->getChildByTag(500);
            area && area->getBoundingBox().containsPoint(item->convertTouchToNodeSpace(touch)))
            return item;
    return nullptr;
}

/// Null is none.
void Scene::highlight(Node* item) {
    // Moves arrive many times over the same item; returning here keeps the sound from playing
    // again each time.
    if (selectedItem == item)
        return;
    if (Node* light = find(selectedItem, {300, 23}))
        light->setVisible(false);
    selectedItem = item;
    if (Node* light = find(item, {300, 23})) {
        light->setVisible(true);
        playSoundEffect(getItemHighlightingSound());
    }
}

// The touch is accepted even while picks are closed, so its later moves still arrive and can
// highlight an item once they open.
bool Scene::ccTouchBegan(engine::Touch* touch) {
    if (newRoundStarted)
        ccTouchMoved(touch);
    return true;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    if (newRoundStarted) {
        Node* item = findItem(touch);
        // Open items, like empty space, clear the highlight, so letting go there picks nothing.
        highlight(isOpen(item) ? nullptr : item);
    }
    Base::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(engine::Touch*) {
    if (newRoundStarted && selectedItem)
        handleCharacterIconSelection(selectedItem);
}

void Scene::ccTouchCancelled(engine::Touch*) {
    if (newRoundStarted)
        highlight(nullptr);
}

// ---- Picks

void Scene::onNewRoundStarted(float) {
    // canGoOn is asked again here, so a restored game that is already finished doesn't open for
    // picks.
    newRoundStarted = canGoOn();
}

/// There is neither a winner nor the end of options or items.
bool Scene::canGoOn() const {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    const auto* container = getSelectionItemsContainer();
    return !picks.getWinner() && options && searchNextUnselectedLottery(options) && container &&
           selectedItems.size() < container->getChildren()->count();
}

// Whichever item was touched, it receives the next unselected option. Touches are shut off before
// anything else changes, and proceedToNextRound opens them again after the delay.
void Scene::handleCharacterIconSelection(Node* item) {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    auto* option = options ? searchNextUnselectedLottery(options) : nullptr;
    if (!option || refusesPicks())
        return;
    newRoundStarted = false;
    logSelectedLottery(option);
    // Marks the option as used, so that the next search moves on to the one after it and a restart
    // can find it.
    option->setIsSelected(true);
    settleBonus(getOptionIndex(getBonusStep(), option), 0);
    highlight(nullptr);
    reveal(item, option, false);
    scheduleOnce(&Scene::proceedToNextRound, getProceedToNextRoundDelay());
}

// Shared by picks and restored finds. Item and option are added together, so a position in picks
// is also the index of its item in selectedItems; proceedToNextRound relies on that.
void Scene::reveal(Node* item, GameLottery* option, bool instantly) {
    selectedItems.push_back(item);
    picks.add(option);
    setWinValue(option->getRewardValue());
    if (const Node* pictures = find(item, {300, 30}))
        for (auto* picture : pictures->getChildren()->all<Node>())
            picture->setVisible(picture->getTag() == getCharacterType(option));
    CCBUtils::runTimeline(item, instantly ? "Show selected character (instantly)" : "Show selected character");
    if (!instantly)
        playSoundEffect(getItemSelectionSound());
    updateCorrespondingCharacterHUD(option, !instantly);
}

void Scene::proceedToNextRound(float) {
    if (canGoOn())
        return onNewRoundStarted();
    // The groups hold positions of picks by option name. Only the winner's group is animated; when
    // the options or items ran out without a winner, the summary simply follows.
    for (const auto& [name, places] : picks.getGroups())
        if (picks.getWinner() && picks.getWinner()->getName()->getText() == name) {
            playSoundEffect(getItemMatchSound());
            for (const auto place : places)
                CCBUtils::runTimeline(selectedItems[place], "Show win animation");
        }
    scheduleOnce(&Scene::showSummaryPage, getShowSummaryPageDelay());
}

// ---- After a restart

bool Scene::shouldRecoverState() const {
    // One selected option is enough to tell that picking had begun. It also guarantees the step
    // that onStateRecovered uses without a check.
    return getBonusStep() && searchSelectedLottery(getBonusStep()->getOptions());
}

/// What was found before lies behind any of the items.
void Scene::onStateRecovered() {
    const auto* container = getSelectionItemsContainer();
    auto items = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    // Each find gets a random item, which is then taken from the list, so no two share one. The
    // empty check also protects the modulo from a size of 0. Nothing is logged or settled again
    // here.
    for (auto* option : searchSelectedLotteries(getBonusStep()->getOptions())->all<GameLottery>()) {
        if (items.empty())
            break;
        const auto place = items.begin() + static_cast<std::ptrdiff_t>(engine::arc4random() % items.size());
        reveal(*place, option, true);
        items.erase(place);
    }
    // The last pick had already ended the game, so this goes on to the win animation and the
    // summary.
    if (!canGoOn())
        proceedToNextRound();
}
