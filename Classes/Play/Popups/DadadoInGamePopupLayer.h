#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class DadadoInGamePopupLayer;

enum DadadoInGamePopupType : int {
    DadadoInGamePopupTypeMegaWin,
    DadadoInGamePopupTypeBigWin,
    DadadoInGamePopupTypeBonus,
};

class DadadoInGamePopupLayerDelegate {
public:
    virtual ~DadadoInGamePopupLayerDelegate() = default;
    /// The popup has gone.
    virtual void dadadoInGamePopupDidFinishShowing(DadadoInGamePopupLayer* popup) = 0;
};

/// What the zodiac game announces: a picture that zooms in over the board, pulses and flies past the player.
class DadadoInGamePopupLayer : public BasePopupLayer {
public:
    static DadadoInGamePopupLayer* createWithType(DadadoInGamePopupType type);
    virtual bool initWithType(DadadoInGamePopupType type);

    DadadoInGamePopupType getAnnouncement() const { return announcement; }
    /// Not held; null when nobody wants to hear of the end any more.
    void setDelegate(DadadoInGamePopupLayerDelegate* newDelegate) { delegate = newDelegate; }

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { unscheduleAllSelectors(); }
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }

    /// The scale at which the picture covers the popup.
    float calculateScaleCoefficient(const engine::Sprite* sprite) const;
    /// The board can be touched again, but not before a bonus.
    void setTouchDisabled();
    void popupFinished(float = 0) { dismissSelf(); }
    void popupClosed() override;

private:
    engine::Sprite* createPicture() const;

    DadadoInGamePopupType announcement = DadadoInGamePopupTypeMegaWin;
    WaitingListener<DadadoInGamePopupLayerDelegate> delegate;
};
