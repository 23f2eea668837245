/*
 * Draws one game, or an empty slot, from a layout and turns the player's touches into calls on a
 * delegate. A zone comes in through init or setGameZone, so a scrolling list can give the same
 * layer another game later. The pieces of the layout are reached by lazy getters below one content
 * node. Taps on the icon and on the download button share one path to selection, while long
 * touches, removal and cancelling have handlers of their own. Refreshing goes through the status
 * update with the flag already stored.
 */
#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Lobby/GameSelector/GameIconController.h"
#include "Classes/Lobby/GameSelector/GameIconDisplay.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

class Cancellable;
class RunningTextWrapper;

/// A game's icon whose looks come from a layout: logo, running text and what stands over them. Without a game it is an
/// empty slot.
class GameSlotIconLayer : public BaseLayer, public GameIconDisplay, public GUIConfigurable {
public:
    /// The proxy and the policy may be null.
    static GameSlotIconLayer* create(AtlasRetainProxy* proxy, GameZone* zone, GameRulePolicyProtocol* policy,
                                     GameIconDelegate* delegate);
    // For callers that have neither a shared atlas proxy nor a rule policy; null goes on for both.
    static GameSlotIconLayer* create(GameZone* zone, GameIconDelegate* delegate) {
        return create(nullptr, zone, nullptr, delegate);
    }
    GameSlotIconLayer();
    ~GameSlotIconLayer() override;
    virtual bool init(AtlasRetainProxy* proxy, GameZone* zone, GameRulePolicyProtocol* policy,
                      GameIconDelegate* delegate);
    using GameIconDisplay::getUserObject;
    using GameIconDisplay::setUserObject;

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;

    GameZone* getGameZone() const override { return gameZone; }
    // A list that reuses icons calls this with one zone after another, and with null for a slot
    // that the player may fill, so what is shown must follow from the new zone alone.
    void setGameZone(GameZone* zone) override;
    // Gives the same value-initialised type whatever the zone is, so games can't be told apart by
    // it.
    GameZone_IconType getIconType() const override { return GameZone_IconType{}; }
    // A zone with a negative id counts as empty too: id -1 gives true, id 0 gives false. A
    // non-null getGameZone() is therefore no proof that there is a game.
    bool isEmptyZone() const { return !gameZone || gameZone->getZoneId() < 0; }
    /// An array of strings; null leaves the ticker as it is.
    void setRunningText(engine::Array* texts);

    // This call and the next two have empty bodies, so jackpot and tournament updates sent to all
    // icons of a collection change nothing here.
    void stopJackpotAnimations() override {}
    void animateJackpotPayoutLabel(double, double) override {}
    void showTournamentsBadgeIfNeedTo() override {}
    void updateDownloadingBar(DownloadingState state, int percent, TextView versionText) override;
    using GameIconDisplay::updateDownloadingBar;
    void updateDebugLabels() override;
    // Repeats the status update with the stored flag, so that a changed setting reaches the nodes
    // without a new status from outside.
    void refreshGameZoneStatus() override { updateGameZoneStatus(statusFlag, false); }
    void setInRemoveMode(bool value, bool refresh) override;
    void setCanBeAnimated(bool value, bool refresh) override;

    /// Holds the layout.
    engine::Node* getContentNode() const { return contentNode; }
    LAZY_NODE_IN(ContentNode, engine::Node, NormalBackgroundSprite)
    LAZY_NODE_IN(ContentNode, engine::Sprite, ColoredGlowSprite)
    LAZY_NODE_IN(ContentNode, engine::Node, ReelsAnimationContainer)
    LAZY_NODE_IN(ContentNode, engine::Node, EmptyBackgroundSprite)
    LAZY_NODE_IN(ContentNode, engine::Node, GameLogoContainer)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, CrossCloseButton)
    LAZY_NODE_IN(ContentNode, engine::Node, RemoveOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, RedRemoveButton)
    LAZY_NODE_IN(ContentNode, engine::Node, AddOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::Node, TickerOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::Label, TickerTextLabel)
    LAZY_NODE_IN(ContentNode, engine::Node, LockedOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::Node, UnlockOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::Label, UnlockTitleLabel)
    LAZY_NODE_IN(ContentNode, engine::Label, UnlockLevelLabel)
    LAZY_NODE_IN(ContentNode, engine::Node, DownloadOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, GreenDownloadButton)
    LAZY_NODE_IN(ContentNode, engine::Sprite, DownloadProgressSprite)
    LAZY_NODE_IN(ContentNode, engine::Node, DownloadProgressTip)
    LAZY_NODE_IN(ContentNode, engine::Node, DownloadButtonTitle)
    LAZY_NODE_IN(ContentNode, engine::Label, DownloadPercentageLabel)
    LAZY_NODE_IN(ContentNode, engine::Node, DownloadHintOverlayNode)
    LAZY_NODE_IN(ContentNode, engine::Node, OnPauseLabel)
    LAZY_NODE_IN(ContentNode, engine::Node, Badge_NewGame)
    LAZY_NODE_IN(ContentNode, engine::Node, Badge_Featured)
    LAZY_NODE_IN(ContentNode, engine::Node, Badge_ComingSoon)
    LAZY_NODE_IN(ContentNode, engine::Label, DebugInfoLabel)
    LAZY_NODE_IN(ContentNode, engine::Node, BadgesCCB)
    LAZY_NODE_IN(ContentNode, engine::Node, PremiumGameNode)
    LAZY_NODE_IN(ContentNode, engine::Node, PremiumGameOverlayCCB)
    LAZY_NODE_IN(ContentNode, engine::Node, PremiumGameBtnGlowCCB)

    // Two bars over the sprite of the progress, for a running download and for one that waits.
    engine::ProgressTimer* getDownloadProgressTimer_Default() const;
    // Virtual and apart from the getter, so that a subclass can supply another bar without
    // changing how the bar is kept.
    virtual engine::ProgressTimer* lazyDownloadProgressTimer_Default() const {
        return createDownloadProgressTimer(true);
    }
    engine::ProgressTimer* getDownloadProgressTimer_OnPause() const;
    virtual engine::ProgressTimer* lazyDownloadProgressTimer_OnPause() const {
        return createDownloadProgressTimer(false);
    }

protected:
    void updateGameZoneStatus(bool first, bool second) override;

private:
    // Makes either bar: true for the running download, false for the one that waits. It is const
    // because the const lazy makers above call it.
    engine::ProgressTimer* createDownloadProgressTimer(bool isDefault) const;
    void updateController();
    void applyGameZoneSpecifics();
    void showLogo();
    void showReels();
    void onLogoImagesLoaded(engine::CallAction* show);
    std::string getUnlockText(GameIconDownloadStatus status, bool isLocked) const;
    // The new value is not used; the whole status is refreshed whichever way the setting went.
    void onEnableGenericIconOverlaysChanged(bool) { refreshGameZoneStatus(); }
    void updateBadge();

    // Shares its path with downloadClicked(), so whatever attemptSelection() decides holds for
    // both taps.
    void gameSelected(engine::Object*, unsigned) { attemptSelection(); }
    void longTouchAction(engine::Object*, unsigned);
    void downloadClicked(engine::Object*) { attemptSelection(); }
    void removeClicked(engine::Object*);
    void cancelClicked(engine::Object*);
    void attemptSelection();

    // Strong, so that the zone stays valid while it is shown, even when the list it came from is
    // replaced.
    StrongPointer<GameZone> gameZone;
    // Weak, because the delegate may own the icon: InfiniteGameSelector passes itself and holds
    // its icons through its scroll view, so a strong pointer would close a cycle. It has to be
    // checked before each call.
    WeakInterface<GameIconDelegate> iconDelegate;
    StrongPointer<GameIconController> controller;  // null without a zone
    StrongPointer<engine::Node> contentNode;
    // Does not keep the button alive, so it may be null once the layout is gone.
    WeakPointer<engine::ControlButton> gameButton;
    StrongPointer<RunningTextWrapper> runningText;
    WeakInterface<Cancellable> pendingLogo;
    // Optional, so that having no badge on record differs from each value of the enum.
    std::optional<GameBadgeType> shownBadge;
    bool logoLoaded = false;
    // The wrapper keeps the outcome of the lazy maker, while the weak pointer inside leaves the
    // bar's ownership to others.
    LazyWrapper<WeakPointer<engine::ProgressTimer>> defaultTimer;
    LazyWrapper<WeakPointer<engine::ProgressTimer>> pauseTimer;
};
