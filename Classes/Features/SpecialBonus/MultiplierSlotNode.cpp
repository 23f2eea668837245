/*
 * Spins a strip of multiplier labels behind a frame and brings it to rest on a chosen one. A spin
 * is a chain: the strip is pulled up and dropped, a timeline of the layout plays for two seconds,
 * then stopSpinning moves the strip until the winning label is in place, and finish tells the
 * delegate. The index to stop at is read only in stopSpinning, so it can be set while the timeline
 * still plays. The nodes belong to the layout and are looked up anew when needed.
 */
#include "Classes/Features/SpecialBonus/MultiplierSlotNode.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::CallFunction;
using engine::DelayTime;
using engine::Ease;
using engine::MoveBy;
using engine::Node;
using engine::Sequence;
using engine::String;
namespace easing = engine::easing;

// Gives an empty list in place of null, so callers only have to test for emptiness.
static const engine::Array* getMultipliers() {
    const auto* multipliers = locator()->getGamesModel()->getGamesBundle()->getRouletteBonusMultipliers();
    return multipliers ? multipliers : engine::Array::create();
}

static void play(const char* sound, float delay = 0) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, delay);
}

bool MultiplierSlotNode::init(Node* container) {
    constexpr int stripTag = 3, movingStripTag = 1;
    if (!container) {
        REPORT_ASSERTION("slotContainer may not be NULL");
        return false;
    }
    slotContainer = container;
    // The conversion comes before the strips are labelled and measured, because it replaces the
    // mask node that they are looked up through.
    if (getMask())
        NodeUtils::convertToBaseLayer(getMask(), {});
    // Both strips get the same labels in the same order. The code here moves only the one with tag
    // 3.
    for (const int tag : {stripTag, movingStripTag})
        labelStrip(getMask() ? getMask()->getChildByTag(tag) : nullptr);
    // Remembered before any spin has moved the strip, for putStripBack.
    if (getStrip())
        stripPlace = getStrip()->getPosition();
    return true;
}

void MultiplierSlotNode::putStripBack() {
    if (auto* strip = getStrip()) {
        // Stopped first, as a move that is still running would carry the strip away from its place
        // again.
        strip->stopAllActions();
        strip->setPosition(stripPlace);
    }
}

// From the container to its child with tag 10, and from there to the child with tag 20, which is
// the mask.
const engine::Array* MultiplierSlotNode::getSlotFrameMaskNodeTagPath() {
    return engine::Array::create({String::create("10"), String::create("20")});
}

/// Each conversion puts another node there.
Node* MultiplierSlotNode::getMask() const {
    return slotContainer ? NodeUtils::getChildByTagPath(slotContainer, getSlotFrameMaskNodeTagPath()) : nullptr;
}

Node* MultiplierSlotNode::getStrip() const {
    constexpr int stripTag = 3;
    return getMask() ? getMask()->getChildByTag(stripTag) : nullptr;
}

void MultiplierSlotNode::labelStrip(const Node* strip) {
    const auto* multipliers = getMultipliers();
    if (!strip || !strip->getChildren() || multipliers->isEmpty())
        return;
    std::size_t index = 0;
    for (auto* node : strip->getChildren()->all<Node>()) {
        // The list repeats along the strip: values 2, 3 and 5 on seven children give X2, X3, X5,
        // X2, X3, X5, X2. The index also advances on a child that is not a label, so such a child
        // uses up a place in the run.
        const auto* multiplier = multipliers->at<engine::Dictionary>(index++ % multipliers->count());
        if (auto* label = engine::cast<engine::Label>(node); label && multiplier)
            label->setString("X" + std::to_string(StringUtils::getInt(multiplier->objectForKey("RewardValue"), 0)));
    }
}

// ---- The spin

void MultiplierSlotNode::spin() {
    constexpr float up = 50, down = -400;
    // A second call during a spin is ignored; finish opens the way for the next one.
    if (spinning || !slotContainer)
        return;
    play("SB_bellring.wav");
    spinning = true;
    // A short pull up by 50 and then a drop by 400, 1.5 seconds in all, before the timeline takes
    // over. Without a strip the timeline starts at once.
    if (auto* strip = getStrip())
        strip->runAction(Sequence::create({Ease::create(MoveBy::create(1, {0, up}), easing::out, 2),
                                           Ease::create(MoveBy::create(0.5f, {0, down}), easing::in, 2),
                                           CallFunction::create(this, &MultiplierSlotNode::startFakeSpin)}));
    else
        startFakeSpin();
    play("SB_slot_decelerate.wav", 2);
}

void MultiplierSlotNode::startFakeSpin() {
    constexpr double seconds = 2;
    if (!slotContainer)
        return;
    // Clears what still runs on this node and on the container, so that the spin timeline starts
    // alone.
    stopAllActions();
    slotContainer->stopAllActions();
    CCBUtils::runTimeline(slotContainer, String::create("spin"), false);
    // With a strip this falls 3.5 seconds after spin was called: 1.5 for the pull and 2 here. The
    // index has to be set by then.
    scheduleOnce(&MultiplierSlotNode::stopSpinningLater, seconds);
}

void MultiplierSlotNode::endFakeSpin(float) {
    if (!slotContainer)
        return;
    slotContainer->stopAllActions();
    CCBUtils::runTimeline(slotContainer, String::create("loop_lights"), false);
}

Node* MultiplierSlotNode::findWinningLabel() const {
    const Node* strip = getStrip();
    const int multipliers = static_cast<int>(getMultipliers()->count());
    // The index starts as -1, so until one is set there is no winner.
    if (!strip || multipliers == 0 || indexToStop < 1)
        return nullptr;
    // Counts back from the end in whole runs of the list. With 20 children, 6 multipliers and
    // index 2, last is 19 and last % 6 is 1, so the tag is 19 - 6 - 1 + 2 = 14.
    const int last = static_cast<int>(strip->getChildrenCount()) - 1;
    return strip->getChildByTag(last - multipliers - last % multipliers + indexToStop);
}

static engine::Action* createPulse() {
    constexpr float seconds = 0.3f, larger = 1.5f;
    // ScaleBy multiplies, so 1.5 and then 1 / 1.5 bring the label back to its size. Three rounds
    // of 0.6 seconds make 1.8.
    return engine::Repeat::create(
        Sequence::create({Ease::create(engine::ScaleBy::create(seconds, larger), easing::inOut, 2),
                          Ease::create(engine::ScaleBy::create(seconds, 1 / larger), easing::inOut, 2)}),
        3);
}

void MultiplierSlotNode::stopSpinning() {
    constexpr float frameBorders = 46, beyond = 7;
    if (!slotContainer || !spinning)
        return;
    // Scheduled ahead of the test for a winner, so the lights change to their loop even when
    // nothing was won.
    scheduleOnce(&MultiplierSlotNode::endFakeSpin, 0.2);
    // Weak, because the closure below uses the label seconds later, when the layout may have
    // dropped it.
    const WeakPointer<Node> winner = findWinningLabel();
    if (!winner)
        return finish();  // nothing was won here
    // Cut to whole points: a label at 1200.6 and a mask 155 high give 1200 + 100.5, so 1300. The
    // mask and the strip need no test here, as the winner was found through them.
    const float way =
        std::trunc(std::trunc(winner->getPositionY()) + (getMask()->getContentSize().height + frameBorders) / 2);
    // The strip runs 7 too far and comes back by 7, so it rests exactly at the computed way; the
    // bounce sounds at the far point. The pulse runs on the label and not in this sequence, so
    // finish comes 1 second after it starts.
    getStrip()->runAction(
        Sequence::create({Ease::create(MoveBy::create(5.8f, {0, -way}), easing::out, 5.5f),
                          Ease::create(MoveBy::create(0.2f, {0, -beyond}), easing::out, 2),
                          engine::CallClosure::create([] { play("SB_slot_bounce.wav"); }),
                          Ease::create(MoveBy::create(0.2f, {0, beyond}), easing::out, 2), DelayTime::create(0.2f),
                          engine::CallClosure::create([winner] {
                              if (winner)
                                  winner->runAction(createPulse());
                          }),
                          DelayTime::create(1), CallFunction::create(this, &MultiplierSlotNode::finish)}));
}

void MultiplierSlotNode::finish() {
    // Cleared before the delegate is told, so the delegate can start the next spin from within its
    // call.
    spinning = false;
    if (delegate)
        delegate->multiplierSlotDidFinishSpin();
}
