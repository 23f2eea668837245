/*
 * Carries crystals from the pool through their flight and back: a crystal either arrives unbroken
 * or breaks when a finger lifts from it, and both ways end in the pool. Touch handlers, the frame
 * update and arrivals all feed one routine that keeps the pressed crystal in step with the finger.
 * Each flying crystal hangs in a holder node, so that actions can move and scale the holder while
 * the crystal plays its own timelines. Launching has to start first, since it fills the pool and
 * the colours and lets touches count.
 */
#include "Classes/Games/DoraVova/DoraVovaBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Node;
using engine::Sequence;
using engine::Sprite;
using engine::Touch;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = DoraVovaBonusSceneLayer;

// A missing node or timeline gives 0 seconds, so callers may pass null, and a step that waits for
// the result follows without delay.
float Scene::run(Node* node, const engine::String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- They are launched

void Scene::fillPool() {
    if (auto* crystals = getCrystalsPoolNode())
        for (auto* crystal : crystals->getChildren()->all<Node>()) {
            // From here on the pool's strong pointer keeps the crystal alive, so it is stored
            // before the crystal leaves its parent.
            pool.emplace_back(crystal);
            crystal->removeFromParent();
        }
    if (const auto* samples = getSampleCombosNode())
        for (const auto* sample : samples->getChildren()->all<Node>())
            if (const auto* sprite =
                    engine::cast<Sprite>(NodeUtils::getChildByTagPath(sample, getComboColoredSpriteTagPath())))
                colours.push_back(sprite->getColor());
    // The random pick in colour() divides by the size, so the list must not stay empty. One sample
    // gives three colours, its own, black and white; no sample gives the last two.
    if (colours.size() < 2)
        colours.insert(colours.end(), {engine::colors::black, engine::colors::white});
}

void Scene::startLaunchingCrystals() {
    // While launching goes on, a further call neither refills the pool nor schedules anything
    // twice.
    if (std::exchange(isLaunching, true))
        return;
    fillPool();
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchEnabled(true);
    const float interval = getCrystalSpawnInterval();
    // Both rails share the interval and differ in the delay: with an interval of 4 and delays of 1
    // and 3, a crystal comes every 2 seconds, from alternate sides.
    schedule(&Scene::launchLeftCrystal, interval, engine::Scheduler::forever, getLeftCrystalSpawnDelay());
    schedule(&Scene::launchRightCrystal, interval, engine::Scheduler::forever, getRightCrystalSpawnDelay());
    scheduleUpdate();
}

// Crystals in flight are left to finish and return to the pool; new launches, the frame update and
// the response to touches cease.
void Scene::stopLaunchingCrystals() {
    isLaunching = false;
    unschedule(&Scene::launchLeftCrystal);
    unschedule(&Scene::launchRightCrystal);
    unscheduleUpdate();
}

void Scene::colour(const Node* crystal) const {
    // Picked once per launch, so that all parts of a crystal match.
    const auto colour = colours[static_cast<std::size_t>(engine::lrand48()) % colours.size()];
    if (const auto* parts = getColoredCrystalPartsTagPaths())
        for (const auto* part : parts->all<engine::String>())
            if (auto* sprite =
                    engine::cast<Sprite>(NodeUtils::getChildByTagPath(crystal, StringUtils::stringToTagPath(part))))
                sprite->setColor(colour);
}

void Scene::launch(Node* rail) {
    // With every crystal in use this launch is skipped, and the next scheduled one tries again.
    if (pool.empty())
        return;
    // The copy holds the crystal while it changes lists. Taking from the front and returning to
    // the back gives each its turn.
    const Crystal crystal = pool.front();
    pool.erase(pool.begin());
    movingCrystals.push_back(crystal);
    colour(crystal);
    crystal->setVisible(true);
    crystal->setPosition(0, 0);
    auto* holder = Node::create();
    // Stays hidden until the flight has set the first place and scale; otherwise the crystal would
    // show at full size at the parent's origin.
    holder->setVisible(false);
    holder->addChild(crystal);
    (rail ? rail : getGameLayer())->addChild(holder);
    run(crystal, getCrystalFireStopTimelineName());
    holder->runAction(createFlight(rail, crystal));
}

engine::Action* Scene::createFlight(const Node* rail, const Crystal& crystal) {
    constexpr float rate = 2;
    struct Stop {
        engine::Point place;
        float scale;
    };
    const auto size = (rail ? rail : getGameLayer())->getContentSize();
    const auto anchor = rail ? rail->getAnchorPoint() : engine::Point(1, 1);
    const auto find = [rail](const engine::Array* path, Stop missing) {
        const auto* marker = rail && path ? NodeUtils::getChildByTagPath(rail, path) : nullptr;
        // The number of nodes between the rail and the marker: a path of 3 tags gives 2.
        const int levels = marker ? static_cast<int>(path->count()) - 1 : 0;
        return marker ? Stop{NodeUtils::extractNodePosition(marker, levels),
                             NodeUtils::extractNodeScale(marker, levels).width}
                      : missing;
    };
    const auto at = [&](float x, float y) { return engine::Point(size.width * x, size.height * y); };
    const Stop start = find(getCrystalInitialNodeTagPath(), {at(anchor.x, anchor.y), 0});
    const Stop near = find(getCrystalPassingNodeTagPath(), {rail ? at(0.5f, 0.5f) : at(1, 1), 0.5f});
    const Stop end = find(getCrystalFinalNodeTagPath(), {rail ? at(1 - anchor.x, 1 - anchor.y) : at(1, 1), 1});
    const auto eased = [](engine::IntervalAction* action) {
        return engine::Ease::create(action, engine::easing::in, rate);
    };
    const auto sound = [this](const engine::String* name) {
        return engine::CallClosure::create([this, name] { playSoundEffect(name); });
    };
    const float approaching = getCrystalApproachingDuration(), leaving = getCrystalMovingAwayDuration();
    // The wait is split so that the waiting sound comes in its middle, after 0.5 of 1 second.
    auto* half = engine::DelayTime::create(getCrystalHangingNearDuration() / 2);
    auto* otherHalf = engine::DelayTime::create(getCrystalHangingNearDuration() / 2);
    return Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(0, start.place), engine::ScaleTo::create(0, start.scale),
                                sound(getSound_Gem_Incoming())}),
         engine::SetVisible::create(true),
         engine::Spawn::create({eased(engine::MoveTo::create(approaching, near.place)),
                                engine::ScaleTo::create(approaching, near.scale)}),
         half, sound(getSound_Gem_Waiting()), otherHalf,
         engine::Spawn::create(
             {eased(engine::MoveTo::create(leaving, end.place)), eased(engine::ScaleTo::create(leaving, end.scale))}),
         engine::CallClosure::create([this, crystal] { crystalArrived(crystal); })});
}

void Scene::recycle(const Crystal& crystal) {
    // Fetched first, because the crystal has no parent once it is removed.
    const StrongPointer<Node> holder = crystal->getParent();
    crystal->removeFromParent();
    if (holder)
        holder->removeFromParent();
    // Finds nothing for a broken crystal, which breakCrystal() has already taken out.
    std::erase(movingCrystals, crystal);
    pool.push_back(crystal);
}

void Scene::crystalArrived(const Crystal& crystal) {
    // Noted before press() clears it. The finger is looked at again only after recycling, so it
    // finds the next crystal and not the one that has just arrived.
    const bool wasActive = activeCrystal.getObject() == crystal.getObject();
    if (wasActive)
        press(nullptr);
    recycle(crystal);
    if (wasActive)
        onTouchOrCrystalsChanged(activeTouch, false, false);
}

// ---- They are touched. One may also fly under a finger that rests

Node* Scene::getCrystalUnderTouch(const Touch* touch) const {
    // The list is in launch order, so where crystals overlap, the one longest in flight wins.
    const auto found =
        std::ranges::find_if(movingCrystals, [touch](const Crystal& crystal) { return crystal->isTouchInside(touch); });
    return found == movingCrystals.end() ? nullptr : found->getObject();
}

void Scene::press(Node* crystal) {
    // The update asks on each frame; without this the fire would start anew every time.
    if (activeCrystal.getObject() == crystal)
        return;
    run(activeCrystal, getCrystalFireStopTimelineName());
    activeCrystal = crystal;
    run(crystal, getCrystalFireStartTimelineName());
}

void Scene::onTouchOrCrystalsChanged(Touch* changed, bool ended, bool cancelled) {
    const StrongPointer<Touch> touch = changed;
    // One finger counts at a time: others are ignored until the active one ends.
    if (!touch || !isLaunching || (activeTouch && activeTouch.getObject() != changed))
        return;
    const Crystal crystal = getCrystalUnderTouch(touch);
    press(crystal);
    activeTouch = ended ? nullptr : changed;
    if (!ended)
        return;
    if (crystal && !cancelled && crystalReleased(crystal))
        breakCrystal(crystal);
    else
        press(nullptr);
}

// Crystals move while a finger rests, so the one beneath it is looked up on each frame, without
// any touch event.
void Scene::update(float seconds) {
    onTouchOrCrystalsChanged(activeTouch, false, false);
    Base::update(seconds);
}

bool Scene::ccTouchBegan(Touch* touch) {
    onTouchOrCrystalsChanged(touch, false, false);
    return true;
}

void Scene::ccTouchMoved(Touch* touch) {
    onTouchOrCrystalsChanged(touch, false, false);
    Base::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(Touch* touch) {
    onTouchOrCrystalsChanged(touch, true, false);
    if (activeTouch.getObject() == touch)
        activeTouch = nullptr;  // no crystals are launched any more
}

void Scene::ccTouchCancelled(Touch* touch) {
    onTouchOrCrystalsChanged(touch, true, true);
    if (activeTouch.getObject() == touch)
        activeTouch = nullptr;
}

// ---- They break

void Scene::breakCrystal(const Crystal& crystal) {
    ++breakingCrystals;
    // Cleared directly and not through press(), which would run the timeline that stops the fire
    // just before the explosion.
    activeCrystal = nullptr;
    std::erase(movingCrystals, crystal);
    // Stops the flight, whose last step would otherwise recycle the crystal while it explodes.
    crystal->getParent()->stopAllActions();
    const float seconds = run(crystal, getCrystalExplosionTimelineName());
    runDelayedAction(engine::CallClosure::create([this, crystal] { detonate(crystal); }), seconds);
}

void Scene::detonate(const Crystal& crystal) {
    const float seconds = run(crystal, getCrystalPostExplosionTimelineName());
    crystalDetonated(crystal, seconds);
    runDelayedAction(engine::CallClosure::create([this, crystal] {
                         // Lowered before crystalExploded(), so that areCrystalsBreaking() there
                         // tells only of other crystals.
                         --breakingCrystals;
                         recycle(crystal);
                         crystalExploded();
                     }),
                     seconds);
}
