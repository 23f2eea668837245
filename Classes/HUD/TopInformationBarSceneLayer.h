#pragma once

#include "Classes/Features/Jackpots/JackpotDelegates.h"
#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/Features/VIPStatus/VIPStatusListener.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationDelegate.h"
#include "Classes/GUI/Widgets/EventTickersStackNodeDelegate.h"
#include "Classes/HUD/FreeCoinsIconLayerDelegate.h"
#include "Classes/HUD/GlowingProtocol.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Model/Messages/DynamicAdServiceDelegate.h"

class EventTickersStackNode;
class FreeCoinsIconLayer;
class JackpotWinnerLayer;
class TickerEvent;
class TopInfoBarLayer;

/// The base of all screens with the bar above them that shows what the player has and how far he is.
class TopInformationBarSceneLayer : public HUDHandlerSceneLayer,
                                    public CollectedCoinsAnimationDelegate,
                                    public GlowingProtocol,
                                    public EventTickersStackNodeDelegate,
                                    public JackpotObserver,
                                    public JackpotWinnerLayerDelegate,
                                    public FreeCoinsIconLayerDelegate,
                                    public DynamicAdServiceDelegate,
                                    public VIPStatusListener,
                                    public NPEExpirationEndsDelegate,
                                    public NPEExtendFreeDelegate,
                                    public NPEExtendOfferDelegate {
public:
    TopInformationBarSceneLayer();
    ~TopInformationBarSceneLayer() override;

    // ---- The bar

    virtual bool shouldCreateTopInfoBarLayer() const { return true; }
    /// Null without a bar.
    TopInfoBarLayer* getTopInfoBarLayer() const;
    void setTopInfoBarLayer(TopInfoBarLayer* bar);
    void setTopInfoBarLayerVisible(bool visible);
    /// Also without a bar.
    float getTopBarHeight() const;
    virtual int getInfoBarZOrder() const { return 200; }
    /// Where experience is counted, on the screen.
    engine::Rect getXPBarDestinationRect() const;

    BaseBarInfoLayer* getLevelInfoLayer() override;
    BaseBarInfoLayer* getMenuLayer() override;

    void onSomeoneWonJackpot(JackpotWinner* winner) override;
    void playGameWithZoneId(int zoneId) override;

    /// Slides a banner down from under the bar. The coupon is what a press of its button shares, and names its texts.
    void showTicker(TickerEvent* event, engine::String* couponName, engine::String* atlasTag);
    virtual void tickerButtonClicked(engine::String* couponName, TickerEvent* event);
    // Banners of new levels lie over the badge of a booster mission.
    void onEventTikerWillShow(EventTickerLayer* ticker) override { setBoosterBadgeVisible(ticker, false); }
    void onEventTikerFinished(EventTickerLayer* ticker) override { setBoosterBadgeVisible(ticker, true); }

    // ---- Coins for watching an advertisement

    FreeCoinsIconLayer* getFreeCoinsIconLayer() const;
    /// Adds the icon when there is an offer, and asks whether there is something to watch.
    void addFreeCoinsIcon(bool isLobby);
    void updateFreeCoinsIcon();
    bool shouldIgnoreCurrentFloatingIconMessage() const { return false; }
    void onDynamicAdFloatingIconStarted(EventMessage*) override { updateFreeCoinsIcon(); }
    void onDynamicAdFloatingIconEnds(EventMessage* message) override;
    void didSelectFreeCoinsAd(engine::Node* button) override;

    /// All coins are the player's with the first one that arrives.
    void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) override;

    /// At once, and again every few seconds; the delay doesn't count.
    void startGlowingAnimation(float delay) override;
    void stopGlowingAnimation() override;
    virtual void onGlowingAnimation_Started(float = 0);

    // ---- The VIP status of new players

    /// Whether its time should be seen.
    virtual bool showVIPCounterIfNeedTo();
    virtual void setVIPCounterVisible(bool /*visible*/, float /*delay*/) {}
    void showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) override;
    void showVIPExtentionPopupIfNeedTo();
    void onVIPCounterClicked() {}
    void onVIPExpirationEndsClicked() override;
    void onVIPExtendFreeBtnClicked() override;
    void onVIPExtendOfferBntClicked() override;

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override {}
    void deleteGUI() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

protected:
    EventTickersStackNode* getEventTickersStack();

private:
    JackpotWinnerLayer* getJackpotWinnerLayer();
    void setBoosterBadgeVisible(const EventTickerLayer* ticker, bool visible);
    void hasInterstitialAd(bool available);
    void videoAdDidShown(bool shown, bool isInterstitial, engine::String* placement, engine::String* reward,
                         engine::String* amount, engine::String* start, engine::String* end);

    WeakPointer<EventTickersStackNode> eventTickersStack;
    WeakPointer<JackpotWinnerLayer> jackpotWinnerLayer;
    WeakPointer<BaseBarInfoLayer> levelInfoLayer;
    WeakPointer<BaseBarInfoLayer> menuLayer;
    WeakPointer<TopInfoBarLayer> topInfoBarLayer;
    WeakPointer<FreeCoinsIconLayer> freeCoinsIcon;
    WeakPointer<engine::Node> freeCoinsAdButton;  // that the player has pressed
    bool freeCoinsAdAvailable = false;
};
