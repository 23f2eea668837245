#pragma once

#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Engine/Text/Label.h"

/// What the popups before and after a game's respins share: an amount that counts up, and the number of respins.
class RespinPopupLayer : public CCBMegaWinLikePopupLayer {
public:
    using CCBMegaWinLikePopupLayer::init;

    /// The same for every game.
    double getMinimumSecondsOnScreen() const override { return 10; }
    bool isFadeOutOnTouchEnabled() const override { return true; }
    GAME_SETTING_OVERRIDE(engine::String*, getCCBFileName, getString, nullptr, "ccbFileName")
    GAME_SETTING(int, getPopupTag, getInt, -1, "PopupTag")
    // Keys of texts, or the texts themselves.
    GAME_SETTING(engine::String*, getRespinsCountStringPrefix, getString, engine::String::create(),
                 "RespinsCountStringPrefix")
    GAME_SETTING(engine::String*, getRespinsCountStringSuffix, getString, engine::String::create(),
                 "RespinsCountStringSuffix")

    engine::Label* getRespinsCountLabel() const;
    engine::String* convertToAmountString(double value) override { return formatInFull(value); }
    void createGUI() override;

protected:
    /// `section` lies below "Game" and "Popup".
    bool initWithSection(const char* section, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate,
                         double amount, int count);

private:
    int respinsCount = 0;
};

/// Announces the respins.
class RespinBeginPopupLayer : public RespinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RespinBeginPopupLayer)
    using RespinPopupLayer::init;
    virtual bool init(QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate, double amount, int count) {
        return initWithSection("RespinBegin", game, delegate, amount, count);
    }
};

/// Sums them up.
class RespinEndPopupLayer : public RespinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RespinEndPopupLayer)
    using RespinPopupLayer::init;
    virtual bool init(QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate, double amount, int count) {
        return initWithSection("RespinEnd", game, delegate, amount, count);
    }
};
