#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/Features/Tournaments/TournamentPopupDelegates.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/ScalePopupLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Classes/Utils/Sound/SoundID.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class CCBLayer;
class ServerAPIResult;

/// What the player has won in a tournament. The server settles the prize while he looks at it, and only then can he
/// take it, and tell his friends.
class TournamentWinnerPopupLayer : public ScalePopupLayer,
                                   public CollectedCoinsAnimationDelegate,
                                   public FacebookConnectGetCoinsPopupDelegate,
                                   public GUIConfigurable {
public:
    /// Null without a reward, and for a kind of prize that it doesn't know.
    CREATE_WITH_INIT_ARGUMENTS(TournamentWinnerPopupLayer)
    ~TournamentWinnerPopupLayer() override;
    using ScalePopupLayer::init;
    virtual bool init(TournamentReward* reward, TournamentWinnerPopupLayerDelegate* newDelegate);
    /// It closes itself after a while.
    void setAutodismiss(bool closesItself);

    TournamentReward* getCurrentReward() const { return currentReward; }
    CCBLayer* getCCBLayer() const { return layout; }
    engine::Node* getContentLayer() const;
    /// Seconds.
    float getAutoDismissDelay() const { return getConfiguration()->getFloat("AutoDismissDelay"); }

    LAZY_NODE_IN(ContentLayer, engine::Sprite, BackgroundSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, HeaderSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, StarsSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, WinnerSprite)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, LineSprite)
    LAZY_NODE_IN(ContentLayer, engine::Label, RankLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, JackpotWinLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, YourPrizeLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, WinAmountLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, WinNameLabel)
    LAZY_NODE_IN(ContentLayer, engine::SpriteMenuItem, CollectBtn)
    LAZY_NODE_IN(ContentLayer, engine::SpriteMenuItem, ShareBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, CollectLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, ShareLabel)

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void onEnter() override;
    void onExitTransitionDidStart() override;
    void popupPresentationFinished() override;
    void willBeRemovedFropPopupQueue() override;
    void popupClosed() override;
    bool keyBackClicked() override;
    void collectClicked(engine::Object* sender);
    void shareClicked(engine::Object* sender);

    void onCollectedCoinArrived(CollectedCoinsAnimationLayer*, int) override {}
    void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup* popup) override;
    void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup* popup) override;

protected:
    engine::Size designedSizeOfBackground() const override { return {610, 640}; }
    engine::Sprite* getFirstSpriteForMeasurements() const override;

private:
    enum class Leave { Now, AfterCoins };
    /// How far the server is with the prize; it is asked twice at most.
    enum class Settlement { None, Asked, Refused, AskedAgain, Done, Failed };

    void writeTexts();
    void showPrize();
    engine::String* formatWinValue(double value);

    bool isSettling() const { return settlement == Settlement::Asked || settlement == Settlement::AskedAgain; }
    /// The server won't be asked again.
    bool isClosePermitted() const { return settlement == Settlement::Done || settlement == Settlement::Failed; }
    /// Unless the server has refused it.
    bool isPrizeToBePaid() const;
    void settleReward(float = 0);
    void onRewardSettled(ServerAPIResult* result);

    /// Whether his friends hear of it.
    bool shareTornament();
    void closeAfterOffer(const char* reasonToWait);
    void waitForPermission(const char* reason);
    void observeClosingAbility(float);
    void closePopupNow(float) { closePopup(Leave::AfterCoins); }
    void closePopup(Leave leave);
    void showPaidPrize() const;

    StrongPointer<TournamentReward> currentReward;
    WaitingListener<TournamentWinnerPopupLayerDelegate> delegate;
    StrongPointer<CCBLayer> layout;
    SoundID sound;
    StrongPointer<TournamentWinnerPopupLayer> heldForAnswer;  // itself: the prize may be paid without it
    std::int64_t settlingRequest = 0;                         // whose answer has paid the prize
    Settlement settlement = Settlement::None;
    bool isPrizeShown = false;
    bool isCloseRequested = false;  // by the player
    bool isClosed = false;
    BusySpinner spinner;  // until the server's answer
    bool isAutodismiss = false;
    bool isShareSelected = false;
    bool isShared = false;
};
