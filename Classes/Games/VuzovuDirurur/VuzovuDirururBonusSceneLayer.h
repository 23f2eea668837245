#pragma once

#include "Classes/Games/Shared/ButtonRowsBonusSceneLayer.h"

/// The trees: in each step a row of creatures sits on a branch. A cannon shoots the one that the player touches, and
/// below it lands what the server has chosen. The others show what is left.
class VuzovuDirururBonusSceneLayer : public ButtonRowsBonusSceneLayer {
public:
    engine::SpriteMenuItem* getPoofieButton(int option, int step) const { return getButton(option, step); }
    /// In the step that is played.
    engine::SpriteMenuItem* getPoofieButton(int option) const {
        return getButton(option, getStepIndex(getBonusStep()));
    }
    void wonderPoofieClicked(engine::Object* button) { buttonClicked(button); }

    void onEnterTransitionDidFinish() override;
    void inflatePagesToLayers() override;
    void showWelcomePage() override;
    void startGameplay() override;
    void showPick(engine::SpriteMenuItem* picked) override;
    void showCongratulationsPage() override;
    engine::Label* getWinLabel() const override;
    float getWinLabelDelay() const override;

private:
    void rollPoofies();
    engine::Point calculateResultValuesPoint(const engine::Node* button) const;
    void showGunShootingAnimation(const engine::SpriteMenuItem* button);
    void showResultLabelAnimation(const engine::SpriteMenuItem* button, float delay);
    void showGun(engine::Object*);
};
