/*
 * Runs the egg-picking bonus on screen: pages are built once, the background slides in, and then
 * each step page enters, takes a pick, shows what the eggs held and leaves. Timing is passed on in
 * two ways: actions animate the nodes, while the base class's handle... methods are told when to
 * go on. The two must agree in length. Eggs, shells and texts live on the step's own page and
 * leave with it, whereas light, stars, explosion and bird are put on the overlay page.
 */
#include "Classes/Games/RezEvaro/RezEvaroBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::MoveBy;
using engine::Node;
using engine::Point;
using engine::RotateBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::String;
using Base = BaseSelectionBonusWithFixedOptionsSceneLayer;
using Scene = RezEvaroBonusSceneLayer;

static constexpr float pageSeconds = 0.5f;  // for a page to come or go

// ---- Pages

void Scene::inflatePagesToLayers() {
    // Pages are addressed by these numbers, so their order matters: the steps take all numbers
    // from FirstStep on, step 0 being page 5 and step 3 page 8. A new fixed page has to go before
    // FirstStep.
    enum Page { Background, Overlay, Animation, Welcome, Congratulations, FirstStep };
    constexpr int gameplay = 5;
    setBackgroundLayer(addPage(Background, 2));
    setWelcomeLayer(addPage(Welcome, 8));
    setCongratulationsLayer(addPage(Congratulations, 13));
    setBackgroundOverlayLayer(addPage(Overlay, 3));
    setAnimationLayer(addPage(Animation, 4));
    // The array must be set before the loop, which adds each step's page to it in step order.
    setGameLayers(engine::Array::create());
    for (int step = 0; step < getStepsCount(); ++step) {
        auto* page = addPage(FirstStep + step, gameplay);
        // Without this the fades of animateStepExit and animateStepEnter would change the page
        // alone and leave its eggs fully visible.
        page->setCascadeOpacityEnabled(true);
        getGameLayers()->addObject(page);
    }
    // The label is a child of the animation page, so it can be looked up only after that page has
    // been added above.
    setWinLabel(engine::cast<engine::Label>(getAnimationLayer()->getChildByTag(400)));
}

/// From the ground up to the branch.
void Scene::showLaunchAnimation() {
    constexpr float seconds = 0.7f;
    getBackgroundMusicChannel()->play("rezevaro_music_bonus_Background.mp3");
    hidePage(getBackgroundOverlayLayer());
    hidePage(getAnimationLayer());
    // The shift is one full screen height, and it lasts as long as the timer below, so the hidden
    // pages come back just as the background stops.
    getBackgroundLayer()->runAction(MoveBy::create(seconds, {0, -getContentSize().height}));
    scheduleOnce(&Scene::launchAnimationComplete, seconds);
}

void Scene::launchAnimationComplete(float) {
    // The pages are shown again before the base is told, since what follows puts the bird and the
    // sliding nodes on them.
    showPage(getBackgroundOverlayLayer());
    showPage(getAnimationLayer());
    handleLaunchAnimatingComplete();
}

void Scene::onWellcomeScreenShown() {
    showEggLayerAppearAnimationAnimation(getWelcomeLayer());
}

void Scene::showEggLayerAppearAnimationAnimation(engine::Layer* page) {
    constexpr float partOfScreen = 0.7f;
    // Read before the appear animation starts, so that nothing it does to the scale can get into
    // the star area below.
    const float scale = page->getScale();
    showLayerScaleAppearAnimation(page, 0);
    // The area is counted in the page's own units, hence the division: on a page scaled to 0.5 it
    // is 1.4 screens, which is drawn as 0.7 of one. The check of the scale keeps the divisor above
    // zero; a page without node 103 gets no stars.
    if (const auto* middle = page->getChildByTag(103); middle && scale > 0)
        showStarAnimation(page, {.middle = middle->getPosition(),
                                 .area = getContentSize() * (partOfScreen / scale),
                                 .maxScale = 1,
                                 .forever = true,
                                 .baseDelay = 2,
                                 .delaySteps = 5});
}

void Scene::showPaperParkAppearAnimation(Node* node, float offset) const {
    if (!node)
        return;
    node->setVisible(true);
    // The node's present place is its goal: at y 200 with an offset of 500 it jumps to 700 and
    // glides back to 200. It must therefore be at rest when this is called.
    node->setPositionY(node->getPositionY() + offset);
    node->runAction(MoveBy::create(pageSeconds, {0, -offset}));
}

void Scene::onGameplayScreenShown() {
    constexpr float above = 500;
    showBird();
    // Node 400 is the win label, which comes down along with the other three.
    for (const int tag : {402, 403, 404, 400})
        showPaperParkAppearAnimation(getAnimationLayer()->getChildByTag(tag), above);
}

void Scene::showBird() {
    constexpr float above = 500;
    // Node 401 merely marks the place. Without it no bird is shown, and the rest of the screen
    // still appears.
    const auto* place = getBackgroundOverlayLayer()->getChildByTag(401);
    if (!place)
        return;
    auto* bird = AnimationHelper::show(
        {.framePathFormat = "bird_000%02d.png",
         .framesCount = 24,
         .framesPerSecond = 10,
         .firstFrame = 0,
         .width = 700},
        {.layer = getBackgroundOverlayLayer(), .position = place->getPosition() + Point{0, above}, .zOrder = 9});
    // The flight runs beside the film, so the bird flaps while it comes down from 500 above its
    // mark.
    bird->runAction(engine::MoveTo::create(pageSeconds, place->getPosition()));
}

void Scene::animateStepExit() {
    auto* page = getGameplayLayerForCurrentStep();
    // Slide and fade are separate actions on one page and run at the same time; the base gets the
    // same length and so goes on when both are over.
    page->runAction(MoveBy::create(pageSeconds, {200, 0}));
    page->runAction(engine::FadeOut::create(pageSeconds));
    handleAnimatingStepExitComplete(pageSeconds);
}

void Scene::animateStepEnter() {
    // A step page has to be a ColorLayer for this cast to hold.
    auto* page = engine::cast<engine::ColorLayer>(getGameplayLayerForCurrentStep());
    page->setOpacity(0);
    // Set back by as much as the action then adds, so the page ends exactly where it was laid out.
    page->setPositionX(page->getPositionX() - 100);
    page->runAction(MoveBy::create(pageSeconds, {100, 0}));
    page->runAction(FadeIn::create(pageSeconds));
    handleAnimatingStepEnterComplete(pageSeconds);
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    // Uses the same channel as the launch, so this track takes over from the bonus music.
    getBackgroundMusicChannel()->play("rezevaro_music_bonus_Summary.mp3");
    showEggLayerAppearAnimationAnimation(getCongratulationsLayer());
}

void Scene::onGameCompleted() {
    getBackgroundMusicChannel()->stop();
}

String* Scene::constructWinValue() {
    return String::create("$" + Base::constructWinValue()->getText());
}

String* Scene::constructTotalWinValue() {
    // The total is the win put through the multiplier, while constructWinValue above takes the
    // base's text as it is.
    return StringUtils::formatAmount(calculateMultipliedWinValue(getWinValue()), {.prefix = "$"});
}

// ---- What an egg holds

void Scene::animateSelectionResult() {
    // Both are counted from the pick. The other eggs open at 2.5 seconds and can be looked at for
    // as long again. Keep the first below the second, because the delayed call asks for the
    // current step and the selected lottery only when it runs.
    constexpr float untilOthersOpen = 2.5f, untilNextStep = 5;
    showSelectionResultAnimation(getSelectedLottery());
    playSoundEffect(getSelectedLottery()->isGameOver() ? "rezevaro_sfx_bonus_choose_GameOver.wav"
                                                       : "rezevaro_sfx_bonus_choose_Win.wav");
    scheduleOnce(&Scene::showResultForUnselectedItems, untilOthersOpen);
    handleAnimatingResultComplete(untilNextStep);
}

void Scene::showResultForUnselectedItems(float) {
    // Options are compared by address, so the selected lottery has to be one of this step's own
    // objects.
    for (const auto* option : getCurrentBonusStep()->getOptions()->all<GameLottery>())
        if (option != getSelectedLottery())
            showSelectionResultAnimation(option);
}

void Scene::showSelectionResultAnimation(const GameLottery* option) {
    // The outcomes: a picked multiplier hatches a chick and gets the light, any other pick
    // explodes, and an egg that was not picked leaves an empty shell whatever it held. All of them
    // get a text. An option without a node is passed over.
    auto* egg = getOptionNodeForLotteryFromCurrentStep(option);
    if (!egg)
        return;
    showSelectionTextAnimation(egg, option);
    if (option != getSelectedLottery() || option->isMultiplier())
        breakEgg(egg, option == getSelectedLottery());
    if (option != getSelectedLottery())
        return;
    if (option->isMultiplier())
        showSelectionLightAnimation(egg);
    else
        showSelectionBoomAnimation(egg);
}

/// A bird hatches from that which pays.
void Scene::breakEgg(Node* egg, bool withBird) const {
    auto* shell = locator()->getResourceProvider()->createSprite(withBird ? "rezevaro_bonus_chick.png"
                                                                          : "rezevaro_bonus_shell.png");
    shell->setPosition(egg->getPosition());
    shell->setScale(egg->getScaleX());
    // The egg is hidden, not removed, because its position and size are still read afterwards by
    // the light and the stars.
    egg->setVisible(false);
    constexpr int behindTheNests = -1;
    // As a child of the step's page the shell slides and fades out together with it.
    getGameplayLayerForCurrentStep()->addChild(shell, behindTheNests);
}

void Scene::showSelectionTextAnimation(const Node* egg, const GameLottery* option) {
    constexpr int zOrder = 10;
    constexpr float widest = 470;  // up to the next nest, and on tablets to the edge
    // The large red style is for the pick that ends things; the same words over an egg that was
    // not picked stay in the smaller yellow one.
    const bool isEnd = option == getSelectedLottery() && !option->isMultiplier();
    const float fontSize = isEnd ? 125 : 115;
    std::string text = locator()->getLocalizer()->format("GameOver");
    if (option->isMultiplier())
        text = "$" + StringUtils::formatAmount(calculateMultipliedWinValue(option->getRewardValue()),
                                               {.maxLength = 9, .decimals = 1})
                         ->getText();
    auto* label = engine::Label::create(text.c_str(), "Haettenschweiler", fontSize);
    label->setFillColor(isEnd ? engine::Color3{255, 96, 72} : engine::Color3{255, 214, 60});
    label->enableStroke({58, 20, 8}, 0.1f * fontSize);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(egg->getPosition());
    label->setScale(0.3f);
    label->setOpacity(0);
    // Long amounts are shrunk and short ones are not enlarged: a label 940 wide gets 0.5, one of
    // 300 stays at 1. The inner maximum avoids a division by zero for an empty label.
    const float scale = std::min(1.0f, widest / std::max(label->getContentSize().width, 1.0f));
    // The text swells from 0.3 for half a second, but has already faded in and risen clear of the
    // egg after 0.3 seconds.
    label->runAction(
        Spawn::create({ScaleTo::create(0.5f, scale), FadeIn::create(0.3f), MoveBy::create(0.3f, {0, 172})}));
    getGameplayLayerForCurrentStep()->addChild(label, zOrder);
}

void Scene::showSelectionLightAnimation(const Node* egg) {
    constexpr float width = 882;
    auto* light = locator()->getResourceProvider()->createSprite("zed_evada_light.png");
    // Brings the picture to the wanted width whatever its own size: 441 wide gives a scale of 2. A
    // picture without width keeps 1, which avoids dividing by zero.
    const float scale = light->getContentSize().width > 0 ? width / light->getContentSize().width : 1;
    light->setPosition(egg->getPosition());
    light->setScale(0.1f * scale);
    // Growing, turning and shrinking take 2.6 seconds together, so the light has removed itself
    // well before the next step is due at 5.
    light->runAction(Sequence::create({ScaleTo::create(0.3f, scale), RotateBy::create(2, 90),
                                       ScaleTo::create(0.3f, 0.1f), engine::RemoveSelf::create()}));
    getBackgroundOverlayLayer()->addChild(light, 2);
    const float part = locator()->getDeviceTypeRulePolicy()->isTablet2x() ? 1 : 0.5f;
    showStarAnimation(getBackgroundOverlayLayer(),
                      {.middle = egg->getPosition(),
                       .area = egg->getContentSize() * (part / getGameplayLayerForCurrentStep()->getScale()),
                       .maxScale = 0.5f,
                       .forever = false,
                       .baseDelay = 0,
                       .delaySteps = 2});
}

void Scene::showSelectionBoomAnimation(Node* egg) {
    // No shell replaces this egg, as breakEgg is skipped for such a pick; the explosion plays once
    // in its place.
    egg->setVisible(false);
    AnimationHelper::show(
        {.framePathFormat = "boom_000%02d.png", .framesCount = 15, .firstFrame = 0, .repeats = false, .width = 350},
        {.layer = getBackgroundOverlayLayer(), .position = egg->getPosition(), .zOrder = 9});
}

void Scene::showStarAnimation(Node* parent, const Stars& stars) {
    constexpr int count = 10, steps = 100, zOrder = 9;
    const auto draw = [] { return MathUtils::getRandomFloatNumber(1, steps) - 0.5f; };
    const auto seconds = [] { return 1 + MathUtils::getRandomFloatNumber(1, 2); };
    for (int i = 0; i < count; ++i) {
        auto* star = locator()->getResourceProvider()->createSprite("zed_evada_star.png");
        const float part = static_cast<float>(engine::arc4random() % 10) / 10 + 0.3f;
        // The random part runs from 0.3 to 1.2 in tenths. With a greatest scale of 1 the two
        // highest draws are cut to 1; with 0.5 the result lies between 0.15 and 0.6 and the cut
        // has no effect.
        const float scale = std::min(part * stars.maxScale, 1.0f), growing = seconds(), turning = seconds();
        // Both halves of a twinkle share the lengths drawn above, so a star shrinks as fast as it
        // grew, turning on in the same direction.
        const auto turn = [&](float to) {
            return Spawn::create({ScaleTo::create(growing, to), RotateBy::create(turning, 180)});
        };
        const float delay = stars.baseDelay + MathUtils::getRandomFloatNumber(1, stars.delaySteps);
        // The delay is part of the sequence, so a star that twinkles forever waits again before
        // each round.
        auto* twinkling = Sequence::create({DelayTime::create(delay), turn(scale), turn(0)});
        star->setPosition(stars.middle + Point{stars.area.width * draw(), stars.area.height * draw()});
        // Keeps the star unseen during its first delay.
        star->setScale(0);
        // Stars that twinkle once remove themselves. The endless ones stay as long as their parent
        // does. The cast gives both branches one pointer type.
        star->runAction(stars.forever ? static_cast<engine::Action*>(engine::Repeat::create(twinkling))
                                      : Sequence::create({twinkling, engine::RemoveSelf::create()}));
        parent->addChild(star, zOrder);
    }
}

// ---- The egg whose lid opens

static engine::Action* wobble(float seconds) {
    // Takes 0.2 seconds plus twice the given time. The tilt is undone, but the rise of 10 stays,
    // and the callers count on it.
    return Sequence::create(
        {MoveBy::create(0.2f, {0, 10}), RotateBy::create(seconds, 1), RotateBy::create(seconds, -1)});
}

void Scene::showEggAnimation(engine::Layer* page, float delay) {
    constexpr float seconds = 1.6f;
    auto* lid = page->getChildByTag(101);
    if (!lid)
        return;
    // Two wobbles of 0.6 seconds and two moves of 0.2 make up the 1.6 seconds above, so change
    // them together. The lid ends 50 higher: 10 + 10 + 40 - 10.
    setTopEggSideMoveAction(
        Sequence::create({wobble(0.2f), wobble(0.2f), MoveBy::create(0.2f, {0, 40}), MoveBy::create(0.2f, {0, -10})}));
    lid->runDelayedAction(getTopEggSideMoveAction(), delay);
    // An action keeps the state of the one node it runs on, so the label needs a copy to move in
    // step with the lid.
    if (auto* label = page->getChildByTag(102))
        label->runDelayedAction(getTopEggSideMoveAction()->copy(), delay);
    // Drops the stored action once the motion has run its course, delay included.
    scheduleOnce(&Scene::forgetTopEggSideMoveAction, delay + seconds);
}

void Scene::showEggCloseAnimation(engine::Layer* page, float delay) {
    // One wobble up by 10 and a drop of 60 undo the 50 gained in showEggAnimation. Each part gets
    // a sequence of its own, so no copy is needed here.
    for (const int tag : {101, 102})
        if (auto* part = page->getChildByTag(tag))
            part->runDelayedAction(Sequence::create({wobble(0.1f), MoveBy::create(0.1f, {0, -60})}), delay);
}
