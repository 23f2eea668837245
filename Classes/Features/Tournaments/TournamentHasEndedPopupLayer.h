/*
 * Declares a popup that closes on a click or after a countdown, and answers its delegate once it
 * has closed.
 */
#pragma once

#include "Classes/Features/Tournaments/TournamentPopupDelegates.h"
#include "Classes/GUI/Popups/ScalePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// A tournament is over, and the player may as well play on. The popup counts down and goes by itself.
class TournamentHasEndedPopupLayer : public ScalePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(TournamentHasEndedPopupLayer)
    using ScalePopupLayer::init;
    virtual bool init(engine::String* tournamentName, TournamentHasEndedPopupLayerDelegate* newDelegate);

    engine::Array* getAtlasDescriptorTags() const override;
    void popupPresentationFinished() override;
    void popupClosed() override;
    void closeClicked(engine::Object* sender);
    // The unused float lets the scheduler call it, and the default lets the code call it directly.
    void closePopup(float = 0) { dismissSelf(); }

protected:
    // The width and height that the background is designed for, as the base class asks for them.
    engine::Size designedSizeOfBackground() const override { return {960, 640}; }
    engine::Sprite* getFirstSpriteForMeasurements() const override;

private:
    engine::Sprite* addBackground();
    void addTexts(engine::Sprite* background, const engine::String* tournamentName);
    void addButtons(const engine::Sprite* background);
    void addButtonTexts(engine::Node* button);
    void tick(float);

    WaitingListener<TournamentHasEndedPopupLayerDelegate> delegate;
    WeakPointer<engine::Label> countdownLabel;
    // Seconds left, as shown on the button. It is never set back, so a popup presented again goes
    // on from where it was.
    int countdown = 5;
};
