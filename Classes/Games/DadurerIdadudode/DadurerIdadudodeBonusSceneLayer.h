/*
 * Declares a wheel bonus as a set of overrides on the configurable multi-strike scene, which keeps
 * driving steps, stages and popups. The macros generate getters for nodes and for settings of the
 * "Bonus" section, most of them with a default. The one field added is the winning sector:
 * layOutWheel sets it when the wheel stage loads, and rotateWheel and wheelStopped rely on it
 * later. Once free rounds are won, the summary overrides switch together from the usual win to the
 * number of rounds.
 */
#pragma once

#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

/// The wheel of the reindeer. It spins by itself, and brings free rounds, or leads on: then a gift has the player's
/// lives, and he picks as many presents.
///
/// The popup that welcomes the player stays beside the wheel.
class DadurerIdadudodeBonusSceneLayer : public ConfigurableMultiStrikeBonusSceneLayer {
public:
// Builds the settings key from the name, so WheelRotorNode is looked up under
// "WheelRotorNodeTagPath". The two sector nodes spell their keys out, because these leave out the
// "Node".
#define WHEEL_NODE(Type, Name, Layer) BONUS_NODE(Type, Name, Layer, #Name "TagPath")
    // This getter and the next one give the layers that the node macros below name as WelcomePopup
    // and WheelStage.
    engine::Node* getWelcomePopup() const { return getSpecificLayer(LayerType::WelcomePopup, 0); }
    engine::Node* getWheelStage() const { return getSpecificLayer(LayerType::Stages, 0); }
    WHEEL_NODE(engine::Node, WelcomeArrowNode, WelcomePopup)
    BONUS_NODE(engine::Node, WheelTopSectorsNode, WheelStage, "WheelTopSectorsTagPath")
    BONUS_NODE(engine::Node, WheelBottomSectorsNode, WheelStage, "WheelBottomSectorsTagPath")
    WHEEL_NODE(engine::Node, WheelRotorNode, WheelStage)
#undef WHEEL_NODE
    engine::Label* lazyAccumulatedMultiplierLabel() const override;

    // ---- What a pick brings

    std::span<const StrikeEffect> getEffects() const override;
    // The multiplier that grows with the picks starts from here.
    int getFirstMultiplier() const override { return 0; }
    engine::String* rewardStringLorLottery(GameLottery* option) override;
    void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) override;

    // ---- The wheel. Its sectors are counted from the middle of the lower half; the first option is the result

    GAME_SETTING(float, getWheelRotationDuration, getFloat, 4, "Bonus", "WheelRotationDuration")
    GAME_SETTING(float, getWheelAccelerationDuration, getFloat, 1, "Bonus", "WheelAccelerationDuration")
    GAME_SETTING(float, getWheelDecelerationDuration, getFloat, 2, "Bonus", "WheelDecelerationDuration")
    GAME_SETTING(float, getWheelRotationsCount, getFloat, 3, "Bonus", "WheelRotationsCount")
    GAME_SETTING(engine::String*, getSectorHighlightTimelineName, getString,
                 engine::String::create("Highlight Timeline"), "Bonus", "SectorHighlightTimelineName")
    // In a sector.
    GAME_SETTING(engine::Array*, getFreeRoundsLabelTagPath, getTagPath, nullptr, "Bonus", "FreeRoundsLabelTagPath")
    GAME_SETTING(engine::Array*, getSectorScatterNodeTagPath, getTagPath, nullptr, "Bonus", "SectorScatterNodeTagPath")
    GAME_SETTING(engine::Array*, getSectorBonusNodeTagPath, getTagPath, nullptr, "Bonus", "SectorBonusNodeTagPath")
#define WHEEL_SOUND(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Bonus", #Name)
    WHEEL_SOUND(Sound_WheelStart)
    WHEEL_SOUND(Sound_WheelGoing)
    WHEEL_SOUND(Sound_WheelStop)
    WHEEL_SOUND(Sound_WheelWin)
#undef WHEEL_SOUND
    engine::Node* getWheelSector(int index) const;
    // From 0 to 9, counted as getWheelSector counts.
    int getWheelWinSector() const { return wheelWinSector; }
    void movedToNextBonusStep(BonusStep* step) override;
    void rotateWheel();
    // The argument is there for the scheduler; the default lets rotateWheel call it directly when
    // there is nothing to turn.
    void wheelStopped(float = 0);
    void performRecoveryOnLottery(GameLottery* option) override;
    // Reached from the end of the highlight, or straight from wheelStopped when there is none.
    void sectorHighlighted();

    // ---- The summary tells the free rounds, when the wheel has brought some

    GAME_SETTING(engine::String*, getCongratsScattersWonFormat, getString, engine::String::create("%d FREE ROUNDS"),
                 "Bonus", "CongratsScattersWonFormat")
    GAME_SETTING(engine::String*, getCongratsScatterWelcomeFile, getString, nullptr, "Bonus",
                 "CongratsScatterWelcomeFile")
    GAME_SETTING(engine::String*, getCongratsScatterWelcomeSound, getString, nullptr, "Bonus",
                 "CongratsScatterWelcomeSound")
    engine::String* ccbFileNameForLayer(LayerType type, int index) override;
    engine::String* appearanceSoundForLayer(LayerType type, int index) override;
    engine::String* constructWinValue() override;
    // Gives the number of rounds instead of the win, under the same condition as
    // constructWinValue, so that the number and the text of the summary agree.
    double finalCongratsWinValue() override {
        return getFreeRoundsWon() > 0 ? getFreeRoundsWon()
                                      : ConfigurableMultiStrikeBonusSceneLayer::finalCongratsWinValue();
    }

    // ---- Layers

    void loadLayer(LayerType type, int index) override;
    void unloadLayer(LayerType type, int index) override;
    void stateRecoveryFinished() override;

private:
    // Draws a new winning sector each time, so calling it during a turn would highlight another
    // sector than the one the wheel stops at.
    void layOutWheel();
    // Both pictures are tags of children, and the option's kind decides which of the two is used.
    void layOutSector(const engine::Node* sector, const GameLottery* option, int bonusPicture, int scatterPicture);
    // The popup's file and its sound share this condition, so they can't disagree about what was
    // won.
    bool tellsFreeRounds(LayerType type) const {
        return type == LayerType::CongratulationsPopup && getFreeRoundsWon() > 0;
    }

    // The sector that has the first option. It means nothing until layOutWheel has run.
    int wheelWinSector = 0;
};
