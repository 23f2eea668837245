/*
 * Shows a title that takes turns with two hints, while small stars twinkle around them. Once
 * started, the turns keep themselves going: each exchange of panels ends with a call that begins
 * the next one, so stopping the panels' actions breaks the chain. Both hints share one method,
 * which alternates between them, and currentHint remembers the one that has to leave. Everything
 * but the start and stop calls relies on init having built the panels and stars.
 */
#include "Classes/Games/Wonderland/WonderlandHeader.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Sprite;
using Header = WonderlandHeader;

// The time at rest. Each exchange adds 0.3 seconds of waiting and 0.5 of growth before it, so a
// title's turn lasts 16.8 seconds and a hint's 8.8.
static constexpr float titleSeconds = 16, hintSeconds = 8;

static Sprite* createSprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

// The caller picks width or height through the member pointer. A picture without that side keeps
// its scale, which avoids a division by zero.
static void scaleTo(Sprite* sprite, float target, float Size::*side) {
    const float own = sprite->getContentSize().*side;
    if (own > 0)
        sprite->setScale(target / own);
}

// ---- What there is to see

bool Header::init() {
    constexpr Size titleSize{300, 62};
    addStars();
    title = addPanel({{110, -150}, titleSize});
    auto* picture = createSprite("wonderland/title.png");
    picture->setAnchorPoint(0, 0);
    picture->setSizeScaled(titleSize);
    title->addChild(picture);
    scatterHint = addHint("wonderland/icons/WonderlandScatter.png", "to win free spins");
    bonusHint = addHint("wonderland/icons/WonderlandBonus.png", "to win bonus game");
    currentHint = bonusHint;
    return Node::init();
}

// The anchor is in the middle so that a panel shrinks and grows about its centre; hence the
// position is the middle of the rectangle, (260, -119) for the title. Its opacity passes down, so
// fading the panel fades its picture and labels.
Header::Panel* Header::addPanel(const engine::Rect& place) {
    auto* panel = Panel::create();
    panel->setContentSize(place.size);
    panel->setAnchorPoint(0.5f, 0.5f);
    panel->setPosition(place.midX(), place.midY());
    panel->setCascadeOpacityEnabled(true);
    addChild(panel);
    return panel;
}

// Lays out a row of "3x", the symbol and the words, each by its left edge and at half the panel's
// height. The x values are fixed, so a longer text does not push the next part along.
Header::Panel* Header::addHint(const char* symbol, const char* words) {
    constexpr Size size{340, 54};
    constexpr float textSize = 38, symbolX = 44, wordsX = 106;
    auto* panel = addPanel({{124, -146}, size});
    const auto add = [&](Node* part, float x, float anchorY) {
        part->setAnchorPoint(0, anchorY);
        part->setPosition(x, size.height / 2);
        panel->addChild(part);
    };
    for (const auto& [text, x] : {std::pair{"3x", 0.0f}, {words, wordsX}}) {
        auto* label = engine::Label::create(text, "Alice in Wonderland", textSize, {},
                                            engine::HorizontalAlignment::Center, engine::VerticalAlignment::Center);
        label->setFillColor({255, 216, 74});
        label->enableStroke({58, 10, 94}, 3);
        add(label, x, 0.55f);
    }
    auto* picture = createSprite(symbol);
    scaleTo(picture, size.height, &Size::height);
    add(picture, symbolX, 0.5f);
    return panel;
}

void Header::addStars() {
    constexpr int count = 20;
    stars = Node::create();
    stars->setPosition(84, -163);
    stars->setContentSize(300, 86);
    addChild(stars);
    for (int i = 0; i < count; ++i)
        stars->addChild(createSprite("wonderland/miniflare.png"));
}

// ---- The turns

void Header::showHint() {
    // The count is shared by all headers and outlives them, so a new header goes on with the other
    // hint. Even counts show the bonus, odd ones the scatter; a wrap back to 0 keeps the
    // alternation.
    static unsigned hintsShown = 0;
    currentHint = hintsShown++ % 2 == 0 ? bonusHint : scatterHint;
    exchange(title, currentHint, hintSeconds, &Header::showTitle);
}

void Header::showTitle() {
    exchange(currentHint, title, titleSeconds, &Header::showHint);
}

// The leaving panel shrinks and fades for 0.5 seconds, and the coming one starts 0.3 seconds in,
// so they overlap for 0.2. The coming panel must be transparent beforehand, which showTitleAlone
// or its own last fade-out has seen to.
void Header::exchange(Panel* leaving, Panel* coming, float seconds, void (Header::*next)()) {
    constexpr float change = 0.5f, overlap = 0.3f, small = 0.8f;
    // Leftover fades or a pending turn would otherwise run beside the new ones, and two chains
    // would change the panels.
    stopHeaderActions();
    leaving->runAction(ScaleTo::create(change, small));
    leaving->runAction(engine::FadeOut::create(change));
    coming->setScale(small);
    coming->runDelayedAction(engine::FadeIn::create(change), overlap);
    coming->runAction(Sequence::create({DelayTime::create(overlap), ScaleTo::create(change, 1),
                                        DelayTime::create(seconds), engine::CallFunction::create(this, next)}));
}

// The resting state, both before the first turn and after a stop. The actions end first, so that
// none can change the values set here.
void Header::showTitleAlone() {
    stopHeaderActions();
    title->setScale(1);
    title->setOpacity(255);
    bonusHint->setOpacity(0);
    scatterHint->setOpacity(0);
    for (auto* star : stars->getChildren()->all<Sprite>()) {
        star->stopAllActions();
        star->setOpacity(0);
    }
}

void Header::stopHeaderActions() {
    for (const auto& panel : {title, bonusHint, scatterHint})
        panel->stopAllActions();
}

// The random values are drawn once, when the action is built, so a star repeats its own path, size
// and pause until the next start. The twinkle takes 0.3 + 1.5 + 0.2 = 2 seconds, as long as the
// flight, and leaves the star invisible for the jump back to its start.
static engine::Action* getStarRandomAnimation(const Size& room, float scale) {
    constexpr int steps = 100;
    const Point start = MathUtils::getRandomRectPoint(room, steps), end = MathUtils::getRandomRectPoint(room, steps);
    auto* twinkle =
        Sequence::create({engine::FadeIn::create(0.3f), DelayTime::create(1.5f), engine::FadeOut::create(0.2f)});
    return engine::Repeat::create(Sequence::create(
        {engine::Place::create(start),
         engine::Spawn::create({engine::MoveTo::create(2, end), engine::RotateBy::create(1, 360),
                                ScaleTo::create(2, MathUtils::getRandomFloatNumber(scale, 10)), twinkle}),
         DelayTime::create(MathUtils::getRandomFloatNumber(2, steps))}));
}

void Header::startHeaderAnimation() {
    constexpr float starWidth = 22;
    // A second start while running changes nothing, so the current turn is not cut short.
    if (std::exchange(isRunning, true))
        return;
    showTitleAlone();
    title->runDelayedAction(engine::CallFunction::create(this, &Header::showHint), titleSeconds);
    for (auto* star : stars->getChildren()->all<Sprite>()) {
        // An earlier run may have left a star at another scale. This sets it from the picture's
        // own width, so repeated starts do not add up.
        scaleTo(star, starWidth, &Size::width);
        star->runAction(getStarRandomAnimation(stars->getContentSize(), star->getScale()));
    }
}

void Header::stopHeaderAnimation() {
    // Without a running animation there is nothing to reset. The flag is cleared in the same step,
    // so a later start works again.
    if (std::exchange(isRunning, false))
        showTitleAlone();
}
