#pragma once

#include <functional>

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// A wall of safes. The player chooses as many as the server has given him; then they open one after the other, and
/// some that he hasn't chosen between them. The list beside them has all prizes.
class VivUdudiBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
#define SAFE_NODE(Type, Name, Layer, key) BONUS_NODE(engine::Type, Name, Layer, "TagPaths", key)
    SAFE_NODE(Node, StartButton, WelcomeLayer, "start")
    SAFE_NODE(Node, Safes, GameLayer, "safes")
    SAFE_NODE(Node, PrizeList, GameLayer, "prizes")
    SAFE_NODE(Node, Tip, GameLayer, "tip")
    SAFE_NODE(Label, Countdown, GameLayer, "countdown")
    SAFE_NODE(Node, SeekingLight, GameLayer, "light")
    SAFE_NODE(Sprite, Girl, GameLayer, "girl")
    SAFE_NODE(Label, Total, GameLayer, "total")
#undef SAFE_NODE
    engine::Label* getWinLabel() const override { return getTotal(); }
    engine::Label* getLivesLabel() const override { return nullptr; }

    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void startGameClicked(engine::Object*);
    void safeClicked(engine::Object* safe);
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override {
        return describeMultipliers("vivududi", congratsCalculation);
    }

    // ---- Each safe that he has chosen is a pick

    bool everyPickCostsALife() const override { return true; }
    int getTotalLives() const;
    /// That he may still choose.
    int getChoises() const { return getTotalLives() - static_cast<int>(chosen.size()); }

private:
    struct Opening {
        engine::MenuItem* safe;
        GameLottery* option;
        bool isWon;
    };

    std::vector<engine::MenuItem*> getSafeButtons() const;
    std::vector<GameLottery*> getOptions() const;
    bool isChosen(const engine::Node* safe) const;
    void showSafe(engine::MenuItem* safe) const;
    void updateTip() const;
    void allowSafeButtonsInteraction(bool allowed);
    void writePrizes() const;
    engine::Label* getPrizeLabel(const GameLottery* option) const;
    void runLater(float delay, std::function<void()> action);

    // The show
    void openSafes();
    std::vector<Opening> chooseOrder(std::vector<Opening>& others) const;
    void countDown();
    void seek(const engine::Node* safe);
    void openSafe(const Opening& opening);
    void showContent(const Opening& opening);
    void burstCoins(const engine::Node* safe);
    void flyPrize(const Opening& opening);
    void markPrize(const Opening& opening) const;
    void finishRound(GameLottery* option);

    std::vector<const engine::Node*> chosen;
    double shownWin = 0;
    bool mayChoose = false;
};
