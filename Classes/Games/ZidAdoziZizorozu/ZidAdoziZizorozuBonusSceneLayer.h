#pragma once

#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"

struct Film;
struct FilmPlace;

/// A bird climbs a tower with a ladder: it takes a shield and a sword, meets two dragons, and frees a princess with the
/// right key.
class ZidAdoziZizorozuBonusSceneLayer : public BaseSelectionBonusWithFixedOptionsSceneLayer {
public:
    /// The picture that stands on the tower.
    engine::Sprite* getHero() const { return hero; }
    engine::Layer* getGameAnimationOverlayLayer() const { return labelsLayer; }

    void inflatePagesToLayers() override;
    void resetCurrentGameplayPage() override {}
    void onInitialized() override;

    // ---- The way through the game

    void onWellcomeScreenShown() override;
    void showGameplayStartAnimation() override;
    void onGameplayScreenShown() override;
    void animateSelectionResult() override;
    void animateStepExit() override;
    void animateStepEnter() override;
    void showGameplayEndAnimation() override;
    void onCongratulationScreenShown() override;
    void showExitAnimation() override;
    void onGameCompleted() override;
    engine::String* constructTotalWinValue() override;

private:
    struct Look;
    enum Step { Armour, Sword, FirstDragon, SecondDragon, Key };

    // ---- The tower and the hero

    void scrollTower(int step, float delay, float duration);
    void replaceHeroAvatar(const Look& look, float duration, float delay);
    void replaceHeroAvatarForBonusStep(int step, float duration, float delay);
    void replaceHeroAvatarWithWalkingAnimation();
    void moveHeroToBonusStep(int step, float duration);
    /// He is there at once.
    void endWalk();

    // ---- What a pick shows

    void takeItem(const Film& film, const char* sound);
    void meetFirstDragon();
    void meetSecondDragon();
    void showResultLabelsAnimation();
    void showResultLabelAnimation(const GameLottery* option, float delay, float hold);

    // ---- Dragons, by the options' places

    void showFlyingDragonsAnimation();
    void showFlyingDragonAnimation(int option, float delay);
    void removeSelectedFlyingDragonAnimation(float delay);
    void breatheFire(float delay);
    void showDragonFlameAnimation(float delay);
    void throwSword();
    void dropShield(float delay);

    void showEndAnimation(float);
    void exchange(int tag, const Look& look, float delay);

    engine::Sprite* show(const Film& film, FilmPlace place);
    engine::Point getPlaceOfSelected() const;
    engine::Point getPlaceInStep(int tag) const;
    bool hasWon() const { return getSelectedLottery() && getSelectedLottery()->isMultiplier(); }

    engine::Point towerStart;
    WeakPointer<engine::Sprite> hero;
    WeakPointer<engine::Sprite> walkingHero;
    std::vector<WeakPointer<engine::Sprite>> dragons;
    WeakPointer<engine::Layer> labelsLayer;
};
