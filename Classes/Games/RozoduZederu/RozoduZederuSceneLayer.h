#pragma once

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Boards/CellStepBasedGameSceneLayer.h"
#include "Engine/Base/Values.h"
#include "Engine/Layouts/AnimationManager.h"

/// Dwarf Mine: the dwarfs' mine. A prize is at stake in each step, and dwarfs come into the cells: equal ones win it
/// several times. A crowd of miners works while the server decides.
class RozoduZederuSceneLayer : public CellStepBasedGameSceneLayer, public engine::AnimationManagerDelegate {
public:
    // ---- Layouts that play along: the mine, the crowd of miners and the title

    enum AnimationManagerTag { Background, Crowd, Title };
    /// Their animation managers by those tags; a missing one plays nothing.
    PLAIN_OBJECT(engine::Dictionary, TagToAnimationManagerDictionary)
    void runAnimationSequence(int tag, const char* name, bool continueFromCurrentState);
    void completedAnimationSequence(engine::AnimationManager* manager, std::string_view name) override;

#define MINE_NODE(Type, Name, Container) GAME_NODE(Type, Name, Container, "TagPath", #Name "TagPath")
    MINE_NODE(engine::Node, BackgroundContainerNode, LayerGame)
    MINE_NODE(engine::Node, AnimationContainerNode, LayerGame)
    MINE_NODE(engine::Node, TitleAnimationContainerNode, LayerGame)
    MINE_NODE(engine::Node, DwarfPlaceholder, LayerGame)
    MINE_NODE(engine::Label, WinBoardMultiplierLabel, LayerGame)
    MINE_NODE(engine::Label, WinBoardWinLabel, LayerGame)
    MINE_NODE(engine::Node, AutoPlayMenu, ControlBar)
    MINE_NODE(engine::Node, ControlBarMenu, ControlBar)
    MINE_NODE(engine::Node, AutoPlayContainer, ControlBar)
#undef MINE_NODE

    // ---- Settings; times are in seconds

#define MINE_TIME(Name) GAME_SETTING(float, get##Name, getFloat, 0, "Game", "Animation", #Name)
    MINE_TIME(WildAnimationDuration)
    MINE_TIME(AppearAnimationDuration)
    MINE_TIME(StepCellAnimationDuration)
    MINE_TIME(StepResultAnimationDuration)
    MINE_TIME(ScatterBackgroundShowingDelay)
#undef MINE_TIME
    GAME_SETTING(int, getTipShowingIntervalInRounds, getInt, 0, "Game", "Animation", "TipShowingIntervalInRounds")
    GAME_SETTING(int, getBackgroundMusicTrackSwitchIntervalInRounds, getInt, 1, "Game", "Audio",
                 "BackgroundMusicTrackSwitchIntervalInRounds")
    GAME_SETTING(int, getBackgroundMusicTracksNumber, getInt, 1, "Game", "Audio", "BackgroundMusicTracksNumber")
    GAME_SETTING(float, getCellWinSoundPlayingExtraDelay, getFloat, 0, "Game", "Audio", "CellWinSoundPlayingExtraDelay")
    GAME_SETTING(int, getMinBet, getInt, 0, "Game", "Policy", "MinBet")

    // ---- The cells

    GAME_SETTING_OVERRIDE(engine::Array*, getSupportedItems, getArray, getUsualItems(), "Game", "SupportedItems")
    int getCellsCount() const override;
    bool isCellWildCard(const engine::String* name) const override;
    bool isCellBonus(const engine::String* name) const override;
    bool isCellScatter(const engine::String* name) const override;
    /// Those that the scene has been away from go on.
    void recoverCellAnimations();

    // ---- A round

    void didStartNewRound() override;
    void cleanGameField() override;
    void showRoundPendingAnimation() override;
    void showRoundStepAnimation() override;
    void didShowRoundStepAnimation() override;
    void showRoundResult(float = 0);
    void giveUpRound() override;

    // The win board; null hides a text.
    void setMultiplierLabelFormattedValue(engine::CCNumber* matches);
    void setWinLabelFormattedValue(engine::CCNumber* win);

    // ---- What a result brings

    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    void showScatterAnimation() override;
    void showScatterBackground(float = 0);
    /// The background is the same as in free rounds.
    void setInfoLayerVisible(bool visible) override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override { return createMegaWinPopup(size); }
    float getWinPopupFadeDuration(WinSize) const override { return 0.4f; }
    void gameEventPopupDidPresent(BaseGameEventPopupLayer* popup) override;
    bool hasMultipleInARowWin() const override { return getMatches() > 4; }
    int howMuchInARow() const override { return getMatches(); }
    void showMultipleInARowWinPopup() override;
    void showFreeRoundsSummary() override;

    // ---- The controls

    const char* getGamePrefix() const override { return "RozoduZederu"; }
    engine::Node* getSpinSwipeSensitiveNode() const override { return const_cast<RozoduZederuSceneLayer*>(this); }
    void setAutoplayPanelVisibility(bool visible) override;
    engine::String* getAutoPlayPanelPlayButtonTitle() override;
    engine::String* getAutoPlayPanelStopButtonTitle() override;
    bool gameEnginePolicyIsLowerBetAllowed(double bet) override { return getMinBet() <= bet; }

    void createGUI() override;
    void onEnterTransitionDidFinish() override;

private:
    void collectAnimationManagers();
    void switchMenuToReverseTouchItemPassing();
    void assignLabelLocalizedValues();
    void adjustLabelQuality();

    static engine::Array* getUsualItems();
    engine::Node* getCellNode(int cell) const;
    /// In the step that is shown.
    int getMatches() const;

    void showTip();
    void playRoundMusic();
    /// A wild card turns into the matched dwarf after so many seconds, and the others wait for it.
    void showDwarf(int cell, float wildDuration);
    void playMatchSounds(float wildDuration) const;
    void endStep(float) { didShowRoundStepAnimation(); }

    /// Lets the step's cells of the kind fly to the middle of the screen. Answers how many seconds the last one takes.
    float showSpecialCellAnimations(Kind isSpecial, const char* layout, const char* atlasTag);
    float showSpecialCellAnimation(engine::Node* cell, const char* layout, const char* atlasTag);
    void endBonusAnimation(float) { didFinishBonusAnimation(); }
    void endScatterAnimation(float) { didFinishScatterAnimation(); }

    int tipRounds = 0;
    int musicRounds = 0;
    int currentTrack = 0;
    bool scatterBackgroundShown = false;
};
