/*
 * Makes the lamps that the drawer asks for and tells it where the borders between the reels lie.
 * The constructor names this object as both data source and layer container, so the drawer calls
 * back here. A null lamp means that the configuration lacks something it needs.
 */
#include "Classes/Games/MechanicalSlots/LedLines.h"

#include "Classes/Resources/ResourceProvider.h"

using engine::Node;
using engine::Size;

LedLines::LedLines(Scene& scene, engine::Layer* staticLayer, engine::Layer* animatedLayer)
    : MechanicalPart(scene), staticLayer(staticLayer), animatedLayer(animatedLayer) {
    drawer->setDataSource(this);
    drawer->setLayerContainer(this);
}

// The left border of a column: at a width of 600 with 5 reels column 2 gives 240, and column 5 the
// right edge.
float LedLines::getLineLedDrawerColumnPositionX(int column) {
    return scene.getSlotMachineSize().width / static_cast<float>(scene.getReelsCount()) * static_cast<float>(column);
}

static Node* createLamp(engine::Sprite* picture, const Size& size) {
    auto* lamp = Node::create();
    lamp->setContentSize(size);
    lamp->setAnchorPoint(0.5f, 0.5f);
    picture->setSizeScaled(size);
    picture->setAnchorPoint(0.5f, 0.5f);
    picture->setPosition(size.width / 2, size.height / 2);
    lamp->addChild(picture);
    return lamp;
}

Node* LedLines::lineLedDrawerGetStaticLed() {
    const auto* frame = getLedDrawerStaticLedFramePath();
    return frame ? createLamp(scene.getResourceProvider()->createSprite(frame), getIndicatorSize()) : nullptr;
}

Node* LedLines::lineLedDrawerGetAnimatedLed(Pairs::Pair) {
    const auto* format = getLedDrawerAnimatedLedFrameFormat();
    const int frames = getIndicatorFramesCount();
    const float seconds = lineLedDrawerGetAnimationDuration();
    if (!format || frames <= 0 || seconds <= 0)
        return nullptr;
    // Whole frames, at least 1: 10 in 0.75 seconds give 13, so the film runs slightly over, and 1
    // in 2 seconds gives 0, raised to 1.
    const int framesPerSecond = std::max(1, static_cast<int>(static_cast<float>(frames) / seconds));
    return createLamp(scene.getResourceProvider()->createFilm({.framePathFormat = format,
                                                               .framesCount = frames,
                                                               .framesPerSecond = static_cast<float>(framesPerSecond),
                                                               .firstFrame = 0}),
                      getAnimatedIndicatorSize());
}
