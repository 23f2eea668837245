/*
 * Connects nodes to touch and key input while they are on stage, and fills them with flat or
 * graded colour. The setters store their values and tell the dispatchers at once if the layer
 * runs; otherwise onEnter() registers from the stored values, and onExit() undoes it. Coloured
 * layers pass through visit() to draw(), which asks fillCornerColors() for either a plain fill or
 * a gradient. With rendering to texture on, layer and children go into a picture first, and the
 * opacity is put on that picture.
 */
#include "Engine/Nodes/Layer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Director/Director.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/RenderTexture.h"

namespace engine {

Layer* Layer::create() {
    auto* layer = new WithColor<Layer>;
    layer->setCascadeOpacityEnabled(true);  // as plain nodes do
    return created(layer, layer->init());
}

bool Layer::init() {
    // The anchor stays in the middle for scaling and turning while the position counts from the
    // lower left: at position (0, 0) in a 480 by 320 window the layer turns about (240, 160).
    setIgnoreAnchorPointForPosition(true);
    setAnchorPoint(0.5f, 0.5f);
    setContentSize(Director::sharedDirector()->getWinSize());
    return true;
}

Layer::~Layer() {
    if (!isRunning())
        return;  // the usual way: onExit() was here
    // Destroyed while still running: the dispatchers are told without a look at the flags, or they
    // could keep pointing to a dead layer.
    unregister();
    Director::sharedDirector()->getKeypadDispatcher()->removeDelegate(this);
}

void Layer::setTouchEnabled(bool enabled) {
    if (enabled == touchEnabled)
        return;
    touchEnabled = enabled;
    if (!isRunning())
        return;
    if (enabled)
        registerWithTouchDispatcher();
    else
        unregister();
}

void Layer::setTouchMode(TouchMode mode) {
    touchMode = mode;
    registerAnew();
}

void Layer::setTouchPriority(int priority) {
    touchPriority = priority;
    registerAnew();
}

void Layer::setSwallowsTouches(bool swallows) {
    swallowsTouches = swallows;
    registerAnew();
}

int Layer::getSummedTouchPriority() const {
    // Wider than int, so that the sum does not overflow on the way: two layers at the lowest int
    // add up to -4294967296, which the clamp turns into -2147483648. Plain nodes in between add
    // nothing.
    long long sum = 0;
    for (const Node* node = this; node; node = node->getParent())
        if (const auto* layer = dynamic_cast<const Layer*>(node))
            sum += layer->touchPriority;
    return static_cast<int>(
        std::clamp<long long>(sum, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

void Layer::setKeypadEnabled(bool enabled) {
    if (enabled == keypadEnabled)
        return;
    keypadEnabled = enabled;
    if (!isRunning())
        return;
    auto* dispatcher = Director::sharedDirector()->getKeypadDispatcher();
    if (enabled)
        dispatcher->addDelegate(this);
    else
        dispatcher->removeDelegate(this);
}

void Layer::registerWithTouchDispatcher() {
    auto* dispatcher = Director::sharedDirector()->getTouchDispatcher();
    if (touchMode == TouchMode::OneByOne)
        dispatcher->addTargetedDelegate(this, getSummedTouchPriority(), swallowsTouches);
    else
        dispatcher->addStandardDelegate(this, getSummedTouchPriority());
}

void Layer::unregister() {
    Director::sharedDirector()->getTouchDispatcher()->removeDelegate(this);
}

void Layer::registerAnew() {
    // Off stage or with touches off nothing is sent; the stored values are read at the next
    // registration.
    if (touchEnabled && isRunning())
        registerWithTouchDispatcher();
}

bool Layer::ccTouchBegan(Touch*) {
    // Claims the touch by default, so a swallowing one-by-one layer holds it back from those
    // behind unless a subclass answers otherwise.
    return true;
}

void Layer::onEnter() {
    // Before the children, which then stand in front of it among equals.
    if (touchEnabled)
        registerWithTouchDispatcher();
    if (keypadEnabled)
        Director::sharedDirector()->getKeypadDispatcher()->addDelegate(this);
    Node::onEnter();
}

void Layer::onExit() {
    if (touchEnabled)
        unregister();
    if (keypadEnabled)
        Director::sharedDirector()->getKeypadDispatcher()->removeDelegate(this);
    // Clears the running flag, which the destructor tests, so an override has to end up here.
    Node::onExit();
}

// ---- Layers with colours

ColorLayer* ColorLayer::create(Color4 color) {
    return create(color, Director::sharedDirector()->getWinSize());
}

ColorLayer* ColorLayer::create(Color4 color, const Size& size) {
    auto* layer = new ColorLayer;
    return created(layer, layer->init(color, size));
}

ColorLayer::ColorLayer() = default;

ColorLayer::~ColorLayer() = default;

bool ColorLayer::init(Color4 color, const Size& size) {
    if (!init())
        return false;
    setColor(color.rgb());
    setOpacity(color.alpha);
    setContentSize(size);
    return true;
}

void ColorLayer::enableRenderingToTexture(bool enable) {
    if (enable == rendersToTexture)
        return;
    rendersToTexture = enable;
    // The children must not take on the layer's opacity as well, or they would fade twice: at 128
    // of 255 they would show at about a quarter instead of a half.
    if (enable)
        setCascadeOpacityEnabled(false);  // the picture fades
    createRenderTexture();
}

void ColorLayer::setContentSize(const Size& size) {
    // Compared before the base call overwrites the old size; an equal size keeps the existing
    // picture.
    const bool changes = size != getContentSize();
    WithColor<Layer>::setContentSize(size);
    if (changes)
        createRenderTexture();
}

void ColorLayer::createRenderTexture() {
    renderTexture = rendersToTexture ? RenderTexture::create(getContentSize()) : nullptr;
    // A new picture does not know the current opacity yet, so it is handed over here.
    displayedColorChanged();
}

void ColorLayer::displayedColorChanged() {
    if (renderTexture)
        renderTexture->getSprite()->setOpacity(getDisplayedOpacity());
}

void ColorLayer::visit() {
    if (!renderTexture || !isVisible())
        return WithColor<Layer>::visit();
    // Cleared to transparent, so that the last frame does not show through. The layer's own
    // transform is left out here and applied once, to the finished picture.
    renderTexture->beginWithClear(0, 0, 0, 0);
    visitChildrenAndDraw();
    renderTexture->end();
    pushTransform();
    renderTexture->visit();
    popTransform();
}

void ColorLayer::draw() {
    Color4 colors[4];
    fillCornerColors(colors);
    const Size& size = getContentSize();
    const Vertex corners[4] = {{{0, 0}, {}, colors[0]},
                               {{size.width, 0}, {}, colors[1]},
                               {{0, size.height}, {}, colors[2]},
                               {{size.width, size.height}, {}, colors[3]}};
    Director::sharedDirector()->getRenderer()->drawQuads(nullptr, blendFunction, corners);
}

void ColorLayer::fillCornerColors(Color4 (&corners)[4]) const {
    std::fill(std::begin(corners), std::end(corners), Color4(getDisplayedColor(), getDrawnOpacity()));
}

GradientLayer* GradientLayer::create(Color4 start, Color4 end, Point vector) {
    auto* layer = new GradientLayer;
    return created(layer, layer->init(start, end, vector));
}

bool GradientLayer::init(Color4 start, Color4 end, Point direction) {
    // The opacities of both ends are kept apart from the layer's own, which fillCornerColors()
    // multiplies in as a fade.
    startOpacity = start.alpha;
    endColor = end.rgb();
    endOpacity = end.alpha;
    vector = direction;
    return ColorLayer::init(Color4(start.rgb()), Director::sharedDirector()->getWinSize());
}

void GradientLayer::fillCornerColors(Color4 (&corners)[4]) const {
    // Along the vector each corner lies somewhere between the start (0) and the end (1).
    const float reach = std::abs(vector.x) + std::abs(vector.y);
    // Scaled so that |x| + |y| is 1, which keeps the parts below between 0 and 1; a zero vector
    // runs downwards instead of dividing by zero.
    const Point direction = reach > 0 ? vector * (1 / reach) : Point{0, -1};
    const Point places[4] = {{-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
    const Color3 start = getDisplayedColor();
    for (int i = 0; i < 4; ++i) {
        // For (0, -1) the upper corners get 0 and the lower ones 1; for (1, 1) the lower left gets
        // 0, the upper right 1 and the other two 0.5.
        const float part = (1 + direction.x * places[i].x + direction.y * places[i].y) / 2;
        const auto between = [part](float from, float to) {
            return static_cast<std::uint8_t>(from + (to - from) * part);
        };
        const float fade = getDrawnOpacity() / 255.0f;
        corners[i] = {between(start.red, endColor.red), between(start.green, endColor.green),
                      between(start.blue, endColor.blue),
                      static_cast<std::uint8_t>(between(startOpacity, endOpacity) * fade)};
    }
}

}  // namespace engine
