#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The reels of the raid. The Vikings can be two or three cells high. An axe cuts symbols in two, and others grow in
/// their place.
class ZudazidReelsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Big symbols: as many equal ones of those names as a size says, and no more

    GAME_SETTING(engine::Array*, getBigIconSizes, getArray, nullptr, "Game", "SlotMachine", "BigIconSizes")
    /// With places for the symbol's name and the size.
    GAME_SETTING(engine::String*, getBigIconsNameFormat, getString, nullptr, "Game", "SlotMachine",
                 "BigIconsNameFormat")
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;

    // ---- Layers above the machine's frame, and above the control bar

    PLAIN_OBJECT(engine::Layer, TopAnimationsLayer)
    PLAIN_OBJECT(engine::Layer, LayerHigherThenControlBar)
    MACHINE_LAYER(FeaturesAnimationsSlotMachineLayer, 1)
    MACHINE_LAYER(SmallIconsLayer, 22)
    /// The machine is as it was, without what lies over it.
    void clearFeatures();

    // ---- Symbols that are cut

    GAME_SETTING(engine::String*, getLeftPartOfCuttedIconFrameFormat, getString, nullptr, "Game", "Features",
                 "LeftPartOfCuttedIconFrameFormat")
    GAME_SETTING(engine::String*, getRightPartOfCuttedIconFrameFormat, getString, nullptr, "Game", "Features",
                 "RightPartOfCuttedIconFrameFormat")
    /// One after the other, after the delay. Answers the seconds until the last new one is there.
    float cutSymbols(const Pairs* cells, engine::String* newName, float delay);
    /// Some that have no part in a win.
    Pairs* findRandomCoordinatesForIcon(const engine::String* newName) const;

    // ---- A bonus symbol or a scatter that the reels haven't got. It waits at the machine's corner until it wins

    GAME_SETTING(engine::Size, getSmallIconSize, getSize, engine::Size(230, 230), "Game", "Features", "SmallIconSize")
    GAME_SETTING(engine::Point, getSmallIconDestinationOffset, getPoint, engine::Point(), "Game", "Features",
                 "SmallIconDestinationOffset")
    /// Answers the seconds until it is there.
    float animateSmallIconInRivivUzEdovedo(engine::String* name);
    void showBonusAnimation() override;
    void showScatterAnimation() override;

    void createGUI() override;
    engine::Array* getScalableLayers() const override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void updateLastLotteriesReceivedSprites() override;
    void didStartNewRound() override;

private:
    std::vector<IconMask::Run> findWholeSymbols() const;
    const IconMask::Run* findBigSymbol(int reel, int row) const;
    engine::String* getBigName(const IconMask::Run& symbol) const;
    /// For the cell in that row.
    engine::Sprite* placeBigSymbol(engine::Sprite* picture, const IconMask::Run& symbol, int row) const;
    engine::Layer* addLayerOverGame(int order);
    engine::Sprite* createHalf(const engine::String* format, const engine::String* name, float side, float delay);
    engine::Node* createNewSymbol(engine::String* name, float delay);
    void disappeareSmallIcon(const engine::String* name);

    std::vector<IconMask::Run> bigSymbols;  // of the last result
};
