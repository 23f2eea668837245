#pragma once

#include "Classes/GUI/SceneLayers/Abstract/BaseSceneLayer.h"

enum class BonusGameResultCode { SettleFailed = 2 };

/// Hears how a bonus game ended. The game scene is one.
class GameBonusSceneDelegate {
public:
    virtual ~GameBonusSceneDelegate() = default;
    virtual void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) = 0;
    virtual void onErrorOccured(BonusGameResultCode code) = 0;
};

/// The base of all bonus games.
class BaseGameBonusSceneLayer : public BaseSceneLayer {
public:
    /// Gets the layer of the game that the bonus was won in, where that stays on the screen.
    virtual void visitGameLayer(engine::Layer*) {}
};
