/*
 * Declares the card that shows server banners among the lobby's games, and the delegate that is
 * told of clicks on them. The card listens to three sides: the banners controller brings messages,
 * the download queue brings progress, and the template banner passes on its clicks. Two message
 * properties hold what is shown and what is coming, and the node properties are null while there
 * is no GUI.
 */
#pragma once

#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLobbyBanner.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Nodes/ProgressTimer.h"

class GameSelectorBannerDelegate {
public:
    virtual ~GameSelectorBannerDelegate() = default;
    // Called with the active message, never null, and not for a game that is still locked.
    virtual void gameSelectorBannerClicked(EventMessage* message) = 0;
};

/// The place of the server's banners among the lobby's games. It turns over like a card for the next banner.
class GameSelectorBanner : public BaseLayer,
                           public DynamicTemplateLobbyBannerDelegate,
                           public DynamicBannerObserver,
                           public ResourcesDownloadQueueObserver {
public:
    SIMPLE_CREATE(GameSelectorBanner)

    GameSelectorBannerDelegate* getDelegate() const { return delegate.getInterface(); }
    // The delegate is held weakly, so its owner has to keep it alive. Without one, a tap on a
    // banner that isn't locked does nothing.
    void setDelegate(GameSelectorBannerDelegate* newDelegate) { delegate = newDelegate; }

    /// Null for the default picture.
    virtual void setCurrentBanner(EventMessage* message, bool animated);
    // Decides what a tap does and which downloads concern the banner. Null makes a tap open the
    // fan page.
    PLAIN_OBJECT(EventMessage, ActiveEventMessage)
    PLAIN_OBJECT(EventMessage, NextEventMessage)  // until the banner has turned over

    PLAIN_OBJECT(engine::Node, ContentNode)  // holds all that is seen
    PLAIN_OBJECT(engine::Sprite, DefaultBannerSprite)
    PLAIN_OBJECT(DynamicTemplateLobbyBanner, ActiveLobbyBanner)
    PLAIN_OBJECT(engine::Sprite, RibbonSprite)
    PLAIN_OBJECT(engine::Sprite, ProgressBackground)
    PLAIN_OBJECT(engine::ProgressTimer, ProgressTimer)
    PLAIN_OBJECT(engine::ControlButton, ConditionButton)  // tells why the game doesn't open
    PLAIN_OBJECT(engine::ControlButton, ActionButton)     // transparent, over the whole banner

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onExit() override;

    // Clicks inside the template do the same as the action button; the arguments are not looked
    // at, since the active message decides.
    void onActionClicked(DynamicTemplateLobbyBanner*, EventMessage*, engine::String*) override {
        attemptBannerAction();
    }
    void onBannerActivated(EventMessage* message, int index, int count) override;

    void onDownloadStarted(GameZone* zone) override;
    void onDownloadProgress(GameZone* zone, int percent, engine::String* versionText) override;
    void onDownloadComplete(GameZone* zone) override;
    void onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int transferError, engine::String* message,
                          double megabytes) override;

private:
    void createConditionButton();
    void createActionButton();

    /// Only the default picture stays.
    void clearCard();
    // The methods with a delay act at the end of that time, when turnOver() with the same number
    // of seconds has the card edge-on. Different values would let the parts change in full view.
    void hideBanner(float delay);
    void showBanner(EventMessage* message, float delay);
    void turnOver(float seconds);
    void showRibbon(const GameZone* zone, float delay);
    void showProgress(GameZone* zone, float delay);
    void replaceActiveMessageWithNextCallback(float);

    void attemptBannerAction();
    void showConditionButtonWithString(const std::string& text);
    void actionButtonTaughtDown(engine::Object*, unsigned);
    void actionButtonTaughtUp(engine::Object*, unsigned);
    void actionButtonClicked(engine::Object*, unsigned) { attemptBannerAction(); }

    /// Whether the active banner opens that game.
    bool isAbout(const GameZone* zone) const;

    WeakInterface<GameSelectorBannerDelegate> delegate;
};
