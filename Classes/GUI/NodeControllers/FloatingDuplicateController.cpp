/*
 * Puts a copy of an interface element on the overlay level, above the ordinary scene, and grows or
 * shrinks it there. init() checks the section, then addContainer() places the layer in a container
 * whose size and position are worked out from the window. Showing, hiding and moving all act on
 * that container, not on the layer inside. hide() ends by removing the container, so it closes one
 * showing for good.
 */
#include "Classes/GUI/NodeControllers/FloatingDuplicateController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::Point;
using engine::String;

static constexpr float scaleDuration = 1;
static constexpr float fadeDuration = 0.5f;
static constexpr const char* sections = "FloatingDuplicates";

bool FloatingDuplicateController::init(const char* sectionName) {
    // Checked first, because the place, size and texts are all read from this section.
    if (!locator()->getGUIConfiguration()->findDictionary(sections, sectionName))
        return REPORT_ASSERTION("Floating duplicate config not found!"), false;
    setSource(engine::Array::create({String::create(sections), String::create(sectionName)}), nullptr);
    if (!BaseLayer::init())
        return false;
    setAnchorPoint(0, 0);
    setIgnoreAnchorPointForPosition(false);
    addContainer();
    return true;
}

void FloatingDuplicateController::addContainer() {
    const engine::Rect place = getDesiredRect();
    container = engine::ColorLayer::create({0, 0, 0, 255}, place.size);
    container->setBlendFunction({engine::BlendFunction::Zero, engine::BlendFunction::One});  // has no colour to be seen
    container->setAnchorPoint(getConfiguration()->getPoint({}, "Location", "AnchorPoint"));
    container->setIgnoreAnchorPointForPosition(false);
    container->setPosition(place.origin);
    container->setUserObject(this);
    // The layer takes the container's size, so what it lays out fills the same rectangle.
    setSizeScaled(place.size);
    container->addChild(this);
    engine::Director::sharedDirector()->addRootNodeChild(container, engine::RootNodeLevelOverlays);
    // The original's place goes before the configured one. A point of (0, 0) stands for no
    // original, as middleOf() returns it when it finds no node.
    if (const Point original = getOriginalNodePoint(); original != Point())
        container->setPosition(original);
}

void FloatingDuplicateController::createGUI() {
    // Without a provider for the interface file the layer stays empty.
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName()))
        provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
}

// ---- Place

Point FloatingDuplicateController::onScreen(const char* key) const {
    // Each coordinate is a sum of shares of the window's width, height and ratio. In a window of
    // 1000 by 500, factors of 0.5 for the width, 0 for the height and 10 for the ratio give 500 +
    // 0 + 20 = 520.
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    const auto part = [&](const char* factors) { return getConfiguration()->getPoint({}, "Location", key, factors); };
    return part("ScreenWidthFactors") * window.width + part("ScreenHeightFactors") * window.height +
           part("ScreenRatioFactors") * (window.width / window.height);
}

engine::Rect FloatingDuplicateController::getDesiredRect() const {
    const Point size = onScreen("Size");
    return {onScreen("Position"), {size.x, size.y}};
}

Point FloatingDuplicateController::middleOf(const char* key) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, key);
    const auto* node = path ? getChildByTagPath(path) : nullptr;
    // World coordinates, because the container doesn't share a parent with the node that is looked
    // up.
    return node ? node->convertToWorldSpace({node->getContentSize().width / 2, node->getContentSize().height / 2})
                : Point();
}

Point FloatingDuplicateController::getDestinationOffset() const {
    return getConfiguration()->getPoint({}, "Location", "Animation", "DestinationOffset");
}

bool FloatingDuplicateController::shouldShowDefaultAnimation() const {
    return StringUtils::getBool(getConfiguration()->findString("ShouldShowDefaultAnimation"), false);
}

void FloatingDuplicateController::setDesiredPosition(Point position) {
    // Before addContainer() there is nothing to move, and the position is not kept for later.
    if (container)
        container->setPosition(position);
}

void FloatingDuplicateController::setDesiredAnchorPoint(Point anchorPoint) {
    if (container)
        container->setAnchorPoint(anchorPoint);
}

void FloatingDuplicateController::setInitialScale(float scale) {
    // Remembered even without a container, since hide() shrinks back to this scale.
    initialScale = scale;
    if (container)
        container->setScale(scale);
}

void FloatingDuplicateController::setPunchAmount(int amount) {
    punchAmount = amount;
    // This hides the layer alone; the container stays in place, and a positive amount shows the
    // layer again.
    setVisible(amount > 0);
}

// ---- Showing and hiding

void FloatingDuplicateController::show(bool fade) {
    if (!container)
        return;
    // Growing takes a second and runs beside the fade, which is over after half of it.
    container->runAction(engine::ScaleTo::create(scaleDuration, maximumScale));
    if (fade)
        container->runAction(engine::FadeIn::create(fadeDuration));
    else
        CCBUtils::runRecursive(container, String::create("ShowOverlayGlow"));
    fadeGlow(255);
}

void FloatingDuplicateController::hide(bool fade) {
    if (!container)
        return;
    // A growth that show() began would otherwise work against the shrinking below.
    container->stopAllActions();
    if (fade)
        container->runAction(engine::FadeOut::create(fadeDuration));
    else
        CCBUtils::runRecursive(container, String::create("HideOverlayGlow"));
    // The removal waits for the whole second of shrinking, so the shorter fade can finish before
    // the container goes.
    container->runAction(
        engine::Sequence::create({engine::ScaleTo::create(scaleDuration, initialScale), engine::RemoveSelf::create()}));
    fadeGlow(0);
}

void FloatingDuplicateController::fadeGlow(float opacity) {
    static constexpr int glowTag = 20100;
    // The glow is optional: a layout without this tag just shows none.
    if (auto* glow = NodeUtils::getChildByUniqueTag(container, glowTag))
        glow->runAction(engine::FadeTo::create(fadeDuration, opacity));
}
