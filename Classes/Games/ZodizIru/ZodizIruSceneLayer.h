#pragma once

#include "Classes/Games/Shared/CashbackSceneLayer.h"
#include "Engine/Controls/MenuItem.h"

/// Halloween Night: the night of the witches. Pots go over the reels, one reel to the left with each spin, and spill
/// over cats. A witch beside her broom lets others fly, which turn symbols wild. Ringing phones pay the player's
/// cashback.
class ZodizIruSceneLayer : public CashbackSceneLayer {
public:
    /// The pots and the witch.
    RoundActions getRoundActions() override;

    // ---- The pots: layouts that lie in a container under their tags, from 1 on

    GAME_NODE(engine::Node, MultiplierFeatureContainer, ForegroundLayer, "TagPaths", "MultiplierFeatureContainer")
    /// On tablets there is a second layer of them, which moves in their place.
    GAME_NODE(engine::Node, CatAndSpillTabletContainer, ForegroundLayer, "TagPaths", "CatAndSpillTabletContainer")
    /// The reel below each pot after this spin.
    std::vector<int> getReelIndicatorLocations() const;
    void movePots();
    void movePotToReel(engine::Node* pot, int reel);
    /// All from this one on.
    void hidePots(int first);
    /// Answers the seconds until the round goes on.
    float spillPots();
    void animatePotSpilling(int reel, int row, int pot, long long win);
    /// That of the pots isn't drawn.
    bool isSpecialWinningLine(const WinningLine* line) const override { return line->getLineIndex() == lineOfPots; }
    bool shouldRemoveSpecialWinningLines() const override { return true; }
    void showCatLotteriesAppearedOnReel(int reel);

#define IRU_SETTING(Type, getter, read, missing, key) GAME_SETTING(Type, getter, read, missing, "Game", key)
#define IRU_TIMELINE(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "Timelines", #Name)
#define IRU_SOUND(Name) GAME_SOUND(get##Name, nullptr, #Name)
    IRU_TIMELINE(DefaultTimeline)
    /// Has places for reel and row.
    IRU_TIMELINE(MultiplierTimelineFormatString)
    IRU_SETTING(float, getPotMoveDuration, getFloat, 1, "PotMoveDuration")
    IRU_SETTING(float, getWinFieldAnimationDelay, getFloat, 0, "WinFieldAnimationDelay")
    IRU_SETTING(engine::String*, getMultiplierValueFormatString, getString, engine::String::create("%s"),
                "MultiplierValueFormatString")
    /// Larger numbers are shortened.
    IRU_SETTING(long long, getReductionMultiplierTreshold, getLongLong, 1'000'000, "ReductionMultiplierTreshold")
    IRU_SETTING(engine::String*, getCatAppeareAnimationString, getString, nullptr, "CatAppeareAnimationString")
    IRU_SETTING(engine::Point, getCatAppeareAnimationOffset, getPoint, engine::Point(), "CatAppeareAnimationOffset")
    IRU_SOUND(Sound_Move_Pot)
    IRU_SOUND(Sound_Pot_Meets_Cat)
    IRU_SOUND(Sound_Multiplier)

    // ---- The witch

    /// Answers the seconds until the round goes on.
    float letBroomsFly();
    /// `cell` is hers, counted row by row from the top; she is one of `count`.
    void animateRandomWild(int cell, int number, int count);
    /// For a broom that flies there.
    static float calculateBroomRotationAngle(engine::Point from, engine::Point to);
    IRU_SETTING(float, getWitchShowingDuration, getFloat, 2, "WitchShowingDuration")
    IRU_SETTING(float, getBroomFlightDelay, getFloat, 0.9f, "BroomFlightDelay")
    IRU_SETTING(float, getWitchMagicSoundDelay, getFloat, 0, "WitchMagicSoundDelay")
    IRU_SETTING(engine::Size, getFlyingBroomSize, getSize, engine::Size(), "FlyingBroomSize")
    IRU_SETTING(engine::Size, getWildRandomSize, getSize, engine::Size(), "WildRandomSize")
    IRU_SETTING(engine::Point, getWildRandomOffset, getPoint, engine::Point(), "WildRandomOffset")
    IRU_SOUND(Sound_Witch_Magic)
    IRU_SOUND(Sound_Flying_Broom)
    IRU_SOUND(Sound_Broom_Lands)

    // ---- The phones

    GAME_NODE(engine::Label, JackpotLabel, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "JackpotLabel")
    GAME_NODE(engine::Node, JackpotContainer, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "JackpotContainer")
    engine::Label* getCollectedCashLabel() const override { return getJackpotLabel(); }
    GAME_SETTING(int, getMaxNumbersForJackpotPanel, getInt, 7, "Game", "JackpotCashBackFeature",
                 "MaxNumbersForJackpotPanel")
    unsigned short getMaxLengthForJackpot() const override {
        return static_cast<unsigned short>(getMaxNumbersForJackpotPanel());
    }

    /// What tells of the coins is a page of the game's layout.
    PLAIN_OBJECT(engine::Layer, CashbackPopupLayer)
    GAME_NODE(engine::Node, CashbackPopupContainer, CashbackPopupLayer, "TagPaths", "CashbackPopupContainer")
    GAME_NODE(engine::ColorLayer, CashbackMistLayer, CashbackPopupLayer, "TagPaths", "CashbackMistLayer")
    GAME_NODE(engine::SpriteMenuItem, CashbackPopupCloseButton, CashbackPopupLayer, "TagPaths",
              "CashbackPopupCloseButton")
    GAME_NODE(engine::Label, CashbackCountLabel, CashbackPopupLayer, "TagPaths", "CashbackCountLabel")
    void handleCashBack() override;
    engine::Node* createCashbackAnimation() override;
    float getCashbackAnimationDuration() const override { return getCashbackPhoneAnimationDuration(); }
    void showCashbackPopup(float = 0) override;
    /// Once for each time that it is shown.
    void closeCashbackPopupHandler(engine::Object* = nullptr);
    PLAIN_VALUE(bool, HasCashbackWin, false)  // in this round
    IRU_SETTING(float, getCashbackPhoneAnimationDuration, getFloat, 1, "CashbackPhoneAnimationDuration")
    IRU_SETTING(float, getCashbackShowingDuration, getFloat, 4, "CashbackShowingDuration")
    /// In free rounds.
    IRU_SETTING(float, getCashbackFinishDelay, getFloat, 1, "CashbackFinishDelay")
    IRU_SOUND(Sound_Cashback_Phone_Win)
    IRU_SOUND(Sound_Cashback_Popup)
    IRU_SOUND(Sound_Cashback_Counter)

    // ---- Symbols. Their animations have sizes of their own, by their names

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    engine::Size getAnimatedIconSizeForlottery(const engine::String* name) const;
    engine::Point getIconPosition(int reel, int row) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    using CashbackSceneLayer::createBonusAnimation;
    using CashbackSceneLayer::createScatterAnimation;
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }

    // ---- The win

    /// The lines begin and end so many parts of a symbol inside the machine.
    IRU_SETTING(float, getThicknessCoefficient, getFloat, 10, "ThicknessCoefficient")
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    /// The cashback counts it, too.
    void animateWinUpdate() override;
    /// A layout may glow in the win field meanwhile; on tablets it takes the place of the field's background.
    void startWinFieldUpdateAnimation() override;
    void stopWinFieldUpdateAnimation() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

    float getReelLoopSoundVolume() const override;
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::InfoLayer; }
    Nodes getNodesHiddenByInfoLayer() const override { return {getJackpotContainer()}; }
    IRU_SETTING(engine::String*, getCheatRoundOptions, getString, nullptr, "CheatRoundOptions")
    engine::String* getRoundOptions() override { return getCheatRoundOptions(); }
#undef IRU_SETTING
#undef IRU_TIMELINE
#undef IRU_SOUND

    using CashbackSceneLayer::init;
    bool init(GameController* controller) override;
    void createGUI() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void slotMachineReelWillStop(::SlotMachineLayer*, int) override {}
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

protected:
    void configureLayers() override;

private:
    static constexpr int lineOfPots = -2;

    engine::Node* getMovingPots() const;
    engine::Node* getPart(const engine::Node* pot, const char* key) const;
    const WinningLine* findLineOfPots() const;
    void flyBroom(engine::Point from, engine::Point to);
    void showEffect(const char* film, int frames, engine::Point place, float delay, float rotation);
    const engine::String* findForSymbol(const char* key, const engine::String* name) const;
    double getCashback() const;
    void showMistOpacityForDuration(float seconds);
    void setTabletWinBackgroundVisible(bool visible);
    void hideMist(float) { setMistVisible(false); }
    void endCashbackPopup(float);
    void finishCashbackLater(float) { didHandleCashBack(); }

    bool isCashbackPopupShown = false;
};
