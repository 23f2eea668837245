/*
 * Declares the lobby icon of a single game zone: a button with ribbon, locks, download progress,
 * jackpot, badge and version parts laid over it. The node list is a macro that the class expands
 * once, so an entry yields a getter, a setter and a weak pointer without further code. Creation
 * leads through the four-argument create, and from then on the inherited GUI hooks build, refresh
 * and remove the nodes. The zone and the controller are kept alive by the icon, the delegate is
 * not.
 */
#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"
#include "Classes/HUD/GlowingProtocol.h"
#include "Classes/Lobby/GameSelector/GameIconDisplay.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

// Pointers are all this header needs of the two, so their own headers need not be pulled in here.
class GameIconController;
class GameIconDelegate;

/// What an item consists of: `NODE(class, name)` for each.
#define GAME_SELECTOR_ITEM_NODES(NODE)                  \
    NODE(engine::ControlButton, GameBtn)                \
    NODE(OverlaySpinnerLayer, SpinnerLayer)             \
    NODE(engine::Node, RibbonContainer)                 \
    NODE(engine::Sprite, RibbonSprite)                  \
    NODE(engine::Node, LockStateNode)                   \
    NODE(engine::Node, LockStateNode_Default)           \
    NODE(engine::Node, LockStateNode_EmailVerification) \
    NODE(engine::Sprite, LockerIcon)                    \
    NODE(engine::Node, LockerConditionNode)             \
    NODE(engine::Sprite, LockerConditionBackSprite)     \
    NODE(engine::Label, LockerConditionLabel)           \
    NODE(engine::Node, EV_lockBackground)               \
    NODE(engine::Label, EV_lockLabel)                   \
    NODE(engine::Node, DownloadProgressNode)            \
    NODE(engine::Node, DownloadProgressTimerNode)       \
    NODE(engine::ProgressTimer, DownloadProgressTimer)  \
    NODE(engine::Sprite, TimerBackSprite)               \
    NODE(engine::Sprite, TimerFrontSprite)              \
    NODE(engine::Label, DownloadProgressLabel)          \
    NODE(engine::Node, DownloadResNode)                 \
    NODE(engine::Sprite, DownloadResBadge)              \
    NODE(engine::Label, DownloadResLabel)               \
    NODE(engine::Node, JackpotContainer)                \
    NODE(engine::Sprite, JackpotBack)                   \
    NODE(engine::Label, JackpotPayoutLabel)             \
    NODE(engine::Sprite, TournamentsBadge)              \
    NODE(engine::Sprite, GlowingSprite)                 \
    NODE(engine::ColorLayer, VersionContainer)          \
    NODE(engine::Label, VersionLabel)

/// A game on a page of the lobby: its picture is a button, and what the player should know of it stands over that.
class GameSelectorItemLayer : public BaseLayer, public GameIconDisplay, public GlowingProtocol {
public:
    /// Of an upright icon, and of a flat one.
    static constexpr engine::Size verticalSize{199, 365};
    static constexpr engine::Size horizontalSize{300, 180};

    /// The policy may be null.
    static GameSelectorItemLayer* create(GameZone* zone, GameRulePolicyProtocol* policy, GameIconDelegate* delegate) {
        // Undefined is passed on rather than resolved here, so both ways of creating share one
        // path.
        return create(zone, GameZone_IconType::Undefined, policy, delegate);
    }
    /// Undefined stands for the game's own kind of icon.
    static GameSelectorItemLayer* create(GameZone* zone, GameZone_IconType iconType, GameRulePolicyProtocol* policy,
                                         GameIconDelegate* delegate);
    GameSelectorItemLayer();
    ~GameSelectorItemLayer() override;
    virtual bool init(GameZone* zone, GameZone_IconType newIconType, GameRulePolicyProtocol* policy,
                      GameIconDelegate* delegate);
    using GameIconDisplay::getUserObject;
    using GameIconDisplay::setUserObject;

    // The GUI waits for the first enter, whereas GameSelectorLayer asks for it from init. Before
    // createGUI has run, a node getter gives null unless its setter was called.
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;

    GameZone* getGameZone() const override { return gameZone; }
    void setGameZone(GameZone* zone) override;
    GameZone_IconType getIconType() const override { return iconType; }

    bool isGameLocked() const;
    // An icon without a zone counts as not premium.
    bool isPremiumGame() const { return gameZone && gameZone->isPremiumGame(); }
    bool hasJackpots() const;

    // Declaring this override hides the base's other overloads of the name, hence the using line
    // that follows. The private overload without arguments shares the name too, so the argument
    // list decides which one runs.
    void updateDownloadingBar(DownloadingState state, int percent, TextView versionText) override;
    using GameIconDisplay::updateDownloadingBar;
    void updateDebugLabels() override;
    // Goes through manageGUIUpdating rather than straight to updateGUI, as a zone's status may
    // change before the GUI exists.
    void refreshGameZoneStatus() override { manageGUIUpdating(); }
    void stopJackpotAnimations() override;
    void animateJackpotPayoutLabel(double from, double to) override;
    void showTournamentsBadgeIfNeedTo() override;
    /// A bubble that tells why the game doesn't open. One at a time.
    virtual void showConditionButtonWithString(const std::string& text);

    /// The light goes over the icon once, until it is stopped.
    void startGlowingAnimation(float delay) override;
    void stopGlowingAnimation() override;

// For NODE(engine::Label, VersionLabel) this yields getVersionLabel, setVersionLabel and the field
// storedVersionLabel. The pointer is weak: storing a node does not keep it alive, and once the
// node is gone the getter gives null. The macro ends on public so that the next entry's accessors
// can be called from outside.
#define DECLARE_NODE(Class, Name)                        \
    Class* get##Name() const { return stored##Name; }    \
    void set##Name(Class* node) { stored##Name = node; } \
                                                         \
private:                                                 \
    WeakPointer<Class> stored##Name;                     \
                                                         \
public:
    // The expansion leaves the access at public, which is why private has to be written again
    // below.
    GAME_SELECTOR_ITEM_NODES(DECLARE_NODE)
#undef DECLARE_NODE

private:
    enum class LockStateType { Default, EmailVerification };

    // Any value but Vertical gives false, Undefined included, so iconType has to be settled before
    // this is asked.
    bool isVertical() const { return iconType == GameZone_IconType::Vertical; }
    void createController();
    // Gives up this icon's own reference; the controller lives on if something else holds it.
    void dropController() { controller = nullptr; }
    void updateIcon();

    void createDownloadingBar();
    void createDownloadNodes();
    void layOutDownloadingBar();
    /// Shows where the download stands.
    void updateDownloadingBar();
    std::string getDownloadLabelFormat(DownloadingState state) const;
    std::string getPremiumLabelFormat() const;
    bool isPremiumRequired() const;

    void showRibbonIfNeedTo();
    void showLockStateIfNeedTo();
    engine::Node* getLockNode(LockStateType type);
    void createLevelLock(engine::Node* node);
    void createPremiumLock(engine::Node* node);
    void attemptUnlockingAnimation();
    void showUnlockingAnimation();

    void createJackpotBarIfNeedTo();
    engine::String* payoutLabelFormat(double payout);

    void gameSelected(engine::Object*, unsigned);
    void longTouchAction(engine::Object*, unsigned);
    void glow(float = 0);

    GameZone_IconType iconType = GameZone_IconType::Undefined;
    // Strong, so the zone can't vanish while the icon shows it. It may still be null, which
    // isPremiumGame tests.
    StrongPointer<GameZone> gameZone;
    StrongPointer<GameIconController> controller;
    // Weak, so the icon doesn't prolong the life of its listener; test it before use.
    WeakInterface<GameIconDelegate> iconDelegate;
};
