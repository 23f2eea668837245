#pragma once

#include "Classes/Games/Vovuvi/VovuviMultiplierBarSceneLayer.h"

class VovuviItemSprite;

/// Round creatures blow up when enough of a kind lie side by side. Now and then a vortex takes all of a kind, which
/// from then on multiplies the wins.
class VovuviSceneLayer : public VovuviMultiplierBarSceneLayer {
public:
    // ---- The field

    GAME_SETTING(engine::Size, getIconScaledSize, getSize, engine::Size(850, 850), "Game", "Matrix", "IconSprites",
                 "IconScaledSize")
    engine::Sprite* findGameField() const override;
    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    MatrixPayLineSprite* createPayLineSprite(engine::Sprite*) override { return nullptr; }
    float performOneItemAppearing(MatrixItemSprite* item, int cell, float duration) override;
    /// Row by row, the lowest one first.
    float hideItems(float duration) override;
    engine::String* getItemsFallingSoundName() const override;
    void performIdleAnimation() override;

    // ---- While the player waits for a late answer

#define GOOD_LUCK_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "Messages", key)
    GOOD_LUCK_SETTING(engine::String*, getMessageGoodLuckFramePath, getString, nullptr, "MessageGoodLuckFramePath")
    GOOD_LUCK_SETTING(engine::String*, getMessageGoodLuckAnimationFormat, getString, nullptr,
                      "MessageGoodLuckAnimationFormat")
    GOOD_LUCK_SETTING(engine::Size, getMessageGoodLuckScaledSize, getSize, engine::Size(400, 400),
                      "MessageGoodLuckScaledSize")
#undef GOOD_LUCK_SETTING
    GAME_SETTING(float, getMessageGoodLuckShowingDuration, getFloat, 0.75f, "Game", "Messages",
                 "MessageGoodLuckShowingDuration")
    void didStartNewRound() override;
    void startRandomizing() override {}
    void finishPreparingForTheNextRound() override;
    void checkCallback() override;
    void stopRoundAnimation() override;
    void didFailRound() override;
    void giveUpRound() override;

    // ---- What a state has won

    GAME_SETTING(float, getTiming_LineWinRewardPresentationDelay, getFloat, 1, "Game", "Matrix", "Timings",
                 "LineWinRewardPresentationDelay")
    GAME_SETTING(float, getTiming_IconsInRowDisappeareDelay, getFloat, 0.2f, "Game", "Matrix", "Timings",
                 "IconsInRowDisappeareDelay")
    GAME_NODE(engine::Label, LineWinLabel, LayerGame, "TagPaths", "LineWinTemplateLabel")
    engine::Label* getLineWinTemplateLabel() const override {
        return getLineWinLabel();
    }
    void animateWinningLines() override;

    // ---- The vortex

    GAME_SETTING(float, getExclusionPopupLifeDuration, getFloat, 0, "Game", "Popup", "ExclusionSymbols", "LifeDuration")
    GAME_SETTING(engine::String*, getColorfulVortexAnimationFrameFormat, getString, nullptr, "Game",
                 "MultiplierFeature", "ColorfulVortexAnimationFrameFormat")
    GAME_SETTING(engine::Size, getColorfulVortexScaledSize, getSize, engine::Size(200, 200), "Game",
                 "MultiplierFeature", "ColorfulVortexScaledSize")
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- The first visits

#define WELCOME_SETTING(Type, getter, read, key) \
    GAME_SETTING(Type, getter, read, nullptr, "Game", "Popup", "VovuviWelcomePopup", key)
    WELCOME_SETTING(engine::String*, getWelcomePopupKeyForUserDefault, getString, "WelcomePopupKeyForUserDefault")
    WELCOME_SETTING(engine::String*, getWelcomePopupInterfaceFile, getString, "WelcomePopupInterfaceFile")
    WELCOME_SETTING(engine::Array*, getPlayButtonTagPath, getTagPath, "PlayButtonTagPath")
    WELCOME_SETTING(engine::Array*, getBigMultiplierValueTagPath, getTagPath, "BigMultiplierValueTagPath")
    WELCOME_SETTING(engine::Array*, getMultipliersValueTagPath, getTagPath, "MultipliersValueTagPath")
#undef WELCOME_SETTING

    // ---- Coupons

    int howMuchInARow() const override {
        return getNumberOfColumns();
    }
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    GAME_SETTING(bool, needToCorrectPaytableData, getBool, false, "Game", "NeedToCorrectPaytableData")
    GAME_SETTING(engine::String*, getPaytableRuleForWildCard, getString, engine::String::create("WildCard"), "Game",
                 "MultiplierFeature", "PaytableRuleForWildCard")
    GAME_SOUND(getSoundStartRound, nullptr, "SoundStartRound")
    GAME_SOUND(getSoundClearGameField, nullptr, "SoundClearGameField")
    GAME_SOUND(getSoundCompletingEmptySpaceAfterExploding, nullptr, "SoundCompletingEmptySpaceAfterExploding")
    GAME_SOUND(getSoundWildSpinEffect, nullptr, "SoundWildSpinEffect")
    GAME_SOUND(getSoundColorfulVortex, nullptr, "SoundColorfulVortex")
    GAME_SOUND(getSoundExplodingAnimationFormat, engine::String::create("%s.wav"), "SoundExplodingAnimationFormat")
    GAME_SOUND(getSoundIdleAnimationFormat, engine::String::create("%s.wav"), "SoundIdleAnimationFormat")

    void createGUI() override;
    void updateGUI() override;

private:
    engine::Sprite* getMessageGoodLuck();
    void showMessageGoodLuck(bool show);
    void endMessageGoodLuck();

    void destroyMatchedItems();
    void destroyOthers();
    /// Answers when all of it has gone, counted from the start of the first line.
    float destroyLine(WinningLine* line, float start);
    void showWinOfWinningLine(WinningLine* line, engine::Point anchor, float delay);

    void showExclusionSymbolsPopup();
    /// Answers the seconds that it lasts.
    float addVortex(engine::Node* parent, engine::Point place, float delay);
    void removeExcludedItems();

    void correctPaytableData();
    void showWelcomePopup();
    void closeWelcomePopup(engine::Object*);

    WeakPointer<engine::Sprite> messageGoodLuck;
    float messageGoodLuckScale = 1;
    std::vector<int> destroyedCells;  // of the state
    bool isAnswerThere = false;
    bool isMessageShown = false;  // it stays for a while
    bool exclusionPopupWasShown = false;
};
