#pragma once

#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/Widgets/OverlayCoinsAnimationLayer.h"

/// Stars that fly to a copy of the level's bar and fill it; then the player has the new level.
class LevelStarsAnimationLayer : public OverlayCoinsAnimationLayer<LevelNodeController> {
public:
    CREATE_WITH_INIT_ARGUMENTS(LevelStarsAnimationLayer)
    using CollectedCoinsAnimationLayer::init;
    /// In place of the experience: the player has the levels already, and only sees them come.
    static constexpr double alreadyReached = -1;
    /// `experience` is what the player has on the new level.
    virtual bool init(engine::Rect source, engine::Rect destination, double levels, double experience,
                      CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate, int starsCount,
                      bool playSound, bool hideDim);

protected:
    void allCoinsArrived() override;

private:
    /// Above the original, and a little larger.
    void placeDuplicate();
    void showLevelBefore();
    void updateLevelsDelayed(float);
    void closeDelayed(float);

    double experienceAfterLevelUp = 0;
};
