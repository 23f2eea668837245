/*
 * Builds the bar's node tree and keeps its width, slide position, fill and prize text in step with
 * the player's cashback. createGUI has to run first, since it makes the progress bar and the tip
 * marker that the drawing methods move. updateGUI then fits the content to its surroundings and
 * puts it in the closed place. Points go through setPoints into setDisplayedPoints, which sets the
 * fill and brings the marker, frame and riser to the new tip.
 */
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

// What the bar looks like.

using engine::Node;
using engine::Point;
using engine::String;
using Bar = SocialCashbackBarImpl;

AppConfiguration* Bar::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Game", "SocialCashbackBar");
}

engine::Array* Bar::getAtlasDescriptorTags() const {
    return debug_logTags(engine::Array::create({String::create("social_cashback_bar")}), __func__, __FILE__);
}

bool Bar::canOpen() const {
    return getInstance();
}

void Bar::createGUI() {
    auto* provider = InterfaceProviderFactory::create(String::create(getInterfaceFileName()));
    if (!provider)
        return;
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    assignLocalizedStringsToChildLabels();
    setAnchorPoint(0, 0);
    setIgnoreAnchorPointForPosition(false);
    setScale(1);
    receivedPointsProgressBar = makeProgressBar(getBarPlaceholder_Points(), progressBarParts);
    BarParts downloadParts;
    miniGameDownloadBar = makeProgressBar(getBarPlaceholder_Loading(), downloadParts);
    // The marker has to exist before showCashback, because setDisplayedPoints moves it as soon as
    // there is a progress bar.
    createTipMarker();
    showCashback();
    if (getBarFrameCCB())
        getBarFrameCCB()->setVisible(false);
    if (auto* button = getPlayMiniGameButton())
        button->setTarget(this, &Bar::onPlayMiniGameClicked);
    setState_Idle(true);
    opened = true;
    // The whole bar follows the window's height: 768 over a design height of 1536 gives a scale of
    // 0.5. A design height of 0 leaves it at 1.
    if (getInterfaceDesignHeight() != 0)
        setScale(engine::Director::sharedDirector()->getWinSize().height / getInterfaceDesignHeight());
}

void Bar::createTipMarker() {
    auto* marker = TrackablePointNode::create({0, 96, 0, 255}, 0.05f);
    marker->setVisible(isFlyingTokensTargetVisible());
    addChild(marker);
    flyingTokensDestinationNode = marker;
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "FlyingTokensDestinationNode visible", marker, [marker] { return marker->isVisible(); },
        [marker](bool visible) { marker->setVisible(visible); });
}

/// From the player's present state.
void Bar::showCashback() {
    constexpr double withoutCashback = -1, withoutInstance = -2;  // only seen while the bar is closed
    const auto* instance = getInstance();
    // Without an instance currentPoints and totalPoints keep their values; only the display is
    // asked for 0, or for 30 percent when there is no cashback either.
    if (!instance) {
        setAccumulatedPrize(getCashback() ? withoutInstance : withoutCashback);
        return setDisplayedPoints(getCashback() ? 0 : 0.3, 1, false);
    }
    setAccumulatedPrize(instance->getAccumulatedPrize());
    if (instance->getTotalPoints() > 0)
        setPoints(instance->getAccumulatedPoints(), instance->getTotalPoints());
    else
        setDisplayedPoints(0, 1, false);
}

/// The bar stands there, and nothing is on its way.
void Bar::setPoints(double points, double total) {
    // Start, target and current value are made equal, so no difference is left to animate.
    // currentPoints must change before the drawing call, which compares it with displayedPoints to
    // decide whether the bar may shrink.
    currentPoints = lastAccumulatedPoints = itemTargetPoints = itemStartPoints = points;
    totalPoints = animationTotalPoints = total;
    setDisplayedPoints(points, total, false);
}

void Bar::updateGUI() {
    attemptAdjust(false);
    relocate(false, 0, true);
    auto* scene = canOpen() ? delegate.getInterface() : nullptr;
    if (scene)
        scene->onGameSocialCashbackStarted();
}

void Bar::relocate(bool opens, float duration, bool force) {
    constexpr int slideTag = 1;
    // The opened flag changes when a slide begins, not when it ends, so a second request in the
    // same direction is ignored unless forced.
    if ((opens == opened && !force) || !isGUICreated() || !getVerticalRailNode() || !getContentScalerNode())
        return;
    auto* content = getContentScalerNode();
    // The earlier slide and its scheduled end are dropped together, or slidingStopped would arrive
    // in the middle of the new slide.
    content->stopActionByTag(slideTag);
    unschedule(&Bar::slidingStopped);
    const Point place{0, opens ? getVerticalRailNode()->getContentSize().height : 0};
    sliding = duration > 0;
    if (sliding) {
        content->runAction(engine::MoveTo::create(duration, place))->setTag(slideTag);
        scheduleOnce(&Bar::slidingStopped, duration);
    } else {
        content->setPosition(place);
    }
    opened = opens;
}

void Bar::attemptAdjust(bool force) {
    const Point controlBar = getControlBarControlPoint(), tournaments = getTournamentsControlPoint();
    // A zero coordinate counts as not placed yet, so the fitting is left to a later call. Once
    // done, it is repeated only with force.
    if ((adjusted && !force) || controlBar.x == 0 || controlBar.y == 0 || tournaments.x == 0 || tournaments.y == 0 ||
        !getParent() || !getControlBarControlNode() || getControlBarControlNode()->getPositionX() <= 0)
        return;
    auto* content = getContentScalerNode();
    // The target is measured in the content's own space, so the ratio multiplies the present
    // scale: a control point at 600 and a node at 500 widen the content by 1.2.
    content->setScaleX(content->getScaleX() * content->convertToNodeSpace(controlBar).x /
                       getControlBarControlNode()->getPositionX());
    const float stretching = content->getScaleX() / content->getScaleY();
    for (auto* node : {getBarFrameCCB(), getBarRiserCCB()})
        if (node)
            node->setScaleX(node->getScaleX() / stretching);
    adjusted = true;
}

// ---- Points and prize

void Bar::setDisplayedPoints(double points, double total, bool force) {
    auto* bar = getReceivedPointsProgressBar();
    if (!bar)
        return;
    const auto ratio = total > 0 ? static_cast<float>(points / total) : 0;
    // An unforced call moves the bar back only if currentPoints is below displayedPoints. With 50
    // of 100 displayed and currentPoints at 60, a late call for 40 leaves the bar at 50; after
    // setPoints(0, 1) it may drop to 0.
    if (force || ratio >= bar->getProgress() || currentPoints < displayedPoints)
        bar->setProgress(ratio);
    // Read back from the bar, because the requested points may just have been turned down.
    displayedPoints = bar->getProgress() * total;
    const Point tip = bar->getLocationOfBarTip(ProgressBar::Space::World);
    getFlyingTokensDestinationNode()->setPosition(convertToNodeSpace(tip));
    relocateBarFrameAndRiser(tip);
}

void Bar::relocateBarFrameAndRiser(Point worldTip) {
    // Each node is converted through its own parent, as the two need not share one.
    for (auto* node : {getBarFrameCCB(), getBarRiserCCB()})
        if (node)
            node->setPosition(node->getParent()->convertToNodeSpace(worldTip) + getFrameOffsetFromBarTip());
}

void Bar::setAccumulatedPrize(double prize) {
    const String policy("CashBackBar");
    if (auto* label = getAccumulatedPrizeLabel())
        label->setString(DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(prize, &policy)->getText());
}

// ---- Bars that are filled

StretchableSpriteBar* Bar::makeStretchableSpriteBar(bool frame) {
    const std::string name = std::string("social_cashback_bar/scale/parts/") + (frame ? "frame" : "bar");
    return StretchableSpriteBar::create(name + "_left.png", name + "_middle.png", name + "_right.png");
}

// The order background, filling, foreground must match the order in which makeProgressBar fills
// the parts, since setBarColors pairs them by index.
std::array<engine::Color3, 3> Bar::getPartColors(bool active) const {
    if (active)
        return {getColor_ActiveBG(), getColor_ActiveRP(), getColor_ActiveFG()};
    return {getColor_InactiveBG(), getColor_InactiveRP(), getColor_InactiveFG()};
}

void Bar::setBarColors(const BarParts& parts, bool active) const {
    const auto colors = getPartColors(active);
    for (std::size_t index = 0; index < colors.size(); ++index)
        if (auto* part = parts[index].getObject())
            part->setColor(colors[index]);
}

float Bar::getContentProportion() const {
    const auto* content = getContentScalerNode();
    return content ? content->getScaleY() / content->getScaleX() : 1;
}

ProgressBar* Bar::makeProgressBar(Node* placeholder, BarParts& parts) const {
    constexpr int behind = -1;
    parts = {makeStretchableSpriteBar(false), makeStretchableSpriteBar(false), makeStretchableSpriteBar(true)};
    const auto& [background, filling, foreground] = parts;
    if (!placeholder || !filling || !foreground)
        return nullptr;
    setBarColors(parts, true);
    auto* bar = ProgressBar::create(background, filling, foreground);
    // Undoes the stretching of content and placeholder so that the sprites' ends keep their shape.
    // With content scaled 2 by 1 and a plain placeholder this is 0.5: a width of 300 is laid out
    // as 600 and then halved by the bar's own scale.
    const float unstretched =
        getContentScalerNode() ? getContentProportion() * placeholder->getScaleY() / placeholder->getScaleX() : 1;
    placeholder->addChild(bar, behind);
    const engine::Size size = placeholder->getContentSize();
    bar->setSizeScaled(size.width / unstretched, size.height);
    bar->setScaleX(bar->getScaleX() * unstretched);
    return bar;
}
