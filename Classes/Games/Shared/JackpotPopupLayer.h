#pragma once

#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"

/// What the jackpot of a game pays out counts up.
class JackpotPopupLayer : public CCBMegaWinLikePopupLayer {
public:
    using CCBMegaWinLikePopupLayer::init;
    virtual bool init(double amount, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
        const auto key = [](const char* text) { return engine::String::create(text); };
        return init(engine::Array::create({key("Game"), key("Popup"), key(getSection())}), amount, game, delegate);
    }
    /// Of the configuration, below "Game" and "Popup".
    virtual const char* getSection() const { return "JackpotCashBack"; }

    GAME_SETTING_OVERRIDE(engine::String*, getCCBFileName, getString, nullptr, "ccbFileName")
    bool shouldPlayCounterSound() const override { return false; }
};
