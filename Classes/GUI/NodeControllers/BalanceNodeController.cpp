/*
 * Keeps a balance label in step with the visuals model and scatters sparkles over it when an
 * increase starts. init() subscribes to both events and then shows the present balance, so the
 * label doesn't wait for the first change. Text goes through a wrapper that is made on first use
 * and limited to the width beside the coin. Sparkles are children of the root node, and a timer
 * clears those of the latest run.
 */
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using namespace engine;

static constexpr float sparklesDuration = 4;

BalanceNodeController::~BalanceNodeController() = default;

bool BalanceNodeController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    static constexpr HiddenGiftType giftType = 4;
    // The base init() stores the root and section that the label and coin are found through. If it
    // fails, nothing has been subscribed yet.
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    auto* state = locator()->getControllers()->getVisualsModelController()->getState();
    // The callbacks hold only a weak pointer, so a subscription doesn't keep the controller alive,
    // and a late event does nothing.
    const WeakPointer<BalanceNodeController> weak = this;
    state->subscribeForBalanceUpdate(this, [weak](double balance) {
        if (weak)
            weak->showBalance(balance);
    });
    state->subscribeForBalanceIncreaseStarted(this, [weak] {
        if (weak)
            weak->showUpdatingAnimation();
    });
    updateLabelMaxWidth();
    // This text stays if the display policy gives none for the first balance.
    if (getBalanceLabel())
        getBalanceLabel()->setString("0.00");
    showBalance(state->getBalance());
    CCBUtils::runTimeline(getCoinCCB(), String::create("Default Animation Timeline"), false);
    return true;
}

void BalanceNodeController::runGlowinAnimation() {
    // Unlike the base class, this plays on a node of its own and has no other to fall back on.
    CCBUtils::runTimeline(getGlowingAnimationCCB(), getGlowingAnimationTimelineName(), false);
}

// ---- The text

void BalanceNodeController::showBalance(double balance) {
    const auto* text =
        DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(balance, String::create("Balance-NE"));
    if (text && getFitLabelWidthWrapper())
        getFitLabelWidthWrapper()->setString(text->getCString());
}

FitLabelWidthWrapper* BalanceNodeController::getFitLabelWidthWrapper() const {
    return lazyAssignmentFunc(fitLabelWidthWrapper, this, &BalanceNodeController::lazyFitLabelWidthWrapper);
}

FitLabelWidthWrapper* BalanceNodeController::lazyFitLabelWidthWrapper() const {
    // The wrapper starts with the width of this moment; if the label or coin moves later,
    // updateLabelMaxWidth() has to be called.
    return getBalanceLabel() ? FitLabelWidthWrapper::create(getBalanceLabel(), getLabelMaxWidth()) : nullptr;
}

void BalanceNodeController::updateLabelMaxWidth() {
    if (getFitLabelWidthWrapper())
        getFitLabelWidthWrapper()->setMaxWidth(getLabelMaxWidth());
}

float BalanceNodeController::getLabelMaxWidth() const {
    const auto* label = getBalanceLabel();
    const auto* coin = getCoinCCB();
    if (!label)
        return 0;
    const float width = label->getContentSize().width;
    if (!coin)
        return width;
    const Size size = coin->getContentSize();
    // The coin's far corner is taken through world space into the label's own coordinates, as the
    // two may have different parents. With a label 200 wide and that corner at x = 40, 160 remain.
    return width - label->convertToNodeSpace(coin->convertToWorldSpace({size.width, size.height})).x;
}

// ---- Sparkles

void BalanceNodeController::showUpdatingAnimation() {
    const auto* label = getBalanceLabel();
    if (!label || !getRootNode())
        return;
    const Size size = label->getSizeScaled();
    // Two sparkles for each label height that fits in the width: 300 by 40 gives 15. A label
    // without height gets none, which also avoids dividing by zero.
    const int count = size.height > 0 ? static_cast<int>(2 * size.width / size.height) : 0;
    // A new run starts a new list. Sparkles of an earlier run drop out of it, but their own
    // actions still remove them.
    sparkles = Array::create();
    for (int number = 1; number <= count; ++number)
        addSparkle(number);
    sparklesTimer.startOnce(sparklesDuration);
}

void BalanceNodeController::addSparkle(int number) {
    static constexpr float growing = 0.5f;
    static constexpr int steps = 100;
    const auto* label = getBalanceLabel();
    auto* sparkle = locator()->getResourceProvider()->createSprite("top_bar/light.png");
    if (!sparkle || sparkle->getContentSize().height <= 0)
        return;
    const Size size = label->getContentSize();  // somewhat beyond the label on each side
    // A draw of 0.65 lands in the middle of the width, since 0.65 - 0.15 = 0.5; for the height
    // that takes 0.75.
    const Point place{(MathUtils::getRandomFloatNumber(1.3f, steps) - 0.15f) * size.width,
                      (MathUtils::getRandomFloatNumber(1.5f, steps) - 0.25f) * size.height};
    getRootNode()->addChild(sparkle);
    // The place is reckoned in the label's coordinates, but the sparkle hangs on the root node, so
    // it must be converted.
    sparkle->setPosition(getRootNode()->convertToNodeSpace(label->convertToWorldSpace(place)));
    sparkle->setScale(0);
    sparkles->addObject(sparkle);
    // At its largest a sparkle is 1.6 times as high as the label on screen: for a label of 40 and
    // a picture of 32 the scale is 2.
    const float largest = 1.6f * label->getSizeScaled().height / sparkle->getContentSize().height;
    // The pause belongs to each round, so higher numbers twinkle more often: the first waits 2
    // seconds, the fourth half a second, which makes its round 1.5 seconds long.
    sparkle->runAction(
        Repeat::create(Sequence::create({DelayTime::create(2 / static_cast<float>(number)),
                                         ScaleTo::create(growing, largest), ScaleTo::create(growing, 0)})));
    sparkle->runAction(
        Sequence::create({DelayTime::create(sparklesDuration), ScaleTo::create(growing, 0), RemoveSelf::create()}));
}

void BalanceNodeController::removeUpdatingAnimationElements() {
    if (sparkles)
        for (auto* sparkle : sparkles->all<Sprite>())
            sparkle->removeFromParent();
    sparkles = nullptr;
}
