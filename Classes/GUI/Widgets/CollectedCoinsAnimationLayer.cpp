/*
 * Sends coin sprites from a source area to the middle of a destination and counts them in. init
 * reads the timing from the configuration, settles the number of coins and puts the layer on the
 * stage. createGUI schedules the batches, and each coin gets its whole way as one sequence that
 * ends in coinArrived. Three counters link the steps: batchCounter and spawnedCount decide how
 * long a coin hangs in the air, and arrivedCount shows when the last one is in.
 */
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Ease;
using engine::MoveTo;
using engine::Point;
using engine::Rect;
namespace easing = engine::easing;

static constexpr const char* section = "CollectedCoinsAnimation";
static constexpr double animationDuration = 3.5;

/// Ends with the program's run, as the stage does.
static struct {
    // Weak, so that a start on a stage that is gone no longer counts in animatingTimeLeft.
    WeakPointer<engine::Node> stage;
    double time = 0;  // of the device's uptime, as the player may set his clock
} lastStart;

static float screenHeight() {
    return engine::Director::sharedDirector()->getWinSize().height;
}

static float randomUpTo(float max) {
    static constexpr int steps = 1000;
    return MathUtils::getRandomFloatNumber(max, steps);
}

bool CollectedCoinsAnimationLayer::init(Rect source, Rect destination, double total, CollectedCoinsAnimationType type,
                                        CollectedCoinsAnimationDelegate* newDelegate, int coinsCount, bool playSound,
                                        bool hideDim, bool ignoreCollect) {
    return init("", source, destination, total, type, newDelegate, coinsCount, playSound, hideDim, ignoreCollect);
}

bool CollectedCoinsAnimationLayer::init(const char* name, Rect source, Rect destination, double total,
                                        CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* newDelegate,
                                        int coinsCount, bool playSound, bool, bool) {
    // Set first, since lazyConfiguration picks its entry by this name.
    configurationName = name ? name : "";
    if (!BaseLayer::init())
        return false;
    sourceRect = source;
    destinationRect = destination;
    totalBalanceChange = total;
    animationType = type;
    setDelegate(newDelegate);
    readConfiguration();
    totalCoinsCount = chooseCoinsCount(coinsCount);
    engine::Director::sharedDirector()->addRootNodeChild(this, engine::RootNodeLevelOverlays);
    if (playSound)
        locator()->getAudioEngine()->playSoundEffectGroup(getConfiguration()->getCString("SoundFileName"), 1, 1, false,
                                                          0, "SOUND_GROUP_DEFAULT");
    return true;
}

AppConfiguration* CollectedCoinsAnimationLayer::lazyConfiguration() const {
    const auto* whole = GUIConfigurable::lazyConfiguration();
    // A name without an entry falls back to _default.
    const bool hasEntry = !configurationName.empty() && whole->findDictionary(section, configurationName);
    return whole->getSubConfiguration(section, hasEntry ? configurationName : "_default");
}

engine::Array* CollectedCoinsAnimationLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

void CollectedCoinsAnimationLayer::readConfiguration() {
    const auto* entry = getConfiguration();
    risingTime = entry->getFloat("RisingTime");
    hangingTime = entry->getFloat("HangingTime");
    averageVelocity = entry->getFloat("AvgVelocity");
    spawningInterval = entry->getFloat("SpawningInterval");
    launchingInterval = entry->getFloat("LaunchingInterval");
    uncloudingInterval = entry->getFloat("UncloudingInterval");
    risingHeightMedian = entry->getFloat("RisingHeigthMedian");
    risingHeightMaxDelta = entry->getFloat("RisingHeigthMaxDelta");
    coinScale = entry->getFloat("CoinScale");
    coinDesignSize = {entry->getFloat("OriginalCoinWidth"), entry->getFloat("OriginalCoinHeight")};
    // At least 1, as the number of batches is found by dividing by it.
    batchSize = std::max(entry->getInt("CoinsBatchSize"), 1);
    setCoinAnimationString(entry->getString("CoinAnimation"));
}

int CollectedCoinsAnimationLayer::chooseCoinsCount(int wanted) const {
    if (wanted > 0)
        return wanted;
    const int minimum = std::max(getConfiguration()->getInt("MinCoinsCount"), 1);
    // The maximum itself is left out: 10 and 20 give 10 to 19. With one choice at least, the
    // modulo never divides by zero, and a maximum below the minimum gives the minimum.
    const int choices = std::max(getConfiguration()->getInt("MaxCoinsCount") - minimum, 1);
    return minimum + static_cast<int>(engine::arc4random() % static_cast<unsigned>(choices));
}

double CollectedCoinsAnimationLayer::animatingTimeLeft() {
    // Two seconds after the latest start this gives 1.5; once animationDuration is over it turns
    // negative.
    return lastStart.stage ? animationDuration - (engine::Clock::uptime() - lastStart.time) : 0;
}

// ---- Launching

void CollectedCoinsAnimationLayer::createGUI() {
    static constexpr double atOnce = 1e-6;
    // Direct flights have no pause in the air to space them out, so the spawning does it, one coin
    // per launchingInterval.
    if (animationType == CollectedCoinsAnimationType::DirectFlight) {
        spawningInterval = launchingInterval;
        batchSize = 1;
    }
    lastStart = {engine::Director::sharedDirector()->getRootNode(), engine::Clock::uptime()};
    // One more than the full batches, for the remainder: 10 coins by 3 give 10 / 3 + 1 = 4, for 3,
    // 3, 3 and 1. A run too many adds nothing, as spawnNewBatch stops at totalCoinsCount.
    schedule(&CollectedCoinsAnimationLayer::spawnNewBatch, spawningInterval, totalCoinsCount / batchSize + 1, atOnce);
}

void CollectedCoinsAnimationLayer::deleteGUI() {
    removeAllChildren();
    unscheduleAllSelectors();
}

void CollectedCoinsAnimationLayer::spawnNewBatch(float) {
    for (int coin = 0; coin < batchSize && spawnedCount < totalCoinsCount; ++coin)
        spawnNewCoin();
    // Raised after the loop, so that all coins of a batch hang by the same batch number.
    ++batchCounter;
}

void CollectedCoinsAnimationLayer::spawnNewCoin() {
    const engine::Size size = getSpriteSize() * coinScale;
    auto* coin = locator()->getResourceProvider()->createSpriteWithOptions(getCoinAnimationString(), size, size,
                                                                           ResourceProvider::repeatForever, -1);
    const Point start =
        sourceRect.origin + Point{randomUpTo(sourceRect.size.width), randomUpTo(sourceRect.size.height)};
    coin->setAnchorPoint(0.5f, 0.5f);
    coin->setPosition(start);
    addChild(coin);
    coin->runAction(
        engine::Sequence::create({makeWay(start, {destinationRect.midX(), destinationRect.midY()}),
                                  engine::CallWithNode::create(this, &CollectedCoinsAnimationLayer::coinArrived)}));
    // Raised after makeWay, which reads it through getHangingTime: the first coin counts as 0.
    ++spawnedCount;
}

engine::Size CollectedCoinsAnimationLayer::getSpriteSize() const {
    return coinDesignSize == engine::Size() ? destinationRect.size : coinDesignSize * NodeUtils::deviceScaleFactor();
}

// ---- Flying

float CollectedCoinsAnimationLayer::getHangingTime() const {
    // Early batches wait for later ones, then the coins leave one by one. With 10 coins in batches
    // of 5, hangingTime 1, spawningInterval 0.2 and uncloudingInterval 0.05, the first coin hangs
    // 1 + 0.4 = 1.4 seconds and the sixth 1 + 0.2 + 0.25 = 1.45. As the sixth appears 0.2 later,
    // it leaves 0.25 after the first, which is five times 0.05.
    const auto batchesToCome = static_cast<float>(totalCoinsCount / batchSize - batchCounter);
    return hangingTime + spawningInterval * batchesToCome + uncloudingInterval * static_cast<float>(spawnedCount);
}

engine::Action* CollectedCoinsAnimationLayer::makeWay(Point start, Point end) const {
    const float height = screenHeight();
    if (animationType == CollectedCoinsAnimationType::DirectFlight)
        return fly(end - start, easing::inOut, easing::linear, 0);
    auto* pause = engine::DelayTime::create(getHangingTime());
    if (animationType == CollectedCoinsAnimationType::ArcFlight) {
        // The distances grow with the screen's height: at 1280 a draw of 10 puts the apex 2 * 60 =
        // 120 above base, and a draw of 30 puts the landing 2 * 50 = 100 below it.
        const float points = height / 640;
        const Point base = sourceRect.origin + Point{0, 20};
        const Point apex = base + Point{20, points * (50 + randomUpTo(30))};
        const Point landing = base + Point{points * (randomUpTo(80) - 20), points * (randomUpTo(30) - 80)};
        // fly moves by an offset, so its way must be measured from where the moves before it end:
        // landing here, top in the case below.
        return engine::Sequence::create({Ease::create(MoveTo::create(risingTime / 2, apex), easing::out, 2),
                                         Ease::create(MoveTo::create(risingTime / 2, landing), easing::in, 2), pause,
                                         fly(end - landing, easing::in, easing::inOut, 2)});
    }
    // Height 1000, median 0.3, delta 0.1 and a draw of 1.5 give 1000 * (0.3 + 0.05) = 350.
    const float rise = height * (risingHeightMedian + risingHeightMaxDelta * (randomUpTo(2) - 1));
    const Point top = start + Point{0, rise};
    static constexpr float overshoot = 1.70158f;
    return engine::Sequence::create({Ease::create(MoveTo::create(risingTime, top), easing::softOut, 2), pause,
                                     fly(end - top, easing::in, easing::backIn, overshoot)});
}

engine::Action* CollectedCoinsAnimationLayer::fly(Point way, easing::Curve across, easing::Curve up,
                                                  float upRate) const {
    // The speed grows with the screen: at height 1536 a velocity of 400 becomes 800, and 1200
    // units take 1.5 seconds. Without a speed the duration is 0 instead of a division by zero.
    const float speed = averageVelocity * screenHeight() / 768;
    const float duration = speed > 0 ? way.length() / speed : 0;
    // Each axis has its own MoveBy, so both can run at once on different curves, which bends the
    // path.
    return engine::Spawn::create({Ease::create(engine::MoveBy::create(duration, {way.x, 0}), across, 2),
                                  Ease::create(engine::MoveBy::create(duration, {0, way.y}), up, upRate)});
}

// ---- Arriving

void CollectedCoinsAnimationLayer::coinArrived(engine::Object* coin) {
    removeChild(static_cast<engine::Node*>(coin));
    // Told before the count goes up, so the first coin has index 0; cleanUpLayer then needs the
    // raised count to recognize the last.
    notifyDelegate();
    ++arrivedCount;
    cleanUpLayer();
}

void CollectedCoinsAnimationLayer::notifyDelegate() {
    if (auto* listener = getDelegate())
        listener->onCollectedCoinArrived(this, arrivedCount);
}

void CollectedCoinsAnimationLayer::cleanUpLayer() {
    if (arrivedCount < totalCoinsCount)
        return;
    allCoinsArrived();
    // Let go only after allCoinsArrived, so that an override can still reach the delegate.
    setDelegate(nullptr);
}
