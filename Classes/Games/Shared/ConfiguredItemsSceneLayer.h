#pragma once

#include "Classes/Play/FallingItems/MatrixGameSceneLayer.h"

/// The base of falling-items games whose configuration says how the items are called and what a win looks like. Their
/// popups of large wins are layouts, and a field without a rim is all cells.
class ConfiguredItemsSceneLayer : public MatrixGameSceneLayer {
public:
    // ---- Items have names of their own, by their pay rules

    GAME_SETTING_FIXED(engine::Dictionary*, getPayRuleBasedPseudos, getDictionary, nullptr, "Game",
                       "PayRuleBasedPseudos")
    /// Of the server's name, or of one that is converted already; null for an unknown one.
    engine::String* convertToPseudo(const engine::String* name) const;

    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite*, const engine::Size&) const override {
        return {0, 0};
    }
    /// Over the field, in the same place: for what leaves its cell. Null without a field.
    engine::Node* getRaisedGameField();
    virtual engine::Node* getParentOfRaisedGameField() const { return getLayerGame(); }
    void raise(engine::Node* item);

    // ---- The win of a line

    GAME_SETTING_FIXED(engine::String*, getLineWinRewardFormat, getString, engine::String::create("%s"), "Game",
                       "Matrix", "LineWinRewardFormat")
    GAME_SETTING_FIXED(float, getTiming_LineWinRewardMoveUpDuration, getFloat, 0.6f, "Game", "Matrix", "Timings",
                       "LineWinRewardMoveUpDuration")
    GAME_SETTING_FIXED(float, getTiming_LineWinRewardFadeOutDuration, getFloat, 0.5f, "Game", "Matrix", "Timings",
                       "LineWinRewardFadeOutDuration")
    /// All labels of wins look like it; it isn't seen itself.
    virtual engine::Label* getLineWinTemplateLabel() const = 0;

    // ---- Popups and coupons

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    GAME_SETTING_OVERRIDE(engine::String*, getMultipleInARowShareCouponNameFormat, getString,
                          engine::String::create("%dInARow"), "Game", "Popup", "PublishCoupons",
                          "MultipleInARowShareCouponNameFormat")

    GAME_SETTING_OVERRIDE(engine::String*, getSoundPayTableNextButton, getString, nullptr, "Game", "Audio",
                          "PayTableNextPage")
    GAME_SETTING_OVERRIDE(engine::String*, getSoundPayTablePreviousButton, getString, nullptr, "Game", "Audio",
                          "PayTablePrevPage")
    void createGUI() override;

private:
    WeakPointer<engine::Node> raisedGameField;
};
