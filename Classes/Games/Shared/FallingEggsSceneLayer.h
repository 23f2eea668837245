#pragma once

#include <array>

#include "Classes/Play/Boards/CellStepBasedGameSceneLayer.h"
#include "Classes/Play/Boards/FallingItemsBoardLayer.h"
#include "Classes/Resources/Film.h"

/// The base of games in which eggs fall until the result is known. Then one lands on each of five stripes and hatches
/// what the server has put into the cell. In later steps new eggs come for the cells that have won.
class FallingEggsSceneLayer : public CellStepBasedGameSceneLayer,
                              public FallingItemsBoardLayerDataSource,
                              public FallingItemsBoardLayerDelegate {
public:
    struct BirdInfo {
        const char* alias;  // the server's name of the symbol
        Film idle;
        Film win;
        const char* imageName = "";
    };
    /// Five common birds, the wild card, the bonus and the scatter symbol.
    using Birds = std::array<BirdInfo, 8>;

    /// The speed is that on phones, in points for each 1/60 s; tablets have twice the way. The table isn't copied.
    FallingEggsSceneLayer(const Birds& birds, float phoneSpeed) : birds(birds), phoneSpeed(phoneSpeed) {}

    /// Shows what has landed, and ends with didShowRoundStepAnimation().
    virtual void showStep() = 0;

    // ---- Symbols

    bool isCellWildCard(const engine::String* alias) const override { return isBird(alias, 5); }
    bool isCellBonus(const engine::String* alias) const override { return isBird(alias, 6); }
    bool isCellScatter(const engine::String* alias) const override { return isBird(alias, 7); }
    bool isCellCommon(const engine::String* alias) const { return !shouldCellEggBeGolden(alias); }
    bool shouldCellEggBeGolden(const engine::String* alias) const;
    /// Null for an unknown symbol.
    const BirdInfo* getBirdInfoByAlias(const engine::String* alias) const;
    engine::Array* getSupportedItems() const override;
    /// Of the step that is shown; null for none.
    engine::String* getAlias(int stripe) const;
    engine::String* getMatchType() const;

    // ---- The board

    /// Of eggs and birds, whose pictures are half as large on screens of low density.
    static float getItemScale();
    FallingItemsBoardLayer* getFallingItemsBoardLayer() const { return board; }
    engine::Node* getSpinSwipeSensitiveNode() const override { return board; }
    int getCellsCount() const override { return 5; }
    bool fallingItemsBoardShouldDropItem(int stripe, bool isStatic) override;
    float fallingItemsBoardGetItemFallingSpeed(int stripe, bool isStatic) override;
    float fallingItemsBoardGetItemLandingHeight(int stripe) override;
    void fallingItemsBoardAllStaticItemsFellDown(FallingItemsBoardLayer* board) override;

    // ---- A round

    void showRoundPendingAnimation() override;
    void stopRoundAnimation() override;
    void showRoundStepAnimation() override;
    void giveUpRound() override;
    bool gameEnginePolicyIsLowerBetAllowed(double bet) override { return bet >= 5; }

protected:
    /// Between two nodes of the game layer, with the order as its tag. Without them there is no board, and a round
    /// shows nothing before its steps.
    void addBoard(int lowerLeftTag, int upperRightTag, int order);
    /// Some of the eggs that only fall.
    static bool isGoldenByChance();

private:
    bool isBird(const engine::String* alias, std::size_t place) const;

    const Birds& birds;
    float phoneSpeed;
    WeakPointer<FallingItemsBoardLayer> board;
};
