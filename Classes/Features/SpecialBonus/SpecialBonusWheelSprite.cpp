/*
 * Turns the wheel, brings it to rest on a chosen sector and moves the needle along. spin starts
 * the turning and the updates for each frame, in which update bends the needle by the wheel's
 * angle. stopSpinningAtIndex then replaces the turning with a fixed sequence. Near its end
 * onWheelBounce stops the updates, and the needle's last movement runs as actions of its own.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusWheelSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::CallFunction;
using engine::DelayTime;
using engine::Ease;
using engine::RotateBy;
using engine::RotateTo;
using engine::Sequence;
namespace easing = engine::easing;

bool SpecialBonusWheelSprite::init() {
    if (!RouletteWheelSprite::init())
        return false;
    setUseVeryFastSpin(true);
    needleSounds = true;
    settleSide = -1;
    needleTickCount = 0;
    return true;
}

void SpecialBonusWheelSprite::spin(bool flag) {
    if (getWheelSprite())
        getWheelSprite()->stopAllActions();
    // Old actions and the flag are cleared first, so that a new spin starts from rest even if the
    // last one was still going.
    setSpinning(false);
    RouletteWheelSprite::spin(flag);
    scheduleUpdate();
}

float SpecialBonusWheelSprite::stopSpinningAtIndex(int index) {
    constexpr float besideTarget = 15, overshoot = 2.5949095f;
    constexpr int turns = 3;
    // Needs a spin under way; otherwise nothing moves and the duration is 0.
    if (!getWheelSprite() || !getIsSpinning())
        return 0;
    const float sector = getSectorAngle();
    settleSide = engine::lrand48() % 10 < 5 ? -1 : 1;
    // The angle that brings the sector's middle to the top. With sectors of 30 degrees, index 2
    // gives 360 - 15 - 60 = 285, and the wheel is set to 270 or 300, depending on the side.
    const auto target = 360 - sector / 2 - static_cast<float>(index) * sector;
    getWheelSprite()->setRotation(target + besideTarget * settleSide);  // too fast to be seen
    // Both turns together make exactly three rounds, here 1020 + 60 = 1080 degrees, so the wheel
    // returns to its place 15 degrees beside the target. The last three seconds swing it onto the
    // middle; the whole takes 4.2 + 1.5 + 3 = 8.7 seconds.
    const float lastWay = 2 * sector;
    auto* stop = Sequence::create({Ease::create(RotateBy::create(4.2f, turns * 360 - lastWay), easing::out, 5.5f),
                                   Ease::create(RotateBy::create(1.5f, lastWay), easing::out, 1.25f),
                                   CallFunction::create(this, &SpecialBonusWheelSprite::onWheelBounce),
                                   Ease::create(RotateTo::create(3, target), easing::backInOut, overshoot),
                                   CallFunction::create(this, &SpecialBonusWheelSprite::spinningFinished)});
    runAlone(stop);
    return stop->getDuration();
}

void SpecialBonusWheelSprite::onWheelBounce() {
    // Has to stop first: update sets the needle's rotation in each frame and would override the
    // actions started next.
    unscheduleUpdate();
    runLastAnticipation();
    locator()->getAudioEngine()->playSoundEffectGroup("SB_wheel_bounce.wav", 1, 1, false, 1.25f);
}

void SpecialBonusWheelSprite::runLastAnticipation() {
    constexpr float turnSeconds = 0.375f;
    if (!needle)
        return;
    needle->stopAllActions();
    auto* back = RotateTo::create(turnSeconds, 0.0f);
    // From the positive side the needle only returns to 0. From the other it first bends to -30;
    // that sequence lasts 2.75 seconds and so ends within the wheel's last swing of three.
    if (settleSide > 0)
        needle->runAction(Sequence::create({DelayTime::create(1), back, DelayTime::create(1)}));
    else
        needle->runAction(Sequence::create(
            {DelayTime::create(1), RotateTo::create(turnSeconds, -30.0f), back, DelayTime::create(1)}));
}

void SpecialBonusWheelSprite::update(float) {
    constexpr int pegDistance = 30, pegBegins = 26;
    if (!getWheelSprite() || !needle)
        return;
    int angle = static_cast<int>(getWheelSprite()->getRotation()) % 360;
    // The remainder keeps the sign of the rotation: -10 becomes 350, so the place below is never
    // negative.
    if (angle < 0)
        angle += 360;
    const int place = angle % pegDistance;
    // Off a peg the needle springs back by 2 degrees a frame, until the clamp below holds it at 0.
    int bend = static_cast<int>(needle->getRotation()) + 2;
    if (place >= pegBegins) {
        ++needleTickCount;
        // The further the peg has come, the greater the bend: place 26 gives -3, place 29 gives
        // -12.
        bend = 3 * (pegBegins - 1 - place);
    } else {
        needleTickCount = 0;
    }
    needle->setRotation(static_cast<float>(std::clamp(bend, -30, 0)));
    // The count is 1 only in the first frame on a peg, so a peg that stays under the needle for
    // several frames ticks once.
    if (needleTickCount == 1 && needleSounds)
        locator()->getAudioEngine()->playSoundEffectGroup("SB_tick.wav");
}
