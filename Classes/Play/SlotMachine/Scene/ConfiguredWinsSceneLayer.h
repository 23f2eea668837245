#pragma once

#include <optional>

#include "Classes/Play/SlotMachine/Scene/KissesSceneLayer.h"

class CCBMegaWinPopupLayer;

/// What a win leads to: the popups of large wins, coupons for friends, and the animation of the win field.
class ConfiguredWinsSceneLayer : public KissesSceneLayer {
public:
    // ---- Popups of large wins

    GAME_SETTING(bool, hasBigWin, getBool, false, "Game", "HasBigWin")
    GAME_SETTING(bool, hasMegaWin, getBool, false, "Game", "HasMegaWin")
    GAME_SETTING(bool, hasEpicWin, getBool, false, "Game", "HasEpicWin")
    enum class WinPopupKind { AloneMega = 0, Big = 1, Mega = 2, Epic = 3 };
    /// Null where there is none for this kind.
    virtual CCBMegaWinPopupLayer* createWinPopup(WinPopupKind kind);
    virtual int getWinPopupTag(WinPopupKind kind) const;
    /// The popups' tags begin here.
    GAME_SETTING(int, getMegaWinTagOffset, getInt, 291300, "Game", "MegaWinTagOffset")
    /// Seconds in which a popup comes.
    virtual float getWinPopupFadeDuration() const { return 0; }
    void showBigWinPopup() override;
    void showMegaWinPopup() override;
    void showEpicWinPopup() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    virtual bool isMegaWinPopup(const BaseGameEventPopupLayer* popup) const;
    virtual void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup);

    // ---- Coupons for friends

    GAME_SETTING(bool, has4InARowPopup, getBool, false, "Game", "SlotMachine", "Has4InARowPopup")
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return has4InARowPopup() ? 4 : 5; }
    GAME_SETTING_OVERRIDE(engine::String*, getBonusShareCouponName, getString,
                          KissesSceneLayer::getBonusShareCouponName(), "Game", "Popup", "PublishCoupons",
                          "BonusShareCouponName")

    // ---- The banner that offers to share a win

    /// The section "PublishCoupons" names a coupon and a picture for the event, such as "MegaWinPublishCouponName" and
    /// "MegaWinPublishAtlasDescriptorTagFormat". Without a coupon there is no banner.
    void showPublishTicker(const char* event, double amount);
    /// After the popups of large wins.
    virtual const char* getBigWinPublishEvent() const { return "MegaWin"; }
    GAME_SETTING(bool, hasMegawinTicker, getBool, true, "Game", "Popup", "PublishCoupons", "HasMegawinTicker")
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    // ---- The win field

    GAME_SETTING(float, getWinUpdateAnimationDuration, getFloat, 1.5f, "Game", "WinUpdateAnimationDuration")
    float getWinValueUpdateAnimationDuration() const override { return getWinUpdateAnimationDuration(); }
    void animateWinUpdate() override;
    /// For games whose win field waits, longer when a large win is shown first.
    void animateWinUpdateLater();
    GAME_SETTING(float, getUpdateWinAddtitionalDelay, getFloat, 0, "Game", "UpdateWinAddtitionalDelay")
    GAME_SETTING(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2.5f, "Game", "SlotMachine",
                 "UpdateWinDelayIfMegawinAppeares")
    float getUpdateWinDelay() const override;

    /// What runs around the field; in the control bar, and may be null.
    engine::Node* getWinFieldUpdateCCB() const;
    virtual engine::Node* lazyWinFieldUpdateCCB() const;
    GAME_SETTING(engine::Array*, getWinFieldUpdateCCBTagPath, getTagPath, nullptr, "Game", "SlotMachine",
                 "WinFieldUpdateCCBTagPath")
    GAME_SETTING(engine::String*, getWinFieldUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
                 "WinFieldUpdateCCBTimeline")
    virtual void startWinFieldUpdateAnimation();
    virtual void stopWinFieldUpdateAnimation();

    void createGUI() override;
    void willStartNewRound() override;

private:
    void showWinPopup(WinPopupKind kind);
    bool hasWinPopup(WinPopupKind kind) const;
    /// None for another popup.
    std::optional<WinPopupKind> getWinPopupKind(const BaseGameEventPopupLayer* popup) const;
    static QuellarGameEvent* finishEventOf(WinPopupKind kind);
    void updateWinNow(float) { ConfiguredWinsSceneLayer::animateWinUpdate(); }

    LazyWrapper<WeakPointer<engine::Node>> winFieldUpdateCCB;
};
