#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Sun Temple: Sevens beside the wheel of the sun, which the bonus game turns. Sevens and bonus symbols that win have
/// animations in two layers.
class DevorOvovaSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The wheel, which only shines here

    GAME_NODE(engine::Node, DevorOvovaCCB, ForegroundLayer, "SlotMachine", "DevorOvovaCCB")
    GAME_NODE(engine::Node, DevorOvovaSun, DevorOvovaCCB, "SlotMachine", "DevorOvovaSun")
    GAME_NODE(engine::Node, DevorOvovaFace, DevorOvovaCCB, "SlotMachine", "DevorOvovaFace")
    GAME_NODE(engine::Node, DevorOvovaFrame, DevorOvovaCCB, "SlotMachine", "DevorOvovaFrame")
    GAME_NODE(engine::Node, TitleAnimatedCCB, ForegroundLayer, "SlotMachine", "TitleAnimatedCCB")
    GAME_SETTING(engine::String*, getFaceCCBTimeline, getString, nullptr, "Game", "SlotMachine", "FaceCCBTimeline")
    GAME_SETTING(engine::String*, getTitleCCBTimeline, getString, nullptr, "Game", "SlotMachine", "TitleCCBTimeline")
    void setupDevorOvovaAnimation();

    // ---- What runs beside the reels while the win counts up

    GAME_NODE(engine::Node, LeftWinUpdateCCB, ForegroundLayer, "SlotMachine", "LeftWinAnimationUpdateCCBTagPath")
    GAME_NODE(engine::Node, RightWinUpdateCCB, ForegroundLayer, "SlotMachine", "RightWinAnimationUpdateCCBTagPath")
    GAME_NODE(engine::Node, TopWinUpdateCCB, ForegroundLayer, "SlotMachine", "TopWinAnimationUpdateCCBTagPath")
    GAME_NODE(engine::Node, TitleWinUpdateCCB, ForegroundLayer, "SlotMachine", "TitleWinAnimationUpdateCCBTagPath")
    /// The last two on tablets, where they are configured.
    std::vector<engine::Node*> getWinUpdateCCBs() const;
    GAME_SETTING(engine::String*, getWinUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
                 "WinUpdateCCBTimeline")
    void startWinFieldUpdateAnimation() override;
    void stopWinFieldUpdateAnimation() override;
    void animateWinUpdate() override { animateWinUpdateLater(); }

    // ---- Symbols that win

    /// By the symbol's name: a film for the "Background", which goes on and on, and one for the "Foreground".
    GAME_SETTING(engine::Dictionary*, getIconAnimatedFrameNames, getDictionary, nullptr, "Game", "SlotMachine",
                 "IconAnimatedFrameNames")
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    using ConfigurableSlotMachineBasedSceneLayer::createBonusAnimation;
    engine::Node* createBonusAnimation(int reel, int row) override { return getFrameAnimationIcon(reel, row); }
    using ConfigurableSlotMachineBasedSceneLayer::getCoordinates;
    /// Without bonus symbols scatters have brought the bonus game.
    Pairs* getCoordinates(int kind) const override;
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;

    // ---- Lines

    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetAllLinesBlink(int) override { return lineDrawerGetBlink(); }
    GAME_SETTING_OVERRIDE(engine::Dictionary*, getIconsAudio, getDictionary, nullptr, "Game", "Audio",
                          "SoundIconAnimationDict")

    // ---- Sounds

    engine::String* getSoundStartReel() const override { return getOwnSound("SpinStartSnd"); }
    engine::String* getSoundAnimateAllWinningLines() const override { return getOwnSound("winningEffect"); }
    engine::String* getSoundScatterAnimation() const override { return getOwnSound("WinScatterSnd"); }
    engine::String* getSoundBonusAnimation() const override {
        if (!getWinningLines() || getWinningLines()->count() < 2)
            return nullptr;
        return getCoordinates(LotteryKind::Scatter)->count() == 3 ? getSoundScatterAnimation()
                                                                  : getOwnSound("Bonus_Win_icons");
    }

    // ---- Coupons for friends

    GAME_SETTING(engine::String*, getFreeSpinsBonusShareCouponName, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "FreeSpinsBonusShareCouponName")
    engine::String* getBonusShareCouponName() const override;
    /// Not after a bonus game, which has a banner of its own.
    bool hasMegawinTicker() const override;

    // ---- Free rounds that have won nothing

    bool presentFreeSpinsCongratulationsPopup() override;
    bool presentScatterCongratulationsPopup() override;
    bool showNoSummaryPopup();

    bool enableStoppingBackgroundMusic() const override { return false; }
    void onEnterTransitionDidFinish() override;
    void didStartNewRound() override;

protected:
    void configureLayers() override;

private:
    bool isSpecialWin(int reel, int row) const;
    engine::Sprite* createFrameAnimationSpriteWithOffset(const engine::Dictionary* film, int offset, bool loop) const;
    engine::Action* lightUp() const;
    static engine::String* getOwnSound(const char* name) {
        return engine::String::createWithFormat("devorovova_sfx_MainGame_%s.wav", name);
    }

    std::set<Pairs::Pair> animatedCells;  // in this round
};
