/*
 * Moves two pictures round the edges of a rectangle, each along one long side and then one short
 * side, in an endless loop. Both loops have the same timing and begin on opposite sides, so the
 * waves never share an edge. The layer clips to its own size, which hides the jumps between edges.
 * It starts out hidden; start and stop may be called repeatedly once init has succeeded.
 */
#include "Classes/Games/Wonderland/ChasingWaves.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::Point;
using engine::Sequence;

// The actions turn and scale the outer node, so the picture keeps the scale it came with. The
// picture's lower end sits at the node's origin, which makes a wave's position that of its tail.
static Node* createWave(engine::Sprite* picture) {
    Node* wave = Node::create();
    picture->setAnchorPoint(0.35f, 0);
    wave->addChild(picture);
    return wave;
}

bool ChasingWaves::init(engine::Size reel, engine::Sprite* first, engine::Sprite* second) {
    if (!first || !second || !BaseLayer::init())
        return false;
    setContentSize(reel);
    setClipsToBounds(true);
    setVisible(false);
    // Taken from the first picture alone and used for both waves, so the second should be as long.
    length = first->getSizeScaled().height;
    wave1 = createWave(first);
    wave2 = createWave(second);
    addChild(wave1);
    addChild(wave2);
    return true;
}

namespace {

struct Edge {
    Point start;
    Point way;
    float rotation;
    float stretch;
};

engine::Action* runAlong(const Edge& edge) {
    constexpr float seconds = 0.8f;
    return Sequence::create({engine::Place::create(edge.start), engine::RotateTo::create(0, edge.rotation),
                             engine::ScaleTo::create(0, {1, edge.stretch}), engine::MoveBy::create(seconds, edge.way)});
}

engine::Action* runAround(const Edge& side, const Edge& end) {
    return engine::Repeat::create(Sequence::create({runAlong(side), runAlong(end)}));
}

}  // namespace

void ChasingWaves::start() {
    constexpr float upright = 1, squeezed = 0.333f;
    const auto [width, height] = getContentSize();
    // A wave travels its own length beyond the side. With a reel of 200 by 600 and a length of
    // 300, the first starts at y = -300, moves 900 up and ends with its tail at 600, just out of
    // view.
    const float across = width + length, along = height + length;
    // Ends earlier loops, which would otherwise fight the new ones over position and rotation. It
    // also hides the layer, so showing it has to come after.
    stop();
    setVisible(true);
    wave1->runAction(runAround({{0, -length}, {0, along}, 0, upright}, {{-length, height}, {across, 0}, 90, squeezed}));
    wave2->runAction(
        runAround({{width, along}, {0, -along}, 180, upright}, {{across, 0}, {-across, 0}, 270, squeezed}));
}

void ChasingWaves::stop() {
    setVisible(false);
    wave1->stopAllActions();
    wave2->stopAllActions();
}
