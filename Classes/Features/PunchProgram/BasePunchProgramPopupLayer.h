#pragma once

#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/PunchProgram/PunchProgramPopupDelegate.h"
#include "Classes/Features/PunchProgram/PunchProgramSpriteProvider.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class PunchProgram;

/// The base of the punch programme's popups. It shows the programme as it stood when the popup was made and tells the
/// delegate what happens; while one exists, no message of the server comes up.
class BasePunchProgramPopupLayer : public GUIConfigurablePopupLayer, public PendingMessagesLocker {
public:
    BasePunchProgramPopupLayer();
    using GUIConfigurablePopupLayer::init;
    /// `name` is the popup's section under "PunchProgram", "Popups". False while the player has no programme.
    virtual bool init(const std::string& name, PunchProgramPopupType type, PunchProgramPopupDelegate* delegate);

    PunchProgramPopupType getPunchProgramPopupType() const { return type; }
    virtual PunchProgram* getPunchProgram() const { return program; }
    /// Null when nobody listens, or not any more.
    PunchProgramPopupDelegate* getDelegate() const { return delegate.getInterface(); }
    /// Null while there are no pictures.
    PunchProgramSpriteProvider* getSpriteProvider() const { return spriteProvider.getInterface(); }

    /// The popup waits for the server's answer; true too while anything else shows the spinner over the screen.
    virtual bool isFlowPaused() const;
    /// The answer has come. Overriders show the new programme and call the base.
    virtual void resumeFlow(PunchProgram* newProgram);
    /// The server has refused the request, and nothing has changed. Overriders let the player try again or leave, and
    /// call the base.
    virtual void requestFailed(PunchProgram* newProgram) { goOn(newProgram); }

    void onEnter() override;
    void uninitialize() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }

protected:
    void handleNonPausingEvent(PunchProgramPopupEvent event, engine::Dictionary* data = nullptr);
    /// For events that send a request: the popup waits until resumeFlow().
    void handleFlowPausingEvent(PunchProgramPopupEvent event, engine::Dictionary* data = nullptr);

private:
    void goOn(PunchProgram* newProgram);
    void notify(const char* caller, PunchProgramPopupEvent event, engine::Dictionary* data);

    StrongPointer<PunchProgram> program;
    WeakInterface<PunchProgramPopupDelegate> delegate;
    StrongInterface<PunchProgramSpriteProvider> spriteProvider;
    StrongPointer<AtlasRetainProxy> atlases;
    PunchProgramPopupType type = PunchProgramPopupType::None;
    bool isSettingPunch = false;
    BusySpinner spinner;
};
