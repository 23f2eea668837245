/*
 * Shows a bonus game of several steps in which each pick can add something to a figure.
 * inflatePagesToLayers builds the layers that the other methods look their nodes up in, so it has
 * to run first. The step animations then set up texts, start their fades and pass the base class
 * the time after which it may go on. The screen callbacks show or hide the figure, the title and
 * the win sum. What the figure wears is kept only as sprites in her layer and is rebuilt from the
 * played steps when the gameplay screen appears.
 */
#include "Classes/Games/Dadado/DadadoSelectionBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::Sprite;
using engine::String;
using Base = BaseSelectionBonusWithFixedOptionsSceneLayer;
using Scene = DadadoSelectionBonusSceneLayer;

namespace tags {
// The step is added to firstAccessory, so the ball of step 3 belongs at tag 703.
constexpr int winSum = 400, title = 500, firstReward = 600, firstAccessory = 700, girl = 800, hands = 900;
}  // namespace tags

/// In the girl's layer.
enum Order { Behind = 2, Girl = 3, InFront = 4 };

/// What each step brings; the last one has only its prize.
static constexpr const char* accessories[] = {"dress", "hair", "wing", "ball"};
// `wings` is an index into accessories, while lastStep is one past its end and must never be used
// as one.
static constexpr int wings = 2, lastStep = 4;

// ---- Pages

void Scene::inflatePagesToLayers() {
    // Pages are numbered from 0 and number 3 isn't used here. Welcome is therefore 5 and the steps
    // begin at 6, so step 2 is page 8.
    enum Page { Background, WinSum, GirlPage, Congratulations = 4, Welcome, FirstStep };
    constexpr int background = 2, girl = 4, items = 5, welcome = 8, summary = 13;
    setBackgroundLayer(addPage(Background, background));
    setWinSumLayer(addPage(WinSum, background));
    setGirlLayer(addPage(GirlPage, girl));
    setWelcomeLayer(addPage(Welcome, welcome));
    setCongratulationsLayer(addPage(Congratulations, summary));
    // The array has to exist before the loop adds to it, and the girl's layer has to be set by
    // then too, because getDressedAccessory searches it.
    setGameLayers(engine::Array::create());
    for (int step = 0; step < getStepsCount(); ++step) {
        auto* page = addPage(FirstStep + step, items);
        // Lets the fades in animateStepExit and animateStepEnter, which run on the page itself,
        // reach the items and labels inside it.
        NodeUtils::enableCascadeOpacityInTree(page, true);
        getGameLayers()->addObject(page);
        hidePage(getDressedAccessory(step));
    }
    // The title belongs to the background and not to a step's page. That is why the step
    // animations have to fade it separately.
    setCurrentStepTitle(engine::cast<Label>(getBackgroundLayer()->getChildByTag(tags::title)));
    setWinLabel(engine::cast<Label>(getWinSumLayer()->getChildByTag(tags::winSum)));
    addHands();

    constexpr float seconds = 1.7f;
    // She floats 30 points up and back by the same way, 3.4 seconds for both. The moves are
    // relative and cancel out, so she doesn't drift.
    constexpr engine::Point way{0, 30};
    getGirlLayer()->runAction(engine::Repeat::create(
        engine::Sequence::create({engine::MoveBy::create(seconds, way), engine::MoveBy::create(seconds, way * -1)})));
}

void Scene::addHands() {
    Node* place = getGirlLayer()->getChildByTag(tags::hands);
    if (!place)
        return;
    // The node in the layout only marks the spot. It is hidden, and the film of 33 frames, 0 to
    // 32, takes over its position and scale.
    place->setVisible(false);
    AnimationHelper::show({.framePathFormat = "dadado/twohands_000%02d.png", .framesCount = 33, .firstFrame = 0},
                          {.layer = getGirlLayer(),
                           .position = place->getPosition(),
                           .zOrder = Girl,
                           .scale = place->getScale(),
                           .runsBack = true});
}

void Scene::playMusic(const char* file) {
    getBackgroundMusicChannel()->play(file);
}

void Scene::onWellcomeScreenShown() {
    hidePage(getGirlLayer());
    hideTitleForCurrentBonusStep();
    hidePage(getWinSumLayer());
    playMusic("dadadoBonusBackgroundMusic.mp3");
}

void Scene::onGameplayScreenShown() {
    playSoundEffect("dadadoBonusPick.wav");
    // Dresses the figure before her layer is shown, so that a game resumed in a later step appears
    // with the earlier picks in place. In the first step there is nothing to recover.
    recoverMissedItemsOnGirl();
    hideRevardValuesForCurrentBonusStep();
    showTitleForCurrentBonusStep();
    updateRevardLabelsForCurrentStep();
    showPage(getGirlLayer());
    showPage(getWinSumLayer());
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    hideTitleForCurrentBonusStep();
    hidePage(getGirlLayer());
    hidePage(getWinSumLayer());
    playMusic("dadadoBonusSummaryMusic.mp3");
}

void Scene::onGameCompleted() {
    getBackgroundMusicChannel()->stop();
    playSoundEffect("dadadoBonusGameOver.wav");
}

// ---- The title

void Scene::showTitleForCurrentBonusStep() {
    showPage(getCurrentStepTitle());
    updateTitleForCurrentBonusStep();
}

void Scene::hideTitleForCurrentBonusStep() {
    hidePage(getCurrentStepTitle());
}

void Scene::updateTitleForCurrentBonusStep() {
    // Steps count from 0 and the text keys from 1, so the first step reads
    // dadado_bonus_game_title_step_1.
    const auto key = engine::format("dadado_bonus_game_title_step_%d", getCurrentBonusStepIndex() + 1);
    setText(getCurrentStepTitle(), locator()->getLocalizer()->getString(key.c_str()));
}

// ---- Prizes

int Scene::getRevardValueNodeTag(int option, int step) const {
    return getNodeTag(tags::firstReward, option, step);
}

Label* Scene::getRevardLabel(int option) const {
    const auto* page = getGameplayLayerForCurrentStep();
    // Labels are searched on the current step's page only. No page or a negative option, as when
    // nothing is picked, gives null.
    return page && option >= 0
               ? engine::cast<Label>(page->getChildByTag(getRevardValueNodeTag(option, getCurrentBonusStepIndex())))
               : nullptr;
}

void Scene::updateRevardLabelsForCurrentStep() {
    const auto* options = getCurrentBonusStep() ? getCurrentBonusStep()->getOptions() : nullptr;
    // An option with a multiplier shows its reward; one without shows the text for the end of the
    // game. This sets texts only and leaves the labels hidden or shown as they were.
    for (std::size_t index = 0; options && index < options->count(); ++index)
        if (const auto* option = options->at<GameLottery>(index))
            setText(getRevardLabel(static_cast<int>(index)),
                    option->isMultiplier() ? StringUtils::formatRewardValue(option->getRewardValue())
                                           : locator()->getLocalizer()->getString("GameOver"));
}

void Scene::hideRevardValuesForCurrentBonusStep() {
    for (int option = 0; option < getOptionsCount(); ++option)
        hidePage(getRevardLabel(option));
}

void Scene::showRevardValuesForSelectedLottery() {
    showPage(getRevardLabel(getCurrentOptionIndex()));
}

void Scene::fadeOutUnselectedLotteries() {
    constexpr int half = 128;
    for (int option = 0; option < getOptionsCount(); ++option)
        if (auto* item = getOptionNode(option, getCurrentBonusStepIndex()))
            item->setOpacity(half);
}

// ---- The girl

Sprite* Scene::getGirl() const {
    return engine::cast<Sprite>(getGirlLayer()->getChildByTag(tags::girl));
}

Sprite* Scene::getDressedAccessory(int step) const {
    return engine::cast<Sprite>(getGirlLayer()->getChildByTag(tags::firstAccessory + step));
}

void Scene::recoverMissedItemsOnGirl() {
    for (int step = 0; step < getCurrentBonusStepIndex(); ++step) {
        const auto* played = getStep(step);
        const auto* selected = played->getSelected();
        // Stays -1 if nothing was selected or no option has the selected id. putSelectedItemOnGirl
        // then still changes the girl's own picture in the first two steps, but adds no accessory.
        int worn = -1;
        for (std::size_t option = 0; selected && option < played->getOptions()->count(); ++option)
            if (played->getOptions()->at<GameLottery>(option)->getId() == selected->getId())
                worn = static_cast<int>(option);
        putSelectedItemOnGirl(step, worn);
    }
}

/// Puts a picture where another one is.
static void takePlace(Sprite* sprite, const Sprite* other) {
    sprite->setPosition(other->getPosition());
    // Both scales are copied separately, so that a picture stretched or mirrored in the layout
    // stays that way.
    sprite->setScale(other->getScaleX(), other->getScaleY());
}

void Scene::putSelectedItemOnGirl(int step, int option) {
    constexpr int stepsThatChangeHer = 2;
    if (step < 0 || step > lastStep)
        return REPORT_ASSERTION("Incorerct index!");
    auto* pictures = locator()->getResourceProvider();
    // Steps 0 and 1 also swap the girl's own picture, for number 2 and then 3. The strong pointer
    // keeps the old sprite alive while it is replaced, and the new one gets the same tag so that
    // getGirl finds it in the next step.
    if (const StrongPointer<Sprite> girl = getGirl(); girl && step < stepsThatChangeHer) {
        auto* changed = pictures->createSprite(engine::format("dadado/dadado_bonus_girl_girl_%d.png", step + 2));
        takePlace(changed, girl);
        girl->removeFromParent();
        getGirlLayer()->addChild(changed, Girl, tags::girl);
    }
    auto* place = getDressedAccessory(step);
    // Has to come before accessories is read, which has no entry for the last step. That step,
    // like a negative option, brings no picture to wear.
    if (step == lastStep || option < 0 || !place)
        return;
    // Options count from 0 and the files from 1: step 1 with option 0 loads
    // dadado_bonus_girl_hair_1.png.
    auto* worn =
        pictures->createSprite(engine::format("dadado/dadado_bonus_girl_%s_%d.png", accessories[step], option + 1));
    takePlace(worn, place);
    place->setVisible(false);
    // The wings go behind the girl, at order 2 against her 3; the other accessories lie in front
    // of her at 4.
    getGirlLayer()->addChild(worn, step == wings ? Behind : InFront);
}

// ---- A step

void Scene::animateSelectionResult() {
    constexpr float untilOthers = 0.5f, fade = 0.5f, untilNextStep = 2;
    const bool wins = getSelectedLottery()->isMultiplier();
    const int picked = getCurrentOptionIndex();
    // The texts are set before any label is shown. The picked one appears at once, and the others
    // follow later.
    updateRevardLabelsForCurrentStep();
    if (wins)
        putSelectedItemOnGirl(getCurrentBonusStepIndex(), picked);
    playSoundEffect(wins ? "dadadoBonusWinningOption.wav" : "dadadoBonusStrikeOut.wav");
    showRevardValuesForSelectedLottery();
    fadeOutUnselectedLotteries();
    for (int option = 0; option < getOptionsCount(); ++option)
        if (auto* label = option == picked ? nullptr : getRevardLabel(option)) {
            // The label was hidden for the choice, so it is made visible but transparent and the
            // fade brings it in. It begins after 0.5 seconds and is done after 1, well within the
            // 2 seconds before the next step.
            label->setVisible(true);
            label->setOpacity(0);
            label->runDelayedAction(engine::FadeIn::create(fade), untilOthers);
        }
    handleAnimatingResultComplete(untilNextStep);
}

void Scene::animateStepExit() {
    constexpr float seconds = 1;
    for (Node* node : {static_cast<Node*>(getGameplayLayerForCurrentStep()), static_cast<Node*>(getCurrentStepTitle())})
        if (node)
            node->runAction(engine::FadeOut::create(seconds));
    playSoundEffect("dadadoBonusTransitionBetweenScreens.wav");
    // The same duration as the fades, so that the base class goes on when the page and the title
    // have gone.
    handleAnimatingStepExitComplete(seconds);
}

void Scene::animateStepEnter() {
    constexpr float seconds = 1;
    // Title and prizes are set for the new step while they are still faded out, so the change
    // isn't seen. The prizes are then hidden, or the fade below would reveal them before the
    // player picks.
    updateTitleForCurrentBonusStep();
    updateRevardLabelsForCurrentStep();
    hideRevardValuesForCurrentBonusStep();
    for (Node* node : {static_cast<Node*>(getGameplayLayerForCurrentStep()), static_cast<Node*>(getCurrentStepTitle())})
        if (node)
            node->runAction(engine::FadeIn::create(seconds));
    handleAnimatingStepEnterComplete(seconds);
}

// ---- The summary

String* Scene::constructWinValue() {
    // The base class's text for the sum is put into the localized format.
    return String::create(locator()->getLocalizer()->format("Dadado_Bonus_winTotalStringFormat",
                                                            Base::constructWinValue()->getCString()));
}

String* Scene::constructWinCalculateDescriptionValue() {
    // A scatter multiplier of 0 or 1 changes nothing worth explaining, so the plain description is
    // used; from 2 on it is the one for scatters.
    return locator()->getLocalizer()->getString(getScatterMultiplier() < 2 ? "Dadado_Bonus_CalcDesc"
                                                                           : "Dadado_Bonus_CalcDescScatter");
}
