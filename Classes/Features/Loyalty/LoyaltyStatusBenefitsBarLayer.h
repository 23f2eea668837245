#pragma once

#include "Classes/Features/Loyalty/LoyaltyBarLayer.h"
#include "Engine/Text/Label.h"

class LoyaltyStatus;

/// A loyalty status with its card and what it brings. That of the player has his progress too.
class LoyaltyStatusBenefitsBarLayer : public LoyaltyBarLayer {
public:
    SIMPLE_CREATE(LoyaltyStatusBenefitsBarLayer)
    LoyaltyStatusBenefitsBarLayer();
    ~LoyaltyStatusBenefitsBarLayer() override;
    AppConfiguration* lazyConfiguration() const override;

    LAZY_NODE(engine::Node, StatusLayer)
    LAZY_NODE(engine::Sprite, GlowSprite)
    LAZY_NODE(engine::Sprite, StatusSprite)
    LAZY_NODE(engine::Node, CardLayer)
    LAZY_NODE(engine::Node, TopCardLayer)  // where the card lies raised
    LAZY_NODE(engine::Node, BottomLayer)   // and where it lies folded
    LAZY_NODE(engine::Sprite, BackgroundGlowSprite)
    LAZY_NODE(engine::Node, ProgressLayer)
    LAZY_NODE(engine::Sprite, ProgressBgSprite)
    LAZY_NODE(engine::Sprite, ProgressFgSprite)
    LAZY_NODE(engine::Label, ProgressPercentage)
    LAZY_NODE(engine::Sprite, YourStatusSprite)
    LAZY_NODE(engine::Sprite, NextStatusSprite)
    LAZY_NODE(engine::Label, CoinLabel)
    LAZY_NODE(engine::Label, FreeCoinsLabel)
    LAZY_NODE(engine::Label, FreeSpinBetLabel)
    LAZY_NODE(engine::Label, DailyBonusLabel)
    LAZY_NODE(engine::Label, StoreBonusLabel)
    LAZY_NODE(engine::Label, ShadowCoinLabel)
    LAZY_NODE(engine::Label, ShadowFreeCoinsLabel)
    LAZY_NODE(engine::Label, ShadowFreeSpinBetLabel)
    LAZY_NODE(engine::Label, ShadowDailyBonusLabel)
    LAZY_NODE(engine::Label, ShadowStoreBonusLabel)

    void setLoyaltyStatus(LoyaltyStatus* status);
    /// The bar comes to the front of its row.
    void showAnimation();
    /// It folds away.
    void hideAnimation();

private:
    void writeBenefits();
    void showTitle();
    void showProgress();
    /// Lets the card and the values appear or go.
    void fadeValues(std::uint8_t opacity) const;
    bool isCurrentStatus() const;

    StrongPointer<LoyaltyStatus> loyaltyStatus;
};
