#pragma once

#include "Classes/Games/VeravuRiDi/GameBonusSceneLayer.h"

/// Twenty balls. Each shows the girl, who brings a multiplier, or the witch, who takes a life. The server has decided
/// their order, whichever ball is touched.
class StrikeBonusGameSceneLayer : public GameBonusSceneLayer {
public:
    StrikeBonusGameSceneLayer()
        : GameBonusSceneLayer("ridirevi_strike_bonus_game", "strike_bonus_game_background.png") {}
    using GameBonusSceneLayer::init;
    bool init(GameController* controller) override;

    void createPage() override;
    void handleBallSelection(engine::Object* ball);
    long long getLives() const;

private:
    struct Pick {
        int ball;
        StrongPointer<GameLottery> option;
    };
    enum class Appearance { Grows, IsThere };

    void createTotalWinPanel();
    void createLivesLeftPanel();
    void createCandleAnimations();
    void showBall(const Pick& pick, Appearance appearance) const;
    void updateCounters();
    void checkGameCompletion();
    void showGameResultScreen(float);

    std::vector<Pick> picks;  // of an earlier visit, too
    std::vector<engine::SpriteMenuItem*> balls;
    WeakPointer<engine::Label> livesLabel;
    WeakPointer<engine::Label> winLabel;
    bool isOver = false;
    bool goesOn = false;
};
