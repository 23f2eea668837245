/*
 * Animates points as small sprites: launchTokens brings them to the tip of the progress bar, and
 * animateSendingPoints sends them out to other players. Both build sprites with createToken and
 * give them the phases of a Flight through createFlight, after which each token removes itself.
 * Received and sent tokens hang under separate batch nodes, so either group can be cleared without
 * the other. A batch is created with its first token and again after a clearing. trySendTokens
 * counts rounds and decides when points are sent.
 */
#include <algorithm>
#include <cmath>
#include <limits>

#include "Classes/Features/SocialCashback/SocialCashbackBarActions.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

// Points fly as tokens, from the other players and to them.

using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Sequence;
using Bar = SocialCashbackBarImpl;
using SocialCashbackBarActions::EllipticMoveBy;

// The smallest step above zero that still counts as a delay, so the call comes with a later
// scheduler tick and not inside the caller.
static constexpr float nextFrame = std::numeric_limits<float>::epsilon();

// ---- Pictures

/// From the configuration: the pattern of the frames' names, and how many there are.
Bar::TokenPictures Bar::lazyFlyingTokensVector() const {
    TokenPictures pictures;
    // Entries with a count of 0 or less are left out, because createToken takes a random number
    // modulo the count.
    if (const auto* names = getFlyingItemFrameNames())
        for (const auto* name : names->allKeys()->all<engine::String>())
            if (const int count = StringUtils::getInt(names->objectForKey(name->getText()), 0); count > 0)
                pictures.emplace_back(name->getText(), count);
    return pictures;
}

const Bar::TokenPictures& Bar::getFlyingTokensVector() const {
    return lazyAssignmentFunc(flyingTokensVector, this, &Bar::lazyFlyingTokensVector);
}

template <class T>
static const T& anyOf(const std::vector<T>& list) {
    // The list must not be empty, as its size is the divisor; both launching methods check this
    // first.
    return list[static_cast<std::size_t>(engine::lrand48()) % list.size()];
}

/// The node's content in another node's space.
static Rect areaIn(const Node* space, const Node* node) {
    // Both corners are converted, so the scales of all nodes in between are contained in the
    // resulting size.
    const Point size{node->getContentSize().width, node->getContentSize().height};
    const Point start = space->convertToNodeSpace(node->convertToWorldSpace({0, 0}));
    const Point end = space->convertToNodeSpace(node->convertToWorldSpace(size));
    return {start, {end.x - start.x, end.y - start.y}};
}

/// How high the screen is in the node's space.
static float screenHeightIn(const Node* node) {
    const float height = engine::Director::sharedDirector()->getWinSize().height;
    // Subtracting the two converted points removes the node's position, and the length of the
    // difference stays right if the node is rotated.
    const Point way = node->convertToNodeSpace({0, height}) - node->convertToNodeSpace({0, 0});
    return std::hypot(way.x, way.y);
}

engine::Sprite* Bar::createToken(const TokenPictures::value_type& picture, StrongPointer<Node>& batch, Node* parent,
                                 const Rect& area) const {
    const auto& [pattern, count] = picture;
    // With a count of 8 the pattern receives a number from 0 to 7.
    auto* token = engine::Sprite::createWithFrameName(engine::formatText(pattern, engine::lrand48() % count));
    if (!batch) {
        batch = Node::create();
        batch->setContentSize(parent->getContentSize());
        parent->addChild(batch);
    }
    batch->addChild(token);
    // Sizes the token against the screen, whatever its picture's resolution: a ratio of 0.05, a
    // screen 1000 units high and a picture of 100 give a scale of 0.5.
    if (token->getContentSize().height > 0)
        token->setScale(getTokenToScreenHeightRatio() * screenHeightIn(batch) / token->getContentSize().height);
    token->setPosition(area.origin.x + area.size.width / 2, area.origin.y + area.size.height / 2);
    return token;
}

/// Some leave together, the next ones later.
float Bar::getDelayOfToken(int index) const {
    // The integer division forms the groups: with 3 per batch and a delay of 0.2, tokens 0 to 2
    // leave at once, 3 to 5 after 0.2 and token 7 after 0.4. The lower limit of 1 prevents a
    // division by zero.
    return getDelayBetweenTokenLaunches() * static_cast<float>(index / std::max(1, getTokensLaunchedPerBatch()));
}

/// In seconds.
struct Bar::Flight {
    float delay;
    float appears;
    float flies;
    float vanishes;
};

/// The token has no size until it leaves.
engine::Action* Bar::createFlight(engine::Sprite* token, const Flight& times, Point target, bool clockwise) const {
    constexpr float overshoot = 1.70158f;
    // Scale and position are read now, so the caller must have set both; the scale has to be taken
    // before it is zeroed, or the token would grow to nothing.
    const engine::PerAxis scale{token->getScaleX(), token->getScaleY()};
    const Point way = target - token->getPosition();
    token->setScale(0);
    return Sequence::create(
        {engine::DelayTime::create(times.delay),
         engine::Ease::create(engine::ScaleTo::create(times.appears, scale), engine::easing::backIn, overshoot),
         engine::Ease::create(engine::Spawn::create({engine::ScaleBy::create(times.flies, getSharedTokensScaleFactor()),
                                                     EllipticMoveBy::create(times.flies, {way.x, way.y}, clockwise)}),
                              engine::easing::in, getSharedTokensEasingFactor()),
         engine::FadeOut::create(times.vanishes)});
}

// ---- From other players

Point Bar::getTokensTarget() const {
    const auto* bar = getReceivedPointsProgressBar();
    return bar ? convertToNodeSpace(bar->getLocationOfBarTip(ProgressBar::Space::World))
               : Point{getContentSize().width, getContentSize().height / 2};
}

// Returns the seconds until the last token has arrived and the extra delay has passed, startDelay
// included. A given callback is arranged on the early exits too, so a caller waiting for it is not
// left hanging.
float Bar::launchTokens(float startDelay, Callback* callback) {
    if (!areAtlasesRetained()) {
        engine::log("[%s] Atlases not loaded!", __PRETTY_FUNCTION__);
        callWithNextFrame(callback);
        return nextFrame;
    }
    const Point target = getTokensTarget();
    if (auto* marker = getFlyingTokensDestinationNode())
        marker->setPosition(target);
    relocateBarFrameAndRiser(convertToWorldSpace(target));
    Rect area({0, 0}, {0, getContentSize().height});
    if (const auto* place = getFlyingTokensDestination()) {
        area = areaIn(this, place);
        // Tokens start in the middle of the area, so narrowing it moves the start to the left: a
        // width of 200 with a factor of 0.5 starts them at 50 instead of 100.
        area.size.width *= getReceivedPointAreaShirnkK();
    }
    const int count = getCountOfTokensToSpawn();
    if (getFlyingTokensVector().empty() || count < 1) {
        callWithNextFrame(callback);
        return 0;
    }

    const float whole = getTokensFlyingDuration();
    const auto& picture = anyOf(getFlyingTokensVector());
    float duration = 0;
    for (int index = 0; index < count; ++index) {
        auto* token = createToken(picture, tokensBatchNode, this, area);
        // The three shares add up to the whole duration: 1.2 seconds split into 0.3, 0.7 and 0.2.
        const Flight times{startDelay + getDelayOfToken(index), whole * 0.25f, whole * 0.5833333f, whole * 0.1666667f};
        engine::Action* flight = createFlight(token, times, target, false);
        duration = flight->getDuration() + getDelayAfterTokensArrival();
        // The callback runs as an action of the last token. That token is hidden after its flight
        // but stays in the tree until the extra delay is over, and only then removes itself.
        if (callback && index == count - 1)
            flight = engine::Spawn::create(
                {Sequence::create({flight, engine::SetVisible::create(false)}),
                 Sequence::create({engine::DelayTime::create(duration),
                                   engine::CallWithObject::create(this, &Bar::execute, callback)})});
        token->runAction(Sequence::create({flight, engine::RemoveSelf::create()}));
    }
    return duration;
}

void Bar::callWithNextFrame(Callback* callback) {
    if (callback)
        getScheduler()->scheduleCall(engine::CallWithObject::create(this, &Bar::execute, callback), this, nextFrame,
                                     false);
}

void Bar::execute(engine::Object* callback) {
    static_cast<Callback*>(callback)->execute();
}

void Bar::clearLaunchedTokens() {
    // The member is emptied first, so the next createToken makes a fresh batch, while the local
    // pointer keeps the old one alive during its removal.
    if (const StrongPointer<Node> batch = std::exchange(tokensBatchNode, nullptr))
        batch->removeFromParent();
    tokensArrivalTime = {};
}

// ---- To other players

void Bar::trySendTokens() {
    const auto* profile = getProfile();
    if (!profile || profile->getSendPointsRoundsRange().maximum <= 0)
        return;
    // Without a value the counter becomes -1 and the first call sends at once. After drawing a 3,
    // the next calls count 2, 1, 0 and the third one sends.
    roundsUntilSending = roundsUntilSending.hasValue() ? roundsUntilSending.value() - 1 : -1;
    if (roundsUntilSending.value() > 0)
        return;
    animateSendingPoints();
    roundsUntilSending = static_cast<int>(profile->getSendPointsRoundsRange().randomValue());
}

/// The scene's, or one over the bar.
Node* Bar::provideFlyingTokensLayer() {
    if (getFlyingTokensLayer())
        return getFlyingTokensLayer();
    // The new layer takes the bar's z order beside it, or goes into the bar itself when there is
    // no parent. It is stored, so later calls reuse it.
    Node* parent = getParent() ? getParent() : this;
    auto* layer = engine::Layer::create();
    layer->setContentSize(parent->getContentSize());
    parent->addChild(layer, getZOrder());
    setFlyingTokensLayer(layer);
    return layer;
}

void Bar::animateSendingPoints() {
    Node* layer = provideFlyingTokensLayer();
    const Rect own = areaIn(layer, this);
    const Rect source = getFlyingTokensSource() ? areaIn(layer, getFlyingTokensSource()) : own;
    // Without a destination node the tokens fly to the bar's left edge, spread over its height.
    const Rect destination = getFlyingTokensDestination() ? areaIn(layer, getFlyingTokensDestination())
                                                          : Rect(own.origin, {0, own.size.height});
    if (getFlyingTokensVector().empty() || !isVisible())  // where a game hides the bar nobody would know what flies
        return;
    const float whole = getSharedTokensFlyingDuration();
    // Scales a random number below 2^31 to a fraction between 0 and 1; 2^30 gives 0.5.
    const auto part = [] { return static_cast<float>(std::ldexp(static_cast<double>(engine::lrand48()), -31)); };
    for (int index = 0; index < getCountOfTokensToShare(); ++index) {
        auto* token = createToken(anyOf(getFlyingTokensVector()), sentTokensBatchNode, layer, source);
        // Has to come before createFlight, which takes the token's scale as the size to grow to.
        if (layer->getParent() == this)
            token->setScaleX(token->getScaleY() * getContentProportion());
        const Point target =
            destination.origin + Point{destination.size.width * part(), destination.size.height * part()};
        const Flight times{getDelayOfToken(index), whole / 6, whole * 2 / 3, whole / 6};
        token->runAction(Sequence::create({createFlight(token, times, target, true), engine::RemoveSelf::create()}));
    }
}

void Bar::removeSentTokens() {
    if (const StrongPointer<Node> batch = std::exchange(sentTokensBatchNode, nullptr))
        batch->removeFromParent();
}
