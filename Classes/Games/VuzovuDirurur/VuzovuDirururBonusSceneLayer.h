#pragma once

#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

/// The trees: in each step a row of creatures sits on a branch. A cannon shoots the one that the player touches, and
/// below it lands what the server has chosen. The others show what is left.
class VuzovuDirururBonusSceneLayer : public PagedBonusSceneLayer {
public:
    VuzovuDirururBonusSceneLayer();

    // ---- The buttons stand for the options, in their order

    engine::SpriteMenuItem* getPoofieButton(int option, int step) const;
    /// In the step that is played.
    engine::SpriteMenuItem* getPoofieButton(int option) const;
    engine::SpriteMenuItem* getPoofieButton(const GameLottery* option) const;
    GameLottery* getLottery(const engine::Node* button) const;
    void enablePooffies();

    // ---- The pick

    void wonderPoofieClicked(engine::Object* button);
    void handleSelection(engine::Node* button);

    // ---- Pages

    void createGUI() override;
    void onEnterTransitionDidFinish() override;
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void hideWelcomePage() override { hidePage(getWelcomeLayer()); }
    void showCongratulationsPage() override;
    engine::Label* getWinLabel() const override;
    void startGameplayClicked(engine::Object*);
    void backClicked(engine::Object*) { exitGame(); }

private:
    std::vector<engine::SpriteMenuItem*> getButtons(int step) const;
    int getStepIndex() const { return PagedBonusSceneLayer::getStepIndex(getBonusStep()); }
    void recoverWinValue();
    void showLaunchAnimation();
    void rollPoofies();
    void showSelectionAnimation(engine::SpriteMenuItem* button);
    engine::Point calculateResultValuesPoint(const engine::Node* button) const;
    void showGunShootingAnimation(const engine::SpriteMenuItem* button);
    void showResultLabelAnimation(const engine::SpriteMenuItem* button, float delay);
    void finishStep(float);
    void showGun(engine::Object*);

    std::vector<WeakPointer<engine::Node>> resultNodes;  // of the step: the ball and the labels
    double shownWin = 0;
    bool isGunBusy = false;
};
