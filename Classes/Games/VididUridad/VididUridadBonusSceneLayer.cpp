/*
 * Plays a bonus in which the player picks one of several treats at each step, between a welcome
 * and a summary board. The treats are laid out when the interface is ready and again at each new
 * step, then animated as they are picked or left. Closing a board takes two stages: a click starts
 * a timeline, and its end calls the method that moves on to the game or leaves it. The treats are
 * found again by one tag, which laying out and animating share.
 */
#include "Classes/Games/VididUridad/VididUridadBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Layer;
using engine::Node;
using engine::String;
using Scene = VididUridadBonusSceneLayer;

static const String defaultTimeline("Default Timeline");

// The tag of the treat inside its slot: showNewItems removes and adds under it, animateItem looks
// it up.
constexpr int itemTag = 1;

// ---- Pages

/// What moves in and out on the welcome and the summary page.
static Node* boardOf(const Node* page) {
    return page ? page->getChildByTag(1) : nullptr;
}

void Scene::initClickListeners() {
    ItemPickBonusSceneLayer::initClickListeners();
    bindButton(getStartButton(), this, &Scene::startWelcomeClicked);
    // Unlike the start button, the back button may be missing from the layout.
    if (getBackButton())
        getBackButton()->setTarget(this, &Scene::backSummaryClicked);
    // Order 10 keeps the values in front of siblings added later with the default order, as
    // showNewItems adds the treats.
    for (int item = 0; item < getItemsCount(); ++item)
        if (Node* value = getRewardValueNode(item))
            value->setZOrder(10);
}

// The first treats are laid out here, before a step has been activated, so they are already there
// when the welcome board leaves.
void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    showNewItems();
    setValueForLevelLabel();
    getBackgroundMusicChannel()->play(getBonusBackgroundMusic());
    CCBUtils::runTimeline(getHUD_CCB(), &defaultTimeline, false);
}

void Scene::onBonusStepActivated() {
    // The treats of the last step are replaced before the base activates the new one.
    showNewItems();
    ItemPickBonusSceneLayer::onBonusStepActivated();
}

void Scene::showWelcomePage() {
    ItemPickBonusSceneLayer::showWelcomePage();
    playSoundEffect(getSoundEffect_WelcomePopup_DOWN());
    moveBoard(getWelcomeLayer(), "ShowWelcome");
}

// The button is switched off first, so a second tap can't start the timeline again and enter the
// game twice. The game begins in didCloseWelcomePopup, once the board has gone.
void Scene::startWelcomeClicked(engine::Object*) {
    getStartButton()->setTouchEnabled(false);
    playSoundEffect(getSoundEffect_WelcomeStartButton());
    playSoundEffect(getSoundEffect_WelcomePopup_UP());
    TimelineRun::start(boardOf(getWelcomeLayer()), "HideWelcome", this, &Scene::didCloseWelcomePopup);
}

void Scene::showCongratulationsPage() {
    constexpr float countingSeconds = 3.5f;
    const String nothing("0");
    ItemPickBonusSceneLayer::showCongratulationsPage();
    getBackgroundMusicChannel()->stop();
    playSoundEffect(getSoundEffect_SummaryPopup());
    // The label is wrapped before it gets any text, as the number grows longer while it counts. It
    // is set to "0" at once and then reaches the whole win in 3.5 seconds.
    if (auto* label = getCongratulationsWinValueLabel()) {
        FitLabelWidthWrapper::create(label);
        setText(label, &nothing);
        countUp(label, 0, calculateWinSum(), countingSeconds, this, &Scene::convertToTotalWinValueString);
    }
    moveBoard(getCongratulationsLayer(), "ShowSummary");
}

// Works like the start button: switched off against a second tap, with the exit waiting for the
// end of the timeline.
void Scene::backSummaryClicked(engine::Object*) {
    getBackButton()->setTouchEnabled(false);
    playSoundEffect(getSoundEffect_SummaryCloseButton());
    TimelineRun::start(boardOf(getCongratulationsLayer()), "HideSummary", this, &Scene::didCloseSummaryPopup);
}

String* Scene::convertToTotalWinValueString(double value) {
    const String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

// ---- Items

void Scene::showNewItems() {
    constexpr int looks = 7;
    const String type("ccb"), appears("show");
    for (int item = 0; item < getItemsCount(); ++item) {
        // Takes the value back to its first state, as the step before may have revealed it.
        CCBUtils::runTimeline(getRewardValueNode(item), &defaultTimeline, false);
        // Slots are found by their place among the children, so the container needs at least as
        // many as there are items, in the same order.
        auto* slot = getItemsContainer()->getChildren()->at<Node>(static_cast<std::size_t>(item));
        // On the first call there is nothing to remove. Later the old treat goes before the new
        // layout is created, so a layout that can't be loaded leaves the slot empty.
        slot->removeChildByTag(itemTag);
        // The remainder is 0 to 6 and the look 1 to 7: a draw of 13 leaves 6 and gives look 7.
        // Each slot draws for itself, so looks may repeat.
        const int look = static_cast<int>(engine::lrand48() % looks) + 1;
        auto* provider = InterfaceProviderFactory::create(
            String::create(engine::formatText(getItemCCBFormatString()->getText(), look)), &type);
        if (!provider)
            continue;
        const engine::Size size = provider->getLayoutSize();
        auto* treat = Layer::create();
        treat->setTag(itemTag);
        treat->setContentSize(size);
        treat->setAnchorPoint(0.5f, 0.5f);
        provider->layoutAsSinglePage(treat, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
        // Centres the treat on the point 50, 50 of its slot: one of 80 by 60 is placed at 10, 20.
        treat->setPosition(50 - size.width / 2, 50 - size.height / 2);
        CCBUtils::runTimeline(treat, &appears, false);
        slot->addChild(treat);
    }
}

float Scene::animateItem(int item, const GameLottery* option, bool isTouched) {
    constexpr float untilTasted = 2;
    const String timeline(isTouched ? "selected" : "notselected");
    if (isTouched) {
        playSoundEffect(getSoundEffect_PlayerPicksCandy());
        // The prize is heard 2 seconds after the pick. Without an option, or with one that is no
        // multiplier, it is the sound of the game's end. Treats that weren't picked stay silent.
        playSoundEffect(
            option && option->isMultiplier() ? getSoundEffect_Prize_Multiplier() : getSoundEffect_Gameover(),
            untilTasted);
    }
    return CCBUtils::runTimeline(getItemPart(item, itemTag), &timeline, false);
}

// The option must not be null here, unlike in animateItem. One that is no multiplier ends the game
// and gets the localized text; the others show "x " and their value.
String* Scene::getRewardText(const GameLottery* option) const {
    if (!option->isMultiplier())
        return locator()->getLocalizer()->getString("vididuridad_Bonus_GameOver");
    return String::createWithFormat("x %s", StringUtils::formatRewardValue(option->getRewardValue())->getCString());
}
