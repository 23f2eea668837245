#pragma once

#include "Classes/Games/ZodirIvez/CandyField.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// A gun over the candies. Each step of the game is a shot, and the ball bounces down into one of five baskets, which
/// then shows what the server has decided.
class ZodirIvezBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    /// The gun turns to the point, and shoots when it may.
    void checkForShoot(engine::Point point);
    engine::Label* getStrikesCountLabel() const { return findLabel(getAnimationLayer(), 301); }
    /// The lower edges of the baskets' openings, from the left.
    std::vector<engine::Node*> getBasketCrossingMarkers() const;

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void startGameplay() override;
    void onBonusStepActivated() override { isGunLocked = false; }
    void onWelcomeScreenShown() override;
    void onWelcomeScreenHidden() override;
    void onCongratulationScreenShown() override;
    void gameplayElementClicked(engine::Object* candy) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void update(float elapsed) override;

private:
    engine::Menu* getCandiesMenu() const;
    std::vector<engine::SpriteMenuItem*> getCandies() const;
    /// Not below the welcome and the summary.
    void enableCandies(bool enable);
    engine::Node* getTopLeftCorner() const { return getBackgroundLayer()->getChildByTag(100); }
    engine::Node* getTopRightCorner() const { return getBackgroundLayer()->getChildByTag(101); }
    engine::Node* getBottomLeftCorner() const { return getBackgroundLayer()->getChildByTag(102); }
    engine::Rect getWalls() const;
    void startMonkeysAnimations();
    void playBackgroundMusic(float);

    void showRemainingShots();
    void checkForBallFallIntoBasket();
    void showHitResult(engine::Point basket);
    void showResultLabelsAnimation(engine::Point basket, float delay);
    void showResultLabelAnimation(engine::Point basket, const GameLottery* option, float delay);
    void showFlyingCandiesAnimation(engine::Point basket);

    StrongPointer<CandyField> field;
    int remainingShots = 0;
    bool isGunLocked = true;
};
