#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/Lazy.h"

class HUDController;

/// The base of all full screens: the one layer of a scene. It takes every touch that nothing before it wanted, and its
/// music is heard while it is on the stage.
class BaseSceneLayer : public BaseLayer {
public:
    SIMPLE_CREATE(BaseSceneLayer)
    bool init() override;
    ~BaseSceneLayer() override;

    /// Where coins fly to on a screen without a balance, on the screen.
    engine::Rect getCollectedCoinsDestinationRect() const;
    virtual engine::Rect lazyCollectedCoinsDestinationRect() const;

    /// The registry of what its bars have; null on a screen without any.
    virtual HUDController* getHUDController() const { return nullptr; }
    /// Points at the way back to the lobby, where there is one.
    virtual void showBackToLobbyPopup() {}
    /// A bonus game gets the layer of the game that it was won in, where that stays on the screen.
    virtual void visitGameLayer(engine::Layer*) {}

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::WhileOnStage; }
    void onEnter() override;
    void onExit() override;
    void visit() override;
    bool ccTouchBegan(engine::Touch*) override { return true; }

protected:
    /// How far the scenery may be moved aside.
    virtual float getRoomBesideScenery() const { return 0; }

private:
    /// Pictures that fill a screen of 16:9 grow until they fill a wider one.
    void spreadScenery();

    LazyWrapper<engine::Rect> collectedCoinsDestinationRect;
};
