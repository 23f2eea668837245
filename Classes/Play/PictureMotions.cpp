/*
 * Builds actions for pictures of a table and returns them for the caller to run. Some also change
 * the picture at once, so that it has the right look before the action starts.
 */
#include "Classes/Play/PictureMotions.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::DelayTime;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;

Action* PictureMotions::grow(const PictureStage& stage, float seconds) {
    // Read before the picture shrinks to 0, since it is the size to grow to.
    const float scale = stage.picture->getScale();
    stage.picture->setVisible(true);
    stage.picture->setScale(0);
    return ScaleTo::create(seconds, scale);
}

Action* PictureMotions::pulse(const PictureStage& stage, float half, float first, float second) {
    const float scale = stage.picture->getScale();
    // Both parts refer to the scale at the time of the call: 0.5 with parts 1.2 and 0.8 swings
    // between 0.6 and 0.4.
    return Repeat::create(
        Sequence::create({ScaleTo::create(half, first * scale), ScaleTo::create(half, second * scale)}));
}

Action* PictureMotions::swing(Action* there) {
    // The motion must be one that can be reversed.
    return Repeat::create(Sequence::create({there, there->reverse()}));
}

Action* PictureMotions::flyAgainAndAgain(const PictureStage& stage, const Flight& flight) {
    stage.picture->setVisible(false);
    return Repeat::create(
        Sequence::create({DelayTime::create(flight.wait), engine::Place::create(flight.start), SetVisible::create(true),
                          flight.way, SetVisible::create(false), DelayTime::create(flight.pause)}));
}
