#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"
#include "Classes/Model/Properties.h"

class GameController;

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
    virtual void open() = 0;
    virtual void close() = 0;
    virtual bool isOpened() const = 0;

    // Places on the screen that it keeps to.

    engine::Point getControlBarControlPoint() const { return controlBarPoint; }
    void setControlBarControlPoint(engine::Point point) { adjust(controlBarPoint, point); }
    engine::Point getTournamentsControlPoint() const { return tournamentsPoint; }
    void setTournamentsControlPoint(engine::Point point) { adjust(tournamentsPoint, point); }

    // Where the player's own tokens fly: in the layer, from the source to the destination.

    PLAIN_OBJECT(engine::Node, FlyingTokensLayer)
    PLAIN_OBJECT(engine::Node, FlyingTokensSource)
    PLAIN_OBJECT(engine::Node, FlyingTokensDestination)

protected:
    virtual void attemptAdjust(bool force) = 0;

private:
    void adjust(engine::Point& stored, engine::Point point) {
        if (stored == point)
            return;
        stored = point;
        attemptAdjust(true);
    }

    engine::Point controlBarPoint;
    engine::Point tournamentsPoint;
};

class SocialCashbackBarImpl {
public:
    /// Null when the player takes no part.
    static SocialCashbackBar* create(GameController* game, SocialCashbackBarDelegate* delegate);
};
