#pragma once

#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

/// The symbols that have won the bonus turn to stone masks, one after the other. Behind the masks are coins, and
/// multipliers for all of them.
class DazivAredeBonusSceneLayer : public ConfigurableMultiStrikeBonusSceneLayer {
public:
    std::span<const StrikeEffect> getEffects() const override;
    double calculateWinSum() const override { return getCurrentWinValue() * getAccumulatedMultiplier(); }
    double finalCongratsWinValue() override { return calculateWinSum(); }
    engine::String* constructWinValue() override { return formatCoins(calculateWinSum()); }

    // ---- The symbols

    BONUS_NODE(engine::Node, IconsContainer, TransitionControllerLayer, "TagPaths", "IconsContainer")
    GAME_SETTING(engine::String*, getIconNamePrefix, getString, engine::String::create("DazivArede"), "Game",
                 "icon name prefix")
    GAME_SETTING(engine::Size, getSlotMachineSize, getSize, engine::Size(), "Bonus", "SlotMachineSize")
    GAME_SETTING(engine::Size, getIconSize, getSize, engine::Size(), "Bonus", "IconSize")
    /// Seconds from one to the next.
    GAME_SETTING(float, getTransformationInterval, getFloat, 0.4f, "Bonus", "TransformationInterval")
    /// By the symbol's pay rule.
    GAME_SETTING(engine::String*, getTransformationTimelineNameFormat, getString, engine::String::create("%s Timeline"),
                 "Bonus", "TransformationTimelineNameFormat")
    void loadLayer(LayerType type, int index) override;
    void movedToNextLottery(GameLottery* option) override;
    void stateRecoveryFinished() override;

    // ---- Masks; one that was picked is gone

    void updateValues(GameLottery* option, engine::MenuItem* item) override;
    bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) override;
    void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) override;

private:
    /// Of the middle reels, row by row from the top; null where the result has less.
    const GameLottery* getSymbol(int place) const;
    void placeSymbols();
    void transformIcons();
    void transformIcon(engine::Object* place);
    void showMasks();
};
