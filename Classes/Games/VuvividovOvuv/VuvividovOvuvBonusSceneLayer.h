#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

struct Film;
struct FilmPlace;

/// The professor's kettle. Each bottle that the player takes from the shelves is poured in: it wins, or it explodes and
/// costs a life. Who has won nothing at all gets his bet.
class VuvividovOvuvBonusSceneLayer : public PicksBonusSceneLayer {
public:
    BONUS_PAGE(ConsolationPrizeLayer)
    GAME_SETTING(engine::String*, getBottleNames, getString, engine::String::create(), "Bonus", "BottleNames")

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void startGameClicked(engine::Object*);
    void onGameplayStarted() override;

    // ---- Bottles

    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* bottle, const GameLottery* option, Opening opening) override;
    /// Only those that explode.
    bool everyPickCostsALife() const override { return false; }

    // ---- The end

    void showCongratulationsPage() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateValue() override { return engine::String::create(); }

private:
    void addFilm(const Film& film, FilmPlace place);
    engine::Point getPlace(int tag) const;
    void pour(engine::Node* bottle);
    engine::Label* addResultLabel(const GameLottery* option, float size, engine::Point place);
    void showResult(const GameLottery* option);
    void explode();
    void updateFailsStatus();
    void updateCharacters();
    void updateStatus(float);
};
