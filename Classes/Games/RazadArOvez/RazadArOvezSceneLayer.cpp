/*
 * Adapts the classic slot machine to a layout whose first and last reel stand lower. One distance,
 * getLowering, moves the reels, their rectangles and the mist, so these stay in line with each
 * other. The file also sets the rhythm in which reels stop, picks the sound of a winning line, and
 * lets ghosts rise from the control bar before the bonus. For these, showBonusAnimation adds up
 * bonusFlightDelay and getBonusAnimationDuration reads it, so the duration holds only once the
 * animation has been set up.
 */
#include "Classes/Games/RazadArOvez/RazadArOvezSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Scene = RazadArOvezSceneLayer;

// ---- The lower reels

float Scene::getLowering() const {
    // The share of the machine's height is divided by the number of reels: 500 high with five
    // reels gives 500 * 0.64 / 5 = 64 on phones and 60 on tablets.
    constexpr float onPhones = 0.64f, onTablets = 0.6f;
    return getSlotMachineSize().height * (isTablet() ? onTablets : onPhones) / static_cast<float>(getReelsCount());
}

Point Scene::slotMachineGetReelPositionOffset(Machine*, int reel) {
    return {0, isLowerReel(reel) ? -getLowering() : 0};
}

// Has to move by the same distance as slotMachineGetReelPositionOffset, or whatever is placed by
// this rectangle would miss the outer reels.
engine::Rect Scene::getReelRect(int reel) const {
    engine::Rect rect = Base::getReelRect(reel);
    if (isLowerReel(reel))
        rect.origin.y -= getLowering();
    return rect;
}

void Scene::configureLayers() {
    constexpr float partOfOuterReels = 0.75f;  // their upper ends lie behind the bats
    Base::configureLayers();
    getSlotMachineLayer()->setClipsToBounds(false);  // the reels do
    if (Node* mist = getMistLayer()) {
        // The mist moves down and grows by the same amount, so that it reaches the lower ends of
        // the outer reels.
        mist->setPosition(mist->getPosition() - Point{0, getLowering()});
        mist->setContentSize({getSlotMachineSize().width, getSlotMachineSize().height + getLowering()});
    }
    // The flames are tagged with the index of their reel. Only their height shrinks; the width
    // stays.
    for (const int reel : {0, getReelsCount() - 1})
        if (Node* flames = getGoingCrazyAnimationLayer()->getChildByTag(reel))
            flames->setScale(flames->getScaleX(), flames->getScaleY() * partOfOuterReels);
}

// ---- How the reels move

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    constexpr int firstCrazyOne = 2;
    // The first two reels keep their usual gap even in crazy mode. From the third on the gap
    // widens with each reel: with the default settings 1.7 for reel 2, 1.9 for reel 3 and 2.1 for
    // reel 4.
    if (!isGoingCrazyModeEnabled() || reel < firstCrazyOne)
        return getUsualReelStoppingGap(machine, reel);
    return getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazy() +
           getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionFixed() +
           getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionToEachNextReel() *
               static_cast<float>(reel - firstCrazyOne);
}

// The settings are factors on the base value, so their default of 1 changes nothing.
float Scene::slotMachineGetReelDeceleration(Machine* machine, int reel) {
    return Base::slotMachineGetReelDeceleration(machine, reel) *
           (reel == 0 ? getReelStoppingGapInNonStoppingMode_NormalReelDecelerationFirstReel()
                      : getReelStoppingGapInNonStoppingMode_NormalReelDecelerationOtherReel());
}

// ---- Ghosts

static float drawBetween(float from, float to) {
    constexpr int steps = 101;
    return from + MathUtils::getRandomFloatNumber(to - from, steps);
}

void Scene::showBonusAnimation() {
    constexpr int ghosts = 4;
    constexpr float scale = 0.75f, untilFirst = 0.85f, pauseOfLast = 0.35f, rising = 0.45f, height = 0.7f, fading = 1;
    Node* bar = getControlBar();
    const engine::Size size = bar ? bar->getContentSize() : engine::Size();
    // The sum is kept in a field and must start afresh, or each further bonus would wait longer
    // than the one before.
    bonusFlightDelay = 0;
    for (int ghost = 0; ghost < ghosts && bar; ++ghost) {
        Sprite* sprite = getResourceProvider()->createSprite("razadarovez/ghost1.png");
        const float appearing = drawBetween(0.35f, 0.45f);
        // The delay grows from ghost to ghost, so they leave one after another, and the last
        // hesitates a little longer. Its delay comes to between 0.75 and 1.15 seconds.
        bonusFlightDelay += drawBetween(0.1f, 0.2f) + (ghost == ghosts - 1 ? pauseOfLast : 0);
        sprite->setScale(drawBetween(0.8f, 1.1f) * scale);
        sprite->setPosition(size.width * drawBetween(0.2f, 0.8f), size.height * drawBetween(0.2f, 0.6f));
        sprite->setOpacity(0);
        // Rising and fading start together, but the fade takes longer, so a ghost is removed one
        // second after it leaves its place.
        sprite->runAction(Sequence::create(
            {DelayTime::create(untilFirst), engine::FadeIn::create(appearing), DelayTime::create(bonusFlightDelay),
             engine::Spawn::create(
                 {engine::MoveBy::create(rising, {0, height * size.height}), engine::FadeOut::create(fading)}),
             engine::RemoveSelf::create()}));
        bar->addChild(sprite, 1);
    }
    // Done before the base class runs, so that the duration is already final if it is asked for
    // there. Without a control bar no ghosts appear and the sum is just 1.
    bonusFlightDelay += 1;
    Base::showBonusAnimation();
}

float Scene::getBonusAnimationDuration() const {
    constexpr float afterFlight = 1.7f;
    // Gives 3.45 to 3.85 seconds when ghosts fly. The last ghost is gone by then, after at most
    // 0.85 + 0.45 + 1.15 + 1 = 3.45 seconds in the slowest case.
    return bonusFlightDelay + afterFlight;
}

// ---- Messages and sounds

void Scene::handleScatterInScatter() {
    Node* floating = getInfoPanelScatterInScatterFloating();
    auto* label = floating ? engine::cast<engine::Label>(NodeUtils::getChildByUniqueTag(floating, 101)) : nullptr;
    showRetriggerMessage(
        {.label = label,
         .node = floating,
         .timeline = "Float",
         .text = locator()->getLocalizer()->getString2Safe("razadarovez_scatterInScatterFloatingFormat")});
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    // A wild card decides the sound before the pay rule is looked at. Other lines need both a
    // format and a pay rule, and give null without them.
    if (line->getWithWild())
        return getAudioFileName("sound for wild card win");
    const auto* format = getSoundIconAnimationFormat();
    if (!format || !line->getPayRule())
        return nullptr;
    // Works on a copy, so the text of the pay rule itself keeps its blanks.
    std::string payRule = line->getPayRule()->getText();
    StringUtils::replaceAll(payRule, " ", "_");
    return String::create(engine::formatText(format->getText(), payRule.c_str()));
}

String* Scene::getAutoPlayPanelPlayButtonTitle() {
    return locator()->getLocalizer()->getString("razadarovez_control_bar_play");
}

String* Scene::getAutoPlayPanelStopButtonTitle() {
    return locator()->getLocalizer()->getString("razadarovez_control_bar_stop");
}
