#pragma once

#include <functional>

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Games/Jackpot.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Sound/SoundID.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

class ShareJackpotWinDelegate {
public:
    virtual ~ShareJackpotWinDelegate() = default;
    virtual void shareGameJackpotWin() = 0;
};

/// Celebrates a jackpot that the player has won: coins fall, three reels stop on what it is, and the amount is counted.
/// Then the player collects it.
class JackpotWinPopupLayer : public BaseGameEventPopupLayer,
                             public SlotMachineDelegate,
                             public GeneralPurposeSlotMachineDataSource {
public:
    CREATE_WITH_INIT_ARGUMENTS(JackpotWinPopupLayer)
    using BaseGameEventPopupLayer::init;
    /// False without a jackpot, and where the game has no layout for it.
    virtual bool init(Jackpot* jackpot, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);
    void setShareJackpotWinDelegate(ShareJackpotWinDelegate* delegate) { shareDelegate = delegate; }

    engine::MenuItem* getCollectButton() const { return collectButton; }
    engine::MenuItem* getCollectCheckBox() const { return collectCheckBox; }
    engine::Label* getAmountLabel() const { return amountLabel; }

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }
    void popupPresentationFinished() override;
    /// Pays the first time, and the popup goes once the coins have arrived.
    void popupDismissed() override;
    void popupClosed() override;
    bool keyBackClicked() override {
        popupDismissed();
        return true;
    }

    void slotMachineStopped(SlotMachineLayer*) override;
    int slotMachineGetVisibleItemsNumber(SlotMachineLayer*, int) override { return 1; }
    void slotMachinePrepareInitialContainerNode(SlotMachineLayer*, engine::Node* node, int, int) override;
    void slotMachinePrepareInterimContainerNode(SlotMachineLayer*, engine::Node* node, int) override;
    void slotMachinePrepareFinalContainerNode(SlotMachineLayer*, engine::Node* node, int reel, int) override;
    bool slotMachineShouldReelsClipToBounds(SlotMachineLayer*) override { return true; }
    float slotMachineGetMaxReelSpeed(Machine*, int) override { return 90; }
    float slotMachineGetReelAcceleration(Machine*, int) override { return 12; }
    float slotMachineGetReelDeceleration(Machine*, int) override { return 20; }
    float slotMachineGetReelStoppingGap(Machine*, int reel) override { return reel > 0 ? 0.15f : 0; }

private:
    template <ConfigurationKey... Keys>
    float getNumber(float missing, const Keys&... keys) const {
        return configuration->getFloat(missing, "Game", "Popup", "Jackpot", keys...);
    }
    template <class T>
    T* findNode(const char* key) const;
    engine::MenuItem* prepareButton(const char* key, void (JackpotWinPopupLayer::*pressed)(engine::Object*));
    CCBLayer* addLayout(const char* fileName);
    /// Shows the layout and goes on when its timeline has ended; at once when it has none.
    void play(CCBLayer* layout, void (JackpotWinPopupLayer::*next)());
    void burst();
    void putIcon(engine::Node* cell, const std::string& name) const;

    /// Above and below the middle of the screen, so far from each other.
    void showSlotShadow(engine::Size size, float gap, float offset);
    void hideSlotShadow();

    // The show, step by step
    void showSlots();
    void spinReels();
    void brakeSlotMachine(float) { slotMachine->brake(); }
    void showSlotEndAnimation(float);
    void countPrize();
    void showButtons();

    engine::String* convertToAmountString(double value);
    void startCounterSound();
    void stopCounterSound();
    void closeButtonClicked(engine::Object*) { popupDismissed(); }
    void collectButtonClicked(engine::Object*);
    void collectCheckBoxClicked(engine::Object*);
    void trackWin() const;

    StrongPointer<Jackpot> winningJackpot;
    StrongPointer<QuellarGameConfiguration> configuration;
    WeakInterface<ShareJackpotWinDelegate> shareDelegate;
    WeakPointer<CCBLayer> mainLayout, fallingCoins, slots, slotsEnd, reelAnimation;
    WeakPointer<GeneralPurposeSlotMachineLayer> slotMachine;
    WeakPointer<engine::MenuItem> closeButton, collectButton, collectCheckBox;
    WeakPointer<engine::Node> collectCheckBoxLine;
    WeakPointer<engine::Label> headerLabel, amountLabel;
    std::vector<WeakPointer<engine::GradientLayer>> shadows;  // they round the reels
    float fitScale = 1;
    SoundID counterSound;
    bool shareChecked = true;
    bool collected = false;
};
