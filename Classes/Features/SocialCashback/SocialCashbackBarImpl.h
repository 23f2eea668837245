#pragma once

#include <array>
#include <deque>

#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/ProgressBar.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/TrackablePointNode.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class GameController;
class GameEvent;

/// A value of the bar's configuration, which is read once.
#define BAR_SETTING(Type, getter, read, ...)                                                           \
    Type getter() const {                                                                              \
        return getter##Setting.isRead() ? getter##Setting.get()                                        \
                                        : getter##Setting.keep(getConfiguration()->read(__VA_ARGS__)); \
    }                                                                                                  \
                                                                                                       \
private:                                                                                               \
    GameSetting<Type> getter##Setting;                                                                 \
                                                                                                       \
public:
#define BAR_TIMELINE(Name) BAR_SETTING(engine::String*, get##Name, getString, "TimelineNames", #Name)
#define BAR_FIGURE(Name) BAR_SETTING(float, get##Name, getFloat, "AnimationParameters", #Name)
#define BAR_COUNT(Name) BAR_SETTING(int, get##Name, getInt, "AnimationParameters", #Name)
#define BAR_COLOR(Name) BAR_SETTING(engine::Color3, getColor_##Name, getColor, "Colors", #Name)

/// The points of other players arrive one receipt after the other: tokens fly to the tip of the filling, then a frame
/// with the sender rises there while the bar fills. A player who has stopped spinning sees now and then what he misses.
/// Once the bar is full it may offer a mini game instead.
class SocialCashbackBarImpl : public SocialCashbackBar,
                              public SocialCashbackControllerListener,
                              public GUIConfigurable {
public:
    enum class SocialCashbackBarState {
        // The round of received points
        Idle,
        LoadingIcon,  // the sender's picture is on its way
        AnimatingTokens,
        RisingPlayerFrame,  // the bar fills the first part
        SlidingBar,         // and the rest
        HidingPlayerFrame,
        // The bar is full
        MiniGameUnlocked,
        MiniGameInProgress,
        // The player doesn't play
        MissedPlayerFrame,
        BarActivation,
        BarDeactivation,
        AnimatingInactiveTokens,
        Inactive
    };

    /// Null when the server doesn't offer the social cashback.
    CREATE_WITH_INIT_ARGUMENTS(SocialCashbackBarImpl)
    SocialCashbackBarImpl();
    ~SocialCashbackBarImpl() override;
    using SocialCashbackBar::init;
    virtual bool init(GameController* newGameController, SocialCashbackBarDelegate* newDelegate);

    SocialCashbackBarState getState() const { return state; }

    // ---- The layout

    void open() override { relocate(true, getSlidingDuration(), false); }
    void close() override { relocate(false, getSlidingDuration(), false); }
    bool isOpened() const override { return opened; }
    bool canOpen() const override;
    float getSlidingDuration() const override { return 7.0f / 30; }
    bool isSliding() const { return sliding; }
    void attemptAdjust(bool force) override;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void onEnter() override;
    void onExit() override;
    void update(float elapsed) override;

    // ---- What happens

    void gameSocialCashbackUpdated(SocialCashback* cashback) override;
    void socialCashbackMiniGameDownloadUpdated(float progress) override;
    void socialCashbackMiniGameDownloadFinished() override;
    void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) override;

    // ---- Nodes and settings

    AppConfiguration* lazyConfiguration() const override;
    const engine::Node* getBar() const { return this; }
    virtual const char* getInterfaceFileName() const { return "SocialCashbackBar.ccbi"; }
    BAR_SETTING(float, getInterfaceDesignHeight, getFloat, "InterfaceDesignHeight")

    LAZY_NODE_IN(Bar, engine::Node, VerticalRailNode)
    LAZY_NODE_IN(VerticalRailNode, engine::Node, ContentScalerNode)  // slides, and is stretched
    LAZY_NODE_IN(ContentScalerNode, engine::Node, ControlBarControlNode)
    LAZY_NODE_IN(Bar, engine::Node, SocialPointsBarNode)
    LAZY_NODE_IN(Bar, engine::Node, BarPlaceholder_Points)
    LAZY_NODE_IN(Bar, engine::Node, BarPlaceholder_Loading)
    LAZY_NODE_IN(Bar, engine::Label, AccumulatedPrizeLabel)
    LAZY_NODE_IN(Bar, engine::Node, BarRiserCCB)
    LAZY_NODE_IN(Bar, engine::Node, BarFrameCCB)  // the player who sends
    LAZY_NODE_IN(Bar, engine::Node, MiniGameBarNode)
    LAZY_NODE_IN(Bar, engine::Label, DownloadProgressLabel)
    LAZY_NODE_IN(Bar, engine::Node, DownloadProgressNode)
    LAZY_NODE_IN(Bar, engine::MenuItem, PlayMiniGameButton)
    LAZY_NODE_IN(Bar, engine::Node, PlayMiniGameNode)
    LAZY_NODE_IN(Bar, engine::Node, PlayMiniGameGlow)
    LAZY_NODE_IN(Bar, engine::Node, UnlockedLayer)
    LAZY_NODE_IN(UnlockedLayer, engine::Node, UnlockedFileCCB)
    LAZY_NODE_IN(UnlockedFileCCB, engine::Node, UnlockedFileUnlockCCB)
    LAZY_NODE_IN(BarFrameCCB, engine::Sprite, UserAvatarSprite)
    LAZY_NODE_IN(BarFrameCCB, engine::Label, UserNameLabel)
    LAZY_NODE_IN(BarFrameCCB, engine::Label, ReceivedPointsLabel)

    BAR_SETTING(engine::String*, getDownloadLabelFormat, getString, "DownloadLabelFormat")
    BAR_TIMELINE(ActiveTimelineName)
    BAR_TIMELINE(ActivateTimelineName)
    BAR_TIMELINE(DeactivateTimelineName)
    BAR_TIMELINE(RisingTimelineName)
    BAR_TIMELINE(GlowingTimelineName)
    BAR_TIMELINE(ResetTimelineName)
    BAR_TIMELINE(MissingTimelineName)

    BAR_SETTING(engine::Dictionary*, getFlyingItemFrameNames, getDictionary, "FlyingItemFrameNames")
    BAR_FIGURE(SocialPointsSlidingFactor)   // the part that is filled while the frame rises
    BAR_FIGURE(DelayBetweenReceivedPoints)  // all times in seconds
    BAR_COUNT(CountOfTokensToSpawn)
    BAR_FIGURE(DelayBetweenTokenLaunches)
    BAR_COUNT(TokensLaunchedPerBatch)
    BAR_FIGURE(TokensFlyingDuration)
    BAR_FIGURE(TokenToScreenHeightRatio)
    BAR_COUNT(CountOfTokensToShare)
    BAR_FIGURE(SharedTokensFlyingDuration)
    BAR_FIGURE(SharedTokensEasingFactor)
    BAR_FIGURE(SharedTokensScaleFactor)
    BAR_FIGURE(DelayAfterTokensArrival)
    BAR_FIGURE(ReceivedPointAreaShirnkK)
    BAR_SETTING(bool, isFlyingTokensTargetVisible, getBool, "FlyingTokensTargetVisible")
    BAR_COLOR(ActiveBG)
    BAR_COLOR(ActiveRP)
    BAR_COLOR(ActiveFG)
    BAR_COLOR(InactiveBG)
    BAR_COLOR(InactiveRP)
    BAR_COLOR(InactiveFG)
    BAR_SETTING(engine::Point, getFrameOffsetFromBarTip, getPoint, engine::Point(), "AnimationParameters",
                "FrameOffsetFromBarTip")

    // What createGUI() adds to the layout: the points' bar of background, filling and foreground, and another one.
    StretchableSpriteBar* getReceivedPointsProgressBar_BG() const { return progressBarParts[0]; }
    StretchableSpriteBar* getReceivedPointsProgressBar_RP() const { return progressBarParts[1]; }
    StretchableSpriteBar* getReceivedPointsProgressBar_FG() const { return progressBarParts[2]; }
    ProgressBar* getReceivedPointsProgressBar() const { return receivedPointsProgressBar; }
    ProgressBar* getMiniGameDownloadBar() const { return miniGameDownloadBar; }
    /// Marks the tip of the filling.
    TrackablePointNode* getFlyingTokensDestinationNode() const { return flyingTokensDestinationNode; }

private:
    using State = SocialCashbackBarState;
    using Item = StrongPointer<SocialCashbackReceiveItem>;
    using Items = std::deque<Item>;
    using Callback = AbstractVoidDelegate0;
    enum class UnlockPresentation { Undecided, Locked, JustUnlocked, Unlocked };

    static void show(engine::Node* node, bool visible);
    static SocialCashbackController* getController();
    static SocialCashback* getCashback();
    static SocialCashbackInstance* getInstance();
    static SocialCashbackProfile* getProfile();
    static SocialCashbackMiniGame* getMiniGame();

    // ---- States

    /// The callback runs after so many seconds, at once for none.
    void setState(State newState, double timeout = -1, Callback* callback = nullptr);
    bool receivesPoints() const { return state <= State::HidingPlayerFrame; }
    void onSceneLeft(bool left);
    void setState_Idle(bool notifyEnded);
    void setState_Inactive();
    void setState_Activating();
    void onInactivityTimeout();
    void onBarDeactivationFinished();
    void onMissedPointsTimeout();
    void onInactiveTokensAnimated();
    void onMissedFrameHidden();
    void onBarActivationFinished();
    void attemptBarActivation();
    /// Nothing when no timeline runs.
    Optional<float> setBarActiveAnimated(bool active);

    void onNewRoundStarted(const GameEvent* event);
    void onRoundFinished(const GameEvent* event);

    // ---- Received points

    void enqueueReceivedPoints(SocialCashback* cashback);
    void catchUp();
    void animatePointsToBeLaunched();
    void onTokensAnimated();
    void onAllTokensAnimated();
    void onTokensArrived(std::size_t items);
    void displayNextArrivedPoints();
    void onIconPreloaded(SocialCashbackIcon* icon);
    void showSender(SocialCashbackIcon* icon);
    void onPlayerFrameAppeared();
    void onSlidingBarFinished();
    void onPlayerFrameHidden();
    void fill(double elapsed);

    // ---- What the layout shows

    void relocate(bool opens, float duration, bool force);
    void slidingStopped(float) { sliding = false; }
    void setDisplayedPoints(double points, double total, bool force);
    void setAccumulatedPrize(double prize);
    void relocateBarFrameAndRiser(engine::Point worldTip);
    void showCashback();
    void setPoints(double points, double total);
    using BarParts = std::array<WeakPointer<StretchableSpriteBar>, 3>;  // background, filling, foreground
    std::array<engine::Color3, 3> getPartColors(bool active) const;
    void setBarColors(const BarParts& parts, bool active) const;
    static StretchableSpriteBar* makeStretchableSpriteBar(bool frame);
    /// Null when its pictures are missing.
    ProgressBar* makeProgressBar(engine::Node* placeholder, BarParts& parts) const;
    void createTipMarker();
    /// What takes the stretching from what lies in the content: its vertical scale by the horizontal one.
    float getContentProportion() const;

    // ---- Tokens

    using TokenPictures = std::vector<std::pair<std::string, int>>;  // pattern of the names, and their number
    const TokenPictures& getFlyingTokensVector() const;
    TokenPictures lazyFlyingTokensVector() const;
    /// Answers after how many seconds they have arrived; then the callback runs.
    float launchTokens(float startDelay, Callback* callback);
    void callWithNextFrame(Callback* callback);
    void execute(engine::Object* callback);
    float getDelayOfToken(int index) const;
    engine::Point getTokensTarget() const;
    /// In the batch, which is made for the first one, in the middle of the area there.
    engine::Sprite* createToken(const TokenPictures::value_type& picture, StrongPointer<engine::Node>& batch,
                                engine::Node* parent, const engine::Rect& area) const;
    struct Flight;
    engine::Action* createFlight(engine::Sprite* token, const Flight& times, engine::Point target,
                                 bool clockwise) const;
    void trySendTokens();
    void animateSendingPoints();
    engine::Node* provideFlyingTokensLayer();
    void clearLaunchedTokens();
    void removeSentTokens();

    // ---- The mini game

    bool isMiniGameUnlocked() const;
    void updateUnlockPresentation(bool showUnlocked);
    void setUnlockTooltip(bool isShown);
    void slideUnlockTooltip(int seconds);
    void setPlayMiniGameButtonEnabled(bool enabled);
    void refreshRoundInProgress();
    void updateMiniGameSection();
    void onPlayMiniGameClicked(engine::Object* sender);
    void tryCancelMiniGameStart();
    static int getGameZoneId();
    void onMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount);

    State state = State::Idle;
    double stateStartTime = 0;  // seconds since 1970
    Optional<double> stateTimeout;
    StrongPointer<Callback> stateCallback;
    bool paused = true;  // off the stage
    double pauseTime = 0;

    WeakInterface<SocialCashbackBarDelegate> delegate;
    StrongPointer<GameController> gameController;
    bool opened = false;
    bool sliding = false;
    bool adjusted = false;
    bool activationRequested = false;
    bool roundInProgress = false;
    UnlockPresentation unlockPresentation = UnlockPresentation::Undecided;

    double currentPoints = 0;  // that the bar stands for
    double totalPoints = 1;
    double displayedPoints = 0;
    double lastAccumulatedPoints = 0;  // of the controller
    double itemStartPoints = 0;
    double itemTargetPoints = 0;
    bool pointsJumped = false;  // there, which the bar hasn't shown yet
    double animationTotalPoints = 1;
    Items pointsToLaunch;
    Items launchedPoints;  // their tokens fly
    Items arrivedPoints;   // wait to be shown
    Item currentItem;
    Optional<float> frameAnimationDuration;
    Optional<double> tokensArrivalTime;  // of the last one
    Optional<int> roundsUntilSending;
    float userNameFontSize = 0;  // before a long name

    StrongPointer<engine::Node> tokensBatchNode;
    StrongPointer<engine::Node> sentTokensBatchNode;
    BarParts progressBarParts;
    WeakPointer<ProgressBar> receivedPointsProgressBar;
    WeakPointer<ProgressBar> miniGameDownloadBar;
    WeakPointer<TrackablePointNode> flyingTokensDestinationNode;
    LazyWrapper<TokenPictures> flyingTokensVector;
};
