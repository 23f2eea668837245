/*
 * Draws a falling item with overlays for effects, a ring and a highlight, which are made once in
 * initWithName() and then driven by delayed actions. The highlight and the destruction are timed
 * by the caller, who must also remove the sprite, as destroy() only scales it.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudItemSprite.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::CallClosure;
using engine::RotateTo;
using engine::ScaleTo;

static constexpr AnimatedItemSprite::Motion motion{.landingHop = 0.05f};
static constexpr Film ring{"Round/jb_round_%02d.png", 21, 50};

DorivaVozudItemSprite::DorivaVozudItemSprite() : AnimatedItemSprite(motion) {}

// If the base fails, no overlay is made and the pointers stay null.
bool DorivaVozudItemSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!AnimatedItemSprite::initWithName(name, cellSize))
        return false;
    effectHolder = addOverlay();
    if (!isSpecialItem()) {
        ringSprite = addOverlay("Round/jb_round_01.png");
        // destroy() enlarges the ring about this point, slightly below its middle.
        ringSprite->setAnchorPoint(0.5f, 0.43f);
    }
    highlightOverlay = addOverlay(isSpecialItem() ? nullptr : "%s_h.png");
    highlightOverlay->setOpacity(0);
    return true;
}

engine::Action* DorivaVozudItemSprite::getPostFallingAction(bool appearing, float duration) {
    return engine::Spawn::create(
        {AnimatedItemSprite::getPostFallingAction(appearing, duration), CallClosure::create([this] {
             playOnce(effectHolder, play({"Line/jb_line_%02d.png", 9, 50}));
         })});
}

// Null for special items, which have no ring.
engine::Action* DorivaVozudItemSprite::getRandomizeAction(float duration) {
    if (isSpecialItem())
        return nullptr;
    return CallClosure::create([this, duration] {
        // The shared film is constant, so the speed is set on a copy: a duration of 0.5 gives 20
        // frames per second. The duration must not be zero.
        Film slowRing = ring;
        slowRing.framesPerSecond = 10 / duration;
        playOnce(effectHolder, play(slowRing), duration);
    });
}

void DorivaVozudItemSprite::highlightBeforeDestruction(float delay, float duration) {
    constexpr float swing = 15;
    const float quarter = duration / 4;
    setHighlighted(true);
    highlightOverlay->runDelayedAction(show(), delay);
    // Four equal parts turn to -15, 15, -15 and back to 0, so the bauble is upright again before
    // its anchor returns to the middle.
    runDelayedAction(engine::Sequence::create({CallClosure::create([this] { setNeededAnchorPointForShaking(); }),
                                               RotateTo::create(quarter, -swing), RotateTo::create(quarter, swing),
                                               RotateTo::create(quarter, -swing), RotateTo::create(quarter, 0),
                                               CallClosure::create([this] { restoreOriginalAnchorPoint(); })}),
                     delay);
}

void DorivaVozudItemSprite::destroy(float delay, float duration) {
    constexpr float smallest = 0.3f;
    runDelayedAction(ScaleTo::create(duration, smallest), delay);
    if (!ringSprite)
        return;
    ringSprite->runDelayedAction(play(ring), 0.75f * delay);
    // The bauble's scale also applies to its ring: 0.3 times 1 / 0.3 is 1, so the ring ends at its
    // full size.
    ringSprite->runDelayedAction(ScaleTo::create(duration, 1 / smallest), delay);
}
