/*
 * Stages a bonus game in which a cannon fires at a picked button and the results appear below the
 * row. Pages are first handed to the base class as layers, and the nodes that move are then found
 * in them by tag. A pick starts its whole show at once: shot, ball, labels and fading are separate
 * actions whose delays count from the same moment, so a change to one time has to be checked
 * against the others. What is left of a step removes itself.
 */
#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::String;
using Base = ButtonRowsBonusSceneLayer;
using Scene = VuzovuDirururBonusSceneLayer;

namespace tags {
constexpr int glass = 200, rollingPoofies = 201, win = 300, cannon = 301;
}  // namespace tags

static constexpr int ballOrder = 3, shotOrder = 4;
// Results start to fade at this time, and the buttons 0.2 s later. It is also the delay answered
// for the win label.
static constexpr float untilNextStep = 2.5f;  // from the pick

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setAnimationLayer(addPage(1, 3));
    setGameplayOverlayLayer(addPage(2, 4));
    setGameLayer(addPage(3, 5));
    setWelcomeLayer(addPage(4, 8));
    setCongratulationsLayer(addPage(5, 13));
    // Without cascading, the fades that run on these pages would leave their children opaque.
    for (Node* page : {getGameLayer(), getWelcomeLayer(), getCongratulationsLayer()})
        NodeUtils::enableCascadeOpacityInTree(page, true);
    assignLocalizedStringsToChildLabels();
}

Label* Scene::getWinLabel() const {
    return findLabel(getGameplayOverlayLayer(), tags::win);
}

float Scene::getWinLabelDelay() const {
    return untilNextStep;
}

void Scene::onEnterTransitionDidFinish() {
    constexpr float untilMusic = 3.1f;
    Base::onEnterTransitionDidFinish();
    playSoundEffect("VuzovuDirururBonusEntrance.wav");
    const auto playMusic = [this] { getBackgroundMusicChannel()->play("VuzovuDirururBonusMusic.mp3"); };
    // Run as an action of this layer, so the captured pointer is used only while the layer can
    // still run actions.
    runDelayedAction(engine::CallClosure::create(playMusic), untilMusic);
}

void Scene::showWelcomePage() {
    constexpr float falling = 0.5f, untilWelcome = 1.5f;
    constexpr Point way{0, 300};
    if (auto* glass = engine::cast<engine::Sprite>(getAnimationLayer()->getChildByTag(tags::glass))) {
        glass->setOpacity(0);
        // Lifted by 300 first and then moved by the exact opposite, so the glass lands where the
        // page had placed it.
        glass->setPosition(glass->getPosition() + way);
        glass->runAction(engine::MoveBy::create(falling, Point() - way));
        glass->runAction(FadeTo::create(falling, 255));
    }
    // A fade of no length makes the layer transparent before the slow one begins.
    getGameLayer()->runAction(Sequence::create({FadeTo::create(0, 0), FadeTo::create(1, 255)}));
    // Hidden until its appearance starts; both calls below use the same delay of 1.5 s, so that
    // the page doesn't show at full size beforehand.
    hidePage(getWelcomeLayer());
    getWelcomeLayer()->runDelayedAction(engine::SetVisible::create(true), untilWelcome);
    showLayerScaleAppearAnimation(getWelcomeLayer(), untilWelcome);
}

void Scene::startGameplay() {
    Base::startGameplay();
    rollPoofies();
}

void Scene::rollPoofies() {
    auto* still = getAnimationLayer()->getChildByTag(tags::rollingPoofies);
    // The still picture is hidden once the film replaces it, so a second call does nothing.
    if (!still || !still->isVisible())
        return;
    still->setVisible(false);
    // 99 frames of 0.03 s each take about 3 s. Place and scale come from the still picture, so
    // that the change isn't seen.
    AnimationHelper::show({.framePathFormat = "roll_000%02d.png",
                           .framesCount = 99,
                           .framesPerSecond = 1 / 0.03f,
                           .firstFrame = 0,
                           .repeats = false},
                          {.layer = getAnimationLayer(),
                           .position = still->getPosition(),
                           .zOrder = ballOrder,
                           .scale = still->getScale(),
                           .stays = true});
}

void Scene::showCongratulationsPage() {
    Base::showCongratulationsPage();
    showLayerScaleAppearAnimation(getCongratulationsLayer(), 0);
}

// ---- The pick

void Scene::showPick(engine::SpriteMenuItem* picked) {
    // The ball lands after 1 s, and the picked button's label appears then. The other labels
    // follow at 1.5 s.
    constexpr float untilResult = 1, untilOthers = 1.5f, fading = 0.5f, untilButtonsFade = untilNextStep + 0.2f;
    showGunShootingAnimation(picked);
    playSoundEffect(hasSelectedMultiplier() ? "VuzovuDirururBonusStepWin.wav" : "VuzovuDirururBonusStepLose.wav",
                    untilResult);
    for (auto* button : getButtonsOfStep()) {
        // Taken away before the button is disabled, so that no disabled picture replaces the
        // creature while the results are shown.
        button->setDisabledImage(nullptr);
        button->setEnabled(false);
        button->runDelayedAction(FadeTo::create(fading, 0), untilButtonsFade);
        showResultLabelAnimation(button, button == picked ? untilResult : untilOthers);
    }
}

/// Until the next step.
static void addResult(Node* page, Node* result) {
    constexpr float fading = 0.5f;
    // Gone 3 s after the pick: 2.5 s of waiting and 0.5 s of fading. The label's own fading in
    // must be over before that; the latest ends at 1.8 s.
    result->runDelayedAction(Sequence::create({FadeTo::create(fading, 0), engine::RemoveSelf::create()}),
                             untilNextStep);
    page->addChild(result, ballOrder);
}

static const DeviceTypeRulePolicy* device() {
    return locator()->getDeviceTypeRulePolicy();
}

Point Scene::calculateResultValuesPoint(const Node* button) const {
    const float gap = device()->isPhone1x() ? 50 : device()->isPhone() ? 25 : 30;
    // The lowest bottom edge in the row counts for the whole step, so that results stand in one
    // line even if the creatures don't. With bottoms at 250 and 230 and a gap of 25, y is 205 for
    // both buttons. Half the height is subtracted because a button's position is taken as its
    // middle.
    float lowest = button->getPositionY();
    for (const Node* other : getButtonsOfStep())
        lowest = std::min(lowest, other->getPositionY() - other->getContentSize().height / 2);
    return {button->getPositionX(), lowest - gap};
}

void Scene::showGunShootingAnimation(const engine::SpriteMenuItem* button) {
    // The cannon turns until 0.2 s, the sound comes at 0.35 s, and the ball flies from 0.5 s to 1
    // s.
    constexpr float turning = 0.2f, flight = 0.5f, untilFlight = 0.5f, untilSound = 0.35f;
    auto* cannon = getGameplayOverlayLayer()->getChildByTag(tags::cannon);
    if (!cannon)
        return;
    const Point place = cannon->getPosition(), end = calculateResultValuesPoint(button);
    const float angle = calculateFaceRotationAngle(place, end);
    // The cannon disappears just when the film of the shot begins, as that is delayed by the
    // turning time and has the same place, scale and angle.
    cannon->runAction(Sequence::create({engine::RotateTo::create(turning, angle), engine::SetVisible::create(false)}));
    auto* shot = AnimationHelper::describe(
        {.framePathFormat = "cannon_000%02d.png", .framesCount = 18, .firstFrame = 0, .repeats = false},
        {.layer = getGameplayOverlayLayer(),
         .position = place,
         .zOrder = shotOrder,
         .scale = cannon->getScale(),
         .rotation = angle,
         .delay = turning});
    // Set before the film is added, so that its end is reported to showGun, which brings the
    // cannon back.
    shot->target = this;
    shot->completeAction = static_cast<engine::ObjectSelector>(&Scene::showGun);
    AnimationHelper::addFramesAnimation(shot);
    playSoundEffect("VuzovuDirururBonusShooting.wav", untilSound);

    // The button's payload is the name of the picture that is fired.
    const auto* picture = engine::cast<String>(button->getPayload());
    auto* ball = locator()->getResourceProvider()->createSprite(picture);
    ball->setPosition(place);
    ball->runDelayedAction(engine::MoveTo::create(flight, end), untilFlight);
    addResult(getAnimationLayer(), ball);
}

void Scene::showGun(engine::Object*) {
    // Needs no check, as a shot is made only if the cannon was found.
    getGameplayOverlayLayer()->getChildByTag(tags::cannon)->setVisible(true);
}

void Scene::showResultLabelAnimation(const engine::SpriteMenuItem* button, float delay) {
    constexpr float fading = 0.3f, below = 70, strokePart = 0.05f;
    constexpr engine::Size box{300, 150};
    // A button without a lottery option gets no label.
    const auto* option = getLottery(button);
    if (!option)
        return;
    const float size = option->isMultiplier() ? 35 : 30;
    auto* label = Label::create(describeOption(option).c_str(), "BlablaHawk.ttf", size, box);
    label->setFillColor({255, 156, 20});
    // The stroke grows with the text: 1.75 for a size of 35.
    if (!device()->isPhone1x())
        label->enableStroke(engine::colors::black, strokePart * size);
    label->setAnchorPoint(0.5f, 0.5f);
    // The ball lands at the point itself, so the text is kept 70 below it.
    label->setPosition(calculateResultValuesPoint(button) - Point{0, below});
    label->setOpacity(0);
    label->runDelayedAction(FadeTo::create(fading, 255), delay);
    addResult(getAnimationLayer(), label);
}
