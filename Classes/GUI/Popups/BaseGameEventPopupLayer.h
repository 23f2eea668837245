#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Sound/SoundID.h"

/// The base of the popups that a game's events raise: they go by themselves, and the game waits for that.
class BaseGameEventPopupLayer : public BasePopupLayer {
public:
    using BasePopupLayer::init;
    /// The popup stays so many seconds after its presentation; 0 until somebody dismisses it. The delegate isn't held
    /// and may be null.
    virtual bool init(float lifeDuration, GameEventPopupLayerDelegate* delegate);

    virtual float getLifeDuration() const { return lifeDuration; }
    virtual engine::ColorLayer* getBackgroundShadow() const { return backgroundShadow; }
    virtual void setBackgroundShadow(engine::ColorLayer* shadow) { backgroundShadow = shadow; }
    /// Dismisses the popup; its end tells the delegate.
    virtual void popupDismissed();
    /// Null for no sound.
    virtual const char* getSoundNameForPresentation() const { return nullptr; }

    void popupPresentationFinished() override;
    void popupClosed() override;
    bool keyBackClicked() override;

protected:
    /// In place of when the popup would have gone.
    void dismissPopupAfter(float seconds);
    /// It ends with the popup.
    SoundID presentationSound;

private:
    void lifeEnded(float) { popupDismissed(); }

    WeakInterface<GameEventPopupLayerDelegate> delegate;
    StrongPointer<engine::ColorLayer> backgroundShadow;
    float lifeDuration = 0;
};
