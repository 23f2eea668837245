/*
 * Runs the splash screen's loading bar, percentage label, changing tips and welcome voice.
 * Progress comes in through setLoadingProgress, which counts the label, then moves the progress
 * timer or, without one, sends coins into the bar. It stores lastProgress after that, because
 * label and timer still need the previous value. The voice waits for both the progress and the
 * general configuration, which may arrive in either order, so each of them tries to start it.
 */
#include "Classes/App/StartUp/SplashSceneContentLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Files/NotificationCenter.h"

using engine::Node;
using engine::ProgressTimer;
using engine::String;

namespace {

constexpr const char* configurationNotice = "GeneralConfigurationReceived";
constexpr float tipSeconds = 2, tipFadeSeconds = 0.2f;
constexpr float secondsBetweenCoins = 0.1f;

GeneralConfiguration* generalConfiguration() {
    return ApplicationBootstrapper::findGeneralConfiguration();
}

Node* childAt(const Node* node, int index) {
    return static_cast<Node*>(node->getChildren()->objectAtIndex(index));
}

void fadeChildren(const Node* parent, engine::Action* fade) {
    // Each child gets its own copy, since a running action keeps the state of the one node it runs
    // on.
    for (auto* child : *parent->getChildren())
        static_cast<Node*>(child)->runAction(fade->copy());
}

}  // namespace

SplashSceneContentLayer::SplashSceneContentLayer() : PendingMessagesLocker(true, false), PopupsLocker(true, false) {
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(
        this, &SplashSceneContentLayer::generalConfigurationReceived, configurationNotice);
}

SplashSceneContentLayer::~SplashSceneContentLayer() {
    // The configuration's notice may not have come yet, so the observer can still be registered
    // here.
    engine::NotificationCenter::sharedNotificationCenter()->removeAllObservers(this);
}

// ---- The GUI

void SplashSceneContentLayer::createGUI() {
    GUIConfigurableLayer::createGUI();
    if (auto* bar = getProgressBarNode()) {
        auto* clipping = BaseLayer::create();
        // The coins are put into this layer, which cuts them off at the edges of the bar.
        clipping->setContentSize(bar->getContentSize());
        clipping->setClipsToBounds(true);
        bar->addChild(clipping);
        progressBarClippingLayer = clipping;
    }
    if (auto* place = getBackgroundNode()) {
        auto* section = engine::Array::create({String::create("AppLoaderBackground")});
        if (auto* background = GUIConfigurablePopupLayer::create(section, engine::Point{0, 0})) {
            place->addChild(background);
            backgroundLayer = background;
        }
    }
    // Takes a configuration that was there before the layer; a later one comes through
    // generalConfigurationReceived.
    initIntroSoundConfig();
}

void SplashSceneContentLayer::updateGUI() {
    setLoadingProgress(0, 0);
    showTip(false);
}

void SplashSceneContentLayer::deleteGUI() {
    unschedule(&SplashSceneContentLayer::showAnimatedTip);
    progressBarClippingLayer = nullptr;
    backgroundLayer = nullptr;
    // The tip index and the coin counters describe the nodes that go away here. If they were kept,
    // a rebuilt GUI would place its first coin behind the old ones. introSoundPlayed stays, so the
    // voice isn't repeated.
    currentTipIndex = -1;
    framesProgress = 0;
    pendingFrameDelay = 0;
    lastFramesTime = 0;
    coinCount = 0;
    GUIConfigurableLayer::deleteGUI();
}

void SplashSceneContentLayer::onEnterTransitionDidFinish() {
    GUIConfigurableLayer::onEnterTransitionDidFinish();
    schedule(&SplashSceneContentLayer::showAnimatedTip, tipSeconds);
}

// ---- The bar

ProgressTimer* SplashSceneContentLayer::getProgressTimer() const {
    return lazyAssignmentFunc(progressTimer, this, &SplashSceneContentLayer::lazyProgressTimer);
}

ProgressTimer* SplashSceneContentLayer::lazyProgressTimer() const {
    auto* sprite = getProgressBarSprite();
    auto* timer = sprite ? NodeUtils::convertSpriteToProgressTimer(sprite) : nullptr;
    if (!timer)
        return nullptr;
    timer->setType(ProgressTimer::Type::Bar);
    // The bar grows from its left edge and only in width.
    timer->setMidpoint({0, 0.5f});
    timer->setBarChangeRate({1, 0});
    timer->setPercentage(0);
    return timer;
}

void SplashSceneContentLayer::setLoadingProgress(float progress, float seconds) {
    // Progress that comes before the GUI exists is dropped and doesn't change lastProgress.
    if (!getRootNode() || getRootNode()->getChildrenCount() == 0)
        return;
    const auto* configuration = generalConfiguration();
    const float rate = configuration ? configuration->getAppLoaderMilestoneCompletionRate() : 0;
    // A completion rate of 50 gives 2 seconds; without a configuration or a rate it is 0.2.
    const float stepSeconds = rate > 0 ? 100 / rate : 0.2f;
    auto* timer = getProgressTimer();
    if (auto* label = getProgressLabel())
        countLabel(label, progress, seconds, stepSeconds);
    // The coins get only what they haven't shown yet: a progress of 72 after 33 asks for 39
    // percent.
    if (timer)
        moveTimer(timer, progress, seconds, stepSeconds);
    else if (getProgressBarNode() && areAtlasesRetained())
        startFramesForProgress(static_cast<int>(progress - framesProgress));
    lastProgress = progress;
    tryToPlayIntroSound();
}

void SplashSceneContentLayer::moveTimer(ProgressTimer* timer, float progress, float seconds, float stepSeconds) const {
    auto* steps = engine::Array::create();
    // What the bar was on its way to comes first, quickly.
    if (timer->numberOfRunningActions() > 0 && lastProgress > 0) {
        // If the bar is still on its way to 33 when 63 in 8 seconds is asked for, a step of 0.2
        // takes it to 33, it rests for another 0.2 and then moves to 63 in 8 seconds.
        steps->addObject(engine::ProgressTo::create(stepSeconds, lastProgress));
        steps->addObject(engine::DelayTime::create(stepSeconds));
    }
    steps->addObject(engine::ProgressTo::create(seconds, progress));
    // The old actions may be stopped only now, as the test above looks for them.
    timer->stopAllActions();
    timer->runAction(engine::Sequence::create(steps));
}

void SplashSceneContentLayer::countLabel(engine::Label* label, float progress, float seconds, float stepSeconds) {
    // A jump in no time, while the label is still counting, takes two steps: as long as moveTimer
    // needs to catch up and rest.
    const float duration = seconds == 0 && label->numberOfRunningActions() > 0 ? 2 * stepSeconds : seconds;
    const auto* timer = getProgressTimer();
    // When the same progress is asked for again, lastProgress is already the target, so the count
    // starts from what the bar really shows.
    const float start = progress == lastProgress && timer ? timer->getPercentage() : lastProgress;
    label->stopAllActions();
    label->runAction(IncreaseNumberBy::create(progress - start, duration, start, this,
                                              &SplashSceneContentLayer::progressLabelFormat));
}

String* SplashSceneContentLayer::progressLabelFormat(double value) {
    return String::createWithFormat("LOADING %1.0f%%", value);
}

// ---- The bar of coins

void SplashSceneContentLayer::startFramesForProgress(int percent) {
    // Whole coins only: 25 percent gives 25 * 40 / 80 = 12, and 1 percent gives none.
    const int coins = percent * 40 / 80;
    framesProgress += static_cast<float>(percent);
    const long long now = TimeUtils::getCurrentEpochTimestamp();
    // pendingFrameDelay is the time that coins ordered earlier still need, and new coins queue
    // behind it. Twelve coins leave 1.1 seconds; if the clock has moved on by 400 since then, 0.7
    // remain. It doesn't fall below 0.
    if (pendingFrameDelay > 0 && lastFramesTime > 0 && now - lastFramesTime >= 1)
        pendingFrameDelay = std::max(0.0f, pendingFrameDelay - static_cast<float>(now - lastFramesTime) / 1000);
    for (int i = 0; i < coins; ++i)
        startNextLoaderFrame(pendingFrameDelay + static_cast<float>(i) * secondsBetweenCoins);
    if (coins > 0)
        pendingFrameDelay += static_cast<float>(coins - 1) * secondsBetweenCoins;
    lastFramesTime = now;
}

void SplashSceneContentLayer::startNextLoaderFrame(float delay) {
    const auto* bar = getProgressBarNode();
    AnimationHelper::show({.framePathFormat = getConfiguration()->getString("SpriteNames", "CoinSpriteNameFormat"),
                           .framesCount = 37,
                           .framesPerSecond = 100,
                           .repeats = false},
                          {.layer = progressBarClippingLayer,
                           .position = {bar->getContentSize().width * 0.788f + static_cast<float>(coinCount) * 8,
                                        bar->getContentSize().height * 0.5f},
                           .scale = bar->getScale() * 0.77f,
                           .delay = delay,
                           .stays = true});
    // The count runs on over all batches, so the next one starts where the last ended: after 12
    // coins the next sits 96 to the right of the first.
    ++coinCount;
}

// ---- Tips

int SplashSceneContentLayer::getRandomTipIndex() const {
    const auto* container = getTipContainer();
    const int count = container ? static_cast<int>(container->getChildrenCount()) : 0;
    // No tips give -1 and a single tip gives 0. A single tip must not get to the loop below, which
    // would never find another index.
    if (count <= 1)
        return count - 1;
    int index;
    do
        index = static_cast<int>(engine::arc4random() % static_cast<unsigned>(count));
    while (index == currentTipIndex);
    return index;
}

void SplashSceneContentLayer::showTip(bool animated) {
    const int index = getRandomTipIndex();
    if (index < 0 || index == currentTipIndex)
        return;
    const float seconds = animated ? tipFadeSeconds : 0;
    const auto* container = getTipContainer();
    if (currentTipIndex >= 0)
        fadeChildren(childAt(container, currentTipIndex), engine::FadeOut::create(seconds));
    // The new tip waits until the old one has faded out: 0.2 seconds of delay, then 0.2 of fading
    // in. Without animation both are 0.
    fadeChildren(childAt(container, index),
                 engine::Sequence::create({engine::DelayTime::create(seconds), engine::FadeIn::create(seconds)}));
    currentTipIndex = index;
}

// ---- The voice at the start

void SplashSceneContentLayer::generalConfigurationReceived(engine::Object*) {
    engine::NotificationCenter::sharedNotificationCenter()->removeObserver(this, configurationNotice);
    initIntroSoundConfig();
    // The bar may have passed the voice's starting point before the configuration came.
    tryToPlayIntroSound();
}

void SplashSceneContentLayer::initIntroSoundConfig() {
    const auto* configuration = generalConfiguration();
    if (!configuration)
        return;
    voiceOverEnabled = configuration->getEnableLoaderVoiceOver();
    // The configuration gives a fraction, while lastProgress is in percent: 0.5 becomes 50.
    voiceOverStart = configuration->getLoaderVoiceOverStartPoint() * 100;
}

void SplashSceneContentLayer::tryToPlayIntroSound() {
    if (lastProgress < voiceOverStart || !voiceOverEnabled || introSoundPlayed)
        return;
    // Set before the sound is looked up, so a configuration without one isn't asked again at each
    // progress.
    introSoundPlayed = true;
    const auto* sound = getConfiguration()->getString("Audio", "WelcomeSound");
    if (sound && !sound->isEmpty())
        locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString());
}
