/*
 * Moves a figure through a layout and plays her timelines. One node is moved and mirrored, its
 * child shows the figure, and the children of another node serve as a list of places. A flight
 * starts with begin(), which ends whatever ran before, and is then one sequence of moves, turns
 * and spells on the flying node. Turns come in pairs, so a flight that runs to its end leaves her
 * looking as at its start.
 */
#include "Classes/Games/VuvozadAror/Fairy.h"

#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::Node;
using engine::Point;
using engine::Sequence;

/// Numbers of places.
namespace place {
// Indices into the children of the node with the places, so their order in the layout matters. The
// numbers without a name, such as 2 and 3, are control points of curves.
constexpr int outside = 0, turn = 1, rest = 4, overTheReels = 7;
}

// ---- The layout

Node* Fairy::getFlyer() const {
    constexpr int tag = 74;
    return container ? container->getChildByTag(tag) : nullptr;
}

Node* Fairy::getLayout() const {
    return getFlyer() ? getFlyer()->getChildByTag(1) : nullptr;
}

// Without a container or its node of places the result is the origin.
Point Fairy::getPlace(int number) const {
    constexpr int tag = 75;
    const Node* places = container ? container->getChildByTag(tag) : nullptr;
    const Node* found = places ? places->getChildren()->at<Node>(static_cast<std::size_t>(number)) : nullptr;
    return found ? found->getPosition() : Point();
}

bool Fairy::isVisible() const {
    return container && container->isVisible();
}

void Fairy::setVisible(bool visible) {
    if (container)
        container->setVisible(visible);
}

// ---- Her flights

/// She looks to where she flies.
static Action* turnRound() {
    // Takes no time and multiplies the horizontal scale by -1, so a second turn undoes the first.
    return engine::ScaleBy::create(0, engine::PerAxis{-1, 1});
}

// The curve starts wherever she is when it begins to run, so just the end and the control points
// are given.
Action* Fairy::createCurve(float seconds, int end, int control1, int control2) const {
    return engine::Bezier<engine::MoveTo>::create(
        seconds, {.control1 = getPlace(control1), .control2 = getPlace(control2), .end = getPlace(end)});
}

Action* Fairy::createSpell() const {
    // The pointer is weak because the layout may be gone when the sequence gets to this step.
    return engine::CallClosure::create([layout = WeakPointer(getLayout())] {
        if (layout)
            CCBUtils::runTimeline(layout, "magic");
    });
}

// Callers check getFlyer() first, which also proves that there is a container.
void Fairy::begin(Point where, const char* timeline) {
    Node* flyer = getFlyer();
    // Also cancels the hiding that leave() has put off, else a flight begun during the fade would
    // vanish in the middle.
    container->stopAllActions();
    flyer->stopAllActions();
    // A flight that was cut off between its two turns leaves a negative scale.
    flyer->setScaleX(std::abs(flyer->getScaleX()));
    flyer->setPosition(where);
    setVisible(true);
    CCBUtils::runTimeline(getLayout(), timeline);
}

void Fairy::flyIn(float seconds) {
    // The first curve's share of the time: of 2 seconds it takes 0.8, and the second curve 1.2.
    constexpr float first = 0.4f;
    if (!getFlyer())
        return;
    begin(getPlace(place::outside), "fairy fly");
    getFlyer()->runAction(Sequence::create({createCurve(first * seconds, place::turn, 2, 3), turnRound(),
                                            createCurve((1 - first) * seconds, place::rest, 5, 6), turnRound()}));
}

void Fairy::castAt(Point where, float flight, float stay, Action* spell, bool turnsRound) {
    if (!getFlyer())
        return;
    // She starts from her resting place even if she was elsewhere. The time that the spell takes
    // comes before the stay and prolongs the visit.
    begin(getPlace(place::rest), "fairy fly");
    getFlyer()->runAction(
        Sequence::create({engine::MoveTo::create(flight, where), createSpell(), spell, engine::DelayTime::create(stay),
                          turnsRound ? turnRound() : nullptr, engine::MoveTo::create(flight, getPlace(place::rest)),
                          turnsRound ? turnRound() : nullptr}));
}

void Fairy::comeRound(Action* spell) {
    constexpr float flight = 0.5f, stay = 1;
    if (!getFlyer())
        return;
    begin(getPlace(place::rest), "fairy fly");
    // The way back swaps the control points and so follows the same curve. The given spell runs
    // after flight and stay, 1.5 seconds from the start.
    getFlyer()->runAction(Sequence::create({createCurve(flight, place::overTheReels, 8, 9), createSpell(),
                                            engine::DelayTime::create(stay), spell, turnRound(),
                                            createCurve(flight, place::rest, 9, 8), turnRound()}));
}

void Fairy::leave() {
    constexpr float fade = 0.5f;
    // Callers need not know whether she is there.
    if (!isVisible())
        return;
    CCBUtils::runTimeline(getLayout(), "fairy fade out animation");
    // The container is hidden once the fade has had its 0.5 second.
    container->runDelayedAction(engine::SetVisible::create(false), fade);
}
