#pragma once

#include "Classes/Games/VuvuzidOdir/EnemyObject.h"
#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// A battle at sea. One of three wheels gives the player some lives; then he shoots at ships that sail past. Each hit
/// is worth something, and after a miss the enemy fires back.
class VuvuzidOdirBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer, public EnemyObjectDelegate {
public:
    /// Page 4: the player's own ship.
    BONUS_PAGE(ShipLayer)
    int getShipsDestroyed() const { return shipsDestroyed; }

    void wheelClicked(engine::Object* wheel);
    void update(float) override;
    void onSelected(EnemyObject* ship) override { handleSelection(ship); }
    void onDestroyComplete(EnemyObject*) override {}

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onGameplayStarted() override;
    void onRoundActivated() override { setShipsReady(true); }
    void showSelectionResultAnimation() override;
    void onCongratulationScreenShown() override;

private:
    void addShips();
    enum class Line { Upper, Lower };
    void addShipLine(int firstPlaceholder, Line line);
    void setShipsReady(bool ready);
    std::vector<engine::MenuItem*> getWheels() const;
    void showLives(const engine::Node* wheel, const GameLottery* option, float delay);

    // ---- A shot

    EnemyObject* getTarget() const;
    float getAim(const engine::Node* ship) const;
    engine::Point getMuzzle(const engine::Node* ship) const;
    void fire(const engine::Node* ship);
    void showResult(const engine::Node* ship);
    void showReturnFire(const engine::Node* ship);
    void showDamage();

    engine::Sprite* addBall(engine::Point place, float width);
    engine::Node* getOwnShipPart(int tag) const;

    std::vector<StrongPointer<EnemyObject>> upperLine, lowerLine;
    int shipsDestroyed = 0;
    int damage = 0;
};
