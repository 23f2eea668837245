#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalSetting.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// A machine with strips of printed symbols and blanks between them. A part of the next symbols shows at both edges of
/// the window.
///
/// Each row of the result is a cell of a strip, and several cells lie in one container of the machine. Rows are those
/// of the result, here as in other games; only what the machine itself asks and tells counts containers.
class MechanicalReelsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The strips

    GAME_SETTING(int, getCellDivisibility, getInt, 2, "Game", "SlotMachine", "Mods", "Mechanical", "CellDivisibility")
    /// Of a cell, at each edge.
    GAME_SETTING(float, getRandomReelVisiblePart, getFloat, 0.25f, "Game", "SlotMachine", "Mods", "Mechanical",
                 "RandomReelVisiblePart")
    /// In containers.
    int getRowsCount() const override;
    /// What the strip shows, from the lowest cell up, around the result.
    void fillLotteriesToShowOnReels();
    const std::vector<StrongPointer<GameLottery>>& getLotteriesToShowOnReels() const { return lotteriesToShowOnReels; }
    /// Null before the first result.
    GameLottery* getLotteryToShowOnReel(int reel, int row, int cell) const;
    void updateLastLotteriesReceivedSprites() override { fillLotteriesToShowOnReels(); }
    engine::Sprite* getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const override;

    /// The cell of each container that has the symbol; the others are blank.
    void generateRandomReelDisplacements();
    void resetReelDisplacements();
    void calculateReelDisplacements();
    int getReelDisplacement(int reel) const;

    // Between cells and the containers that they lie in.
    Pairs::Pair convertPair_ModelToShown(Pairs::Pair cell) const;
    Pairs::Pair convertPair_ShownToModel(Pairs::Pair container) const;
    int getRowNewIndex(int reel, int row) const;

    // ---- The window

    engine::Rect slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) override;
    bool slotMachineShouldReelsClipToBounds(::SlotMachineLayer*) override { return true; }
    engine::Point getIconPosition(int reel, int row) override;
    engine::Point getFramePositionWithoutReelCorrection(int reel, int row) const override;
    void setContainerNodeVisible(int reel, int row, bool visible) override;
    /// Darkens all symbols.
    void shadeAllIcons(bool shaded);

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* container, int reel,
                                                int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* container, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* container, int reel) override;

    // ---- Symbols

    GAME_SETTING(engine::String*, getBlankIconName, getString, engine::String::create("Blank"), "Game", "SlotMachine",
                 "Mods", "Mechanical", "BlankIconName")
    bool isLotteryBlank(const GameLottery* symbol) const;
    engine::Array* lazyIconNames() const override;
    /// Whether blanks and symbols take turns before the first result, too, where each container is one cell.
    MECHANICAL_SETTING(bool, useCustomInitialIconPlacement, getBool, true, "CustomInitialIconPlacement")
    /// Names that are never drawn by lot, reel by reel.
    MECHANICAL_SETTING(engine::Array*, getExcludedIconsFromRandom, getArray, nullptr, "ExcludedIconsFromRandom")
    engine::Array* getExcludedIconsFromRandom(int reel) const;
    /// That of a blank where nothing else is left.
    engine::String* getRandomIconName(int reel) const override;
    GameLottery* createRandomLottery(bool blank, int reel) const;
    using ConfigurableSlotMachineBasedSceneLayer::getCoordinates;
    /// Scatters that bring 5, 10 and 15 free rounds count as scatters.
    Pairs* getCoordinates(int kind, bool toDeleteOnly) const override;

    // The symbol that pays wherever it stands, by its pay rule. It may look different for each value.
    MECHANICAL_SETTING(engine::String*, getAnyWhereSequencePayRuleName, getString, engine::String::create("Cherry"),
                       "AnyWhereSequencePayRuleName")
    MECHANICAL_SETTING(bool, hasDifferentValuesForWild, getBool, false, "DifferentValuesForWild")
    MECHANICAL_SETTING(engine::String*, getWildCardNameFormat, getString,
                       engine::String::create("AnywhereWinningWildCard_%lld"), "WildCardNameFormat")
    engine::String* getAnyWhereSequenceIconName() const;
    engine::String* getPictureName(const GameLottery* symbol) const override;

    // ---- The pay table

    MECHANICAL_SETTING(engine::Dictionary*, getAdditionalPaytablePayRules, getDictionary, nullptr,
                       "AdditionalPaytablePayRules")
    /// Items that get the count of symbols into their name, so that each one can be shown.
    MECHANICAL_SETTING(engine::Array*, getSeparatedPaytableLotteryNames, getArray, nullptr,
                       "SeparatedPaytableLotteryNames")
    engine::Dictionary* getPayRuleToIconNameDictionary() const override;
    void separatePaytableDataByCount();

protected:
    /// At least 1.
    int getCellsOfContainer() const { return std::max(getCellDivisibility(), 1); }
    float getCellHeight() const;

private:
    /// What the reels show before the first result.
    void generateInitialFakeLastLottery();
    /// What takes turns with the symbol.
    GameLottery* createNeighbour(const GameLottery* symbol, int reel) const;
    engine::Node* createIconContainerForReel(engine::Node* container, int cell) const;
    void fillContainer(engine::Node* container, int reel, int row);

    std::vector<int> reelDisplacements;
    std::vector<StrongPointer<GameLottery>> lotteriesToShowOnReels;
    mutable bool hasAdditionalPayRules = false;
};
