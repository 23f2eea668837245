#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/Properties.h"

/// The scene that the bar lies over.
class SocialCashbackBarDelegate {
public:
    virtual ~SocialCashbackBarDelegate() = default;
    virtual void onGameSocialCashbackStarted() = 0;
    virtual void onGameSocialCashbackEnded() = 0;
    virtual void onGameSocialCashbackMiniGameUnlocked() = 0;
};

/// Shows over a game how far the player's social cashback is, and what other players send him.
class SocialCashbackBar : public BaseLayer {
public:
    // Places on the screen that it keeps to.

    engine::Point getControlBarControlPoint() const { return controlBarControlPoint; }
    void setControlBarControlPoint(engine::Point point) { adjust(controlBarControlPoint, point); }
    engine::Point getTournamentsControlPoint() const { return tournamentsControlPoint; }
    void setTournamentsControlPoint(engine::Point point) { adjust(tournamentsControlPoint, point); }

    virtual void open() = 0;
    virtual void close() = 0;
    virtual bool isOpened() const = 0;
    /// Whether the player takes part now.
    virtual bool canOpen() const = 0;
    virtual float getSlidingDuration() const = 0;

    // Where the player's own tokens fly: in the layer, from the source to the destination.

    PLAIN_OBJECT(engine::Node, FlyingTokensLayer)
    PLAIN_OBJECT(engine::Node, FlyingTokensSource)
    PLAIN_OBJECT(engine::Node, FlyingTokensDestination)

    /// Fits the bar between the two places, once unless forced.
    virtual void attemptAdjust(bool force) = 0;

private:
    void adjust(engine::Point& stored, engine::Point point) {
        if (stored == point)
            return;
        stored = point;
        attemptAdjust(true);
    }

    engine::Point controlBarControlPoint;
    engine::Point tournamentsControlPoint;
};
