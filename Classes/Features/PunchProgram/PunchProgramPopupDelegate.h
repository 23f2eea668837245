#pragma once

#include "Classes/Model/Player/PunchProgramVocabulary.h"
#include "Engine/Forward.h"

class BasePunchProgramPopupLayer;

/// Hears what happens in the popups of the punch programme.
class PunchProgramPopupDelegate {
public:
    virtual ~PunchProgramPopupDelegate() = default;
    /// `data` has details of the event and may be null.
    virtual void handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup, PunchProgramPopupEvent event,
                                              engine::Dictionary* data) = 0;
    /// Whether the player is still to be told in this session how punches are earned.
    virtual bool isWelcome() const = 0;
    /// Whether the last draw has opened a collection of which no card is finished.
    virtual bool isNewCollectionUnlocked() const = 0;
};
