#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Text/Label.h"

/// The button that sells coins. While a sale runs, it is the sale's, with the time left; while a bonus waits in the
/// store, a second button tells it.
class BuyCoinsNodeController : public ActiveElementController,
                               public DynamicPopupObserver,
                               public EventMessageObserver,
                               public StoreBonusListener {
public:
    enum class ModeType { None, BuyCoins, Sale };

    CREATE_WITH_INIT_ARGUMENTS(BuyCoinsNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    void updateState() override;
    /// The sale that is shown; null when there is none.
    EventMessage* getSaleMessage();
    void activateMode(ModeType newMode);
    /// Which of the two buttons the last press was for.
    ModeType getPressedButton() const { return pressedButton; }
    void restartParticles();
    void runGlowinAnimation() override;

    bool isEnabled() const override;
    void setEnabled(bool enabled) override;

    /// During a sale the button can turn from one face to the other and back.
    void setFlippingAnimationOnSaleBtnEnable(bool enable);
    void startAutoSwitchingAnimation();
    void stopAutoSwitchingAnimation();

    void onTimerStarted(EventMessage*, int) override { updateState(); }
    void onTimerTicked(EventMessage*, int) override { updateState(); }
    void onTimerReachedEnd(EventMessage*) override { updateState(); }
    void storeBonusTimerFinished() override { updateState(); }
    void onMessageCached(EventMessage*) override { updateState(); }
    void onAllPendingMessagesDisplayed() override { updateState(); }

    engine::String* getParticlesName() const {
        return getConfiguration()->findString("ParticlesNames", "ParticlesName");
    }
    /// Those that the layout has.
    std::vector<engine::MenuItem*> getActiveBtns() const;

    LAZY_NODE(engine::Node, BackgroundAnimationNode)
    LAZY_NODE(engine::Node, ForegroundAnimationNode)
    LAZY_NODE(engine::Node, BuyCoinsNode)
    LAZY_NODE(engine::Node, SaleNode)
    LAZY_NODE_IN(BuyCoinsNode, engine::MenuItem, BuyCoinsMainBtn)
    LAZY_NODE_IN(SaleNode, engine::MenuItem, BuyCoinsSecondaryBtn)
    LAZY_NODE_IN(SaleNode, engine::MenuItem, SaleBtn)
    LAZY_NODE(engine::MenuItem, BonusBtn)
    LAZY_NODE_IN(SaleNode, engine::Label, SaleTimerLabel)

private:
    void press(ModeType button, engine::Object* sender) {
        pressedButton = button;
        onBtnClicked(sender);
    }
    void onBuyCoinsBtnClicked(engine::Object* sender) { press(ModeType::BuyCoins, sender); }
    void onSaleBtnClicked(engine::Object* sender) { press(ModeType::Sale, sender); }
    void showSaleTimer(const EventMessage* sale);
    void updateBonusButton();

    ModeType mode = ModeType::None;
    ModeType pressedButton = ModeType::None;
    bool flippingEnabled = false;
    std::vector<WeakPointer<engine::ParticleSystem>> particles;
    StrongPointer<EventMessage> saleMessage;
};
