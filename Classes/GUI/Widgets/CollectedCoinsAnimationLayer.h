#pragma once

#include <string>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationDelegate.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Math/Easing.h"

/// Lets a swarm of coins, or stars, or gifts, rise from the place of a reward and fly to where it is counted. It puts
/// itself above all popups, and leaves when the last coin has arrived.
///
/// How they look and fly is an entry of "CollectedCoinsAnimation" in the GUI configuration.
class CollectedCoinsAnimationLayer : public BaseLayer, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(CollectedCoinsAnimationLayer)
    using BaseLayer::init;
    /// Both rectangles are those on the screen. `total` is what the coins stand for; their own number is `coinsCount`,
    /// or a random one for 0. Without an entry of that name the coins fly as "_default" says.
    virtual bool init(const char* name, engine::Rect source, engine::Rect destination, double total,
                      CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate, int coinsCount,
                      bool playSound, bool hideDim, bool ignoreCollect);
    /// The last two flags are for layers that dim the screen and change the balance.
    virtual bool init(engine::Rect source, engine::Rect destination, double total, CollectedCoinsAnimationType type,
                      CollectedCoinsAnimationDelegate* delegate, int coinsCount, bool playSound, bool hideDim,
                      bool ignoreCollect);

    /// Whether coins started to fly within the last seconds, wherever.
    static bool isAnimating() { return animatingTimeLeft() > 0; }
    /// Seconds; negative when that time is over.
    static double animatingTimeLeft();

    virtual int getTotalCoinsCount() const { return totalCoinsCount; }
    virtual double getTotalBalanceChange() const { return totalBalanceChange; }
    virtual engine::Rect getSourceRect() const { return sourceRect; }
    virtual engine::Rect getDestinationRect() const { return destinationRect; }
    virtual CollectedCoinsAnimationType getAnimationType() const { return animationType; }
    /// Of a coin, before its own scale.
    virtual engine::Size getSpriteSize() const;
    /// See ResourceProvider::createSpriteWithOptions().
    virtual engine::String* getCoinAnimationString() const { return coinAnimation; }
    virtual void setCoinAnimationString(engine::String* options) { coinAnimation = options; }
    virtual CollectedCoinsAnimationDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(CollectedCoinsAnimationDelegate* newDelegate) { delegate = newDelegate; }

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override;

protected:
    virtual void notifyDelegate();
    virtual void cleanUpLayer();
    /// The end of the animation.
    virtual void allCoinsArrived() { removeFromParent(); }

private:
    void readConfiguration();
    int chooseCoinsCount(int wanted) const;
    void spawnNewBatch(float);
    void spawnNewCoin();
    void coinArrived(engine::Object* coin);

    engine::Action* makeWay(engine::Point start, engine::Point end) const;
    /// Bends the way across and the way up by itself.
    engine::Action* fly(engine::Point way, engine::easing::Curve across, engine::easing::Curve up, float upRate) const;
    /// How long a coin that is launched now waits for the others.
    float getHangingTime() const;

    std::string configurationName;
    engine::Rect sourceRect;
    engine::Rect destinationRect;
    double totalBalanceChange = 0;
    CollectedCoinsAnimationType animationType = CollectedCoinsAnimationType::RiseAndFly;
    WeakInterface<CollectedCoinsAnimationDelegate> delegate;
    int totalCoinsCount = 0;
    int arrivedCount = 0;
    int spawnedCount = 0;
    int batchCounter = 0;

    // From the configuration. Times are seconds.
    float risingTime = 0;
    float hangingTime = 0;
    float averageVelocity = 0;  // points a second on a screen of 768 points
    float spawningInterval = 0;
    float launchingInterval = 0;
    float uncloudingInterval = 0;
    float risingHeightMedian = 0;  // in parts of the screen's height
    float risingHeightMaxDelta = 0;
    float coinScale = 1;
    engine::Size coinDesignSize;
    int batchSize = 1;
    StrongPointer<engine::String> coinAnimation;
};
