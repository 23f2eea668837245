#pragma once

#include "Classes/Games/Shared/MotivationalHintsSceneLayer.h"
#include "Classes/Resources/Film.h"

/// The base of games with a herd: its animal, the symbol "H1", stands in stacks when the game opens, and its lines are
/// the best ones. In free rounds wild cards multiply, and show by how much.
class StackedAnimalsSceneLayer : public MotivationalHintsSceneLayer {
public:
    // ---- The best line of a win

    /// By their pay rules; all others are low ones.
    struct Animals {
        std::string_view best;
        std::vector<std::string_view> high;
        std::vector<std::string_view> medium;
    };
    explicit StackedAnimalsSceneLayer(Animals animals) : animals(std::move(animals)) {}
    bool isBestLine(const WinningLine* line) const;
    Tier getTier(const WinningLine* line) const override;
    bool isHighIcon(const engine::String* payRule) const override;
    bool isMediumIcon(const engine::String* payRule) const override;

    // ---- The first screen

    /// One of them by lot. Each has a name for each cell, reel by reel; cells without the animal have any symbol.
    GAME_SETTING_FIXED(engine::Array*, getStackedZaveviresIconsConfigurations, getArray, nullptr, "Game", "Features",
                       "StackedZaveviresFeature", "StackedZaveviresIconsConfigurations")
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                                int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;

    // ---- Symbols: wild cards that multiply are called after it, and there are two kinds of scatters

    engine::String* getRandomIconName(int reel) const override;
    engine::String* getPictureName(const GameLottery* symbol) const override;
    Pairs* getCoordinates(int kind, bool toDeleteOnly) const override;
    Pairs* getCoordinates(const engine::String* name) const override;
    using MotivationalHintsSceneLayer::getCoordinates;

    // ---- Wild cards that land in free rounds

    /// Without a name, which follows from the multiplier.
    virtual Film getWildCardFilm() const = 0;
    using MotivationalHintsSceneLayer::createWildCardAppearedAnimation;
    /// Null for a wild card that doesn't multiply.
    virtual engine::Node* createWildCardAppearedAnimation(long long multiplier);
    using MotivationalHintsSceneLayer::showLotteriesAppearedOnReelAndPlaySound;
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;

    // ---- Winning symbols; those without a film blink

    GAME_SETTING_FIXED(float, getIconAnimationDuration, getFloat, 3, "Game", "SlotMachine", "IconAnimationDuration")
    GAME_SETTING_FIXED(int, getIconAnimationBlinkCount, getInt, 4, "Game", "SlotMachine", "IconAnimationBlinkCount")
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;

private:
    Animals animals;
    const engine::Array* firstScreen = nullptr;
    int filledCells = 0;
};
