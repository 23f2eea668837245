/*
 * Gives the shared game of sevens a layer in the foreground where symbols are animated, and a
 * free-round counter made of digit pictures on tablets. createGUI makes the layer once, after the
 * base has built its nodes; addSymbolAnimation then moves each animation into it without changing
 * its place on the screen, and clearSymbolAnimations empties it. The scatter animation runs
 * through that layer and ends by a timer, which lets the round go on.
 */
#include "Classes/Games/RavevU3Fire/RavevU3FireSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/RavevU3Fire/RavevU3FireJackpotPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = JackpotSevensSceneLayer;
using Scene = RavevU3FireSceneLayer;

// ---- The jackpot

unsigned short Scene::getMaxLengthForJackpot() const {
    return isTablet() ? 15 : 9;
}

Node* Scene::createJackpotAnimation() {
    // Repeats without end, so it does not stop by itself: something has to remove it from its
    // layer.
    auto* animation = createSymbolAnimation(getSymbolName("CashbackWin"), true, getLineDrawerBlinkStayDurationJackpot(),
                                            ResourceProvider::repeatForever);
    // A tenth larger than an animated icon: 110 for one of 100.
    if (animation)
        animation->setSizeScaled(getAnimatedIconSize() * 1.1f);
    return animation;
}

BaseGameEventPopupLayer* Scene::createJackpotPopup(double amount) {
    return RavevU3FireJackpotPopupLayer::create(amount, getConfiguration(), this);
}

// ---- The layer of moving symbols

static constexpr int iconAnimationLayerTag = 333;

Node* Scene::getIconAnimationLayer() const {
    // Null until createIconAnimationLayer has run; the methods below use it without a check, so
    // they must come later.
    return getForegroundLayer()->getChildByTag(iconAnimationLayerTag);
}

void Scene::createIconAnimationLayer() {
    constexpr int aboveTheLayout = 100;
    auto* layer = engine::Layer::create();
    // The layer lies in the foreground but starts at the slot machine's position, which belongs to
    // the game layer; the way from one to the other leads through world coordinates.
    layer->setPosition(
        getForegroundLayer()->convertToNodeSpace(getGameLayer()->convertToWorldSpace(getSlotMachinePosition())));
    getForegroundLayer()->addChild(layer, isTablet() ? aboveTheLayout : 0, iconAnimationLayerTag);
}

void Scene::addSymbolAnimation(Node* animation) {
    // The animation comes with a position in the layer for landed symbols. Going through world
    // space keeps it on the same spot under its new parent.
    const engine::Point place = getLotteryAppearedAnimationLayer()->convertToWorldSpace(animation->getPosition());
    animation->setPosition(getIconAnimationLayer()->convertToNodeSpace(place));
    getIconAnimationLayer()->addChild(animation);
}

void Scene::clearSymbolAnimations() {
    getIconAnimationLayer()->removeAllChildren();
}

Node* Scene::createLandingIcon(const char* symbol) {
    auto* icon = getIcon(getSymbolName(symbol), true, 1);
    // Grows to 1.1, returns to its own scale and removes itself after 0.2 seconds. That scale is
    // read here, while the sequence is built and before anything has grown.
    icon->runAction(engine::Sequence::create({engine::ScaleTo::create(0.1f, 1.1f),
                                              engine::ScaleTo::create(0.1f, {icon->getScaleX(), icon->getScaleY()}),
                                              engine::RemoveSelf::create()}));
    return icon;
}

void Scene::showScatterAnimation() {
    // Lines and earlier symbols go first, so that the scatters do not play on top of them.
    getLineDrawer()->stopWinningLineAnimation();
    clearSymbolAnimations();
    const auto* cells = getCoordinates(getSymbolName("Scatter"));
    // With no scatter to show there is nothing to wait for: finish at once, or the round would
    // never hear of the end.
    if (cells->empty())
        return didFinishScatterAnimation();
    showInPlaceOfSymbols(cells, &Scene::createScatterAnimation);
    scheduleOnce(&Scene::endScatterAnimation, getScatterAnimationDuration());
}

void Scene::setLineDrawerLayer() {
    // One entry for each line, in the order of the line layer's children. The stretch multiplies
    // the present scale, so this may run only once for each set of sprites: twice would make 1.08
    // into about 1.17.
    static constexpr struct {
        float stretch, anchor;
    } lines[] = {{1.08f, 0.04f}, {1.06f, 0.03f}, {1.1f, 0.045f}, {1.1f, 0.03f}, {1.1f, 0.06f}};
    const auto* drawn = getLineLayer()->getChildren();
    for (std::size_t line = 0; line < std::size(lines); ++line)
        if (auto* sprite = drawn->at<Node>(line)) {
            sprite->setScaleX(sprite->getScaleX() * lines[line].stretch);
            sprite->setAnchorPoint(lines[line].anchor, 0);
        }
}

// ---- Free rounds

void Scene::showFreeRoundsInfo() {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    // Tablets show all credits of the zone, or 0 without a zone.
    if (isTablet())
        updateCounterLabel(zone ? zone->getAllCredits() : 0);
    else
        Base::showFreeRoundsInfo();
}

void Scene::updateCounterLabel(long long count) {
    constexpr int counterTag = 777, digitsTag = 1, aboveTheLayout = 100;
    constexpr float step = 56;
    auto* counter = getInfoLayer()->getChildByTag(counterTag);
    if (!counter)
        return;
    std::string text = std::to_string(std::max(count, 0LL));
    // Only the last three digits fit: 1234 becomes 234, while 7 stays 7. A negative count has
    // already become 0.
    text.erase(0, text.size() - std::min<std::size_t>(text.size(), 3));
    auto* digits = Node::create();
    digits->setPosition(counter->getContentSize().width / 2, counter->getContentSize().height / 2);
    for (std::size_t place = 0; place < text.size(); ++place) {
        auto* digit = getResourceProvider()->createSprite(std::string("tablet/") + text[place] + ".png");
        // Centred on the node: three digits stand at -56, 0 and 56, two at -28 and 28.
        digit->setPositionX((static_cast<float>(place) - static_cast<float>(text.size() - 1) / 2) * step);
        digits->addChild(digit);
    }
    // The former digits go first; otherwise both numbers would show, one over the other.
    counter->removeChildByTag(digitsTag);
    counter->addChild(digits, aboveTheLayout, digitsTag);
    counter->setVisible(true);
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    // Cleared before the base goes on, so that nothing it starts is wiped away with the old
    // symbols.
    clearSymbolAnimations();
    Base::scatterRoundsWelcomePopupDidClose();
}

void Scene::scatterRoundsInScatterPopupDidClose() {
    Base::scatterRoundsInScatterPopupDidClose();
    showPublishTicker("Rescatter", getGameplayEngine()->getWinValue());
}

// ---- The screen

static constexpr int titleTag = 800;

void Scene::createGUI() {
    Base::createGUI();
    setLineDrawerLayer();
    createIconAnimationLayer();
    auto* title = isTablet() ? nullptr : getForegroundLayer()->getChildByTag(titleTag);
    // On phones the layer of moving symbols has order 0, so the title stays in front of them.
    if (title)
        title->setZOrder(5);
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    if (isTablet())
        return {getChild(getLayerGame(), 456), getChild(getLayerGame(), 457)};
    return {getChild(getForegroundLayer(), titleTag)};
}
