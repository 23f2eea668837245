#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Sound/BackgroundMusic.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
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
using engine::SpriteMenuItem;
using engine::String;
using Scene = VuzovuDirururBonusSceneLayer;

namespace tags {
constexpr int menu = 1, glass = 200, rollingPoofies = 201, win = 300, cannon = 301, startButton = 400,
              firstPoofie = 500, optionsInStep = 20, summaryWin = 700, summaryCalculation = 701,
              summaryDescription = 702, backButton = 704;
}  // namespace tags

static constexpr int ballOrder = 3, shotOrder = 4;

Scene::VuzovuDirururBonusSceneLayer()
    : PagedBonusSceneLayer({tags::win, tags::summaryWin, tags::summaryCalculation, tags::summaryDescription}) {}

// ---- Pages

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    inflatePagesToLayers();
    initClickListeners();
    initCurrentBonusStep();
    for (int step = 0; step < getStepsCount(); ++step)
        for (Node* button : getButtons(step))
            button->setVisible(!getStep(step)->getSelected());
    recoverWinValue();
    hideCongratulationsPage();
    hideWelcomePage();
    if (isBonusSettled() || !searchNextUnplayedStep())
        showCongratulationsPage();
    else
        showLaunchAnimation();
}

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setAnimationLayer(addPage(1, 3));
    setGameplayOverlayLayer(addPage(2, 4));
    setGameLayer(addPage(3, 5));
    setWelcomeLayer(addPage(4, 8));
    setCongratulationsLayer(addPage(5, 13));
    for (Node* page : {getGameLayer(), getWelcomeLayer(), getCongratulationsLayer()})
        NodeUtils::enableCascadeOpacityInTree(page, true);
    locateShareCheckbox(getCongratulationsLayer());
    assignLocalizedStringsToChildLabels();
}

Label* Scene::getWinLabel() const {
    return findLabel(getGameplayOverlayLayer(), tags::win);
}

static Node* findButton(const Node* page, int tag) {
    return NodeUtils::getChildByTagPath(page, tags::menu, tag, -1);
}

void Scene::initClickListeners() {
    bindButton(findButton(getWelcomeLayer(), tags::startButton), this, &Scene::startGameplayClicked);
    if (auto* button = engine::cast<engine::MenuItem>(findButton(getCongratulationsLayer(), tags::backButton)))
        button->setTarget(this, &Scene::backClicked);
    for (int step = 0; step < getStepsCount(); ++step)
        for (auto* button : getButtons(step)) {
            button->setTarget(this, &Scene::wonderPoofieClicked);
            button->setChecksTransparency(true);
            button->setEnabled(false);
        }
}

void Scene::onEnterTransitionDidFinish() {
    constexpr float untilMusic = 3.1f;
    const String entrance("VuzovuDirururBonusEntrance.wav");
    PagedBonusSceneLayer::onEnterTransitionDidFinish();
    playSoundEffect(&entrance);
    const auto playMusic = [this] { getBackgroundMusicChannel()->play("VuzovuDirururBonusMusic.mp3"); };
    runDelayedAction(engine::CallClosure::create(playMusic), untilMusic);
}

void Scene::showLaunchAnimation() {
    constexpr float falling = 0.5f, untilWelcome = 1.5f;
    constexpr Point way{0, 300};
    if (auto* glass = engine::cast<engine::Sprite>(getAnimationLayer()->getChildByTag(tags::glass))) {
        glass->setOpacity(0);
        glass->setPosition(glass->getPosition() + way);
        glass->runAction(engine::MoveBy::create(falling, Point() - way));
        glass->runAction(FadeTo::create(falling, 255));
    }
    getGameLayer()->runAction(Sequence::create({FadeTo::create(0, 0), FadeTo::create(1, 255)}));
    getWelcomeLayer()->runDelayedAction(engine::SetVisible::create(true), untilWelcome);
    showLayerScaleAppearAnimation(getWelcomeLayer(), untilWelcome);
}

void Scene::startGameplayClicked(engine::Object*) {
    hideWelcomePage();
    enablePooffies();
    rollPoofies();
}

void Scene::rollPoofies() {
    constexpr int frames = 99;
    auto* still = getAnimationLayer()->getChildByTag(tags::rollingPoofies);
    if (!still || !still->isVisible())
        return;
    still->setVisible(false);
    addFramesAnimation(getAnimationLayer(), still->getPosition(), String::create("roll_000%02d.png"), frames, 0.03f, 0,
                       false, ballOrder, false, still->getScale());
}

void Scene::showCongratulationsPage() {
    PagedBonusSceneLayer::showCongratulationsPage();
    showLayerScaleAppearAnimation(getCongratulationsLayer(), 0);
}

// ---- Buttons

SpriteMenuItem* Scene::getPoofieButton(int option, int step) const {
    return engine::cast<SpriteMenuItem>(
        findButton(getGameLayer(), tags::firstPoofie + tags::optionsInStep * step + option));
}

SpriteMenuItem* Scene::getPoofieButton(int option) const {
    return getPoofieButton(option, getStepIndex());
}

SpriteMenuItem* Scene::getPoofieButton(const GameLottery* option) const {
    return getPoofieButton(getOptionIndex(getBonusStep(), option));
}

std::vector<SpriteMenuItem*> Scene::getButtons(int step) const {
    std::vector<SpriteMenuItem*> buttons;
    const auto* options = getStep(step) ? getStep(step)->getOptions() : nullptr;
    for (int option = 0; options && option < static_cast<int>(options->count()); ++option)
        if (auto* button = getPoofieButton(option, step))
            buttons.push_back(button);
    return buttons;
}

GameLottery* Scene::getLottery(const Node* button) const {
    const int place = button->getTag() - tags::firstPoofie;
    const auto* step = place >= 0 ? getStep(place / tags::optionsInStep) : nullptr;
    return step && step->getOptions()
               ? step->getOptions()->at<GameLottery>(static_cast<std::size_t>(place % tags::optionsInStep))
               : nullptr;
}

void Scene::enablePooffies() {
    for (auto* button : getButtons(getStepIndex()))
        button->setEnabled(true);
    isGunBusy = false;
}

// ---- The pick

void Scene::recoverWinValue() {
    const int played = isBonusSettled() || !searchNextUnplayedStep() ? getStepsCount() : getStepIndex();
    for (int step = 0; step < played; ++step)
        if (const auto* option = getStep(step)->getSelected())
            setWinValue(getWinValue() + option->getRewardValue());
    shownWin = getWinValue();
    setText(getWinLabel(), StringUtils::formatRewardValue(shownWin));
}

void Scene::wonderPoofieClicked(engine::Object* button) {
    handleSelection(engine::cast<Node>(button));
}

void Scene::handleSelection(Node* touched) {
    constexpr float untilNextStep = 2.5f;
    auto* button = engine::cast<SpriteMenuItem>(touched);
    if (!button || isGunBusy || refusesPicks())
        return;
    isGunBusy = true;
    auto* chosen = searchSelectedByServerGameLottery(getBonusStep());
    if (chosen)
        swapLotteries(getBonusStep()->getOptions(), chosen, getLottery(button));
    setSelectedLottery(chosen);
    logSelectedLottery(chosen);
    sendSettleBonus();
    setWinValue(getWinValue() + getSelectedValue());
    showSelectionAnimation(button);
    scheduleOnce(&Scene::finishStep, untilNextStep);
}

void Scene::finishStep(float) {
    constexpr float fading = 0.5f, untilButtonsFade = 0.2f;
    for (auto* button : getButtons(getStepIndex()))
        button->runDelayedAction(FadeTo::create(fading, 0), untilButtonsFade);
    for (Node* node : resultNodes)
        if (node)
            node->runAction(Sequence::create({FadeTo::create(fading, 0), engine::RemoveSelf::create()}));
    resultNodes.clear();
    countWinUp(shownWin, 0);
    shownWin = getWinValue();
    if (hasSelectedMultiplier() && activateNextStep())
        enablePooffies();
    else
        showCongratulationsPage();
}

// ---- What it looks like

void Scene::showSelectionAnimation(SpriteMenuItem* touched) {
    constexpr float untilResult = 1, untilOthers = 1.5f;
    const String win("VuzovuDirururBonusStepWin.wav"), end("VuzovuDirururBonusStepLose.wav");
    showGunShootingAnimation(touched);
    playSoundEffect(hasSelectedMultiplier() ? &win : &end, untilResult);
    for (auto* button : getButtons(getStepIndex())) {
        button->setDisabledImage(nullptr);
        button->setEnabled(false);
        showResultLabelAnimation(button, button == touched ? untilResult : untilOthers);
    }
}

static const DeviceTypeRulePolicy* device() {
    return locator()->getDeviceTypeRulePolicy();
}

Point Scene::calculateResultValuesPoint(const Node* button) const {
    const float gap = device()->isPhone1x() ? 50 : device()->isPhone() ? 25 : 30;
    float lowest = button->getPositionY();
    for (const Node* other : getButtons(getStepIndex()))
        lowest = std::min(lowest, other->getPositionY() - other->getContentSize().height / 2);
    return {button->getPositionX(), lowest - gap};
}

void Scene::showGunShootingAnimation(const SpriteMenuItem* button) {
    constexpr int frames = 18;
    constexpr float turning = 0.2f, flight = 0.5f, untilFlight = 0.5f, untilSound = 0.35f;
    const String bang("VuzovuDirururBonusShooting.wav");
    auto* cannon = getGameplayOverlayLayer()->getChildByTag(tags::cannon);
    if (!cannon)
        return;
    const Point place = cannon->getPosition(), end = calculateResultValuesPoint(button);
    const float angle = calculateFaceRotationAngle(place, end);
    cannon->runAction(Sequence::create({engine::RotateTo::create(turning, angle), engine::SetVisible::create(false)}));
    addFramesAnimation(getGameplayOverlayLayer(), place, String::create("cannon_000%02d.png"), frames, 0.05f, turning,
                       false, shotOrder, false, cannon->getScale(), angle, 0, false, true, &Scene::showGun, this);
    playSoundEffect(&bang, untilSound);

    const auto* picture = engine::cast<String>(button->getPayload());
    auto* ball = locator()->getResourceProvider()->createSprite(picture);
    ball->setPosition(place);
    ball->runDelayedAction(engine::MoveTo::create(flight, end), untilFlight);
    getAnimationLayer()->addChild(ball, ballOrder);
    resultNodes.emplace_back(ball);
}

void Scene::showGun(engine::Object*) {
    getGameplayOverlayLayer()->getChildByTag(tags::cannon)->setVisible(true);
}

void Scene::showResultLabelAnimation(const SpriteMenuItem* button, float delay) {
    constexpr float fading = 0.3f, below = 70, strokePart = 0.05f;
    constexpr engine::Size box{300, 150};
    const auto* option = getLottery(button);
    if (!option)
        return;
    const float size = option->isMultiplier() ? 35 : 30;
    const auto* words = option->isMultiplier()
                            ? StringUtils::formatRewardValue(option->getRewardValue())
                            : locator()->getLocalizer()->getString("poofies_bonus_game_over_line_breake_title");
    auto* label = Label::create(words ? words->getCString() : "", "BlablaHawk.ttf", size, box);
    label->setFillColor({255, 156, 20});
    if (!device()->isPhone1x())
        label->enableStroke(engine::colors::black, strokePart * size);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(calculateResultValuesPoint(button) - Point{0, below});
    label->setOpacity(0);
    label->runDelayedAction(FadeTo::create(fading, 255), delay);
    getAnimationLayer()->addChild(label, ballOrder);
    resultNodes.emplace_back(label);
}
