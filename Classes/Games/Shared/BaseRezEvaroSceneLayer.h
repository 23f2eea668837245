#pragma once

#include "Classes/Games/Shared/FallingEggsSceneLayer.h"

/// What an egg's pictures are made for.
struct ItemAnimationNodeInfo {
    const GameLottery* cell = nullptr;  // none for an egg that only falls
    bool isGolden = false;
    bool isFinal = false;
    float fallDuration = 0;
    bool isNewInThisStep = false;
    // How long a symbol waits until it is seen, and until it moves, and its pause.
    float firstDelay = 0;
    float actionDelay = 0;
    float pause = 0.5f;
    engine::Point worldPosition;
};

/// The base of games with falling eggs that show each step with its prize, its win and a call for the next one. A game
/// makes the pictures, and answers for its bonus and scatter symbols.
class BaseRezEvaroSceneLayer : public FallingEggsSceneLayer {
public:
    explicit BaseRezEvaroSceneLayer(const Birds& birds) : FallingEggsSceneLayer(birds, 18) {}

    // ---- The game's pictures. Each answers a new node

    virtual engine::Node* getFlyingItemAnimationNode(const ItemAnimationNodeInfo& info) = 0;
    virtual engine::Node* getLandingItemAnimationNode(const ItemAnimationNodeInfo& info) = 0;
    /// Seen for half a second after the last egg has landed.
    virtual engine::Node* getAppearingItemAnimationNode(const ItemAnimationNodeInfo& info) = 0;
    /// Stays until the next step.
    virtual engine::Node* getItemActionAnimationNode(const ItemAnimationNodeInfo& info) = 0;

    // Null for none.
    virtual engine::Label* getWinDescriptionLabel() const { return nullptr; }
    virtual engine::Label* getWinValueLabel() const { return nullptr; }

    // ---- What else it may show

    virtual void showWinningAnimation(bool /*hasWin*/, double /*previousStepsWin*/, double /*stepWin*/) {}
    virtual void willPlayNextRoundStep() {}
    virtual void roundAnimationFinished() {}
    void showBonusAnimation() override = 0;
    void showScatterAnimation() override = 0;
    /// Plays its sound; the game shows the popup.
    void showMegaWinPopup() override;

    // ---- Sounds. Those of the controls are every game's

    GAME_SOUND_FIXED(getWinAnimationSoundName, nullptr, "sound for regular win")
    GAME_SOUND_FIXED(getWildCardMatchSoundName, nullptr, "sound for wild card match")
    GAME_SOUND_FIXED(getScatterPopupSoundName, nullptr, "sound for scatter win")
    GAME_SOUND_FIXED(getBonusPopupSoundName, nullptr, "sound for bonus win")
    GAME_SOUND_FIXED(getExtraRoundSoundName, nullptr, "sound for next step")
    GAME_SOUND_FIXED(getScatterSummarySoundName, nullptr, "sound for free rounds summary")
    GAME_SOUND_FIXED(getMegaWinSoundName, nullptr, "sound for mega win")
    GAME_SOUND_FIXED(getEggFallingSoundName, nullptr, "sound for landed eggs")
    /// Of the bird that has matched; null for none.
    virtual engine::String* getBirdMatchSoundName(const engine::String*) const { return nullptr; }
    virtual engine::String* getPlayMusicName(bool fast) {
        return fast ? getBackgroundMusicFastplayRound() : getBackgroundMusicNormalRound();
    }

    void showStep() override;
    void cleanGameField() override { cleanWinLabels(); }
    void didStartNewRound() override;
    void showFreeRoundsSummary() override;
    void fallingItemsBoardItemStartedFalling(int stripe, engine::Node* item, float duration, bool isStatic) override;
    void fallingItemsBoardStaticItemFellDown(int stripe, engine::Node* item) override;

private:
    ItemAnimationNodeInfo describeCell(int stripe) const;
    void showCells(float actionDelay);
    void cleanWinLabels() const;
    void timeToShowWinningAnimationCallback(float);
    void itemActionAnimationsCompletionCallback(float);
};
