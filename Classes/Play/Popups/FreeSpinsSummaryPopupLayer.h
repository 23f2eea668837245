#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/GUI/Popups/GameLayoutPopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class CheckboxWrapper;

/// Tells what a series of free rounds has won. The player may share it with his friends; when he isn't connected with
/// them, he is offered that first.
class FreeSpinsSummaryPopupLayer : public GameLayoutPopupLayer, public FacebookConnectGetCoinsPopupDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(FreeSpinsSummaryPopupLayer)
    FreeSpinsSummaryPopupLayer();
    ~FreeSpinsSummaryPopupLayer() override;
    /// False without the game's name.
    virtual bool init(const FreeRoundsSummary& summary, FreeSpinsSummaryPopupLayerDelegate* delegate);

    /// Null when the layout has none.
    CheckboxWrapper* getShareCheckbox() const;

    void createGUI() override;
    void popupPresentationFinished() override;
    void actionClose(engine::Object* sender) override;
    void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup*) override { dismissSelf(); }
    void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) override { dismissSelf(); }
    void popupClosed() override;

protected:
    const FreeRoundsSummary& getSummary() const { return summary; }
    static engine::String* format(double value, const char* policy);
    void describe(const engine::String* localizationKey, long long multiplier);

private:
    void createReward();
    void createShareCheckbox();
    bool isShareChecked() const;
    void checkboxChanged(engine::Object*);
    void countUp();
    void startCounterSound();
    void stopCounterSound();
    engine::String* convertToWinValueString(double value) { return format(value, "GameFeatureWin"); }

    FreeRoundsSummary summary{};
    WaitingListener<FreeSpinsSummaryPopupLayerDelegate> delegate;
    StrongPointer<CheckboxWrapper> shareCheckbox;
    SoundID presentationSound;
    SoundID counterSound;
    bool countsUp = false;
};

/// The same for rounds whose wins were multiplied: it shows how.
class ScatterSummaryPopupLayer : public FreeSpinsSummaryPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ScatterSummaryPopupLayer)

    engine::String* getInterfaceFileName() const override;
    engine::String* getInterfaceType() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;

protected:
    /// Of the configuration, for what isn't as in the other popup.
    virtual const char* getOwnSection() const { return "ScatterSummary"; }
    /// The display policy of the sum.
    virtual const char* getPolicyOfTotal() const { return "GameFeatureFormula"; }
};
