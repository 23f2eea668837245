#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"

/// What the masks of booster missions share: a frame around the game that the mission is for, and texts about it. As
/// long as one lives, neither messages of the server nor popups of missions come.
class BoosterGameMaskLayer : public BaseFeaturedGameMaskLayer,
                             public PendingMessagesLocker,
                             public BoosterMultiplier::Logic::PopupsLocker {
public:
    using BaseFeaturedGameMaskLayer::init;
    bool init() override;

    LAZY_NODE(engine::Node, FrameLayer)
    LAZY_NODE(engine::Node, ShadeLayer)

    float getAutoDissmisTimeout() const override { return 5; }
    engine::Node* getCenterNode() const override { return getFrameLayer(); }
    engine::Node* getInactiveNode() const override { return getShadeLayer(); }
    /// Without such a mission the texts keep their key words.
    void addInterface() override;

protected:
    /// Of "BoosterMultiplier" in the configuration.
    BoosterGameMaskLayer(const char* section, BoosterMultiplier::Model::MissionType missionType);

private:
    const char* section;
    BoosterMultiplier::Model::MissionType missionType;
};

/// Shows where wins count several times.
class BoosterLevelUpLayer : public BoosterGameMaskLayer {
public:
    SIMPLE_CREATE(BoosterLevelUpLayer)
    BoosterLevelUpLayer() : BoosterGameMaskLayer("LevelUp", BoosterMultiplier::Model::MissionType::LevelUp) {}
};

/// Shows where wins pay something on top.
class BoosterExtraWinsLayer : public BoosterGameMaskLayer {
public:
    SIMPLE_CREATE(BoosterExtraWinsLayer)
    BoosterExtraWinsLayer() : BoosterGameMaskLayer("ExtraWins", BoosterMultiplier::Model::MissionType::ExtraWins) {}
};
