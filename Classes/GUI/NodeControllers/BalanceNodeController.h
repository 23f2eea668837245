#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class FitLabelWidthWrapper;

/// Shows the player's coins, which count to each new balance, and lets them sparkle when they become more.
class BalanceNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(BalanceNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;
    ~BalanceNodeController() override;

    void runGlowinAnimation() override;
    void showUpdatingAnimation();
    void removeUpdatingAnimationElements();

    /// After a change of the label's place.
    void updateLabelMaxWidth();
    /// What the coin leaves of the label.
    float getLabelMaxWidth() const;
    FitLabelWidthWrapper* getFitLabelWidthWrapper() const;
    virtual FitLabelWidthWrapper* lazyFitLabelWidthWrapper() const;

    LAZY_NODE(engine::Sprite, OuterGlow)
    LAZY_NODE(engine::Label, BalanceLabel)
    LAZY_NODE(engine::Node, CoinCCB)
    LAZY_NODE(engine::Sprite, BackgroundNode)
    LAZY_NODE(engine::Node, GlowingAnimationCCB)

private:
    void showBalance(double balance);
    void addSparkle(int number);
    void onSparklesTimePassed(float) { removeUpdatingAnimationElements(); }

    StrongPointer<engine::Array> sparkles;
    WeakTimer sparklesTimer{this, &BalanceNodeController::onSparklesTimePassed};
    LazyWrapper<WeakPointer<FitLabelWidthWrapper>> fitLabelWidthWrapper;
};
