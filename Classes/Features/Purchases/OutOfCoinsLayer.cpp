/*
 * Builds and runs the countdown star. init() stores its arguments and measures the anchor;
 * createGUI() loads a layout, places it, reads the colour curve and shows the first value. From
 * then on updateTimer() turns the seconds left into a number, a colour and a state of the sectors.
 * hide() lets go of the target, plays the closing timeline and then removes the layer.
 */
#include "Classes/Features/Purchases/OutOfCoinsLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Color3;
using engine::Point;
using engine::Size;
using engine::String;

static constexpr std::int64_t minute = 60;

bool OutOfCoinsLayer::init(std::int64_t newDuration, std::int64_t secondsLeft, String* visual, float height,
                           engine::Node* anchorNode, engine::Object* newTarget, engine::ObjectSelector newSelector) {
    duration = newDuration;
    secondsLeftAtCreation = secondsLeft;
    iconVisual = visual;
    containerHeight = height;
    target = newTarget;
    selector = newSelector;
    if (anchorNode) {
        // Measured in world coordinates, as the anchor and the star may have different parents. An
        // anchor from x = 100 to x = 300 gives a width of 200 and a centre of 200. The anchor
        // itself isn't kept, so later moves of it have no effect on the star.
        const float left = anchorNode->convertToWorldSpace({0, 0}).x;
        const Size size = anchorNode->getContentSize();
        const float right = anchorNode->convertToWorldSpace({size.width, size.height}).x;
        anchorWidth = right - left;
        anchorCentre = (left + right) / 2;
    }
    if (!BaseLayer::init())
        return false;
    // place() sets an anchor point and needs the position to refer to it.
    setIgnoreAnchorPointForPosition(false);
    return true;
}

AppConfiguration* OutOfCoinsLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "TopBar", "OutOfCoinsLayer");
}

engine::Array* OutOfCoinsLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("out_of_coins_timer")});
}

Size OutOfCoinsLayer::getRelative(const char* key, Size missing) const {
    return getConfiguration()->getSize(missing, key);
}

// ---- The GUI

void OutOfCoinsLayer::createGUI() {
    // Only this exact text picks the left layout; any other, or none, gets the bottom one.
    const bool isLeft = iconVisual && iconVisual->getText() == "OOCStarLeft";
    auto* provider = InterfaceProviderFactory::create(
        String::create(isLeft ? "top_bar_outOfCoinsTimerLeft.ccbi" : "top_bar_outOfCoinsTimerBottom.ccbi"));
    // Without a layout or a parent nothing is built. contentLayer stays null, and updateTimer()
    // returns early.
    if (!provider || !getParent())
        return;
    // Has to come before place(), which divides by the content height to find the scale.
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    // The layout is put straight into this layer, so the layer is its own content layer. The
    // getters for the child nodes and updateTimer() depend on this being set.
    contentLayer = this;
    place();
    prepareButtons();
    curve = readCurve(getConfiguration()->findString("AnimationsData", "ColorsCurveString"));
    // Remembered before the first updateTimer(), because the flashes of the last minute change the
    // opacity and showSectors() returns it to this value.
    if (getInnerCircleSprite())
        innerCircleOpacity = getInnerCircleSprite()->getOpacity();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    show();
    updateTimer(secondsLeftAtCreation);
}

/// Below the anchor, or at the upper right corner of the screen.
void OutOfCoinsLayer::place() {
    const auto* parent = getParent();
    const auto inParent = [&](Point world) { return parent->convertToNodeSpace(world); };
    // The length that the star's size is a multiple of: the container's height, or the anchor's
    // width if there is one.
    float unit = containerHeight;
    if (anchorWidth > 0)
        unit = inParent(parent->convertToWorldSpace({0, 0}) + Point{anchorWidth, 0}).x;
    const Size size = getRelative("RelativeSizeScaled", {1, 1});
    const Size distance = getRelative("RelativeCornerDistance", {0.5f, 1.5f});
    const Size window = engine::Director::sharedDirector()->getWinSize();
    // Scales by height alone. With a relative height of 1, a unit of 400 and a layout 200 high,
    // the scale is 2.
    setScale(getContentSize().height > 0 ? size.height * unit / getContentSize().height : 1);
    setAnchorPoint(getConfiguration()->getPoint({1, 1}, "RelativeAnchorPoint"));
    // The distance counts in container heights from the upper right corner. With the default 0.5
    // and 1.5, a height of 80 and a 1000 x 600 window over an unscaled parent at the origin, this
    // gives (960, 480).
    Point corner = inParent({window.width, window.height}) -
                   Point{distance.width * containerHeight, distance.height * containerHeight};
    // Only x follows the anchor; y keeps its distance from the top of the window.
    if (anchorCentre != 0)
        corner.x = inParent({anchorCentre, 0}).x;
    setPosition(corner);
}

void OutOfCoinsLayer::prepareButtons() {
    constexpr int menuPriority = -255;
    constexpr HiddenGiftType starGift = 0x10000000;
    // The menu is reached through the trigger button; if the button is missing or its parent is no
    // menu, the priority stays as it was.
    auto* menu = getTriggerBtn() ? engine::cast<engine::Menu>(getTriggerBtn()->getParent()) : nullptr;
    if (menu)
        menu->setTouchPriority(menuPriority);
    for (auto* button : {getTriggerBtn(), getSpecialOfferBtn()})
        if (button)
            HiddenGiftBtnWrapper::create(button, starGift, this,
                                         engine::ObjectSelector(&OutOfCoinsLayer::runTargetAction));
}

void OutOfCoinsLayer::runTargetAction(engine::Object*) {
    // The star passes itself as the sender.
    selector.call(target, this);
}

// ---- Coming and going

float OutOfCoinsLayer::playTimeline(const char* key) {
    const auto* name = getConfiguration()->findString("Timelines", key);
    return name ? CCBUtils::runTimeline(this, name, false) : 0;
}

void OutOfCoinsLayer::show() {
    playTimeline("AppearTimelineName");
}

void OutOfCoinsLayer::hide() {
    // Dropped first, so that a press during the closing timeline has no target left to reach.
    target = nullptr;
    updateTimer(0);
    const float seconds = contentLayer ? playTimeline("DisappearTimelineName") : 0;
    // The wait gives the timeline time to play out. Without a timeline it is 0 seconds.
    runAction(engine::Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
}

// ---- The countdown

void OutOfCoinsLayer::updateTimer(std::int64_t secondsLeft) {
    // Returns before shownSeconds is touched, so a value that comes too early isn't taken for one
    // already shown.
    if (!contentLayer)
        return;
    engine::log("%3ld -> %3ld", static_cast<long>(shownSeconds.value_or(-1)), static_cast<long>(secondsLeft));
    // Repeated values stop here; otherwise each would restart the film and the flash in
    // showSectors(). The first value always passes, as shownSeconds is still empty.
    if (std::exchange(shownSeconds, secondsLeft) == secondsLeft)
        return;
    // With a duration of 3600 and 900 seconds left the progress is 0.75. A duration of 0 or less
    // counts as the end of the sale.
    const float progress = duration > 0 ? 1 - static_cast<float>(secondsLeft) / static_cast<float>(duration) : 1;
    const Color3 color = evaluateColor(progress);
    const bool isLastMinute = std::abs(secondsLeft) < minute;
    // Minutes are rounded down: 119 seconds show 1, and from 59 on the seconds themselves are
    // shown.
    showNumber(isLastMinute ? secondsLeft : secondsLeft / minute, color);
    if (getColoredCircleSprite())
        getColoredCircleSprite()->setColor(color);
    showSectors(secondsLeft);
}

void OutOfCoinsLayer::showNumber(std::int64_t number, Color3 color) {
    constexpr std::int64_t firstOfTwoDigits = 10;
    // The layout has a label for each width: 9 goes to the single one, 10 to the double one. The
    // other label is hidden even if the one to show is missing.
    const bool isSingle = number < firstOfTwoDigits;
    auto *shown = isSingle ? getSingleDigitLabel() : getDoubleDigitLabel(),
         *hidden = isSingle ? getDoubleDigitLabel() : getSingleDigitLabel();
    if (hidden)
        hidden->setVisible(false);
    if (!shown)
        return;
    shown->setVisible(true);
    shown->setFillColor(color);
    shown->setString(std::to_string(number));
}

String* OutOfCoinsLayer::getSectorsFrameFormat() const {
    return getConfiguration()->findString("AnimationsData", "SectorsFrameFormat");
}

void OutOfCoinsLayer::showSectors(std::int64_t secondsLeft) {
    constexpr float flash = 0.5f;
    constexpr int frames = 61, framesPerSecond = 8;
    auto *sectors = getOuterSectorsSprite(), *inner = getInnerCircleSprite();
    const auto* format = getSectorsFrameFormat();
    // A film or flash from the previous value may still be running. It is stopped, and the opacity
    // restored, as the fade can be cut off halfway.
    if (sectors)
        sectors->stopAllActions();
    if (inner) {
        inner->stopAllActions();
        inner->setOpacity(innerCircleOpacity);
    }
    if (std::abs(secondsLeft) >= minute) {
        // The frame number is the count of seconds gone in the current minute: 125 seconds left
        // give 55, 61 give 59, and a full 120 give 60.
        const std::string name = format ? engine::formatText(format->getText(), minute - secondsLeft % minute) : "";
        auto* frame = engine::SpriteFrameCache::shared().getFrame(name);
        // Without such a frame the sprite keeps the one it has.
        if (sectors && frame)
            sectors->setDisplayFrame(frame);
        return;
    }
    if (sectors && format)
        sectors->runAction(locator()->getResourceProvider()->createFilmRound(
            {.framePathFormat = format, .framesCount = frames, .framesPerSecond = framesPerSecond, .firstFrame = 0}));
    // Half a second up and half a second back, so one flash fills the second until the next value.
    if (inner)
        inner->runAction(engine::Sequence::create(
            {engine::FadeTo::create(flash, 255), engine::FadeTo::create(flash, innerCircleOpacity)}));
}

// ---- The colour

std::vector<OutOfCoinsLayer::ColorPoint> OutOfCoinsLayer::readCurve(const String* text) {
    std::vector<ColorPoint> points;
    if (!text)
        return points;
    // Entries are separated by '~'. In "0.25#FF0000" the position is 0.25 and the colour text
    // FF0000. Anything between a first and a last '#' is ignored, an entry without '#' is skipped,
    // and one without a number gets position 0.
    for (const auto* entry : StringUtils::splitString(text, '~')->all<String>()) {
        const std::string& pair = entry->getText();
        const auto first = pair.find('#'), last = pair.rfind('#');
        if (first == std::string::npos)
            continue;
        const String before(pair.substr(0, first)), color(pair.substr(last + 1));
        const auto* position = StringUtils::extractNumberContainingStrings(&before, true, false)->at<String>(0);
        points.push_back(
            {position ? position->floatValue() : 0, StringUtils::colorFromRGB(StringUtils::stringToColor(&color))});
    }
    // evaluateColor() needs ascending positions. Entries with equal positions keep the order of
    // the text.
    std::ranges::stable_sort(points, {}, &ColorPoint::position);
    return points;
}

static std::uint8_t mix(std::uint8_t from, std::uint8_t to, float part) {
    // Rounds to the nearest value: halfway from 0 to 255 is 127.5 and becomes 128. With a part
    // from 0 to 1 the result lies between the two inputs and fits the byte.
    return static_cast<std::uint8_t>(
        std::lround((1 - part) * static_cast<float>(from) + part * static_cast<float>(to)));
}

Color3 OutOfCoinsLayer::evaluateColor(float progress) const {
    if (curve.empty())
        return engine::colors::white;
    // The first point at or after the progress; past the end of the curve the last point is used.
    const auto next = std::ranges::find_if(curve, [&](const auto& point) { return point.position >= progress; });
    const ColorPoint& upper = next == curve.end() ? curve.back() : *next;
    ColorPoint lower = curve.front();
    // Ends with the last point at or before the progress. If there is none, the first point stays
    // and its colour is returned below.
    for (const auto& point : curve)
        if (point.position <= progress)
            lower = point;
    if (progress < lower.position)
        return lower.color;
    const float length = upper.position - lower.position;
    // Covers progress past the last point and an exact hit, where both points have the same
    // position and the division below would be by zero.
    if (progress > upper.position || length <= 0)
        return upper.color;
    // Between points at 0.5 and 1, a progress of 0.75 gives a part of 0.5; a red of 0 and one of
    // 200 then mix to 100.
    const float part = (progress - lower.position) / length;
    return {mix(lower.color.red, upper.color.red, part), mix(lower.color.green, upper.color.green, part),
            mix(lower.color.blue, upper.color.blue, part)};
}
