/*
 * Runs a pick game over shelves of balls, one shelf for each step. Once the gameplay page is
 * shown, the shelves of earlier steps are restored with one open ball, and the current shelf
 * lights its balls one after another, enabling each button as it goes. A touch sets openedBall,
 * which stops the lighting and further touches, and opens that ball with the server's result. Half
 * a second later the rest reveal what was left, and the step is reported as complete. openedBall
 * and nextBall belong to the current step, so they have to be reset whenever a step begins.
 */
#include "Classes/Games/VezuvUdavi/VezuvUdaviBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = VezuvUdaviBonusSceneLayer;

namespace {

/// Of a ball.
enum Part { Button = 1, Reward, Picture, GreyPicture };

// The menu item lies a level below the ball's Button child. The answer may be null and is tested
// before use.
MenuItem* buttonOf(const Node* ball) {
    return engine::cast<MenuItem>(NodeUtils::getChildByTagPath(ball, Button, 1, -1));
}

// "WelcomeTitle" is looked up as "VezuvUdavi_Bonus_WelcomeTitle".
String* translated(const char* key) {
    return locator()->getLocalizer()->getString(engine::formatText("VezuvUdavi_Bonus_%s", key).c_str());
}

// The fade itself lasts a second, so after a delay of 1.5 the node is gone at 2.5 seconds. Null is
// let through, because the parts of a ball are looked up by tag.
void fadeOut(Node* node, float delay) {
    if (node)
        node->runDelayedAction(engine::FadeOut::create(1), delay);
}

}  // namespace

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    setGameplayOverlayLayer(addPage(2, 6));
    setCongratulationsLayer(addPage(3, 13));
    // Stays hidden during the welcome; startGameplay() shows it.
    hidePage(getGameplayOverlayLayer());
}

// A shelf is found by its place among the box's children, not by a tag, so their order in the
// layout has to be that of the steps. The sign is tested before the cast, which would turn -1 into
// a huge index.
Node* Scene::getShelf(int step) const {
    const auto* box = getGameplayOverlayLayer()->getChildByTag(1);
    return box && step >= 0 ? box->getChildren()->at<Node>(static_cast<std::size_t>(step)) : nullptr;
}

std::vector<Node*> Scene::getBalls(int step) const {
    const auto* shelf = getShelf(step);
    return shelf ? shelf->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (int step = 0; step < getStepsCount(); ++step)
        for (auto* ball : getBalls(step)) {
            CCBUtils::runTimeline(ball, "Default Timeline");
            if (auto* button = buttonOf(ball)) {
                button->setTarget(this, &Scene::bingoBallClicked);
                // Balls of all shelves start out disabled. activateNextBallOnShelf() enables them,
                // and just those of the current step.
                button->setEnabled(false);
            }
        }
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play("vezuvudavi_music_bonus.mp3");
}

engine::Label* Scene::getWinLabel() const {
    return engine::cast<engine::Label>(NodeUtils::getChildByTagPath(getBackgroundLayer(), 2, 2, -1));
}

void Scene::showWinBoard(bool visible) const {
    for (const int label : {1, 2})
        if (auto* node = NodeUtils::getChildByTagPath(getBackgroundLayer(), 2, label, -1))
            node->setVisible(visible);
}

void Scene::onWelcomeScreenShown() {
    // The board belongs to the background layer, not to the welcome's, so it has to be hidden by
    // itself.
    showWinBoard(false);
    setText(getWelcomeLayer()->getChildByTag(2), translated("WelcomeTitle"));
    setText(getWelcomeLayer()->getChildByTag(3), translated("WelcomeDescription"));
    setText(getWelcomeLayer()->getChildByTag(4), translated("WelcomePlay"));
}

void Scene::onWelcomeScreenHidden() {
    showWinBoard(true);
    setText(getGameplayOverlayLayer()->getChildByTag(2), translated("TaksChoose"));
    setText(NodeUtils::getChildByTagPath(getBackgroundLayer(), 2, 1, -1), translated("TotalWinText"));
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    getBackgroundMusicChannel()->play("vezuvudavi_music_bonus_summary.mp3");
    setText(getCongratulationsLayer()->getChildByTag(2), translated("CongratsTitle"));
    setText(getCongratulationsLayer()->getChildByTag(3), translated("CongratsDescription"));
    setText(getCongratulationsLayer()->getChildByTag(7), translated("CongratsExit"));
}

void Scene::onGameCompleted() {
    Base::onGameCompleted();
    getBackgroundMusicChannel()->stop();
}

String* Scene::constructWinValue() {
    // The translation must hold a single %s, as one argument is passed. Without a translation the
    // plain value is shown.
    const auto* format = translated("TotalWinFormat");
    return String::create(engine::formatText(format ? format->getText() : "%s", Base::constructWinValue()->getText()));
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers("VezuvUdavi_Bonus_CalcDesc", {"_ScatterBonusMult", "_ScatterMult", "_BonusMult", ""});
}

// ---- Shelves

/// Earlier steps show a ball each, wherever it was.
void Scene::startGameplay() {
    showPage(getGameplayOverlayLayer());
    // When play starts at index 2, shelves 0 and 1 are restored; at index 0 there is nothing to
    // restore.
    for (int step = 0; step < getStepIndex(getBonusStep()); ++step)
        restoreShelf(step);
    onBonusStepActivated();
}

void Scene::restoreShelf(int step) {
    const auto balls = getBalls(step);
    // An empty shelf would make the modulo below divide by zero.
    if (balls.empty())
        return;
    // Chosen by chance, so the open ball may stand elsewhere than the one the player touched.
    auto* opened = balls[engine::arc4random() % balls.size()];
    for (auto* ball : balls)
        ball->setVisible(ball == opened);
    animateBallOpening(opened, searchSelectedByServerGameLottery(getStep(step)));
}

void Scene::onBonusStepActivated() {
    playSoundEffect("vezuvudavi_sfx_bonus_activatedline.wav");
    moveArrows();
    // Both resets must come before the call below, which returns at once while a ball is open or
    // the count has reached the shelf's end.
    openedBall = nullptr;
    nextBall = 0;
    activateNextBallOnShelf();
}

void Scene::moveArrows() const {
    const auto* shelf = getShelf(getStepIndex(getBonusStep()));
    auto* arrows = getGameplayOverlayLayer()->getChildByTag(3);
    if (!shelf || !arrows)
        return;
    // Shelf and arrows have different parents, so the position goes through world space.
    const auto target =
        arrows->getParent()->convertToNodeSpace(shelf->getParent()->convertToWorldSpace(shelf->getPosition()));
    // Only the height is compared: arrows within half a unit of the shelf stay where they are
    // instead of running a pointless move of a second.
    if (std::abs(arrows->getPositionY() - target.y) > 0.5f)
        arrows->runAction(engine::MoveTo::create(1, target));
}

void Scene::activateNextBallOnShelf(float) {
    constexpr double gap = 0.1;
    const auto balls = getCurrentBalls();
    // A touch may come between two calls. The open ball then ends the chain, so that no button is
    // enabled after the pick.
    if (openedBall || nextBall >= balls.size())
        return;
    CCBUtils::runTimeline(balls[nextBall], "Activating Timeline");
    if (auto* button = buttonOf(balls[nextBall]))
        button->setEnabled(true);
    // Each call schedules the next, so the last of five balls lights up 0.4 seconds after the
    // first.
    if (++nextBall < balls.size())
        scheduleOnce(&Scene::activateNextBallOnShelf, gap);
}

void Scene::bingoBallClicked(engine::Object* object) {
    constexpr double untilOthersOpen = 0.5;
    if (openedBall || refusesPicks())
        return;
    for (auto* ball : getCurrentBalls())
        if (auto* button = buttonOf(ball)) {
            // The loop runs on after finding the touched ball, because every button of the shelf
            // has to be disabled.
            button->setEnabled(false);
            if (button == object)
                openedBall = ball;
        }
    if (!openedBall)
        return;
    animateBallOpening(openedBall, searchSelectedByServerGameLottery(getBonusStep()));
    gameplayElementClicked(object);
    scheduleOnce(&Scene::animateUnselectedBalls, untilOthersOpen);
}

void Scene::animateBallOpening(Node* ball, const GameLottery* option) {
    // The others open 0.5 seconds after the touch and start to fade a second later, thus at the
    // same 1.5 seconds as this label.
    constexpr float untilFade = 1.5f;
    auto* label = ball->getChildByTag(Reward);
    if (option && option->isMultiplier()) {
        setText(label, StringUtils::formatRewardValue(option->getRewardValue()));
        CCBUtils::runTimeline(ball, "Victory Timeline");
        playSoundEffect("vezuvudavi_sfx_bonus_goodpick.wav");
    } else if (option && option->isGameOver()) {
        setText(label, translated("GameOverSelected"));
        CCBUtils::runTimeline(ball, "Breaking Timeline");
        playSoundEffect("vezuvudavi_sfx_bonus_gameover.wav");
    } else {
        engine::log("\n\n>>> Unknown result\n\n");
    }
    fadeOut(label, untilFade);
}

void Scene::animateUnselectedBalls(float) {
    constexpr float untilNextStep = 1;
    auto others = getCurrentBalls();
    // The opened ball already shows its own result and must not be given one of the options left.
    std::erase(others, openedBall.getObject());
    showOptionsLeft(others, [](Node* ball, const GameLottery* option) {
        if (option->isMultiplier() || option->isGameOver()) {
            setText(ball->getChildByTag(Reward), option->isMultiplier()
                                                     ? StringUtils::formatRewardValue(option->getRewardValue())
                                                     : translated("GameOverUnselected"));
            CCBUtils::runTimeline(ball, "Left Reward Timeline");
        } else {
            engine::log("\n\n>>> Unknown result\n\n");
        }
        for (Node* part : {ball->getChildByTag(Reward), ball->getChildByTag(Picture),
                           static_cast<Node*>(buttonOf(ball)), ball->getChildByTag(GreyPicture)})
            fadeOut(part, untilNextStep);
        return 0.0f;
    });
    // The same second after which the others begin to fade.
    handleAnimatingResultComplete(untilNextStep);
}
