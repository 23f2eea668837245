#pragma once

#include "Classes/Play/SlotMachine/Scene/SlotLinesSceneLayer.h"

/// What a game shows when special symbols land or win, and for long wins. Nodes are new ones, or null: games without a
/// class of their own have none.
class SlotEffectsSceneLayer : public SlotLinesSceneLayer {
public:
    // ---- Special symbols have landed

    /// When the reel stops: an animation over each of its cells with the kind, and one sound.
    virtual void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound);
    virtual engine::Node* createLotteryAppearedAnimation(int kind);
    virtual engine::Node* createBonusAppearedAnimation() { return nullptr; }
    virtual engine::Node* createScatterAppearedAnimation() { return nullptr; }
    virtual engine::Node* createWildCardAppearedAnimation() { return nullptr; }
    virtual engine::Node* createRegularIconAppearedAnimation() { return nullptr; }
    /// The reel may bring what the player hopes for.
    virtual void startGoingCrazyAnimation(int reel);
    virtual void stopGoingCrazyAnimation() {}

    // ---- They win

    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    virtual engine::Node* createBonusAnimation(int /*reel*/, int /*row*/) { return createBonusAnimation(); }
    virtual engine::Node* createBonusAnimation() { return nullptr; }
    virtual float getBonusAnimationDuration() const;
    virtual bool needToShowFramesDuringBonusAnimation() const { return true; }

    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    virtual engine::Node* createScatterAnimation(int /*reel*/, int /*row*/) { return createScatterAnimation(); }
    virtual engine::Node* createScatterAnimation() { return nullptr; }
    virtual float getScatterAnimationDuration() const;
    virtual bool needToShowFramesDuringScatterAnimation() const;
    static engine::Size getScatterNodeSize() { return {10, 10}; }

    virtual bool needWildCardAnimation() const { return false; }
    virtual void showWildCardAnimation() {}
    virtual float getWildCardAnimationDelay() const { return 0; }

    // ---- Many symbols win in a row

    bool hasMultipleInARowWin() const override;
    void showMultipleInARowWinPopup() override;
    virtual int getSufficientSequenceCounterForMultipleInARowWin() const { return 5; }

    // ---- By lot

    /// 0, 1, 2 and so on: so many.
    static std::vector<int> getNonNegativeIntegralSequence(int count);
    /// The same numbers, but `first` comes first.
    static std::vector<int> getRandomNumberSequenceWithFirstPredefined(int first, const std::vector<int>& numbers);

private:
    /// Over each of the cells, by createBonusAnimation() or its like.
    void showAnimations(int kind, engine::Node* (SlotEffectsSceneLayer::*create)(int, int));
    void finishBonusAnimation(float) { didFinishBonusAnimation(); }
    void finishScatterAnimation(float) { didFinishScatterAnimation(); }
};
