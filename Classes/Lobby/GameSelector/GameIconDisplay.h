#pragma once

#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Controls/ControlButton.h"

/// How a game's icon looks: mixed into the layer that draws it. What there is to show its GameIconController knows.
class GameIconDisplay {
public:
    enum class DownloadingState { NotDownloaded, Started, Downloading, Paused, Complete };

    virtual ~GameIconDisplay() = default;
    /// Null for the application's policy.
    virtual bool init(GameRulePolicyProtocol* policy);
    GameRulePolicyProtocol* getGameRulePolicy() const { return gameRulePolicy.getInterface(); }

    virtual GameZone* getGameZone() const = 0;
    virtual void setGameZone(GameZone* zone) = 0;
    virtual GameZone_IconType getIconType() const = 0;

    // ---- What the controller tells

    virtual void stopJackpotAnimations() = 0;
    virtual void animateJackpotPayoutLabel(double from, double to) = 0;
    /// The version may be empty; a percentage below 0 isn't known.
    virtual void updateDownloadingBar(DownloadingState state, int percent, TextView versionText) = 0;
    void updateDownloadingBar(DownloadingState state) { updateDownloadingBar(state, -1, nullptr); }
    virtual void updateDebugLabels() = 0;
    virtual void refreshGameZoneStatus() = 0;
    virtual void showTournamentsBadgeIfNeedTo() = 0;

    // ---- What the owner wants; with `refresh` it shows at once

    /// The icon offers to take its game away.
    virtual void setInRemoveMode(bool value, bool refresh) { change(inRemoveMode, value, refresh); }
    bool isInRemoveMode() const { return inRemoveMode; }
    /// An empty icon offers to take a game in.
    virtual void setCanBeFilled(bool value, bool refresh) { change(fillable, value, refresh); }
    bool canBeFilled() const { return fillable; }
    virtual void setCanBeAnimated(bool value, bool refresh) { change(animatable, value, refresh); }
    bool canBeAnimated() const { return animatable; }
    virtual void setGameBadgeTypeIgnored(bool value, bool /*refresh*/) { gameBadgeTypeIgnored = value; }
    bool isGameBadgeTypeIgnored() const { return gameBadgeTypeIgnored; }
    virtual void setLockedStateIgnored(bool value, bool /*refresh*/) { lockedStateIgnored = value; }
    bool isLockedStateIgnored() const { return lockedStateIgnored; }

    /// Handed back with what the player does.
    engine::Object* getUserObject() const { return userObject; }
    void setUserObject(engine::Object* object) { userObject = object; }

protected:
    virtual void updateGameZoneStatus(bool /*first*/, bool /*second*/) {}

    /// A button as large as the icon, in its middle. A first press may find a hidden gift.
    static engine::ControlButton* createControlButton(engine::Node* background, engine::Node* target,
                                                      engine::ControlSelector selectAction,
                                                      engine::ControlSelector longTouchAction);

    bool statusFlag = false;  // of the last updateGameZoneStatus(), for the next one

private:
    void change(bool& flag, bool value, bool refresh);

    StrongPointer<engine::Object> userObject;
    StrongInterface<GameRulePolicyProtocol> gameRulePolicy;
    bool inRemoveMode = false;
    bool fillable = false;
    bool animatable = false;
    bool gameBadgeTypeIgnored = false;
    bool lockedStateIgnored = false;
};
