/*
 * Shows an amount of gold as plates and heaps, by switching the tagged children of a layout on and
 * off. show sets a state at once, runGoldDepotAnimations goes from one count to a higher one, and
 * cleanGoldDepot goes back to none. The animated ways queue closures on the layout, each of which
 * changes one plate or the number of heaps. The closures hold a bare this, so the depot has to
 * live as long as they are pending.
 */
#include "Classes/Games/ZuveVuva/GoldDepot.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;

namespace {

constexpr int lights = 700, emptyPlates = 800, fullPlates = 900, heaps = 1000;
// A pulse lasts two halves, 0.47 seconds, and so is over shortly before the next step at 0.53.
constexpr float halfPulse = 0.23333334f, step = 0.53333334f;

// ---- Gold that flies

Node* createNugget(const engine::Size&) {
    // The remainder is 0 to 2, so the pictures are numbered 1 to 3.
    auto* nugget = locator()->getResourceProvider()->createSprite(
        engine::formatText("zuvevuva/goldRock/%d.png", static_cast<int>(engine::lrand48() % 3) + 1));
    nugget->setSizeScaled({43, 47});
    return nugget;
}

constexpr ThrownItems::Board sides[2] = {};  // the layout has their places
// 30 nuggets at a thirtieth of a second make a stream of one second; the 50 of the burst make
// about 1.7.
constexpr ThrownItems thrownOut{.boards = sides,
                                .create = createNugget,
                                .count = 30,
                                .interval = 1 / 30.0f,
                                .seconds = {1.5f},
                                .height = {300},
                                .scaleFrom = 0.3f,
                                .scaleTo = 1.2f};
constexpr ThrownItems burst{.boards = sides,
                            .create = createNugget,
                            .count = 50,
                            .interval = 1 / 30.0f,
                            .seconds = {2.5f},
                            .height = {120},
                            .scaleFrom = 0.3f,
                            .scaleTo = 1.2f};

void later(Node* node, float seconds, std::function<void()> act) {
    node->runDelayedAction(engine::CallClosure::create(std::move(act)), seconds);
}

void setShown(const Node* layout, int tag, bool visible) {
    // A layout may lack a piece; its tag is then passed over.
    if (auto* node = layout->getChildByTag(tag))
        node->setVisible(visible);
}

/// It grows, and shrinks again.
void pulse(const Node* layout, int tag, engine::Size size, float growth) {
    auto* picture = engine::cast<engine::Sprite>(layout->getChildByTag(tag));
    if (!picture)
        return;
    // The same plate is pulsed twice in a row. Without the stop and the fixed size, a pulse that
    // is cut short would leave its scale to the next one.
    picture->stopAllActions();
    picture->setSizeScaled(size);
    picture->setVisible(true);
    picture->runAction(engine::Sequence::create(
        {engine::ScaleBy::create(halfPulse, growth), engine::ScaleBy::create(halfPulse, 1 / growth)}));
}

/// What the message's layout has under the tag 1 is hidden until then.
void runMessage(const Node* layout, int tag, const char* timeline) {
    auto* message = layout->getChildByTag(tag);
    if (!message)
        return;
    setShown(message, 1, true);
    CCBUtils::runTimeline(message, timeline);
}

}  // namespace

// createBoards reads layout, so that member must stay declared before the two boards. The node
// must exist here; later it may go, which is why the other methods test the weak pointer.
GoldDepot::GoldDepot(Node* layout)
    : layout(layout), shower(createBoards(500, thrownOut)), fountain(createBoards(501, burst)) {}

GoldDepot::~GoldDepot() = default;

/// The layout's node has the places where gold starts (1) and lands at the left (2) and at the right (3).
StrongPointer<ThrowingBoardsLayer> GoldDepot::createBoards(int tag, const ThrownItems& gold) const {
    auto* boards = ThrowingBoardsLayer::create(gold);
    boards->setContentSize({1, 1});  // heights count by it
    auto* places = layout->getChildByTag(tag);
    // Without the node the boards have no parent, but the members are still set, so callers of
    // throwItems need no null test.
    if (!places)
        return boards;
    const auto areaOf = [places](int area) {
        const auto* node = places->getChildByTag(area);
        return node ? node->getBoundingBox() : engine::Rect();
    };
    boards->setAreas(0, areaOf(1), areaOf(2));
    boards->setAreas(1, areaOf(1), areaOf(3));
    places->addChild(boards);
    return boards;
}

void GoldDepot::setGoldHeapsCount(int count) {
    // Goes through all the heaps, so those above the count are hidden as well. 0 hides all, and a
    // count over ten shows all.
    for (int heap = 1; layout && heap <= platesCount; ++heap)
        setShown(layout, heaps + heap, heap <= count);
}

void GoldDepot::show(int count) {
    setGoldHeapsCount(count);
    for (int plate = 1; layout && plate <= platesCount; ++plate) {
        setShown(layout, fullPlates + plate, plate <= count);
        setShown(layout, emptyPlates + plate, plate > count);
        // pulse leaves a light visible when it ends, so it is put out here.
        setShown(layout, lights + plate, false);
    }
}

// ---- Plates are filled

float GoldDepot::runGoldDepotAnimations(int before, int count) {
    constexpr float untilFirstHeap = 1.44f;
    constexpr int flashes = 2;  // of each plate
    if (!layout)
        return 0;
    // With 3 plates before and 2 new ones, the flashes come at 0.53, 1.07, 1.6 and 2.13 seconds,
    // for the plates 4, 4, 5, 5.
    for (int flash = 0; flash < flashes * count; ++flash)
        later(layout, static_cast<float>(flash + 1) * step,
              [this, plate = before + 1 + flash / flashes] { animateGoldDepotPlate(plate); });
    // One heap for each two flashes: in the same example the fourth appears at 1.44 seconds and
    // the fifth at 2.51.
    for (int heap = 0; heap < count; ++heap)
        later(layout, untilFirstHeap + static_cast<float>(flashes * heap) * step,
              [this, shown = before + heap + 1] { setGoldHeapsCount(shown); });
    // This is when the last flash starts; its pulse, and the last heap, come after it.
    return static_cast<float>(flashes * count) * step;
}

void GoldDepot::animateGoldDepotPlate(int plate) {
    // Counts may run past the last plate; the surplus flashes do nothing, not even let gold fall.
    if (plate > platesCount)
        return;
    setShown(layout, emptyPlates + plate, false);
    pulse(layout, fullPlates + plate, {91, 78}, 1.6f);
    // The light starts smaller than the plate, at 72.8 by 62.4, and doubles, so it shows around
    // the plate as it grows.
    pulse(layout, lights + plate, engine::Size(91, 78) * 0.8f, 2);
    animateFallingGold();
}

void GoldDepot::animateFallingGold() {
    constexpr int tag = 204;
    if (auto* gold = layout->getChildByTag(tag))
        CCBUtils::runTimeline(gold, "falling gold");
}

void GoldDepot::showScatterMessage(const std::string& text) {
    constexpr int message = 201;
    if (!layout)
        return;
    // The path goes down through the tags 201, 1 and 1; -1 ends it. The text is set before the
    // message appears.
    if (auto* label = engine::cast<engine::Label>(NodeUtils::getChildByTagPath(layout, message, 1, 1, -1)))
        label->setString(text);
    runMessage(layout, message, "scatter message");
}

// ---- It is full

void GoldDepot::showMessageFullStorage() {
    constexpr int message = 202;
    constexpr float untilFountain = 0.8333333f;
    if (!layout)
        return;
    runMessage(layout, message, "full storage");
    // The burst waits until the message's timeline is under way.
    later(layout, untilFountain, [this] { fountain->throwItems(); });
}

/// From the top.
void GoldDepot::cleanGoldDepot() {
    constexpr float betweenPlates = 0.15f;
    shower->throwItems();
    // Place 1 is plate 10 after 0.15 seconds, place 10 is plate 1 after 1.5. The shower has
    // started by then.
    for (int place = 1; layout && place <= platesCount; ++place)
        later(layout, static_cast<float>(place) * betweenPlates,
              [this, plate = platesCount + 1 - place] { clearPlate(plate); });
}

void GoldDepot::runFullStorageAnimations() {
    constexpr int shine = 203;
    if (layout)
        runMessage(layout, shine, "full storage animations");
}

void GoldDepot::clearPlate(int plate) {
    // Leaves the plate just as show does for one above the count.
    for (const int part : {heaps, lights, fullPlates})
        setShown(layout, part + plate, false);
    setShown(layout, emptyPlates + plate, true);
}
