/*
 * Adds a garland, a running strip of sentences and its own jackpot popup to the shared game of
 * sevens. Garland and strip are for tablets only, so each entry to them asks for the device or
 * checks that the label exists. The strip feeds itself: a sentence crosses it, the text is
 * changed, and the same animation starts again. Around the jackpot the overrides switch the
 * garland from fast to slow to dark and leave the round itself to the base class.
 */
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/RavevU3Diamonds/RavevU3DiamondsJackpotPopupLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Ease;
using engine::String;
using Base = JackpotSevensSceneLayer;
using Scene = RavevU3DiamondsSceneLayer;
namespace easing = engine::easing;

// The order matters: places 3 and 4 are the values of Jackpot and JackpotPopup in the header.
std::span<const char* const> Scene::getEqualizerTimelines() const {
    static constexpr const char* timelines[] = {"Default Timeline", "Equalizer Spin Animation",
                                                "Equalizer Win Animation", "Equalizer Jackpot Animation",
                                                "Equalizer Jackpot Popup Animation"};
    return timelines;
}

void Scene::startGarlandAnimation(eRavevU3DiamondsGarlandAnimation animation) {
    // In the order of eRavevU3DiamondsGarlandAnimation, whose value is the index; a new animation
    // needs an entry in both, at the same place.
    static constexpr const char* timelines[] = {"Default Timeline", "Garland Regular Animation",
                                                "Garland Jackpot Slow Animation", "Garland Jackpot Fast Animation"};
    // Drops a switch-off still pending from updateCollectedCasback, which would otherwise darken
    // the animation started now.
    unschedule(&Scene::stopGarlandAnimation);
    if (isTablet())
        CCBUtils::runTimeline(getGarlandCCB(), timelines[animation]);
}

// ---- The strip

void Scene::createGUI() {
    Base::createGUI();
    if (isTablet())
        configureMotivationLabel();
}

void Scene::updateGUI() {
    Base::updateGUI();
    if (isTablet())
        runMotivationLabelAnimation();
}

void Scene::configureMotivationLabel() {
    auto* model = getMotivationLabelModel();
    // Without a model there is no strip, and motivationLabel stays null; a second call must not
    // add a second label.
    if (!model || motivationLabel)
        return;
    auto* strip = BaseLayer::create();
    strip->setContentSize(getMotivationLabelNode()->getSizeScaled());
    // The label waits and ends outside the strip's edges, so it has to be clipped there.
    strip->setClipsToBounds(true);
    getMotivationLabelNode()->addChild(strip);
    // The model only lends its look: the copy runs, and the model is hidden below.
    motivationLabel = NodeUtils::cloneLabel(model);
    strip->addChild(motivationLabel);
    model->setVisible(false);
    sentence = 0;
    updateMotivationLabelString();
}

void Scene::updateMotivationLabelString() {
    constexpr int sentences = 4;
    const std::string key = engine::formatText("ravevu3diamonds_motivation_%d", sentence);
    // A missing text leaves the former sentence in the label, but the number still moves on, so
    // one gap does not hold up the rest. The numbers run 0, 1, 2, 3 and then 0 again.
    if (const auto* text = locator()->getLocalizer()->getString(key.c_str()))
        motivationLabel->setString(text->getText());
    sentence = (sentence + 1) % sentences;
}

/// The sentence comes from the right, rests in the middle and leaves to the left; then the next one comes.
void Scene::runMotivationLabelAnimation() {
    if (!motivationLabel)
        return;
    const float strip = motivationLabel->getParent()->getSizeScaled().width;
    // Half the label's width is kept at either end so that it is wholly out of sight there. In a
    // strip 300 wide, a label 200 wide starts at 400, rests at 150 and ends at -100.
    const float half = motivationLabel->getContentSize().width / 2, y = motivationLabel->getPositionY();
    const auto moveTo = [y](float seconds, float x, easing::Curve curve) {
        return Ease::create(engine::MoveTo::create(seconds, {x, y}), curve, 1.5f);
    };
    // updateGUI may call this while a run is under way; two runs at once would pull the label both
    // ways.
    motivationLabel->stopAllActions();
    motivationLabel->setPositionX(strip + half);
    // The text changes before the method calls itself, since each run measures the width of its
    // own sentence. One run takes 1.5 + 10 + 0.8 = 12.3 seconds.
    motivationLabel->runAction(engine::Sequence::create(
        {moveTo(1.5f, strip / 2, easing::out), engine::DelayTime::create(10), moveTo(0.8f, -half, easing::in),
         engine::CallFunction::create(this, &Scene::updateMotivationLabelString),
         engine::CallFunction::create(this, &Scene::runMotivationLabelAnimation)}));
}

// ---- The jackpot

String* Scene::formatCashValue(double value) const {
    return StringUtils::formatAmount(value);
}

bool Scene::updateCollectedCasback() {
    startGarlandAnimation(Regular);
    if (!Base::updateCollectedCasback())
        return false;
    // The garland stays lit for as long as the figure takes to rise.
    scheduleOnce(&Scene::stopGarlandAnimation, getCashValueRisingDuration());
    return true;
}

engine::Node* Scene::createJackpotAnimation() {
    return createSymbolAnimation(getSymbolName("Cashback"), true, getLineDrawerBlinkStayDuration(), 1);
}

BaseGameEventPopupLayer* Scene::createJackpotPopup(double amount) {
    return RavevU3DiamondsJackpotPopupLayer::create(amount, getConfiguration(), this);
}

void Scene::handleCashBack() {
    startEqualizerAnimation(JackpotPopup);
    startGarlandAnimation(JackpotFast);
    Base::handleCashBack();
}

void Scene::showCashbackPopup(float) {
    startGarlandAnimation(JackpotSlow);
    Base::showCashbackPopup();
}

void Scene::didShowCashback() {
    showPublishTicker("Jackpot", static_cast<double>(getCollectedCashbackFromLastResponse()));
    Base::didShowCashback();
    // Set after the base method, so that these have the last word on the equalizer and the
    // garland.
    startEqualizerAnimation(Jackpot);
    stopGarlandAnimation();
}

// ---- The round

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    if (getGameplayEngine()->isScatterRound())
        playSound(getAudioFileName("sound for scatter rounds counter"));
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    // The tablet and phone layouts tag these nodes differently, and in different numbers.
    if (isTablet())
        return {getChild(getForegroundLayer(), 456), getChild(getForegroundLayer(), 457)};
    return {getChild(getForegroundLayer(), 888)};
}
