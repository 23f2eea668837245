#pragma once

#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Games/Shared/SevensSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// Sevens with a jackpot: the server collects it for the player over his rounds, a label shows how much it is by now,
/// and the symbol "Cashback" pays it out. Wild cards multiply the wins that they are part of.
class JackpotSevensSceneLayer : public SevensSceneLayer {
public:
    JackpotSevensSceneLayer();

    // ---- The collected coins

    virtual engine::Label* getCollectedCashLabel() const = 0;
    GAME_SETTING(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"), "Game",
                 "JackpotCashBackFeature", "AccumulatedCashbackFormat")
    GAME_SETTING(float, getCashValueRisingDuration, getFloat, 0.6f, "Game", "JackpotCashBackFeature",
                 "CashValueRisingDuration")
    long long getCollectedCashbackFromLastResponse() const;
    /// The number without what the format has around it.
    virtual engine::String* formatCashValue(double value) const = 0;
    engine::String* formatAccumulatedCashbackValue(double value) const;
    /// False when nothing has changed.
    virtual bool updateCollectedCasback();
    void resetCollectedCasback();

    // ---- The jackpot

    void handleCashBack() override { showJackpotAnimation(); }
    void showJackpotAnimation();
    /// In place of its symbol; may be null.
    virtual engine::Node* createJackpotAnimation() = 0;
    virtual float getJackpotAnimationDuration() const = 0;
    virtual BaseGameEventPopupLayer* createJackpotPopup(double amount) = 0;
    virtual void showCashbackPopup(float = 0);
    void updateBalanceFromJackpot(float = 0);
    /// The popup is gone, and the round goes on after this.
    virtual void didShowJackpot() { resetCollectedCasback(); }

    /// The banner that offers to share a win. The game's configuration names a coupon and a picture for the event.
    void showPublishTicker(const char* event, double amount);
    virtual const char* getBigWinPublishEvent() const = 0;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    // ---- Symbols. A wild card's picture shows what it multiplies by

    /// By what follows the game's prefix.
    engine::String* getSymbolName(const char* name) const;
    engine::String* getPictureName(const GameLottery* symbol) const override;
    engine::String* getRandomIconName(int reel) const override;
    /// Of those that pass by in free rounds.
    GAME_SETTING(engine::Array*, getIconNamesScatter, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "IconNamesScatter")
    Pairs* getCoordinatesForIconWithReel(const engine::String* name, int reel) const {
        return getCoordinates(name)->selectAllWhereFirstIs(reel);
    }

    // What pops up where a symbol has landed.
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    virtual engine::Node* createJackpotAppearedAnimation() { return nullptr; }
    using SevensSceneLayer::createWildCardAppearedAnimation;
    virtual engine::Node* createWildCardAppearedAnimation(long long multiplier);
    /// Its picture, with a place for "", "X3" or "X10".
    virtual const char* getLandingWildCardFormat() const = 0;
    GAME_SETTING(float, getIconAnimationScale, getFloat, 0, "Game", "SlotMachine", "IconAnimationScale")
    GAME_SETTING(float, getWildIconAppearingAnimationDuration, getFloat, 0, "Game", "SlotMachine",
                 "WildIconAppearingAnimationDuration")
    engine::Action* getIconAnimationAction(const engine::Node* sprite) const;

    // The animation of a symbol takes its place until the lines are cleared.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    void willClearLineDrawer() override;

    // ---- The round

    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void createGUI() override;
    void configureLayers() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void doUncommonOperationsAfterSlotMachineStopped() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

protected:
    /// Over the cell. Null shows nothing.
    void showOverSymbol(engine::Node* animation, int reel, int row);
    void showInPlaceOfSymbols(const Pairs* cells, engine::Node* (JackpotSevensSceneLayer::*create)());
    /// Into the layer that they have in common. It is placed as the machine is.
    virtual void addSymbolAnimation(engine::Node* animation) {
        getLotteryAppearedAnimationLayer()->addChild(animation);
    }
    virtual void clearSymbolAnimations() { getLotteryAppearedAnimationLayer()->removeAllChildren(); }

private:
    template <class Value>
    engine::String* getAudioFileNameFor(const char* key, Value value) const;
    void endJackpot();
    engine::String* showAppeared(int kind, int reel);
    engine::String* showAppearedWildCards(int reel);

    StrongPointer<CollectedCashback> collectedCashback;
    long long jackpotToCredit = 0;
    SoundID loopReelSound;
};
