/*
 * Declares the button that leads to the punch-card programme and redraws itself when the active
 * player changes. The nodes come from the layout by name, and the code that uses them allows for
 * missing ones where it touches them directly.
 */
#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// The button of the punch-card programme, in chains until the player's level opens it.
class PunchNodeController : public ActiveElementController, public ActivePlayerUpdateListener {
public:
    // The override of init() would hide the base class's other overloads, so the using declaration
    // brings them back.
    CREATE_WITH_INIT_ARGUMENTS(PunchNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    void updateState() override;
    // The players passed in are ignored, since updateState() asks the controller for what it
    // needs.
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { updateState(); }
    virtual void startChainAnimation();
    /// Celebrates a punch.
    virtual void showLevelRibbonSparkleAnimation();

    LAZY_NODE(engine::Sprite, BtnMask)
    LAZY_NODE(engine::Node, SparkleLayer)
    LAZY_NODE(engine::Node, SparkleLeftCCB)
    LAZY_NODE(engine::Node, SparkleRightCCB)
    LAZY_NODE(engine::Node, ChainLayer)
    LAZY_NODE(engine::Node, ChainCCB)
    LAZY_NODE(engine::Node, HeaderLayer)
    LAZY_NODE(engine::Node, LevelRibbon)
    LAZY_NODE(engine::Label, LevelLabel)
};
